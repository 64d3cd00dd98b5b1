#pragma once

#include "engine/base/RefMap.h"
#include "framework/presentation/scrolling/QNMapPage.h"
#include "framework/presentation/scrolling/QNScrollLayer.h"

#include <algorithm>
#include <functional>
#include <string>
#include <vector>

namespace quarn2d {

class QNDictionary;

// A tall map of pages, page 0 at the bottom. Only the pages around the view hold pictures, which are decoded beside the
// game: scrolling waits just short of a page whose picture has not come yet.
class QNMapLayer : public QNScrollLayer {
public:
    // From a property list. What it lacks is as large as the window; without a list the map has no pages.
    static QNMapLayer* create(const std::string& plistFile) { return make<QNMapLayer>(plistFile); }
    // A last page of size (0, 0) is like the others.
    static QNMapLayer* create(const std::vector<std::string>& files, float imageScale, const Size& boundSize,
                              const Size& pageSize, const Size& lastPageSize = Size()) {
        return make<QNMapLayer>(files, imageScale, boundSize, pageSize, lastPageSize);
    }
    ~QNMapLayer() override;
    using QNScrollLayer::init;
    virtual bool init(const std::string& plistFile);
    virtual bool init(const std::vector<std::string>& files, float imageScale, const Size& boundSize,
                      const Size& pageSize, const Size& lastPageSize);

    std::function<void(QNMapLayer*, int)> willLoadPageCallback;
    std::function<void(QNMapLayer*, int)> willDisplayPageCallback;
    std::function<void(QNMapLayer*, int)> didDisplayPageCallback;
    std::function<void(QNMapLayer*, int)> didUnloadPageCallback;

    virtual int getNumberOfPage() const { return static_cast<int>(pages.size()); }
    virtual const Size& getPageSize() const { return pageSize; }
    // Null for an index without a page.
    virtual QNMapPage* getPage(int index) const { return pages.at(index); }
    // How many pages hold pictures, unless more are in view.
    virtual int getNumberOfCache() const { return numberOfCache; }
    virtual void setNumberOfCache(int count) { numberOfCache = std::max(count, 0); }

    // Adds the map to a node, with a point of the map in the middle of the view if it can be.
    virtual void showInNode(Node* node, const Vec2& position);
    virtual void initPages(const Vec2& position);

    // Chooses the pages that hold pictures, and tells how many there are in all.
    virtual int checkLoadPages();
    // The part of a vertical step that leads up to the next missing page.
    virtual float checkMoveY(float delta);
    // Whether a page is in or near the view, and how far outside it.
    virtual bool willPageDisplay(int index) const;
    virtual float distanceToDisplay(int index) const;
    virtual void checkDisplayPage(int index);
    virtual void loadPage(int index);
    virtual void unloadPage(int index);
    virtual void didLoadPageImage(QNMapPage* page) { checkDisplayPage(page->getPageIndex()); }

    void checkTouchMoveY() override;
    void scrollDeceleratingTo(const Vec2& offset) override;
    void containerDidScroll() override;
    void containerDidZoomCallback() override;

private:
    // In the view, from its bottom.
    float pageHeight() const { return pageSize.height * getZoomScale(); }
    float lowerEdge(int index) const { return getContentOffset().y + pageHeight() * index; }
    float upperEdge(int index) const;

    bool isKept(int index) const { return index >= firstLoadedPage && index <= lastLoadedPage; }
    void unloadPagesLeft(int first, int last);
    bool isWaitingFor(int index);
    void displayPage(int index);
    void cachePicture(QNMapPage* page);

    Size pageSize{480, 800};
    Size lastPageSize;
    RefVector<QNMapPage> pages;
    int numberOfCache = 7;
    // None before the map is placed.
    int firstLoadedPage = 0;
    int lastLoadedPage = -1;
    // The pictures of pages further away.
    RefMap<int, QNMapPage> cachedPages;
};

}

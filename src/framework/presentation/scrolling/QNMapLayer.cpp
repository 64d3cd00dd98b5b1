/*
 * Scrolls a vertical stack of page pictures while holding only a range of them. When the container
 * scrolls or zooms, checkLoadPages picks the indices around the view, pages that left the range
 * are unloaded into a small cache, and pages that entered it are taken from that cache or decoded
 * asynchronously. A finished decode comes back through the page's loadedCallback, which displays
 * the page if it is near the view. checkMoveY shortens drags and flings so that they halt before a
 * page that is still being decoded.
 */
#include "framework/presentation/scrolling/QNMapLayer.h"

#include "engine/base/Tell.h"
#include "engine/scene/Director.h"
#include "framework/core/QNArray.h"
#include "framework/core/QNPlistHelper.h"
#include "framework/core/QNString.h"
#include "framework/presentation/layout/QNDefNumber.h"
#include "framework/presentation/layout/QNDefSize.h"

#include <algorithm>
#include <cmath>

namespace quarn2d {

namespace {

// Around the view and in the cache together.
constexpr int kMostPictures = 12;
// A page is shown this part of its height before it comes into view.
constexpr float kNearView = 0.1f;

bool hasArea(const Size& size) {
    return size.width > 0 && size.height > 0 && std::isfinite(size.width) && std::isfinite(size.height);
}

Size readSize(const QNDictionary* dictionary, const Size& fallback) {
    if (!dictionary) return fallback;
    Size size = QNDefSize(dictionary).getSize();
    return hasArea(size) ? size : fallback;
}

}

QNMapLayer::~QNMapLayer() {
    // The callbacks capture this map, and a reference-counted page may outlive it, so the callback
    // and the pending decode are both dropped.
    for (QNMapPage* page : pages) {
        page->loadedCallback = nullptr;
        page->cancelLoading();
    }
}

bool QNMapLayer::init(const std::string& plistFile) {
    const QNDictionary* map = QNPlistHelper::createDictionaryWithPlist(plistFile);
    Size window = Director::sharedInstance()->getWindowSize();

    std::vector<std::string> files;
    if (const QNArray* images = QNDictionary::tryToGetArrayValue(map, "Images")) {
        for (Ref* image : *images) {
            if (const auto* file = dynamic_cast<const QNString*>(image)) files.push_back(file->getString());
        }
    }
    const QNDictionary* scale = QNDictionary::tryToGetDictionaryValue(map, "ImageScale");
    const QNDictionary* bound = QNDictionary::tryToGetDictionaryValue(map, "BoundSize");
    // Without the dictionary, readSize below falls back to the window.
    if (QNDictionary::tryToGetBoolValue(bound, "UseWinSize")) bound = nullptr;
    Size page = readSize(QNDictionary::tryToGetDictionaryValue(map, "PageSize"), window);
    Size lastPage = readSize(QNDictionary::tryToGetDictionaryValue(map, "LastPageSize"), Size());

    if (!init(files, scale ? QNDefNumber(scale).floatValueInPixel() : 1, readSize(bound, window), page, lastPage))
        return false;
    setNumberOfCache(QNDictionary::tryToGetIntValue(map, "NumOfCache", numberOfCache));
    return true;
}

bool QNMapLayer::init(const std::vector<std::string>& files, float imageScale, const Size& viewSize,
                      const Size& newPageSize, const Size& newLastPageSize) {
    // An unusable page size gives a map without pages, and checkLoadPages and checkMoveY then
    // return before they divide by the page height.
    int count = hasArea(newPageSize) ? static_cast<int>(files.size()) : 0;
    float lastHeight = newLastPageSize.height > 0 ? newLastPageSize.height : newPageSize.height;
    // Three pages of 800 with a last one of 500 make 800 * 2 + 500 = 2100.
    float height = count > 0 ? newPageSize.height * (count - 1) + lastHeight : 0;
    if (!QNScrollLayer::init(viewSize, {newPageSize.width, height})) return false;
    pageSize = newPageSize;
    lastPageSize = newLastPageSize;
    setBounce(Bounce::None);
    setDirection(Direction::Vertical);
    for (int i = 0; i < count; i++) {
        QNMapPage* page = QNMapPage::create(i, files[i], imageScale);
        page->loadedCallback = [this](QNMapPage* loaded) { didLoadPageImage(loaded); };
        pages.append(page);
    }
    return true;
}

void QNMapLayer::showInNode(Node* node, const Vec2& position) {
    if (!node) return;
    initPages(position);
    node->addChild(this);
}

void QNMapLayer::initPages(const Vec2& position) {
    containerNode->setPositionY(centeredOffset(position).y);
    // checkLoadPages overwrites the range, so the old one is saved for unloadPagesLeft. Before the
    // first placing it is 0 to -1, and that loop does not run.
    int first = firstLoadedPage;
    int last = lastLoadedPage;
    checkLoadPages();
    unloadPagesLeft(first, last);
    for (int i = firstLoadedPage; i <= lastLoadedPage; i++) {
        tell(willLoadPageCallback, this, i);
        // Read synchronously, so that the readable pictures are in place before showInNode adds
        // the map to its node.
        pages[i]->load();
        displayPage(i);
    }
}

int QNMapLayer::checkLoadPages() {
    int count = getNumberOfPage();
    if (count == 0) return 0;
    // With pages of 800, a view of 900 and an offset of -4100, bottom is 5. Page 6 starts at 700
    // and is in view, page 7 at 1500 is not, so inView becomes 2.
    int bottom = std::min(static_cast<int>(std::fabs(getContentOffset().y) / pageHeight()), count - 1);
    int inView = 1;
    while (bottom + inView < count && lowerEdge(bottom + inView) < boundSize.height) inView++;
    int size = std::min(std::max(numberOfCache, inView), count);
    // Continuing with 20 pages and a numberOfCache of 7: the 5 spare pages put 2 below, which
    // gives the range 3 to 9. Near either end the clamp slides the range along instead of
    // shortening it.
    firstLoadedPage = std::clamp(bottom - (size - inView) / 2, 0, count - size);
    lastLoadedPage = firstLoadedPage + size - 1;
    return count;
}

void QNMapLayer::unloadPagesLeft(int first, int last) {
    for (int i = first; i <= last; i++) {
        if (!isKept(i)) unloadPage(i);
    }
}

void QNMapLayer::containerDidScroll() {
    int first = firstLoadedPage;
    int last = lastLoadedPage;
    checkLoadPages();
    unloadPagesLeft(first, last);
    for (int i = firstLoadedPage; i <= lastLoadedPage; i++) {
        // A page kept from the previous range was requested before and needs only the display
        // check. This also keeps an unreadable picture from being requested again at every scroll
        // step.
        bool isNew = i < first || i > last;
        isNew ? loadPage(i) : checkDisplayPage(i);
    }
}

// A smaller scale brings pages into view without moving the container.
void QNMapLayer::containerDidZoomCallback() {
    containerDidScroll();
    QNScrollLayer::containerDidZoomCallback();
}

float QNMapLayer::upperEdge(int index) const {
    // The last page may have a height of its own, so its top is taken from the scroll size.
    bool isLast = index == getNumberOfPage() - 1;
    return isLast ? getContentOffset().y + getScrollSize().height * getZoomScale() : lowerEdge(index + 1);
}

bool QNMapLayer::willPageDisplay(int index) const {
    float margin = pageHeight() * kNearView;
    return lowerEdge(index) <= boundSize.height + margin && upperEdge(index) >= -margin;
}

float QNMapLayer::distanceToDisplay(int index) const {
    return std::max({lowerEdge(index) - boundSize.height, -upperEdge(index), 0.0f});
}

void QNMapLayer::loadPage(int index) {
    QNMapPage* page = getPage(index);
    if (!page) return;
    if (!page->isLoaded()) {
        tell(willLoadPageCallback, this, index);
        if (page->loadFromCache(cachedPages.get(index))) {
            // The picture has been moved out of the entry, which is now an empty shell.
            cachedPages.erase(index);
        } else {
            page->loadAsync();
        }
    }
    checkDisplayPage(index);
}

void QNMapLayer::checkDisplayPage(int index) {
    if (getPage(index) && willPageDisplay(index)) displayPage(index);
}

void QNMapLayer::displayPage(int index) {
    QNMapPage* page = pages[index];
    if (!page->isLoaded() || page->isDisplayed()) return;
    tell(willDisplayPageCallback, this, index);
    // The map can pass itself as parent: its addChild puts the sprite into the container, where
    // page coordinates apply.
    if (page->showInMap(this, pageSize)) tell(didDisplayPageCallback, this, index);
}

void QNMapLayer::unloadPage(int index) {
    QNMapPage* page = getPage(index);
    if (!page) return;
    // Has to come before unload, which gives the picture up.
    cachePicture(page);
    page->unload();
    tell(didUnloadPageCallback, this, index);
}

void QNMapLayer::cachePicture(QNMapPage* page) {
    // The default of 7 leaves 12 - 7 = 5 places; a numberOfCache of 12 or more turns the cache
    // off.
    int room = kMostPictures - numberOfCache;
    if (room <= 0 || !page->isLoaded()) return;
    // A loop, because setNumberOfCache may have reduced the room by more than one place. The entry
    // furthest from the view goes first.
    while (static_cast<int>(cachedPages.size()) >= room) {
        auto isNearer = [this](const auto& a, const auto& b) {
            return distanceToDisplay(a.first) < distanceToDisplay(b.first);
        };
        cachedPages.erase(std::max_element(cachedPages.begin(), cachedPages.end(), isNearer)->first);
    }
    cachedPages.set(page->getPageIndex(), QNMapPage::createCache(page));
}

void QNMapLayer::checkTouchMoveY() {
    QNScrollLayer::checkTouchMoveY();
    touchMoveDelta.y = checkMoveY(touchMoveDelta.y);
}

void QNMapLayer::scrollDeceleratingTo(const Vec2& offset) {
    float y = getContentOffset().y;
    QNScrollLayer::scrollDeceleratingTo({offset.x, y + checkMoveY(offset.y - y)});
}

float QNMapLayer::checkMoveY(float delta) {
    if (pages.empty()) return delta;
    float y = getContentOffset().y;
    if (delta > 0) {
        // A positive step brings in the page below. With pages of 800 and an offset of -850,
        // bottom is 1 and way is 50; a step of 60 is cut to 49 while page 0 is awaited. The max
        // keeps a way under 1 from turning the step round.
        int bottom = static_cast<int>(std::fabs(y) / pageHeight());
        float way = -lowerEdge(bottom);
        if (delta >= way && isWaitingFor(bottom - 1)) return std::max(way - 1, 0.0f);
    } else if (delta < 0) {
        int next = static_cast<int>(std::ceil(std::fabs(boundSize.height - y) / pageHeight()));
        float way = boundSize.height - lowerEdge(next);
        if (delta <= way && isWaitingFor(next)) return std::min(way + 1, 0.0f);
    }
    return delta;
}

// One whose picture cannot be read leaves a gap, and the way past it is free.
bool QNMapLayer::isWaitingFor(int index) {
    QNMapPage* page = getPage(index);
    if (!page || page->isLoaded() || page->isMissing() || !isKept(index)) return false;
    // containerDidScroll does not request pages it has kept, so without this call one whose decode
    // was cancelled could block the way for good.
    if (!page->isLoading()) loadPage(index);
    return true;
}

}

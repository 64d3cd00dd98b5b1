#pragma once

#include "engine/base/Geometry.h"
#include "engine/render/Image.h"
#include "engine/render/Sprite.h"

#include <functional>
#include <string>

namespace quarn2d {

// A page of a map with its picture, which it holds only near the view: first decoded, then as a sprite.
class QNMapPage : public Ref {
public:
    static QNMapPage* create(int pageIndex, const std::string& textureFile = "", float imageScale = 1) {
        return makeValue<QNMapPage>(pageIndex, textureFile, imageScale);
    }
    QNMapPage(int pageIndex, const std::string& textureFile, float imageScale);

    int getPageIndex() const { return pageIndex; }
    const std::string& getTextureFile() const { return textureFile; }

    // A picture that was asked for has come, or cannot be read.
    std::function<void(QNMapPage*)> loadedCallback;

    // Reads the picture at once, or beside the game.
    void load();
    void loadAsync();
    void cancelLoading();
    void didLoadImage(Image* decoded);
    // Gives the picture up.
    void unload();
    bool isLoading() const { return loading; }
    bool isLoaded() const { return sprite || image; }
    // The picture could not be read. It is tried again once the page has been given up.
    bool isMissing() const { return missing; }

    // Puts the picture in its place in the map. False without one.
    bool showInMap(Node* map, const Size& pageSize);
    bool isDisplayed() const { return sprite && sprite->getParent(); }

    // A page that only keeps the picture of another, taken from there; null when that has none.
    static QNMapPage* createCache(QNMapPage* page);
    bool loadFromCache(QNMapPage* entry);

private:
    int pageIndex;
    std::string textureFile;
    float imageScale;
    RefPtr<Sprite> sprite;
    RefPtr<Image> image;
    bool loading = false;
    bool missing = false;
};

}

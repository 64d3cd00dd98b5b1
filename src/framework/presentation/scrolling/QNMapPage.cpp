/*
 * Carries the picture of one page from nothing through an asynchronous decode to a sprite in the
 * map. load makes the sprite at once, while loadAsync leads to didLoadImage and an image that
 * showInMap turns into a sprite later. The cache methods move a picture from one page object to
 * another, so a single page holds it at a time.
 */
#include "framework/presentation/scrolling/QNMapPage.h"

#include "framework/presentation/resources/QNImageHelper.h"
#include "framework/presentation/resources/QNTextureHelper.h"

#include <utility>

namespace quarn2d {

QNMapPage::QNMapPage(int pageIndex, const std::string& textureFile, float imageScale)
    : pageIndex(pageIndex), textureFile(textureFile), imageScale(imageScale) {}

void QNMapPage::load() {
    if (isLoaded() || loading) return;
    sprite = Sprite::createWithTexture(QNTextureHelper::sharedInstance()->loadTexture(textureFile));
    missing = !sprite;
}

void QNMapPage::loadAsync() {
    if (isLoaded() || loading) return;
    loading = true;
    QNImageHelper::sharedInstance()->loadImageAsync(textureFile, this,
                                                    [this](Image* decoded) { didLoadImage(decoded); });
}

void QNMapPage::cancelLoading() {
    if (!std::exchange(loading, false)) return;
    QNImageHelper::sharedInstance()->unbindLoadImageAsync(textureFile, this);
}

void QNMapPage::didLoadImage(Image* decoded) {
    // A result that arrives after cancelLoading finds the flag cleared and is dropped.
    if (!std::exchange(loading, false)) return;
    image = decoded;
    missing = !decoded;
    if (loadedCallback) loadedCallback(this);
}

void QNMapPage::unload() {
    cancelLoading();
    if (sprite) sprite->removeFromParent();
    sprite = nullptr;
    image = nullptr;
    missing = false;
}

bool QNMapPage::showInMap(Node* map, const Size& pageSize) {
    if (!map) return false;
    if (isDisplayed()) return true;
    // The texture is made only when the picture is first shown.
    if (RefPtr<Image> decoded = std::move(image)) sprite = Sprite::createWithTexture(Texture::create(decoded));
    if (!sprite) return false;
    sprite->setScale(imageScale);
    sprite->setAnchorPoint({0.5f, 0});
    // With pages of 480 by 800, the bottom centre of page 2 stands at (240, 1600).
    sprite->setPosition(pageSize.width * 0.5f, pageSize.height * pageIndex);
    map->addChild(sprite);
    return true;
}

QNMapPage* QNMapPage::createCache(QNMapPage* page) {
    QNMapPage* entry = create(page->pageIndex);
    return entry && entry->loadFromCache(page) ? entry : nullptr;
}

bool QNMapPage::loadFromCache(QNMapPage* entry) {
    if (!entry || !entry->isLoaded()) return false;
    // isDisplayed goes by the sprite's parent, so an old parent would keep showInMap from placing
    // it.
    if (entry->sprite) entry->sprite->removeFromParent();
    sprite = std::move(entry->sprite);
    image = std::move(entry->image);
    return true;
}

}

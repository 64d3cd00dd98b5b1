/*
 * Holds the frame of a card and loads or drops the large picture on it. Two fields tell the state:
 * awaitedFile is set while a picture is being decoded, and cardPicture while one is shown. Both
 * ways of displaying return early in either case, so they may be called again and again while the
 * pages scroll.
 */
#include "rooms/chooser/RoomCardBase.h"

#include "engine/base/Tell.h"
#include "engine/render/Texture.h"
#include "engine/render/TextureCache.h"
#include "framework/presentation/resources/QNImageHelper.h"
#include "ui/util/ScrollMenu.h"
#include "ui/words/Words.h"

using quarn2d::QNImageHelper;

namespace {

constexpr TextStyle kTitle =
    edged(Fit(86, (Zh | Ja | Ko)(76), Zht(78), Vi(80)), {195, 85, 12}, 4, {4, -4}).colored({255, 237, 87});

}

bool RoomCardBase::init(const Callback& pressed) {
    if (!Node::init()) return false;
    callback = pressed;
    Sprite* background = picture(kBackground);
    setContentSize(background->getContentSize());
    setOpacityCascading(true);
    put(this, background);
    menu = ScrollMenu::create();
    addChild(menu, 1);
    return true;
}

void RoomCardBase::addTitle(const std::string& title) {
    Sprite* plate =
        put(this, frame("RoomSelectAlert/RoomTitleBG.png"), {0, -18}, {.from = At::Top, .anchor = At::Top, .z = 1});
    put(plate, literal(title, kTitle), {0, 108}, {.from = At::Bottom});
}

// The item has no look of its own and only spreads the touch area over the card.
void RoomCardBase::addWholeCardItem() {
    MenuItem* item = MenuItem::create([this](MenuItem*) { playAction(); });
    item->setContentSize(getContentSize());
    put(menu, item);
}

void RoomCardBase::playAction() { tell(callback, this); }

void RoomCardBase::display() {
    if (isDisplayed() || !awaitedFile.empty()) return;
    const std::string file = getCardSpriteFile();
    showPicture(TextureCache::add(file));
    // The texture is to go with the picture.
    TextureCache::remove(file);
}

void RoomCardBase::displayAsync() {
    if (isDisplayed() || !awaitedFile.empty()) return;
    // Set before the loading starts, so that a second call finds the picture already on its way.
    const std::string file = awaitedFile = getCardSpriteFile();
    QNImageHelper::sharedInstance()->loadImageAsync(file, this, [this](Image* image) { didLoadImage(image); });
}

void RoomCardBase::didLoadImage(Image* image) {
    // Cleared for a failed image too, which lets a later call try again.
    awaitedFile.clear();
    if (image) showPicture(Texture::create(image));
}

void RoomCardBase::showPicture(Texture* texture) {
    if (!texture) return;
    cardPicture = put(this, Sprite::createWithTexture(texture), {}, {.scale = kEnlargedFor1080.get()});
    // Comes after cardPicture is set, because RoomCard tints the picture in this call.
    didDisplay();
}

// Without the unbinding, a picture still being decoded would turn up on a card that has scrolled
// away.
void RoomCardBase::unload() {
    if (!awaitedFile.empty())
        QNImageHelper::sharedInstance()->unbindLoadImageAsync(std::exchange(awaitedFile, {}), this);
    if (cardPicture) std::exchange(cardPicture, nullptr)->removeFromParent();
}

/*
 * Draws a shimmering glass and puts what it holds behind it, with an optional count in front.
 * init() must run first, since the glass sets the content size from which showItem() works out its
 * room.
 */
#include "merge/dialogs/offers/OfferBubble.h"

#include "merge/model/items/MergeItem.h"
#include "merge/model/items/MergeItemCfg.h"
#include "merge/view/MapParts.h"
#include "ui/merge/MergeItemSprite.h"
#include "ui/words/Words.h"

namespace {

constexpr int kInsideZOrder = -1;
constexpr float kSmallPicture = 180;
constexpr Spot kCountAt{0, -147};

// With a fitting of 1, a picture whose longer side is 120 is enlarged by 180 / 120 = 1.5, and from
// 180 on the config fits it into the room. A size with a zero side goes to the config too, which
// keeps zero out of the division.
float scaleInBubble(const MergeItemCfg* cfg, const Size& room) {
    const Size& size = cfg->getImgSize();
    const float longerSide = std::max(size.width, size.height);
    const bool isSmall = longerSide < fitted(kSmallPicture) && size.width > 0 && size.height > 0;
    return isSmall ? fitted(kSmallPicture) / longerSide : cfg->getImgScaleInBoundSize(room);
}

}

bool OfferBubble::init(const char* frameName) {
    if (!Node::init()) return false;
    Sprite* glass = frame(frameName);
    setContentSize(glass->getContentSize());
    setOpacityCascading(true);
    put(this, glass)->runAction(shimmering());
    return true;
}

void OfferBubble::showItem(MergeItem* item, float inset) {
    const Size room(getContentSize().width - fitted(inset), getContentSize().height - fitted(inset));
    const MergeItemCfg* cfg = item->getMergeItemCfg();
    put(this, MergeItemSprite::create(item), {},
        {.anchor = item->getCenterAnchor(), .z = kInsideZOrder, .scale = cfg ? scaleInBubble(cfg, room) : 1});
}

void OfferBubble::showInside(Node* picture, float scale) {
    put(this, picture, {}, {.z = kInsideZOrder, .scale = scale});
}

void OfferBubble::showCount(int count) {
    put(this, digits("x" + std::to_string(count), {"MergeAirShip/BubbleNum/"}), kCountAt);
}

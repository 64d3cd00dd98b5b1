#include "merge/dialogs/offers/OfferBubble.h"

#include "merge/model/items/MergeItem.h"
#include "merge/model/items/MergeItemCfg.h"
#include "ui/merge/MergeItemSprite.h"
#include "ui/words/Words.h"

namespace {

constexpr int kInsideZOrder = -1;
constexpr float kSmallPicture = 180;
constexpr Spot kCountAt{0, -147};

struct Wobble {
    float time, x, y;
};
// It runs twice, and only the second time comes to rest.
constexpr Wobble kWobbles[] = {{0.467f, 1.03f, 0.97f}, {0.366f, 0.97f, 1.03f}, {0.334f, 1.02f, 0.98f},
                               {0.333f, 0.99f, 1.01f}, {0.4f, 1.01f, 0.99f},   {0.43f, 1, 1},
                               {0.837f, 1.03f, 0.97f}};
constexpr Wobble kRoundEnds[] = {{0.833f, 0.98f, 1.02f}, {0.833f, 1, 1}};

Action* wobbling() {
    std::vector<FiniteAction*> steps;
    const auto add = [&](const Wobble& step) { steps.push_back(sineInOut(scaleTo(step.time, step.x, step.y))); };
    for (const Wobble& end : kRoundEnds) {
        for (const Wobble& step : kWobbles) add(step);
        add(end);
    }
    return repeatForever(sequence(steps));
}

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
    put(this, glass)->runAction(wobbling());
    return true;
}

void OfferBubble::showItem(MergeItem* item, float inset) {
    const Size room(getContentSize().width - fitted(inset), getContentSize().height - fitted(inset));
    const MergeItemCfg* cfg = item->getMergeItemCfg();
    put(this, MergeItemSprite::create(item), {},
        {.anchor = item->getCenterAnchor(), .z = kInsideZOrder, .scale = cfg ? scaleInBubble(cfg, room) : 1});
}

void OfferBubble::showInside(Node* picture, float scale) { put(this, picture, {}, {.z = kInsideZOrder, .scale = scale}); }

void OfferBubble::showCount(int count) {
    put(this, digits("x" + std::to_string(count), {"MergeAirShip/BubbleNum/"}), kCountAt);
}

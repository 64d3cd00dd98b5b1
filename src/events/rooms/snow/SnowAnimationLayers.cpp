#include "events/rooms/snow/SnowAnimationLayers.h"

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/rewards/FlowerData.h"
#include "events/rooms/snow/SnowRoomBuildItem.h"
#include "home/items/counters/MainFlowerItem.h"
#include "home/scene/bar/MainButtonTop.h"
#include "rooms/model/SlotData.h"
#include "rooms/view/PriceFlight.h"

#include "ui/animation/UIAnimationLoader.h"
#include "ui/effects/MotionStreakEx.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

namespace {

constexpr float kSparksLinger = 0.1f, kLightLingers = 0.9f;

void spendFlower() {
    DataManager::currentUser()->getFlowerData()->reduceDisplayTemp(1);
    MainFlowerItem::notifyFlowerChanged();
    MainFlowerItem::notifyFlowerUsed();
}

}

float SnowRoomAnimationLayer::playFlowerFlyAnim(SnowRoomBuildItem* item) {
    if (!item) return 0;
    return PriceFlight{.frame = "MainTopInfo/Flower.png",
                       .count = item->getSlotData()->getPrice(),
                       .from = toNode(MainButtonTop::kWorldFlowerItemPosition),
                       .to = toNode(item->getIconWorldPosition()),
                       .leaves = spendFlower,
                       .lands = [item] { item->runHitAction(); }}
        .start(this);
}

float MainSnowAnimationLayer::flySlotLightToBox(const SnowRoomBuildItem* item) {
    if (!item) return 0;
    const Vec2 from = toNode(item->getIconWorldPosition()), to = toNode(MainButtonTop::kWorldSnowBoxPosition);
    const Vec2 control1(0.67f * from.x + 0.33f * to.x, from.y), control2(0.33f * from.x + 0.67f * to.x, from.y);
    const float time = roomFlightTime(from, control1, control2, to);
    const auto fly = [&](Node* node, FiniteAction* ending) {
        node->setPosition(from);
        addChild(node);
        node->runAction(sequence({bezierTo(time, control1, control2, to), ending, removeSelf()}));
    };

    if (Node* sparks = UIAnimationLoader::sharedInstance()->getPartcile(UIAnimationParticle::LuckySpinProgressLight)) {
        sparks->setScale(kParticleScale);
        fly(sparks, delay(kSparksLinger));
    }
    if (auto* tail = MotionStreakEx::create(0.6f, fitted(12), fitted(160), Color3::White, kLightTail)) {
        tail->setBlend(Blend::Additive);
        fly(tail, delay(kLightLingers));
    }
    Sprite* head = picture(kLightHead);
    head->setBlend(Blend::Additive);
    fly(head, fadeOut(kLightLingers));
    return time + kSparksLinger;
}

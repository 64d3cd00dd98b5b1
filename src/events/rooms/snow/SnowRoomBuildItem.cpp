/*
 * Draws the button's face from a type picture and a price plate, then leaves the rest to initIcon
 * of the base. After that it has two tasks: to bounce when a flower lands, and to give the base
 * the player's flowers as its funds.
 */
#include "events/rooms/snow/SnowRoomBuildItem.h"

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/rewards/FlowerData.h"
#include "events/EventSkeletons.h"
#include "framework/core/time/QNDate.h"
#include "rooms/model/SlotData.h"
#include "ui/words/Words.h"

#include <utility>

namespace {

const std::string kFrames = "MainRoomLayer/SnowRoom/";
constexpr SlotIcon::Look kLook{.hintFile = EventSkeletons::StoryBuildIconAni,
                               .hintAnimation = UISpineAnimationID{265},
                               .hintScale = 1,
                               .badgeAt = {91, 76}};

constexpr DigitStyle kPrice{"MainRoomLayer/SnowRoom/FlowerNum/", -3};
constexpr Vec2 kFlowerAt{-46, 1.5f}, kPriceAt{33, 0.5f};
constexpr float kLeastGap = 6;
constexpr double kShortestHitInterval = 0.08;

void addPrice(Node* plate, int flowers) {
    Node* flower = frame(kFrames + "Flower.png");
    Node* price = digits(flowers, kPrice);
    // Half of both widths is taken from the 79 between the two centres. With a price 100 wide and
    // a flower 50 wide, 4 is left, less than 6, so they become a row that shrinks to fit the
    // plate.
    if (kPriceAt.x - kFlowerAt.x - (layoutWidth(price) + layoutWidth(flower)) / 2 < kLeastGap) {
        put(plate, row({{flower, kFlowerAt.y}, {price, kPriceAt.y}}, {.gap = kLeastGap, .maxWidth = 178}));
    } else {
        put(plate, flower, kFlowerAt);
        put(plate, price, kPriceAt);
    }
}

}

bool SnowRoomBuildItem::init(SlotData* slot, const Callback& callback) {
    Sprite* face = frame(kFrames + "SlotIcon.png");
    put(face, frame(kFrames + "SlotType/" + std::to_string(slot->getSlotType()) + ".png"));
    addPrice(put(face, frame(kFrames + "NumBG.png"), {0, -106.5f}), slot->getPrice());
    return initIcon(slot, face, kLook, callback);
}

void SnowRoomBuildItem::runHitAction() {
    const double now = quarn2d::QNDate::now()->getSecondsSince1970();
    // Hits that follow within 0.08 seconds are dropped, so that a quick stream of flowers does not
    // keep restarting the bounce. If the clock was set back, the hit counts.
    if (now >= lastHitTime && now - lastHitTime < kShortestHitInterval) return;
    lastHitTime = now;
    spriteNode->runAction(sequence({sineInOut(scaleTo(0.06f, 0.9f)), sineInOut(scaleTo(0.1f, 1))}));
}

int SnowRoomBuildItem::getFunds() const { return DataManager::currentUser()->getFlowerData()->getFlowersReal(); }

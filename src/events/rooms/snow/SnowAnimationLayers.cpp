/*
 * Starts the two flights inside the layer's own space, with both ends converted by toNode, and
 * returns their length in seconds so that a caller can time what follows. The flower flight keeps
 * the bare item pointer for its landings, so the item has to outlive the flight.
 */
#include "events/rooms/snow/SnowAnimationLayers.h"

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/rewards/FlowerData.h"
#include "events/ProgressLight.h"
#include "events/rooms/snow/SnowRoomBuildItem.h"
#include "rewards/counters/MainFlowerItem.h"
#include "rewards/flights/PriceFlight.h"
#include "rooms/model/SlotData.h"
#include "ui/places/Places.h"
#include "ui/words/Words.h"

namespace {

// The displayed count goes down first, so that whoever hears the two notifications reads the
// lowered number.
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
                       .from = toNode(placeOf(Place::Flowers)),
                       .to = toNode(item->getIconWorldPosition()),
                       .leaves = spendFlower,
                       .lands = [item] { item->runHitAction(); }}
        .start(this);
}

float MainSnowAnimationLayer::flySlotLightToBox(const SnowRoomBuildItem* item) {
    if (!item) return 0;
    const ProgressLight light{.from = toNode(item->getIconWorldPosition()), .to = toNode(placeOf(Place::SnowRoomGift))};
    const auto [first, second] = light.controlPoints();
    const float time = roomFlightTime(light.from, first, second, light.to);
    light.fly(this, time);
    // Longer than the flight itself, so that a caller who waits this long also waits for the
    // sparks.
    return time + ProgressLight::kSparksLinger;
}

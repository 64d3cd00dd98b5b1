/*
 * Builds a hovering airship whose skeleton, size and cargo depend on the ship's type, with cargo
 * and countdown hung on `body`. show() pops `body` in and starts the floating when that is done;
 * dismiss() shrinks and fades it, then removes the whole node. Both first stop whatever runs on
 * `body`, so their scalings never compete.
 */
#include "merge/view/floating/MergeAirshipNode.h"

#include "data/DateUtil.h"
#include "merge/dialogs/offers/MergeDiamondNode.h"
#include "merge/view/MapParts.h"
#include "merge/view/MergeSkeletons.h"
#include "ui/merge/MergeItemSprite.h"
#include "ui/time/TreasureCountdown.h"

namespace {

using ShipType = MergeAirship::ShipType;

struct Ship {
    UISpineFileID file;
    Size size;
};

Ship shipOf(ShipType type) {
    if (type == ShipType::Diamond) return {MergeSkeletons::MergeAirShipAni3, {556, 730}};
    if (type == ShipType::Coin) return {MergeSkeletons::MergeAirShipAni2, {546, 640}};
    return {MergeSkeletons::MergeAirShipAni1, {365, 660}};
}

constexpr UISpineAnimationID kFlying{783}, kArriving{785};
constexpr float kRise = 35;
constexpr Spot kCountdownAt{0, 320};
constexpr Spot kCargoAt{0, -234};
constexpr Size kCargoRoom{180, 180};
constexpr Spot kDiamondsAt{0, -240};
// For one, two and three.
constexpr float kDiamondScales[] = {0.9f, 0.75f, 0.7f};

}

bool MergeAirshipNode::init(MergeAirship* shown) {
    airship = shown;
    if (!Node::init() || !airship) return false;
    const Ship ship = shipOf(getShipType());
    initHovering(ship.size, kRise);
    putLooping(body, ship.file, kFlying);
    addCargo();
    countdown = put(body, TreasureCountdown::create(0, CountdownType::MergeAirship), kCountdownAt);
    updateLeftTime();
    return true;
}

void MergeAirshipNode::addCargo() {
    if (getShipType() == ShipType::Diamond) {
        // The count also picks the scale, so it has to stay within the table: a reward number of 5
        // becomes 3 and takes the last entry, 0.7, while 0 still shows one diamond.
        const int count = std::clamp(airship->getRewardNum(), 1, 3);
        put(body, MergeDiamondNode::create(airship->getMergeItem(), count), kDiamondsAt,
            {.scale = kDiamondScales[count - 1]});
        return;
    }
    MergeItem* item = airship->getMergeItem();
    Node* cargo = put(body, MergeItemSprite::create(item), kCargoAt, {.anchor = item->getCenterAnchor(), .z = -1});
    cargo->setScale(scaleInto(cargo->getContentSize(), fitted(kCargoRoom)));
}

void MergeAirshipNode::updateLeftTime() {
    const double end = airship->getEndDate();
    countdown->setEndDateAndUpdate(end);
    // At the exact end the countdown still plays; it stops only once the time is past it.
    DateUtil::now() <= end ? countdown->playCountdownSpine() : countdown->stopCountdownSpine();
}

void MergeAirshipNode::show() {
    // The flag is cleared at the end of the sequence, so a call during the pop is ignored and a
    // later one replays it. A dismiss() in between drops that callback, and the flag then stays
    // set.
    if (std::exchange(showing, true)) return;
    body->stopAllActions();
    body->setScale(0);
    body->runAction(
        sequence({sineOut(scaleTo(0.17f, 1.24f)), squashes({{0.23f, 0.92f}, {0.23f, 1.04f}, {0.3f, 1}}), call([this] {
                      showing = false;
                      runFloatingAction();
                  })}));
    // Played on the node itself, so the smoke does not grow from 0 along with `body`.
    Flourish{.file = MergeSkeletons::MergeAirShipSmokeAni, .animation = kArriving, .z = 1, .lasts = 1}.playIn(this);
}

void MergeAirshipNode::dismiss() {
    if (std::exchange(dismissing, true)) return;
    body->stopAllActions();
    // Shrinking takes 0.17 + 0.16 = 0.33 seconds, just as long as the fade beside it.
    body->runAction(
        sequence({spawn({sequence({sineOut(scaleTo(0.17f, 1.2f)), sineInOut(scaleTo(0.16f, 0))}), fadeOut(0.33f)}),
                  hide(), delay(0.1f), call([this] { removeFromParent(); })}));
}

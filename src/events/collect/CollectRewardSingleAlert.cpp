/*
 * Shows the first reward of a stage at the gift's place on the home screen, swings it up into the
 * dialog and, once dismissed, sends it to where it belongs. Coins leave as a shower, and other
 * prizes fly along a curve themselves. init builds the nodes that playEntrance and playExit move.
 * Both flights return their time to landing, and playExit hangs the collect action and the end of
 * the dialog on it.
 */
#include "events/collect/CollectRewardSingleAlert.h"

#include "data/events/collect/TreasureCollectItemCfg.h"
#include "engine/armature/Armature.h"
#include "events/collect/MysteryRewardNode.h"
#include "rewards/Landing.h"
#include "rewards/RewardHint.h"
#include "rewards/flights/CoinShower.h"
#include "rewards/flights/FlightParts.h"
#include "ui/actions/Entrances.h"
#include "ui/animation/UIAnimationLoader.h"
#include "ui/home/HomeBar.h"
#include "ui/places/Places.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

namespace {

// The exit is timed by hand, as its length depends on the flight: playExit has to call didDismiss
// itself.
constexpr Frame kFrame{.silent = true,
                       .ownEntrance = {.time = 1, .shadowTime = 0.5f, .announced = false},
                       .ownExit = {.time = Frame::kByHand, .shadowTime = 0.5f, .announced = false}};
constexpr TextStyle kTitle{.size = 192, .color = {255, 239, 60}, .outline = {{183, 95, 1}, 8}};
constexpr float kPrizeY = 690;
// About 2.38. With the wobble the prize is for a moment 2.46 wide and 2.30 high.
constexpr float kPrizeScale = 1 / 0.42f;
constexpr float kWobble = 0.08f;
constexpr float kSparkleScale = 0.12444444f;
// Design units a second.
constexpr float kSpeed = 720;
constexpr float kVanishTime = 0.05f;
constexpr float kAfterglow = 0.4f;

}

CollectRewardSingleAlert::CollectRewardSingleAlert() = default;
CollectRewardSingleAlert::~CollectRewardSingleAlert() = default;

bool CollectRewardSingleAlert::init(TreasureCollectItemCfg* stage) {
    reward = stage ? stage->getFirstReward() : nullptr;
    resources.load({.sheets = {"Common/RewardIcon", "Common/MysteryProgress", "Common/TreasureRewardNum"},
                    .armatures = {UIAnimationID::RewardStarsExplode, UIAnimationID::MapItemLight}});
    // A null stage or one without a reward ends here, so the code below can use both unchecked.
    if (!reward || !initFrame(kFrame)) return false;
    container->setContentSize(getContentSize());

    titleLabel = put(container, text("Common.Rewards", kTitle), {0, 1328}, {.from = At::Bottom});
    rewardNode = put(container, MysteryRewardNode::create(stage, MysteryRewardTag::Small, false), {},
                     {.scale = DeviceUtil::getMapButtonScaleForPad()});
    // The place is turned into the container's space, since the prize is its child. playEntrance
    // takes this position as its start.
    rewardNode->setPosition(container->toNode(placeOf(Place::CollectGift)));
    addRewardTail(rewardNode, kSparkleScale);
    light = putGlow(rewardNode, {}, {.z = -1, .scale = 0.63f});
    tapLabel = putRewardHint(this);
    return true;
}

// Held by the RefPtr until playExit puts it into its sequence.
void CollectRewardSingleAlert::setOnCollectAction(FiniteAction* action) { onCollectAction = action; }

void CollectRewardSingleAlert::playEntrance() {
    const Vec2 from = rewardNode->getPosition();
    const Vec2 to = pointIn(container, {0, kPrizeY}, {.from = At::Bottom});
    // The second control point lies a fifth of the way across beyond the goal, so the prize swings
    // past it and back. From (0, 0) to (500, 1200) the control points are (500, 300) and (600,
    // 800). Flight and wobble take 0.9 seconds, within the frame's 1.
    rewardNode->runAction(sequence({spawn({sineIn(bezierTo(0.5f, {to.x, (3 * from.y + to.y) / 4},
                                                           {(6 * to.x - from.x) / 5, (2 * to.y + from.y) / 3}, to)),
                                           scaleTo(0.5f, kPrizeScale)}),
                                    sineOut(scaleTo(0.2f, kPrizeScale + kWobble, kPrizeScale - kWobble)),
                                    sineInOut(scaleTo(0.2f, kPrizeScale))}));
    if (light) fadeInAfter(light, 0, 0.5f);
    fadeInAfter(titleLabel, 0.5f, 0.3f);
    fadeInAfter(tapLabel, 0.5f, 0.3f);
}

void CollectRewardSingleAlert::playExit() {
    const bool isCoins = reward->getID() == RewardID::Coin;
    const float landed = isCoins ? flyCoins() : flyPrize();
    if (light) light->runAction(fadeOut(0.5f));
    HomeBar::notifyShowItems();
    titleLabel->runAction(fadeOut(0.2f));
    tapLabel->runAction(fadeOut(0.2f));
    // A prize 1440 units from its counter along the curve lands after 2 seconds. The action runs
    // then, and the dialog ends 0.45 seconds after the action, or 0.4 for coins, which have no
    // vanishing to wait for.
    runAction(sequence({delay(landed), onCollectAction, delay(kAfterglow + (isCoins ? 0 : kVanishTime)),
                        call([this] { didDismiss(); })}));
}

float CollectRewardSingleAlert::flyCoins() {
    stopRewardTail(rewardNode);
    rewardNode->runAction(spawn({scaleTo(0.5f, 0.3f), fadeOut(0.5f)}));
    const CoinShower coins{.from = rewardNode->getPosition(),
                           .amount = reward->getNum(),
                           .amountOffset = pointIn(this, {0, -60}) - rewardNode->getPosition(),
                           .hitsCounter = false};
    return coins.fly(this, [this] { landReward(reward); });
}

float CollectRewardSingleAlert::flyPrize() {
    const Vec2 to = container->toNode(landingPoint(reward));
    const auto [first, second] = rewardCurve(rewardNode->getPosition(), to);
    const float time = rewardCurveLength(rewardNode->getPosition(), to) / kSpeed;
    // The shrinking ends at two thirds of the way: in a flight of 1.5 seconds, after 1. The
    // explosion and the landing come before the fade, while the prize can still be seen.
    rewardNode->runAction(
        sequence({spawn({sineIn(bezierTo(time, first, second, to)), scaleTo(time * 2 / 3, 0.68f)}), call([this] {
                      showExplodeWhenCollected(rewardNode);
                      hitPlace(landingPlace(reward));
                      landReward(reward);
                  }),
                  spawn({fadeOut(kVanishTime), scaleBy(kVanishTime, 0.5f)})}));
    // Leaves out the vanishing, which playExit adds.
    return time;
}

/*
 * Lays out the received rewards in a row under a title and sends them off when the dialog is
 * dismissed. init() builds the parts and playEntrance() fades in the hint. playExit() starts the
 * flights, clears away the rest and times the end of the dialog by how long the flights take.
 */
#include "rewards/RewardsAlert.h"

#include "data/player/rewards/Reward.h"
#include "engine/armature/Armature.h"
#include "engine/base/Tell.h"
#include "rewards/RewardHint.h"
#include "rewards/flights/RewardFlight.h"
#include "rewards/nodes/RewardNode.h"
#include "ui/actions/Entrances.h"
#include "ui/animation/UIAnimationLoader.h"
#include "ui/home/HomeBar.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

namespace {

// The exit has no fixed length: the dialog stays until playExit() calls didDismiss() at the end of
// its own sequence.
constexpr Frame kFrame{
    .zOrder = 2001, .silent = true, .ownExit = {.time = Frame::kByHand, .shadowTime = 0.5f, .announced = false}};
constexpr TextStyle kThankYou{.size = Fit(180, Ja(156), Th(200)),
                              .gradient = {{253, 255, 97}, {255, 215, 0}},
                              .outline = {{183, 70, 1}, 8},
                              .shadow = {{183, 70, 1}, {0, -3}}};
constexpr TextStyle kRewards{.size = 192, .color = {255, 239, 60}, .outline = {{183, 95, 1}, 8}};
constexpr float kRowY = 32;
constexpr float kSpacing = 294;
constexpr float kAfterglow = 1;

}

RewardsAlert* RewardsAlert::create(const RefVector<Reward>& rewards, int quantity, bool thankYouStyle) {
    return make<RewardsAlert>(rewards, quantity, thankYouStyle);
}

// Defined here, where FiniteAction and RewardNode are complete types. The header only declares
// them, yet its members hold references to both.
RewardsAlert::RewardsAlert() = default;
RewardsAlert::~RewardsAlert() = default;

bool RewardsAlert::init(const RefVector<Reward>& rewards, int quantity, bool thankYouStyle) {
    // The sheet and the armatures are loaded before the parts that are built below.
    resources.load({.sheets = {"Alert/RewardsAlert/RewardsAlert"},
                    .armatures = {UIAnimationID::RewardStarsExplode, UIAnimationID::MapItemLight}});
    if (!initFrame(kFrame)) return false;
    container->setContentSize(getContentSize());
    addTitle(thankYouStyle);
    lightArmature = putGlow(container, {0, kRowY}, {.scale = 1.5f});
    hintLabel = putRewardHint(this);
    addRewards(rewards, quantity);
    return true;
}

// Has to be set before the dialog is dismissed, since playExit() reads it once while building its
// sequence.
void RewardsAlert::setOnCollectAction(FiniteAction* action) { onCollectAction = action; }

void RewardsAlert::addTitle(bool thankYouStyle) {
    titleLabel = thankYouStyle
                     ? put(container, text("Common.ThankYou", kThankYou.wrapped(layoutWindow().width)), {0, 515})
                     : put(container, text("Common.Rewards", kRewards), {0, 1328}, {.from = At::Bottom});
}

void RewardsAlert::addRewards(const RefVector<Reward>& rewards, int quantity) {
    // Centres the row: three rewards stand at -294, 0 and 294, two at -147 and 147, and a single
    // one at 0. The signed size keeps an empty list from wrapping around, and then nothing is
    // added.
    float x = -kSpacing * (std::ssize(rewards) - 1) / 2;
    for (Reward* reward : rewards) {
        rewardNodes.append(put(container, RewardNode::create(reward, quantity), {x, kRowY}));
        x += kSpacing;
    }
}

void RewardsAlert::playEntrance() { fadeInAfter(hintLabel, 0.3f, 0.3f); }

void RewardsAlert::playExit() {
    // Starts the flights and returns the time to wait for them, which the last sequence here uses.
    const float flights = flyRewards(this, rewardNodes, kFromDialog);
    for (Node* node : {lightArmature, titleLabel, hintLabel}) {
        if (node) node->runAction(sequence({fadeOut(0.1f), removeSelf()}));
    }
    HomeBar::notifyShowItems();
    // Called while the rewards are still in the air, unlike onCollectAction, which waits for the
    // flights.
    tell(collectCallback, this);
    runAction(sequence({delay(flights), onCollectAction, delay(kAfterglow), call([this] { didDismiss(); })}));
}

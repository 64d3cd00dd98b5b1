/*
 * Pays out the player's share of the prize and celebrates it. The share is settled before any node
 * is built, and the resulting reward then feeds the counting label, the coin flight and the
 * landing. The entrance pops the nodes up one after another, and the exit shrinks them while the
 * coins fly. Shortly before the last coin lands, control passes to one of the two callbacks, with
 * the quest's closing dialog if the quest is ready to close. Without a round, or with a share
 * already claimed, the same screen runs with a reward of 0.
 */
#include "events/competitive/dungeon/DungeonQuestRewardAlert.h"

#include "app/analytics/TAManager.h"
#include "app/analytics/events/TAEventCoins.h"
#include "app/sound/SoundManager.h"
#include "engine/base/Tell.h"
#include "events/EventSkeletons.h"
#include "events/competitive/dungeon/DungeonQuestAvatarNode.h"
#include "events/competitive/dungeon/DungeonQuestStartAlert.h"
#include "events/competitive/dungeon/DungeonWords.h"
#include "rewards/Landing.h"
#include "rewards/flights/CoinShower.h"
#include "ui/actions/NumLabelAction.h"
#include "ui/animation/Figures.h"
#include "ui/buttons/ItemParts.h"
#include "ui/home/HomeBar.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

#include <algorithm>

namespace {

// The entrance time is only the base, to which init() adds time for the rivals. The exit's end is
// set by hand: playExit() calls didDismiss() itself, since the length depends on the coins'
// flight.
constexpr Frame kFrame{.scale = DeviceUtil::getAlertScaleForPad,
                       .shadow = 0.9f * 220 / 255,
                       .silent = true,
                       .ownEntrance = {.time = 0.96f, .shadowTime = 0.5f},
                       .ownExit = {.time = Frame::kByHand, .shadowTime = 0.5f}};
constexpr TextStyle kWin{.size = Fit(74, Th(84)), .outline = {kDungeonTextEdge, 7}};
constexpr TextStyle kShare{.size = Fit(52, Th(62)), .outline = {kDungeonTextEdge, 6}};
constexpr Fit kShareX(0, Chinese(8));

constexpr UISpineAnimationID kLightInFront{210};
constexpr UISpineAnimationID kLightBehind{211};
constexpr Vec2 kLightAt{0, -57};
constexpr Vec2 kAmountAt{-3.5f, -147.5f};
constexpr Flourish kFlash{
    .file = EventSkeletons::DungeonQuestLightAni, .animation = UISpineAnimationID{225}, .at = kAmountAt, .z = 0};

constexpr int kMostRivals = 5;
constexpr float kRivalStep = 147;
constexpr float kRivalGap = 0.1f;
constexpr float kLeavesAfterClaim = 0.5f;

// Where a node's pop begins, and its shrinking ends.
constexpr float kSmall = 0.2f;

// The node's current scale is taken as its resting scale, so it must be set before this call. With
// the default peak, the player's portrait at 0.62 waits at 0, appears at 0.124, grows to about
// 0.663 and settles at 0.62. A null node is skipped, which the share label needs when there is no
// round.
void pop(Node* node, float wait, float growTime, float peak, IntervalAction* (*settle)(float scale)) {
    if (!node) return;
    const float scale = node->getScaleX();
    node->setScale(0);
    node->runAction(
        sequence({delay(wait), scaleTo(0, kSmall * scale), sineOut(scaleTo(growTime, peak * scale)), settle(scale)}));
}

void pop(Node* node, float wait, float growTime) {
    pop(node, wait, growTime, 1.07f, [](float scale) { return scaleTo(0.13f, scale); });
}

void shrinkAway(Node* node, float time) {
    if (!node) return;
    // A tap may come during the entrance, and a pop still running would fight the shrinking over
    // the scale.
    node->stopAllActions();
    node->runAction(spawn({fadeOut(time), scaleTo(time, kSmall)}));
}

}

void DungeonQuestRewardAlert::loadResources() {
    resources.load({.sheets = {kAvatarSheet, "Common/RewardIcon", "Common/MysteryProgress", "Common/TreasureRewardNum"},
                    .spines = {EventSkeletons::DungeonQuestLightAni, EventSkeletons::DungeonQuestRewardAni},
                    .armatures = {UIAnimationID::RewardStarsExplode}});
}

bool DungeonQuestRewardAlert::init() {
    if (!initFrame(kFrame)) return false;
    DungeonQuestRound* round = dungeonRound();
    // This comes first, so that the coins are the player's even if the dialog is never seen to its
    // end.
    grantShare(round);
    setOpacityCascading(true);
    addCoin();
    // Dividing a height by the container's scale cancels that scale on screen: at 0.8, 600 becomes
    // 750 and is drawn at 600 again.
    const float scale = alertContainerScale();
    titleLabel = put(container, text("DungeonQuest.Reward.Title", kDungeonTitle.sized(Fit(140, Th(150)))),
                     {Fit(0, Zh(40), Zht(27)), 600 / scale});
    winLabel = put(container, text("DungeonQuest.Reward.Win", kWin), {0, 385.5f / scale});
    playerAvatar = put(container, DungeonQuestAvatarNode::createForPlayer(), {0, -208 / scale}, {.scale = 0.62f});
    rivalsNode = put(container, group(), {0, -555 / scale});
    tapLabel = putTapHint(this, "Common.TapToClaim");
    if (round) addSurvivors(round);
    // Each rival pops 0.1 s after the one before, so three of them stretch the entrance from 0.96
    // to 1.26 s. The list must have been filled by addSurvivors() by now.
    look.ownEntrance.time += kRivalGap * rivals.size();
    return true;
}

void DungeonQuestRewardAlert::grantShare(DungeonQuestRound* round) {
    const bool isOwed = round && !round->isClaimedRewards();
    // A reward is made even if nothing is owed, so the other methods can use it without a null
    // check.
    reward = Reward::create(RewardID::Coin, isOwed ? round->getFinalRewardCoins() : 0);
    if (!isOwed) return;
    DataManager::currentUser()->addReward(reward, true);
    // The claim is marked before saving, so that the coins and the mark are stored together and
    // reopening the dialog does not pay twice.
    round->didClaimFinalRewards();
    DataManager::saveUserData();
    TAManager::coinsChanged(TAEventCoins::create(TACoinBonus::DungeonQuest, reward->getNum()));
}

void DungeonQuestRewardAlert::addCoin() {
    coin = put(container, frame("RewardIcon/Coin2.png"), {8.5f, 147 / alertContainerScale()});
    playLoop(putSkeleton(coin, EventSkeletons::DungeonQuestRewardAni, kLightAt, {.z = -1}), kLightBehind);
    playLoop(putSkeleton(coin, EventSkeletons::DungeonQuestRewardAni, kLightAt), kLightInFront);
    put(coin, frame("MysteryProgress/NumBGPurple.png"), {1.5f, -134});
    // The label hangs on the coin and so pops and shrinks with it. It starts at 0 for
    // countAmount() to count up.
    amountLabel = put(coin, digits(0, {"MysteryProgress/PurpleNum/"}), kAmountAt);
}

void DungeonQuestRewardAlert::addSurvivors(DungeonQuestRound* round) {
    const float scale = alertContainerScale();
    const int others = round->getFinalOtherPlayers();
    // With no other survivor there is no row of portraits, and the player's portrait moves down
    // towards the free space.
    if (others < 1) {
        shareLabel =
            put(container, text("DungeonQuest.Reward.Only", kShare.sized(Fit(52, Th(60)))), {kShareX, -481.5f / scale});
        return playerAvatar->setPosition(playerAvatar->getPosition() - fitted(0, 80));
    }
    // At most five portraits are shown, though the label below names the full number. The row is
    // centred: two stand at -73.5 and 73.5, five from -294 to 294. A null entry leaves its place
    // empty.
    const int shown = std::min(others, kMostRivals);
    for (int i = 0; i < shown; ++i) {
        if (DungeonQuestAvatar* rival = round->getCurrentOtherPlayerAvatars().at(i))
            rivals.push_back(put(rivalsNode, DungeonQuestAvatarNode::create(rival),
                                 {((1 - shown) / 2.0f + i) * kRivalStep, 0}, {.scale = 0.39f}));
    }
    shareLabel = put(container, text("DungeonQuest.Reward.Share", others, kShare), {kShareX, -421.5f / scale});
}

void DungeonQuestRewardAlert::playEntrance() {
    SoundManager::playEffect(SoundEffect::UnlockRoom);
    pop(titleLabel, 0, 0.23f, 1.07f, [](float scale) { return scaleTo(0.17f, scale); });
    pop(winLabel, 0.1f, 0.23f);
    pop(coin, 0.16f, 0.24f);
    pop(playerAvatar, 0.46f, 0.24f);
    pop(shareLabel, 0.56f, 0.24f);
    countAmount();
    for (int i = 0; Node * rival : rivals)
        pop(rival, 0.76f + kRivalGap * i++, 0.2f, 1.1f, [](float scale) { return sineIn(scaleTo(0.14f, scale)); });
    pop(tapLabel, 0.9f + kRivalGap * rivals.size(), 0.23f, 1.07f,
        [](float scale) { return sineInOut(scaleTo(0.27f, scale)); });
}

void DungeonQuestRewardAlert::countAmount() {
    const auto celebrate = [this] {
        // shrinkAway() stops the coin's own actions but not the label's, so the count may finish
        // during the exit; the bounce would then undo the shrinking.
        if (isDismissing()) return;
        coin->runAction(
            sequence({sineOut(scaleTo(0.1f, 1.17f)), sineInOut(scaleTo(0.3f, 0.98f)), sineInOut(scaleTo(0.1f, 1))}));
        kFlash.playIn(coin);
    };
    amountLabel->runAction(sequence({NumLabelAction::create(1, 0, reward->getNum(), ""), call(celebrate)}));
}

void DungeonQuestRewardAlert::playExit() {
    shrinkAway(coin, 0.5f);
    for (Node* node : {titleLabel, winLabel, playerAvatar, shareLabel, rivalsNode, tapLabel}) shrinkAway(node, 0.3f);
    const CoinShower coins{
        .from = container->toWorld(coin->getPosition()), .amount = reward->getNum(), .hitsCounter = false};
    const float lastLanding = coins.fly(this, [this] { landReward(reward); });
    HomeBar::notifyShowItems();
    // If the last coin lands after 2 s, the claim is reported at 1.5 s and the dialog ends at 2 s.
    // For flights shorter than 0.5 s the report comes at once and the end 0.5 s later.
    runAction(sequence({delay(std::max(lastLanding - kLeavesAfterClaim, 0.0f)), call([this] { didClaimAllRewards(); }),
                        delay(kLeavesAfterClaim), call([this] { didDismiss(); })}));
}

void DungeonQuestRewardAlert::didClaimAllRewards() {
    // This runs before didDismiss(), while the dialog still has a parent to put the next one in.
    // If that dialog can't be created, the plain callback runs instead, so exactly one is chosen
    // either way.
    DungeonQuestStartAlert* ending = dungeonQuest()->isReadyToClose() ? DungeonQuestStartAlert::create() : nullptr;
    if (!ending) return tell(didClaimAllCallback, this);
    // Takes back the notifyShowItems() of playExit(), as another dialog follows.
    HomeBar::notifyHideItems();
    ending->showInNode(getParent());
    tell(didClaimAllWithAlertCallback, this, ending);
}

/*
 * Shows and hands out what a gold pass gives: the rewards of a purchase, a day's coins, or one
 * after the other in the same dialog. Control runs from show() to close(), then to playExit(), and
 * by a timer to didClaimAllRewards(). If needClaimDaily is set, that last step claims the day's
 * coins, rebuilds the contents and calls show() again; otherwise the dialog ends. The daily round
 * takes two taps: the first breaks the card and reveals the coins, the second collects them.
 */
#include "store/goldpass/GoldPassClaimAlert.h"

#include "app/purchase/IAPProductCfg.h"
#include "app/purchase/IAPTransaction.h"
#include "app/sound/SoundManager.h"
#include "data/DataManager.h"
#include "data/offers/GoldPassData.h"
#include "data/player/UserData.h"
#include "engine/base/Tell.h"
#include "framework/presentation/actions/QNActionCommon.h"
#include "offers/OfferParts.h"
#include "rewards/Landing.h"
#include "rewards/flights/CoinShower.h"
#include "rewards/flights/RewardFlight.h"
#include "rewards/nodes/RewardCoinsNode.h"
#include "store/StoreSkeletons.h"
#include "ui/actions/Entrances.h"
#include "ui/animation/Figures.h"
#include "ui/animation/SharedSkeletons.h"
#include "ui/home/HomeBar.h"
#include "ui/places/Places.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

namespace {

constexpr float kShadowTime = 0.5f;
// Entrance and exit are timed by hand: show() schedules didShow(), and didClaimAllRewards()
// schedules didDismiss(). A new path through the dialog must reach these calls, too.
constexpr Frame kFrame{.zOrder = 4000,
                       .shadow = 0.85f,
                       .silent = true,
                       .ownEntrance = {.time = Frame::kByHand, .announced = false},
                       .ownExit = {.time = Frame::kByHand, .shadowTime = kShadowTime, .announced = false}};
constexpr TextStyle kTitle{.gradient = {{255, 253, 96}, {255, 174, 0}}, .outline = {{214, 105, 15}, 5}};
constexpr TextStyle kSubtitle{
    .size = Fit(66, (Cjk | Vi)(60)), .color = {254, 254, 153}, .shadow = {Color4::Black, {2, -2}}};
constexpr Fit kThanksWidth(1500, (Id | Chinese | De | Fr)(1800), (It | Th)(2000), Vi(1600));
constexpr Spot kLightAt{0, -70};
constexpr float kRowY = -60;
constexpr float kSpacing = 380;
constexpr float kStagger = 0.06f;

constexpr UISpineAnimationID kPlainLight{127};
constexpr UISpineAnimationID kCardBreak{190};
constexpr UISpineAnimationID kCardIdle{191};
constexpr UISpineAnimationID kCardShow{192};
constexpr UISpineAnimationID kLightIdle{193};
constexpr UISpineAnimationID kLightShow{194};

// The least time for an entrance or an exit, also when there are no rewards to wait for.
constexpr float kShortestPassage = 0.5f;
constexpr float kAfterglow = 0.5f;

GoldPassData* pass() { return DataManager::currentUser()->getGoldPassData(); }

// Ends a swelling: under the final size, then to 1, in 0.2 + 0.23 = 0.43 seconds.
FiniteAction* settle() { return sequence({sineInOut(scaleTo(0.2f, 0.95f)), sineInOut(scaleTo(0.23f, 1))}); }

void growIn(Node* node, float wait = 0) {
    // Set at once, so the node stays out of sight while it waits its turn.
    node->setScale(0);
    node->runAction(sequence({delay(wait), sineInOut(scaleTo(0.23f, 1.1f)), settle()}));
}

// From clear, and from that scale, to a peak.
FiniteAction* swellIn(Node* node, float from, float time, float peak) {
    // Takes effect when the action is built, not when it starts. A node is thus already clear
    // during a delay that stands before the swelling.
    node->setOpacity(0);
    node->setScale(from);
    return sineOut(spawn({scaleTo(time, peak), fadeIn(time)}));
}

}

GoldPassClaimAlert::GoldPassClaimAlert() = default;
GoldPassClaimAlert::~GoldPassClaimAlert() = default;

bool GoldPassClaimAlert::initDaily() {
    if (!initFrame(kFrame)) return false;
    // Comes before reload(), which shows the reward that is created here.
    claimDailyReward();
    reload();
    return true;
}

bool GoldPassClaimAlert::initPurchase(IAPTransaction* granted) {
    if (!granted || !initFrame(kFrame)) return false;
    transaction = granted;
    // Notes just that the day's coins can be had. They are claimed after the purchase's rewards
    // have been collected.
    needClaimDaily = pass()->canClaim();
    reload();
    return true;
}

void GoldPassClaimAlert::loadResources() {
    resources.load({.sheets = {"Alert/RewardsAlert/RewardsAlert", "Common/TreasureRewardNum"},
                    .spines = {SharedSkeletons::Light, SharedSkeletons::CoinAni, StoreSkeletons::GoldPassRewardAni},
                    .armatures = {UIAnimationID::RewardStarsExplode}});
}

bool GoldPassClaimAlert::claimDailyReward() {
    // Created before the test, so dailyReward is set whatever the result. The result tells whether
    // coins were credited now.
    dailyReward = Reward::create(RewardID::Coin, GoldPassData::kCoinNumPerDay);
    if (!pass()->canClaim()) return false;
    DataManager::currentUser()->addReward(dailyReward.get(), true);
    pass()->claimDailyRewards();
    // Saves once after both changes, so the coins and the mark that they were claimed are written
    // together.
    DataManager::saveUserData();
    return true;
}

// Runs a second time when the daily round follows a purchase, so it first removes the labels and
// the light of the earlier round. addRewards does the same for the reward nodes.
void GoldPassClaimAlert::reload() {
    container->setContentSize(getContentSize());
    for (Node* old : std::initializer_list<Node*>{titleLabel, subtitleLabel, tapLabel, lightAnimation}) {
        if (old) old->removeFromParent();
    }
    const float width = layoutWindow().width;
    if (isPurchase()) {
        titleLabel = put(this, text("Store.Result.Success", kTitle.sized(141).wrapped(width)), {0, 629});
        subtitleLabel = put(container, text("SpecialOffer.Result.Subtitle", kSubtitle.wrapped(kThanksWidth)), {0, 432});
        lightAnimation = putSkeleton(this, SharedSkeletons::Light, kLightAt);
        // Without a configuration no rewards are added. The loops over the nodes then do nothing,
        // and the shortest passage sets the pace.
        if (const IAPProductCfg* cfg = transaction->getProductCfg())
            addRewards(cfg->getRewards(), transaction->getQuantity());
    } else {
        titleLabel = put(this, text("GoldPass.Title", kTitle.sized(158).wrapped(width)), {0, 577});
        subtitleLabel =
            put(container, text("GoldPass.Remain2", pass()->getRemainNum(), kSubtitle.wrapped(width)), {0, 381});
        lightAnimation = putSkeleton(this, StoreSkeletons::GoldPassRewardAni, kLightAt);
        // The same skeleton a second time, above the first: one plays the light and the other the
        // card, each with its own animations.
        cardAnimation = putSkeleton(this, StoreSkeletons::GoldPassRewardAni, kLightAt);
        addRewards({dailyReward.get()}, 1);
    }
    tapLabel = putTapHint(this, "Common.TapToClaim", {.color = {251, 240, 209}});
}

void GoldPassClaimAlert::addRewards(const RefVector<Reward>& rewards, int quantity) {
    // The list is emptied as it is taken, so nodes of the last round are not left in it.
    for (RewardNode* old : std::exchange(rewardNodes, {})) old->removeFromParent();
    // Centres the row. Three rewards start at -380 * 2 / 2 = -380 and stand at -380, 0 and 380; a
    // single one stands at 0. The signed size keeps an empty list from wrapping round.
    float x = -kSpacing * static_cast<float>(std::ssize(rewards) - 1) / 2;
    for (Reward* reward : rewards) {
        RewardNode* node = RewardCoinsNode::create(reward, quantity, RewardCoinsNode::RewardCoinsType::Labelled);
        // Falls back to a plain node where no coin node is made. Scale 0 hides the reward until
        // growIn or breakCard brings it out.
        rewardNodes.append(put(this, node ? node : RewardNode::create(reward, quantity), {x, kRowY}, {.scale = 0}));
        x += kSpacing;
    }
}

// For the first round only. The second calls show() directly, as the container is already in
// place.
void GoldPassClaimAlert::playEntrance() {
    container->setScale(0);
    container->runAction(quarn2d::QNActionCommon::scaleUp(1));
    show();
}

void GoldPassClaimAlert::show() {
    SoundManager::playEffect(SoundEffect::UnlockRoom);
    showing = true;
    // In the second round the shadow may still be fading from the last exit, so that is stopped
    // before it darkens again, to 0.85 * 255 = 216 after the cast.
    shadowLayer->stopAllActions();
    shadowLayer->setOpacity(0);
    shadowLayer->runAction(fadeTo(kShadowTime, static_cast<std::uint8_t>(kFrame.shadow * 255)));
    float time = kShortestPassage;
    if (isPurchase()) {
        showPurchase();
    } else {
        // A little longer than the card's animation, so the card has changed to idling before
        // didShow(). An animation of 1.2 seconds gives 1.25.
        time = std::max(time, showDaily() + 0.05f);
    }
    runAfter(this, time, [this] { didShow(); });
}

void GoldPassClaimAlert::showPurchase() {
    growIn(titleLabel);
    growIn(subtitleLabel);
    playLoop(lightAnimation, kPlainLight);
    float wait = 0;
    // Each reward starts 0.06 seconds after the one before it.
    for (RewardNode* node : rewardNodes) {
        growIn(node, wait);
        wait += kStagger;
    }
    fadeInAfter(tapLabel, 0.5f, 0.33f);
}

// Brings in the title, the subtitle and the tap hint in turn: the subtitle is done after 0.33 +
// 0.27 + 0.23 = 0.83 seconds, just when the hint begins. Returns how long the card's animation
// takes, or 0 without a card.
float GoldPassClaimAlert::showDaily() {
    titleLabel->runAction(sequence({swellIn(titleLabel, 0.5f, 0.2f, 1.2f), settle()}));
    subtitleLabel->runAction(
        sequence({delay(0.33f), swellIn(subtitleLabel, 0.9f, 0.27f, 1.1f), sineInOut(scaleTo(0.23f, 1))}));
    tapLabel->runAction(sequence({delay(0.83f), swellIn(tapLabel, 0.9f, 0.23f, 1.05f), sineInOut(scaleTo(0.27f, 1))}));
    playThenLoop(lightAnimation, kLightShow, kLightIdle);
    if (!cardAnimation) return 0;
    const float time = playOnce(cardAnimation, kCardShow);
    runAfterAnimation(cardAnimation, time, [this] { idleCard(); });
    return time;
}

void GoldPassClaimAlert::idleCard() {
    playLoop(cardAnimation, kCardIdle);
    // Rises by 21 and sinks by the same, so the card does not drift however often this repeats.
    cardAnimation->runAction(
        repeatForever(sequence({sineOut(moveBy(1.33f, fitted(0, 21))), sineInOut(moveBy(2, fitted(0, -21)))})));
}

void GoldPassClaimAlert::breakCard() {
    // While this holds, close() and dismiss() are refused, so the coins cannot be collected before
    // they are seen.
    card = Card::Breaking;
    float longest = playOnce(cardAnimation, kCardBreak);
    float wait = 1;
    for (RewardNode* node : rewardNodes) {
        IntervalAction* reveal = sequence({delay(wait), call([] { SoundManager::playEffect(SoundEffect::Prop); }),
                                           swellIn(node, 1, 0.16f, 1.2f), sineInOut(scaleTo(0.17f, 1))});
        node->runAction(reveal);
        // Waits for the longer of the card and the last reveal. The first reward needs 1 + 0.16 +
        // 0.17 = 1.33 seconds, each further one 0.06 more.
        longest = std::max(longest, static_cast<float>(reveal->getDuration()));
        wait += kStagger;
    }
    runAfter(this, longest, [this] { card = Card::Broken; });
}

void GoldPassClaimAlert::close() {
    if (isMoving() || card == Card::Breaking) return;
    // The first tap of the daily round ends here. The next one finds the card Broken and goes on
    // to leave.
    if (!isPurchase() && card == Card::Whole) return breakCard();
    // Overwritten only if there is a parent, so an opener found after the purchase is still known
    // in the daily round.
    if (getParentAlert()) opener = getParentAlert();
    // The day's coins follow the purchase over the dialog that has come back. If that has a counter for them, it needs
    // no home buttons behind it.
    leave(opener && holdsPlace(opener, Place::Coins) ? Bar::Untouched : Bar::ShownAfter);
}

void GoldPassClaimAlert::dismiss(Animation style) {
    // Guards the ways out that do not pass through close().
    if (card != Card::Breaking) Dialog::dismiss(style);
}

// Sends the coins off one node at a time and the other rewards together, and waits for the longest
// flight before didClaimAllRewards().
void GoldPassClaimAlert::playExit() {
    float longest = kShortestPassage;
    RefVector<RewardNode> others;
    for (RewardNode* node : rewardNodes) {
        // A reward may still be growing: didShow() comes after 0.5 seconds, but growIn takes 0.23
        // + 0.43 = 0.66 and its delay. Left running, it would work against the shrinking.
        node->stopAllActions();
        if (node->getReward()->getID() == RewardID::Coin) {
            longest = std::max(longest, flyCoins(node));
        } else {
            others.append(node);
        }
    }
    longest = std::max(longest, collectRewards(this, others, kFromBox));
    for (Node* label : {titleLabel, subtitleLabel, tapLabel}) {
        label->stopAllActions();
        // A stopped swelling can leave a label half clear, so the fade starts from full.
        label->setOpacity(255);
        label->runAction(fadeOut(0.1f));
    }
    if (lightAnimation) lightAnimation->runAction(fadeOut(0.32f));
    if (isPurchase()) HomeBar::notifyGoldPassPurchased();
    // Held back while the daily round is still to come, since the dialog then stays. That round's
    // exit finds the flag cleared and tells it.
    if (!needClaimDaily) tell(willDismissCallback, this);
    runAfter(this, longest, [this] { didClaimAllRewards(); });
}

// Returns how long the shower flies. The amount is the reward's number times the quantity, such as
// 500 * 2 = 1000, with a cap. The callback keeps the reward alive until it lands, whatever becomes
// of the node.
float GoldPassClaimAlert::flyCoins(RewardNode* node) {
    const RefPtr coins = node->getReward();
    node->runAction(spawn({fadeOut(0.5f), scaleTo(0.5f, 0.2f)}));
    return CoinShower{.from = node->getPosition(),
                      .amount = cappedProduct(coins->getNum(), node->getQuantity()),
                      .hitsCounter = false}
        .fly(this, [coins] { landReward(coins); });
}

void GoldPassClaimAlert::didClaimAllRewards() {
    // The flag is cleared as it is read, so the daily round comes once at most, and no claim is
    // tried when it was not set.
    if (std::exchange(needClaimDaily, false) && claimDailyReward()) {
        // Undoes the state of the dismissal under way, so the second round can be closed in its
        // turn. The transaction is dropped before reload(), which then builds the daily contents.
        dismissing = false;
        transaction = nullptr;
        HomeBar::notifyHideItems();
        reload();
        return show();
    }
    disableTouch();
    // claimRewardsCallback is told at once, and didDismiss() follows 0.5 seconds later. Touches
    // are off in between.
    runAfter(this, kAfterglow, [this] { didDismiss(); });
    tell(claimRewardsCallback, this);
}

/*
 * Shows the progress of the cup challenge, lets it catch up with what has been earned and pays out
 * the cup's coins once. didShow starts checkStatus, which tells claimed, claimable, out of date
 * and up to date apart; in the last case a tick asks again. A claim runs from playCupFlyAnim
 * through playCupOpenAnim to flyCoins, and the flag claiming blocks close and help from then on.
 * The dialog may leave while coins still fly, so the final dismissal waits for both
 * collectFinished and dismissFinished.
 */
#include "events/rooms/cup/CupChallengeAlert.h"

#include "app/analytics/TAManager.h"
#include "app/analytics/events/TAEventCoins.h"
#include "app/sound/SoundManager.h"
#include "data/DataManager.h"
#include "data/events/challenge/TCCupCfg.h"
#include "data/events/challenge/TreasureChallenge.h"
#include "data/player/UserData.h"
#include "data/player/rewards/Reward.h"
#include "events/EventSkeletons.h"
#include "events/rooms/cup/CupChallengeHelp.h"
#include "events/rooms/cup/CupChallengeItem.h"
#include "events/rooms/cup/CupProgressItem.h"
#include "events/rooms/cup/CupSpriteItem.h"
#include "events/rooms/treasure/TreasureBoxContents.h"
#include "rewards/Landing.h"
#include "rewards/flights/CoinShower.h"
#include "ui/animation/SharedSkeletons.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/time/TreasureCountdown.h"
#include "ui/words/Words.h"

using namespace cup;

namespace {

constexpr Frame kFrame{.background = {"TreasureLayer/AlertBG/AlertBG10.webp", {-3.5f, -20}},
                       .scale = DeviceUtil::getAlertScaleForPad,
                       .block = {.shift = -40, .extra = 60}};
constexpr TextStyle kTitle =
    edged(Fit(98, Vi(95), De(91), Th(110), Tr(89)), {178, 54, 0}, 5, {3, -3}).colored({255, 255, 217});
constexpr Spot kTitleAt{0, Fit(535, (Zht | Ja)(529), Vi(532))};
constexpr Button kClose{.frame = "CupChallengeAlert/Close.png", .box = kCloseBox, .at = {833, 501.5f}};
constexpr Button kHelp{.frame = "CupChallengeAlert/Help.png", .at = {-836, 504}};

constexpr Fit kClaimSize(100, (Chinese | Ko)(88), Ja(80), Tr(96), Vi(93));
constexpr Button kClaim{.frame = "CupChallengeAlert/Button.png",
                        .at = {-1.5f, -602},
                        .key = "Common.Button.Claim",
                        .style = edged(kClaimSize, {0, 145, 0}, 5, {4, -4}),
                        .captionAt = {0, Fit(12, Tr(8), (Ja | Zht)(6), (Pt | Es)(16), (Vi | Th)(10), Id(14))}};
constexpr Button kClaimed{.frame = "CupChallengeAlert/ButtonGray.png",
                          .key = "Common.Button.Claimed",
                          .style = edged(Fit(kClaimSize, Ja(72), De(90), Id(77)), {132, 127, 121}, 5, {4, -4}),
                          .captionAt = kClaim.captionAt};

constexpr UISpineAnimationID kCupFly{79};
constexpr UISpineAnimationID kCupOpen{80};
constexpr Vec2 kOpensAt(0, -60);
constexpr TextStyle kCoins{.font = kNumberFont, .size = 88, .outline = {{198, 21, 50}, 6}};
constexpr int kHelpZ = 100;

}

// At the top the displayed level counts, and after the end the display must have caught up, so the
// claim comes only after the progress has been played.
bool CupChallengeAlert::isClaimable() {
    return challenge()->isMaxCupLevelDisplay() || (challenge()->isExpired() && challenge()->isDisplaySyned());
}

bool CupChallengeAlert::init() {
    using namespace EventSkeletons;
    using namespace SharedSkeletons;
    resources.load(
        {.sheets = {"TreasureLayer/CupChallengeAlert/CupChallengeAlert", "Common/Complete", "Common/TreasureCountdown",
                    "Common/TreasureRewardNum", "TreasureLayer/TreasureRoomLayer"},
         .dropOnly = {"TreasureLayer/CupChallengeAlert/Progress.webp"},
         .spines = {TreasureRoomHelpAni, CupChallengeAni, CupChallengeAni1, TreasureCountdownAni, CoinAni}});
    if (!initFrame(kFrame)) return false;
    put(container, text("CupChallenge.Title", kTitle), kTitleAt);
    addCloseButton(kClose);
    addButton(kHelp, [this] { helpAction(); });
    put(container, TreasureCountdown::create(challenge()->getEndDate(), CountdownType::Event), {6, 327})
        ->startUpdateTime();
    cupItem = put(container, CupSpriteItem::create(container->getContentSize()));

    // The state at opening decides what is built; progressItem stays null in the first two cases,
    // which is why later code asks for it.
    if (challenge()->isClaimedCupReward()) {
        showClaimed();
    } else if (isClaimable()) {
        showClaimButton();
    } else {
        progressItem = put(container, CupProgressItem::create(), {0, -508});
    }
    return true;
}

void CupChallengeAlert::didShow() {
    AlertTouchBase::didShow();
    checkStatus();
}

void CupChallengeAlert::checkStatus(float) {
    // The tick is stopped first, so that no second check begins during an animation;
    // checkStatusComplete starts it again.
    tickWhile(this, false, &CupChallengeAlert::checkStatus);
    busy = false;
    if (challenge()->isClaimedCupReward()) {
        showClaimed();
    } else if (isClaimable()) {
        // The button waits until the progress has gone, if there is any.
        progressItem ? progressItem->dismiss([this] { showClaimButton(); }) : showClaimButton();
    } else if (!challenge()->isDisplaySyned()) {
        // Keeps close from working until the callbacks have brought the display up to date.
        busy = true;
        progressItem->doUpdateProgress([this] { didSynProgress(); });
    } else {
        checkStatusComplete();
    }
}

void CupChallengeAlert::didSynProgress() {
    // Read before synCupLevel moves the display on; compared with the real level it tells whether
    // a cup was gained.
    const CupChallengeLevel before = challenge()->getCupLevelDisplay();
    challenge()->synCupLevel();
    CupChallengeItem::notifyProgressUpdated();
    if (challenge()->getCupLevel() == before) return checkStatusComplete();

    progressItem->playProgressCompleteAnim();
    cupItem->playCupUpgradeAnim();
    // A next cup means that the bar must start over for it; at the top there is none, and the next
    // tick finds the cup claimable.
    if (!challenge()->getNextCupCfgDisplay()) return checkStatusComplete();
    progressItem->doUpdateProgress([this] { checkStatusComplete(); });
}

// The season may still end while the dialog is open.
void CupChallengeAlert::checkStatusComplete() {
    busy = false;
    tickWhile(this, true, &CupChallengeAlert::checkStatus);
}

void CupChallengeAlert::initClaimButton() {
    claimItem = addButton(kClaim, [this] {
        playButtonSound();
        playCupFlyAnim();
    });
    claimItem->setDisableNode(buttonFace(kClaimed));
}

void CupChallengeAlert::showClaimButton() {
    // checkStatus comes here too after init has made the button, which must not pop in twice.
    if (claimItem) return;
    initClaimButton();
    claimItem->setScale(0);
    claimItem->runAction(backOut(scaleTo(0.3f, 1)));
}

void CupChallengeAlert::showClaimed() {
    // When the dialog opens after the claim there is no button yet; it is made just to show its
    // disabled face.
    if (!claimItem) initClaimButton();
    claimItem->setEnabled(false);
    if (progressItem) progressItem->setVisible(false);
}

void CupChallengeAlert::helpAction() {
    if (isMoving() || claiming) return;
    playButtonSound();
    if (!help) {
        help = CupChallengeHelp::create();
        addChild(help, kHelpZ);
    }
    help->show();
}

bool CupChallengeAlert::onKeyBackAction() {
    return HelpOverlay::takesBackKey(help) || AlertTouchBase::onKeyBackAction();
}

void CupChallengeAlert::close() {
    if (isMoving() || claiming || busy) return;
    // Closing after the end collects an unclaimed cup instead of leaving; playCupOpenAnim leaves
    // afterwards.
    if (challenge()->isExpired() && !challenge()->isClaimedCupReward() && isClaimable()) return playCupFlyAnim();
    leave(Bar::ShownAfter);
}

// The cup pays also when there is no picture of it.
void CupChallengeAlert::playCupFlyAnim() {
    // The old value comes back, so a second tap returns here and the cup is paid once.
    if (std::exchange(claiming, true)) return;
    collectFinished = false;
    container->runAction(sequence({delay(0.16f), spawn({scaleBy(0.34f, 0.7f), fadeOut(0.34f)})}));
    // 0.83 seconds is 0.2 + 0.3 + 0.33, the first three steps of the flight below, so the burst
    // begins as the cup fades.
    runAfter(this, 0.83f, [this] { playCupOpenAnim(); });

    const RefPtr<Node> flying = cupItem->getCupSpine();
    if (!flying) return;
    // Worked out while the cup still has its parent; it then moves out of the container, which is
    // fading. The RefPtr keeps it alive in between.
    const Vec2 place = toNode(cupItem->toWorld(flying->getPosition()));
    flying->stopAllActions();
    flying->removeFromParentAndCleanup(false);
    flying->setPosition(place);
    addChild(flying, 2);
    playOnce(flying, EventSkeletons::CupChallengeAni, kCupFly);
    const auto to = [this](float time, float y, float scale) {
        return spawn({scaleTo(time, scale), moveTo(time, pointIn(this, {0, y}))});
    };
    flying->runAction(sequence({sineOut(to(0.2f, 224, 1)), sineInOut(to(0.3f, -97, 1.3f)),
                                sineInOut(to(0.33f, -60, 1.3f)), spawn({to(0.17f, -97, 0.8f), fadeOut(0.17f)})}));
}

void CupChallengeAlert::playCupOpenAnim() {
    const TCCupCfg* cfg = challenge()->getCurrentCupCfg();
    const auto coins = makeRef<Reward>(RewardID::Coin, cfg ? cfg->getRewardCoins() : 0);
    SoundManager::playEffect(SoundEffect::Prop);
    if (Node* burst = playOnce(this, EventSkeletons::CupChallengeAni, kCupOpen, 1)) shift(burst, kOpensAt);
    showCoinPile(coins->getNum());

    // The reward and the mark of the claim go into the same save, before the coins fly, so the
    // payment does not hang on the animation.
    DataManager::currentUser()->addReward(coins, true);
    challenge()->didClaimCup();
    DataManager::saveUserData();
    TAManager::coinsChanged(TAEventCoins::create(TACoinBonus::CupChallenge, coins->getNum()));
    reportTreasureChallenge("CollectCup" + std::to_string(levelOf(cfg)));

    // At 1.26 the pile is on its last step, the shrinking from 1.23 to 1.33, so the coins seem to
    // come out of it.
    runAfter(this, 1.26f, [this, coins] { flyCoins(coins); });
    runAfter(this, 2, [this] { leave(Bar::ShownAfter); });
}

void CupChallengeAlert::flyCoins(Reward* coins) {
    const CoinShower shower{
        .from = pointIn(this, kOpensAt), .amount = coins->getNum(), .jingles = false, .hitsCounter = false};
    // The flight holds its own reference, as the caller's ends with its timer.
    const float last = shower.fly(this, [held = RefPtr(coins)] { landReward(held); });
    runAfter(this, last + 0.4f, [this] { finishCollect(); });
}

void CupChallengeAlert::showCoinPile(int coins) {
    Sprite* pile = put(this, frame("CupChallengeAlert/ManyCoins.png"), kOpensAt, {.z = 1});
    put(pile, literal(std::to_string(coins), kCoins), {0, -101});
    pile->runAction(
        sequence({sineInOut(moveBy(0.23f, fitted(0, -30))), sineInOut(moveBy(0.27f, fitted(0, 10))), delay(0.5f),
                  sineOut(scaleTo(0.23f, 1.1f)), sineInOut(spawn({scaleTo(0.1f, 0.5f), fadeOut(0.1f)}))}));
}

// After a claim the frame has faded already, and the exit must not bring it back.
void CupChallengeAlert::playExit() {
    if (progressItem) progressItem->hideCupCoin();
    if (claiming) container->setVisible(false);
}

void CupChallengeAlert::finishCollect() {
    collectFinished = true;
    if (dismissFinished) AlertTouchBase::didDismiss();
}

// If the coins are still in the air, finishCollect passes the dismissal on later, so that this
// node can still run the remaining timers.
void CupChallengeAlert::didDismiss() {
    dismissFinished = true;
    if (collectFinished) AlertTouchBase::didDismiss();
}

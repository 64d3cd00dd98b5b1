/*
 * Draws the progress towards the next stage and lets it catch up with the data step by step. What
 * is on screen is kept in displayNum and displayStage, while collect() holds the real state. An
 * update is a loop through callbacks: doUpdateProgress passes a stage, grants its rewards, fills
 * the bar, shows the prize and comes back to itself until nothing is left, when endUpdate saves
 * and reports. While upgrading is set no second loop can start. A locked bar is shown full, and
 * playUnlockAnim turns it into a live one.
 */
#include "events/collect/CollectProgressItem.h"

#include "app/analytics/TAManager.h"
#include "app/analytics/events/TAEventCoins.h"
#include "app/analytics/events/TAEventCollectUpgrade.h"
#include "app/sound/SoundManager.h"
#include "data/DataManager.h"
#include "data/daily/MissionID.h"
#include "data/events/collect/TreasureCollect.h"
#include "data/events/collect/TreasureCollectItemCfg.h"
#include "data/player/UserData.h"
#include "engine/controls/Menu.h"
#include "events/EventSkeletons.h"
#include "events/collect/MysteryDetailBubble.h"
#include "events/collect/MysteryRewardNode.h"
#include "ui/actions/CupProgressLabelAction.h"
#include "ui/animation/Figures.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/buttons/ItemParts.h"
#include "ui/places/Places.h"
#include "ui/time/TreasureCountdown.h"
#include "ui/util/LanguageEvent.h"
#include "ui/words/Bars.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

#include <algorithm>

using quarn2d::QNCallFuncO;

namespace {

constexpr Size kSize{640, 135};
constexpr Rect kMiddle{65, 62, 46, 10};
// For the pictures that stand out at both ends.
constexpr float kExtraWidth = 100;

constexpr const char* kFill = "MainLayer/CollectBar.webp";
constexpr const char* kLockedFill = "MainLayer/CollectBarGray.webp";
constexpr Size kFillSize{600, 81};
constexpr Rect kFillMiddle{46, 37, 62, 7};
// Any progress at all shows so much.
constexpr float kLeastFill = 40;
// Shared by the bar and the number beside it, so that both arrive together.
constexpr float kFillTime = 0.5f;

constexpr DigitStyle kProgress{"MysteryProgress/ProgressNum/", -3, 10};
constexpr TextStyle kUnlock{
    .size = Fit(50, (Ru | Ja)(36), (Pt | Es | It)(45), De(39), Fr(37), (Ko | Vi)(42), Tr(46), Id(48)),
    .outline = {{0, 0, 0, 102}, 4}};
constexpr Spot kUnlockAt{1, Fit(3, (Zht | Ja | Vi)(-1))};
constexpr Spot kPrizeAt{kSize.width / 2 - 27, 2};
constexpr float kBubbleDrop = 50;
// What the multiplier prop does to a win.
constexpr int kMultiplied = 2;

constexpr UISpineFileID kLockFile = EventSkeletons::CollectProgressAni1;
constexpr UISpineAnimationID kLockOpens{118}, kChainOpens{119}, kLock{120}, kChain{121};
constexpr Flourish kUnlocking{.file = kLockFile, .animation = UISpineAnimationID{122}, .z = 7, .lasts = 1.34f};
constexpr Flourish kPrizeLight{
    .file = EventSkeletons::CollectProgressAni2, .animation = UISpineAnimationID{516}, .at = kPrizeAt, .lasts = 0.5f};

TreasureCollect* collect() { return DataManager::currentUser()->getTreasureCollect(); }

const char* targetFrame() { return collect()->isOfGems() ? "MysteryProgress/Glint.png" : "MysteryProgress/Single.png"; }

// True for a box and for both multiplier rewards. The stage must not be null, but it may lack a
// first reward.
bool needsExplaining(const TreasureCollectItemCfg* stage) {
    const Reward* first = stage->getFirstReward();
    return stage->getBoxID() != 0 ||
           (first && (first->getID() == RewardID::UnlimitedMultiplier || first->getID() == RewardID::Multiplier));
}

FiniteAction* prizeAppears() { return squashes({{0.2f, 1.2f}, {0.23f, 1}}); }

}

CollectProgressItem::CollectProgressItem() = default;

CollectProgressItem::~CollectProgressItem() = default;

bool CollectProgressItem::init(const Callback& onPress) {
    resources.load({.sheets = {"Common/RewardIcon", "Common/MysteryProgress"},
                    .dropOnly = {kFill, kLockedFill},
                    .spines = {kLockFile, kPrizeLight.file}});
    Node* background = stretchedFrame("MainButtonLayer/CollectProgressBg.png", kMiddle, kSize);
    if (!MainMenuItem::init(Type::CollectProgress, background, onPress)) return false;
    // The item is wider than its background: 740 by 135 before fitting.
    setContentSize(fitted(Size(kSize.width + kExtraWidth, kSize.height)));
    shift(background, {});

    collect()->checkDisplay();
    // This and initDisplayNum come before addBar, which picks its picture by the lock and its
    // percentage by the displayed number and stage.
    displayLocked = collect()->shouldDisplayLocked();
    initDisplayNum();
    addBar();
    if (Stage* next = getNextStage()) {
        displayLocked ? showUnlockLabel() : showProgressLabel(next);
        showPrize(next);
    }
    if (displayLocked) {
        addLocks();
    } else {
        addCountdown(background, CountdownType::CollectProgress, {0, -58}, 1);
    }
    listen(this, kEventLanguageChanged, [this] { languageChanged(); });
    return true;
}

void CollectProgressItem::addBar() {
    progressBar = put(spriteNode, stretchedBar(displayLocked ? kLockedFill : kFill, kFillMiddle, kFillSize), {0, 1});
    progressBar->setPercent(calcDisplayPrecent());
    targetIcon = put(spriteNode, frame(targetFrame()), {24, collect()->isOfGems() ? 1 : 5}, {.from = At::Left, .z = 4});
    markPlace(targetIcon, Place::CollectTarget);
}

void CollectProgressItem::addLocks() {
    const auto add = [this](UISpineAnimationID animation, const Spot& at, int z) {
        UISpineAnimation* lock = putSkeleton(spriteNode, kLockFile, at, {.from = At::Left, .z = z});
        playOnce(lock, animation);
        // An update by no time puts the first pose in place at once. The skeleton may be missing,
        // so locks can hold nulls.
        if (lock) lock->update(0);
        return lock;
    };
    // The lock itself has to stay first: playUnlockAnim tells it from the chains by its index.
    locks = {add(kLock, collect()->isOfGems() ? Spot(-7.5f, -7) : Spot(14, -4.5f), 5), add(kChain, {121.5f, -14.5f}, 3),
             add(kChain, {530, -7}, 3)};
}

void CollectProgressItem::showUnlockLabel() {
    // The label is made anew rather than changed, because languageChanged calls this to get the
    // text in the new language.
    if (unlockLabel) unlockLabel->removeFromParent();
    unlockLabel =
        put(spriteNode, text("TreasureMystery.Unlock", kTreasureCollectUnlockLevel, kUnlock), kUnlockAt, {.z = 2});
}

// The letter s is the picture of the slash.
void CollectProgressItem::showProgressLabel(const Stage* stage) {
    if (!progressLabel) progressLabel = put(spriteNode, digits("", kProgress), {0, 1.5f}, {.z = 2});
    progressLabel->setString(std::to_string(displayNum) + " s " + std::to_string(stage->getCount()));
}

void CollectProgressItem::showPrize(Stage* stage) {
    if (rewardNode) {
        rewardNode->reloadItemCfg(stage, displayLocked);
    } else {
        rewardNode = MysteryRewardNode::create(stage, MysteryRewardTag::Small, displayLocked);
        rewardMenu = putMenu(spriteNode, 4);
        putButton(rewardMenu, rewardNode, kPrizeAt, [this] { detailAction(); });
        markPlace(rewardNode, Place::CollectGift);
    }
    // Whether the prize takes taps depends on the stage, so it is settled again whenever the stage
    // changes.
    checkRewardTouchEnable();
}

void CollectProgressItem::addCountdown(Node* parent, CountdownType type, const Spot& at, float scale) {
    // Reached once for each item: from init if it starts unlocked, otherwise from the second part
    // of the unlocking.
    countdown = put(parent, TreasureCountdown::create(collect()->getEndDate(), type), at, {.z = 6, .scale = scale});
    updateCountdown();
}

void CollectProgressItem::updateCountdown() {
    if (countdown) countdown->follow([] { return collect()->getEndDate(); });
}

void CollectProgressItem::languageChanged() {
    // After the unlocking the old label still exists but is hidden; making it anew then would
    // bring it back over the progress.
    if (displayLocked && unlockLabel) showUnlockLabel();
    if (countdown) countdown->onLanguageChanged();
    if (detailBubble) detailBubble->onLanguageChanged();
}

CollectProgressItem::Stage* CollectProgressItem::getNextStage() const {
    // Counts from the stage on screen, not from the one in the data, so the bar keeps its target
    // until displayStage moves. Null when no stage is left.
    return collect()->getNextCollectCfg(displayStage);
}

CollectProgressItem::Stage* CollectProgressItem::getCurrentCollectItemCfg() const {
    // A hidden prize counts as none, as while a box dialog shows it or after the last stage.
    return rewardNode && rewardNode->isVisible() ? rewardNode->getCollectItemCfg() : nullptr;
}

void CollectProgressItem::initDisplayNum() {
    displayNum = collect()->getCollectedNumDisplay();
    displayStage = collect()->getCollectedStage();
    // What is shown stops at the target: 25 collected for a stage of 20 appears as 20.
    if (const Stage* next = getNextStage()) displayNum = std::min(displayNum, next->getCount());
}

// The least fill is set aside and the rest is shared out. With 5 of 20 the width is 40 + 560 *
// 0.25 = 180 of 600, so 30 percent; 1 of 20 still gives about 11. Nothing collected is 0, and a
// locked, finished or full bar is 100.
float CollectProgressItem::calcDisplayPrecent() const {
    const Stage* next = getNextStage();
    if (displayLocked || !next || displayNum >= next->getCount()) return 100;
    if (displayNum <= 0) return 0;
    const float share = static_cast<float>(displayNum) / next->getCount();
    return (kLeastFill + (kFillSize.width - kLeastFill) * share) / kFillSize.width * 100;
}

void CollectProgressItem::runTargetHitAction() {
    // Several targets may hit in quick succession; while one pulse runs, further hits leave it
    // alone, so the scalings don't mix.
    if (targetIcon->getActionByTag(kTargetHitActionTag)) return;
    targetIcon->runAction(sequence({sineOut(scaleTo(0.13f, 1.15f)), sineIn(scaleTo(0.39f, 1))}))
        ->setTag(kTargetHitActionTag);
}

void CollectProgressItem::playUnlockAnim() {
    if (!displayLocked || unlocking) return;
    // Cleared before the animation begins, because the second part works out the percentage and
    // the prize as for an unlocked bar.
    displayLocked = false;
    unlocking = true;
    for (UISpineAnimation* lock : locks) playOnce(lock, lock == locks[0] ? kLockOpens : kChainOpens);
    kUnlocking.playIn(this);

    spriteNode->stopAllActions();
    // A stopped action may have left the node at some size in between.
    spriteNode->setScale(1);
    spriteNode->runAction(sequence({delay(0.3f), squashes({{0.06f, 1.15f}, {0.24f, 0.95f}}), scaleTo(0.2f, 1)}));
    for (Node* icon : std::initializer_list<Node*>{targetIcon, rewardNode}) {
        if (!icon) continue;
        icon->runAction(sequence({delay(0.3f), scaleTo(0.06f, 1.15f), scaleTo(0.07f, 1.34f),
                                  sineInOut(scaleTo(0.13f, 0.81f)), scaleTo(0.24f, 1)}));
    }
    // The bar changes its look 0.4 seconds in, while the locks are still opening. Taps on the
    // prize are ignored until 1.1 seconds have passed.
    runAction(sequence(
        {delay(0.4f), call([this] { playUnlockAnimPart2(); }), delay(0.7f), call([this] { unlocking = false; })}));
}

void CollectProgressItem::playUnlockAnimPart2() {
    SoundManager::playEffect(SoundEffect::Chain);
    // The data may have moved on since init, so the number and stage are read again before the bar
    // is drawn.
    initDisplayNum();
    progressBar->setTexture(kFill);
    progressBar->setPercent(calcDisplayPrecent());
    targetIcon->setSpriteFrame(targetFrame());
    setVisibleIfAny(unlockLabel, false);
    if (Stage* next = getNextStage()) {
        showPrize(next);
        showProgressLabel(next);
    }
    addCountdown(this, CountdownType::Event, {0, -64}, 0.75f);
    countdown->setOpacity(0);
    countdown->runAction(fadeIn(0.4f));
}

void CollectProgressItem::updateProgress() {
    // The numbers can agree while a full stage still waits to be passed, hence the question about
    // canUpgrade.
    const bool isBehind = collect()->getCollectedNum() != displayNum ||
                          collect()->getCollectedStage() != displayStage || collect()->canUpgrade();
    if (!isBehind) {
        // Called through a copy, so the function stays alive even if it replaces the callback
        // while running.
        if (auto completed = progressCompletedCallback) completed();
        return;
    }
    // A call during an update adds nothing: the running loop reads the data again at each round
    // and takes in what is new.
    if (std::exchange(upgrading, true)) return;
    pendingFinalRewards.clear();
    doUpdateProgress();
}

// One stage at most.
void CollectProgressItem::doUpdateProgress() {
    displayStage = collect()->getCollectedStage();
    const Stage* next = getNextStage();
    Stage* passed = collect()->updateCollectedStage();
    // The rewards are in the player's data before any of the show starts; the steps after this
    // only display them.
    if (passed) grantRewardsOf(passed);
    collect()->synCollectedNum();

    if (passed) {
        // The displayed stage moves on already, while the bar still fills up to the count of the
        // stage just passed.
        displayStage = collect()->getCollectedStage();
        return fillBar(passed->getCount(), passed->getCount(), passed);
    }
    // The number has caught up and no stage was passed. Rewards held back are shown first; that
    // step comes back here with an empty list, and then the update ends.
    if (displayNum == collect()->getCollectedNum())
        return pendingFinalRewards.empty() ? endUpdate() : showAllFinalRewards();
    if (next) return fillBar(collect()->getCollectedNum(), next->getCount(), nullptr);
    // With no stage left there is no target to fill towards. The number is taken over as it is, so
    // the next round finds both equal and ends.
    displayNum = collect()->getCollectedNum();
    doUpdateProgress();
}

// The counters keep their numbers until the rewards have flown in.
void CollectProgressItem::grantRewardsOf(Stage* stage) {
    UserData* user = DataManager::currentUser();
    // Tells endUpdate to save all of the player's data and not just the collect's.
    rewardGranted = true;
    user->completeMission(MissionID::CompleteCollectStage, 1);
    int coins = 0;
    for (Reward* reward : stage->getRewards()) {
        user->addReward(reward, true);
        // Coins are added up so that a stage reports them once: rewards of 100 and 50 give one
        // event of 150.
        if (reward->getID() == RewardID::Coin) coins += reward->getNum();
    }
    if (coins > 0) TAManager::coinsChanged(TAEventCoins::create(TACoinBonus::TreasureCollect, coins));

    TAEventCollectUpgrade* upgrade = TAEventCollectUpgrade::create(collect()->getCollectType());
    upgrade->setJoinNum(collect()->getJoinNum());
    upgrade->setLevelNum(collect()->getCompletedLevelNum());
    // The stage has been passed by now, so this is the number after the change.
    upgrade->setStage(collect()->getCollectedStage());
    TAManager::collectUpgraded(upgrade);
    // A box and the last prize get a dialog of their own in didUpdateProgress. Only the other
    // stages are kept for the common one at the end.
    if (stage->getBoxID() == 0 && !collect()->isLastCollectItem(stage)) pendingFinalRewards.append(stage);
}

void CollectProgressItem::fillBar(int count, int target, Stage* passed) {
    if (progressLabel) progressLabel->runAction(CupProgressLabelAction::create(displayNum, count, target, kFillTime));
    // The label above needs the old number as its start, and calcDisplayPrecent below needs the
    // new one, so the change belongs between them.
    displayNum = count;
    // A passed stage fills to 100 outright, since displayStage already points past it and the
    // calculation would measure against the following stage. The action holds the stage until the
    // bar is full.
    progressBar->runAction(sequence({progressTo(kFillTime, passed ? 100 : calcDisplayPrecent()),
                                     call([this, stage = RefPtr<Stage>(passed)] { didUpdateProgress(stage); })}));
}

void CollectProgressItem::didUpdateProgress(Stage* passed) {
    if (!passed) return doUpdateProgress();
    // The box is asked about first, so a last stage that has one goes to the box dialog and not to
    // that of the grand prize.
    if (passed->getBoxID() != 0) return showBoxReward(passed, boxRewardCallback);
    if (collect()->isLastCollectItem(passed)) return showBoxReward(passed, grandPrizeCallback);
    showNormalReward();
}

void CollectProgressItem::showNormalReward() {
    if (!rewardNode) return showRewardCompleted();
    SoundManager::playEffect(SoundEffect::Prop);
    const RefPtr<Stage> next = getNextStage();
    if (next) playLightAnim();
    rewardNode->stopAllActions();
    // The prize swells and shrinks to nothing, and the next one is put in at scale 0, where the
    // swap can't be seen. If no stage is left the node is hidden instead. The last step carries
    // the update on.
    rewardNode->runAction(sequence({
        sineOut(scaleTo(next ? 0.1f : 0.16f, 1.25f)),
        scaleTo(0.16f, 1.3f),
        scaleTo(0.17f, 0),
        next ? sequence({call([this, next] { rewardNode->reloadItemCfg(next); }), prizeAppears()}) : hide(),
        call([this] { showRewardCompleted(); }),
    }));
}

// The dialog shows the prize in the place of the bar.
void CollectProgressItem::showBoxReward(Stage* stage, const std::function<void(Stage*, QNCallFuncO*)>& show) {
    setVisibleIfAny(rewardNode, false);
    // Without a callback nobody would run the action, so the update goes straight on.
    if (!show) return showBoxRewardCompleted();
    show(stage, thenCall(&CollectProgressItem::showBoxRewardCompleted));
}

void CollectProgressItem::showBoxRewardCompleted() {
    Stage* next = getNextStage();
    // After the last stage the prize stays hidden.
    if (!rewardNode || !next) return showRewardCompleted();
    rewardNode->setVisible(true);
    rewardNode->stopAllActions();
    // The new prize is loaded at no size and then grows, as it does after an ordinary stage.
    rewardNode->setScale(0);
    rewardNode->reloadItemCfg(next, false);
    playLightAnim();
    rewardNode->runAction(sequence({prizeAppears(), call([this] { showRewardCompleted(); })}));
}

void CollectProgressItem::showRewardCompleted() {
    if (const Stage* next = getNextStage()) {
        // The next stage starts from an empty bar, and the following fill counts up from 0. After
        // the last stage bar and number stay as they are.
        progressBar->setPercent(0);
        displayNum = 0;
        showProgressLabel(next);
    }
    checkRewardTouchEnable();
    doUpdateProgress();
}

void CollectProgressItem::showAllFinalRewards() {
    // The list is emptied before the callback gets it. Otherwise the return to doUpdateProgress
    // would find the same stages and show them again without end.
    const RefVector<Stage> stages = std::exchange(pendingFinalRewards, {});
    if (!finalRewardsCallback) return doUpdateProgress();
    finalRewardsCallback(stages, thenCall(&CollectProgressItem::doUpdateProgress));
}

void CollectProgressItem::endUpdate() {
    // Cleared before the callback runs, so that the callback may start another update.
    upgrading = false;
    if (std::exchange(rewardGranted, false)) {
        DataManager::saveUserData();
    } else {
        collect()->save();
    }
    if (auto completed = progressCompletedCallback) completed();
}

// The action holds the button, which the bar may have let go by then.
QNCallFuncO* CollectProgressItem::thenCall(void (CollectProgressItem::*step)()) {
    // The item is passed along as the action's object and comes back as the argument, which is
    // what makes the cast valid.
    return QNCallFuncO::create([step](Ref* button) { (static_cast<CollectProgressItem*>(button)->*step)(); }, this);
}

void CollectProgressItem::playLightAnim() { kPrizeLight.playIn(spriteNode); }

// A tap on a prize that speaks for itself is one on the button.
void CollectProgressItem::checkRewardTouchEnable() {
    // The menu and the prize are made together in showPrize, so testing one is enough.
    if (rewardMenu) rewardMenu->setEnabled(needsExplaining(rewardNode->getCollectItemCfg()));
}

void CollectProgressItem::detailAction() {
    const Stage* stage = getCurrentCollectItemCfg();
    // An unlocking or an update may change the prize at any moment, so nothing is explained then.
    // A bubble still closing also counts as visible and has to be gone first.
    if (unlocking || upgrading || !stage || (detailBubble && detailBubble->isVisible())) return;
    if (!needsExplaining(stage)) return activate();
    playButtonSound();
    if (!detailBubble) {
        detailBubble = put(this, MysteryDetailBubble::create({}, ""), {}, {.anchor = At::Top});
        // Set once, when the bubble is made, with its top just below the middle of the prize;
        // later stages only change what is in it.
        detailBubble->setPosition(toNode(worldMiddleOf(rewardNode) - fitted(0, kBubbleDrop)));
    }
    if (stage->getBoxID() != 0) {
        detailBubble->reload(stage->getRewards(), "");
    } else {
        // Only the multipliers remain here, as other prizes without a box have left through
        // activate.
        detailBubble->reloadMoreRewards(kMultiplied);
    }
    detailBubbleHiding = false;
    popIn(detailBubble);
}

bool CollectProgressItem::isDetailBubbleDisplay() const {
    // A bubble on its way out counts as gone although it can still be seen, so a second call to
    // hide it does not start the closing again.
    return detailBubble && !detailBubbleHiding && detailBubble->isVisible();
}

void CollectProgressItem::hideDetailBubble() {
    if (!isDetailBubbleDisplay()) return;
    detailBubbleHiding = true;
    popOut(detailBubble, {.done = [this] { detailBubbleHiding = false; }});
}

/*
 * Shows the piggy bank as a menu button that catches up with the coins the bank has gained. It
 * starts from the state it last showed, not from the present one; playCollectCoinAnim then plays
 * the pig's animation, and a count that runs every frame brings shownCoins to the bank's number.
 * The flag collecting holds back the idle loop and a second collection, while fullShown decides
 * between the coins and the call to open. The collection has to be started before the bank marks
 * the item as synced, since it does nothing afterwards.
 */
#include "store/piggy/MainPiggyItem.h"

#include "app/sound/SoundManager.h"
#include "data/DataManager.h"
#include "data/offers/PiggyBankData.h"
#include "data/player/UserData.h"
#include "rewards/Landing.h"
#include "store/StoreSkeletons.h"
#include "ui/animation/Figures.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/buttons/ItemParts.h"
#include "ui/util/LanguageEvent.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr Size kSize{220, 220};
constexpr Spot kPigAt{0, 6};
constexpr Spot kGlowAt{10, -8};
// From the lower edge.
constexpr Spot kPlateAt{0, 6};
constexpr Spot kCoinAt{-74, 1};
constexpr Spot kCoinsAt{28, 1};
constexpr TextStyle kOpen =
    edged(Fit(41, (Ru | Zh | De | Ja | Ko)(38), Zht(39), Vi(36), Tr(40)), {0, 145, 0}, 4, {2, -2});
constexpr Spot kOpenAt{0, Fit(5, (Ru | Ja | Th)(4), Zht(3.5f), De(2.5f), Vi(-0.4f), Tr(7))};

// Each is the animation of the smallest bank, and those of the larger ones follow it.
constexpr int kFillUp = 128;
constexpr int kCollect = 131;
constexpr int kIdleFull = 134;
constexpr int kIdle = 137;
constexpr int kStages = 3;

constexpr int kCoinSounds = 5;
constexpr float kFirstCoinTime = 0.63f;
constexpr float kCountUpWait = 0.66f;
// Coins a second.
constexpr double kLeastSpeed = 100;
constexpr int kToFullTag = 1001;

PiggyBankData* bank() { return DataManager::currentUser()->getPiggyBankData(); }

const UISpineAnimation::TrackEntry* playForStage(UISpineAnimation* pig, int first, bool loop) {
    // Stage 2 of kCollect plays 131 + 2 - 1 = 132. A stage outside 1 to 3, or a missing skeleton,
    // plays nothing and gives null, which playCollect has to check.
    const int stage = bank()->getPiggyStage();
    return pig && stage >= 1 && stage <= kStages ? pig->setAnimation(UISpineAnimationID{first + stage - 1}, loop)
                                                 : nullptr;
}

double countingSpeed(int distance) {
    // The limits themselves belong to the lower factor: 1000 coins count at 1500 a second, 1001 at
    // 2002. As the distance is measured anew each frame, the count slows down towards its end.
    const double factor = distance > 10000 ? 6 : distance > 5000 ? 4 : distance > 1000 ? 2 : 1.5;
    return std::max(std::ceil(distance * factor), kLeastSpeed);
}

}

bool MainPiggyItem::init(const Callback& callback) {
    if (!MainMenuItem::init(Type::Piggy, group(kSize), callback) || !bank()->isOpen()) return false;
    resources.load({.spines = {StoreSkeletons::MainPiggyItemAni}});
    // These are the values the button showed last, so that there is a difference left for
    // playCollectCoinAnim to animate.
    shownCoins = bank()->getCollectedNumDisplayItem();
    fullShown = bank()->isFullDisplayItem();
    pig = putSkeleton(spriteNode, StoreSkeletons::MainPiggyItemAni, kPigAt);
    playIdleAnim();
    plate = put(spriteNode, frame(kNamePlate), kPlateAt, {.from = At::Bottom});
    if (fullShown) {
        showButtonOpen();
    } else {
        addCoins();
    }
    if (bank()->canPurchasePiggyBank()) putGlow(spriteNode, kGlowAt);
    // Only the call to open holds translated text; the coins are digits and need no renewal.
    listen(this, kEventLanguageChanged, [this] {
        if (fullShown) showButtonOpen();
    });
    return true;
}

Vec2 MainPiggyItem::getIconWorldPosition() const { return worldMiddleOf(this); }

void MainPiggyItem::addCoins() {
    coinIcon = put(plate, frame("MainButtonLayer/PiggyCoin.png"), kCoinAt);
    coinLabel = put(plate, digits(shownCoins, {kTimeDigits, -1}), kCoinsAt);
}

void MainPiggyItem::showButtonOpen() {
    plate->setSpriteFrame("MainButtonLayer/OpenBG.png");
    setVisibleIfAny(coinIcon, false);
    setVisibleIfAny(coinLabel, false);
    // A change of language comes here again, so the former label has to make way. The coins may
    // never have been made, if the bank was full from the start.
    if (openLabel) openLabel->removeFromParent();
    openLabel = put(plate, text("Common.Open", kOpen), kOpenAt);
}

void MainPiggyItem::playIdleAnim() {
    if (!collecting) playForStage(pig, fullShown ? kIdleFull : kIdle, true);
}

void MainPiggyItem::playCollectCoinAnim() {
    if (collecting || !pig || bank()->isSynedItem()) return;
    // A bank with room plays the collection, and one that has just become full plays the filling
    // once and changes the plate. If it was already shown as full, neither plays, but the number
    // is still counted up below.
    if (!bank()->isFull()) {
        fullShown = false;
        playCollect(kCollect, 0.1625f);
    } else if (!std::exchange(fullShown, true)) {
        playCollect(kFillUp, 0.093f);
        runButtonToFullAction();
    }
    runAfter(spriteNode, kCountUpWait, [this] { startUpdateCoins(); });
}

void MainPiggyItem::playCollect(int firstAnimation, float coinInterval) {
    schedule(&MainPiggyItem::playCoinEffect, coinInterval, kCoinSounds, kFirstCoinTime);
    const auto* track = playForStage(pig, firstAnimation, false);
    if (!track) return;
    // Set only once a track exists, because nothing but its end clears the flag; otherwise every
    // later collection would be refused.
    collecting = true;
    track->whenComplete = [this] {
        collecting = false;
        playIdleAnim();
    };
}

void MainPiggyItem::playCoinEffect(float) {
    SoundManager::playEffect(SoundEffect::Coin);
    SoundManager::playMatchVibration();
}

void MainPiggyItem::runButtonToFullAction() {
    if (plate->getActionByTag(kToFullTag)) return;
    // The plate changes its picture 1.06 + 0.17 = 1.23 seconds in, while it is squashed, which
    // hides the switch.
    plate
        ->runAction(sequence({delay(1.06f), squashes({{0.17f, 0.8f}}), call([this] { showButtonOpen(); }),
                              squashes({{0.17f, 1.05f}, {0.23f, 1}})}))
        ->setTag(kToFullTag);
}

void MainPiggyItem::startUpdateCoins() {
    if (!isScheduled(&MainPiggyItem::updatingCoins)) schedule(&MainPiggyItem::updatingCoins);
}

void MainPiggyItem::stopUpdateCoins() { unschedule(&MainPiggyItem::updatingCoins); }

// At least a coin a frame, however short that is.
void MainPiggyItem::updatingCoins(float delta) {
    const int missing = bank()->getCollectedNum() - shownCoins;
    const int distance = std::abs(missing);
    // With 90 coins missing the speed is 135 a second, so a frame of 1/60 second adds 2.25, cut to
    // 2. The distance is the upper limit, so the count cannot overshoot; at a distance of 0 the
    // step is 0 and the count stops.
    const int step = static_cast<int>(std::min<double>(std::max(countingSpeed(distance) * delta, 1.0), distance));
    // Also counts down, when the bank holds less than is shown.
    shownCoins += missing < 0 ? -step : step;
    if (step == distance) stopUpdateCoins();
    if (coinLabel) coinLabel->setString(std::to_string(shownCoins));
}

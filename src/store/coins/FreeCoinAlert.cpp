/*
 * Adds the coins to the player's balance and saves them while the dialog is being built, but holds
 * back the displayed amount until the flying coins reach the counter. A second video grants the
 * same amount again, whether the dialog is still open or already leaving. Closing by any button
 * ends in collect(), which starts both the dismissal and the flight. Each of the two sets a flag
 * when it ends, and the later one lets the base class finish, because the coins and their timers
 * hang on this dialog.
 */
#include "store/coins/FreeCoinAlert.h"

#include "app/ads/AdManager.h"
#include "app/analytics/TAManager.h"
#include "app/analytics/UmengManager.h"
#include "app/analytics/events/TAEventCoins.h"
#include "app/sound/SoundManager.h"
#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/ads/VideoData.h"
#include "data/player/rewards/CoinData.h"
#include "engine/armature/Armature.h"
#include "rewards/counters/MainCoinItem.h"
#include "rewards/flights/CoinTrain.h"
#include "store/VideoReport.h"
#include "store/coins/CoinStoreAlert.h"
#include "ui/animation/UIAnimationLoader.h"
#include "ui/words/VideoFlow.h"
#include "ui/words/Words.h"

namespace {

constexpr Frame kFrame{.background = {"Alert/AlertBG/AlertBG2.webp", {0, -2}},
                       .title = {.key = "FreeCoin.Title",
                                 .size = Fit(112, Ru(78)),
                                 .at = {-12.5f, 580.5f},
                                 .scale = Fit(1, Es(0.96f), Fr(0.94f), Vi(0.82f), Th(0.98f)),
                                 .raise = Fit(0, (Ru | Tr)(2), Zht(-6), Ja(-2))},
                       .closeButton = {.at = {697, 500}},
                       .block = Frame::kNoBlock,
                       .zOrder = 2010,
                       .keepsAnimation = true};
constexpr const char* kScene = "Alert/FreeCoinAlert/SceneBG.webp";
constexpr Spot kSceneAt{-2, 31};
constexpr TextStyle kMessage{.size = 58, .color = {213, 115, 6}, .shadow = {Color4::White, {2, -2}}};
// These three count from the foot of the dialog.
constexpr Spot kMessageAt{0, 1022};
constexpr Spot kChestAt{0, 412};
constexpr Spot kCoinsStart{668, 868};

constexpr Color4 kBlue(0, 114, 180);
constexpr float kButtonY = -418;
constexpr Button kCollectAlone{.frame = "FreeCoinAlert/GreenButtonBig.png",
                               .at = {-4, -416},
                               .key = "Common.Collect",
                               .style = edged(Fit(102, (Ru | Cjk | Vi)(97), It(99), Id(95)), {20, 147, 31}, 5, {4, -4}),
                               .captionAt = {0, Fit(12, Zht(3), Ja(5))}};
constexpr Button kCollect{.frame = "FreeCoinAlert/GreenButton.png",
                          .at = {-343.5f, kButtonY},
                          .key = "Common.Collect",
                          .style = edged(Fit(88, (Ru | Cjk | Vi)(83), It(85), Id(81)), {0, 145, 0}, 5, {2, -2}),
                          .captionAt = {0, Fit(10, Zht(6), Ja(8))}};
constexpr Button kCollectDouble{.frame = "FreeCoinAlert/BlueButton.png",
                                .at = {0, kButtonY},
                                .key = "Common.Collect",
                                .style = edged(Fit(90, (Ru | It)(85)), kBlue, 5, {4, -4}),
                                .captionAt = {0, Fit(9, Zht(5), Ja(7), Th(10))}};
constexpr Button kWatch{.frame = "FreeCoinAlert/BlueButton.png", .at = {348, kButtonY}};
constexpr TextStyle kDouble =
    edged(Fit(88, Ru(60), Es(73), It(70), Fr(76), (Pt | Chinese | Th)(83), Ja(81), Id(66), Tr(84)), kBlue, 5, {2, -2});
constexpr Spot kDoubleAt{0, Fit(6, Zht(2), Th(-4), Ja(-2), (Vi | Ru)(4), De(8))};
constexpr TextStyle kLoading =
    edged(Fit(88, Ru(80), (Es | Pt)(75), Tr(73), (Th | Chinese | Vi | Id)(83), (It | Fr)(71), Ja(68)), {132, 127, 121},
          5, {2, -2});
constexpr Fit kLoadingY(6, Zh(8), (Zht | Th | Ja)(2), Vi(4), Ru(10));

// These are the numbers of coins that fly, not the amounts granted.
constexpr int kCoins = 4;
constexpr int kDoubledCoins = 6;
constexpr int kLastCoinZ = 11;
// The train and the timer of didCollectReward() share this time, so the counter changes in step
// with the flight.
constexpr float kFlightTime = 0.8f;
constexpr float kAfterglow = 1;

// The face of the watch button while no video is ready. Its icon makes a full turn every 4 seconds
// and never stops.
Node* loadingFace() {
    Sprite* icon = frame("FreeCoinAlert/LoadIcon.png");
    icon->runAction(repeatForever(rotateBy(4, 360)));
    Sprite* face = frame("FreeCoinAlert/GrayButton.png");
    put(face, row({{icon}, {text("Common.Button.Loading", kLoading), kLoadingY}}, {.gap = 14}));
    return face;
}

}

bool FreeCoinAlert::init() {
    if (!initFrame(kFrame)) return false;
    disableTouchOutBlockClose();
    put(container, picture(kScene), kSceneAt);
    put(container, text("FreeCoin.Message", kMessage), kMessageAt, {.from = At::Bottom});
    addButtons();
    addChest();
    // This has to come before grantCoins(); otherwise the counter could show the new coins before
    // they have flown. didCollectReward() switches the display back.
    user()->getCoinData()->changeToDisplayTemp();
    grantCoins();
    return true;
}

void FreeCoinAlert::loadResources() {
    resources.load({.sheets = {"Alert/FreeCoinAlert/FreeCoinAlert", "Alert/RewardsAlert/RewardsAlert"},
                    .pictures = {kScene},
                    .armatures = {UIAnimationID::StoreVideoCoin, UIAnimationID::RewardStarsExplode}});
}

void FreeCoinAlert::addButtons() {
    const bool offersVideo = user()->getVideoData()->areVideosOffered();
    // Without a video to offer, the collect button is alone and takes the larger, centred form.
    collectButton = addCloseButton(offersVideo ? kCollect : kCollectAlone);
    if (offersVideo) addWatchButton();
}

void FreeCoinAlert::addWatchButton() {
    // The earned callback only sets a flag, which collect() reads to choose the longer train. The
    // coins themselves are granted by the reward callback.
    video = VideoFlow::attach(this, {.refresh = [this] { updateVideoStatus(); },
                                     .earned = [this] { videoCompleted = true; },
                                     .reward = [this] { rewardWithAdVideoCompleted(); }});
    watchButton = addButton(kWatch, [this] {
        playButtonSound();
        video->start();
    });
    put(watchButton->getSpriteNode(),
        row({{literal(uiText("Common.Get") + " x2", kDouble)}, {frame("FreeCoinAlert/Video.png")}}, {.gap = 30}),
        kDoubleAt);
    // The loading face must be in place before updateVideoStatus() can disable the button for the
    // first time.
    watchButton->setDisableNode(loadingFace());
    updateVideoStatus();
    // No video is cached yet, so one is requested now; the refresh callback looks again later.
    if (!watchButton->isEnabled()) AdManager::prepareAdVideo();
}

void FreeCoinAlert::addChest() {
    coinArmature = put(container, UIAnimationLoader::sharedInstance()->getArmature(UIAnimationID::StoreVideoCoin),
                       kChestAt, {.from = At::Bottom, .anchor = At::Bottom});
    // The armature may be missing. The dialog then works without a chest, which is why each later
    // use checks the pointer.
    if (!coinArmature) return;
    // Once "Open" has played, the chest goes on to "Wait1", and after "Double" to "Wait2". The end
    // of any other movement changes nothing.
    coinArmature->setMovementCallback([](Armature* chest, Armature::MovementEvent event, const std::string& movement) {
        if (event != Armature::MovementEvent::Complete) return;
        if (movement == "Open" || movement == "Double") chest->play(movement == "Open" ? "Wait1" : "Wait2", -1, true);
    });
}

void FreeCoinAlert::updateVideoStatus() { watchButton->setEnabled(AdManager::isAdVideoCached()); }

void FreeCoinAlert::didShow() {
    AlertBase::didShow();
    if (coinArmature) coinArmature->play("Open");
    SoundManager::playEffect(SoundEffect::UnlockRoom);
}

// Runs once from init() and once more after a second video. With a reward of 20, the player has 20
// at first and 40 after the video, and both grants add up in unreportedCoins until they are
// reported.
void FreeCoinAlert::grantCoins() {
    const int coins = VideoData::getCoinStoreRewardNum();
    user()->getCoinData()->reward(coins, false);
    DataManager::saveUserData();
    UmengManager::bonus(coins, UmengBonusType::Video);
    unreportedCoins += coins;
}

void FreeCoinAlert::rewardWithAdVideoCompleted() {
    watchButton->setVisible(false);
    // Counted before the report at the end of this method, which sends the new number.
    user()->getVideoData()->coinStoreDoubleWatchSuccess();
    grantCoins();
    // The video's end may be heard of after the player has collected.
    if (isDismissing()) {
        // collect() has already reported the first grant and won't run again, so the second one is
        // reported here.
        reportCoins();
        MainCoinItem::notifyCoinsChanged();
    }
    // The check must come before the old button is hidden. The new button takes the middle,
    // between the places of the two that are now gone.
    if (collectButton->isVisible()) addCloseButton(kCollectDouble);
    collectButton->setVisible(false);
    if (coinArmature) coinArmature->play("Double");
    SoundManager::playEffect(SoundEffect::UnlockRoom);
    reportStoreVideo(TAVideoAdScene::FreeCoins, "CoinStoreDoubleCoin",
                     user()->getVideoData()->getCoinStoreDoubleWatched());
}

void FreeCoinAlert::reportCoins() {
    // Taking the sum and setting it to 0 in one step keeps coins from being reported twice. If 20
    // were reported on collecting, a late second grant of 20 is reported as 20, not 40.
    TAManager::coinsChanged(TAEventCoins::create(TACoinBonus::FreeCoinsVideo, std::exchange(unreportedCoins, 0)));
}

void FreeCoinAlert::collect() {
    // Ignores a tap while the dialog is on the move, so that the flight and the report don't start
    // twice.
    if (isMoving()) return;
    const int coins = videoCompleted ? kDoubledCoins : kCoins;
    // The start is turned into world coordinates before leave() sets the dialog moving. Four coins
    // are given z 14 and six are given 16.
    const CoinTrain train{
        .from = container->toWorld(fitted(kCoinsStart.get())), .coins = coins, .z = kLastCoinZ + coins - 1};
    // Must be cleared before leave(), so that didDismiss() knows it has to wait for the coins.
    collectFinished = false;
    reportCoins();
    // First, so that the coins find the counter of the store that comes back.
    leave(Bar::ShownAfter);
    const float lastLanding = train.fly(this, kFlightTime);
    runAfter(this, kFlightTime, [this] { didCollectReward(); });
    // If the last coin lands after 1.4 seconds, the dialog is released after 2.4.
    runAfter(this, lastLanding + kAfterglow, [this] { finishCollect(); });
}

void FreeCoinAlert::didCollectReward() {
    // Clearing the pointer as the chest is removed keeps a late video reward from playing "Double"
    // on it.
    if (coinArmature) std::exchange(coinArmature, nullptr)->removeFromParent();
    // The display is switched back to the real amount before the counter is told to update.
    user()->getCoinData()->changeToDisplayReal();
    MainCoinItem::notifyCoinsChanged();
}

void FreeCoinAlert::finishCollect() {
    collectFinished = true;
    // If the dismissal is still running, didDismiss() will find collectFinished set and finish by
    // itself.
    if (dismissFinished) AlertBase::didDismiss();
}

void FreeCoinAlert::didDismiss() {
    dismissFinished = true;
    // While coins are still in the air, the unseen dialog stays but gives up its touches, so it
    // doesn't block what lies beneath. The base class is told later, by finishCollect(). A dialog
    // dismissed without collecting doesn't wait, because collectFinished starts out true.
    collectFinished ? AlertBase::didDismiss() : disableTouch();
}

/*
 * Offers to multiply the coins of a won level in return for a video. A tap on the button stops the
 * multiplier and starts the video flow, whose reward callback pays the extra coins, saves, and
 * then plays the changed row of prizes. When the flow asks for a refresh, the offer either runs
 * again or is withdrawn. A null doubleButton marks the offer as gone, and isMultiplied lets the
 * reward through once.
 */
#include "level/success/LevelSuccessAlert.h"

#include "app/ads/AdManager.h"
#include "app/analytics/TAManager.h"
#include "app/analytics/events/TAEventCoins.h"
#include "app/analytics/events/TAEventVideoAd.h"
#include "app/sound/SoundManager.h"
#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/ads/VideoData.h"
#include "data/player/rewards/CoinData.h"
#include "engine/actions/Actions.h"
#include "level/success/CoinMultiplier.h"
#include "puzzle/model/play/GameData.h"
#include "ui/words/VideoFlow.h"
#include "ui/words/Words.h"

namespace {
constexpr Button kDouble{.frame = "LevelSuccessAlert/DoubleButton.png",
                         .key = "Common.Button.Claim2",
                         .style =
                             edged(Fit(74, (Chinese | Ja)(69), (Ko | Vi | Tr)(70), Id(65)), {0, 145, 0}, 6, {2, -2}),
                         .captionAt = {11, Fit(6, (Zht | Ja)(2), Vi(4))}};
// Its height counts on the screen, whatever the dialog's scale.
constexpr Vec2 kDoubleAt{12.5f, -578.5f};
constexpr Spot kVideoMarkAt{-212, 8};
constexpr Spot kMultiplierAt{211.5f, 1};

// The row sinks into the room that the button leaves.
constexpr float kLeaveTime = 0.36f;
constexpr float kRowYAfterVideo = -408;
constexpr float kCoinYWithoutVideo = -473;

// The x is read when the action is built, not when it runs, so the icon sinks straight down from
// where it stands at that moment.
FiniteAction* sink(const Node* icon, float y) {
    return sineInOut(moveTo(kLeaveTime, {icon->getPositionX(), fitted(y)}));
}
}

void LevelSuccessAlert::addDoubleButton() {
    // The container's scale is divided out of the height: at a scale of 0.8 the button is put at
    // -723.1, which shows as -578.5.
    doubleButton =
        addButton(kDouble.movedTo({kDoubleAt.x, kDoubleAt.y / alertContainerScale()}), [this] { doubleAction(); });
    put(doubleButton->getSpriteNode(), frame("LevelSuccessAlert/Video.png"), kVideoMarkAt);
    multiplier = put(doubleButton->getSpriteNode(), CoinMultiplier::create(), kMultiplierAt);

    video = VideoFlow::attach(this, {.refresh = [this] { offerAgainOrWithdraw(); },
                                     .loaded = VideoFlow::nothing,
                                     .reward = [this] { watchVideoSuccess(); },
                                     .dismissalDelay = 0.2f});
}

void LevelSuccessAlert::doubleAction() {
    if (isMoving()) return;
    playButtonSound();
    // The coefficient is read only when the reward arrives, so the multiplier has to stand still
    // before the video starts.
    multiplier->stop();
    video->start();
}

void LevelSuccessAlert::offerAgainOrWithdraw() {
    if (!doubleButton || hasBegunCollecting) return;
    if (AdManager::isAdVideoCached(true)) return multiplier->start();
    withdrawDoubleButton();
    prizes[Coins].icon->runAction(sink(prizes[Coins].icon, kCoinYWithoutVideo));
}

void LevelSuccessAlert::withdrawDoubleButton() {
    if (!doubleButton) return;
    doubleButton->setEnabled(false);
    // The member is cleared at once although the node fades for another 0.36 s, so a second call
    // finds nothing left to withdraw.
    std::exchange(doubleButton, nullptr)->runAction(sequence({fadeOut(kLeaveTime), hide()}));
}

void LevelSuccessAlert::watchVideoSuccess() {
    if (std::exchange(isMultiplied, true)) return;
    UserData* user = DataManager::currentUser();
    const int total = gameData->getRewardCoins() * multiplier->getCoefficient();
    // With 20 coins and a coefficient of 3 the total is 60 and the extra 40. Only the extra is
    // paid and reported here; the total is for the label.
    const int extra = total - gameData->getRewardCoins();
    // After a very late answer nothing would release the counter again.
    if (!hasBegunCollecting) user->getCoinData()->changeToDisplayTemp();
    user->getCoinData()->reward(extra, false);
    user->getVideoData()->levelCompletedWatchSuccess();
    DataManager::saveUserData();

    withdrawDoubleButton();
    for (const Prize& prize : prizes) {
        // Coins are left out because their icon gets a longer sequence of its own below.
        if (prize.icon && &prize != &prizes[Coins]) prize.icon->runAction(sink(prize.icon, kRowYAfterVideo));
    }
    auto showTotal = [label = prizes[Coins].amount, total] {
        label->setString(std::to_string(total));
        SoundManager::playEffect(SoundEffect::UnlockRoom);
    };
    // The label changes after 0.36 + 0.1 + 0.17 = 0.63 s, when the icon has sunk, swelled and
    // shrunk.
    prizes[Coins].icon->runAction(
        sequence({sink(prizes[Coins].icon, kRowYAfterVideo), scaleTo(0.1f, 1.3f), scaleTo(0.17f, 0.95f),
                  call(showTotal), scaleTo(0.2f, 1.03f), scaleTo(0.2f, 1)}));

    TAEventVideoAd* watched =
        TAEventVideoAd::create(TAVideoAdScene::LevelWon, user->getVideoData()->getLevelCompletedWatched());
    watched->setLevelScene(gameData->getLevelScene());
    TAManager::videoAdCompleted(watched);
    TAManager::coinsChanged(TAEventCoins::create(TACoinBonus::LevelWonVideo, extra));
}

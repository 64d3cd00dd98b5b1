/*
 * Takes a won level from its last page to the way home. The banner saves the win, the coins are
 * counted, the bonus waves use up the moves, and onLevelSuccess clears the stage for the piggy
 * bank or success dialog. The steps are joined by timers and callbacks, and a tap on the banner
 * can cut them short. Two flags keep this in order: levelCompleteSkip lets the waves go on, and
 * levelSuccessStarted lets the ending run once.
 */
#include "puzzle/scene/GameLayer.h"

#include "app/analytics/TAManager.h"
#include "app/analytics/UmengManager.h"
#include "app/analytics/events/TAEventCoins.h"
#include "app/analytics/events/TAEventLevel.h"
#include "app/analytics/events/TAEventMoney.h"
#include "app/sound/SoundManager.h"
#include "data/DataManager.h"
#include "data/daily/MissionID.h"
#include "data/offers/PiggyBankData.h"
#include "data/player/Prop.h"
#include "data/player/UserData.h"
#include "data/player/ads/AdData.h"
#include "data/player/rewards/CoinData.h"
#include "data/player/rewards/MoneyData.h"
#include "engine/actions/Actions.h"
#include "framework/presentation/layout/QNResolutionManager.h"
#include "level/PropAlert.h"
#include "level/success/LevelCompleteAlert.h"
#include "level/success/LevelSuccessAlert.h"
#include "merge/model/MergeData.h"
#include "merge/model/MergeGardenData.h"
#include "puzzle/effects/AnimationLayer.h"
#include "puzzle/engine/TilePageLayer.h"
#include "puzzle/model/play/GameData.h"
#include "puzzle/scene/GoalLayer.h"
#include "puzzle/scene/TapToContinue.h"
#include "puzzle/scene/ToolLayer.h"
#include "store/piggy/PiggyBankCollectAlert.h"
#include "ui/home/MainSource.h"
#include "ui/words/Words.h"

namespace {
// From the win.
constexpr float kBannerDelay = 0.1f;
constexpr float kCoinsDelay = 1.5f;
// Before the first wave of bombs and after the last, and before the moves of a wave set off.
constexpr float kWavePause = 0.5f;
constexpr float kMovesDelay = 0.05f;
// From the start of the panels' exit.
constexpr float kDialogDelay = 0.4f;

constexpr int kAllCoins = 100;
constexpr Spot kTapHintAt{0, 100};
constexpr int kTapHintZOrder = 9;
constexpr float kGoalsExit = -500;
constexpr float kToolsExit = 530;

void slideOut(Node* node, float distance) {
    node->stopAllActions();
    node->runAction(backIn(moveBy(0.5f, {distance, 0})));
}

void fadeAway(Node* node, float wait, FiniteAction* then = nullptr) {
    node->stopAllActions();
    // An earlier fade may have been stopped halfway, so this one starts from full opacity.
    node->setOpacity(255);
    node->runAction(sequence({delay(wait), fadeOut(0.3f), then}));
}

// The counter keeps its number until the success dialog has flown the rest in.
void grantUnseen(ValueData* currency, int amount) {
    currency->changeToDisplayTemp();
    currency->reward(amount, false);
}
}

void GameLayer::onLevelComplete() {
    // Cleared for each finished page, so that onLevelSuccess can run again for this win.
    levelSuccessStarted = false;
    closeControls();
    endTutorial();
    if (currentPage != pages.back()) return panToNextPage();
    // The first coin report comes 1.5 + 0.6 = 2.1 seconds after the win. The banner comes at 0.1
    // and sets coinCallback in time to hear it.
    runAfter(this, kCoinsDelay, [this] { goalLayer->showRewardCoins(); });
    runAfter(this, kBannerDelay, [this] { showLevelCompleteAlert(); });
}

void GameLayer::showLevelCompleteAlert() {
    gameData->levelCompleted();
    DataManager::currentUser()->completeMission(MissionID::WinLevels, 1);
    DataManager::currentUser()->completeMission(MissionID::WinMoreLevels, 1);
    // The events have been saved with their share of the win, and the bonus that comes first takes its time. The level
    // box is saved before the level counts as won: a game that is killed in between owes nothing.
    DataManager::currentUser()->getMergeData()->save();
    DataManager::saveUserData();

    // The scene decides what follows. In Main the bonus waits until the coins are counted, a
    // treasure challenge has no bonus and ends when its banner closes, and other scenes start the
    // bonus at once.
    const LevelScene scene = gameData->getLevelScene();
    LevelCompleteAlert* banner = LevelCompleteAlert::create(gameData);
    if (banner) banner->tapCallback = [this] { onLevelSuccess(); };
    show(banner, [this, scene] {
        levelCompleteSkip = true;
        if (scene == LevelScene::TreasureChallenge) onLevelSuccess();
    });

    if (scene == LevelScene::Main) {
        goalLayer->coinCallback = [this](int percent) { onGainLevelCoin(percent); };
    } else if (scene == LevelScene::TreasureChallenge) {
        runAfter(this, kWavePause, [this] { enableLevelCompleteSkip(); });
    } else {
        startBonus();
    }
}

void GameLayer::onGainLevelCoin(int percent) {
    SoundManager::playEffect(SoundEffect::Coin);
    goalLayer->updateRewardCoins(percent);
    // The reports are 20, 40, 60, 80 and 100, so the bonus starts once, about 2.6 seconds after
    // the win.
    if (percent == kAllCoins) startBonus();
}

// Waves follow: the bombs go off, the moves that are left become new ones, and so on until a wave changes nothing.
void GameLayer::startBonus() {
    enableLevelCompleteSkip();
    gameData->setStatus(GameStatus::Bonus);
    runAfter(this, kWavePause, [this] { clearBombAfterComplete(); });
}

void GameLayer::enableLevelCompleteSkip() {
    levelCompleteSkip = true;
    // Both the bonus and the treasure challenge come through here; the check keeps a second hint
    // from being put over the first.
    if (!tapHint) tapHint = put(this, TapToContinue::create(), kTapHintAt, {.from = At::Bottom, .z = kTapHintZOrder});
}

void GameLayer::clearBombAfterComplete() {
    // Once onLevelSuccess has lowered the flag, no further wave is linked on.
    if (levelCompleteSkip) currentPage->onBombsAfterCompleteCleared = [this] { movesChangeToBombAfterComplete(); };
}

void GameLayer::movesChangeToBombAfterComplete() {
    if (!levelCompleteSkip) return;
    // The second test stops an endless loop. With 5 moves left, 5 is stored and a wave is asked
    // for; if there are still 5 when the bombs have gone off, the wave changed nothing and the
    // ending begins.
    if (gameData->isOutOfMoves() || lastBombMoves == gameData->getMoves()) {
        runAfter(this, kWavePause, [this] { onLevelSuccess(); });
        return;
    }
    lastBombMoves = gameData->getMoves();
    currentPage->onMovesChangedToBombs = [this] { clearBombAfterComplete(); };
    runAfter(this, kMovesDelay, [this] { currentPage->movesChangeToBombAfterComplete(); });
}

void GameLayer::onLevelSuccess() {
    // A tap on the banner, the closing of a treasure banner and the end of the waves can all lead
    // here. The first one wins and the others return.
    if (std::exchange(levelSuccessStarted, true)) return;
    levelCompleteSkip = false;
    // Comes before the dialog's delay is set below; in the other order it could stop that as well.
    stopAllActions();
    currentPage->stopClearBombAfterComplete();
    if (gameData->getLevelScene() == LevelScene::Main) {
        // The extra coins are worked out before the label is written, since the label reads the
        // reward from gameData. The callback is dropped first, or a report of 100 would start the
        // bonus again.
        gameData->calculateExtraRewardCoins();
        goalLayer->coinCallback = nullptr;
        goalLayer->updateRewardCoins(kAllCoins);
    }
    unscheduleUpdate();
    clearTheStage();
    if (!checkShowPiggyBankCollectAlert()) runAfter(this, kDialogDelay, [this] { showLevelSuccessAlert(); });
}

void GameLayer::clearTheStage() {
    const auto* screen = quarn2d::QNResolutionManager::sharedInstance();
    // The safe edges are added to the way out, so the panels also clear the margin beside a notch:
    // the goals go further left, the tools further right.
    slideOut(goalLayer, fitted(kGoalsExit) - screen->getSafeLeftEdge());
    for (TilePageLayer* page : pages) fadeAway(page, 0.2f);
    if (tapHint) tapHint->leave();
    // The children's actions are stopped only after the fade, so effects keep moving while they
    // vanish.
    fadeAway(animationLayer, 0, call([this] { animationLayer->stopAllChildAction(); }));
    slideOut(toolLayer, fitted(kToolsExit) + screen->getSafeRightEdge());
    slideOut(settingButton, fitted(kToolsExit));
}

// True means that the dialog has been scheduled and will lead to the success dialog itself; the
// caller then must not show that one too. A full bank gets this dialog only while its full
// animation is still due, and that is marked as shown here.
bool GameLayer::checkShowPiggyBankCollectAlert() {
    if (gameData->getLevelScene() != LevelScene::Main || gameData->getRewardCoins() <= 0) return false;
    PiggyBankData* bank = DataManager::currentUser()->getPiggyBankData();
    if (!bank || !bank->isUnlocked() || !bank->isOpen()) return false;
    if (bank->isFull()) {
        if (!bank->shouldShowFullCollectAni()) return false;
        bank->didShowFullCollectAni();
    }
    runAfter(this, kDialogDelay, [this] {
        // Runs when the piggy bank closes. The cast gives null if the dialog found under the tag
        // is not the success dialog, and then no shade is taken over.
        const auto showRewards = [this] {
            showLevelSuccessAlert();
            if (auto* rewards = dynamic_cast<LevelSuccessAlert*>(getChildByTag(kDialogTag))) rewards->takeOverShade();
        };
        if (!show(PiggyBankCollectAlert::create(gameData), showRewards)) showLevelSuccessAlert();
    });
    return true;
}

void GameLayer::showLevelSuccessAlert() {
    if (isShowing<LevelSuccessAlert>()) return;
    DataManager::currentUser()->getAdData()->addInterstitialValue(gameData, true);
    // Granted and saved before the dialog is made, so the reward does not depend on the player
    // seeing the dialog through.
    if (gameData->getLevelScene() == LevelScene::Main) grantExtraRewards();
    show(LevelSuccessAlert::create(gameData), [this] { showUnlockedProp(); });
    reportEnd(TALevelEndStatus::Won);
    showInterstitial(UmengName::kLevelFinish);
}

void GameLayer::grantExtraRewards() {
    UserData* user = DataManager::currentUser();
    // Only the extra part is credited here, while the event below reports the whole reward.
    grantUnseen(user->getCoinData(), gameData->getRewardCoinsExtra());
    const bool earnsMoney = gameData->shouldRewardCastleAndGarden();
    if (const int money = earnsMoney && user->getHasLevelMoneyReward() ? gameData->getRewardMoneyExtra() : 0;
        money > 0) {
        grantUnseen(user->getMoneyData(), money);
        if (!user->getMergeData()->getGardenData()->isOpen()) user->getMoneyData()->addLastLevelRewardNum(money);
    }
    DataManager::saveUserData();

    TAManager::coinsChanged(TAEventCoins::create(TACoinBonus::LevelWon, gameData->getRewardCoins()));
    if (earnsMoney && gameData->getRewardMoney() > 0) {
        TAManager::mergeMoneyChanged(TAEventMoney::create(TAMoneyBonus::LevelWon, gameData->getRewardMoney()));
    }
}

void GameLayer::showUnlockedProp() {
    auto goHome = [this] { backToMap(MainSource::LevelWon); };
    const RefVector<Prop>& props = gameData->getUnlockProps();
    // The order of the tests matters: front() is reached only when the list has a prop. Of several
    // unlocked props the first is shown, and each path ends in goHome, either directly or when the
    // dialog closes.
    if (gameData->getLevelScene() != LevelScene::Main || props.empty() ||
        !show(PropAlert::create(props.front(), PropTag::Unlocked, gameData->getLevel()), goHome)) {
        goHome();
    }
}

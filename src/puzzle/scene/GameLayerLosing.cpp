/*
 * Takes a level that is not won from its last turn to a new try or the map. When the moves run
 * out, an offer leads either to playOn, which returns to the game, or to giveUp; leaving by the
 * exit button may lead to quitLevel. Both losses are recorded in the game data and reported before
 * showLoss, which may put the dungeon quest's board in front of the choice in checkLevelFailAlert.
 * A board without possible moves skips that choice and goes straight to the retry dialog.
 */
#include "puzzle/scene/GameLayer.h"

#include "app/ads/AdManager.h"
#include "app/analytics/TAManager.h"
#include "app/analytics/UmengManager.h"
#include "app/analytics/events/TAEventLevel.h"
#include "app/sound/SoundManager.h"
#include "data/DataManager.h"
#include "data/daily/MissionID.h"
#include "data/events/LiveEventData.h"
#include "data/events/dungeon/DungeonQuestData.h"
#include "data/events/dungeon/DungeonQuestRound.h"
#include "data/player/Prop.h"
#include "data/player/UserData.h"
#include "data/player/ads/AdData.h"
#include "data/player/attempts/PlayOnItem.h"
#include "data/player/rewards/CoinData.h"
#include "data/player/rewards/LivesData.h"
#include "events/competitive/dungeon/DungeonQuestMainAlert.h"
#include "level/begin/LevelBeginAlert.h"
#include "level/loss/OneShotFailAlert.h"
#include "level/loss/PlayOnAlert.h"
#include "level/loss/QuitLevelAlert.h"
#include "puzzle/engine/TilePageLayer.h"
#include "puzzle/model/play/Booster.h"
#include "puzzle/model/play/GameData.h"
#include "puzzle/model/play/Goal.h"
#include "puzzle/scene/GoalLayer.h"
#include "ui/home/MainSource.h"

namespace {
// The boosters that may come with playing on.
struct Bonus {
    RewardID reward;
    PropID prop;
};
constexpr Bonus kBonuses[] = {
    {RewardID::BoosterRowCol, PropID::BoosterRowCol},
    {RewardID::BoosterBomb, PropID::BoosterBomb},
    {RewardID::BoosterRainbow, PropID::BoosterRainbow},
    {RewardID::BoosterSingle, PropID::BoosterSingle},
    {RewardID::BoosterRainbowAndSingle, PropID::BoosterRainbowAndSingle},
};

// Null for any other reward.
Booster* boosterOf(const Reward* reward) {
    // The search ends at std::end when the reward is not in the table, as with extra moves.
    const Bonus* bonus = std::ranges::find(kBonuses, reward->getID(), &Bonus::reward);
    if (bonus == std::end(kBonuses)) return nullptr;
    Booster* booster = Booster::create(makeRef<Prop>(nullptr, bonus->prop, reward->getNum()));
    booster->setIsConsumable(false);
    return booster;
}

// The board of the dungeon quest has not shown this loss yet.
bool hasJustLostDungeonQuest(const GameData& play) {
    const DungeonQuestData* quest = DataManager::currentUser()->getDungeonQuestData();
    const DungeonQuestRound* round = play.getLiveEventData()->getQuestRound();
    // The tests for null come first, so a player without a quest or a play without a round counts
    // as no loss.
    return quest && quest->isOpenAndChallenging() && round && round->getIsLevelFailed() && !round->isSyned();
}
}

void GameLayer::onMovesDidRunOut() {
    // A second call while the offer is open must not stack another one over it.
    if (isShowing<PlayOnAlert>()) return;
    endTutorial();
    PlayOnAlert* offer = PlayOnAlert::create(gameData);
    // Without a dialog there would be no answer to wait for, so the level is given up at once.
    if (!offer) return giveUp();
    offer->resultCallback = [this](PlayOnAlert* dialog, PlayOnAlert::ButtonTag tag, PlayOnItem* item) {
        if (tag == PlayOnAlert::ButtonTag::GiveUp) return giveUp();
        const bool byOffer = tag == PlayOnAlert::ButtonTag::PlayOnByOffer;
        // The moves for coins go only with an item that is taken neither by the offer nor for a
        // video.
        playOn(item, byOffer, !byOffer && item && !item->isVideo() ? dialog->getExtraMovesForCoins() : 0);
    };
    offer->showInNode(this);

    reportLevel(UmengName::kLevel, offer->isVideoMode() ? UmengName::kPlayOnDisplayFree : UmengName::kPlayOnDisplay);
    if (gameData->getEvent()) gameData->getEvent()->playOnDisplay(offer->isVideoMode());
}

void GameLayer::playOn(const PlayOnItem* item, bool byOffer, int movesForCoins) {
    SoundManager::playEffect(SoundEffect::PlayOn);
    gameData->playOn(item, byOffer);
    DataManager::currentUser()->completeMission(MissionID::PlayOn, 1);

    // Without an item the loop runs over an empty list, and the level still goes back to play.
    for (const Reward* reward : item ? item->getRewards() : RefVector<Reward>()) {
        // An item with 5 moves and 2 more for coins adds 7 in one call.
        if (reward->getID() == RewardID::ExtraMoves) gameData->addMoves(reward->getNum() + movesForCoins);
        boughtBoosters.append(boosterOf(reward));
    }
    goalLayer->runPlayOnAction();
    placeBoughtBoosters();
    // Touches reach the page only in this status, so it is set after the moves are added and the
    // boosters handled.
    gameData->setStatus(GameStatus::Playing);
}

// In a finished window they would stay behind.
void GameLayer::placeBoughtBoosters() {
    // The exchange empties the list as it hands it over, so no booster is placed twice. While the
    // window is finished the list stays as it is for a later call.
    if (!currentPage->isWindowFinished()) currentPage->addUsedBoosterToGame(std::exchange(boughtBoosters, {}), false);
}

void GameLayer::giveUp() {
    if (!isShowing<LevelBeginAlert>()) {
        // The loss is added first so that it counts when showInterstitial asks whether an ad is
        // due.
        DataManager::currentUser()->getAdData()->addInterstitialValue(gameData, false);
        showInterstitial(UmengName::kLevelFailed);
    }
    gameData->levelFailed(false);
    if (gameData->getLevelScene() == LevelScene::Main) {
        UmengManager::failLevel(Level::getUmengLevelID(gameData->getLevelID()));
        reportLevel(UmengName::kLevel, UmengName::kLevelFailed);
    }
    reportEnd(TALevelEndStatus::GaveUp);
    showLoss();
}

// Unlike the other losses this one goes neither through the dungeon quest's board nor through the
// check for lives.
void GameLayer::onRefreshElementsNoAnswer() {
    endTutorial();
    gameData->levelFailedWithNoAnswer();
    reportEnd(TALevelEndStatus::NoMoveFound);
    showLevelFailAlert();
}

void GameLayer::exitButtonAction() {
    // A won level has been paid, even one that a tutorial's moves have won.
    if (gameData->getGoal()->isCompleted() && currentPage) return;
    // Nothing has been moved or used, so the player leaves without a question and without a
    // failure.
    if (!gameData->isUserMoved() && !gameData->isUsedProp()) {
        // A swap that is still on its way would count under the loading cover.
        pauseGame();
        gameData->levelExitWithoutFail();
        reportExit();
        return backToMap(MainSource::LevelQuit);
    }

    // Null when the question is already open, so a second press changes nothing.
    QuitLevelAlert* question = isShowing<QuitLevelAlert>() ? nullptr : QuitLevelAlert::create(gameData);
    if (!question) return;
    question->resultCallback = [this](QuitLevelAlert*, QuitLevelAlert::ButtonTag tag) {
        // The goal is asked again because it may have been completed by the time the answer comes;
        // then even Quit only resumes. A real quit leaves the game paused.
        tag == QuitLevelAlert::ButtonTag::Quit && !gameData->getGoal()->isCompleted() ? quitLevel() : resumeGame();
    };
    question->showInNode(this);
    pauseGame();
}

void GameLayer::quitLevel() {
    gameData->levelFailed(true);
    reportExit();
    showLoss();
}

void GameLayer::showLoss() {
    if (!hasJustLostDungeonQuest(*gameData)) return checkLevelFailAlert();
    if (isShowing<DungeonQuestMainAlert>()) return;
    DungeonQuestMainAlert* board = DungeonQuestMainAlert::create();
    if (board) board->setSkippable(true);
    // The way on is taken once: by the callback when the board closes, or directly when it could
    // not be made.
    if (!show(board, [this] { checkLevelFailAlert(); })) checkLevelFailAlert();
}

void GameLayer::checkLevelFailAlert() {
    // Asked before the lives, because a one-shot level leads back to the map even when the player
    // has some left.
    if (gameData->getDisplayDifficulty() == LevelDifficulty::OneShot) {
        if (isShowing<OneShotFailAlert>()) return;
        show(OneShotFailAlert::create(gameData), [this] { backToMap(MainSource::LevelLost); });
    } else if (DataManager::currentUser()->getLivesData()->isEmptyReal()) {
        backToMap(MainSource::LevelLost);
    } else {
        showLevelFailAlert();
    }
}

void GameLayer::showLevelFailAlert() {
    if (isShowing<LevelBeginAlert>()) return;
    LevelBeginAlert* retry = LevelBeginAlert::create(gameData, LevelBeginTag::Retry);
    // Without the dialog the player would be left on a lost board, so this goes where closing it
    // would have gone.
    if (!retry) return backToMap(MainSource::LevelLost);
    retry->closeCallback = [this](auto*) { backToMap(MainSource::LevelLost); };
    retry->showInNode(this);
}

void GameLayer::reportExit() {
    if (gameData->getLevelScene() == LevelScene::Main) {
        UmengManager::exitLevel(Level::getUmengLevelID(gameData->getLevelID()));
        reportLevel(UmengName::kLevel, UmengName::kLevelExit);
    }
    reportEnd(TALevelEndStatus::Quit);
}

// The record is filled in before it is sent. A play without one reports nothing here, though the
// counts of main levels are still sent by the callers.
void GameLayer::reportEnd(TALevelEndStatus status) {
    TAEventLevel* record = gameData->getEvent();
    if (!record) return;
    record->setEndStatus(status);
    record->setShuffle(gameData->getRefreshNum());
    const UserData* user = DataManager::currentUser();
    TAManager::levelEnd(record, user->getCoinData()->getCoinsReal(), user->getUnlockedLevelID());
}

// The key becomes the attribute's name and the level's ID its value, so one event can tell several
// outcomes apart.
void GameLayer::reportLevel(const char* event, const char* key) {
    UmengManager::event(event, UmengManager::Attributes{{key, Level::getUmengLevelID(gameData->getLevelID())}});
}

void GameLayer::showInterstitial(const char* key) {
    AdData* ads = DataManager::currentUser()->getAdData();
    // The ad data is reset and the ad reported only after one was shown; a failed attempt leaves
    // the data as it was for the next time.
    if (!ads->canShowInterstitialAd() || !AdManager::showInterstitial(true)) return;
    ads->reset();
    reportLevel(UmengName::kInterstitialAds, key);
}

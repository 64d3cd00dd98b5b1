/*
 * Holds the state of one play of a level: its pages, goal, moves, boosters and play-ons. The
 * constructor builds the pages from the level's config and completes the goal with what they
 * contain. During play, moveOneStep and useProp report what the player does; whichever comes first
 * calls consumeLives, and the first counted move also tells the events that the level has begun.
 * Both pay for boosters while boostersAwaitPayment is set.
 */
#include "puzzle/model/play/GameData.h"

#include "app/analytics/events/TAEventLevel.h"
#include "data/DataManager.h"
#include "data/events/LiveEventData.h"
#include "data/events/dungeon/DungeonQuestRound.h"
#include "data/events/streak/StreakWinChallenge.h"
#include "data/events/streak/StreakWinStageCfg.h"
#include "data/player/Prop.h"
#include "data/player/UserData.h"
#include "data/player/attempts/LevelBeginData.h"
#include "data/player/attempts/OneShotData.h"
#include "data/player/attempts/PlayOnItem.h"
#include "data/player/rewards/LivesData.h"
#include "puzzle/model/board/TilePage.h"
#include "puzzle/model/config/EnterRuleCfg.h"
#include "puzzle/model/config/LevelCfg.h"
#include "puzzle/model/config/TilePageCfg.h"
#include "puzzle/model/play/Booster.h"
#include "puzzle/model/play/Goal.h"
#include "puzzle/model/play/Minecart.h"

GameData* GameData::create(int levelID, TAEventLevel* event) {
    return create(makeRef<Level>(levelID, LevelScene::FromConfig).get(), event);
}

GameData* GameData::create(LevelCfg* cfg, TAEventLevel* event) {
    return create(makeRef<Level>(cfg, LevelScene::FromConfig).get(), event);
}

GameData::GameData(Level* level, TAEventLevel* event)
    : level(level),
      event(event),
      liveEventData(makeRef<LiveEventData>()),
      displayDifficulty(level->getDisplayDifficulty()),
      goal(makeRef<Goal>(level->getGoalCfg())),
      moves(level->getMoves()) {
    // Must come after the goal is made, as it sets the goal's flower number and reads its pumpkin
    // count.
    initPages();
    firstTry = DataManager::currentUser()->getLevelBeginData()->isFirstTryForFlower(level);
}

GameData::~GameData() = default;

void GameData::initPages() {
    const LevelCfg* cfg = getLevelCfg();
    // A level without a config gets no pages, and the flower and pumpkin numbers are not set.
    if (!cfg) return;
    // All pages draw on the same supply.
    RefVector<EnterRuleCfg> rules = level->getEnterRuleCfgs();
    for (const TilePageCfg* pageCfg : cfg->getTilePages()) {
        tilePages.append(makeRef<TilePage>(pageCfg, cfg));
        tilePages.back()->initAllEnterRule(rules);
    }
    flowerNum = cfg->getFlowerCountInCfg();
    goal->setGoalCanIncreaseNum(GoalID::Flower, flowerNum);
    // Has to follow the loop, since it looks for minecarts on the finished pages.
    pumpkinNum = countWantedPumpkins();
}

// Adds what the minecarts want to the level's own goal: a goal of 5 pumpkins and a cart that wants
// 3 give 8.
int GameData::countWantedPumpkins() const {
    const GoalItem* wanted = goal->getGoalItem(GoalID::Pumpkin);
    int count = wanted ? wanted->getNum() : 0;
    for (const TilePage* page : tilePages) {
        for (const auto& [key, minecart] : page->getMinecarts()) {
            // A minecart can be stored under more keys than its own; counting it only under its
            // own key keeps it from being added twice.
            if (key != minecart->getKey()) continue;
            for (const CarGoalItem* item : minecart->getCarGoal()->getItems()) {
                if (item->getID() == CarGoalID::Pumpkin) count = cappedSum(count, item->getNum());
            }
        }
    }
    return count;
}

int GameData::currentPageComplete() {
    // On the last page the index stays. Adding 1 on the left, not subtracting on the right, keeps
    // this right for an empty list, where the unsigned size would wrap.
    if (currentPageIndex + 1 < tilePages.size()) ++currentPageIndex;
    return static_cast<int>(currentPageIndex);
}

bool GameData::isOnlyOnePage() const { return tilePages.size() == 1 && tilePages.front()->isOnlyOneCheckPoint(); }

bool GameData::hasElementInRemainTilePage(ElementType type) const {
    // Starts after the current page, which is not searched.
    for (std::size_t index = currentPageIndex + 1; index < tilePages.size(); ++index) {
        if (tilePages[index]->hasElementInAllCheckPoint(type)) return true;
    }
    return false;
}

GoalCfg* GameData::getGoalCfg() const { return goal->getGoalCfg(); }

void GameData::addMoves(int count) {
    // Zero and negative counts are ignored, so this cannot take moves away.
    if (count > 0) moves = cappedSum(moves, count);
}

void GameData::moveOneStep(bool noCount) {
    if (moves > 0) --moves;
    // Such a step still costs a move, but does not count as the player's first and pays for
    // nothing.
    if (noCount) return;
    if (!std::exchange(userMoved, true)) {
        // If a prop was used before the first move, consumeLives has already run. The announcement
        // is still due, because useProp does not make it.
        if (!usedProp) consumeLives();
        if (status == GameStatus::Playing) announceFirstMove();
    }
    if (boostersAwaitPayment) consumeBoosters();
}

void GameData::useProp(bool noCount) {
    if (noCount) return;
    // The flag is set even after a move, but consumeLives runs only if no counted move came
    // before.
    if (!std::exchange(usedProp, true) && !userMoved) consumeLives();
    if (boostersAwaitPayment) consumeBoosters();
}

void GameData::consumeLives() {
    UserData* user = DataManager::currentUser();
    user->getLevelBeginData()->challegeCurrentLevel(this);
    user->getLivesData()->finishLivesReturn();
}

// From here on, a game that is ended in the middle of the level counts as a loss in these events.
void GameData::announceFirstMove() {
    UserData* user = DataManager::currentUser();
    user->getStreakWinChallenge()->levelPlaying();
    // There may be no quest round, and then only the other two are told.
    if (DungeonQuestRound* round = liveEventData->getQuestRound()) round->levelStart();
    user->getOneShotData()->levelStart(level);
}

void GameData::addBooster(Booster* booster) { usedBoosters.append(booster); }

void GameData::clearBooster() { usedBoosters.clear(); }

void GameData::consumeBoosters() {
    // The list is emptied before the loop, so boosters appended again below wait for the next call
    // and are not visited in this one.
    for (Booster* booster : std::exchange(usedBoosters, {})) {
        if (booster->getIsUsed()) {
            booster->doConsume();
        } else {
            // Marked as used now, so the next call pays for it.
            booster->setIsUsed(true);
            usedBoosters.append(booster);
        }
    }
    // Those that found no place are paid for after the board has placed them.
    if (!usedBoosters.empty()) boostersAwaitPayment = false;
}

void GameData::setStreakWinStageCfg(StreakWinStageCfg* stage) { streakWinStageCfg = stage; }

void GameData::playOn(const PlayOnItem* item, bool byOffer) {
    // A video item counts as video even when it came by an offer; without an item nothing is
    // counted.
    if (item) ++(item->isVideo() ? playOnVideoNum : byOffer ? playOnOfferNum : playOnCoinNum);
}

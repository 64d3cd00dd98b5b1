/*
 * Changes the current player's data directly, without touching the screen, so that a dialog opened
 * afterwards finds lives, coins and running events as a test wants them. The events depend on the
 * player's level, so reach() belongs before the steps that open them, and those before
 * playWithEvents(), which hands the events to a new play.
 */
#include "tests/support/home/PlayerSteps.h"

#include "data/DataManager.h"
#include "data/events/LiveEventData.h"
#include "data/events/collect/TreasureCollect.h"
#include "data/events/dungeon/DungeonQuestData.h"
#include "data/events/race/RaceChallenge.h"
#include "data/events/streak/StreakWinChallenge.h"
#include "data/player/UserData.h"
#include "data/player/progress/ABTestData.h"
#include "data/player/rewards/CoinData.h"
#include "data/player/rewards/LivesData.h"
#include "data/player/rewards/MoneyData.h"
#include "desktop/SamplePlayer.h"
#include "puzzle/model/play/GameData.h"
#include "tests/support/Game.h"

namespace progress {

UserData* player() { return DataManager::currentUser(); }

// Counts upwards from the given level, which may itself be the answer. There is no upper end, so
// the difficulty must occur somewhere from there on.
void reach(LevelDifficulty difficulty, int fromLevel) {
    sample::become(SamplePlayer::Regular);
    player()->getABTestData()->resetABTestEvent(ABTestTag::OneShotOn);
    int level = fromLevel;
    while (player()->getLevel(level)->getDisplayDifficulty() != difficulty) ++level;
    sample::reachLevel(level);
}

// Can only take lives away. A player who has no more than that number keeps what they have.
void setLives(int lives) {
    while (player()->getLivesData()->getNumReal() > lives) player()->getLivesData()->use();
    player()->getLivesData()->finishLivesReturn();
}

// Spends the whole balance before the reward, so the purse ends at exactly this amount, whatever
// it held.
void setCoins(int coins) {
    CoinData* purse = player()->getCoinData();
    purse->use(purse->getRealValue(), true);
    purse->reward(coins, true);
}

// The streak has to be open before wins are reported. With zero wins it is just opened.
void startStreak(int wins) {
    StreakWinChallenge* streak = player()->getStreakWinChallenge();
    streak->checkOpen();
    for (int win = 0; win < wins; ++win) streak->levelCompleted();
    streak->synStage();
}

void joinRace() {
    player()->getRaceChallenge()->checkOpen();
    player()->getRaceChallenge()->joinNextRace();
}

void joinDungeonQuest() {
    player()->getDungeonQuestData()->checkOpen();
    player()->getDungeonQuestData()->startChallenge(player()->getUnlockedLevelID());
}

void startTreasureCollect() {
    player()->getTreasureCollect()->checkCollectType();
    player()->getTreasureCollect()->checkOpen();
}

// Attaches the events by hand to a play that has no board on show. The collected items are added
// last, once the collection they belong to is attached.
GameData* playWithEvents(int collected, LevelScene scene) {
    GameData* play = GameData::create(Level::create(player()->getUnlockedLevelID(), scene), nullptr);
    LiveEventData* events = play->getLiveEventData();
    events->setMultiplyNum(play->getLevel(), nullptr);
    if (player()->getTreasureCollect()->isOpen()) events->setTreasureCollect(player()->getTreasureCollect());
    events->setRaceRound(player()->getRaceChallenge()->getRaceRound());
    events->setQuestRound(player()->getDungeonQuestData()->getQuestRound());
    events->addTreasureCollectNum(collected);
    return play;
}

void offerNoVideoAtFirst(Game& game) { game.setPhone("remote.video_ad_free_booster_init_display", "false"); }

// A single counter that still shows a temporary value is enough for false.
bool countersHaveCaughtUp() {
    return !player()->getCoinData()->isTempDisplay() && !player()->getLivesData()->isTempDisplay() &&
           !player()->getMoneyData()->isTempDisplay();
}

}

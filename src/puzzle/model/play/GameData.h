#pragma once

#include "engine/base/RefVector.h"
#include "puzzle/model/kinds/ElementType.h"
#include "puzzle/model/kinds/GameStatus.h"
#include "puzzle/model/play/Level.h"

#include <optional>

class Booster;
class Goal;
class LiveEventData;
class PlayOnItem;
class Prop;
class StreakWinStageCfg;
class TAEventLevel;
class TilePage;
enum class PropID : int;
enum class StreakWinType : int;

// One play of one level: its pages, moves, goal, boosters and rewards. It is never saved; its outcome is handed to the
// player's data and the live events.
class GameData : public Ref {
public:
    // The analytics record may be null.
    static GameData* create(Level* level, TAEventLevel* event) { return makeValue<GameData>(level, event); }
    static GameData* create(int levelID, TAEventLevel* event);
    static GameData* create(LevelCfg* cfg, TAEventLevel* event);

    GameData(Level* level, TAEventLevel* event);
    ~GameData() override;

    Level* getLevel() const { return level; }
    int getLevelID() const { return level->getLevelID(); }
    LevelCfg* getLevelCfg() const { return level->getLevelCfg(); }
    LevelScene getLevelScene() const { return level->getLevelScene(); }
    LevelDifficulty getDifficulty() const { return level->getDifficulty(); }
    // As it was when the play began.
    LevelDifficulty getDisplayDifficulty() const { return displayDifficulty; }
    bool isFirstTry() const { return firstTry; }
    GameStatus getStatus() const { return status; }
    void setStatus(GameStatus value) { status = value; }
    TAEventLevel* getEvent() const { return event; }
    // Never null.
    LiveEventData* getLiveEventData() const { return liveEventData; }

    const RefVector<TilePage>& getTilePages() const { return tilePages; }
    // Null for a level without pages.
    TilePage* currentTilePage() const { return tilePages.at(currentPageIndex); }
    // Goes on to the next page, if there is one, and gives the index.
    int currentPageComplete();
    bool isFirstPage(const TilePage* page) const { return page && page == tilePages.front(); }
    bool isLastPage(const TilePage* page) const { return page && page == tilePages.back(); }
    // Whether the whole level is one screen.
    bool isOnlyOnePage() const;
    bool hasElementInRemainTilePage(ElementType type) const;

    Goal* getGoal() const { return goal; }
    GoalCfg* getGoalCfg() const;
    // Flower elements that have not burst, and pumpkins that goals and minecarts still want.
    int getFlowerNum() const { return flowerNum; }
    void clearFlowerNum() { --flowerNum; }
    int getPumpkinNum() const { return pumpkinNum; }
    void clearPumpkinNum() { --pumpkinNum; }

    int getMoves() const { return moves; }
    bool isOutOfMoves() const { return moves <= 0; }
    void addMoves(int count);
    // The first move or prop that counts makes this a try, which costs the life. A tutorial's do not count.
    void moveOneStep(bool noCount);
    void useProp(bool noCount);
    void consumeLives();
    bool isUserMoved() const { return userMoved; }
    bool isUsedProp() const { return usedProp; }
    // The tool that waits for its target.
    PropID getReadyUsePropID() const { return readyUsePropID; }
    void setReadyUsePropID(PropID id) { readyUsePropID = id; }
    bool hasReadyUseProp() const { return readyUsePropID != PropID{}; }
    int getRefreshNum() const { return refreshNum; }
    void addRefreshNum(int count) { refreshNum += count; }

    const RefVector<Booster>& getUsedBooster() const { return usedBoosters; }
    void addBooster(Booster* booster);
    void clearBooster();
    // The boosters are on the board: the next move or prop pays for them.
    void readyConsumeBooster() { boostersAwaitPayment = true; }
    bool isReadyConsumeBooster() const { return boostersAwaitPayment; }
    void consumeBoosters();

    StreakWinType getStreakWinType() const { return streakWinType; }
    void setStreakWinType(StreakWinType type) { streakWinType = type; }
    // Null when no win streak brings gifts to this play.
    StreakWinStageCfg* getStreakWinStageCfg() const { return streakWinStageCfg; }
    void setStreakWinStageCfg(StreakWinStageCfg* stage);
    void streakWinRewardsAdded() { addedStreakWinRewards = true; }
    bool isAddedStreakWinRewards() const { return addedStreakWinRewards; }

    void playOn(const PlayOnItem* item, bool byOffer);
    bool canPlayOnByVideo() const { return playOnCoinNum == 0 && playOnVideoNum == 0; }
    int getPlayOnCoinNum() const { return playOnCoinNum; }

    int getRewardCoinsBase() const;
    int getRewardCoinsExtra() const { return rewardCoinsExtra; }
    void addRewardCoinsExtra(int coins) { rewardCoinsExtra += coins; }
    // Adds the coins for the bombs on the page and for those that the moves left will become.
    void calculateExtraRewardCoins();
    int getRewardCoins() const { return getRewardCoinsBase() + rewardCoinsExtra; }
    int getRewardMoneyBase() const;
    // Up to as much as the extra coins; drawn once.
    int getRewardMoneyExtra();
    int getRewardMoney() { return getRewardMoneyBase() + getRewardMoneyExtra(); }
    int getRewardCrown() const;
    int getRewardChests() const;
    int getRewardFlower() const;
    // Whether the player has come far enough for crowns, chests and money.
    bool shouldRewardCastleAndGarden() const;
    // Those that this win has unlocked.
    const RefVector<Prop>& getUnlockProps() const { return unlockProps; }

    // The four ways for a play to end.
    void levelCompleted();
    void levelFailed(bool quit);
    // The player leaves before the first move.
    void levelExitWithoutFail();
    // No reshuffle gave a move.
    void levelFailedWithNoAnswer();

    void checkUnlockAndRewardProps();

private:
    void initPages();
    int countWantedPumpkins() const;
    void announceFirstMove();
    void rewardMainLevel();
    void rewardCastleAndGarden();

    RefPtr<Level> level;
    RefPtr<TAEventLevel> event;
    RefPtr<LiveEventData> liveEventData;
    LevelDifficulty displayDifficulty;
    GameStatus status = GameStatus::None;
    bool firstTry = false;

    RefVector<TilePage> tilePages;
    std::size_t currentPageIndex = 0;
    RefPtr<Goal> goal;
    int flowerNum = 0;
    int pumpkinNum = 0;

    int moves;
    bool userMoved = false;
    bool usedProp = false;
    PropID readyUsePropID{};
    int refreshNum = 0;
    RefVector<Booster> usedBoosters;
    bool boostersAwaitPayment = false;
    StreakWinType streakWinType{};
    RefPtr<StreakWinStageCfg> streakWinStageCfg;
    bool addedStreakWinRewards = false;

    int playOnCoinNum = 0;
    int playOnVideoNum = 0;
    int playOnOfferNum = 0;
    int rewardCoinsExtra = 0;
    std::optional<int> rewardMoneyExtra;
    RefVector<Prop> unlockProps;
};

#pragma once

#include "data/events/challenge/CupChallengeLevel.h"
#include "data/events/challenge/TCBoxData.h"
#include "data/saves/SaveRoot.h"

#include <optional>
#include <string>
#include <vector>

class Level;
class TCCupCfg;

// The season for players who have won every level, one for each version of the game. They play old levels with fewer
// moves, for keys that repair boxes and for medals that raise a cup.
class TreasureChallenge : public SaveRoot {
public:
    TreasureChallenge();
    ~TreasureChallenge() override;

    void checkOpen();
    // Box, keys, medals and cup stay until the next season.
    void checkClose();
    bool isOpen() const { return open; }
    bool isExpired();
    // Also after its end, while the cup or a full box waits.
    bool isOpenAndActive();
    // Whether a season runs, or this version still has one to come.
    bool isChanceToJoin();
    int getJoinNum() const { return joinNum; }

    // The end of the open season, or else that of the one to come.
    double getEndDate();
    double getLeftTime();
    double getEndConfigDate();
    // Follows a change of the remote configuration.
    void checkUpdateEndDate();

    int getRound() const { return round; }
    // The same until it is won. Null when there is no level that could be drawn.
    Level* getLevel();
    void roundCompleted();

    void rewardKey(int count);
    int getKeyNum() const { return keyNum; }
    int getKeyNumDisplay() const { return keyNumDisplay; }
    // Null without a configuration.
    TCBoxData* getBoxData();
    bool isBoxFinished() { return keyNum >= getKeysNeeded() || getKeysNeeded() <= 0; }
    float getBoxPercent() { return boxPercentOf(keyNum); }
    float getBoxDisplayPercent() { return boxPercentOf(keyNumDisplay); }
    void synBoxPercent() { change(keyNumDisplay, keyNum); }
    // After the box was opened. Keys that it did not need go to the next.
    void enterNextBox();
    // The three boxes behind the current one, with the next in the middle.
    const RefVector<TCBoxData>& getBackBoxList();
    // The middle one leaves, and a new one with the skin joins on the left and on the right in turn.
    void moveBackBoxList(TCBoxSkinID skin);

    void rewardMedal(int count);
    int getMedalNum() const { return medalNum; }
    // As the cup's dialog shows them, and as its button on the home screen does.
    int getMedalNumDisplay() const { return medalNumDisplay; }
    int getMedalCupItemNumDisplay() const { return medalCupItemNumDisplay; }

    CupChallengeLevel getCupLevel() const { return cupLevel; }
    CupChallengeLevel getCupLevelDisplay() const { return cupLevelDisplay; }
    bool isMaxCupLevel() const { return cupLevel == CupChallengeLevel::Highest; }
    bool isMaxCupLevelDisplay() const { return cupLevelDisplay == CupChallengeLevel::Highest; }
    TCCupCfg* getCurrentCupCfg() const { return cupCfgOf(cupLevel); }
    TCCupCfg* getCurrentCupCfgDisplay() const { return cupCfgOf(cupLevelDisplay); }
    // Null at the highest level.
    TCCupCfg* getNextCupCfg() const { return cupCfgAfter(cupLevel); }
    TCCupCfg* getNextCupCfgDisplay() const { return cupCfgAfter(cupLevelDisplay); }
    float getCupPercent() const { return cupPercentOf(cupLevel, medalNum); }
    float getCupDisplayPercent() const { return cupPercentOf(cupLevelDisplay, medalNumDisplay); }
    float getCupItemDisplayPercent() const { return cupPercentOf(cupLevelDisplay, medalCupItemNumDisplay); }

    bool isDisplaySyned() const;
    // The cup rises only here, once the player has seen the medals arrive.
    void synCupLevel();
    void sysCupItemDisplayNum() { medalCupItemNumDisplay = medalNum; }
    bool isClaimedCupReward() const { return claimedCupReward; }
    void didClaimCup() { change(claimedCupReward, true); }

protected:
    SaveFile getSaveFile() const override;
    void describe(SavedFields& fields) override;
    void didRead() override;

private:
    void describeLevel(SavedFields& fields);
    void showRealValues();
    bool hasJoinedWithThisVersion() const;
    void startFromScratch();
    void drawLevel();

    void placeBox(TCBoxSkinID skin);
    int getKeysNeeded();
    float boxPercentOf(int keys);

    static TCCupCfg* cupCfgOf(CupChallengeLevel level);
    static TCCupCfg* cupCfgAfter(CupChallengeLevel level);
    static float cupPercentOf(CupChallengeLevel level, int medals);
    bool isLevelUpWaiting() const;

    int joinNum = 0;
    bool open = false;
    double endDate = 0;
    std::optional<std::string> joinVersion;
    // 0 until it is asked for.
    double endConfigDate = 0;

    int round = 1;
    RefPtr<Level> levelCache;
    // The levels not drawn yet.
    std::vector<int> levelPool;

    int keyNum = 0;
    int keyNumDisplay = 0;
    int boxNum = 1;
    RefPtr<TCBoxData> boxData;
    RefVector<TCBoxData> backBoxList;

    int medalNum = 0;
    int medalNumDisplay = 0;
    int medalCupItemNumDisplay = 0;
    bool claimedCupReward = false;
    CupChallengeLevel cupLevel = CupChallengeLevel::First;
    CupChallengeLevel cupLevelDisplay = CupChallengeLevel::First;
};

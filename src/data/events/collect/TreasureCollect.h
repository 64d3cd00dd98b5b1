#pragma once

#include "data/events/TimedEvent.h"
#include "data/events/collect/ElementCollectType.h"

class TreasureCollectItemCfg;

inline constexpr int kTreasureCollectDisplayLevel = 6;
inline constexpr int kTreasureCollectUnlockLevel = 21;

// The weekly event in which won levels bring items that fill one stage after the other: red gems from Monday to
// Thursday, single bombs from Friday to Sunday.
class TreasureCollect : public TimedEvent {
public:
    // Whether the home screen has its button: during a round, and locked before the first.
    bool checkDisplay();
    bool shouldDisplayLocked() const;
    // Chooses kind and window, unless a round is open or a window is still running.
    void checkCollectType();
    void checkOpen();
    // Not before the player has seen every item arrive and got every stage that they fill.
    void checkClose();
    bool isOpen() const override { return open; }
    bool isOpenAndActive() const { return open && !isExpired() && !isAllStageCompleted(); }
    ElementCollectType getCollectType() const { return collectType; }
    bool isOfGems() const { return collectType == ElementCollectType::Red; }

    void completeLevel();
    void rewardNum(int num, int multiply);
    int getCompletedLevelNum() const { return completeLevelNum; }
    bool isCompleteLevelAfterOpen() const { return open && completeLevelNum > 0; }

    // The last stage reached, 0 before the first, and the items collected since.
    int getCollectedStage() const { return collectedStage; }
    int getCollectedNum() const { return collectedNum; }
    TreasureCollectItemCfg* getCurrentCollectCfg() const { return getStageCfg(collectedStage); }
    TreasureCollectItemCfg* getNextCollectCfg() const { return getNextCollectCfg(collectedStage); }
    TreasureCollectItemCfg* getNextCollectCfg(int stage) const;
    int getNextCollectCount() const;
    float getCollectPrecent() const;
    bool canUpgrade() const;
    // Moves on by one stage when the items suffice, and answers that stage. The caller grants its rewards.
    TreasureCollectItemCfg* updateCollectedStage();
    bool isLastCollectItem(const TreasureCollectItemCfg* stage) const;
    bool isAllStageCompleted() const;

    int getCollectedNumDisplay() const { return collectedNumDisplay; }
    // What the last level has brought, until it was shown.
    int getLevelRewardNumDisplay() const { return levelRewardNumDisplay; }
    int getLevelRewardMultiplyDisplay() const { return levelRewardMultiplyDisplay; }
    bool isSyned() const { return collectedNum == collectedNumDisplay; }
    void synCollectedNum();

protected:
    SaveFile getSaveFile() const override;
    void describe(SavedFields& fields) override;
    void didRead() override { collectedNumDisplay = collectedNum; }

private:
    TreasureCollectItemCfg* getStageCfg(int stage) const;

    ElementCollectType collectType = ElementCollectType::Red;
    bool open = false;
    int completeLevelNum = 0;
    int collectedNum = 0;
    int collectedStage = 0;
    int collectedNumDisplay = 0;
    int levelRewardNumDisplay = 0;
    int levelRewardMultiplyDisplay = 1;
};

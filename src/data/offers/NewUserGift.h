#pragma once

#include "data/offers/NewUserGiftItemCfg.h"
#include "data/saves/SaveRoot.h"

// How far a new player has come in the chain of gifts, each of which takes some won levels.
class NewUserGift : public SaveRoot {
public:
    bool isFinished() const { return finished; }
    void completeLevel();
    // Null, and 0, for a gift that is not configured.
    NewUserGiftItemCfg* getCurrentGiftCfg() const;
    int getGiftNeedLevelNum() const;
    int getLevelNum() const { return levelNum; }
    float getPercent() const { return percentOf(levelNum); }

    bool canClaimGift() const;
    // After the caller has granted the gift. Levels won beyond its need count for the next.
    void enterNextGift();

    // What the progress bar shows until it has caught up.
    int getLevelNumDisplay() const { return levelNumDisplay; }
    float getDisplayPercent() const { return percentOf(levelNumDisplay); }
    bool isSyned() const { return levelNumDisplay == levelNum; }
    void synLevelNum() { levelNumDisplay = levelNum; }

protected:
    SaveFile getSaveFile() const override;
    void describe(SavedFields& fields) override;
    void didRead() override { synLevelNum(); }

private:
    float percentOf(int levels) const;

    bool finished = false;
    int giftID = NewUserGiftItemCfg::kFirstID;
    int levelNum = 0;
    int levelNumDisplay = 0;
};

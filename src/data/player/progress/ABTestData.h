#pragma once

#include "data/player/progress/ABTestLevel.h"
#include "data/player/progress/ABTestTag.h"
#include "data/saves/SavedData.h"

// The groups of the tests that the player takes part in. Each is drawn and reported when it is first asked for, and
// then kept.
class ABTestData : public SavedData {
public:
    explicit ABTestData(ABTestTag tag = ABTestTag::NotDrawn) : tag(tag) {}

    ABTestTag getTag();
    void resetTag(ABTestTag value) { change(tag, value); }
    void decideTagForMergeTask();

    ABTestLevel getABLevel();
    void resetABTestLevel(ABTestLevel value) { change(level, value); }

    // Whether there are one-shot levels.
    ABTestTag getABTestEvent();
    void resetABTestEvent(ABTestTag value) { change(event, value); }
    void decideTagForOneShot();

    bool getIsNewGiftEnable() const { return newGiftEnabled; }
    void setIsNewGiftEnable(bool enabled) { change(newGiftEnabled, enabled); }
    ABTestTag getPuzzleBG() const { return puzzleBG; }
    void setPuzzleBG(ABTestTag value) { change(puzzleBG, value); }
    ABTestTag getExtraPlayOn() const { return extraPlayOn; }
    void setExtraPlayOn(ABTestTag value) { change(extraPlayOn, value); }

protected:
    void describe(SavedFields& fields) override;
    void didRead() override;

private:
    ABTestTag tag;
    ABTestLevel level = ABTestLevel::NotDrawn;
    ABTestTag event = ABTestTag::NotDrawn;
    bool newGiftEnabled = true;
    ABTestTag puzzleBG = ABTestTag::StandardPuzzleBG;
    ABTestTag extraPlayOn = ABTestTag::None;
};

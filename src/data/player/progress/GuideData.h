#pragma once

#include "data/saves/SavedData.h"

// Whether the player has been told that one tap sets a bomb off.
class GuideData : public SavedData {
public:
    bool needHintGuideSingleTapForBomb() const { return !singleTapShown; }
    void setIsGuideSingleTapForBomb(bool shown) { change(singleTapShown, shown); }
    static bool canHintSingleTapLevelID(int levelID);

protected:
    void describe(SavedFields& fields) override;

private:
    bool singleTapShown = false;
};

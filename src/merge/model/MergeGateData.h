#pragma once

#include "data/saves/SavedData.h"

// Whether a place is open that the player may enter from some puzzle level on. It opens when asked, and for good.
class MergeGateData : public SavedData {
public:
    MergeGateData(quarn2d::QNCodingMark* mark, int unlockLevel) : SavedData(mark), unlockLevel(unlockLevel) {}

    int getUnlockLevel() const { return unlockLevel; }
    bool isOpen() const { return open; }
    bool isReadyToOpen() const;
    // Opens it when the level has been reached, and tells whether it is open.
    bool checkOpen();
    void forceToOpen() { change(open, true); }

protected:
    void describe(SavedFields& fields) override;

private:
    int unlockLevel;
    bool open = false;
};

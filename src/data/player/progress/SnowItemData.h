#pragma once

#include "data/saves/SavedData.h"

// Whether the snow rooms are open, and levels therefore earn flowers.
class SnowItemData : public SavedData {
public:
    using SavedData::SavedData;
    explicit SnowItemData(quarn2d::QNCoder* coder) { initWithCoder(coder); }

    int getUnlockLevel() const { return kUnlockLevel; }
    bool isOpen() const { return open; }
    bool isReadyToOpen() const;
    // Opens them when the player is far enough, and tells whether they are open.
    bool checkOpen();
    void forceToOpen() { change(open, true); }

    // A room that is unlocked and has not been entered yet.
    bool hasNewRoom() const { return newRoom; }
    void didUnlockNewRoom() { change(newRoom, true); }
    void didEnterNewRoom() { change(newRoom, false); }

    bool isDefaultValue() override { return !open; }

protected:
    void describe(SavedFields& fields) override;

private:
    static constexpr int kUnlockLevel = 21;

    bool open = false;
    bool newRoom = false;
};

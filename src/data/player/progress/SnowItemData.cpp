/*
 * Opens the snow rooms once level 21 is unlocked, and flags a new room along with it; forced
 * opening sets no such flag.
 */
#include "data/player/progress/SnowItemData.h"

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/saves/SavedFields.h"

void SnowItemData::describe(SavedFields& fields) {
    fields.field("0", open);
    fields.field("1", newRoom);
}

bool SnowItemData::isReadyToOpen() const {
    return open || DataManager::currentUser()->getUnlockedLevelID() >= kUnlockLevel;
}

bool SnowItemData::checkOpen() {
    if (isReadyToOpen() && change(open, true)) didUnlockNewRoom();
    return open;
}

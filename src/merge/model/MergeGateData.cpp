/*
 * Opens a gate once the player's unlocked level reaches the required one; only the flag is saved,
 * as the constructor supplies the level.
 */
#include "merge/model/MergeGateData.h"

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/saves/SavedFields.h"

bool MergeGateData::isReadyToOpen() const {
    return open || DataManager::currentUser()->getUnlockedLevelID() >= unlockLevel;
}

bool MergeGateData::checkOpen() {
    if (isReadyToOpen()) forceToOpen();
    return open;
}

void MergeGateData::describe(SavedFields& fields) { fields.field("0", open); }

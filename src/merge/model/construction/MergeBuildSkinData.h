#pragma once

#include "engine/base/Ref.h"

class MergeBuildSkinCfg;

// Whether the player has one skin of a land's building. The building saves the numbers of those that are not locked.
class MergeBuildSkinData : public Ref {
public:
    // The old skin is never locked.
    MergeBuildSkinData(int mapID, int landID, const MergeBuildSkinCfg* cfg);
    MergeBuildSkinData(int mapID, int landID, int skinID, bool locked)
        : mapID(mapID), landID(landID), skinID(skinID), locked(locked) {}

    int getMapID() const { return mapID; }
    int getLandID() const { return landID; }
    int getSkinID() const { return skinID; }
    bool isLocked() const { return locked; }
    MergeBuildSkinCfg* getSkinCfg() const;

private:
    int mapID;
    int landID;
    int skinID = 0;
    bool locked = true;
};

#pragma once

#include "merge/model/tiles/MergeTilePos.h"
#include "rooms/model/config/skins/SkinItemCfg.h"

// One picture or skeleton of a built slot.
class MergeBuildSkinItemCfg : public SkinItemCfg {
public:
    MergeBuildSkinItemCfg(int mapID, int landID, int slotID, const quarn2d::QNDictionary* entry);

    int getMapID() const { return mapID; }
    int getLandID() const { return landID; }
    int getSlotID() const { return slotID; }
    // For the shader that repeats a picture along a slope.
    const Vec2& getSlope() const { return slope; }
    // The land on whose layer it is drawn.
    int getDisplayLandID() const { return displayLandID; }
    bool isDisplaySameLand() const { return displayLandID == landID; }
    // Set for a picture that stands among the items of the map: it is drawn below or above those of this tile.
    MergeTilePos* getDisplayTilePos() const { return displayTilePos; }
    bool isAboveItems() const { return aboveItems; }
    // The slot whose building takes the picture away; 0 for none.
    int getHideSlotID() const { return hideSlotID; }

private:
    int mapID;
    int landID;
    int slotID;
    Vec2 slope;
    int displayLandID = 0;
    RefPtr<MergeTilePos> displayTilePos;
    bool aboveItems = false;
    int hideSlotID = 0;
};

/*
 * Tracks a player's progress towards one skin and builds the names under which its pictures are
 * found. Prices, items and the ID come from the shared `SkinCfg`, while the object itself holds
 * only the watched videos and the earned flag. Watching raises the count, `canActive` compares it
 * with the price, and `active` must then be called to mark the skin earned. The picture names all
 * pass through `itemName`, which differs only in folder and ending.
 */
#include "rooms/model/SkinDataQN.h"

#include "data/Amounts.h"
#include "data/saves/SavedFields.h"
#include "rooms/model/RoomFolder.h"

using namespace quarn2d;
using std::to_string;

SkinDataQN::SkinDataQN(QNCodingMark* mark, SkinCfg* cfg, int slotID, int roomID, int buildingID,
                       StoryBuildingType buildingType)
    : SavedEntry(mark), cfg(cfg), slotID(slotID), roomID(roomID), buildingID(buildingID), buildingType(buildingType) {}

// A skin without extra video or coin needs counts as active while `earned` is still false, so it
// can be usable and yet have nothing to save.
bool SkinDataQN::isActive() const { return earned || (!cfg->needExtraVideo() && !cfg->needExtraCoin()); }

void SkinDataQN::active() { change(earned, true); }

void SkinDataQN::watchVideo() { change(videosWatched, cappedSum(videosWatched, 1)); }

// Lifts the count to the full price, so `canActive` holds afterwards, but the skin is not earned
// until `active` is called.
void SkinDataQN::completeWatchVideoForce() { change(videosWatched, cfg->getVideoPrice()); }

int SkinDataQN::getSingleSpriteItem() const {
    int found = 0;
    int count = 0;
    for (const auto& [itemID, item] : getSkinItemCfgs()) {
        if (item->getDisplayType() != ItemDisplayType::Image) continue;
        found = itemID;
        ++count;
    }
    // With two image items the last ID found would be arbitrary, so the count decides: one gives
    // its ID, none or several give 0.
    return count == 1 ? found : 0;
}

// Slot 3, skin 2, item 5 and the ending ".png" give a name that closes with "_3_2-5.png".
std::string SkinDataQN::itemName(const std::string& folder, int itemID, const char* ending) const {
    if (!cfg->isContainSkinItem(itemID)) return {};
    return folder + "/Skin" + roomKey(buildingID, roomID) + "_" + to_string(slotID) + "_" + to_string(getID()) + "-" +
           to_string(itemID) + ending;
}

std::string SkinDataQN::getSkinFrameNameImage(int itemID) const {
    return itemName(roomFolder(buildingID, roomID), itemID, ".webp");
}

std::string SkinDataQN::getSkinFrameNameImageNewSkin(int itemID) const {
    return itemName(roomFolder(buildingID, roomID) + "/Skin" + to_string(getID()), itemID, ".webp");
}

// Only the folder is swapped for slot 0's old skin; the rest of the name still carries the skin's
// own ID.
std::string SkinDataQN::getSkinFrameNameSpriteFrame(int itemID) const {
    // What never changes in a room shares the sheet of the first new skins.
    int sheet = slotID == 0 && getID() == SkinCfg::kOldSkinID ? 1 : getID();
    return itemName("Skin" + to_string(sheet), itemID, ".png");
}

std::string SkinDataQN::getSkinFrameNameSpriteFrameNewSkin(int itemID) const {
    return itemName("Slot" + to_string(slotID), itemID, ".png");
}

std::string SkinDataQN::getSkinFrameNameSpriteFrameConstant(int itemID) const {
    return itemName("Constant", itemID, ".png");
}

std::string SkinDataQN::getSkinIconFrameName() const {
    return "Icon" + to_string(slotID) + "/" + to_string(getID()) + ".png";
}

void SkinDataQN::reset() {
    videosWatched = 0;
    earned = false;
    dataChanged();
}

void SkinDataQN::initWithDictionary(QNDictionary* dictionary) {
    if (ConfigRecord(dictionary).integer(kCoderKeySkinID) == getID()) SavedEntry::initWithDictionary(dictionary);
}

void SkinDataQN::describe(SavedFields& fields) {
    int id = getID();
    fields.always(kCoderKeySkinID, id);
    // Once the skin is earned the count no longer matters, so it is kept only for a skin still
    // being worked for.
    fields.when(!earned && videosWatched != 0, "2", videosWatched);
    fields.field("3", earned);
}

// A negative count would raise the remaining price: -2 against a price of 3 would ask for 5
// videos.
void SkinDataQN::didRead() { videosWatched = std::max(videosWatched, 0); }

/*
 * Turns a room, slot and skin into file names, and loads and unloads the sheets and pictures
 * behind them. Names come from static functions that answer an empty string where a room has no
 * such file, and loadSheet passes over those. Sheets go through spriteFrameLoader, single pictures
 * through the texture cache under the path that pathOf gives. Pictures and skeletons that are made
 * or loaded one by one are noted in imageKeys and spineKeys, so that unloading can find them
 * again.
 */
#include "rooms/appearance/RoomResLoader.h"

#include "app/assets/AssetPackManager.h"
#include "engine/render/Sprite.h"
#include "engine/render/TextureCache.h"
#include "rooms/model/RoomData.h"
#include "rooms/model/RoomFolder.h"
#include "ui/animation/UISpineLoader.h"

#include <algorithm>

using namespace quarn2d;
using std::to_string;

namespace {

bool isOfKind(const RoomData* room, StoryBuildingType type) { return room && room->getBuildingType() == type; }

std::string inFolderOf(const RoomData* room, const std::string& name) {
    // A null room fails both tests, so the callers need no check of their own.
    if (!isOfKind(room, StoryBuildingType::Main) && !isOfKind(room, StoryBuildingType::Snow)) return {};
    return roomFolder(room->getBuildingID(), room->getID()) + "/" + name;
}

std::string preStoryFile(const RoomData* room, const std::string& ending) {
    if (!isOfKind(room, StoryBuildingType::Snow)) return {};
    return inFolderOf(room, "Begin" + roomKey(room->getBuildingID(), room->getID()) + ending);
}

RoomPreCfg* preStoryOf(const RoomData* room) {
    return room && room->getRoomCfg() ? room->getRoomCfg()->getRoomPreCfg() : nullptr;
}

// Empty for a skin that has a sheet.
std::string singleImageOf(const SkinDataQN* skin) {
    // An item ID of 0 means that the skin has no single picture.
    const int itemID = skin->getSingleSpriteItem();
    return itemID ? skin->getSkinFrameNameImageNewSkin(itemID) : "";
}

}

std::string RoomResLoader::getSkinFrameFileName(const RoomData* room, int skinID) {
    return inFolderOf(room, "Skin" + to_string(skinID));
}

std::string RoomResLoader::getSkinFrameFileName(const RoomData* room, int slotID, int skinID) {
    // Slot 5 in skin 2 gives "Skin2/Slot5" in the room's folder. The slot is the first number in
    // the call but the last in the name.
    return inFolderOf(room, "Skin" + to_string(skinID) + "/Slot" + to_string(slotID));
}

std::string RoomResLoader::getSkinIconFrameFileName(const RoomData* room, int slotID) {
    return inFolderOf(room, "Icons/Icon" + to_string(slotID));
}

std::string RoomResLoader::getSkinConstantFileName(const RoomData* room) { return inFolderOf(room, "Constant"); }

std::string RoomResLoader::getPreSkinFrameFileName(const RoomData* room) { return preStoryFile(room, ".webp"); }

std::string RoomResLoader::getPreSkinImageFileName(const RoomData* room, int itemID) {
    return preStoryFile(room, "_" + to_string(itemID) + ".webp");
}

RoomResLoader::RoomResLoader(RoomData* room) : roomData(room), assetInfo(AssetPackManager::getPackInfo(room)) {}

RoomResLoader::~RoomResLoader() = default;

// Takes back sheets of whole skins, icons, fixed furniture and single slots, and then what was
// noted by key. A picture or skeleton loaded elsewhere goes only if it was added with addImageKey
// or addSpineKey.
void RoomResLoader::unloadResources() {
    unloadSpriteFrameSkin(SkinCfg::kOldSkinID);
    unloadSpriteFrameSkin(SlotData::kFirstNewSkinID);
    unloadSpriteFrameSkinIcon();
    unloadSpriteFrameConstant();
    unloadSpriteFrameSlotSkin();
    for (const std::string& name : imageKeys) removeImage(name);
    for (int key : spineKeys) UISpineLoader::sharedInstance()->unloadStory(key);
}

bool RoomResLoader::hasPreStorySheet() const {
    // Only items shown as sprite frames need the sheet; a pre-story made of other kinds loads
    // nothing here.
    return preStoryOf(roomData) && std::ranges::any_of(preStoryOf(roomData)->getRoomPreItems(), [](const auto& item) {
               return item->getDisplayType() == ItemDisplayType::SpriteFrame;
           });
}

void RoomResLoader::loadPreStoryResources() {
    if (hasPreStorySheet()) loadSheet(getPreSkinFrameFileName(roomData));
}

void RoomResLoader::unloadPreStoryResources() {
    // Without a pre-story the noted pictures and skeletons stay. With one, all noted pictures go,
    // not just those of the pre-story.
    if (!preStoryOf(roomData)) return;
    spriteFrameLoader.unload(getPreSkinFrameFileName(roomData));
    for (const std::string& name : imageKeys) removeImage(name);
    for (int key : spineKeys) UISpineLoader::sharedInstance()->unloadPreStory(key);
}

bool RoomResLoader::isLoadedSpriteFrameSkin(int skinID) const {
    return spriteFrameLoader.isLoaded(getSkinFrameFileName(roomData, skinID));
}

bool RoomResLoader::isLoadedSpriteFrameSkinIcon(int slotID) const {
    return spriteFrameLoader.isLoaded(getSkinIconFrameFileName(roomData, slotID));
}

void RoomResLoader::unloadSpriteFrameSkinIcon() {
    if (!roomData) return;
    for (const auto& [slotID, slot] : roomData->getAllSlots()) {
        if (!slot->isConstantSlot()) spriteFrameLoader.unload(getSkinIconFrameFileName(roomData, slotID));
    }
}

// Null without a room or without such a slot, so callers have a single check to make.
SkinDataQN* RoomResLoader::findSkin(int slotID, int skinID) const {
    SlotData* slot = roomData ? roomData->getSlot(slotID) : nullptr;
    return slot ? slot->getSkinData(skinID) : nullptr;
}

bool RoomResLoader::isLoadSpriteFrameSlotSkin(int slotID, int skinID) const {
    const SkinDataQN* skin = findSkin(slotID, skinID);
    if (!skin) return false;
    const std::string image = singleImageOf(skin);
    if (image.empty()) return spriteFrameLoader.isLoaded(getSkinFrameFileName(roomData, slotID, skinID));
    // Looks under the same path that loadSpriteFrameSlotSkin adds, or the picture would not be
    // found.
    return TextureCache::find(pathOf(image)) != nullptr;
}

void RoomResLoader::loadSpriteFrameSlotSkin(int slotID, int skinID) {
    const SkinDataQN* skin = findSkin(slotID, skinID);
    if (!skin) return;
    const std::string image = singleImageOf(skin);
    // An empty name means that the skin has a sheet, which goes to spriteFrameLoader and not to
    // the texture cache.
    if (image.empty()) return loadSheet(getSkinFrameFileName(roomData, slotID, skinID));
    TextureCache::add(pathOf(image));
}

void RoomResLoader::unloadSpriteFrameSlotSkin() {
    // Slots of other kinds of room are left alone here.
    if (!isOfKind(roomData, StoryBuildingType::Main)) return;
    for (const auto& [slotID, slot] : roomData->getAllSlots()) {
        if (slot->isConstantSlot()) continue;
        for (const auto& [skinID, skin] : slot->getAllSkins()) {
            // The old skin has one sheet for the whole room, which unloadSpriteFrameSkin takes
            // back.
            if (skinID == SkinCfg::kOldSkinID) continue;
            // Must choose between picture and sheet just as loading does, or what was loaded would
            // stay in memory.
            if (const std::string image = singleImageOf(skin); !image.empty()) {
                removeImage(image);
            } else {
                spriteFrameLoader.unload(getSkinFrameFileName(roomData, slotID, skinID));
            }
        }
    }
}

Sprite* RoomResLoader::createImage(const std::string& name) {
    if (name.empty()) return nullptr;
    // Noted before the sprite is made, and by name rather than path; removeImage works out the
    // path again.
    addImageKey(name);
    return Sprite::create(pathOf(name));
}

void RoomResLoader::loadSheet(const std::string& name) {
    if (!name.empty()) spriteFrameLoader.load(name, QNTextureFormat::WebP, assetInfo);
}

std::string RoomResLoader::pathOf(const std::string& name) const {
    // With a pack the file is found inside it, otherwise the name itself serves as path. Adding,
    // finding and removing must all pass through here to agree on the key in the cache.
    return assetInfo ? assetInfo->fullPathForFile(name) : name;
}

void RoomResLoader::removeImage(const std::string& name) const { TextureCache::remove(pathOf(name)); }

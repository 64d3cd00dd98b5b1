#pragma once

#include "engine/base/RefPtr.h"
#include "framework/presentation/dialogs/QNResLayer.h"

#include <set>
#include <string>

namespace quarn2d {
class QNAssetInfo;
}
class RoomData;
class SkinDataQN;
class Sprite;

// Loads the pictures of one room, from the application or from the room's pack, and gives them back. Only the fixed
// furniture is loaded ahead; all else comes when it is first shown.
class RoomResLoader : public Ref, public quarn2d::QNResLayer {
public:
    // Sheets and picture files by name. All are empty without a room, those of the pre-story also for a main room.
    static std::string getSkinFrameFileName(const RoomData* room, int skinID);
    static std::string getSkinFrameFileName(const RoomData* room, int slotID, int skinID);
    static std::string getSkinIconFrameFileName(const RoomData* room, int slotID);
    static std::string getSkinConstantFileName(const RoomData* room);
    static std::string getPreSkinFrameFileName(const RoomData* room);
    static std::string getPreSkinImageFileName(const RoomData* room, int itemID);

    explicit RoomResLoader(RoomData* room);
    ~RoomResLoader() override;

    RoomData* getRoomData() const { return roomData; }
    // Null for a room that comes with the application.
    quarn2d::QNAssetInfo* getAssetInfo() const { return assetInfo; }

    void loadResources() override { loadSpriteFrameConstant(); }
    void unloadResources() override;
    void loadPreStoryResources();
    void unloadPreStoryResources();

    void loadSpriteFrameConstant() { loadSheet(getSkinConstantFileName(roomData)); }
    void unloadSpriteFrameConstant() { spriteFrameLoader.unload(getSkinConstantFileName(roomData)); }

    // One skin of all slots.
    bool isLoadedSpriteFrameSkin(int skinID) const;
    void loadSpriteFrameSkin(int skinID) { loadSheet(getSkinFrameFileName(roomData, skinID)); }
    void unloadSpriteFrameSkin(int skinID) { spriteFrameLoader.unload(getSkinFrameFileName(roomData, skinID)); }

    // What the skin selector shows of a slot's skins.
    bool isLoadedSpriteFrameSkinIcon(int slotID) const;
    void loadSpriteFrameSkinIcon(int slotID) { loadSheet(getSkinIconFrameFileName(roomData, slotID)); }
    void unloadSpriteFrameSkinIcon();

    // One skin of one slot: its only picture file, or else its sheet.
    bool isLoadSpriteFrameSlotSkin(int slotID, int skinID) const;
    void loadSpriteFrameSlotSkin(int slotID, int skinID);
    void unloadSpriteFrameSlotSkin();

    // A picture file of the room, which goes with the rest. Null when it is missing or damaged.
    Sprite* createImage(const std::string& name);
    // For what others have loaded, and what is to go with the rest.
    void addImageKey(const std::string& name) { imageKeys.insert(name); }
    void addSpineKey(int key) { spineKeys.insert(key); }

private:
    void loadSheet(const std::string& name);
    std::string pathOf(const std::string& name) const;
    void removeImage(const std::string& name) const;
    SkinDataQN* findSkin(int slotID, int skinID) const;
    bool hasPreStorySheet() const;

    RefPtr<RoomData> roomData;
    RefPtr<quarn2d::QNAssetInfo> assetInfo;
    std::set<int> spineKeys;
    std::set<std::string> imageKeys;
};

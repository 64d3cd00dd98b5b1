#pragma once

#include "engine/skeletal/SkeletonData.h"
#include "framework/presentation/resources/QNAssetPack.h"

#include <string>

enum class UISpineFileID : int;

// A loaded skeleton with its pictures, shared by all nodes that show it. Its textures leave the texture cache with it.
//
// The files lie in the application or, when a pack is given, in that. Without an atlas there is no such data; without a
// readable skeleton it is empty.
class UISpineData : public Ref {
public:
    static UISpineData* createJson(UISpineFileID file, quarn2d::QNAssetPack* pack) {
        return makeWith<UISpineData>(&UISpineData::initJson, file, pack);
    }
    static UISpineData* createBinary(UISpineFileID file, quarn2d::QNAssetPack* pack) {
        return makeWith<UISpineData>(&UISpineData::initBinary, file, pack);
    }
    static UISpineData* createStory(int building, int room, int slot, int skin, int item, quarn2d::QNAssetPack* pack) {
        return makeWith<UISpineData>(&UISpineData::initStory, building, room, slot, skin, item, pack);
    }
    static UISpineData* createMergeBuild(int map, int land, int slot, int skin, int item, quarn2d::QNAssetPack* pack) {
        return makeWith<UISpineData>(&UISpineData::initMergeBuild, map, land, slot, skin, item, pack);
    }
    static UISpineData* createPreStory(int building, int room, int skin, quarn2d::QNAssetPack* pack) {
        return makeWith<UISpineData>(&UISpineData::initPreStory, building, room, skin, pack);
    }

    ~UISpineData() override { unloadTexture(); }
    bool initJson(UISpineFileID file, quarn2d::QNAssetPack* pack);
    bool initBinary(UISpineFileID file, quarn2d::QNAssetPack* pack);
    bool initStory(int building, int room, int slot, int skin, int item, quarn2d::QNAssetPack* pack);
    bool initMergeBuild(int map, int land, int slot, int skin, int item, quarn2d::QNAssetPack* pack);
    bool initPreStory(int building, int room, int skin, quarn2d::QNAssetPack* pack);

    bool isEmpty() const { return !skeletonData; }
    // 0 for the skin of a room, building or story.
    UISpineFileID getFileID() const { return fileID; }
    SkeletonAtlas* getAtlas() const { return atlas; }
    SkeletonData* getSkeletonData() const { return skeletonData; }

    // Takes the textures out of the cache; whoever shows them keeps them.
    void unloadTexture();

private:
    using Reader = SkeletonData* (*)(const std::string& file, AttachmentLoader* loader, float scale);

    bool load(const std::string& prefix, const char* extension, Reader read, quarn2d::QNAssetPack* pack);
    // The name under which a file is found, in the pack or in the application.
    std::string locate(const std::string& file) const;

    UISpineFileID fileID{};
    RefPtr<quarn2d::QNAssetPack> assetPack;
    RefPtr<SkeletonAtlas> atlas;
    RefPtr<SkeletonData> skeletonData;
};

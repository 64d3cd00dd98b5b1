/*
 * Builds a skeleton from two files that share a prefix: first the atlas, then the skeleton that
 * takes its pictures from it. The init methods differ in the prefix and the reader they pick, and
 * load does the rest. Without an atlas the object fails to initialise; without a skeleton it
 * succeeds and stays empty.
 */
#include "ui/animation/UISpineData.h"

#include "engine/app/Missing.h"
#include "engine/render/TextureCache.h"
#include "ui/animation/UISpineRes.h"
#include "ui/util/Fitted.h"

using quarn2d::QNAssetPack;

namespace {

constexpr const char* kJsonFile = ".json";
constexpr const char* kBinaryFile = ".skel";

}

bool UISpineData::initJson(UISpineFileID file, QNAssetPack* pack) {
    fileID = file;
    return load(UISpineRes::getFilePrefix(file), kJsonFile, SkeletonData::createWithJson, pack);
}

bool UISpineData::initBinary(UISpineFileID file, QNAssetPack* pack) {
    fileID = file;
    return load(UISpineRes::getFilePrefix(file), kBinaryFile, SkeletonData::createWithBinary, pack);
}

bool UISpineData::initStory(int building, int room, int slot, int skin, int item, QNAssetPack* pack) {
    // The file number stays 0 here, by which UISpineLoader knows not to keep such nodes as spares.
    return load(UISpineRes::getStoryFilePrefix(building, room, slot, skin, item), kBinaryFile,
                SkeletonData::createWithBinary, pack);
}

bool UISpineData::initMergeBuild(int map, int land, int slot, int skin, int item, QNAssetPack* pack) {
    return load(UISpineRes::getMergeBuildFilePrefix(map, land, slot, skin, item), kBinaryFile,
                SkeletonData::createWithBinary, pack);
}

bool UISpineData::initPreStory(int building, int room, int skin, QNAssetPack* pack) {
    return load(UISpineRes::getPreStoryFilePrefix(building, room, skin), kBinaryFile, SkeletonData::createWithBinary,
                pack);
}

bool UISpineData::load(const std::string& prefix, const char* extension, Reader read, QNAssetPack* pack) {
    if (prefix.empty()) return false;
    // Has to come before the calls of locate, which reads it.
    assetPack = pack;
    atlas = SkeletonAtlas::create(locate(prefix + ".atlas"));
    // Skeletons are drawn for the screen that the layouts are.
    if (atlas) skeletonData = read(locate(prefix + extension), AttachmentLoader::create(atlas), fitted(1));
    // A missing atlas ends here too, as no skeleton is read without one.
    if (!skeletonData) reportMissing("skeleton", prefix);
    return atlas != nullptr;
}

std::string UISpineData::locate(const std::string& file) const {
    return assetPack ? assetPack->fullPathForFile(file) : file;
}

void UISpineData::unloadTexture() {
    // The destructor comes here too, also after a load that failed before there was an atlas.
    if (!atlas) return;
    for (const Texture* page : atlas->getPages()) TextureCache::remove(page);
}

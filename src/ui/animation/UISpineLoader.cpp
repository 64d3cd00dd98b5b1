/*
 * Keeps loaded skeletons in four tables, one keyed by file number and three by the integer keys of
 * StoryUtil, and keeps nodes for reuse in lists by file number. A request for a numbered node
 * looks for a spare first, then for loaded data, and reads files only when both are lacking. Nodes
 * come back through removeAndCacheAnimation, which fills the lists that getAnimation takes from.
 * Skins are loaded the same way but have no spares.
 */
#include "ui/animation/UISpineLoader.h"

#include "engine/base/Shared.h"
#include "ui/animation/StoryUtil.h"
#include "ui/animation/UISpineFile.h"

using quarn2d::QNAssetPack;

static constexpr std::size_t kMostSpares = 5;

// What a table has under a key; when that is missing, it is created first.
template <class Key, class Create> static UISpineData* demand(RefMap<Key, UISpineData>& table, Key key, Create create) {
    // The creator runs only on a miss, so a pack passed with a later request for a loaded key has
    // no effect.
    if (!table.contains(key)) table.set(key, create());
    return table.get(key);
}

UISpineLoader* UISpineLoader::sharedInstance() { return shared<UISpineLoader>(); }

bool UISpineLoader::isSpineJsonFile(UISpineFileID file) {
    const UISpineFile* found = UISpineFile::find(file);
    // An unknown number counts as binary; its prefix is then empty, and UISpineData::load refuses
    // it.
    return found && found->format == UISpineFile::Json;
}

UISpineData* UISpineLoader::load(UISpineFileID file, QNAssetPack* pack) {
    return demand(dataByFile, file, [=] {
        return isSpineJsonFile(file) ? UISpineData::createJson(file, pack) : UISpineData::createBinary(file, pack);
    });
}

void UISpineLoader::unload(UISpineFileID file) {
    // Spares hold the data as well, so both have to go before its memory can be freed.
    spareByFile.erase(file);
    dataByFile.erase(file);
}

UISpineAnimation* UISpineLoader::getAnimation(UISpineFileID file, QNAssetPack* pack) {
    if (auto spares = spareByFile.find(file); spares != spareByFile.end() && !spares->second.empty()) {
        // Held here because removeAt drops the list's reference, which may be the last one.
        RefPtr<UISpineAnimation> spare = spares->second.front();
        spares->second.removeAt(0);
        return autoreleased(spare);
    }
    return UISpineAnimation::create(load(file, pack));
}

void UISpineLoader::removeAndCacheAnimation(UISpineAnimation* animation) {
    if (!animation) return;
    // Skins have no number, and nobody would ask for them again.
    if (animation->getFileID() != UISpineFileID()) {
        RefVector<UISpineAnimation>& spares = spareByFile[animation->getFileID()];
        // Appended before the node leaves its parent, whose reference may be the last. With five
        // spares already there, the node is only removed.
        if (spares.size() < kMostSpares) spares.append(animation);
    }
    animation->removeFromParentAndCleanup(true);
}

bool UISpineLoader::isLoadedStroy(int building, int room, int slot, int skin, int item) const {
    return dataByStoryKey.contains(StoryUtil::getSkinSpineFileKey(building, room, slot, skin, item));
}

UISpineData* UISpineLoader::loadStory(int building, int room, int slot, int skin, int item, QNAssetPack* pack) {
    return demand(dataByStoryKey, StoryUtil::getSkinSpineFileKey(building, room, slot, skin, item),
                  [=] { return UISpineData::createStory(building, room, slot, skin, item, pack); });
}

bool UISpineLoader::isLoadedMergeBuild(int map, int land, int slot, int skin, int item) const {
    return dataByMergeBuildKey.contains(StoryUtil::getMergeSkinSpineFileKey(map, land, slot, skin, item));
}

UISpineData* UISpineLoader::loadMergeBuild(int map, int land, int slot, int skin, int item, QNAssetPack* pack) {
    return demand(dataByMergeBuildKey, StoryUtil::getMergeSkinSpineFileKey(map, land, slot, skin, item),
                  [=] { return UISpineData::createMergeBuild(map, land, slot, skin, item, pack); });
}

bool UISpineLoader::isLoadedPreStroy(int building, int room, int skin) const {
    return dataByPreStoryKey.contains(StoryUtil::getPreSkinSpineFileKey(building, room, skin));
}

UISpineData* UISpineLoader::loadPreStory(int building, int room, int skin, QNAssetPack* pack) {
    return demand(dataByPreStoryKey, StoryUtil::getPreSkinSpineFileKey(building, room, skin),
                  [=] { return UISpineData::createPreStory(building, room, skin, pack); });
}

#include "ui/animation/UISpineLoader.h"

#include "ui/animation/StoryUtil.h"
#include "ui/animation/UISpineFile.h"

using quarn2d::QNAssetPack;

static constexpr std::size_t kMostSpares = 5;

UISpineLoader* UISpineLoader::sharedInstance() {
    static auto* const loader = new UISpineLoader();
    return loader;
}

bool UISpineLoader::isSpineJsonFile(UISpineFileID file) {
    const UISpineFile* found = UISpineFile::find(file);
    return found && found->format == UISpineFile::Json;
}

void UISpineLoader::load(UISpineFileID file, QNAssetPack* pack) {
    if (isLoaded(file)) return;
    dataByFile.set(file,
                   isSpineJsonFile(file) ? UISpineData::createJson(file, pack) : UISpineData::createBinary(file, pack));
}

void UISpineLoader::unload(UISpineFileID file) {
    spareByFile.erase(file);
    dataByFile.erase(file);
}

UISpineAnimation* UISpineLoader::getAnimation(UISpineFileID file, QNAssetPack* pack) {
    if (auto spares = spareByFile.find(file); spares != spareByFile.end() && !spares->second.empty()) {
        RefPtr<UISpineAnimation> spare = spares->second.front();
        spares->second.removeAt(0);
        return autoreleased(spare);
    }
    load(file, pack);
    return UISpineAnimation::create(dataByFile.get(file));
}

void UISpineLoader::removeAndCacheAnimation(UISpineAnimation* animation) {
    if (!animation) return;
    // Skins have no number, and nobody would ask for them again.
    if (animation->getFileID() != UISpineFileID()) {
        RefVector<UISpineAnimation>& spares = spareByFile[animation->getFileID()];
        if (spares.size() < kMostSpares) spares.append(animation);
    }
    animation->removeFromParentAndCleanup(true);
}

bool UISpineLoader::isLoadedStroy(int building, int room, int slot, int skin, int item) const {
    return dataByStoryKey.contains(StoryUtil::getSkinSpineFileKey(building, room, slot, skin, item));
}

void UISpineLoader::loadStory(int building, int room, int slot, int skin, int item, QNAssetPack* pack) {
    if (isLoadedStroy(building, room, slot, skin, item)) return;
    dataByStoryKey.set(StoryUtil::getSkinSpineFileKey(building, room, slot, skin, item),
                       UISpineData::createStory(building, room, slot, skin, item, pack));
}

UISpineAnimation* UISpineLoader::getAnimationStory(int building, int room, int slot, int skin, int item,
                                                   QNAssetPack* pack) {
    loadStory(building, room, slot, skin, item, pack);
    return UISpineAnimation::create(
        dataByStoryKey.get(StoryUtil::getSkinSpineFileKey(building, room, slot, skin, item)));
}

bool UISpineLoader::isLoadedMergeBuild(int map, int land, int slot, int skin, int item) const {
    return dataByMergeBuildKey.contains(StoryUtil::getMergeSkinSpineFileKey(map, land, slot, skin, item));
}

void UISpineLoader::loadMergeBuild(int map, int land, int slot, int skin, int item, QNAssetPack* pack) {
    if (isLoadedMergeBuild(map, land, slot, skin, item)) return;
    dataByMergeBuildKey.set(StoryUtil::getMergeSkinSpineFileKey(map, land, slot, skin, item),
                            UISpineData::createMergeBuild(map, land, slot, skin, item, pack));
}

UISpineAnimation* UISpineLoader::getAnimationMergeBuild(int map, int land, int slot, int skin, int item,
                                                        QNAssetPack* pack) {
    loadMergeBuild(map, land, slot, skin, item, pack);
    return UISpineAnimation::create(
        dataByMergeBuildKey.get(StoryUtil::getMergeSkinSpineFileKey(map, land, slot, skin, item)));
}

bool UISpineLoader::isLoadedPreStroy(int building, int room, int skin) const {
    return dataByPreStoryKey.contains(StoryUtil::getPreSkinSpineFileKey(building, room, skin));
}

void UISpineLoader::loadPreStory(int building, int room, int skin, QNAssetPack* pack) {
    if (isLoadedPreStroy(building, room, skin)) return;
    dataByPreStoryKey.set(StoryUtil::getPreSkinSpineFileKey(building, room, skin),
                          UISpineData::createPreStory(building, room, skin, pack));
}

UISpineAnimation* UISpineLoader::getAnimationPreStory(int building, int room, int skin, QNAssetPack* pack) {
    loadPreStory(building, room, skin, pack);
    return UISpineAnimation::create(dataByPreStoryKey.get(StoryUtil::getPreSkinSpineFileKey(building, room, skin)));
}

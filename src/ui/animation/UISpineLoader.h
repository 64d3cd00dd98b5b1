#pragma once

#include "engine/base/RefMap.h"
#include "engine/base/RefVector.h"
#include "ui/animation/UISpineAnimation.h"

#include <unordered_map>

// Hands out the game's skeletal animations:
//
//     UISpineAnimation* coins = UISpineLoader::sharedInstance()->getAnimation(SharedSkeletons::CoinAni, nullptr);
//
// A skeleton is read on the first request, and again on the next one when that failed; it stays until it is unloaded.
// Nodes that are still shown then keep it. The files may lie in an asset pack.
class UISpineLoader : public Ref {
public:
    static UISpineLoader* sharedInstance();

    static bool isSpineJsonFile(UISpineFileID file);
    bool isLoaded(UISpineFileID file) const { return dataByFile.contains(file); }
    // Null when the files are missing or damaged.
    UISpineData* load(UISpineFileID file, quarn2d::QNAssetPack* pack);
    void unload(UISpineFileID file);
    // A spare node as it was left, or else a new one. Null without a skeleton.
    UISpineAnimation* getAnimation(UISpineFileID file, quarn2d::QNAssetPack* pack);
    // Takes a node out of its parent and, unless there are enough, keeps it for the next request.
    void removeAndCacheAnimation(UISpineAnimation* animation);

    // The skins that the player has placed in a room, on the merge map and in the story before the rooms. They are
    // unloaded by the keys that StoryUtil tells.
    bool isLoadedStroy(int building, int room, int slot, int skin, int item) const;
    UISpineData* loadStory(int building, int room, int slot, int skin, int item, quarn2d::QNAssetPack* pack);
    void unloadStory(int key) { dataByStoryKey.erase(key); }
    UISpineAnimation* getAnimationStory(int building, int room, int slot, int skin, int item,
                                        quarn2d::QNAssetPack* pack) {
        return UISpineAnimation::create(loadStory(building, room, slot, skin, item, pack));
    }

    bool isLoadedMergeBuild(int map, int land, int slot, int skin, int item) const;
    UISpineData* loadMergeBuild(int map, int land, int slot, int skin, int item, quarn2d::QNAssetPack* pack);
    void unloadMergeBuild(int key) { dataByMergeBuildKey.erase(key); }
    UISpineAnimation* getAnimationMergeBuild(int map, int land, int slot, int skin, int item,
                                             quarn2d::QNAssetPack* pack) {
        return UISpineAnimation::create(loadMergeBuild(map, land, slot, skin, item, pack));
    }

    bool isLoadedPreStroy(int building, int room, int skin) const;
    UISpineData* loadPreStory(int building, int room, int skin, quarn2d::QNAssetPack* pack);
    void unloadPreStory(int key) { dataByPreStoryKey.erase(key); }
    UISpineAnimation* getAnimationPreStory(int building, int room, int skin, quarn2d::QNAssetPack* pack) {
        return UISpineAnimation::create(loadPreStory(building, room, skin, pack));
    }

private:
    RefMap<UISpineFileID, UISpineData> dataByFile;
    RefMap<int, UISpineData> dataByStoryKey;
    RefMap<int, UISpineData> dataByMergeBuildKey;
    RefMap<int, UISpineData> dataByPreStoryKey;
    std::unordered_map<UISpineFileID, RefVector<UISpineAnimation>> spareByFile;
};

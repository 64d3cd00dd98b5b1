/*
 * Maps the numbers of armatures and particles to their files through two constant tables, and
 * keeps track of what has been read. An armature request loads its data first and then creates the
 * armature by name. A particle request parses its description once, keeps it in particleDicts, and
 * builds a new system from it each time. Unloading drops the textures and the record, so the next
 * request reads the files again.
 */
#include "ui/animation/UIAnimationLoader.h"

#include "engine/app/Missing.h"
#include "engine/armature/ArmatureDataManager.h"
#include "engine/base/Shared.h"
#include "engine/files/PropertyList.h"
#include "engine/render/TextureCache.h"

#include <iterator>

namespace {

// By UIAnimationID from 1 on.
struct ArmatureFiles {
    const char* name;
    const char* data;
    // Rows with fewer than three textures leave the rest null, and getTextureFiles skips those.
    const char* textures[3];
};
// The order must follow UIAnimationID: LevelBeginAni is number 5 and so the fifth row. A row put
// in the middle would shift all those after it.
constexpr ArmatureFiles kArmatures[] = {
    {"StoreVideoCoin",
     "Animations/StoreVideoCoin/StoreVideoCoin.ExportJson",
     {"Animations/StoreVideoCoin/StoreVideoCoin0.webp",
      "Animations/StoreVideoCoin/StoreVideoCoin/StoreVideoCoin_Lizi1.png"}},
    {"MapItemLight", "Animations/MapItemLight/MapItemLight.ExportJson", {"Animations/MapItemLight/MapItemLight0.webp"}},
    {"DailyTomorrowAni",
     "Animations/DailyTomorrowAni/DailyTomorrowAni.ExportJson",
     {"Animations/DailyTomorrowAni/DailyTomorrowAni0.webp", "Animations/DailyTomorrowAni/DailyTomorrowAni_lizi01.png",
      "Animations/DailyTomorrowAni/DailyTomorrowAni_caidai02.png"}},
    {"RewardStarsExplode",
     "Animations/RewardStarsExplode/RewardStarsExplode.ExportJson",
     {"Animations/RewardStarsExplode/RewardStarsExplode_lizi.png",
      "Animations/RewardStarsExplode/RewardStarsExplode0.webp"}},
    {"LevelBeginAni",
     "Animations/LevelBeginAni/LevelBeginAni.ExportJson",
     {"Animations/LevelBeginAni/LevelBeginAni_lizi_caidai01.png",
      "Animations/LevelBeginAni/LevelBeginAni_lizi_star01.png", "Animations/LevelBeginAni/LevelBeginAni0.webp"}},
    {"LevelBoosterAni",
     "Animations/LevelBoosterAni/LevelBoosterAni.ExportJson",
     {"Animations/LevelBoosterAni/LevelBoosterAni_lizi_caidai01.png",
      "Animations/LevelBoosterAni/LevelBoosterAni_lizi_star_01.png",
      "Animations/LevelBoosterAni/LevelBoosterAni0.webp"}},
};

// By UIAnimationParticle from 1 on.
struct ParticleFiles {
    const char* description;
    const char* texture;
};
// Follows the order of UIAnimationParticle in the same way: SkinLightSmall is number 8 and found
// at index 7.
constexpr ParticleFiles kParticles[] = {
    {"Animations/DailyBonusAni/DailyStar/DailyStar.plist", "Animations/DailyBonusAni/DailyStar/DailyStar.png"},
    {"Animations/LuckySpinRewardAni/SpinRewardLight/SpinRewardLight.plist",
     "Animations/LuckySpinRewardAni/SpinRewardLight/SpinRewardLight.png"},
    {"Animations/RewardStarsTail/RewardStarsTail.plist", "Animations/RewardStarsTail/RewardStarsTail.png"},
    {"Animations/LuckySpinGiftAni/LuckySpinProgressLight/LuckySpinProgressLight_lizi02.plist",
     "Animations/LuckySpinGiftAni/LuckySpinProgressLight/LuckySpinProgressLight_lizi02.png"},
    {"GameLayer/Animations/PortalAni/PortalIdle/PortalIdle.plist",
     "GameLayer/Animations/PortalAni/PortalIdle/PortalIdle.png"},
    {"GameLayer/Animations/PortalAni/PortalEnter/PortalEnter.plist",
     "GameLayer/Animations/PortalAni/PortalEnter/PortalEnter.png"},
    {"Animations/RoomRewardsAni/GiftLight/GiftLight.plist", "Animations/RoomRewardsAni/GiftLight/GiftLight.png"},
    {"Story/SkinLight/SkinLightS.plist", "Story/SkinLight/SkinLight.png"},
    {"Story/SkinLight/SkinLightM.plist", "Story/SkinLight/SkinLight.png"},
    {"Story/SkinLight/SkinLightL.plist", "Story/SkinLight/SkinLight.png"},
    {"GameLayer/Animations/ToolSelectAni/ToolSelectAni_Lizi1/ToolSelectAni_Lizi1.plist",
     "GameLayer/Animations/ToolSelectAni/ToolSelectAni_Lizi1/ToolSelectAni_Lizi1.png"},
    {"Animations/LivesStoreLight/LivesStoreLight/LivesStoreLight_Lizi1.plist",
     "Animations/LivesStoreLight/LivesStoreLight/LivesStoreLight_Lizi1.png"},
    {"Animations/LivesStoreLight/LivesStoreLight/LivesStoreLight_Lizi2.plist",
     "Animations/LivesStoreLight/LivesStoreLight/LivesStoreLight_Lizi2.png"},
};

// The row of a number; null outside the table.
template <class Row, std::size_t count, class Number> const Row* find(const Row (&table)[count], Number number) {
    // None is 0 and becomes -1, which the test below turns away. The number has to be signed for
    // that.
    const int place = static_cast<int>(number) - 1;
    return place >= 0 && place < static_cast<int>(count) ? &table[place] : nullptr;
}

void removeTextures(const std::vector<std::string>& files) {
    for (const std::string& file : files) TextureCache::remove(file);
}

}

UIAnimationLoader* UIAnimationLoader::sharedInstance() { return shared<UIAnimationLoader>(); }

std::string UIAnimationLoader::getArmatureName(UIAnimationID animation) {
    const ArmatureFiles* files = find(kArmatures, animation);
    return files ? files->name : "";
}

UIAnimationRes UIAnimationLoader::getAnimationRes(UIAnimationID animation) {
    // An animation and its resource share one number, so this only checks that the table has a row
    // for it.
    return find(kArmatures, animation) ? animation : UIAnimationRes::None;
}

std::string UIAnimationLoader::getArmatureJsonFile(UIAnimationRes resource) {
    const ArmatureFiles* files = find(kArmatures, resource);
    return files ? files->data : "";
}

std::vector<std::string> UIAnimationLoader::getTextureFiles(UIAnimationRes resource) {
    std::vector<std::string> textures;
    if (const ArmatureFiles* files = find(kArmatures, resource)) {
        for (const char* texture : files->textures) {
            if (texture) textures.emplace_back(texture);
        }
    }
    return textures;
}

std::string UIAnimationLoader::getParticleFile(UIAnimationParticle particle) {
    const ParticleFiles* files = find(kParticles, particle);
    return files ? files->description : "";
}

std::vector<std::string> UIAnimationLoader::getParticleTextureFiles(UIAnimationParticle particle) {
    const ParticleFiles* files = find(kParticles, particle);
    return files ? std::vector<std::string>{files->texture} : std::vector<std::string>();
}

void UIAnimationLoader::load(UIAnimationRes resource) {
    if (isLoaded(resource)) return;
    const std::string file = getArmatureJsonFile(resource);
    // Recorded only when the data was added, so that isLoaded does not answer true after a
    // failure. None has an empty file name and is passed over.
    if (!file.empty() && ArmatureDataManager::addFile(file)) loadedRes.insert(resource);
}

void UIAnimationLoader::unload(UIAnimationRes resource) {
    // Does not ask whether the resource was loaded. The file names come from the table, so
    // textures that got into the cache another way are removed too.
    const std::string file = getArmatureJsonFile(resource);
    if (!file.empty()) ArmatureDataManager::removeFile(file);
    removeTextures(getTextureFiles(resource));
    loadedRes.erase(resource);
}

Armature* UIAnimationLoader::getArmature(UIAnimationID animation) {
    // Has to come before the creation, which looks for the armature by name. The outcome is not
    // checked here, and an unknown number goes on with an empty name.
    load(getAnimationRes(animation));
    return Armature::create(getArmatureName(animation));
}

void UIAnimationLoader::playArmature(Armature* armature, const std::string& movement, bool removeOnComplete,
                                     bool loop) {
    if (!armature || movement.empty()) return;
    if (removeOnComplete) {
        // Set before the movement starts, so that its end cannot be missed. The callback uses the
        // armature handed to it and captures nothing. Without removeOnComplete, this function
        // leaves an earlier callback as it is.
        armature->setMovementCallback([](Armature* played, Armature::MovementEvent event, const std::string&) {
            if (event == Armature::MovementEvent::Complete) played->removeFromParentAndCleanup(true);
        });
    }
    armature->play(movement, -1, loop);
}

ParticleSystem* UIAnimationLoader::getPartcile(UIAnimationParticle particle) {
    auto found = particleDicts.find(particle);
    if (found == particleDicts.end()) {
        ValueMap description = PropertyList::readMap(getParticleFile(particle));
        // An empty description counts as missing. Nothing is stored for it, so each later request
        // reads the file and reports again.
        if (description.empty()) {
            reportMissing("particles", getParticleFile(particle));
            return nullptr;
        }
        // Moves the description into the map and points found at the new entry, so that both paths
        // end in the same creation below.
        found = particleDicts.emplace(particle, std::move(description)).first;
    }
    return ParticleSystem::create(found->second);
}

void UIAnimationLoader::unloadPartcile(UIAnimationParticle particle) {
    // Only this particle's description is erased. After SkinLightSmall is unloaded, the medium and
    // large ones keep theirs, although the texture they share has left the cache.
    removeTextures(getParticleTextureFiles(particle));
    particleDicts.erase(particle);
}

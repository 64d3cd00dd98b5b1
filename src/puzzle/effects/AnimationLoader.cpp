/*
 * Loads and unloads board skeletons in two groups, a fixed common list and the list named by a
 * level's resources, passing each ID to the shared skeleton loader. It also makes particle systems
 * from property lists: getParticleFile maps a particle to its path, and getPartcile creates a new
 * system on each successful call from a description that it keeps in a cache.
 */
#include "puzzle/effects/AnimationLoader.h"

#include "engine/effects/ParticleSystem.h"
#include "engine/files/PropertyList.h"
#include "puzzle/model/BoardSkeletons.h"
#include "puzzle/model/config/LevelCfg.h"
#include "ui/animation/SharedSkeletons.h"
#include "ui/animation/UISpineLoader.h"

#include <span>

namespace {
using namespace BoardSkeletons;
using namespace SharedSkeletons;

constexpr UISpineFileID kCommonFiles[] = {
    DailyBonusAni,  BoosterAni,       BombColoringAni,     BombRowAni,
    BombExplodeAni, BombSingleAni,    BombSingleSingleAni, BombMixAni,
    BombWaveAni,    PlayOnMovesAni,   CompleteCoinAni,     CompleteMovesAni,
    ComboAniEn,     PropHammerAni,    PropHammerCrossAni,  PropHammerColorAni,
    ToolSelectAni,  GlintClearEffect, LevelCompleteAni,    LevelSuccessAni,
    GirlAni,
};

void load(std::span<const UISpineFileID> files) {
    for (UISpineFileID file : files) UISpineLoader::sharedInstance()->load(file, nullptr);
}

void unload(std::span<const UISpineFileID> files) {
    for (UISpineFileID file : files) UISpineLoader::sharedInstance()->unload(file);
}
}

void AnimationLoader::loadCommonResources() { load(kCommonFiles); }

void AnimationLoader::unloadCommonResources() { unload(kCommonFiles); }

void AnimationLoader::loadLevelResources(const LevelCfg* level) {
    if (level) load(level->getLevelRes()->getLevelSpineFileIDs());
}

void AnimationLoader::unloadLevelResources(const LevelCfg* level) {
    if (level) unload(level->getLevelRes()->getLevelSpineFileIDs());
}

std::string AnimationLoader::getParticleFile(AnimationParticle particle) {
    return particle == AnimationParticle::MatchHint ? "GameLayer/Animations/MatchHint/Effect_MatchHint_Lizi1.plist"
                                                    : "";
}

ParticleSystem* AnimationLoader::getPartcile(AnimationParticle particle) {
    std::string file = getParticleFile(particle);
    // Particles without a file leave before the cache is touched, since operator[] would add an
    // entry for them.
    if (file.empty()) return nullptr;
    ValueMap& description = particleCache[particle];
    // A file that yields nothing leaves the entry empty, so the next call reads it again. A filled
    // entry is not read again.
    if (description.empty()) description = PropertyList::readMap(file);
    return description.empty() ? nullptr : ParticleSystem::create(description);
}

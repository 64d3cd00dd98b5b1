#pragma once

#include "engine/base/Value.h"

#include <map>
#include <string>

class LevelCfg;
class ParticleSystem;

enum class AnimationParticle : int { MatchHint = 1 };

// The skeletons and particles of the board.
class AnimationLoader {
public:
    void loadCommonResources();
    void unloadCommonResources();
    // Null is ignored.
    void loadLevelResources(const LevelCfg* level);
    void unloadLevelResources(const LevelCfg* level);

    // A new system; null when its description is missing.
    ParticleSystem* getPartcile(AnimationParticle particle);
    static std::string getParticleFile(AnimationParticle particle);

private:
    std::map<AnimationParticle, ValueMap> particleCache;
};

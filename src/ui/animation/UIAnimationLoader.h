#pragma once

#include "engine/armature/Armature.h"
#include "engine/base/Value.h"
#include "engine/effects/ParticleSystem.h"
#include "ui/animation/UIAnimationID.h"

#include <set>
#include <string>
#include <unordered_map>
#include <vector>

// Hands out the game's armatures and particle effects. What they need is loaded on the first request and stays until
// the screen that used it unloads it; what is shown then goes on.
class UIAnimationLoader : public Ref {
public:
    static UIAnimationLoader* sharedInstance();

    // Outside the tables these are empty, or 0.
    static std::string getArmatureName(UIAnimationID animation);
    static UIAnimationRes getAnimationRes(UIAnimationID animation);
    static std::string getArmatureJsonFile(UIAnimationRes resource);
    static std::vector<std::string> getTextureFiles(UIAnimationRes resource);
    static std::string getParticleFile(UIAnimationParticle particle);
    static std::vector<std::string> getParticleTextureFiles(UIAnimationParticle particle);

    bool isLoaded(UIAnimationRes resource) const { return loadedRes.contains(resource); }
    // One that cannot be read is tried again with the next request.
    void load(UIAnimationRes resource);
    void unload(UIAnimationRes resource);

    // Null when there is no such armature.
    Armature* getArmature(UIAnimationID animation);
    // Nothing happens without an armature or the name of a movement.
    void playArmature(Armature* armature, const std::string& movement, bool removeOnComplete, bool loop);

    // Null when its files are missing.
    ParticleSystem* getPartcile(UIAnimationParticle particle);
    // Some particles share a texture, which then goes for all of them.
    void unloadPartcile(UIAnimationParticle particle);

private:
    std::set<UIAnimationRes> loadedRes;
    std::unordered_map<UIAnimationParticle, ValueMap> particleDicts;
};

/*
 * Fetches skeletons, armatures and particles from the two shared loaders and passes them to put()
 * with the caller's spot and placing. putLooping() builds on putSkeleton() and starts the
 * animation once the skeleton has been put.
 */
#include "ui/words/Skeletons.h"

#include "engine/armature/Armature.h"
#include "engine/effects/ParticleSystem.h"
#include "ui/animation/UIAnimationLoader.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/animation/UISpineLoader.h"

UISpineAnimation* putSkeleton(Node* parent, UISpineFileID file, const Spot& at, const Placing& placing) {
    return put(parent, UISpineLoader::sharedInstance()->getAnimation(file, nullptr), at, placing);
}

UISpineAnimation* putLooping(Node* parent, UISpineFileID file, UISpineAnimationID animation, const Spot& at,
                             const Placing& placing) {
    UISpineAnimation* skeleton = putSkeleton(parent, file, at, placing);
    // Without its files the skeleton is null; the caller then gets that null back.
    if (skeleton) skeleton->setAnimation(animation, true);
    return skeleton;
}

Armature* putGlow(Node* parent, const Spot& at, const Placing& placing) {
    UIAnimationLoader* loader = UIAnimationLoader::sharedInstance();
    Armature* glow = put(parent, loader->getArmature(UIAnimationID::MapItemLight), at, placing);
    loader->playArmature(glow, UIAnimationLoader::getArmatureName(UIAnimationID::MapItemLight), false, true);
    return glow;
}

ParticleSystem* putParticles(Node* parent, UIAnimationParticle particles, int z) {
    // The scale is 8 / 27, about 0.296, so 27 units inside the particles cover 8 of the parent's.
    return put(parent, UIAnimationLoader::sharedInstance()->getPartcile(particles), {},
               {.z = z, .scale = kParticleScale});
}

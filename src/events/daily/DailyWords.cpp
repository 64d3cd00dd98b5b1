#include "events/daily/DailyWords.h"

#include "data/player/rewards/Reward.h"
#include "engine/effects/ParticleSystem.h"
#include "ui/animation/UIAnimationLoader.h"
#include "ui/words/Words.h"

namespace {

// Particles are made in the lengths of the layout.
constexpr float kParticleScale = 8.0f / 27;
constexpr Spot kUnlimitedAt{-13, 0};

}

ParticleSystem* putParticles(Node* parent, UIAnimationParticle particles, int z) {
    return put(parent, UIAnimationLoader::sharedInstance()->getPartcile(particles), {},
               {.z = z, .scale = kParticleScale});
}

Node* flyingPicture(const Reward* reward, const std::string& path, const char* unlimited) {
    const RewardID id = reward->isLives() ? RewardID::Lives : reward->getDisplayRewardID();
    Sprite* icon = frame(path + std::to_string(static_cast<int>(id)) + ".png");
    if (reward->getID() == RewardID::UnlimitedLives) put(icon, frame(unlimited), kUnlimitedAt);
    return icon;
}

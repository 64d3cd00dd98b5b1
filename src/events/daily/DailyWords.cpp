#include "events/daily/DailyWords.h"

#include "data/player/rewards/Reward.h"
#include "ui/words/Words.h"

namespace {

constexpr Spot kUnlimitedAt{-13, 0};

}

Node* flyingPicture(const Reward* reward, const std::string& path, const char* unlimited) {
    const RewardID id = reward->isLives() ? RewardID::Lives : reward->getDisplayRewardID();
    Sprite* icon = frame(path + std::to_string(static_cast<int>(id)) + ".png");
    if (reward->getID() == RewardID::UnlimitedLives) put(icon, frame(unlimited), kUnlimitedAt);
    return icon;
}

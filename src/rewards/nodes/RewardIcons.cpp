/*
 * Builds the name of a reward's icon frame from the number behind its ID, so renumbering RewardID
 * would change the pictures.
 */
#include "rewards/nodes/RewardIcons.h"

#include "data/player/rewards/Reward.h"

std::string rewardIconFrame(const Reward* reward, const std::string& path) {
    const RewardID id = reward->getID() == RewardID::UnlimitedLives ? reward->getID() : reward->getDisplayRewardID();
    return path + std::to_string(static_cast<int>(id)) + ".png";
}

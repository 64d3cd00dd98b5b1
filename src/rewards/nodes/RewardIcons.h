#pragma once

#include <string>

class Reward;

// The frame `path` + id + ".png" of a reward. A timed booster has the picture of the counted one; unlimited lives have
// their own.
std::string rewardIconFrame(const Reward* reward, const std::string& path = "RewardIcon/");

/*
 * Shows a single reward, stored before init() because that calls initRewards(), which adds no row
 * for null.
 */
#include "merge/dialogs/rewards/MergeGuideRewardAlert.h"

bool MergeGuideRewardAlert::init(Reward* granted) {
    reward = granted;
    return init();
}

std::string MergeGuideRewardAlert::getTitleString() const { return uiText("MergeGuidePrompt.RewardTitle"); }

void MergeGuideRewardAlert::initRewards() {
    if (reward) addRewardRow({reward.get()});
}

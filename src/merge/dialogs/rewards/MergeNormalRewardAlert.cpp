/*
 * Shows rewards that are stored before init() calls initRewards(). grantAndShow() first adds a
 * reward to the player and saves, then opens the dialog.
 */
#include "merge/dialogs/rewards/MergeNormalRewardAlert.h"

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/rewards/Reward.h"
#include "merge/rules/Payments.h"

// Defined here, where Reward is complete for the RefVector member.
MergeNormalRewardAlert::MergeNormalRewardAlert() = default;
MergeNormalRewardAlert::~MergeNormalRewardAlert() = default;

bool MergeNormalRewardAlert::init(const RefVector<Reward>& granted) {
    rewards = granted;
    return init();
}

void MergeNormalRewardAlert::grantAndShow(Reward* items, Node* mapLayer) {
    DataManager::currentUser()->addReward(items, true);
    savePurchase();
    MergeNormalRewardAlert* alert = create({items});
    alert->showInNode(mapLayer);
}

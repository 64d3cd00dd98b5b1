/*
 * Shows the day's claim as a task of the home screen, which completes when the last reward has
 * landed.
 */
#include "store/goldpass/MainTaskGoldPass.h"

#include "data/DataManager.h"
#include "data/offers/GoldPassData.h"
#include "data/player/UserData.h"
#include "store/goldpass/GoldPassClaimAlert.h"

bool MainTaskGoldPass::checkTaskEnable(HomeScreen* layer) {
    return layer && DataManager::currentUser()->getGoldPassData()->canClaim();
}

void MainTaskGoldPass::run() {
    // With nothing to claim the task still has to complete, or its owner would go on waiting.
    if (!checkTaskEnable(mainLayer)) return complete();
    GoldPassClaimAlert* claim = GoldPassClaimAlert::createDaily();
    on(claim, &GoldPassClaimAlert::claimRewardsCallback, completing());
    present(claim);
}

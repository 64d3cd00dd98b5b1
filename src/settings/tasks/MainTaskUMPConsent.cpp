/*
 * Shows the consent dialog for declined ads while AppInfo allows it, and counts each time.
 */
#include "settings/tasks/MainTaskUMPConsent.h"

#include "data/DataManager.h"
#include "data/app/AppInfo.h"
#include "settings/consent/PersonalizedAdsAlert.h"

bool MainTaskUMPConsent::checkTaskEnable(HomeScreen*) {
    return DataManager::sharedAppInfo()->shouldAutoPopupUMPConsent();
}

void MainTaskUMPConsent::run() {
    if (!mainLayer || !checkTaskEnable(mainLayer)) return complete();
    // Only runs that get past the check are counted.
    DataManager::sharedAppInfo()->addAutoPopupUMPConsentTimes();
    showUntilGone(PersonalizedAdsAlert::create(PersonalizedAdsType::Rejected));
}

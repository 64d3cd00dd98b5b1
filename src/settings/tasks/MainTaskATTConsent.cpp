/*
 * Shows the tracking question for the home screen if AdManager still calls for it, and otherwise
 * completes at once.
 */
#include "settings/tasks/MainTaskATTConsent.h"

#include "app/ads/AdManager.h"
#include "settings/consent/PersonalizedAdsAlert.h"

bool MainTaskATTConsent::checkTaskEnable(HomeScreen*) { return AdManager::isATTConsentRequiredAndMainSceneReady(); }

void MainTaskATTConsent::run() {
    // Without a screen or a need, the task must still report that it is complete.
    if (!mainLayer || !checkTaskEnable(mainLayer)) return complete();
    PersonalizedAdsAlert* question = PersonalizedAdsAlert::create(PersonalizedAdsType::Tracking);
    if (question) question->setDisplayScene(ATTDisplayScene::Home);
    showUntilGone(question);
}

/*
 * Decides who gets a banner and passes the showing and hiding on to the Java layer. The decision
 * and the last known height sit in one shared Banner. AdManager::init hands the decision to the
 * networks, and from then on it is no longer recomputed here.
 */
#include "app/ads/AdBanner.h"

#include "BuildSettings.h"
#include "app/ads/AdManager.h"
#include "app/analytics/FirebaseConfig.h"
#include "data/DataManager.h"
#include "data/app/AppInfo.h"
#include "data/player/UserData.h"
#include "engine/base/Shared.h"
#include "engine/java/Java.h"
#include "framework/core/QNNumber.h"

#include <string_view>

namespace {

constexpr const char* kClass = "Ads/AdBanner";

struct Banner {
    bool inited = false;
    bool enabled = false;
    float height = 0;
};

// Players from before the banners need a second switch on top of the general one.
bool getsBanners() {
    const AppInfo* info = DataManager::sharedAppInfo();
    if (info->isAdRemoved() || std::string_view(kAdmobBannerID).empty()) return false;
    return FirebaseConfig::isBannerAdEnabled() &&
           (!info->isUserBeforeBannerAd() || FirebaseConfig::isBannerAdOldUserEnabled());
}

// A begin level of 0 or less means no banners at all, not banners for everyone. With 20, a player
// at level 19 gets none and one at 20 does.
bool hasReachedBannerLevel() {
    const int beginLevel = FirebaseConfig::getBannerAdBeginLevel();
    return beginLevel > 0 && DataManager::currentUser()->getUnlockedLevelID() >= beginLevel;
}

}

void AdBanner::init() {
    shared<Banner>()->inited = true;
    shared<Banner>()->enabled = getsBanners();
}

// The answer stands once the networks have been told it.
bool AdBanner::isBannerEnabled() {
    if (!shared<Banner>()->inited || !AdManager::isInited()) init();
    return shared<Banner>()->enabled;
}

void AdBanner::showBanner() {
    // Asked separately because the answer of isBannerEnabled may date from before a purchase.
    if (DataManager::sharedAppInfo()->isAdRemoved()) return;
    if (!isBannerEnabled() || AdManager::isAdDisabled() || !hasReachedBannerLevel()) return;
    AdManager::init();
    Java::call(kClass, "staticShowBanner", "()V");
}

void AdBanner::dismissBanner() { Java::call(kClass, "staticDismissBanner", "()V"); }

bool AdBanner::isBannerDisplaying() { return Java::call<bool>(kClass, "staticIsBannerDisplaying", "()Z"); }

float AdBanner::getAdHeight() { return isBannerDisplaying() ? shared<Banner>()->height : 0; }

void AdBanner::setAdHeightInternal(float height) {
    // The second test also drops a positive height so small that isFloatEqual takes it for 0.
    if (height > 0 && !quarn2d::QNNumber::isFloatEqual(height, 0)) shared<Banner>()->height = height;
}

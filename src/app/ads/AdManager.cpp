/*
 * Chooses one ad network per run and forwards requests for ads to the Java layer. The choice
 * starts from the remote configuration and is corrected for missing consent support, for a device
 * that stalls under that network, and for a device that cannot run AdMob. The shared Ads keeps the
 * result, and the later checks judge the stall rate of that network. Calls that prepare or show an
 * ad start the networks themselves, while the mere queries do not. Stall rates come back from Java
 * and are stored in AppInfo.
 */
#include "app/ads/AdManager.h"

#include "app/ads/AdBanner.h"
#include "app/ads/AdVideoCallback.h"
#include "app/analytics/FirebaseConfig.h"
#include "data/DataManager.h"
#include "data/DateUtil.h"
#include "data/app/AppInfo.h"
#include "data/app/AppSettings.h"
#include "engine/base/Shared.h"
#include "engine/java/Java.h"

#include <optional>

using enum AdMediation;

namespace {

constexpr const char* kClass = "Ads/AdManager";

struct Ads {
    // Also when it was decided that there are to be none in this run.
    bool inited = false;
    // Stays None until init has run, and isAdDisabledForANR is false for as long.
    AdMediation mediation = None;
};

// Fits only static Java methods without arguments that return a boolean, as the signature says.
bool ask(const char* question) { return Java::call<bool>(kClass, question, "()Z"); }

// An ad keeps quiet for a player who has switched the music off.
bool isMusicOff() { return !DataManager::sharedAppSettings()->getIsBackgroundSoundOn(); }

bool isAdRemoved() { return DataManager::sharedAppInfo()->isAdRemoved(); }

// Whatever is not AdMob is looked up as IronSource.
AdUserANRRate rateOn(AdMediation network) {
    const AppInfo* info = DataManager::sharedAppInfo();
    return network == AdMob ? info->getUserANRRate() : info->getUserANRRateIronSource();
}

bool stallsOn(AdMediation network) { return rateOn(network) == AdUserANRRate::TooHigh; }

// True while the network is rated TooHigh and the cool time since the detection is not over. With
// a cool time of 24 hours, a detection 10 hours ago still counts and one 25 hours ago does not.
bool isCoolingDown(AdMediation network) {
    const AppInfo* info = DataManager::sharedAppInfo();
    const double detected =
        network == AdMob ? info->getUserANRDetectedTime() : info->getUserANRDetectedTimeIronSource();
    const double coolTime = static_cast<double>(FirebaseConfig::getAdANRUserCoolTimeHours()) * kSecondsPerHour;
    return stallsOn(network) && DateUtil::now() - detected < coolTime;
}

// The network for a player whose device stalls under the configured one; none when they are to see no ads.
std::optional<AdMediation> replacementOf(AdMediation stalling) {
    const AdMediation other = stalling == AdMob ? IronSource : AdMob;
    switch (FirebaseConfig::getAdMediationANR()) {
    case AdMediationANR::NoAds:
        return std::nullopt;
    case AdMediationANR::UseIronSource:
        return IronSource;
    case AdMediationANR::Ignore:
        return stalling;
    case AdMediationANR::CoolDown:
        break;
    }
    // If AdMob stalled recently, IronSource takes over, unless it is cooling down as well, and
    // then there are no ads. Once the time is over, the configured network gets another try.
    if (!isCoolingDown(stalling)) return stalling;
    return isCoolingDown(other) ? std::nullopt : std::optional(other);
}

// Starts the ads, unless that has been done.
bool areAdsAvailable() {
    // Must come before the question, which cannot be answered for a network that is not chosen
    // yet.
    AdManager::init();
    return !AdManager::isAdDisabledForANR();
}

}

void AdManager::init() {
    // The mark is set before any decision, so the early returns below count as done too and
    // nothing tries again in this run.
    if (std::exchange(shared<Ads>()->inited, true)) return;

    // A reference, so each assignment below changes the shared state at once.
    AdMediation& network = shared<Ads>()->mediation;
    const bool consentDisabled = FirebaseConfig::isAdConsentDisabled();
    // If consent is needed but the device does not support asking for it, IronSource is used
    // whatever the configuration says.
    network = consentDisabled || ask("staticIsSupportAdConsent") ? FirebaseConfig::getAdMediation() : IronSource;
    if (stallsOn(network)) {
        const std::optional<AdMediation> replacement = replacementOf(network);
        // The stalling network stays recorded, which makes isAdDisabledForANR true, and Java is
        // never told to start.
        if (!replacement) return;
        network = *replacement;
    }

    // Both values are read before the fallback below, so they describe the network chosen up to
    // here.
    const AdUserANRRate rate = rateOn(network);
    const bool valueEnabled = network == AdMob && FirebaseConfig::isAdMediationValueEnabled();
    if (network == AdMob && !ask("staticIsSupportAdmobMediation")) {
        network = IronSource;
        if (isCoolingDown(IronSource)) return;
    }
    // The signature stands for three ints and four booleans in this order. The compiler does not
    // compare it with the arguments, so both have to change together with the Java method.
    Java::call(kClass, "staticInit", "(IIIZZZZ)V", static_cast<int>(network), static_cast<int>(rate),
               static_cast<int>(FirebaseConfig::getAdMediationFill()), consentDisabled,
               FirebaseConfig::isAdAutoCacheDisabled(), AdBanner::isBannerEnabled(), valueEnabled);
}

bool AdManager::isInited() { return shared<Ads>()->inited; }

// Reads the rate anew at each call, so a TooHigh that is stored in the middle of a run stops the
// ads from then on.
bool AdManager::isAdDisabledForANR() {
    const AdMediation network = shared<Ads>()->mediation;
    return network != None && stallsOn(network) && FirebaseConfig::getAdMediationANR() != AdMediationANR::Ignore;
}

bool AdManager::isAdDisabled() { return isAdDisabledForANR() || ask("isAdDisable"); }

void AdManager::prepareInterstitial() {
    if (!isAdRemoved() && areAdsAvailable()) Java::call(kClass, "staticPrepareInterstitial", "(Z)V", isMusicOff());
}

bool AdManager::showInterstitial(bool flag) {
    // The purchase is tested first, so that this call does not start the networks for a player who
    // has removed the ads.
    return !isAdRemoved() && areAdsAvailable() &&
           Java::call<bool>(kClass, "staticShowInterstitial", "(ZZ)Z", isMusicOff(), flag);
}

void AdManager::prepareAdVideo() {
    if (areAdsAvailable()) Java::call(kClass, "staticPrepareAdVideo", "(Z)V", isMusicOff());
}

// Only asks and never starts the networks, unlike prepareAdVideo.
bool AdManager::isLoadingAdVideo() { return !isAdDisabledForANR() && ask("staticIsLoadingAdVideo"); }

bool AdManager::isAdVideoCached(bool flag) {
    return !isAdDisabledForANR() && Java::call<bool>(kClass, "staticIsAdVideoCached", "(Z)Z", flag);
}

bool AdManager::showAdVideo(bool flag) {
    if (!areAdsAvailable()) return false;
    // Clears the paid mark before Java can report on the new video.
    AdVideoCallback::adVideoWillShow();
    return Java::call<bool>(kClass, "staticShowAdVideo", "(ZZ)Z", isMusicOff(), flag);
}

bool AdManager::isUMPConsentObtainedAndAccepted() { return ask("staticIsConsentObtainedAndAccepted"); }
bool AdManager::isUMPConsentObtainedAndRejected() { return ask("staticIsConsentObtainedAndRejected"); }
bool AdManager::isUMPConsentRejectedAndReadyAgain() { return ask("staticIsConsentRejectedAndReadyAgain"); }
bool AdManager::isUMPConsentOptionsRequired() { return ask("staticIsConsentOptionsRequired"); }
void AdManager::showUMPConsentOptionsAlert() { Java::call(kClass, "staticShowConsentOptionsAlert", "()V"); }

// A device that stalls may be ended by the system at any moment, so both save at once.
void AdManager::adANRRateDetected(AdUserANRRate rate) {
    DataManager::sharedAppInfo()->detectedUserANRRate(rate);
    // Other rates are set in AppInfo without being saved here.
    if (rate == AdUserANRRate::TooHigh) DataManager::saveDataManager();
}

void AdManager::adANRRateDetectedIronSource(AdUserANRRate rate) {
    DataManager::sharedAppInfo()->detectedUserANRRateIronSource(rate);
    if (rate == AdUserANRRate::TooHigh) DataManager::saveDataManager();
}

extern "C" {

JNIEXPORT void JNICALL Java_Ads_AdManager_jniAdANRRateDetected(JNIEnv*, jclass, jint rate) {
    AdManager::adANRRateDetected(AdUserANRRate{rate});
}

JNIEXPORT void JNICALL Java_Ads_AdManager_jniAdANRRateDetectedIronSource(JNIEnv*, jclass, jint rate) {
    AdManager::adANRRateDetectedIronSource(AdUserANRRate{rate});
}
}

// What the Java layer reports about ads and consent, on the main thread.

#include "app/ads/AdBanner.h"
#include "app/ads/AdBannerCallback.h"
#include "app/ads/AdConsentCallback.h"
#include "app/ads/AdInterstitialCallback.h"
#include "app/ads/AdVideoCallback.h"
#include "app/analytics/TAManager.h"
#include "data/DataManager.h"
#include "data/app/AppInfo.h"
#include "engine/base/Shared.h"
#include "engine/java/Java.h"
#include "engine/scene/Director.h"
#include "engine/scene/View.h"
#include "framework/core/QNNumber.h"
#include "framework/core/events/QNEventCenter.h"

#include <algorithm>
#include <utility>
#include <vector>

using namespace quarn2d;

namespace {

// The latest one last.
struct VideoListeners : std::vector<const Ref*> {};

// Shared by all videos, since one is shown at a time; adVideoWillShow resets it for the next.
struct CurrentVideo {
    bool hasPaid = false;
};

void post(const char* event) { QNEventCenter::sharedInstance()->postEvent(event); }

// The platform travels as a plain int in a QNNumber, so a listener has to cast it back to the
// enum.
template <class Platform> void post(const char* event, Platform platform) {
    QNEventCenter::sharedInstance()->postEvent(event, QNNumber::create(static_cast<int>(platform)));
}

}

// Each call adds an entry at the end, which makes this listener the latest. Null is ignored, so
// isLatestListener is false for null.
void AdVideoCallback::addListener(const Ref* listener) {
    if (listener) shared<VideoListeners>()->push_back(listener);
}

// Removes every entry of this listener, so one call undoes repeated additions, and an unknown
// listener does no harm. If A and then B were added, removing B makes A the latest again. As the
// list does not retain, a listener must be removed before it is destroyed, or its address stays
// behind.
void AdVideoCallback::removeListener(const Ref* listener) { std::erase(*shared<VideoListeners>(), listener); }

bool AdVideoCallback::isLatestListener(const Ref* listener) {
    const VideoListeners& listeners = *shared<VideoListeners>();
    return !listeners.empty() && listeners.back() == listener;
}

// Has to run before each showing: if the mark of the previous video stayed set, the next one would
// earn nothing.
void AdVideoCallback::adVideoWillShow() { shared<CurrentVideo>()->hasPaid = false; }

void AdVideoCallback::adVideoDidCache(AdVideoPlatform platform) {
    // Stored before the event goes out, so that a listener already finds it set.
    DataManager::sharedAppInfo()->setIsAdSuccessCached(true);
    post(kAdVideoCallbackEventDidCache, platform);
}

void AdVideoCallback::adVideoDidCacheFailed() { post(kAdVideoCallbackEventDidCacheFailed); }
void AdVideoCallback::adVideoDidShow(AdVideoPlatform platform) { post(kAdVideoCallbackEventDidShow, platform); }
void AdVideoCallback::adVideoDidShowFailed(AdVideoPlatform platform) {
    post(kAdVideoCallbackEventDidShowFailed, platform);
}
void AdVideoCallback::adVideoCompleted(AdVideoPlatform platform) {
    // exchange sets the mark and returns the old value in one step. The first report finds false
    // and posts the event; a second one for the same video finds true and is dropped.
    if (!std::exchange(shared<CurrentVideo>()->hasPaid, true)) post(kAdVideoCallbackEventCompleted, platform);
}
void AdVideoCallback::adVideoDidDismiss(AdVideoPlatform platform) { post(kAdVideoCallbackEventDidDismiss, platform); }

void AdInterstitialCallback::adInterstitialDidCache(AdInterstitialPlatform platform) {
    post(kAdInterstitialCallbackEventDidCache, platform);
}

void AdInterstitialCallback::adInterstitialDidShow(AdInterstitialPlatform platform) {
    post(kAdInterstitialCallbackEventDidShow, platform);
}

void AdInterstitialCallback::adInterstitialDidDismiss(AdInterstitialPlatform platform) {
    post(kAdInterstitialCallbackEventDidDismiss, platform);
}

// What lies on the black bar below the design area covers nothing.
void AdBannerCallback::adBannerDidGetHeight(float pixels) {
    // Takes off the bar's pixels and converts the rest to design units. A banner of 150 pixels
    // over a bar of 30, at a scale of 2, gives (150 - 30) / 2 = 60. One that fits within the bar
    // gives 0 or less, which setAdHeightInternal ignores, so the earlier height stays. The same
    // happens without a view.
    if (const View* view = Director::sharedInstance()->getView())
        AdBanner::setAdHeightInternal((pixels - view->getViewport().origin.y) / view->getScaleY());
}

void AdBannerCallback::adBannerWillDisplay() { post(kAdBannerCallbackEventWillDisplay); }
void AdBannerCallback::adBannerWillDismiss() { post(kAdBannerCallbackEventWillDismiss); }

void AdConsentCallback::adConsentUMPDidCache() { post(kAdConsentCallbackEventUMPDidCache); }
void AdConsentCallback::adConsentUMPUpdateAlertDidCache() { post(kAdConsentCallbackEventUMPUpdateAlertDidCache); }
void AdConsentCallback::adConsentUMPShowFailed() { post(kAdConsentCallbackEventUMPShowFailed); }
void AdConsentCallback::adConsentATTDidObtain() { post(kAdConsentCallbackEventATTDidObtain); }

void AdConsentCallback::adConsentUMPDidObtain(UMPStatus status) {
    AppInfo* info = DataManager::sharedAppInfo();
    // Compared before the new status is stored, since afterwards the two would be equal.
    const bool changed = status != info->getUMPStatus();
    info->didUMPConsentObtain(status);
    post(kAdConsentCallbackEventUMPDidObtain);
    // The event goes out for every answer, but the user property is sent only when the answer
    // differs from the stored one.
    if (changed) TAManager::setUserPropertyInt(TAUserProperty::kUserPropertyNameUMPConsent, static_cast<int>(status));
}

extern "C" {

// The Java VM finds these functions by name: package Ads, class AdManager, method
// jniAdVideoDidCache. Renaming either side alone breaks the link, and that shows only when the
// method is called. The platform number is turned into the enum without a range check, so numbers
// without a named value pass through unchanged.
JNIEXPORT void JNICALL Java_Ads_AdManager_jniAdVideoDidCache(JNIEnv*, jclass, jint platform) {
    AdVideoCallback::adVideoDidCache(AdVideoPlatform{platform});
}

JNIEXPORT void JNICALL Java_Ads_AdManager_jniAdVideoDidCacheFailed(JNIEnv*, jclass) {
    AdVideoCallback::adVideoDidCacheFailed();
}

JNIEXPORT void JNICALL Java_Ads_AdManager_jniAdVideoDidShow(JNIEnv*, jclass, jint platform) {
    AdVideoCallback::adVideoDidShow(AdVideoPlatform{platform});
}

JNIEXPORT void JNICALL Java_Ads_AdManager_jniAdVideoDidShowFailed(JNIEnv*, jclass, jint platform) {
    AdVideoCallback::adVideoDidShowFailed(AdVideoPlatform{platform});
}

JNIEXPORT void JNICALL Java_Ads_AdManager_jniAdVideoCompleted(JNIEnv*, jclass, jint platform) {
    AdVideoCallback::adVideoCompleted(AdVideoPlatform{platform});
}

JNIEXPORT void JNICALL Java_Ads_AdManager_jniAdVideoDidDismiss(JNIEnv*, jclass, jint platform) {
    AdVideoCallback::adVideoDidDismiss(AdVideoPlatform{platform});
}

JNIEXPORT void JNICALL Java_Ads_AdManager_jniAdInterstitialDidCache(JNIEnv*, jclass, jint platform) {
    AdInterstitialCallback::adInterstitialDidCache(AdInterstitialPlatform{platform});
}

JNIEXPORT void JNICALL Java_Ads_AdManager_jniAdInterstitialDidShow(JNIEnv*, jclass, jint platform) {
    AdInterstitialCallback::adInterstitialDidShow(AdInterstitialPlatform{platform});
}

JNIEXPORT void JNICALL Java_Ads_AdManager_jniAdInterstitialDidDismiss(JNIEnv*, jclass, jint platform) {
    AdInterstitialCallback::adInterstitialDidDismiss(AdInterstitialPlatform{platform});
}

JNIEXPORT void JNICALL Java_Ads_AdManager_jniAdConsentDidCache(JNIEnv*, jclass) {
    AdConsentCallback::adConsentUMPDidCache();
}

JNIEXPORT void JNICALL Java_Ads_AdManager_jniAdConsentUMPUpdateAlertDidCache(JNIEnv*, jclass) {
    AdConsentCallback::adConsentUMPUpdateAlertDidCache();
}

JNIEXPORT void JNICALL Java_Ads_AdManager_jniAdConsentShowFailed(JNIEnv*, jclass) {
    AdConsentCallback::adConsentUMPShowFailed();
}

// The status number must match the values of UMPStatus, as it is stored and reported just as it
// comes.
JNIEXPORT void JNICALL Java_Ads_AdManager_jniAdConsentDidObtain(JNIEnv*, jclass, jint status) {
    AdConsentCallback::adConsentUMPDidObtain(UMPStatus{status});
}

JNIEXPORT void JNICALL Java_Ads_AdBanner_jniAdBannerWillDisplay(JNIEnv*, jclass, jfloat pixels) {
    // The height comes first so that it is already updated when the event announces the banner.
    AdBannerCallback::adBannerDidGetHeight(pixels);
    AdBannerCallback::adBannerWillDisplay();
}

JNIEXPORT void JNICALL Java_Ads_AdBanner_jniAdBannerWillDismiss(JNIEnv*, jclass) {
    AdBannerCallback::adBannerWillDismiss();
}
}

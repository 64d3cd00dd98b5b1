#pragma once

class Ref;

// All but the failure to load carry a QNNumber with the AdVideoPlatform.
inline constexpr const char* kAdVideoCallbackEventDidCache = "kAdVideoCallbackEventDidCache";
inline constexpr const char* kAdVideoCallbackEventDidCacheFailed = "kAdVideoCallbackEventDidCacheFailed";
inline constexpr const char* kAdVideoCallbackEventDidShow = "kAdVideoCallbackEventDidShow";
inline constexpr const char* kAdVideoCallbackEventDidShowFailed = "kAdVideoCallbackEventDidShowFailed";
// Watched to its end: the reward is earned.
inline constexpr const char* kAdVideoCallbackEventCompleted = "kAdVideoCallbackEventCompleted";
inline constexpr const char* kAdVideoCallbackEventDidDismiss = "kAdVideoCallbackEventDidDismiss";

// The network that a video came from, as the Java layer numbers it.
enum class AdVideoPlatform : int;

// Turns the Java layer's reports about rewarded videos into events, and knows whom they are meant for: every dialog
// that offers a video is a listener while it is on screen, and acts only while it is the latest one.
class AdVideoCallback {
public:
    // Listeners are not retained.
    static void addListener(const Ref* listener);
    static void removeListener(const Ref* listener);
    static bool isLatestListener(const Ref* listener);

    // From AdManager. A video pays once, however often the Java layer reports that it has been watched.
    static void adVideoWillShow();

    static void adVideoDidCache(AdVideoPlatform platform);
    static void adVideoDidCacheFailed();
    static void adVideoDidShow(AdVideoPlatform platform);
    static void adVideoDidShowFailed(AdVideoPlatform platform);
    static void adVideoCompleted(AdVideoPlatform platform);
    static void adVideoDidDismiss(AdVideoPlatform platform);
};

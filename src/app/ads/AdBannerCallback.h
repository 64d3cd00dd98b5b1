#pragma once

inline constexpr const char* kAdBannerCallbackEventWillDisplay = "kAdBannerCallbackEventWillDisplay";
inline constexpr const char* kAdBannerCallbackEventWillDismiss = "kAdBannerCallbackEventWillDismiss";

// Turns the Java layer's reports about the banner into events.
class AdBannerCallback {
public:
    static void adBannerDidGetHeight(float pixels);
    static void adBannerWillDisplay();
    static void adBannerWillDismiss();
};

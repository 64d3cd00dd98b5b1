#pragma once

// Each carries a QNNumber with the AdInterstitialPlatform.
inline constexpr const char* kAdInterstitialCallbackEventDidCache = "kAdInterstitialCallbackEventDidCache";
inline constexpr const char* kAdInterstitialCallbackEventDidShow = "kAdInterstitialCallbackEventDidShow";
inline constexpr const char* kAdInterstitialCallbackEventDidDismiss = "kAdInterstitialCallbackEventDidDismiss";

// The network that an ad came from, as the Java layer numbers it.
enum class AdInterstitialPlatform : int;

// Turns the Java layer's reports about the ads between levels into events.
class AdInterstitialCallback {
public:
    static void adInterstitialDidCache(AdInterstitialPlatform platform);
    static void adInterstitialDidShow(AdInterstitialPlatform platform);
    static void adInterstitialDidDismiss(AdInterstitialPlatform platform);
};

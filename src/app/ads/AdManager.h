#pragma once

#include "app/ads/ATTScenes.h"
#include "app/ads/AdUserANRRate.h"

// Rewarded videos, the ads between levels and the consent to both. The networks live in the Java layer, whose reports
// arrive as the events of AdVideoCallback, AdInterstitialCallback and AdConsentCallback.
//
// A purchase removes the ads between levels; videos stay, since the player asks for them. The flags go to the Java
// layer as they are.
class AdManager {
public:
    // Chooses the network and starts it, once in a run. Whatever needs the ads calls it.
    static void init();
    static bool isInited();
    // Whether the chosen network stalls this player's device too often to be used.
    static bool isAdDisabledForANR();
    static bool isAdDisabled();

    static void prepareInterstitial();
    static bool showInterstitial(bool flag = true);

    static void prepareAdVideo();
    static bool isLoadingAdVideo();
    static bool isAdVideoCached(bool flag = true);
    static bool showAdVideo(bool flag = true);

    static bool isUMPConsentObtainedAndAccepted();
    static bool isUMPConsentObtainedAndRejected();
    static bool isUMPConsentRejectedAndReadyAgain();
    static bool isUMPConsentOptionsRequired();
    static void showUMPConsentOptionsAlert();

    // Android has no prompt about tracking.
    static bool isATTConsentRequired() { return false; }
    static bool isOnlyATTConsentRequired() { return false; }
    static bool isATTConsentRequiredAndMainSceneReady() { return false; }
    static bool showATTConsentAlert(ATTDisplayScene, ATTPreScene) { return false; }

    // For the Java layer.
    static void adANRRateDetected(AdUserANRRate rate);
    static void adANRRateDetectedIronSource(AdUserANRRate rate);
};

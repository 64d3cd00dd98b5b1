package Ads;

import Phone.GameThread;
import Phone.Terminal;

/** Plays ads that nobody has to watch, and pays out their rewards. Nobody is asked for consent. */
public final class AdManager {
    private static final AdSlot video =
        new AdSlot("rewarded video", 3, AdManager::jniAdVideoDidCache, AdManager::jniAdVideoDidShow,
                   AdManager::jniAdVideoCompleted, AdManager::jniAdVideoDidDismiss);
    private static final AdSlot interstitial =
        new AdSlot("short ad", 2, AdManager::jniAdInterstitialDidCache, AdManager::jniAdInterstitialDidShow,
                   AdManager::jniAdInterstitialDidDismiss);
    private static int network;

    private AdManager() {}

    public static void staticInit(int mediation, int notRespondingClass, int fill, boolean consentDisabled,
                                  boolean autoCacheDisabled, boolean bannerEnabled, boolean valueEnabled) {
        network = mediation;
        if (autoCacheDisabled) return;
        video.loadAhead(network);
        interstitial.loadAhead(network);
    }

    public static boolean staticIsSupportAdmobMediation() { return true; }

    public static boolean staticIsSupportAdConsent() { return true; }

    public static boolean isAdDisable() { return false; }

    public static void staticPrepareInterstitial(boolean musicOff) { interstitial.load(network); }

    public static boolean staticShowInterstitial(boolean musicOff, boolean flag) { return interstitial.play(network); }

    public static boolean staticIsAdVideoCached(boolean flag) { return video.isLoaded(); }

    public static boolean staticIsLoadingAdVideo() { return video.isLoading(); }

    public static void staticPrepareAdVideo(boolean musicOff) { video.load(network); }

    public static boolean staticShowAdVideo(boolean musicOff, boolean flag) { return video.play(network); }

    public static boolean staticIsConsentObtainedAndAccepted() { return false; }

    public static boolean staticIsConsentObtainedAndRejected() { return false; }

    public static boolean staticIsConsentRejectedAndReadyAgain() { return false; }

    public static boolean staticIsConsentOptionsRequired() { return false; }

    public static void staticShowConsentOptionsAlert() {
        Terminal.say("ads", "There is nothing to consent to");
        GameThread.after(0, AdManager::jniAdConsentShowFailed);
    }

    public static native void jniAdVideoDidCache(int network);
    public static native void jniAdVideoDidCacheFailed();
    public static native void jniAdVideoDidShow(int network);
    public static native void jniAdVideoDidShowFailed(int network);
    public static native void jniAdVideoCompleted(int network);
    public static native void jniAdVideoDidDismiss(int network);
    public static native void jniAdInterstitialDidCache(int network);
    public static native void jniAdInterstitialDidShow(int network);
    public static native void jniAdInterstitialDidDismiss(int network);
    public static native void jniAdANRRateDetected(int notRespondingClass);
    public static native void jniAdANRRateDetectedIronSource(int notRespondingClass);
    public static native void jniAdConsentDidCache();
    public static native void jniAdConsentUMPUpdateAlertDidCache();
    public static native void jniAdConsentShowFailed();
    public static native void jniAdConsentDidObtain(int status);
}

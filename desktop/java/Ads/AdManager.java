package Ads;

import Phone.GameThread;
import Phone.Memory;
import Phone.Terminal;
import java.util.function.IntConsumer;

/**
 * Plays ads that nobody has to watch, and pays out their rewards. System properties change that:
 *
 * <ul>
 * <li>"video" and "interstitial": see AdSlot
 * <li>"ads": "off" disables them, "no-admob" and "no-consent" take that support away
 * <li>"consent": "rejected", "ask-again" for a refusal that is old enough, or "unknown"; it is given otherwise
 * <li>"consent.options": "required" offers the form in the settings, "fail" keeps it from opening
 * </ul>
 */
public final class AdManager {
    private static final int CONSENT_ACCEPTED = 1;
    private static final IntConsumer UNREPORTED = network -> {};

    private static final class State {
        final AdSlot video = new AdSlot(
            "video", new AdSlot.Reports(AdManager::jniAdVideoDidCache, network -> jniAdVideoDidCacheFailed(),
                                        AdManager::jniAdVideoDidShow, AdManager::jniAdVideoDidShowFailed,
                                        AdManager::jniAdVideoCompleted, AdManager::jniAdVideoDidDismiss));
        final AdSlot interstitial = new AdSlot(
            "interstitial", new AdSlot.Reports(AdManager::jniAdInterstitialDidCache, UNREPORTED,
                                               AdManager::jniAdInterstitialDidShow, UNREPORTED, UNREPORTED,
                                               AdManager::jniAdInterstitialDidDismiss));
        int network;
        String consent;
    }

    private AdManager() {}

    public static void staticInit(int mediation, int notRespondingClass, int fill, boolean consentDisabled,
                                  boolean autoCacheDisabled, boolean bannerEnabled, boolean valueEnabled) {
        Terminal.say("ads", "Starting with %d %d %d %b %b %b %b".formatted(mediation, notRespondingClass, fill,
                     consentDisabled, autoCacheDisabled, bannerEnabled, valueEnabled));
        state().network = mediation;
        if (autoCacheDisabled) return;
        state().video.loadAhead(mediation);
        state().interstitial.loadAhead(mediation);
    }

    public static boolean staticIsSupportAdmobMediation() { return !is("ads", "no-admob"); }

    public static boolean staticIsSupportAdConsent() { return !is("ads", "no-consent"); }

    public static boolean isAdDisable() { return is("ads", "off"); }

    public static void staticPrepareInterstitial(boolean musicOff) { state().interstitial.load(state().network); }

    public static boolean staticShowInterstitial(boolean musicOff, boolean flag) {
        return state().interstitial.play(state().network);
    }

    public static boolean staticIsAdVideoCached(boolean flag) { return state().video.isLoaded(); }

    public static boolean staticIsLoadingAdVideo() { return state().video.isLoading(); }

    public static void staticPrepareAdVideo(boolean musicOff) { state().video.load(state().network); }

    public static boolean staticShowAdVideo(boolean musicOff, boolean flag) {
        return state().video.play(state().network);
    }

    public static boolean staticIsConsentObtainedAndAccepted() { return consent().equals("accepted"); }

    public static boolean staticIsConsentObtainedAndRejected() {
        return consent().equals("rejected") || staticIsConsentRejectedAndReadyAgain();
    }

    public static boolean staticIsConsentRejectedAndReadyAgain() { return consent().equals("ask-again"); }

    public static boolean staticIsConsentOptionsRequired() { return is("consent.options", "required"); }

    /** The player agrees. */
    public static void staticShowConsentOptionsAlert() {
        Terminal.say("ads", "Showing the consent form");
        if (is("consent.options", "fail")) {
            GameThread.after(0, AdManager::jniAdConsentShowFailed);
            return;
        }
        GameThread.after(0, () -> {
            state().consent = "accepted";
            jniAdConsentDidObtain(CONSENT_ACCEPTED);
        });
    }

    private static String consent() {
        return state().consent != null ? state().consent : System.getProperty("consent", "accepted");
    }

    private static boolean is(String property, String value) { return value.equals(System.getProperty(property)); }

    private static State state() { return Memory.of(State.class, State::new); }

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

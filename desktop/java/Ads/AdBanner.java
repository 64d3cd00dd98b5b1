package Ads;

import Phone.GameThread;
import Phone.Memory;

/** A banner without a picture. It takes no room, unless the system property "banner.height" names some pixels. */
public final class AdBanner {
    private static final class State {
        boolean displaying;
    }

    private AdBanner() {}

    public static void staticShowBanner() {
        if (state().displaying) return;
        state().displaying = true;
        GameThread.after(0, () -> jniAdBannerWillDisplay(Integer.getInteger("banner.height", 0)));
    }

    public static void staticDismissBanner() {
        if (!state().displaying) return;
        state().displaying = false;
        GameThread.after(0, AdBanner::jniAdBannerWillDismiss);
    }

    public static boolean staticIsBannerDisplaying() { return state().displaying; }

    private static State state() { return Memory.of(State.class, State::new); }

    public static native void jniAdBannerWillDisplay(float height);
    public static native void jniAdBannerWillDismiss();
}

package Ads;

import Phone.GameThread;

/** A banner without a picture, which therefore takes no room. */
public final class AdBanner {
    private static final float HEIGHT = 0;

    private static boolean displaying;

    private AdBanner() {}

    public static void staticShowBanner() {
        if (displaying) return;
        displaying = true;
        GameThread.after(0, () -> jniAdBannerWillDisplay(HEIGHT));
    }

    public static void staticDismissBanner() {
        if (!displaying) return;
        displaying = false;
        GameThread.after(0, AdBanner::jniAdBannerWillDismiss);
    }

    public static boolean staticIsBannerDisplaying() { return displaying; }

    public static native void jniAdBannerWillDisplay(float height);
    public static native void jniAdBannerWillDismiss();
}

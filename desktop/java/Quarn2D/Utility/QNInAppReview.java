package Quarn2D.Utility;

import Phone.GameThread;
import Phone.Terminal;

/** Asks for a review, and is content without one. With the system property "review" at "none" it cannot ask. */
public final class QNInAppReview {
    private static final double READING_SECONDS = 1;

    private QNInAppReview() {}

    public static boolean isSupportInAppReview() { return !"none".equals(System.getProperty("review")); }

    public static void prepare() {}

    public static boolean tryToShow() {
        Terminal.say("store", "Do you like the game?");
        GameThread.after(READING_SECONDS, QNInAppReview::jniInAppReviewCompleted);
        return true;
    }

    public static native void jniInAppReviewCompleted();
}

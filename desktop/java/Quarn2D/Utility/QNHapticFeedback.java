package Quarn2D.Utility;

import Phone.Terminal;

public final class QNHapticFeedback {
    private QNHapticFeedback() {}

    public static boolean isAvailable() { return true; }

    public static void hapticOccurred(int style) { Terminal.say("haptics", "A pulse of style " + style); }
}

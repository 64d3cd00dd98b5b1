package Quarn2D.Utility;

import Phone.GameThread;
import Phone.Terminal;

/** Shows alerts on the terminal and presses their first button. */
public final class QNSystemAlertHelper {
    private static final double READING_SECONDS = 1;

    private QNSystemAlertHelper() {}

    public static void showAlert(int alert, String title, String message, String[] buttons) {
        Terminal.say("alert", title + ": " + message + " [" + String.join("] [", buttons) + "]");
        GameThread.after(READING_SECONDS, () -> jniAlertCallback(alert, 0));
    }

    public static native void jniAlertCallback(int alert, int button);
}

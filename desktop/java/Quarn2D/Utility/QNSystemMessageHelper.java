package Quarn2D.Utility;

import Phone.Terminal;

public final class QNSystemMessageHelper {
    private QNSystemMessageHelper() {}

    public static void showMessage(String message) { Terminal.say("message", message); }
}

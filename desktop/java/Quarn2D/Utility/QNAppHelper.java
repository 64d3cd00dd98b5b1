package Quarn2D.Utility;

import Phone.Browser;
import Phone.GameThread;
import Phone.Terminal;
import java.net.URLEncoder;
import java.nio.charset.StandardCharsets;

/** The application and its neighbours on the phone, of which there are none here. */
public final class QNAppHelper {
    private static final String NAME = "Oakhallow";
    private static final String VERSION = "2.5.0";

    private QNAppHelper() {}

    /** The system property "version" names another. */
    public static String getAppVersion() { return System.getProperty("version", VERSION); }

    public static String getAppName() { return NAME; }

    public static void openInAppUrl(String address) { Browser.open(address); }

    public static void showContactEmail(String address, String subject, String body) {
        Browser.open("mailto:" + address + "?subject=" + encoded(subject) + "&body=" + encoded(body));
    }

    public static void exitGame() { GameThread.after(0, QNAppHelper::jniExitGame); }

    public static boolean isInstalledApp(String application) { return false; }

    public static void openInstalledApp(String application) {
        Terminal.say("phone", application + " is not installed");
    }

    public static void showStoreRate() { Terminal.say("store", "Rate " + NAME); }

    public static void showStore(String application, String market) {
        Terminal.say("store", "The page of " + application);
    }

    public static void showAppStore() { Terminal.say("store", "The page of " + NAME); }

    private static String encoded(String text) {
        return URLEncoder.encode(text, StandardCharsets.UTF_8).replace("+", "%20");
    }

    public static native void jniExitGame();
}

package Quarn2D.Utility;

import java.util.ArrayList;
import java.util.HashMap;
import java.util.List;
import java.util.Locale;
import java.util.Map;

/** Remembers what the game asks of the phone, and answers what a test has told it to. */
class RecordedPhone {
    private static final List<String> requests = new ArrayList<>();
    private static final Map<String, String> answers = new HashMap<>();

    /** What was asked for since the last call. */
    static String[] takeRequests() {
        String[] taken = requests.toArray(new String[0]);
        requests.clear();
        return taken;
    }

    static void setAnswer(String request, String answer) {
        answers.put(request, answer);
    }

    static void setLanguage(String tag) {
        Locale.setDefault(Locale.forLanguageTag(tag));
    }

    static void hear(String request, Object... arguments) {
        StringBuilder line = new StringBuilder(request);
        for (Object argument : arguments) line.append('|').append(argument);
        requests.add(line.toString());
    }

    static String ask(String request, Object... arguments) {
        hear(request, arguments);
        return answers.get(request);
    }

    static boolean confirm(String request, Object... arguments) {
        return Boolean.parseBoolean(ask(request, arguments));
    }
}

class QNAppHelper {
    static String getAppVersion() { return "2.0"; }
    static String getAppName() { return "Oakhallow"; }
    static void openInAppUrl(String address) { RecordedPhone.hear("openInAppUrl", address); }
    static void showStoreRate() { RecordedPhone.hear("showStoreRate"); }
    static void showContactEmail(String address, String subject, String body) {
        RecordedPhone.hear("showContactEmail", address, subject, body);
    }
    static void exitGame() { RecordedPhone.hear("exitGame"); }
    static boolean isInstalledApp(String application) { return RecordedPhone.confirm("isInstalledApp", application); }
    static void openInstalledApp(String application) { RecordedPhone.hear("openInstalledApp", application); }
    static void showStore(String application, String market) { RecordedPhone.hear("showStore", application, market); }
    static void showAppStore() { RecordedPhone.hear("showAppStore"); }
}

class QNHapticFeedback {
    static boolean isAvailable() { return RecordedPhone.confirm("isAvailable"); }
    static void hapticOccurred(int style) { RecordedPhone.hear("hapticOccurred", style); }
}

class QNInAppReview {
    static boolean isSupportInAppReview() { return RecordedPhone.confirm("isSupportInAppReview"); }
    static void prepare() { RecordedPhone.hear("prepare"); }
    static boolean tryToShow() { return RecordedPhone.confirm("tryToShow"); }
}

class QNSystemAlertHelper {
    static void showAlert(int alert, String title, String message, String[] buttons) {
        RecordedPhone.hear("showAlert", alert, title, message, String.join(",", buttons));
    }
}

class QNSystemMessageHelper {
    static void showMessage(String message) { RecordedPhone.hear("showMessage", message); }
}

class QNDeviceHelper {
    static boolean isChineseTraditionalSystem() { return RecordedPhone.confirm("isChineseTraditionalSystem"); }
    static boolean isAndroidCutoutEnabled() { return RecordedPhone.confirm("isAndroidCutoutEnabled"); }
    static float getDeviceFPS() { return 90; }

    /** Four numbers with commas between them, or null. */
    static int[] getSafeInsets() {
        String insets = RecordedPhone.ask("getSafeInsets");
        if (insets == null) return null;
        return java.util.Arrays.stream(insets.split(",")).mapToInt(Integer::parseInt).toArray();
    }
}

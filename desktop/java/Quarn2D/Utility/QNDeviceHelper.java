package Quarn2D.Utility;

import java.util.Arrays;
import java.util.Locale;
import java.util.Set;

/** The screen. The property "insets" gives it a cut-out: pixels from the bottom, left, right and top, as "0,90,0,0". */
public final class QNDeviceHelper {
    private static final Set<String> TRADITIONAL_COUNTRIES = Set.of("TW", "HK", "MO");
    private static final float FRAMES_PER_SECOND = 60;

    private QNDeviceHelper() {}

    public static boolean isChineseTraditionalSystem() {
        Locale locale = Locale.getDefault();
        if (!locale.getLanguage().equals("zh")) return false;
        return locale.getScript().equals("Hant") || TRADITIONAL_COUNTRIES.contains(locale.getCountry());
    }

    public static boolean isAndroidCutoutEnabled() { return !System.getProperty("insets", "").isEmpty(); }

    public static int[] getSafeInsets() {
        if (!isAndroidCutoutEnabled()) return new int[4];
        return Arrays.stream(System.getProperty("insets").split(",")).mapToInt(Integer::parseInt).toArray();
    }

    public static float getDeviceFPS() { return FRAMES_PER_SECOND; }
}

package Quarn2D.Utility;

import java.util.Locale;
import java.util.Set;

/** A screen without a cut-out. */
public final class QNDeviceHelper {
    private static final Set<String> TRADITIONAL_COUNTRIES = Set.of("TW", "HK", "MO");
    private static final float FRAMES_PER_SECOND = 60;

    private QNDeviceHelper() {}

    public static boolean isChineseTraditionalSystem() {
        Locale locale = Locale.getDefault();
        if (!locale.getLanguage().equals("zh")) return false;
        return locale.getScript().equals("Hant") || TRADITIONAL_COUNTRIES.contains(locale.getCountry());
    }

    public static boolean isAndroidCutoutEnabled() { return false; }

    public static int[] getSafeInsets() { return new int[4]; }

    public static float getDeviceFPS() { return FRAMES_PER_SECOND; }
}

package Analysis.Firebase;

import java.util.Map;

/**
 * Remote values without a server: only those that an application brings along can be read. No fetch ever completes, so
 * that the game goes by its built-in values.
 */
public final class FirebaseConfig {
    private static final Map<String, Long> numbers = Map.of("ad_mediation", 1L);

    private FirebaseConfig() {}

    public static void update() {}

    public static String getStringForKey(String key) {
        return numbers.containsKey(key) ? numbers.get(key).toString() : "";
    }

    public static boolean getBoolForKey(String key) { return getLongForKey(key) != 0; }

    public static long getLongForKey(String key) { return numbers.getOrDefault(key, 0L); }

    public static double getDoubleForKey(String key) { return getLongForKey(key); }

    public static native void jniFirebaseConfigUpdateCompleted(boolean succeeded);
}

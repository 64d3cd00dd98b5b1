package Phone;

import java.util.HashSet;
import java.util.Locale;
import java.util.Set;

/** Sets the system properties that steer the phone's services, and the phone's language, from the native side. */
public final class Settings {
    private static final Set<String> changed = new HashSet<>();

    private Settings() {}

    public static void set(String name, String value) {
        changed.add(name);
        System.setProperty(name, value);
    }

    /** Clears all that have been set here. */
    public static void clear() {
        changed.forEach(System::clearProperty);
        changed.clear();
    }

    /** Such as "fr" or "zh-TW". */
    public static void setLanguage(String tag) { Locale.setDefault(Locale.forLanguageTag(tag)); }
}

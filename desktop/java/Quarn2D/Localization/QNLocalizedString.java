package Quarn2D.Localization;

/** The game's texts. */
public final class QNLocalizedString {
    private QNLocalizedString() {}

    public static native String jniGetLocalizedString(String key, String table);
}

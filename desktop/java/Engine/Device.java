package Engine;

import Phone.Browser;
import Phone.Folders;
import Phone.Keyboard;
import java.util.Locale;

/** What the engine asks of the device. */
public final class Device {
    private Device() {}

    public static boolean openUrl(String address) { return Browser.open(address); }

    public static String getLanguage() { return Locale.getDefault().getLanguage(); }

    public static String getWritableFolder() { return Folders.saves(); }

    public static String getPackageFolder() { return Folders.gamePackage(); }

    public static void openKeyboard(String text, int maxLength) { Keyboard.open(text, maxLength); }

    public static void closeKeyboard() { Keyboard.close(); }
}

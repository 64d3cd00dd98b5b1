package Phone;

import java.io.IOException;
import java.lang.ProcessBuilder.Redirect;
import java.util.List;

/** Opens addresses with the program that the desktop has for them. */
public final class Browser {
    private static final List<String> KINDS = List.of("https://", "http://", "mailto:");

    private Browser() {}

    /** False when there is no such program. The address is on the terminal in any case. */
    public static boolean open(String address) {
        Terminal.say("browser", address);
        if (KINDS.stream().noneMatch(address::startsWith) || !hasDisplay() || Terminal.isKept()) return false;
        try {
            new ProcessBuilder("xdg-open", address)
                .redirectOutput(Redirect.DISCARD)
                .redirectError(Redirect.DISCARD)
                .start();
            return true;
        } catch (IOException error) {
            return false;
        }
    }

    private static boolean hasDisplay() {
        return System.getenv("DISPLAY") != null || System.getenv("WAYLAND_DISPLAY") != null;
    }
}

package Phone;

import java.util.ArrayList;
import java.util.List;

/** Where a desktop player reads what a phone would show or do. */
public final class Terminal {
    private static final List<String> kept = new ArrayList<>();

    private Terminal() {}

    /** With the system property "terminal" at "keep", the line waits to be taken instead. */
    public static synchronized void say(String service, String text) {
        String line = "[" + service + "] " + text;
        if (isKept()) {
            kept.add(line);
        } else {
            System.out.println(line);
        }
    }

    /** Then a test is playing, and nobody sits at the desktop. */
    static boolean isKept() { return "keep".equals(System.getProperty("terminal")); }

    public static synchronized String[] take() {
        String[] lines = kept.toArray(new String[0]);
        kept.clear();
        return lines;
    }
}

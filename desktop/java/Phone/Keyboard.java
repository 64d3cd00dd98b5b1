package Phone;

import Engine.GameView;

/** Edits one line of text for the game, with the keys that the desktop program hands on. */
public final class Keyboard {
    private static final StringBuilder text = new StringBuilder();
    private static int maxLength;
    private static boolean open;

    private Keyboard() {}

    public static void open(String start, int longest) {
        text.setLength(0);
        text.append(start);
        maxLength = longest;
        open = true;
    }

    public static void close() { open = false; }

    public static boolean isOpen() { return open; }

    /** What goes beyond the longest text is dropped. */
    public static void type(String typed) {
        int room = maxLength - text.codePointCount(0, text.length());
        typed.codePoints().limit(Math.max(room, 0)).forEach(text::appendCodePoint);
        GameView.textChanged(text.toString());
    }

    public static void erase() {
        if (text.isEmpty()) return;
        text.setLength(text.offsetByCodePoints(text.length(), -1));
        GameView.textChanged(text.toString());
    }

    public static void finish(boolean byReturnKey) {
        open = false;
        GameView.textEnded(byReturnKey);
    }
}

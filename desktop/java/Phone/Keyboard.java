package Phone;

import Engine.GameView;

/** Edits one line of text for the game, with the keys that the desktop program hands on. */
public final class Keyboard {
    private final StringBuilder text = new StringBuilder();
    private int maxLength;
    private boolean open;

    private Keyboard() {}

    public static void open(String start, int longest) {
        Keyboard keyboard = shared();
        keyboard.text.setLength(0);
        keyboard.text.append(start);
        keyboard.maxLength = longest;
        keyboard.open = true;
    }

    public static void close() { shared().open = false; }

    public static boolean isOpen() { return shared().open; }

    /** What goes beyond the longest text is dropped. */
    public static void type(String typed) {
        StringBuilder text = shared().text;
        int room = shared().maxLength - text.codePointCount(0, text.length());
        typed.codePoints().limit(Math.max(room, 0)).forEach(text::appendCodePoint);
        GameView.textChanged(text.toString());
    }

    public static void erase() {
        StringBuilder text = shared().text;
        if (text.isEmpty()) return;
        text.setLength(text.offsetByCodePoints(text.length(), -1));
        GameView.textChanged(text.toString());
    }

    public static void finish(boolean byReturnKey) {
        close();
        GameView.textEnded(byReturnKey);
    }

    private static Keyboard shared() { return Memory.of(Keyboard.class, Keyboard::new); }
}

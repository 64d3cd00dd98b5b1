package Engine;

/** Tells the game's library what happens to its surface, on the thread that draws. */
public final class GameView {
    private static boolean loaded;

    private GameView() {}

    /** Makes the application. A process loads its library only once, but may run one game after the other. */
    public static boolean load(String library) {
        if (loaded) {
            createdAgain();
        } else {
            System.load(library);
        }
        loaded = true;
        return true;
    }

    private static native void createdAgain();

    /** The bits of red, green, blue, alpha, depth and stencil that the surface needs. */
    public static native int[] getContextAttributes();
    public static native void surfaceCreated();
    public static native void surfaceChanged(int width, int height);

    /** False when there is nothing new to show. */
    public static native boolean drawFrame();

    /** Places are in pixels from the top left. */
    public static native void touchBegan(int finger, float x, float y);
    public static native void touchMoved(int finger, float x, float y);
    public static native void touchEnded(int finger, float x, float y);
    public static native void touchCancelled(int finger, float x, float y);
    public static native void keyChanged(int code, boolean pressed);
    public static native void textChanged(String text);
    public static native void textEnded(boolean byReturnKey);
    public static native void enteredBackground();
    public static native void enteringForeground();
    public static native void destroyed();
}

package Sound;

/** Silences the game while something else has the player's ear. */
public final class SoundEngine {
    private SoundEngine() {}

    public static native void jniResignActive();
    public static native void jniResumeActvie();
}

package Ads;

import Phone.GameThread;
import Phone.Terminal;
import Sound.SoundEngine;
import java.util.function.IntConsumer;

/** One kind of full-screen ad: it is loaded, and played for a moment. Reports name the network that it came from. */
final class AdSlot {
    private static final double LOADING_SECONDS = 1;

    private final String name;
    private final double length;
    private final IntConsumer cached;
    private final IntConsumer shown;
    private final IntConsumer[] over;
    private boolean loadingAhead;
    private boolean loading;
    private boolean loaded;

    AdSlot(String name, double length, IntConsumer cached, IntConsumer shown, IntConsumer... over) {
        this.name = name;
        this.length = length;
        this.cached = cached;
        this.shown = shown;
        this.over = over;
    }

    boolean isLoading() { return loading; }

    boolean isLoaded() { return loaded; }

    /** From now on the next one is loaded as soon as one has been played. */
    void loadAhead(int network) {
        loadingAhead = true;
        load(network);
    }

    void load(int network) {
        if (loading || loaded) return;
        loading = true;
        GameThread.after(LOADING_SECONDS, () -> {
            loading = false;
            loaded = true;
            cached.accept(network);
        });
    }

    /** False when none is loaded. */
    boolean play(int network) {
        if (!loaded) return false;
        loaded = false;
        Terminal.say("ads", "A " + name + " plays for " + (int)length + " s");
        GameThread.after(0, SoundEngine::jniResignActive);
        GameThread.after(0, () -> shown.accept(network));
        for (IntConsumer report : over) GameThread.after(length, () -> report.accept(network));
        GameThread.after(length, SoundEngine::jniResumeActvie);
        if (loadingAhead) GameThread.after(length, () -> load(network));
        return true;
    }
}

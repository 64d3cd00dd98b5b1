package Ads;

import Phone.GameThread;
import Phone.Terminal;
import Sound.SoundEngine;
import java.util.function.IntConsumer;

/**
 * One kind of full-screen ad: it is loaded, and played for a moment. Its system property changes how that goes:
 *
 * <ul>
 * <li>"none": there is none to be had; "slow": loading takes a while
 * <li>"refuse": it does not start; "fail": it is reported to have failed
 * <li>"close": the player closes it early; "silent": nothing is ever heard of it again
 * </ul>
 */
final class AdSlot {
    /** Each names the network that the ad came from. */
    record Reports(IntConsumer cached, IntConsumer notCached, IntConsumer shown, IntConsumer notShown,
                   IntConsumer completed, IntConsumer dismissed) {}

    private static final double SLOW_LOADING_SECONDS = 10;
    private static final double PLAYING_SECONDS = 1;

    private final String property;
    private final Reports reports;
    private boolean loadingAhead;
    private boolean loading;
    private boolean loaded;

    AdSlot(String property, Reports reports) {
        this.property = property;
        this.reports = reports;
    }

    boolean isLoading() { return loading; }

    boolean isLoaded() { return loaded && !goes("none"); }

    /** From now on the next one is loaded as soon as one has been played. */
    void loadAhead(int network) {
        loadingAhead = true;
        load(network);
    }

    void load(int network) {
        if (loading || isLoaded()) return;
        loading = true;
        GameThread.after(goes("slow") ? SLOW_LOADING_SECONDS : 0, () -> {
            loading = false;
            loaded = !goes("none");
            (loaded ? reports.cached() : reports.notCached()).accept(network);
        });
    }

    /** False when it does not start. */
    boolean play(int network) {
        if (!isLoaded() || goes("refuse")) return false;
        Terminal.say("ads", "Playing the " + property);
        if (goes("silent")) return true;
        if (goes("fail")) {
            GameThread.after(0, () -> reports.notShown().accept(network));
            return true;
        }
        loaded = false;
        boolean watched = !goes("close");
        GameThread.after(0, () -> begin(network));
        GameThread.after(PLAYING_SECONDS, () -> end(network, watched));
        return true;
    }

    private void begin(int network) {
        SoundEngine.jniResignActive();
        reports.shown().accept(network);
    }

    private void end(int network, boolean watched) {
        if (watched) reports.completed().accept(network);
        reports.dismissed().accept(network);
        SoundEngine.jniResumeActvie();
        if (loadingAhead) load(network);
    }

    private boolean goes(String how) { return how.equals(System.getProperty(property)); }
}

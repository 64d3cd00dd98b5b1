package AssetKit;

import Phone.Folders;
import Phone.GameThread;
import Phone.Memory;
import Phone.Terminal;
import java.io.IOException;
import java.nio.file.Files;
import java.nio.file.Path;
import java.util.ArrayList;
import java.util.List;
import java.util.stream.Stream;

/**
 * Delivers the packs that lie in the folder of the build. A delivered pack is a link to that folder, and is still there
 * at the next start. The system property "pack" changes how a download goes: "fail" ends it with the error number in
 * "pack.error", "confirm" waits for the player's leave, and "silent" never gets under way.
 */
public final class QNAssetManager {
    private static final double STEP_SECONDS = 0.25;
    private static final int STEPS = 4;

    private static final int DOWNLOADING = 2;
    private static final int FAILED = 4;
    private static final int WAITING_FOR_CONFIRMATION = 7;
    private static final int READY = 8;
    private static final int NO_ERROR = 0;
    private static final int PACK_UNAVAILABLE = -2;
    private static final int NETWORK_ERROR = -6;

    private static final class State {
        final List<String> unconfirmed = new ArrayList<>();
    }

    private QNAssetManager() {}

    /** Empty until the pack has been delivered. */
    public static String getAssetPackReadyLocation(String name) {
        Path pack = Folders.deliveredPacks().resolve(name);
        return Files.isDirectory(pack) ? Folders.ending(pack) : "";
    }

    public static void requestAssetPack(String name, boolean silent) {
        Terminal.say("packs", "Asked for " + name + (silent ? ", silently" : ""));
        switch (System.getProperty("pack", "")) {
            case "fail" -> fail(name, Integer.getInteger("pack.error", NETWORK_ERROR));
            case "confirm" -> awaitConfirmation(name);
            case "silent" -> {}
            default -> download(name);
        }
    }

    /** Nothing is slow enough here to be done more quietly. */
    public static void updateSilenceMode(String name, boolean silent) {
        Terminal.say("packs", (silent ? "Nobody waits for " : "The player waits for ") + name);
    }

    /** The player agrees. */
    public static void tryToShowConfirmationDialog() {
        Terminal.say("packs", "Asking for leave to download");
        state().unconfirmed.forEach(QNAssetManager::download);
        state().unconfirmed.clear();
    }

    private static void awaitConfirmation(String name) {
        state().unconfirmed.add(name);
        GameThread.after(0, () -> jniCallbackAssetUpdated(name, WAITING_FOR_CONFIRMATION, 0, 0, NO_ERROR));
    }

    private static void fail(String name, int error) {
        GameThread.after(STEP_SECONDS, () -> jniCallbackAssetUpdated(name, FAILED, 0, 0, error));
    }

    private static void download(String name) {
        Path pack = Folders.offeredPacks().resolve(name);
        if (!Files.isDirectory(pack)) {
            Terminal.say("packs", "There is no pack " + name);
            fail(name, PACK_UNAVAILABLE);
            return;
        }
        long total = size(pack);
        GameThread.after(0, () -> jniCallbackAssetDidLoadInfo(name, total, 0));
        for (int step = 1; step < STEPS; ++step) {
            long loaded = total * step / STEPS;
            GameThread.after(STEP_SECONDS * step,
                             () -> jniCallbackAssetUpdated(name, DOWNLOADING, total, loaded, NO_ERROR));
        }
        GameThread.after(STEP_SECONDS * STEPS, () -> {
            deliver(name, pack);
            jniCallbackAssetCompleted(name, getAssetPackReadyLocation(name), READY, total, total);
        });
    }

    private static State state() { return Memory.of(State.class, State::new); }

    private static void deliver(String name, Path pack) {
        try {
            Path place = Folders.deliveredPacks().resolve(name);
            if (Files.isSymbolicLink(place)) Files.delete(place);
            Files.createSymbolicLink(place, pack);
        } catch (IOException error) {
            Terminal.say("packs", "cannot deliver " + name + ": " + error);
        }
    }

    private static long size(Path folder) {
        try (Stream<Path> files = Files.walk(folder)) {
            return files.filter(Files::isRegularFile).mapToLong(file -> file.toFile().length()).sum();
        } catch (IOException error) {
            return 0;
        }
    }

    public static native void jniCallbackAssetDidLoadInfo(String name, long total, long loaded);
    public static native void jniCallbackAssetUpdated(String name, int status, long total, long loaded, int error);
    public static native void jniCallbackAssetCompleted(String name, String folder, int status, long total,
                                                        long loaded);
}

package Phone;

import java.io.IOException;
import java.nio.file.Files;
import java.nio.file.Path;
import java.util.Optional;

/** The folders that stand for the phone's storage. Those handed out end in "/". */
public final class Folders {
    private static final String NAME = "oakhallow";

    private Folders() {}

    /** What comes with the application. */
    public static String gamePackage() { return ending(built().resolve("package")); }

    /** The player's own files, which outlive every build. The system property "game.saves" names another folder. */
    public static String saves() { return ending(made(savesFolder())); }

    /** Packs that the store could deliver. The system property "game.packs" names another folder. */
    public static Path offeredPacks() { return built().resolve(System.getProperty("game.packs", "packs")); }

    /** Packs that it has delivered. */
    public static Path deliveredPacks() { return made(savesFolder().resolve("packs")); }

    public static String ending(Path folder) { return folder + "/"; }

    private static Path built() { return Path.of(System.getProperty("game.folder", ".")).toAbsolutePath(); }

    private static Path savesFolder() {
        String chosen = System.getProperty("game.saves");
        return chosen != null ? Path.of(chosen).toAbsolutePath() : personal().resolve("saves");
    }

    private static Path personal() {
        return chosen("XDG_DATA_HOME").orElseGet(() -> home().resolve(".local/share")).resolve(NAME);
    }

    /** The machine itself only knows the home of the account. */
    private static Path home() { return chosen("HOME").orElseGet(() -> Path.of(System.getProperty("user.home"))); }

    private static Optional<Path> chosen(String variable) {
        return Optional.ofNullable(System.getenv(variable)).map(Path::of).filter(Path::isAbsolute);
    }

    private static Path made(Path folder) {
        try {
            return Files.createDirectories(folder);
        } catch (IOException error) {
            Terminal.say("phone", "cannot make the folder " + folder);
            return folder;
        }
    }
}

package Quarn2D.Date;

import java.io.IOException;
import java.nio.file.Files;
import java.nio.file.Path;

/** A clock that nobody can set. */
public final class QNDateBoot {
    private static final Path UPTIME = Path.of("/proc/uptime");

    private QNDateBoot() {}

    /** Seconds since the machine has started, its sleep included; negative when that is unknown. */
    public static double getSystemRealUpTime() {
        try {
            return Double.parseDouble(Files.readString(UPTIME).split(" ")[0]);
        } catch (IOException | NumberFormatException error) {
            return -1;
        }
    }
}

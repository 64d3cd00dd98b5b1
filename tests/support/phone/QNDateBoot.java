package Quarn2D.Date;

/** A boot clock that a test sets. */
class QNDateBoot {
    private static double seconds = 1000;

    static void set(double value) {
        seconds = value;
    }

    static double getSystemRealUpTime() {
        return seconds;
    }
}

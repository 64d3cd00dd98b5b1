package Phone;

import java.util.Comparator;
import java.util.HashSet;
import java.util.PriorityQueue;
import java.util.Set;

/**
 * Brings the answers of the phone's services to the game: on its own thread, between two frames, in the order in which
 * they fall due. Time is that of the frames, so that a stepped game finds its services in step.
 */
public final class GameThread {
    private record Answer(double due, long number, Runnable action) {}

    private static final PriorityQueue<Answer> answers =
        new PriorityQueue<>(Comparator.comparingDouble(Answer::due).thenComparingLong(Answer::number));
    private static final Set<String> missing = new HashSet<>();
    private static double now;
    private static long count;

    private GameThread() {}

    public static synchronized void after(double seconds, Runnable action) {
        answers.add(new Answer(now + seconds, count++, action));
    }

    /** Called before each frame. */
    public static void passTime(double seconds) {
        synchronized (GameThread.class) { now += seconds; }
        for (Answer next = takeDue(); next != null; next = takeDue()) tell(next.action());
    }

    private static synchronized Answer takeDue() {
        Answer next = answers.peek();
        return next != null && next.due() <= now ? answers.poll() : null;
    }

    /** A library that does not take a report yet simply misses it. */
    private static void tell(Runnable action) {
        try {
            action.run();
        } catch (UnsatisfiedLinkError error) {
            if (missing.add(error.getMessage())) Terminal.say("phone", "the game does not take " + error.getMessage());
        }
    }
}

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

    private static final class Schedule {
        final PriorityQueue<Answer> answers =
            new PriorityQueue<>(Comparator.comparingDouble(Answer::due).thenComparingLong(Answer::number));
        double now;
        long count;
    }

    private static final Set<String> missing = new HashSet<>();

    private GameThread() {}

    public static synchronized void after(double seconds, Runnable action) {
        Schedule schedule = schedule();
        schedule.answers.add(new Answer(schedule.now + seconds, schedule.count++, action));
    }

    /** Called before each frame. */
    public static void passTime(double seconds) {
        synchronized (GameThread.class) { schedule().now += seconds; }
        for (Answer next = takeDue(); next != null; next = takeDue()) tell(next.action());
    }

    private static synchronized Answer takeDue() {
        Schedule schedule = schedule();
        Answer next = schedule.answers.peek();
        return next != null && next.due() <= schedule.now ? schedule.answers.poll() : null;
    }

    private static Schedule schedule() { return Memory.of(Schedule.class, Schedule::new); }

    /** A library that does not take a report yet simply misses it. */
    private static void tell(Runnable action) {
        try {
            action.run();
        } catch (UnsatisfiedLinkError error) {
            if (missing.add(error.getMessage())) Terminal.say("phone", "the game does not take " + error.getMessage());
        }
    }
}

package Game;

/** Sorts players into groups for comparisons. */
public final class InAppEvent {
    /** The group of everybody who takes part in no comparison. */
    private static final int ORDINARY = 1;

    private InAppEvent() {}

    public static int getUserGroup() { return ORDINARY; }
}

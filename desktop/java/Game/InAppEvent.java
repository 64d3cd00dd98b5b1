package Game;

/** Sorts players into groups for comparisons. The system property "group" names another: 3 begins on the merge map. */
public final class InAppEvent {
    /** The group of everybody who takes part in no comparison. */
    private static final int ORDINARY = 1;

    private InAppEvent() {}

    public static int getUserGroup() { return Integer.getInteger("group", ORDINARY); }
}

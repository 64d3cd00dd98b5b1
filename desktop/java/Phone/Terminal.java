package Phone;

/** Where a desktop player reads what a phone would show or do. */
public final class Terminal {
    private Terminal() {}

    public static void say(String service, String text) { System.out.println("[" + service + "] " + text); }
}

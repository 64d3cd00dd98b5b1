package Analysis.Firebase;

public final class FirebaseManager {
    private FirebaseManager() {}

    /** There is no service to start. */
    public static void staticInit() {}
}

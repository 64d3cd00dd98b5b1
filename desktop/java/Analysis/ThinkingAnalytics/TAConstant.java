package Analysis.ThinkingAnalytics;

public final class TAConstant {
    private TAConstant() {}

    public static native int jniGetChannel();
}

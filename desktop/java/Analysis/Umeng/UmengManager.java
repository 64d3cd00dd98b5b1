package Analysis.Umeng;

public final class UmengManager {
    private UmengManager() {}

    public static native String getLevelExitID();
}

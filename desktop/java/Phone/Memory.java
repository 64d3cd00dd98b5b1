package Phone;

import java.util.HashMap;
import java.util.Map;
import java.util.function.Supplier;

/**
 * What the phone's services remember while one game runs. They keep it here instead of in static fields, so that the
 * next game in this process starts as the first did.
 */
public final class Memory {
    private static final Map<Class<?>, Object> kept = new HashMap<>();

    private Memory() {}

    /** The one object of a class, made when it is first asked for. */
    public static synchronized <T> T of(Class<T> kind, Supplier<T> make) {
        if (!kept.containsKey(kind)) kept.put(kind, make.get());
        return kind.cast(kept.get(kind));
    }

    public static synchronized void forget() { kept.clear(); }
}

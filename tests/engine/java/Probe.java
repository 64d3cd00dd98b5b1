// What the engine's tests call: every kind of result and argument, and every way to fail.
class Probe {
    static String echo(String text) {
        return text;
    }

    static boolean not(boolean value) {
        return !value;
    }

    static int negative(int value) {
        return -value;
    }

    static long twice(long value) {
        return value * 2;
    }

    static float half(float value) {
        return value / 2;
    }

    static double third(double value) {
        return value / 3;
    }

    static String[] reversed(String[] texts) {
        String[] result = new String[texts.length];
        for (int i = 0; i < texts.length; i++) result[i] = texts[texts.length - 1 - i];
        return result;
    }

    static int[] numbers(int count) {
        return count < 0 ? null : java.util.stream.IntStream.range(0, count).toArray();
    }

    static String thrown(String name) {
        throw new IllegalStateException(name);
    }

    static int thrownNumber() {
        throw new IllegalStateException();
    }

    static String thread() {
        return Thread.currentThread().getName();
    }
}

// Cannot be used at all.
class Broken {
    static final int VALUE = Integer.parseInt("not a number");

    static int value() {
        return VALUE;
    }
}

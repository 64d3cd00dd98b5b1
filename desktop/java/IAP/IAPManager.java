package IAP;

import Phone.GameThread;
import Phone.Terminal;
import java.util.Arrays;

/**
 * Sells everything for nothing. The system property "purchase" changes how it ends: "pending" leaves the payment open,
 * "cancel" is a player who thinks better of it, and "fail" a store that cannot be reached.
 */
public final class IAPManager {
    private static final double STORE_SECONDS = 0.5;
    private static final int USER_CANCEL = 1;
    private static final int CONNECTION_FAILED = 4;

    private static int orders;

    private IAPManager() {}

    public static void staticInit() {}

    /** Alerts of the store's own would only repeat the game's dialogs. */
    public static void staticSetSystemAlert(int kind) {}

    /** The store has no prices of its own: an empty text leaves the game's reference price. */
    public static void staticUpdateAllPrices(String[] products) {
        String[] prices = new String[products.length];
        Arrays.fill(prices, "");
        GameThread.after(STORE_SECONDS, () -> jniUpdateAllPricesSuccess(products, prices));
    }

    public static void staticPurchaseProduct(String product, boolean consumable) {
        String end = System.getProperty("purchase", "");
        Terminal.say("store", "Buying " + product + (end.isEmpty() ? "" : ": " + end));
        GameThread.after(STORE_SECONDS, () -> {
            switch (end) {
                case "pending" -> jniPurchasePending();
                case "cancel" -> jniPurchaseFailed(product, USER_CANCEL);
                case "fail" -> jniPurchaseFailed(product, CONNECTION_FAILED);
                default -> jniPurchaseCompleted(product, nextOrder(), false);
            }
        });
    }

    public static void staticShowAlertPurchaseSuccess(String rewards) {
        Terminal.say("store", "Thank you for your purchase. " + rewards);
    }

    /** Unlike that of any other order, in this run or another. */
    private static String nextOrder() {
        return "DESKTOP-" + System.currentTimeMillis() + "-" + ++orders;
    }

    public static native boolean jniIsConsumableProduct(String product);
    public static native void jniUpdateAllPricesSuccess(String[] products, String[] prices);
    public static native void jniUpdateAllPricesFailed();
    public static native void jniPurchaseCompleted(String product, String order, boolean showAlert);
    public static native void jniPurchaseCompletedQuantity(String product, String order, int quantity,
        boolean showAlert);
    public static native void jniPurchaseCompletedMutiProducts(String[] products, String order, int quantity,
        boolean showAlert);
    public static native void jniPurchaseFailed(String product, int error);
    public static native void jniPurchasePending();
}

package IAP;

import Phone.GameThread;
import Phone.Terminal;
import java.util.Arrays;
import java.util.UUID;

/**
 * Sells everything for nothing. System properties change that:
 *
 * <ul>
 * <li>"purchase": "pending" leaves the payment open, "cancel" is a player who thinks better of it, "fail" a store that
 *     cannot be reached, and "silent" one that never answers
 * <li>"purchase.quantity": so many units in each order
 * <li>"purchase.order": the id of every order, so that a second one is the first delivered again
 * <li>"purchase.owed": a product that is delivered just after the start
 * <li>"prices": the text of all prices, or "fail"
 * </ul>
 */
public final class IAPManager {
    private static final double STORE_SECONDS = 0.5;
    private static final int USER_CANCEL = 1;
    private static final int CONNECTION_FAILED = 4;

    private IAPManager() {}

    public static void staticInit() {
        String owed = System.getProperty("purchase.owed", "");
        if (!owed.isEmpty()) GameThread.after(STORE_SECONDS, () -> deliver(owed));
    }

    /** Alerts of the store's own would only repeat the game's dialogs. */
    public static void staticSetSystemAlert(int kind) {}

    /** An empty text leaves the game's reference price. */
    public static void staticUpdateAllPrices(String[] products) {
        Terminal.say("store", "Looking up the prices");
        String price = System.getProperty("prices", "");
        String[] prices = new String[products.length];
        Arrays.fill(prices, price);
        GameThread.after(STORE_SECONDS, price.equals("fail") ? IAPManager::jniUpdateAllPricesFailed
                                                             : () -> jniUpdateAllPricesSuccess(products, prices));
    }

    public static void staticPurchaseProduct(String product, boolean consumable) {
        String end = System.getProperty("purchase", "");
        Terminal.say("store", "Buying " + product + (end.isEmpty() ? "" : ": " + end));
        GameThread.after(STORE_SECONDS, () -> {
            switch (end) {
                case "pending" -> jniPurchasePending();
                case "cancel" -> jniPurchaseFailed(product, USER_CANCEL);
                case "fail" -> jniPurchaseFailed(product, CONNECTION_FAILED);
                case "silent" -> {}
                default -> deliver(product);
            }
        });
    }

    public static void staticShowAlertPurchaseSuccess(String rewards) {
        Terminal.say("store", "Thank you for your purchase. " + rewards);
    }

    private static void deliver(String product) {
        // Unlike that of any other order, in this run or another.
        String order = System.getProperty("purchase.order", "DESKTOP-" + UUID.randomUUID());
        int quantity = Integer.getInteger("purchase.quantity", 1);
        if (quantity == 1) {
            jniPurchaseCompleted(product, order, false);
        } else {
            jniPurchaseCompletedQuantity(product, order, quantity, false);
        }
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

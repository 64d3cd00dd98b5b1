package Analysis.ThinkingAnalytics;

import Phone.Terminal;
import java.util.Arrays;
import java.util.stream.Collectors;

/** Counts nobody: what the game would report stands on the terminal. */
public final class TAManager {
    private TAManager() {}

    private static void report(String event, Object... values) {
        Terminal.say("analytics",
                     event + Arrays.stream(values).map(value -> " " + value).collect(Collectors.joining()));
    }

    public static void appLaunch(boolean firstLaunch, int language, int unlockedLevel, int coins) {
        report("appLaunch", firstLaunch, language, unlockedLevel, coins);
    }

    public static void pay(int product, boolean firstPurchase, float dollars, int unlockedLevel, int levelScene,
                           int level, int payScene, int coinsBefore, int rewardCoins, int holiday, int coupon) {
        report("pay", product, firstPurchase, dollars, unlockedLevel, levelScene, level, payScene, coinsBefore,
               rewardCoins, holiday, coupon);
    }

    public static void levelEnd(int type, int level, int boosterVideo, int booster1, int booster2, int booster3,
                                int prop1, int prop2, int prop3, int playOns, int freePlayOn, int playOnOffers,
                                int freePlayOnOffers, int usedCoins, int end, int streak, int streakStage, int shuffles,
                                int levelPlan, int coins, int unlockedLevel) {
        report("levelEnd", type, level, boosterVideo, booster1, booster2, booster3, prop1, prop2, prop3, playOns,
               freePlayOn, playOnOffers, freePlayOnOffers, usedCoins, end, streak, streakStage, shuffles, levelPlan,
               coins, unlockedLevel);
    }

    public static void tcLevelEnd(int join, int round, int level, int boosterVideo, int booster1, int booster2,
                                  int booster3, int prop1, int prop2, int prop3, int playOns, int freePlayOn,
                                  int playOnOffers, int freePlayOnOffers, int usedCoins, int end, int streak,
                                  int streakStage, int coins) {
        report("tcLevelEnd", join, round, level, boosterVideo, booster1, booster2, booster3, prop1, prop2, prop3,
               playOns, freePlayOn, playOnOffers, freePlayOnOffers, usedCoins, end, streak, streakStage, coins);
    }

    public static void videoAdCompleted(int videoScene, int videosToday, int levelScene) {
        report("videoAdCompleted", videoScene, videosToday, levelScene);
    }

    public static void coinsChanged(boolean spent, int spendingReason, int bonusReason, int coins) {
        report("coinsChanged", spent, spendingReason, bonusReason, coins);
    }

    public static void moneyChanged(boolean spent, int spendingReason, int bonusReason, int money) {
        report("moneyChanged", spent, spendingReason, bonusReason, money);
    }

    public static void collectUpgraded(int type, int join, int level, int stage) {
        report("collectUpgraded", type, join, level, stage);
    }

    public static void raceBegin(int type, int status, int round) { report("raceBegin", type, status, round); }

    public static void raceEnd(int type, int status, int round, int ranking) {
        report("raceEnd", type, status, round, ranking);
    }

    public static void roomCompleted(int buildingType, int building, int room) {
        report("roomCompleted", buildingType, building, room);
    }

    public static void dungeonEnd(int status, int userLevel, int bonusCoins, int usedCoins, float moneyPaid) {
        report("dungeonEnd", status, userLevel, bonusCoins, usedCoins, moneyPaid);
    }

    public static void abTestStart(int test) { report("abTestStart", test); }

    public static void abTestLevel(int levelPlan) { report("abTestLevel", levelPlan); }

    public static void abTestEvent(int test) { report("abTestEvent", test); }

    public static void mergeBuild(int map, int land, int slot, int level) {
        report("mergeBuild", map, land, slot, level);
    }

    public static void mergeAreaUnlock(int map, int land, int area, int level) {
        report("mergeAreaUnlock", map, land, area, level);
    }

    public static void assetErrorReport(int error, int count, String pack) {
        report("assetErrorReport", error, count, pack);
    }

    public static void setUserPropertyInt(String name, int value) { report("setUserPropertyInt", name, value); }

    public static void setUserPropertyOnceInt(String name, int value) { report("setUserPropertyOnceInt", name, value); }
}

package Analysis.Firebase;

import Phone.GameThread;
import Quarn2D.Utility.QNAppHelper;
import java.util.HashMap;
import java.util.Map;

/**
 * Remote values without a server. The system property "remote.KEY" sets a single one; with "remote" at "silent" no fetch
 * ever completes. "season.end" is the day on which the treasure challenge ends.
 */
public final class FirebaseConfig {
    private static final double FETCH_SECONDS = 0.25;

    /** After a fetch a missing value reads as 0 or false, which would switch its feature off: so all are here. */
    private static final Map<String, String> values = table("""
        ad_mediation 1
        ad_mediation_anr 0
        ad_anr_cool_hours 72
        ad_mediation_fill 0
        ad_consent_disabled false
        ad_auto_cache_disabled false
        ad_mediation_value_enable false
        banner_ad_enabled false
        banner_ad_begin_level 0
        banner_ad_old_user_enabled false
        interstitial_ad_levels 41,145,251
        interstitial_ad_win_value 35,40,50
        interstitial_ad_fail_value 20,25,25
        video_ad_free_lives 5
        video_ad_lucky_spin 5
        video_ad_lucky_spin_cool_time 300
        video_ad_lucky_spin_auto_popup true
        video_ad_free_booster_init_display true
        video_ad_free_booster 10
        video_ad_free_booster_tc 10
        video_ad_play_on 3
        video_ad_play_on_tc 3
        video_ad_store_coin 1
        video_ad_store_coin_cool_time 300
        video_ad_level_completed 3
        video_free_merge_box 5
        video_free_merge_item 5
        video_free_balloon 5
        user_rate_room 1-1
        user_rate_level 15,102
        user_rate_position 0
        ab_test_one_shot 1
        ab_test_snow_story 0
        streak_win_enable true
        streak_win_enable_tc false
        streak_win_max_join_num -1
        streak_win_cd 0
        streak_win_duration 0
        race_challenge_enable true
        race_challenge_cd 0
        race_challenge_duration 0
        coin_coupon_enable true
        coin_coupon_cd 14
        money_coupon_enable true
        money_coupon_cd 14
        is_limited_purchase false
        asset_report_enable true
        """);

    private FirebaseConfig() {}

    public static void update() {
        if ("silent".equals(System.getProperty("remote"))) return;
        GameThread.after(FETCH_SECONDS, () -> jniFirebaseConfigUpdateCompleted(true));
    }

    public static String getStringForKey(String key) {
        String chosen = System.getProperty("remote." + key);
        if (chosen != null) return chosen;
        return switch (key) {
            case "latest_client_version" -> QNAppHelper.getAppVersion();
            case "tc_end_date" -> QNAppHelper.getAppVersion() + "," + System.getProperty("season.end");
            default -> values.getOrDefault(key, "");
        };
    }

    public static boolean getBoolForKey(String key) { return Boolean.parseBoolean(getStringForKey(key)); }

    public static long getLongForKey(String key) { return (long)getDoubleForKey(key); }

    public static double getDoubleForKey(String key) {
        try {
            return Double.parseDouble(getStringForKey(key));
        } catch (NumberFormatException notANumber) {
            return 0;
        }
    }

    private static Map<String, String> table(String lines) {
        Map<String, String> table = new HashMap<>();
        lines.lines().map(line -> line.split(" ")).forEach(words -> table.put(words[0], words.length > 1 ? words[1] : ""));
        return table;
    }

    public static native void jniFirebaseConfigUpdateCompleted(boolean succeeded);
}

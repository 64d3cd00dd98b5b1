/*
 * Checks how FirebaseConfig turns remote texts into numbers, switches, lists, versions and dates,
 * and what it answers when there is no usable text. setPhone() changes a value on the remote side,
 * while fetch() also completes an update. Most getters stay with a built-in value until that has
 * happened, so the order of the two calls is what many of the tests are about. The tables at the
 * top pair each key with its getter, and one check runs over all of them.
 */
#include "app/analytics/FirebaseConfig.h"
#include "framework/core/QNVersion.h"
#include "tests/support/phone/ServiceTest.h"

#include <functional>
#include <optional>

using quarn2d::QNVersion;

namespace {

using Config = FirebaseConfig;
using Numbers = std::vector<int>;
using RemoteConfigTest = ServiceTest;

struct Key {
    const char* name;
    // Getters that return bool fit in too, as 0 or 1, which lets switches share the table type
    // with numbers.
    std::function<int()> read;
    int builtIn;
    // What the stand-in answers, where that is not the same.
    std::optional<int> fetched = std::nullopt;
};

// For these keys a fetched 0 counts as no value and the built-in number is used, as the end of the
// first test checks.
const Key kAllowances[] = {
    {"video_ad_free_lives", Config::getVideoAdFreeLivesNum, 5},
    {"video_ad_lucky_spin", Config::getVideoAdLuckySpinNum, 5},
    {"video_ad_lucky_spin_cool_time", Config::getVideoAdLuckySpinCoolSeconds, 300},
    {"video_ad_free_booster", Config::getVideoAdFreeBoosterNum, 10},
    {"video_ad_free_booster_tc", Config::getVideoAdFreeBoosterNumTC, 10},
    {"video_ad_play_on", Config::getVideoAdPlayOnNum, 3},
    {"video_ad_play_on_tc", Config::getVideoAdPlayOnNumTC, 3},
    {"video_ad_store_coin", Config::getVideoAdStoreCoinNum, 1},
    {"video_ad_store_coin_cool_time", Config::getVideoAdStoreCoinCoolSeconds, 300},
    {"video_ad_level_completed", Config::getVideoAdLevelCompletedNum, 3},
    {"video_free_merge_box", Config::getVideoAdFreeMergeBox, 5},
    {"video_free_merge_item", Config::getVideoAdFreeMergeItem, 5},
    {"video_free_balloon", Config::getVideoAdFreeBalloon, 5},
};
// Negative numbers are accepted for these keys and come through unchanged.
const Key kNumbers[] = {
    {"ab_test_one_shot", Config::getABTestOneShot, 1},
    {"banner_ad_begin_level", Config::getBannerAdBeginLevel, 0},
    {"streak_win_max_join_num", Config::getStreakWinMaxJoinNum, -1},
    {"streak_win_cd", Config::getStreakWinCDMinutes, 0},
    {"streak_win_duration", Config::getStreakWinDurationHours, 0},
    {"race_challenge_cd", Config::getRaceChallengeCDMinutes, 0},
    {"race_challenge_duration", Config::getRaceChallengeDurationHours, 0},
    {"coin_coupon_cd", Config::getCoinCouponCDDays, 14},
    {"money_coupon_cd", Config::getMoneyCouponCDDays, 14},
};
const Key kSwitches[] = {
    {"video_ad_free_booster_init_display", Config::isVideoAdFreeBoosterInitDisplay, false, true},
    {"video_ad_lucky_spin_auto_popup", Config::isVideoAdLuckySpinAutoPopup, false, true},
    {"streak_win_enable", Config::isStreakWinEnable, true},
    {"streak_win_enable_tc", Config::isStreakWinEnableForTreasureChallenge, false},
    {"race_challenge_enable", Config::isRaceChallengeEnbale, true},
    {"coin_coupon_enable", Config::isCoinCouponEnable, true},
    {"money_coupon_enable", Config::isMoneyCouponEnable, true},
    {"is_limited_purchase", Config::isLimitedPurchase, false},
    {"asset_report_enable", Config::isAssetReportEnable, true},
};

// The getters write through references. The number of parameters in the pointer type selects the
// overload, so callers simply pass the getter.
Numbers numbersOf(void (*get)(int&, int&)) {
    Numbers numbers(2);
    get(numbers[0], numbers[1]);
    return numbers;
}

Numbers numbersOf(void (*get)(int&, int&, int&)) {
    Numbers numbers(3);
    get(numbers[0], numbers[1], numbers[2]);
    return numbers;
}

}

TEST_F(RemoteConfigTest, GoesByItsBuiltInValuesUntilAFetchCompletes) {
    const auto check = [this](const Key& key, const char* remote, int expected) {
        SCOPED_TRACE(key.name);
        killGame();
        fetch();
        EXPECT_EQ(key.read(), key.fetched.value_or(key.builtIn)) << "the stand-in's own value";
        // Forgets the fetched values. The remote text set next must then have no effect until
        // fetch() is called.
        killGame();
        setPhone(std::string("remote.") + key.name, remote);
        EXPECT_EQ(key.read(), key.builtIn);
        fetch();
        EXPECT_EQ(key.read(), expected);
    };
    // Each key gets a number of its own, 1001 to 1013 for the allowances and -1014 to -1022 for
    // the others, so a getter that reads a neighbour's key is noticed.
    int value = 1000;
    for (const Key& key : kAllowances) {
        ++value;
        check(key, std::to_string(value).c_str(), value);
    }
    for (const Key& key : kNumbers) {
        ++value;
        check(key, std::to_string(-value).c_str(), -value);
    }
    for (const Key& key : kSwitches) check(key, key.builtIn ? "false" : "true", !key.builtIn);

    for (const Key& key : kAllowances) {
        fetch({{key.name, "0"}});
        EXPECT_EQ(key.read(), key.builtIn) << key.name;
    }
}

TEST_F(RemoteConfigTest, AsksOnceBetweenTwoFetches) {
    listenTo({kFirebaseConfigCallbackEventDidUpdate});
    fetch({{"video_ad_free_lives", "7"}});
    EXPECT_EQ(heard().size(), 1u);
    EXPECT_EQ(Config::getVideoAdFreeLivesNum(), 7);
    EXPECT_FALSE(Config::hasConfigForKey("greeting"));

    // Changes the remote side without a fetch. A number that has been read before stays at 7,
    // while a text not yet found is looked up again. The next fetch makes the number follow.
    setPhone("remote.video_ad_free_lives", "8.5");
    setPhone("remote.greeting", "Grüß dich");
    EXPECT_EQ(Config::getVideoAdFreeLivesNum(), 7);
    EXPECT_EQ(Config::getStringForKey("greeting"), "Grüß dich") << "an empty text is not kept";
    EXPECT_EQ(Config::getStringForKey("video_ad_free_lives"), "8.5") << "nor is a number given for a text";
    fetch();
    EXPECT_EQ(Config::getFloatForKey("video_ad_free_lives"), 8.5f);
}

TEST_F(RemoteConfigTest, ReadsWhatTheAdsNeedBeforeAFetch) {
    setPhone("remote.ad_mediation", "0");
    setPhone("remote.ad_anr_cool_hours", "0");
    setPhone("remote.banner_ad_enabled", "true");
    EXPECT_FALSE(Config::didUpdateAdMediationConfig());
    EXPECT_EQ(Config::getAdMediation(), AdMediation::AdMob);
    // Before a fetch a 0 is answered with the built-in 72. Afterwards the same 0 is a real
    // setting, unlike for the allowances above.
    EXPECT_EQ(Config::getAdANRUserCoolTimeHours(), 72);
    EXPECT_TRUE(Config::isBannerAdEnabled());
    fetch();
    EXPECT_TRUE(Config::didUpdateAdMediationConfig());
    EXPECT_EQ(Config::getAdANRUserCoolTimeHours(), 0);
}

TEST_F(RemoteConfigTest, SortsAndFillsUpListedNumbers) {
    EXPECT_EQ(numbersOf(Config::getInterstitialAdWinValue), (Numbers{35, 40, 50}));
    EXPECT_EQ(numbersOf(Config::getInterstitialAdFailValue), (Numbers{20, 25, 25}));
    struct Case {
        const char* text;
        Numbers rateLevels, tiers;
    };
    // The rate levels take the first two entries, fill a gap with the built-in 102 and then sort,
    // so "140" gives 102 and 140. The tiers take three, sort them and repeat the largest, so
    // "60,30" gives 30, 60, 60. Unreadable or empty entries count as 0 and keep their place, and
    // surplus ones are ignored.
    const Case cases[] = {
        {"", {15, 102}, {41, 145, 251}},
        {"40", {40, 102}, {40, 40, 40}},
        {"140", {102, 140}, {140, 140, 140}},
        {"60,30", {30, 60}, {30, 60, 60}},
        {"200,50,100,7", {50, 200}, {50, 100, 200}},
        {"x,,9", {0, 0}, {0, 0, 9}},
    };
    for (const Case& one : cases) {
        fetch({{"user_rate_level", one.text}, {"interstitial_ad_levels", one.text}});
        EXPECT_EQ(numbersOf(Config::getUserRateLevel), one.rateLevels) << one.text;
        EXPECT_EQ(numbersOf(Config::getInterstitialAdLevels), one.tiers) << one.text;
    }
    // This pair is split at a dash and keeps its order.
    fetch({{"user_rate_room", "3-2"}});
    EXPECT_EQ(numbersOf(Config::getUserRateRoom), (Numbers{3, 2}));
}

TEST_F(RemoteConfigTest, TellsANewVersionFromAMendOfThisOne) {
    // Before a fetch the latest version is the running one. It is copied, so the fetches below
    // cannot change the base of the steps.
    const QNVersion running = *Config::getLatestVersion();
    struct Case {
        int major, minor, mend;
        bool isNew, isGreatlyNew;
    };
    // The steps are added to the running version. A higher last number is new but not greatly new;
    // the fourth step raises the first number and brings the second to 0; the last shows that a
    // higher second number cannot make up for a lower first one.
    for (const Case& step : {Case{0, 0, 0, false, false},
                             {0, 0, 1, true, false},
                             {0, 1, 0, true, true},
                             {1, -running.getVersionCode2(), 0, true, true},
                             {-1, 9, 0, false, false}}) {
        const std::string latest = std::to_string(running.getVersionCode1() + step.major) + '.' +
                                   std::to_string(running.getVersionCode2() + step.minor) + '.' +
                                   std::to_string(running.getVersionCode3() + step.mend);
        fetch({{"latest_client_version", latest}});
        EXPECT_EQ(Config::isNewVersionAvailable(false), step.isNew) << latest;
        EXPECT_EQ(Config::isNewVersionAvailable(true), step.isGreatlyNew) << latest;
    }
    fetch({{"latest_client_version", ""}});
    EXPECT_FALSE(Config::getLatestVersion() || Config::isNewVersionAvailable(false));
}

TEST_F(RemoteConfigTest, EndsTheSeasonOfOneVersion) {
    const auto endOf = [](const char* version) {
        double end = -1;
        return Config::getTCEndDate(true, QNVersion::create(version), end) ? end : -1;
    };
    // Only the first two numbers of the version are compared: 2.5.0 and 2.5.9 both share the date
    // given for 2.5.1, and 2.6.0 has none.
    setPhone("remote.tc_end_date", "2.5.1,2030-1-31");
    EXPECT_EQ(endOf("2.5.9"), -1);
    fetch();
    // Must be asked before endOf(), because reading the date for the joined version clears this
    // flag. The flag for the current version is separate and stays up.
    EXPECT_TRUE(Config::isTCNeedUpdateForJoinedVersion());
    EXPECT_EQ(endOf("2.5.9"), TestClock::secondsOf("2030-01-31 00:00"));
    EXPECT_FALSE(Config::isTCNeedUpdateForJoinedVersion());
    EXPECT_TRUE(Config::isTCNeedUpdateForCurrentVersion());
    EXPECT_EQ(endOf("2.6.0"), -1);
    EXPECT_NE(endOf("2.5.0"), -1);

    // Another version, a missing date, an incomplete date and an empty text all leave the season
    // without an end.
    for (const char* text : {"2.6,2030-1-31", "2.5", "2.5,2030-1", ""}) {
        fetch({{"tc_end_date", text}});
        EXPECT_EQ(endOf("2.5.9"), -1) << text;
    }
}

#pragma once

#include "app/ads/AdMediation.h"

#include <cstdint>
#include <string>

namespace quarn2d {
class QNVersion;
}

// Posted after each completed fetch.
inline constexpr const char* kFirebaseConfigCallbackEventDidUpdate = "kFirebaseConfigCallbackEventDidUpdate";

// The values that can be changed from afar. The Java layer fetches them; until it reports that it has, most of them
// have their built-in value. Each is asked for once between two fetches.
class FirebaseConfig {
public:
    static void updateConfig();
    // Whether a fetch has completed in this run.
    static bool isUpdated();
    // For the Java layer. What it knows counts from now on, even if the fetch did not succeed.
    static void callbackUpdateCompleted(bool succeeded);

    static std::string getStringForKey(const std::string& key);
    static bool getBoolForKey(const std::string& key);
    static std::int64_t getLongForKey(const std::string& key);
    static double getDoubleForKey(const std::string& key);
    static int getIntForKey(const std::string& key) { return static_cast<int>(getLongForKey(key)); }
    static float getFloatForKey(const std::string& key) { return static_cast<float>(getDoubleForKey(key)); }
    static bool hasConfigForKey(const std::string& key) { return !getStringForKey(key).empty(); }

    // The newest version in the store: empty or null when it is not known.
    static std::string getLatestVersionStr();
    static quarn2d::QNVersion* getLatestVersion();
    static bool isNewVersionAvailable(bool majorOrMinorOnly);

    static bool didUpdateAdMediationConfig();
    static AdMediation getAdMediation();
    static AdMediationANR getAdMediationANR();
    static int getAdANRUserCoolTimeHours();
    static AdMediationFill getAdMediationFill();
    static bool isAdConsentDisabled();
    static bool isAdAutoCacheDisabled();
    static bool isAdMediationValueEnabled();

    static bool isBannerAdEnabled();
    // 0 or less means never.
    static int getBannerAdBeginLevel();
    static bool isBannerAdOldUserEnabled();

    // The levels at which the three tiers of ads begin, and what a won and a lost level count in each.
    static void getInterstitialAdLevels(int& low, int& medium, int& high);
    static void getInterstitialAdWinValue(int& low, int& medium, int& high);
    static void getInterstitialAdFailValue(int& low, int& medium, int& high);

    // Videos a day, and the seconds between two of them.
    static int getVideoAdFreeLivesNum();
    static int getVideoAdLuckySpinNum();
    static int getVideoAdLuckySpinCoolSeconds();
    static int getVideoAdFreeBoosterNum();
    static int getVideoAdFreeBoosterNumTC();
    static int getVideoAdPlayOnNum();
    static int getVideoAdPlayOnNumTC();
    static int getVideoAdStoreCoinNum();
    static int getVideoAdStoreCoinCoolSeconds();
    static int getVideoAdLevelCompletedNum();
    static int getVideoAdFreeMergeBox();
    static int getVideoAdFreeMergeItem();
    static int getVideoAdFreeBalloon();
    static bool isVideoAdFreeBoosterInitDisplay();
    static bool isVideoAdLuckySpinAutoPopup();

    // The room and the two levels after which the player is asked for a rating.
    static void getUserRateRoom(int& buildingID, int& roomID);
    static void getUserRateLevel(int& level1, int& level2);

    static int getABTestOneShot();

    static bool isStreakWinEnable();
    static bool isStreakWinEnableForTreasureChallenge();
    // Below 0 there is no limit.
    static int getStreakWinMaxJoinNum();
    static int getStreakWinCDMinutes();
    static int getStreakWinDurationHours();

    static bool isRaceChallengeEnbale();
    static int getRaceChallengeCDMinutes();
    static int getRaceChallengeDurationHours();

    // Whether the treasure challenge of that version of the game has an end, and when, in seconds since 1970.
    static bool getTCEndDate(bool forJoinedVersion, const quarn2d::QNVersion* version, double& endDate);
    // Whether a fetch has completed since that end was last asked for.
    static bool isTCNeedUpdateForJoinedVersion();
    static bool isTCNeedUpdateForCurrentVersion();

    static bool isCoinCouponEnable();
    static int getCoinCouponCDDays();
    static bool isMoneyCouponEnable();
    static int getMoneyCouponCDDays();
    static bool isLimitedPurchase();

    static bool isAssetReportEnable();
};

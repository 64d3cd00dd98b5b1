/*
 * Answers questions about remote settings by asking the Java layer for a key and remembering the
 * answer in one shared cache. updateConfig asks for a fetch, and its end comes back through the
 * JNI function at the bottom, which leads to callbackUpdateCompleted. That empties the cache, so
 * the next reader of a key asks Java again, and then tells the listeners. Most getters go through
 * small helpers that give a built-in value until then, while the ad mediation, consent and version
 * getters ask Java at any time. The treasure challenge's end date is parsed once per fetch and
 * kept beside the values.
 */
#include "app/analytics/FirebaseConfig.h"

#include "data/DateUtil.h"
#include "data/app/AppInfo.h"
#include "data/config/TextParts.h"
#include "engine/base/Shared.h"
#include "engine/java/Java.h"
#include "framework/core/QNDictionary.h"
#include "framework/core/QNNumber.h"
#include "framework/core/QNString.h"
#include "framework/core/QNVersion.h"
#include "framework/core/events/QNEventCenter.h"

#include <algorithm>
#include <array>
#include <optional>
#include <tuple>

using namespace quarn2d;

namespace {

// The path has to match the Java class, as does the name of the exported function at the end.
constexpr const char* kClass = "Analysis/Firebase/FirebaseConfig";

constexpr const char* kAdMediationKey = "ad_mediation";

// The end of the treasure challenge, which holds for one version of the game.
struct Season {
    // A default Season in the cache means that the text was read and refused. An empty optional
    // means that it has not been read since the last fetch.
    QNVersion version;
    double endDate = 0;
};

// All of it begins anew with each fetch.
struct FirebaseCfgCache {
    // Nothing here sets it back, so once true it stays true for the rest of the run.
    bool didUpdate = false;
    // Numbers and flags are held as QNNumber, texts as QNString, under the same keys. A number
    // remembered by one reader also answers the other numeric readers, so read a key through one
    // type only.
    QNDictionary values;
    std::optional<Season> season;
    // A completed fetch raises both flags, and getTCEndDate lowers the one that its first argument
    // selects.
    bool isSeasonNewForJoinedVersion = false;
    bool isSeasonNewForCurrentVersion = false;
};

FirebaseCfgCache& cache() { return *shared<FirebaseCfgCache>(); }

// T and the signature have to agree, as bool with Z, long long with J and double with D. An empty
// key gives 0 or false without asking Java and is not remembered.
template <class T> QNNumber readNumber(const std::string& key, const char* method, const char* signature) {
    if (key.empty()) return QNNumber(T());
    // The cast also gives null for a remembered text, in which case Java is asked and the number
    // takes the text's place.
    if (const auto* known = dynamic_cast<QNNumber*>(cache().values.at(key))) return *known;
    const QNNumber answer(Java::call<T>(kClass, method, signature, key));
    // Zero and false are remembered too, unlike an empty text, so a key that gives 0 is not asked
    // for again before the next fetch.
    cache().values.set(makeRef<QNNumber>(answer), key);
    return answer;
}

// The readers below give the built-in value until a fetch has completed.

bool flag(const char* key, bool builtIn) {
    return FirebaseConfig::isUpdated() ? FirebaseConfig::getBoolForKey(key) : builtIn;
}

int number(const char* key, int builtIn) {
    return FirebaseConfig::isUpdated() ? FirebaseConfig::getIntForKey(key) : builtIn;
}

// Also in the place of 0 or less.
int positive(const char* key, int builtIn) {
    // With a built-in 3, a remote 7 gives 7 but a remote 0 gives 3, so a limit read this way
    // cannot be switched off with 0.
    const int value = number(key, builtIn);
    return value > 0 ? value : builtIn;
}

// Before a fetch the text is empty, which leads the callers to their built-in values.
TextParts parts(const char* key, const char* separator) {
    return {FirebaseConfig::isUpdated() ? FirebaseConfig::getStringForKey(key) : "", separator};
}

// Also in the place of what the text does not list.
std::pair<int, int> twoNumbers(const char* key, const char* separator, std::pair<int, int> builtIn) {
    const std::vector<int> listed = parts(key, separator).ints();
    // Each place is filled on its own: with {1, 1} built in, a text that lists only 3 gives {3,
    // 1}.
    return {listed.size() > 0 ? listed[0] : builtIn.first, listed.size() > 1 ? listed[1] : builtIn.second};
}

// Low, medium and high. Where the text lists fewer, the highest stands for the rest.
std::tuple<int, int, int> tiers(const char* key, std::tuple<int, int, int> builtIn) {
    std::vector<int> listed = parts(key, ",").ints();
    // This has to come first, because max_element of an empty list gives the end, which must not
    // be dereferenced.
    if (listed.empty()) return builtIn;
    // Taken before the resize, which drops whatever follows the third number. For "60,20" the
    // highest is 60, the list becomes 60, 20, 60, and sorting gives 20, 60, 60.
    const int highest = *std::max_element(listed.begin(), listed.end());
    listed.resize(3, highest);
    std::sort(listed.begin(), listed.end());
    return {listed[0], listed[1], listed[2]};
}

// From a text such as "2.5,2025-1-31".
std::optional<Season> readSeason() {
    const TextParts listed = parts("tc_end_date", ",");
    double endDate = 0;
    // The size is tested first so that listed[1] is read only when it exists. A date that cannot
    // be parsed makes the whole text count as no season.
    if (listed.size() < 2 || !DateUtil::parseUTCDate(listed[1], endDate)) return std::nullopt;
    return Season{QNVersion(listed[0]), endDate};
}

}

// Nothing is returned here; the outcome arrives through callbackUpdateCompleted.
void FirebaseConfig::updateConfig() { Java::call(kClass, "update", "()V"); }

bool FirebaseConfig::isUpdated() { return cache().didUpdate; }

void FirebaseConfig::callbackUpdateCompleted(bool) {
    cache().didUpdate = true;
    cache().values.clear();
    cache().season.reset();
    cache().isSeasonNewForJoinedVersion = cache().isSeasonNewForCurrentVersion = true;
    // Posted last, so that a listener that reads a setting at once gets the new value and not one
    // from the emptied cache.
    QNEventCenter::sharedInstance()->postEvent(kFirebaseConfigCallbackEventDidUpdate);
}

// An empty text is asked for again each time.
std::string FirebaseConfig::getStringForKey(const std::string& key) {
    if (key.empty()) return {};
    if (const auto* known = dynamic_cast<QNString*>(cache().values.at(key))) return known->getString();
    auto answer = Java::call<std::string>(kClass, "getStringForKey", "(Ljava/lang/String;)Ljava/lang/String;", key);
    if (!answer.empty()) cache().values.set(makeRef<QNString>(answer), key);
    return answer;
}

bool FirebaseConfig::getBoolForKey(const std::string& key) {
    return readNumber<bool>(key, "getBoolForKey", "(Ljava/lang/String;)Z").boolValue();
}

// getIntForKey goes through here and narrows the result, so a setting read as int has to fit into
// one.
std::int64_t FirebaseConfig::getLongForKey(const std::string& key) {
    return readNumber<long long>(key, "getLongForKey", "(Ljava/lang/String;)J").int64Value();
}

double FirebaseConfig::getDoubleForKey(const std::string& key) {
    return readNumber<double>(key, "getDoubleForKey", "(Ljava/lang/String;)D").doubleValue();
}

std::string FirebaseConfig::getLatestVersionStr() { return getStringForKey("latest_client_version"); }

// The text is asked for without regard to isUpdated, so a version may be known before a fetch
// completes in this run.
QNVersion* FirebaseConfig::getLatestVersion() {
    const std::string text = getLatestVersionStr();
    return text.empty() ? nullptr : QNVersion::create(text);
}

// An unknown latest or running version counts as no new one. With majorOrMinorOnly, a higher
// version is still passed over if isSameRelease finds it to be of the running release.
bool FirebaseConfig::isNewVersionAvailable(bool majorOrMinorOnly) {
    const QNVersion* latest = getLatestVersion();
    const QNVersion* running = AppInfo::currentAppVersion();
    if (!latest || !running || !latest->isHigherThan(running)) return false;
    return !majorOrMinorOnly || !latest->isSameRelease(*running);
}

// The ads start before a fetch can complete, so they go by what the Java layer remembers of the last one.

bool FirebaseConfig::didUpdateAdMediationConfig() { return getIntForKey(kAdMediationKey) != 0 || isUpdated(); }

// Any number other than IronSource's, including the 0 of an unset key, leads to AdMob.
AdMediation FirebaseConfig::getAdMediation() {
    const AdMediation network{getIntForKey(kAdMediationKey)};
    return network == AdMediation::IronSource ? network : AdMediation::AdMob;
}

AdMediationANR FirebaseConfig::getAdMediationANR() {
    // The cast accepts any int, so the range test below is what keeps unknown numbers out. It
    // relies on Ignore and NoAds being the lowest and highest modes.
    const AdMediationANR mode{getIntForKey("ad_mediation_anr")};
    return mode >= AdMediationANR::Ignore && mode <= AdMediationANR::NoAds ? mode : AdMediationANR::CoolDown;
}

int FirebaseConfig::getAdANRUserCoolTimeHours() {
    const int hours = getIntForKey("ad_anr_cool_hours");
    // A 0 is replaced by 72 only before a fetch; afterwards it is taken as a deliberate 0.
    return hours == 0 && !isUpdated() ? 72 : hours;
}

AdMediationFill FirebaseConfig::getAdMediationFill() {
    const AdMediationFill fill{getIntForKey("ad_mediation_fill")};
    return fill == AdMediationFill::On ? fill : AdMediationFill::Off;
}

// These five have no built-in value and do not go through flag, so they give Java's answer even
// before a fetch.
bool FirebaseConfig::isAdConsentDisabled() { return getBoolForKey("ad_consent_disabled"); }
bool FirebaseConfig::isAdAutoCacheDisabled() { return getBoolForKey("ad_auto_cache_disabled"); }
bool FirebaseConfig::isAdMediationValueEnabled() { return getBoolForKey("ad_mediation_value_enable"); }
bool FirebaseConfig::isBannerAdEnabled() { return getBoolForKey("banner_ad_enabled"); }
bool FirebaseConfig::isBannerAdOldUserEnabled() { return getBoolForKey("banner_ad_old_user_enabled"); }

// The other keys, each with its built-in value.

int FirebaseConfig::getBannerAdBeginLevel() { return number("banner_ad_begin_level", 0); }

// The results are in rising order whatever the order of the remote text: "300,100" gives 100, 300
// and 300.
void FirebaseConfig::getInterstitialAdLevels(int& low, int& medium, int& high) {
    std::tie(low, medium, high) = tiers("interstitial_ad_levels", {41, 145, 251});
}

void FirebaseConfig::getInterstitialAdWinValue(int& low, int& medium, int& high) {
    std::tie(low, medium, high) = tiers("interstitial_ad_win_value", {35, 40, 50});
}

void FirebaseConfig::getInterstitialAdFailValue(int& low, int& medium, int& high) {
    std::tie(low, medium, high) = tiers("interstitial_ad_fail_value", {20, 25, 25});
}

int FirebaseConfig::getVideoAdFreeLivesNum() { return positive("video_ad_free_lives", 5); }
int FirebaseConfig::getVideoAdLuckySpinNum() { return positive("video_ad_lucky_spin", 5); }
int FirebaseConfig::getVideoAdLuckySpinCoolSeconds() { return positive("video_ad_lucky_spin_cool_time", 300); }
int FirebaseConfig::getVideoAdFreeBoosterNum() { return positive("video_ad_free_booster", 10); }
int FirebaseConfig::getVideoAdFreeBoosterNumTC() { return positive("video_ad_free_booster_tc", 10); }
int FirebaseConfig::getVideoAdPlayOnNum() { return positive("video_ad_play_on", 3); }
int FirebaseConfig::getVideoAdPlayOnNumTC() { return positive("video_ad_play_on_tc", 3); }
int FirebaseConfig::getVideoAdStoreCoinNum() { return positive("video_ad_store_coin", 1); }
int FirebaseConfig::getVideoAdStoreCoinCoolSeconds() { return positive("video_ad_store_coin_cool_time", 300); }
int FirebaseConfig::getVideoAdLevelCompletedNum() { return positive("video_ad_level_completed", 3); }
int FirebaseConfig::getVideoAdFreeMergeBox() { return positive("video_free_merge_box", 5); }
int FirebaseConfig::getVideoAdFreeMergeItem() { return positive("video_free_merge_item", 5); }
int FirebaseConfig::getVideoAdFreeBalloon() { return positive("video_free_balloon", 5); }
bool FirebaseConfig::isVideoAdFreeBoosterInitDisplay() { return flag("video_ad_free_booster_init_display", false); }
bool FirebaseConfig::isVideoAdLuckySpinAutoPopup() { return flag("video_ad_lucky_spin_auto_popup", false); }

void FirebaseConfig::getUserRateRoom(int& buildingID, int& roomID) {
    std::tie(buildingID, roomID) = twoNumbers("user_rate_room", "-", {1, 1});
}

void FirebaseConfig::getUserRateLevel(int& level1, int& level2) {
    std::tie(level1, level2) = twoNumbers("user_rate_level", ",", {15, 102});
    // Keeps level1 the lower one, also when only one number is listed: "200" first gives 200 and
    // the built-in 102, which are then exchanged.
    if (level2 < level1) std::swap(level1, level2);
}

int FirebaseConfig::getABTestOneShot() { return number("ab_test_one_shot", 1); }

bool FirebaseConfig::isStreakWinEnable() { return flag("streak_win_enable", true); }
bool FirebaseConfig::isStreakWinEnableForTreasureChallenge() { return flag("streak_win_enable_tc", false); }
// This and the plain numbers below use number and not positive, so 0 or a negative value from afar
// is passed on as it is.
int FirebaseConfig::getStreakWinMaxJoinNum() { return number("streak_win_max_join_num", -1); }
int FirebaseConfig::getStreakWinCDMinutes() { return number("streak_win_cd", 0); }
int FirebaseConfig::getStreakWinDurationHours() { return number("streak_win_duration", 0); }

bool FirebaseConfig::isRaceChallengeEnbale() { return flag("race_challenge_enable", true); }
int FirebaseConfig::getRaceChallengeCDMinutes() { return number("race_challenge_cd", 0); }
int FirebaseConfig::getRaceChallengeDurationHours() { return number("race_challenge_duration", 0); }

bool FirebaseConfig::isCoinCouponEnable() { return flag("coin_coupon_enable", true); }
int FirebaseConfig::getCoinCouponCDDays() { return number("coin_coupon_cd", 14); }
bool FirebaseConfig::isMoneyCouponEnable() { return flag("money_coupon_enable", true); }
int FirebaseConfig::getMoneyCouponCDDays() { return number("money_coupon_cd", 14); }
bool FirebaseConfig::isLimitedPurchase() { return flag("is_limited_purchase", false); }

bool FirebaseConfig::isAssetReportEnable() { return flag("asset_report_enable", true); }

// endDate is written only when the result is true. Any question with a version after a fetch
// lowers its flag, even if the answer is false.
bool FirebaseConfig::getTCEndDate(bool forJoinedVersion, const QNVersion* version, double& endDate) {
    if (!version || !isUpdated()) return false;
    (forJoinedVersion ? cache().isSeasonNewForJoinedVersion : cache().isSeasonNewForCurrentVersion) = false;

    // A reference, so that the assignments below reach the cache.
    std::optional<Season>& season = cache().season;
    if (!season) {
        // The first question decides until the next fetch: a season of another version counts as none.
        season = readSeason();
        // Storing a default Season keeps the text from being parsed again on each later question.
        if (!season || !season->version.isSameRelease(*version)) {
            season = Season();
            return false;
        }
    }
    // Needed for later questions, which may name another version than the one that was accepted
    // first.
    if (!season->version.isSameRelease(*version)) return false;
    endDate = season->endDate;
    return true;
}

bool FirebaseConfig::isTCNeedUpdateForJoinedVersion() { return cache().isSeasonNewForJoinedVersion; }
bool FirebaseConfig::isTCNeedUpdateForCurrentVersion() { return cache().isSeasonNewForCurrentVersion; }

// The JVM finds this function by its name, so extern "C" and the package, class and method in it
// have to stay in step with the Java side.
extern "C" JNIEXPORT void JNICALL
Java_Analysis_Firebase_FirebaseConfig_jniFirebaseConfigUpdateCompleted(JNIEnv*, jclass, jboolean succeeded) {
    FirebaseConfig::callbackUpdateCompleted(succeeded);
}

/*
 * Offers the names and calls of an analytics service whose methods all have empty bodies on
 * Android. Callers use the alias UmengManager at the end, so they need no platform checks of their
 * own. Their arguments are still evaluated, so strings and maps built for a call cost their time
 * even though nothing is done with them.
 */
#pragma once

#include <map>
#include <string>

// Where coins came from.
enum class UmengBonusType { LuckySpin = 3, DailyBonus = 4, RoomReward = 5, Video = 6 };

// The names of its items, events and attributes.
namespace UmengName {

// As inline constants, these names can stand in a header that many source files include without
// being defined twice.
inline constexpr const char* kBoosterRowCol = "BoosterRowCol";
inline constexpr const char* kBoosterBomb = "BoosterBomb";
inline constexpr const char* kBoosterRainbow = "BoosterRainbow";
inline constexpr const char* kBoosterSingle = "BoosterSingle";
inline constexpr const char* kBoosterRowOrCol = "BoosterRowOrCol";
inline constexpr const char* kPropHammer = "PropHammer";
inline constexpr const char* kPropHammerCross = "PropHammerCross";
inline constexpr const char* kPropHammerColor = "PropHammerColor";
inline constexpr const char* kLivesRefill = "LivesRefill";
// Not the same text as kPlayOn further down, which has no number.
inline constexpr const char* kPlayOnItem = "PlayOn_1";
// This is the text that the native function in UmengManager.cpp gives to Java. It has an
// underscore, unlike kLevelExit, so the two must not be exchanged.
inline constexpr const char* kLevelExitID = "Level_Exit";

inline constexpr const char* kNewUser = "NewUser";
inline constexpr const char* kLevel = "Level";
inline constexpr const char* kLevelStart = "LevelStart";
inline constexpr const char* kLevelFinish = "LevelFinish";
inline constexpr const char* kLevelFailed = "LevelFailed";
inline constexpr const char* kLevelExit = "LevelExit";
inline constexpr const char* kPlayOnDisplayFree = "PlayOnDisplayFree";
inline constexpr const char* kPlayOnFree = "PlayOnFree";
inline constexpr const char* kPlayOnDisplay = "PlayOnDisplay";
inline constexpr const char* kPlayOn = "PlayOn";
inline constexpr const char* kVideoCompleted = "VideoCompleted";
inline constexpr const char* kInterstitialAds = "InterstitialAds";
inline constexpr const char* kStoryBuilding = "StoryBuilding";
inline constexpr const char* kMain = "Main";
inline constexpr const char* kRoomReward = "RoomReward";
inline constexpr const char* kDailyBonus = "DailyBonus";
inline constexpr const char* kBuyBooster = "BuyBooster";
inline constexpr const char* kUseBooster = "UseBooster";
inline constexpr const char* kATTPrompt = "ATTPrompt";
inline constexpr const char* kRate = "Rate";
inline constexpr const char* kInAppRate = "InAppRate";
inline constexpr const char* kInAppRated = "InAppRated";
inline constexpr const char* kFailed = "Failed";
inline constexpr const char* kUserANR = "UserANR";
inline constexpr const char* kUserANRIronSource = "UserANRIronSource";
inline constexpr const char* kTreasureChallenge = "TreasureChallenge";

}

// The second analytics service. The Android application does not carry it, so nothing is sent here.
class UmengManager_Android {
public:
    using Attributes = std::map<std::string, std::string>;

    // Parameter names stand in comments so that the empty bodies raise no warnings about unused
    // parameters.
    static void setUserLevel(int /*level*/) {}
    static void startLevel(const std::string& /*level*/) {}
    static void finishLevel(const std::string& /*level*/) {}
    static void failLevel(const std::string& /*level*/) {}
    static void exitLevel(const std::string& /*level*/) {}

    static void pay(float /*money*/, float /*coins*/) {}
    // Told apart from the shorter form by its number of arguments: this one names an item, the
    // other only coins.
    static void pay(float /*money*/, const std::string& /*item*/, float /*number*/, int /*source*/) {}
    static void buy(const std::string& /*item*/, float /*number*/, int /*price*/) {}
    static void use(const std::string& /*item*/, float /*number*/, int /*price*/) {}
    // The type of the last argument keeps a bonus from being given a bare number as its source,
    // since an enum class takes no int.
    static void bonus(float /*coins*/, UmengBonusType) {}
    static void bonus(const std::string& /*item*/, float /*number*/, int /*price*/, UmengBonusType) {}

    // The second argument selects the form, a label or a map of attributes, and a counter can only
    // follow the map.
    static void event(const std::string& /*id*/) {}
    static void event(const std::string& /*id*/, const std::string& /*label*/) {}
    static void event(const std::string& /*id*/, const Attributes&) {}
    static void event(const std::string& /*id*/, const Attributes&, int /*counter*/) {}
};

using UmengManager = UmengManager_Android;

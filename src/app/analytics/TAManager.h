#pragma once

#include <string>

class TAEventATTConsent;
class TAEventCoins;
class TAEventCollectUpgrade;
class TAEventDungeon;
class TAEventLevel;
class TAEventMergeBuild;
class TAEventMergeUnlock;
class TAEventMoney;
class TAEventPay;
class TAEventRace;
class TAEventRoom;
class TAEventVideoAd;
enum class ABTestLevel;
enum class ABTestTag;

namespace quarn2d {
class QNAssetError;
enum class QNLanguageType;
}

struct TAUserProperty {
    static constexpr const char* kUserPropertyNameUMPConsent = "mk_ump_status";
    static constexpr const char* kUserPropertyNameUserGroup = "mk_user_group";
};

// Reports what players do. A record is read during the call and not kept, so it may stand on the stack; a null one
// sends nothing. The Java layer gives the events and their fields names.
//
//     TAManager::coinsChanged(TAEventCoins::create(TACoinConsume::LivesRefill, price));
class TAManager_Android {
public:
    static void appLaunch(bool firstLaunch, quarn2d::QNLanguageType language, int unlockedLevelID, int coins);
    static void levelEnd(const TAEventLevel* event, int coins, int unlockedLevelID);
    static void roomCompleted(const TAEventRoom* event);

    static void pay(const TAEventPay* event);
    static void videoAdCompleted(const TAEventVideoAd* event);
    static void coinsChanged(const TAEventCoins* event);

    static void collectUpgraded(const TAEventCollectUpgrade* event);
    static void raceBegin(const TAEventRace* event);
    static void raceEnd(const TAEventRace* event);
    static void dungeonEnd(const TAEventDungeon* event);

    static void mergeBuild(const TAEventMergeBuild* event);
    static void mergeAreaUnlock(const TAEventMergeUnlock* event);
    static void mergeMoneyChanged(const TAEventMoney* event);

    // Players outside the test, with 0 or -1, are not reported.
    static void abTestStart(ABTestTag tag);
    static void abTestLevel(ABTestLevel plan);
    static void abTestEvent(ABTestTag tag);

    static void assetErrorReport(const quarn2d::QNAssetError* error);
    // Android has no prompt about tracking.
    static void ATTConsentEvent(const TAEventATTConsent*) {}

    static void setUserPropertyInt(const std::string& key, int value);
    static void setUserPropertyOnceInt(const std::string& key, int value);
};

using TAManager = TAManager_Android;

/*
 * Turns typed analytics records into calls of static Java methods. Each record gives its values as
 * a tuple through fields, sendFields unpacks it and may add more values, and send builds the JNI
 * signature from their types. Null records, empty property keys and test groups of 0 or -1 are
 * dropped before they reach Java. At the end, a native function gives Java the market number.
 */
#include "app/analytics/TAManager.h"

#include "app/analytics/events/TAEventCoins.h"
#include "app/analytics/events/TAEventCollectUpgrade.h"
#include "app/analytics/events/TAEventDungeon.h"
#include "app/analytics/events/TAEventLevel.h"
#include "app/analytics/events/TAEventMergeBuild.h"
#include "app/analytics/events/TAEventMergeUnlock.h"
#include "app/analytics/events/TAEventMoney.h"
#include "app/analytics/events/TAEventPay.h"
#include "app/analytics/events/TAEventRace.h"
#include "app/analytics/events/TAEventRoom.h"
#include "app/analytics/events/TAEventVideoAd.h"
#include "app/assets/QNAssetError.h"
#include "engine/java/Java.h"
#include "framework/presentation/services/QNDeviceHelper.h"

#include <tuple>

namespace {

constexpr const char* kClass = "Analysis/ThinkingAnalytics/TAManager";

// Enums become int, because javaType has no overload for them and Java receives them as I.
template <class T> auto plain(const T& value) {
    if constexpr (std::is_enum_v<T>) {
        return static_cast<int>(value);
    } else {
        return value;
    }
}

// The overloads are the types that can be sent. Pass text as std::string: a bare const char* would
// choose the bool overload.
const char* javaType(bool) { return "Z"; }
const char* javaType(int) { return "I"; }
const char* javaType(float) { return "F"; }
const char* javaType(const std::string&) { return "Ljava/lang/String;"; }

// The Java method's signature follows from the values.
template <class... Values> void send(const char* method, const Values&... values) {
    // For appLaunch the bool, the enum and two ints give "(ZIII)V". The fold starts from a
    // std::string, since two plain C strings cannot be added. Changing a field's type or order
    // therefore changes which Java method is looked up.
    const std::string signature = (std::string("(") + ... + javaType(plain(values))) + ")V";
    Java::call(kClass, method, signature.c_str(), plain(values)...);
}

// The extra values follow the record's own, so the Java method has to take them last.
template <class Fields, class... More> void sendFields(const char* method, const Fields& fields, More... more) {
    std::apply([&](const auto&... values) { send(method, values..., more...); }, fields);
}

// Works for any type with a fields method that returns a tuple, which is why QNAssetError can be
// sent like the events.
template <class Record> void sendRecord(const char* method, const Record* record) {
    if (record) sendFields(method, record->fields());
}

template <class Group> void sendGroup(const char* method, Group group) {
    if (group != Group{0} && group != Group{-1}) send(method, group);
}

}

void TAManager::appLaunch(bool firstLaunch, quarn2d::QNLanguageType language, int unlockedLevelID, int coins) {
    send("appLaunch", firstLaunch, language, unlockedLevelID, coins);
}

void TAManager::levelEnd(const TAEventLevel* event, int coins, int unlockedLevelID) {
    if (!event) return;
    if (event->getLevelType() == TALevelType::TreasureChallenge) {
        // The treasure challenge has its own Java method with other fields, and unlockedLevelID is
        // not sent there.
        sendFields("tcLevelEnd", event->treasureChallengeFields(), coins);
    } else {
        sendFields("levelEnd", event->fields(), coins, unlockedLevelID);
    }
}

void TAManager::raceEnd(const TAEventRace* event) {
    // The ranking is added only here; raceBegin sends the same fields without it.
    if (event) sendFields("raceEnd", event->fields(), event->getRanking());
}

void TAManager::raceBegin(const TAEventRace* event) { sendRecord("raceBegin", event); }
void TAManager::roomCompleted(const TAEventRoom* event) { sendRecord("roomCompleted", event); }
void TAManager::pay(const TAEventPay* event) { sendRecord("pay", event); }
void TAManager::videoAdCompleted(const TAEventVideoAd* event) { sendRecord("videoAdCompleted", event); }
void TAManager::coinsChanged(const TAEventCoins* event) { sendRecord("coinsChanged", event); }
void TAManager::collectUpgraded(const TAEventCollectUpgrade* event) { sendRecord("collectUpgraded", event); }
void TAManager::dungeonEnd(const TAEventDungeon* event) { sendRecord("dungeonEnd", event); }
void TAManager::mergeBuild(const TAEventMergeBuild* event) { sendRecord("mergeBuild", event); }
void TAManager::mergeAreaUnlock(const TAEventMergeUnlock* event) { sendRecord("mergeAreaUnlock", event); }
// The Java method is named moneyChanged, without the prefix used here.
void TAManager::mergeMoneyChanged(const TAEventMoney* event) { sendRecord("moneyChanged", event); }
void TAManager::assetErrorReport(const quarn2d::QNAssetError* error) { sendRecord("assetErrorReport", error); }

void TAManager::abTestStart(ABTestTag tag) { sendGroup("abTestStart", tag); }
void TAManager::abTestLevel(ABTestLevel plan) { sendGroup("abTestLevel", plan); }
void TAManager::abTestEvent(ABTestTag tag) { sendGroup("abTestEvent", tag); }

void TAManager::setUserPropertyInt(const std::string& key, int value) {
    if (!key.empty()) send("setUserPropertyInt", key, value);
}

void TAManager::setUserPropertyOnceInt(const std::string& key, int value) {
    if (!key.empty()) send("setUserPropertyOnceInt", key, value);
}

// Called from Java, which finds it by its name.
extern "C" JNIEXPORT jint JNICALL Java_Analysis_ThinkingAnalytics_TAConstant_jniGetChannel(JNIEnv*, jclass) {
    return quarn2d::QNDeviceHelper::getMarket();
}

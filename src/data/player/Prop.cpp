/*
 * Keeps the player's stock of one prop: a saved count, a saved stretch of unlimited use and an
 * unsaved free use. Unlock level and price come from a configuration that is fetched on demand,
 * and the level is compared with the user's progress. Using a prop spends the free use before the
 * count.
 */
#include "data/player/Prop.h"

#include "app/analytics/UmengManager.h"
#include "data/Amounts.h"
#include "data/DataManager.h"
#include "data/DateUtil.h"
#include "data/config/DataConfig.h"
#include "data/player/UserData.h"
#include "data/saves/SavedFields.h"

namespace {

constexpr int kStartingGift = 3;

constexpr std::pair<PropID, const char*> kAnalyticsNames[] = {
    {PropID::BoosterRowCol, UmengName::kBoosterRowCol},     {PropID::BoosterBomb, UmengName::kBoosterBomb},
    {PropID::BoosterRainbow, UmengName::kBoosterRainbow},   {PropID::BoosterSingle, UmengName::kBoosterSingle},
    {PropID::BoosterRowOrCol, UmengName::kBoosterRowOrCol}, {PropID::Hammer, UmengName::kPropHammer},
    {PropID::HammerCross, UmengName::kPropHammerCross},     {PropID::HammerColor, UmengName::kPropHammerColor},
};

bool isChosenBeforeLevel(PropID id) {
    return id == PropID::BoosterRowCol || id == PropID::BoosterBomb || id == PropID::BoosterRainbow;
}

}

// freeNum is not among the fields, so a prop read from a save starts again with one free use.
void Prop::describe(SavedFields& fields) {
    fields.always("1", id);
    fields.field("2", num);
    fields.field("3", unlimited.begin);
    fields.field("4", unlimited.end);
    fields.field("5", initRewarded);
}

std::string Prop::getUmengName(PropID id) {
    for (const auto& [prop, name] : kAnalyticsNames) {
        if (prop == id) return name;
    }
    return "";
}

PropCfg* Prop::getPropCfg() {
    // Kept after the first successful lookup; didRead drops it, because the ID may have changed.
    if (!cfg) cfg = DataConfig::sharedInstance()->getPropCfg(id);
    return cfg;
}

// The call to getPropCfg fills cfg, which is why cfg can be read right after it.
int Prop::getUnlcokLevel() { return getPropCfg() ? cfg->getUnlockLevel() : 0; }

int Prop::getPriceX3() { return getPropCfg() ? cfg->getPriceX3() : 0; }

bool Prop::isUnlock() { return DataManager::currentUser()->getUnlockedLevelID() >= getUnlcokLevel(); }

void Prop::reward(int count) { change(num, cappedSum(num, count)); }

void Prop::rewardUnlimited(double seconds) {
    if (seconds <= 0) return;
    // A running time is extended, not replaced: with 600 seconds left, 900 more make 1500.
    // Otherwise the time starts now with no length.
    if (!isInUnlimited()) unlimited = TimeWindow::fromNow(0);
    unlimited.end += seconds;
    dataChanged();
}

bool Prop::isInUnlimited() {
    // An expired time is cleared when someone asks, so even this query can change the saved data.
    if (unlimited.forgetIfOver()) dataChanged();
    return unlimited.isRunning();
}

std::pair<double, double> Prop::getDisplayUnlimitedSeconds() {
    if (!isInUnlimited()) return {0, 0};
    return {unlimited.end - DateUtil::now(), unlimited.end};
}

bool Prop::isFree() {
    // The levels must be equal: once the player has unlocked a later level, an unspent free use no
    // longer counts.
    return !isChosenBeforeLevel(id) && freeNum > 0 &&
           DataManager::currentUser()->getUnlockedLevelID() == getUnlcokLevel();
}

void Prop::checkFree() {
    if (DataManager::currentUser()->getUnlockedLevelID() == getUnlcokLevel()) freeNum = 1;
}

bool Prop::use() {
    if (isFree()) {
        --freeNum;
        return true;
    }
    // The count is tested first, so it never drops below zero here. Unlimited time is not
    // considered, and callers have to ask isInUnlimited themselves.
    return num > 0 && change(num, num - 1);
}

bool Prop::rewardInitNum() {
    // Setting the flag doubles as the test: it fails when the flag was already set, so the gift is
    // added once.
    if (!change(initRewarded, true)) return false;
    reward(kStartingGift);
    return true;
}

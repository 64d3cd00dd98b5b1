/*
 * Keeps the history of the installation and decides from it whether the player may be asked for
 * consent or a rating. Both requests work in pairs: shouldAutoPopupUMPConsent() and
 * canDisplayRate() only answer, while addAutoPopupUMPConsentTimes() and didShowRateAlert() note
 * that the request was shown. Without the second call the limits and waiting times have nothing to
 * count from. describe() serves both reading and writing.
 */
#include "data/app/AppInfo.h"

#include "app/ads/AdManager.h"
#include "app/ads/AdUserANRRate.h"
#include "app/phone/UserGroup.h"
#include "data/DateUtil.h"
#include "data/saves/SavedFields.h"
#include "framework/core/QNVersion.h"
#include "framework/presentation/services/QNAppHelper.h"
#include "rooms/model/RoomData.h"
#include "rooms/model/StoryBuildingType.h"

using namespace quarn2d;

namespace {

// Versions before this one did not note whether a video had ever arrived.
constexpr const char* kFirstVersionNotingVideos = "1.4.0";

// The consent form comes up by itself once more than this.
constexpr int kLastAutoPopupUMP = 3;
constexpr int kDaysBeforeFirstUMPPopup = 1;
constexpr int kDaysBetweenUMPPopups = 3;

// Says nothing about what a player is shown first.
constexpr int kUserGroupVariantBit = 8;

}

AppInfo::AppInfo(QNCodingMark* mark) : SavedData(mark), firstLaunchDate(DateUtil::now()) {}

void AppInfo::describe(SavedFields& fields) {
    fields.always("1", localVersion);
    fields.always("2", adRemoved);
    fields.always("3", privacyAccepted);
    fields.always("4", acceptPrivacyDate);
    fields.field("5", inAppRated);
    fields.positive("11", inAppRatedNum);
    fields.when(rated && !inAppRated, "6", rated);
    // Once either flag is set, canDisplayRate() refuses without looking at these, so they are no
    // longer written. Reading asks for them regardless.
    if (fields.isReading() || (!rated && !inAppRated)) {
        fields.field("7", rateRequests.num);
        fields.positive("8", rateRequests.lastTime);
        fields.field("9", rateRequests.lastRoomID);
        fields.field("10", rateRequests.lastBuildingID);
    }
    fields.field("a", anr.rate);
    fields.field("b", anr.detectedTime);
    fields.field("c", adSuccessCached);
    fields.field("d", anrIronSource.rate);
    fields.field("f", anrIronSource.detectedTime);
    fields.when(firstLaunchDate != 0, "e", firstLaunchDate, firstLaunchDate);
    fields.field("g", autoPopupUMPNum);
    fields.field("h", lastPopupUMPDate);
    fields.field("i", umpStatus);
    fields.field("j", userBeforeBannerAd);
    fields.field("k", userGroup);
}

QNVersion* AppInfo::localAppVersion() const { return QNVersion::create(localVersion); }

std::string AppInfo::currentAppVersionStr() { return QNAppHelper::appVersion(); }

QNVersion* AppInfo::currentAppVersion() { return QNVersion::create(currentAppVersionStr()); }

// An empty version means that nothing ran before: the running one is noted, but the answer is
// false and DataManager::load() migrates nothing. The old version is overwritten here, so whoever
// needs it must fetch it before the call.
bool AppInfo::updateVersion() {
    const std::string running = currentAppVersionStr();
    const bool ranBefore = !localVersion.empty();
    if (ranBefore && localVersion == running) return false;
    if (ranBefore && QNVersion(localVersion).isSmallerThan(kFirstVersionNotingVideos)) adSuccessCached = true;
    localVersion = running;
    dataChanged();
    return ranBefore;
}

bool AppInfo::isFirstLaunchDay() const { return firstLaunchDate != 0 && DateUtil::isToday(firstLaunchDate); }

void AppInfo::detected(ANRRecord& record, AdUserANRRate rate) {
    change(record.rate, rate);
    // A lower rate found later leaves this time standing.
    if (rate == AdUserANRRate::TooHigh) change(record.detectedTime, DateUtil::now());
}

bool AppInfo::isANRUser() const {
    return anr.rate == AdUserANRRate::TooHigh || anrIronSource.rate == AdUserANRRate::TooHigh;
}

void AppInfo::acceptPrivacyConsent() {
    // The date goes with the change of the flag, so consenting again does not move it.
    if (change(privacyAccepted, true)) acceptPrivacyDate = DateUtil::now();
}

void AppInfo::didUMPConsentObtain(UMPStatus status) {
    // With no popup noted yet, the first status starts the wait for the first automatic one.
    if (lastPopupUMPDate == 0) change(lastPopupUMPDate, DateUtil::now());
    change(umpStatus, status);
}

bool AppInfo::shouldAutoPopupUMPConsent() const {
    // Counts of 0 to 3 pass, which allows four popups: the first a day after the noted date, the
    // others three days after the one before.
    if (autoPopupUMPNum > kLastAutoPopupUMP) return false;
    const int days = autoPopupUMPNum > 0 ? kDaysBetweenUMPPopups : kDaysBeforeFirstUMPPopup;
    if (lastPopupUMPDate != 0 && DateUtil::now() - lastPopupUMPDate < days * kDailySecondsPerDay) return false;
    return AdManager::isUMPConsentRejectedAndReadyAgain();
}

void AppInfo::addAutoPopupUMPConsentTimes() {
    countUp(autoPopupUMPNum);
    lastPopupUMPDate = DateUtil::now();
}

void AppInfo::didShowInAppRated() {
    inAppRated = true;
    countUp(inAppRatedNum);
}

bool AppInfo::canDisplayRate(RoomData* room) const {
    if (rated || inAppRated || rateRequests.num >= kRateDisplayMaxNum) return false;
    if (room) {
        if (room->getBuildingType() != StoryBuildingType::Main) return false;
        // Bars only the room of the latest request. An earlier one may lead to a request again
        // while the total stays below kRateDisplayMaxNum.
        if (room->getID() == rateRequests.lastRoomID && room->getBuildingID() == rateRequests.lastBuildingID)
            return false;
    }
    return rateRequests.lastTime <= 0 || DateUtil::now() - rateRequests.lastTime >= kRateIntervalTime;
}

void AppInfo::didShowRateAlert(RoomData* room) {
    countUp(rateRequests.num);
    rateRequests.lastTime = DateUtil::now();
    // A request without a room still counts and starts the interval, but the room noted last
    // remains.
    if (!room) return;
    rateRequests.lastBuildingID = room->getBuildingID();
    rateRequests.lastRoomID = room->getID();
}

void AppInfo::setUserGroup(UserGroup group) {
    if (userGroup == UserGroup::None) change(userGroup, group);
}

bool AppInfo::isUserGroupMergeFirst() const {
    // Clears the variant bit, so that a group and its variant compare as equal: 9 becomes 1, and 1
    // stays 1.
    return static_cast<UserGroup>(static_cast<int>(userGroup) & ~kUserGroupVariantBit) == UserGroup::MergeFirst;
}

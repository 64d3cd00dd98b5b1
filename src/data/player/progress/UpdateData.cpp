/*
 * Compares versions to decide when to show the reward for updating, the update pop-up and the
 * badge on the home button. Each of them notes the version it last dealt with, and comes back when
 * a newer release turns up. The reward looks at the installed version, the other two at the latest
 * one from FirebaseConfig.
 */
#include "data/player/progress/UpdateData.h"

#include "app/analytics/FirebaseConfig.h"
#include "data/DataManager.h"
#include "data/app/AppInfo.h"
#include "data/player/UserData.h"
#include "data/saves/FileConfig.h"
#include "data/saves/SavedFields.h"
#include "framework/core/QNVersion.h"

using namespace quarn2d;

namespace {

bool isNewRelease(const QNVersion* version, const QNVersion& known) {
    return version && version->isHigherThan(known) && !version->isSameRelease(known);
}

// Every version is news to one who has noted none.
bool isNews(const QNVersion* version, const std::optional<std::string>& noted) {
    return !noted || isNewRelease(version, QNVersion(*noted));
}

}

SaveFile UpdateData::getSaveFile() const {
    return {FileConfig::getUpdateDataFilePath(), FileConfig::getUpdateDataFilePathBackup()};
}

void UpdateData::describe(SavedFields& fields) {
    fields.field("1", rewardedVersion);
    fields.field("2", updated);
    fields.field("3", popupVersion);
    fields.field("4", pressedVersion);
}

bool UpdateData::isUnlocked() const { return DataManager::currentUser()->getUnlockedLevelID() >= kUnlockLevel; }

void UpdateData::didUpdateVersion(QNVersion* old, QNVersion* current) {
    // The flag is only set here, and stays set over further updates until the reward is collected.
    if (old && isNewRelease(current, *old)) change(updated, true);
}

bool UpdateData::checkDisplayRewardAlert() const {
    return isUnlocked() && updated && isNews(AppInfo::currentAppVersion(), rewardedVersion);
}

// The cleared flag closes the alert, and the noted version keeps it closed if the flag is set
// again within the same release.
void UpdateData::didCollectUpdateRewared() {
    change(updated, false);
    change(rewardedVersion, AppInfo::currentAppVersionStr());
}

bool UpdateData::checkDisplayAutoPopupUpdateAlert() const {
    if (!checkDisplayMainItem()) return false;
    // With no levels left the noted version is passed over; the flag is not saved, so the pop-up
    // can return after a restart.
    if (DataManager::currentUser()->isCompletedAllMainLevels()) return !poppedUpInThisRun;
    return isNews(FirebaseConfig::getLatestVersion(), popupVersion);
}

void UpdateData::didDisplayUpdateAlert() {
    noteLatestVersion(popupVersion);
    poppedUpInThisRun = true;
}

bool UpdateData::checkDisplayMainItem() const { return isUnlocked() && FirebaseConfig::isNewVersionAvailable(true); }

bool UpdateData::checkDisplayMainItemReminder() const {
    return isUnlocked() && isNews(FirebaseConfig::getLatestVersion(), pressedVersion);
}

void UpdateData::noteLatestVersion(std::optional<std::string>& noted) {
    // A noted version gives way only to a newer release.
    if (isNews(FirebaseConfig::getLatestVersion(), noted)) change(noted, FirebaseConfig::getLatestVersionStr());
}

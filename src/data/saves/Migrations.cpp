/*
 * Carries a player's data forward through a ladder of version checks, from the oldest to the
 * newest. Each step applies to saves from before its version, so someone coming from 1.7 passes
 * through all of them, while someone from 2.3 gets just the last. The order counts: several steps
 * read the test tag, which the last one resets.
 */
#include "data/saves/Migrations.h"

#include "app/phone/UserGroup.h"
#include "data/app/AppData.h"
#include "data/app/AppInfo.h"
#include "data/app/AppSettings.h"
#include "data/daily/DailyData.h"
#include "data/player/Prop.h"
#include "data/player/UserData.h"
#include "data/player/ads/VideoData.h"
#include "data/player/profile/PlayerInfo.h"
#include "data/player/progress/ABTestData.h"
#include "data/player/progress/DialogData.h"
#include "data/player/progress/UpdateData.h"
#include "framework/core/QNVersion.h"
#include "merge/model/MergeCastleData.h"
#include "merge/model/MergeData.h"
#include "merge/model/MergeGardenData.h"
#include "ui/home/MainSceneType.h"

using namespace quarn2d;

namespace {

// The boosters now unlock earlier. Whoever was between the new level and the old one would never get the gift.
constexpr int kFirstLevelPastBoosterGifts = 13;
struct BoosterGift {
    PropID booster;
    // The last level at which the gift had not been given yet.
    int lastLevelBefore1_8;
    // The same level for all three, so whoever comes from 1.8 at levels 13 to 22 gets every
    // booster in the table.
    int lastLevelIn1_8;
};
// At level 25, a player from before 1.8 gets the bomb (up to 32) and the rainbow (up to 38) but
// not the first booster (up to 22). A player from 1.8 at that level gets none.
constexpr BoosterGift kBoosterGifts[] = {
    {PropID::BoosterRowCol, 22, 22},
    {PropID::BoosterBomb, 32, 22},
    {PropID::BoosterRainbow, 38, 22},
};

// The pointer to a member picks the column that fits the old version, so one loop serves both.
void giveMissedBoosters(UserData& user, int BoosterGift::*lastLevel) {
    const int level = user.getUnlockedLevelID();
    for (const BoosterGift& gift : kBoosterGifts) {
        if (level >= kFirstLevelPastBoosterGifts && level <= gift.*lastLevel)
            user.getProp(gift.booster)->rewardInitNum();
    }
}

void noteUpdate(UserData& user, QNVersion& old) {
    if (user.getUnlockedLevelID() < UpdateData::kUnlockLevel) return;
    user.getUpdateData()->didUpdateVersion(&old, AppInfo::currentAppVersion());
    user.getUpdateData()->save();
}

// Players from before the merge map stay in their rooms, and are spared its introduction.
void keepRoomPlayersAtHome(UserData& user) {
    DialogData* dialogs = user.getDialogData();
    const bool seenIntro = dialogs->isDialogOutsideComplete();
    if (seenIntro) user.setLastMainSceneType(MainSceneType::MainRoom);
    if (user.getUnlockedLevelID() > UserData::kInitUnlockedLevelID) dialogs->setIsDialogGardenComplete(true);
    // The castle is left as it is just for those who have not seen the dialog and were last on the
    // merge map.
    if (seenIntro || user.getLastMainSceneType() != MainSceneType::MergeMap)
        user.getMergeData()->getCastleData()->forceToOpen();
}

// The test of where a player begins has moved from the tag to the user group.
void turnTagIntoUserGroup(UserData& user, AppInfo& info) {
    // Any tag other than CastleFirst, even one of an unrelated test, leads to the merge group and
    // an open garden.
    if (user.getABTestData()->getTag() == ABTestTag::CastleFirst) {
        info.setUserGroup(UserGroup::RoomFirst);
        user.getMergeData()->getCastleData()->forceToOpen();
    } else {
        info.setUserGroup(UserGroup::MergeFirst);
        user.getMergeData()->getGardenData()->forceToOpen();
    }
}

}

void migrateSaves(const std::string& oldVersion, UserData& user, AppData& app) {
    // As plain strings, "1.13.0" would sort before "1.4.0".
    QNVersion old(oldVersion);
    ABTestData& tests = *user.getABTestData();
    AppInfo& info = *app.getAppInfo();

    if (old < "1.4.0") user.getVideoData()->setIsOldUserBefore1_4_0(true);
    if (old < "1.9.0") {
        giveMissedBoosters(user, old < "1.8.0" ? &BoosterGift::lastLevelBefore1_8 : &BoosterGift::lastLevelIn1_8);
        user.setIsOldCoinRewardLogic(true);
    }
    if (old < "1.11.0" && tests.getTag() != ABTestTag::NewUserGift) tests.setIsNewGiftEnable(false);
    if (old < "1.13.0") tests.resetABTestLevel(ABTestLevel::None);
    // Copies the choice out of the tag, so that it outlasts the reset at the end.
    if (old < "1.14.0" && tests.getTag() == ABTestTag::AlternativePuzzleBG)
        tests.setPuzzleBG(ABTestTag::AlternativePuzzleBG);
    if (old < "1.16.0") user.getPlayerInfo()->setHintNewAvater(true);
    if (old < "1.22.0") app.getAppSettings()->setIsVibrationOn(false);
    // Stands under no version check: the level alone decides whether the update is noted.
    noteUpdate(user, old);
    if (old < "1.28.0") user.getDailyData()->checkOldUserCompleteCfgCoins();
    if (old < "1.33.0") tests.resetABTestEvent(ABTestTag::NotDrawn);
    if (old < "1.34.0") info.setIsUserBeforeBannerAd(true);
    if (old < "2.0.0") keepRoomPlayersAtHome(user);
    if (old < "2.2.0") turnTagIntoUserGroup(user, info);
    if (old < "2.4.0") {
        // Must stay below the steps for 1.11, 1.14 and 2.2, which still need the old tag.
        tests.resetTag(ABTestTag::NotDrawn);
        user.setHasLevelMoneyReward(true);
    }
}

/*
 * Describes the merge dialogs as rows of data for a shared dialog test. A row tells how to create
 * its dialog, what save or phone setting it needs and which ways must close it. Small functions
 * build the rows of kindred dialogs, and kDialogs hands them all to EveryDialog under one name. As
 * kDialogs is built while the program loads, rows hold functions instead of finished dialogs, and
 * those functions may rely on game data that exists only later.
 */
#include "data/player/rewards/Reward.h"
#include "merge/book/MergeBookAlert.h"
#include "merge/dialogs/MergeSellAlert.h"
#include "merge/dialogs/help/MergeBuildHelpAlert.h"
#include "merge/dialogs/help/MergeHealHelpAlert.h"
#include "merge/dialogs/missions/MergeMissionAlert.h"
#include "merge/dialogs/offers/MergeAirShipAlert.h"
#include "merge/dialogs/offers/MergeBalloonAlert.h"
#include "merge/dialogs/offers/MergeBuyLandAlert.h"
#include "merge/dialogs/rewards/MergeBuildRewardAlert.h"
#include "merge/dialogs/rewards/MergeCloudRewardAlert.h"
#include "merge/dialogs/rewards/MergeGuideRewardAlert.h"
#include "merge/dialogs/rewards/MergeNormalRewardAlert.h"
#include "merge/model/construction/MergeLandBuildData.h"
#include "tests/merge/dialogs/MergeSamples.h"
#include "tests/support/EveryDialog.h"

namespace {

using namespace mergeSample;

// The shared lists must stay above kDialogs. Its rows copy them during static initialisation,
// which runs from top to bottom within one source file.
const std::vector<Way> kByClose{"Close0.webp", Way::backKey, Way::tapOutside};
const std::vector<Way> kByAnyTap{Way::backKey, Way::tapOutside};
const std::vector<std::string> kMapSheets{"Merge/MergeUI/MergeUI",
                                          "Merge/MergeItems/MergeItems-1",
                                          "Merge/MergeItems/MergeItems-2",
                                          "Common/TreasureCountdown",
                                          "Common/Reminder",
                                          "Common/RewardIcon"};

// Reward dialogs have no closing button in their list: the back key or a tap outside must be
// enough. The create function is moved into the row, which outlives this call.
DialogRow rewardRow(const char* name, std::function<quarn2d::QNAlertBase*()> create) {
    return {.name = name, .create = std::move(create), .sheets = kMapSheets, .settles = 1, .leftBy = kByAnyTap};
}

// The task is made inside create and not here, because it needs the loaded game. The button's name
// joins the ways to leave, so pressing "Common.Find" or "Common.Button.PlayMin" must close the
// dialog as well.
DialogRow missionRow(const char* name, std::function<MergeTaskItem*()> task, const char* button) {
    return {.name = name,
            .save = [] { discover(kDaisy, 2); },
            .create = [task] { return MergeMissionAlert::create(task()); },
            .leftBy = {button, "Close0.webp", Way::backKey, Way::tapOutside}};
}

DialogRow airshipRow(const char* name, MergeItemID id, int level) {
    // The dialog takes its ship from a map node, so one is made just for it. The id and level are
    // captured by value, because the function runs long after this call has returned.
    return {.name = name,
            .create = [=] { return MergeAirShipAlert::create(MergeAirshipNode::create(airshipOf(id, level))); },
            .sheets = kMapSheets,
            .leftBy = kByClose};
}

// Only the pointers to the texts are captured for the phone setting, so callers must pass literals
// or other strings that live as long as the row. The row "BalloonWithoutVideo" sets the phone to
// "none" and names no watch button.
DialogRow balloonRow(const char* name, const char* video, const char* watch = "") {
    return {.name = name,
            .phone = [video](Game& game) { game.setPhone("video", video); },
            .create =
                [] {
                    return MergeBalloonAlert::create(MergeBalloonNode::create(balloon(), {1, 0}));
                },
            .sheets = kMapSheets,
            .watch = watch,
            .leftBy = kByClose};
}

DialogRow landRow(const char* name, int landID) {
    // A land dialog closes by its button or the back key. The row also names a way that must not
    // close it: a tap in the middle of the dialog, where the land is.
    return {.name = name,
            .create = [landID] { return MergeBuyLandAlert::create(MergeCfg::current()->getMergeLandCfg(1, landID)); },
            .leftBy = {"Close5.webp", Way::backKey},
            .notLeftBy = {{"a tap on the land", [](Game& game) { game.tapAt(Game::middleOf(Game::find<Dialog>())); }}}};
}

DialogRow bookRow(const char* name, MergeItemID id) {
    return {.name = name,
            .save =
                [id] {
                    // Both calls write to the same group, so their order counts: discover() with 4
                    // comes first and claim() with 2 follows. The book then opens at level 1 of
                    // that group.
                    discover(id, 4);
                    claim(id, 2);
                },
            .create = [id] { return MergeBookAlert::create(cfgOf(id, 1)); },
            .settles = 2,
            .leftBy = {"MergeCategory/Close.png", Way::backKey, Way::tapOutside}};
}

// Names given here tell the rows apart, so a new row needs one of its own. Rows that fit none of
// the functions above are written out in full, and fields they leave out keep their defaults.
const EveryDialog
    kDialogs("MergeDialogs",
             {
                 rewardRow("Rewards",
                           [] {
                               // Six rewards share one dialog here, while "GuideReward" covers the
                               // case of a single one.
                               return MergeNormalRewardAlert::create(
                                   {Reward::create("901_3_2"), Reward::create("30_100"), Reward::create("31_50"),
                                    Reward::create("34_2"), Reward::create("21_30"), Reward::create("40_1")});
                           }),
                 rewardRow("CloudRewards", [] { return MergeCloudRewardAlert::create(coveredArea()); }),
                 rewardRow("BuildRewards",
                           [] {
                               // The slot is read from the current map when the dialog is created,
                               // so by then a map with at least one land build must be loaded.
                               return MergeBuildRewardAlert::create(
                                   MergeMapData::current()->getFirstLandBuildData()->getCurrentSlotData());
                           }),
                 rewardRow("GuideReward", [] { return MergeGuideRewardAlert::create(Reward::create("34_2")); }),
                 missionRow(
                     "ItemMission", [] { return itemTask("901_3"); }, "Common.Find"),
                 missionRow(
                     "HealMission", [] { return task(MergeTaskType::HealTile); }, "Common.Find"),
                 missionRow(
                     "MergeMission", [] { return task(MergeTaskType::MergeTimes); }, "Common.Find"),
                 missionRow(
                     "LevelMission", [] { return task(MergeTaskType::CompleteLevel); }, "Common.Button.PlayMin"),
                 airshipRow("MoneyShip", kHen, 3),
                 airshipRow("CoinShip", kDaisy, 6),
                 airshipRow("DiamondShip", MergeItemID::Diamond, 4),
                 balloonRow("Balloon", "whole", "Common.Button.Watch"),
                 balloonRow("BalloonWithoutVideo", "none"),
                 landRow("LanternIsle", 101),
                 landRow("ShellBay", 102),
                 {.name = "Sell",
                  .create = [] { return MergeSellAlert::create(makeRef<MergeItem>(kDaisy, 5)); },
                  .leftBy = {"Button34.webp", "Close0.webp", Way::backKey, Way::tapOutside}},
                 {.name = "BuildHelp", .create = MergeBuildHelpAlert::create, .settles = 1.7, .leftBy = kByAnyTap},
                 {.name = "HealHelp", .create = MergeHealHelpAlert::create, .settles = 1.7, .leftBy = kByAnyTap},
                 bookRow("BookOfCharacters", MergeItemID::FirstCharacter),
                 bookRow("BookOfTreasures", MergeItemID::Money),
             });

}

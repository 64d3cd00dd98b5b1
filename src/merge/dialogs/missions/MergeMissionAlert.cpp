/*
 * Stacks two panels made from one task, the mission above and what explains it below, and records
 * how the dialog was closed. The panel's button only sets a tag and closes; on other ways out the
 * tag stays at Close.
 */
#include "merge/dialogs/missions/MergeMissionAlert.h"

#include "merge/dialogs/missions/MergeMissionContentNode.h"
#include "merge/view/MergeItemSheets.h"
#include "ui/words/Words.h"

namespace {

constexpr Frame kFrame{
    .background = {"Merge/AlertBG/AlertBG49.webp", {-2, -52.5f}},
    .title = {.key = "MergeTask.Title",
              .size = 100,
              .at = {-5, 485},
              .plate = "Merge/AlertBG/TitleBG5.webp",
              .edge = {10, 100, 192}},
    .closeButton = {.at = {854.5f, 392}},
    .offset = {0, 0},
    .scale = DeviceUtil::getAlertScaleForPad,
    .block = {.shift = -33, .extra = 46},
};
constexpr Rect kContentMiddle{70, 300, 56, 294};
constexpr Size kContentSize{1801, 894};
constexpr Spot kContentAt{-2.5f, -96.5f}, kMissionAt{-3.5f, 106}, kDescriptionAt{-3.5f, -309.5f};

}

bool MergeMissionAlert::init(MergeTaskItem* explained) {
    task = explained;
    if (!task) return false;
    // Done before the frame is built, so the mark is gone even if that fails.
    task->setIsNew(false);
    resources.load({.sheets = {"Merge/MergeMission/MergeMissionAlert", "Merge/MergeMission/MergeMissionList"},
                    .dropOnly = {"Merge/AlertBG/Button48.webp", "Merge/AlertBG/Button49.webp"}});
    // Item pictures come from the target item and its chain; a task without one does not need
    // these sheets.
    if (task->getTargetItem()) resources.load({.sheets = {kMergeItemSheet1, kMergeItemSheet2}});
    if (!initFrame(kFrame)) return false;
    put(container, stretchedFrame("MergeMissionAlert/ContentBG.png", kContentMiddle, kContentSize), kContentAt);
    put(container, MergeMissionContentNode::create(task, false), kMissionAt)->buttonCallback = [this] { playAction(); };
    put(container, MergeMissionContentNode::create(task, true), kDescriptionAt);
    return true;
}

// The panel's button is not in the dialog's menu, and so stays on while the dialog moves.
void MergeMissionAlert::playAction() {
    // Drops a tap made during the entrance or the exit, which would otherwise change the tag or
    // close a second time.
    if (isMoving()) return;
    dismissTag = DismissTag::Play;
    close();
}

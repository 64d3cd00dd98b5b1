/*
 * Maps the type of a task to a constant description of its pictures and texts, and formats its
 * progress. The looks are shared constants, so callers get a pointer that they neither own nor
 * free.
 */
#include "merge/dialogs/missions/MissionLook.h"

#include "merge/model/tasks/MergeTaskItem.h"

namespace {

// Without an icon, isAboutItem is true and the card draws the task's target item instead.
constexpr MissionLook kItem{.title = "MergeTask.Mission.Item"};
constexpr MissionLook kHeal{.icon = "MergeMissionList/Icon5.png",
                            .onCard = {-2, 21.5f},
                            .onTile = {-5.5f, 7},
                            .title = "MergeTask.Mission.Heal",
                            .description = "MergeTask.Disc.Heal",
                            .descriptionWrap = Fit(1600, Ru(1500), (Pt | Es)(1640), Ja(1300))};
constexpr MissionLook kMerge{.icon = "MergeMissionList/Icon2.png",
                             .onCard = {-9, 7},
                             .onTile = {-7, -0.5f},
                             .title = "MergeTask.Mission.Merge",
                             .titleSize = Fit(64, Ru(63), De(60), Th(68)),
                             .description = "MergeTask.Disc.Merge",
                             .descriptionWrap = Fit(1600, Ru(1380))};
constexpr MissionLook kPlay{.icon = "MergeMissionList/Icon4.png",
                            .onCard = {8, 7},
                            .onTile = {8, 5.5f},
                            .title = "MergeTask.Mission.Play",
                            .description = "MergeTask.Disc.Play",
                            .descriptionWrap = Fit(1600, Ru(1500), Vi(1640))};

}

// Three types have looks of their own; the item types share one and are recognised as a range.
// That relies on the order of the enum: a type put between CreateNormalItem and UnlockRareItem
// counts as an item mission, and one outside gets null, which callers must check.
const MissionLook* MissionLook::of(const MergeTaskItem* task) {
    const MergeTaskType type = task->getType();
    if (type == MergeTaskType::HealTile) return &kHeal;
    if (type == MergeTaskType::MergeTimes) return &kMerge;
    if (type == MergeTaskType::CompleteLevel) return &kPlay;
    return type >= MergeTaskType::CreateNormalItem && type <= MergeTaskType::UnlockRareItem ? &kItem : nullptr;
}

std::string progressText(const MergeTaskItem* task) {
    return std::to_string(task->getCompleteNum()) + "-" + std::to_string(task->getGoalNum());
}

/*
 * Draws one mission's card and switches it between two looks. resetTaskItem takes a task and
 * builds the look that fits it, through reloadNormal or reloadComplete, which both start with
 * showLook. Later calls of updateProgress compare the task with what the card shows: they refresh
 * the count, pulse it if it has grown, or turn the card over to the complete look. The task is
 * read afresh each time; looksComplete and shownProgress remember only what has been drawn.
 */
#include "merge/dialogs/missions/MergeMissionListItem.h"

#include "events/EventSkeletons.h"
#include "merge/dialogs/ItemIcon.h"
#include "merge/dialogs/missions/MissionLook.h"
#include "merge/model/items/MergeItem.h"
#include "merge/view/MergeSkeletons.h"
#include "ui/animation/Figures.h"
#include "ui/util/LanguageEvent.h"
#include "ui/words/Words.h"

namespace {

constexpr int kIconZOrder = 1, kPlateZOrder = 2, kReminderZOrder = 3, kSparkleZOrder = 4;
// The plate swells away from the card's middle.
constexpr Vec2 kPlateAnchor{0.5f, 1.514f};
constexpr Size kItemRoom{166, 166};
// A reward of 50 gets the second money picture, one of 49 the first.
constexpr int kHeapOfMoney = 50;
constexpr DigitStyle kProgress{"MergeMissionList/ProgressNum/"};
constexpr float kProgressWidth = 150;
constexpr TextStyle kClaim{.size = Fit(38, (Pt | Ko)(33), (Chinese | Vi)(35), It(34), Fr(36), (Ja | Tr)(32), Id(30)),
                           .outline = {{0, 145, 0}, 6}};
constexpr Spot kClaimAt{0, Fit(1, Pt(3), Es(2.5f), (Zht | Ja)(0), Tr(-1), Id(2))};
// From the card's lower left corner.
constexpr Spot kMarkAt{191, 181}, kNewAt{175, 197};

constexpr UISpineAnimationID kProgressLight{224}, kComplete{786};
constexpr int kPulseTag = 101;

}

bool MergeMissionListItem::init(MergeTaskItem* shown, const Callback& callback) {
    if (!shown) return false;
    content = group();
    background = frame("MergeMissionList/BlueBG.png");
    content->setContentSize(background->getContentSize());
    put(content, background);
    plate = put(content, frame("MergeMissionList/BlueBG2.png"), {}, {.anchor = kPlateAnchor, .z = kPlateZOrder});
    // The background and plate must exist by now, since showLook changes their pictures.
    resetTaskItem(shown);
    if (!MainSpriteItem::init(content, callback)) return false;
    // Of the card's labels only the claim one is translated. A blue card needs nothing here,
    // because reloadComplete makes the label anew.
    listen(this, kEventLanguageChanged, [this] {
        if (looksComplete) updateClaimLabel();
    });
    return true;
}

// Serves a new card as well as a claimed one that gets the next task. A task that is complete
// already goes straight to the green look, without the animation that updateProgress would play.
void MergeMissionListItem::resetTaskItem(MergeTaskItem* shown) {
    task = shown;
    // What the next task has already is no progress.
    shownProgress = task->getCompleteNum();
    task->isCompleted() ? reloadComplete() : reloadNormal();
    updateReminder();
}

Vec2 MergeMissionListItem::getIconWorldPosition() const { return toWorld(middleOf(this)); }

void MergeMissionListItem::showLook(bool complete) {
    looksComplete = complete;
    background->setSpriteFrame(complete ? "MergeMissionList/GreenBG.png" : "MergeMissionList/BlueBG.png");
    plate->setSpriteFrame(complete ? "MergeMissionList/GreenBG2.png" : "MergeMissionList/BlueBG2.png");
    // Each look makes an icon of its own or none, so the pointer is cleared along with the node.
    // The labels are kept and only hidden.
    if (icon) std::exchange(icon, nullptr)->removeFromParent();
    setVisibleIfAny(progressLabel, !complete);
    setVisibleIfAny(claimLabel, complete);
}

void MergeMissionListItem::reloadNormal() {
    showLook(false);
    // An unknown sort, or a mission about an item without a target, leaves the card without an
    // icon but still with its progress.
    const MissionLook* look = MissionLook::of(task);
    if (look && !look->isAboutItem()) {
        icon = put(content, frame(look->icon), look->onCard, {.z = kIconZOrder});
    } else if (look && task->getTargetItem()) {
        icon = putItemIcon(content, task->getTargetItem()->getMergeItemCfg(), kItemRoom, {}, kIconZOrder);
    }
    updateProgress();
}

void MergeMissionListItem::reloadComplete() {
    showLook(true);
    icon = task->getRewardMoney() >= kHeapOfMoney
               ? put(content, frame("MergeMissionList/IconMoney2.png"), {-14.5f, 8.5f}, {.z = kIconZOrder})
               : put(content, frame("MergeMissionList/IconMoney1.png"), {-7, 11}, {.z = kIconZOrder});
    updateClaimLabel();
}

void MergeMissionListItem::updateClaimLabel() {
    // Made anew rather than given another string, since its size and place depend on the language
    // too.
    if (claimLabel) claimLabel->removeFromParent();
    claimLabel = put(plate, text("Common.Button.Claim3", kClaim), kClaimAt);
}

void MergeMissionListItem::updateProgress() {
    if (task->isCompleted()) {
        // The card has turned green before, so the animation is not played again.
        if (looksComplete) return;
        reloadComplete();
        updateReminder();
        // Last, because it animates the icon that reloadComplete has just made.
        return playCompleteAction();
    }
    if (!progressLabel) progressLabel = put(plate, digits("", kProgress));
    progressLabel->setString(progressText(task));
    // The width depends on the digits, so this follows the new string, and the pulse below takes
    // the resulting scale as its rest.
    shrinkTo(progressLabel, kProgressWidth);
    // From 3 to 5 the label pulses once; an unchanged count only rewrites the text.
    if (shownProgress < task->getCompleteNum()) playProgressAction();
    shownProgress = task->getCompleteNum();
}

void MergeMissionListItem::updateReminder() {
    // Complete goes before new, so a task that is both shows the mark.
    if (task->isCompleted()) return showReminderNode(MainItemReminderNode::Style::Mark, kMarkAt);
    if (task->isNew()) return showReminderNode(MainItemReminderNode::Style::New, kNewAt);
    setVisibleIfAny(reminder, false);
}

void MergeMissionListItem::showReminderNode(MainItemReminderNode::Style style, const Spot& at) {
    if (!reminder) reminder = put(content, MainItemReminderNode::create(style, 0), {}, {.z = kReminderZOrder});
    reminder->setVisible(true);
    // One node serves both styles. Its hint animation is stopped for the change and started again
    // in the new style.
    if (reminder->getStyle() != style) {
        reminder->setHintAnimation(false);
        reminder->setStyle(style);
        reminder->setHintAnimation(true);
    }
    // Done on every call, as the two styles stand at different points.
    shift(reminder, at, At::BottomLeft);
}

void MergeMissionListItem::playCompleteAction() {
    for (Node* part : {background, plate})
        part->runAction(
            sequence({sineOut(scaleTo(0.1f, 1.15f)), sineInOut(scaleTo(0.1f, 0.95f)), sineInOut(scaleTo(0.134f, 1))}));
    icon->runAction(
        sequence({sineOut(scaleTo(0.1f, 1.1f)), sineInOut(scaleTo(0.167f, 0.9f)), sineInOut(scaleTo(0.133f, 1))}));
    playAndRemove(addSkeleton(background, MergeSkeletons::MergeTaskAni, middleOf(background), kSparkleZOrder),
                  kComplete);
}

void MergeMissionListItem::playProgressAction() {
    // In the middle of a pulse the scale is not the resting one, and a second pulse would end at
    // the wrong size.
    if (progressLabel->getActionByTag(kPulseTag)) return;
    // The label may have been shrunk to fit, so the pulse is relative: a rest of 0.8 goes to 0.96,
    // 1, 0.72 and back to 0.8.
    const float rest = progressLabel->getScale();
    const auto shine = [label = progressLabel] {
        playAndRemove(addSkeleton(label, EventSkeletons::DungeonQuestLightAni, middleOf(label)), kProgressLight);
    };
    progressLabel->runAction(
        tagged(kPulseTag, sequence({sineOut(scaleTo(0.134f, 1.2f * rest)), call(shine), scaleTo(0.133f, 1.25f * rest),
                                    sineInOut(scaleTo(0.133f, 0.9f * rest)), sineInOut(scaleTo(0.134f, rest))})));
}

/*
 * Checks the strip of mission cards on the merge map and the dialog that a card opens. Tests
 * change tasks by real merges or directly in the task data, and after a direct change the strip
 * must be told through updateProgress(). shownTasks() then reads the cards from left to right and
 * is compared with the expected order. Claims, arrows and the Find button are tried by tapping,
 * with pauses so that moving cards come to rest before they are measured.
 */
#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/progress/ABTestData.h"
#include "data/player/rewards/MoneyData.h"
#include "framework/presentation/scrolling/QNScrollLayer.h"
#include "home/scene/map/MainMapLayer.h"
#include "merge/dialogs/missions/MergeMissionAlert.h"
#include "merge/dialogs/missions/MergeMissionList.h"
#include "merge/model/tasks/MergeTaskData.h"
#include "merge/view/items/MergeItemMergeNode.h"
#include "tests/merge/dialogs/MergeSamples.h"
#include "tests/support/Existing.h"
#include "tests/support/home/MapTest.h"
#include "ui/words/Placing.h"
#include "ui/words/Words.h"

using namespace mergeSample;

namespace {

class MergeMissions : public MapTest {
protected:
    using Tasks = std::vector<MergeTaskItem*>;

    static MergeTaskData* tasks() { return MergeData::current()->getTaskData(); }
    static MergeMissionList* strip() { return find<MergeMissionList>(); }
    // From left to right.
    static std::vector<MergeMissionListItem*> cards() {
        std::vector<MergeMissionListItem*> all = onScreen::all<MergeMissionListItem>();
        // Cards change places when tasks are completed, so the order in which they are found says
        // nothing about where they stand.
        std::ranges::sort(all, {}, [](const Node* card) { return card->getPositionX(); });
        return all;
    }
    static Tasks shownTasks() {
        Tasks shown;
        for (const MergeMissionListItem* card : cards()) {
            // Reading the strip also checks its layout: the first card stands at 137 and each
            // further one 238 to the right, so the third is expected at 613. Call it only when the
            // cards have stopped moving.
            EXPECT_NEAR(unfitted(card->getPositionX()), 137 + 238.0 * shown.size(), 0.5);
            EXPECT_EQ(card->getScale(), 1);
            shown.push_back(card->getMergeTaskItem());
        }
        return shown;
    }
    // Of the top-most row that scrolls.
    static int scrolled() {
        // The content offset turns negative as a row scrolls on, so the sign is reversed: one card
        // further reads as 238.
        return static_cast<int>(std::lround(unfitted(-find<quarn2d::QNScrollLayer>()->getContentOffset().x)));
    }

    void SetUp() override {
        prepareOnMap(9, [] { DataManager::currentUser()->getABTestData()->resetTag(ABTestTag::MergeTasksOn); });
        startOnMap();
        seconds(1);
    }

    // More than a map of this size would ask for.
    Tasks fillTo(int count) {
        // Kinds are added in this order until the data holds enough tasks, counting those the map
        // already had. The list allows at most five additions. The result follows the strip's
        // order, not the order of creation.
        for (const MergeTaskType type :
             {MergeTaskType::MergeTimes, MergeTaskType::CompleteLevel, MergeTaskType::HealTile,
              MergeTaskType::CreateNormalItem, MergeTaskType::CreateNormalItem}) {
            if (std::ssize(tasks()->getAllTaskItem()) < count) tasks()->createAndAddTask(type);
        }
        strip()->updateProgress();
        return shownTasks();
    }

    void complete(MergeTaskItem* task) {
        // Adds the whole goal on top of any progress so far, so the task is complete wherever it
        // stood.
        task->addCompleteNum(task->getGoalNum());
        strip()->updateProgress();
    }
};

}

TEST_F(MergeMissions, MergingCompletesOneAndItsCardPaysOnceAndTakesTheNext) {
    // Holds the task beyond its claim, so that it can still be compared with the card's next one.
    const RefPtr<MergeTaskItem> first = shownTasks().front();
    // Each pass waits for the label, then drags the lone item into the gap so that three lie side
    // by side and merge. Two merges take the label from "0-2" through "1-2" to the claim button.
    for (const char* progress : {"0-2", "1-2"}) {
        await(progress);
        layOut({"d1 d1 .. d1"});
        dragItem({3, 0}, {1, 0});
        awaitRest();
    }
    await("Common.Button.Claim3");
    awaitRest();
    seconds(2);
    draw("MergeMissions.Strip");

    const MoneyData* money = DataManager::currentUser()->getMoneyData();
    const int expected = money->getRealValue() + first->getRewardMoney();
    const RefPtr<MergeMissionListItem> card = cards().front();
    const Vec2 place = middleOf(card);
    // The second tap comes before the first has played out. The money must still rise by a single
    // reward.
    tapAt(place);
    tapAt(place);
    until([&] { return money->getDisplayValue() == expected; }, "the money to land");
    seconds(1);
    EXPECT_EQ(money->getRealValue(), expected);
    // The same card stays on the strip and now carries another task.
    EXPECT_TRUE(card->isRunning());
    EXPECT_NE(card->getMergeTaskItem(), first.get());
    EXPECT_EQ(shownTasks().size(), tasks()->getAllTaskItem().size());
    EXPECT_FALSE(shows("Common.Button.Claim3"));
}

TEST_F(MergeMissions, CompleteOnesStandFirstAndTheRestCloseUpBehindAClaim) {
    const Tasks all = fillTo(4);
    complete(all[2]);
    // The third task moves to the front once complete, and the others keep their order behind it.
    // After the claim they close up as 0, 1, 3.
    EXPECT_EQ(shownTasks(), (Tasks{all[2], all[0], all[1], all[3]}));
    tap(cards().front());
    seconds(1);
    EXPECT_EQ(shownTasks(), (Tasks{all[0], all[1], all[3]}));
    EXPECT_FALSE(shows("MergeMissionList/Arrow2.png"));
}

TEST_F(MergeMissions, ACardWhoseTaskRunsOutDuringAClaimLeavesTheStrip) {
    const Tasks all = fillTo(5);
    complete(all[0]);
    const RefPtr<MergeMissionListItem> outdated = cards().back();
    tap(cards().front());
    // The last task disappears while the claim of the first is still playing, so two cards must
    // leave during the same movement.
    tasks()->removeTask(all[4]);
    seconds(1);
    EXPECT_FALSE(outdated->getParent());
    EXPECT_EQ(shownTasks().size(), tasks()->getAllTaskItem().size());
}

TEST_F(MergeMissions, ACardPulsesForProgressButNotForWhatItsNextTaskAlreadyHas) {
    MergeMissionListItem* card = cards().front();
    const auto pulses = [card] {
        // A pulse shows as a running action on one of the card's digits.
        return std::ranges::any_of(onScreen::all<Digits>(), [card](Node* label) {
            return onScreen::isWithin(label, card) && label->getRunningActionCount() > 0;
        });
    };
    MergeTaskItem* next = task(MergeTaskType::MergeTimes);
    // The progress is there before the card receives the task, so it is no news to the player.
    // Only the step from 1 to 2 may pulse.
    next->addCompleteNum(1);
    card->resetTaskItem(next);
    EXPECT_FALSE(pulses());
    next->addCompleteNum(1);
    card->updateProgress();
    EXPECT_TRUE(pulses());
}

TEST_F(MergeMissions, ArrowsBringInOneCardEachAndGoAtTheEnds) {
    fillTo(5);
    EXPECT_FALSE(shows("MergeMissionList/Arrow1.png"));
    // Two steps forward and one back: the offset goes from 0 to 238, 476 and back to 238. With
    // five cards 476 is the end, so the forward arrow is missing only there.
    for (const auto& [arrow, offset] : {std::pair{"2", 238}, {"2", 476}, {"1", 238}}) {
        tap(std::string("MergeMissionList/Arrow") + arrow + ".png");
        seconds(0.5);
        EXPECT_EQ(scrolled(), offset);
        EXPECT_EQ(static_cast<bool>(shows("MergeMissionList/Arrow2.png")), offset != 476);
    }
    draw("MergeMissions.LongStrip");
}

TEST_F(MergeMissions, OnlyFindPointsOutWhatToMerge) {
    MergeTaskItem* first = shownTasks().front();
    first->setIsNew(true);
    // Three equal items lie apart, so there is something to point out, but nothing merges by
    // itself.
    layOut({"d1 .. d1 .. d1"});
    const auto answer = [&](const char* button) {
        seconds(1);
        tap(cards().front());
        await<MergeMissionAlert>();
        tap(button);
        awaitGone<MergeMissionAlert>();
        seconds(0.2);
    };
    answer("Close0.webp");
    EXPECT_FALSE(first->isNew());
    EXPECT_FALSE(find<MergeItemMergeNode>());
    answer("Common.Find");
    EXPECT_TRUE(find<MergeItemMergeNode>());
}

TEST_F(MergeMissions, FindCountsForNothingWhileItsDialogComes) {
    layOut({"d1 .. d1 .. d1"});
    tap(cards().front());
    frames(8);
    // Eight frames after the tap the dialog must still be coming in. Without this check the test
    // would pass unnoticed with a dialog that had already arrived.
    ASSERT_TRUE(existing(find<MergeMissionAlert>())->isShowing());
    tap(onScreen::findButton("Common.Find"));
    await<MergeMissionAlert>();
    pressBack();
    awaitGone<MergeMissionAlert>();
    seconds(0.2);
    EXPECT_FALSE(find<MergeItemMergeNode>());
}

TEST_F(MergeMissions, AChainOpensWithTheWantedLevelInView) {
    // Level 5 is in view from the start, so the row stays at 0. Level 7 lies further along and
    // needs the row moved by 651. The shorter goal "3_3" needs no scrolling either.
    for (const auto& [goal, offset] : {std::pair{"901_5", 0}, {"901_7", 651}, {"3_3", 0}}) {
        MergeMissionAlert::create(itemTask(goal))->showInNode(home());
        await<MergeMissionAlert>();
        EXPECT_EQ(scrolled(), offset) << goal;
        pressBack();
        awaitGone<MergeMissionAlert>();
    }
}

/*
 * Checks which merge tasks a player is offered, what they ask for, how they advance and when they
 * are replaced. Tests shape the choice through the map's tiles, the kinds its boxes give and the
 * levels entered in the book, then let the task data fill its list and compare the types in order.
 * Goals that depend on chance are gathered from many tasks built outside that list. Layouts have
 * to be written before the game first reads them, so tests that change the map restart or kill the
 * game first.
 */
#include "data/player/progress/ABTestData.h"
#include "merge/model/tasks/MergeTaskData.h"
#include "tests/merge/model/MergeTest.h"

#include <set>

namespace {

using enum MergeTaskType;

class MergeTaskTest : public MergeTest {
protected:
    using Goals = std::set<std::string>;

    MergeTaskTest() {
        openTiles(44);
        user()->getABTestData()->resetTag(ABTestTag::MergeTasksOn);
    }

    // Daisies are all that level boxes give, unless other kinds are named.
    void openTiles(int count, int locked = 10, const std::string& kinds = "901") {
        // Active tiles form the first row and locked ones the second, so a test can vary the two
        // numbers independently. The kinds go into the configuration as they are, separated by
        // commas.
        layOut(1, {{.width = count, .height = 1, .more = R"("NewItems":[)" + kinds + "]"},
                   {.locked = true, .y = 1, .width = locked, .height = 1}});
    }
    static MergeTaskData* tasks() { return merge()->getTaskData(); }
    static std::vector<MergeTaskType> updated() {
        tasks()->updateTasks();
        std::vector<MergeTaskType> types;
        for (const MergeTaskItem* task : tasks()->getAllTaskItem()) types.push_back(task->getType());
        return types;
    }
    // Fills the task with its whole goal, whatever it had before, and claims it. The task is still
    // read after the claim, so claiming must not destroy it at once.
    static void finish(MergeTaskType type) {
        MergeTaskItem* task = tasks()->getTaskForType(type);
        task->addCompleteNum(task->getGoalNum());
        tasks()->claimTaskReward(task);
        EXPECT_GT(task->getRewardMoney(), 0) << "The caller grants it afterwards";
    }
    static void discoverCharacters() {
        for (int id : {501, 502, 510}) discover(MergeItemID{id}, 2);
    }
    // All that are ever drawn, as "kind_level count money".
    static Goals goalsOf(MergeTaskType type) {
        // A type that has nothing to ask for yields empty tasks, which are skipped, so its result
        // is the empty set. Repeated draws collapse in the set, and 200 of them make it likely
        // that each possible goal appears. Tasks without a target item, such as healing tiles,
        // give just "10 30".
        Goals goals;
        for (int i = 0; i < 200; ++i) {
            const MergeTaskItem task(nullptr, type);
            if (task.isEmpty()) continue;
            const MergeItem* target = task.getTargetItem();
            const std::string name = target ? std::to_string(static_cast<int>(target->getItemID())) + "_" +
                                                  std::to_string(target->getLevel()) + " "
                                            : "";
            goals.insert(name + std::to_string(task.getGoalNum()) + " " + std::to_string(task.getRewardMoney()));
        }
        return goals;
    }
};

TEST_F(MergeTaskTest, AreOnlyForTheirTestGroup) {
    user()->getABTestData()->resetTag(ABTestTag::MergeTasksOff);
    EXPECT_TRUE(updated().empty());
}

TEST_F(MergeTaskTest, AreThreeOnASmallMapAndSixOnALargerOne) {
    // Without a kind that is still to be discovered, one draw in ten leaves the first place empty.
    const std::string daisiesAndMushrooms = "901,903";
    openTiles(43, 10, daisiesAndMushrooms);
    // With level 4 in the book there is a level 5 to unlock, which the sixth place of the larger
    // map needs.
    discover(kDaisy, 4);
    EXPECT_EQ(updated(), (std::vector{CreateNormalItem, UnlockRoleItem, HealTile}));
    restart();
    // One more active tile, 44 instead of 43, doubles the number of tasks. The new ones take their
    // fixed places among those kept from before the restart, rather than going to the end.
    openTiles(44, 10, daisiesAndMushrooms);
    EXPECT_EQ(updated(),
              (std::vector{CreateNormalItem, UnlockRoleItem, MergeTimes, CompleteLevel, HealTile, UnlockHighItem}));
    // Healing was already in the list before the restart, while merging has just joined it.
    EXPECT_FALSE(tasks()->getTaskForType(HealTile)->isNew());
    EXPECT_TRUE(tasks()->getTaskForType(MergeTimes)->isNew());
}

TEST_F(MergeTaskTest, AskForNoMoreThanOneLevelBeyondTheBook) {
    // Level 2 is the lowest that is asked for, even before the test has entered a daisy in the
    // book.
    EXPECT_EQ(goalsOf(CreateNormalItem), Goals{"901_2 4 20"});
    discover(kDaisy, 2);
    EXPECT_EQ(goalsOf(CreateNormalItem), (Goals{"901_2 4 20", "901_3 3 20"}));
    EXPECT_EQ(goalsOf(CreateHighItem), Goals{});
    discover(kDaisy, 4);
    // Ordinary tasks stop at level 4, and higher ones start at 5. Higher levels need fewer pieces:
    // four of level 2, three of level 3, two of level 4.
    EXPECT_EQ(goalsOf(CreateNormalItem), (Goals{"901_2 4 20", "901_3 3 20", "901_4 2 30"}));
    EXPECT_EQ(goalsOf(CreateHighItem), Goals{"901_5 3 50"});
    EXPECT_EQ(goalsOf(UnlockHighItem), Goals{"901_5 1 50"});
    discover(kDaisy, 7);
    EXPECT_EQ(goalsOf(CreateHighItem), (Goals{"901_5 3 50", "901_6 2 50", "901_7 1 50"}));
    // Daisies go up to level 9, but level 8 is not asked for once 7 is known. The last place in
    // the list then goes to making high items instead of unlocking one.
    EXPECT_EQ(goalsOf(UnlockHighItem), Goals{});
    EXPECT_EQ(updated().back(), CreateHighItem);

    EXPECT_EQ(goalsOf(UnlockRoleItem), Goals{"501_2 1 100"});
    EXPECT_EQ(goalsOf(UnlockAnimalItem), Goals{});
    discover(kHen, 1);
    // Animals are asked for at level 4 at the earliest, so one known level of hens leads straight
    // to 701_4.
    EXPECT_EQ(goalsOf(UnlockAnimalItem), Goals{"701_4 1 30"});
    discover(kHen, 4);
    EXPECT_EQ(goalsOf(UnlockAnimalItem), Goals{"701_5 1 50"});
}

TEST_F(MergeTaskTest, AskForFewerTilesAsTheMapGrowsAndNeverForMoreThanAreLeft) {
    // The active tiles decide the goal: ten up to 30 tiles, six from 31 to 50 and three from 51.
    // The sum of both rows does not, since 30 and 10 ask for ten but 50 and 6 for six. With nine
    // locked tiles a goal of ten cannot be met, so there is no task.
    const struct {
        int active;
        int locked;
        Goals goals;
    } cases[] = {{30, 10, {"10 30"}}, {30, 9, {}}, {31, 6, {"6 30"}}, {50, 6, {"6 30"}}, {51, 3, {"3 30"}}};
    for (const auto& each : cases) {
        killGame();
        openTiles(each.active, each.locked);
        EXPECT_EQ(goalsOf(HealTile), each.goals);
    }
}

TEST_F(MergeTaskTest, BeginWithEachConfiguredOneOnce) {
    // The entries are taken in the order of the list, not by ID. The second names no goal item, so
    // its turn gives a daisy, the one kind the boxes offer here; after the third the list is used
    // up and daisies follow.
    setSection("9", R"([{"ID":4,"Type":1,"GoalItem":"903_2","GoalNum":2,"RewardMoney":7},{"ID":2,"Type":1,"GoalNum":1},
                        {"ID":9,"Type":1,"GoalItem":"904_3","GoalNum":1,"RewardMoney":8}])");
    updated();
    for (MergeItemID id : {kMushroom, kDaisy, kPumpkin, kDaisy, kDaisy}) {
        EXPECT_EQ(tasks()->getAllTaskItem().front()->getTargetItem()->getItemID(), id);
        finish(CreateNormalItem);
        // Restarting after each claim shows that the position in the configured list is saved and
        // no entry comes twice.
        restart();
    }
}

TEST_F(MergeTaskTest, AdvanceByWhatThePlayerDoesUntilTheyAreComplete) {
    updated();
    MergeTaskItem* daisies = tasks()->getTaskForType(CreateNormalItem);
    // The goal is four daisies of level 2, so a daisy of level 1 does not count.
    EXPECT_FALSE(tasks()->gainItem(item(kDaisy, 1), 1));
    EXPECT_FALSE(tasks()->healTile(0));
    EXPECT_FALSE(tasks()->isDisplayChanged());
    EXPECT_TRUE(tasks()->gainItem(item(kDaisy, 2), 1));
    // Claiming with one of four daisies does nothing; the task is still open in the next line.
    tasks()->claimTaskReward(daisies);
    EXPECT_TRUE(tasks()->hasItemTaskToComplete(item(kDaisy, 2)));
    // The second argument multiplies the rewards: two daisies taken twice bring the count from 1
    // to 5. The other reward is no item of the task. With the goal of four passed, the next daisy
    // no longer counts.
    EXPECT_TRUE(tasks()->gainItemFromRewards({Reward::create("30_9"), Reward::create("901_2_2")}, 2));
    EXPECT_FALSE(tasks()->gainItem(item(kDaisy, 2), 1));
    EXPECT_TRUE(tasks()->mergeOnce() && tasks()->completeLevel() && tasks()->healTile(2));
    EXPECT_TRUE(tasks()->isDisplayChanged());
    restart();

    std::vector<int> progress;
    for (const MergeTaskItem* task : tasks()->getAllTaskItem()) progress.push_back(task->getCompleteNum());
    // Progress is not cut off at the goal, hence 5 of 4. The 0 belongs to the character task,
    // which nothing here advances.
    EXPECT_EQ(progress, (std::vector{5, 0, 1, 1, 2}));
}

TEST_F(MergeTaskTest, LimitMergingAndLevelsForTheDay) {
    updated();
    // No update runs between the turns, so the claim itself puts the next goal in place. After 50
    // there is none for the rest of the day.
    for (int goal : {15, 30, 50}) {
        EXPECT_EQ(tasks()->getTaskForType(MergeTimes)->getGoalNum(), goal);
        finish(MergeTimes);
    }
    finish(CompleteLevel);
    restart();
    clock.passUntil("2025-03-12 23:59");
    EXPECT_EQ(updated(), (std::vector{CreateNormalItem, UnlockRoleItem, HealTile}));
    // The last minute passes into the next day, when both types return and merging starts again
    // from 15.
    clock.pass(60);
    EXPECT_EQ(updated(), (std::vector{CreateNormalItem, UnlockRoleItem, MergeTimes, CompleteLevel, HealTile}));
    EXPECT_EQ(tasks()->getTaskForType(MergeTimes)->getGoalNum(), 15);
}

TEST_F(MergeTaskTest, TurnFromCharactersToAnimalsAndThenToRareItems) {
    discover(kHen, 4);
    discover(kCrystal, 3);
    updated();
    // The character is found without claiming the task, so the update has to move the task on to
    // the next one still unknown.
    discover(MergeItemID::FirstCharacter, 2);
    updated();
    EXPECT_EQ(tasks()->getTaskForType(UnlockRoleItem)->getTargetItem()->getItemID(), MergeItemID::SecondCharacter);

    discoverCharacters();
    // Index 1 is the one place that unlocking characters, animals and rare items share; animals
    // get it once all characters are known.
    EXPECT_EQ(updated()[1], UnlockAnimalItem);
    discover(kHen, 5);
    finish(UnlockAnimalItem);
    clock.pass(days(2));
    EXPECT_EQ(updated()[1], UnlockRareItem);
}

TEST_F(MergeTaskTest, ReturnToCharactersTheNextDay) {
    discover(kHen, 1);
    // Puts in an animal task by hand although characters are still unknown. An update leaves it
    // alone on the same day, and the next day the place goes back to characters.
    tasks()->createAndAddTask(UnlockAnimalItem);
    EXPECT_EQ(updated()[1], UnlockAnimalItem);
    restart();
    clock.pass(days(1));
    EXPECT_EQ(updated()[1], UnlockRoleItem);
    EXPECT_FALSE(tasks()->getTaskForType(UnlockAnimalItem));
}

}

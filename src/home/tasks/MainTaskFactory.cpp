/*
 * Keeps one table that says for each type of task when it is due and how it is made. The
 * controller first takes the list of types, then asks for each whether it is due, and only then
 * has it made with a callback that reports its completion. The order of the rows is the order of
 * the queue, so moving a row changes what the player sees first. A new task needs its include and
 * its row here, or it is never queued.
 */
#include "home/tasks/MainTaskFactory.h"

#include "events/collect/MainTaskCollect.h"
#include "events/collect/MainTaskCollectUnlock.h"
#include "events/competitive/dungeon/MainTaskDungeonQuestMain.h"
#include "events/competitive/dungeon/MainTaskDungeonQuestStart.h"
#include "events/competitive/race/tasks/MainTaskRaceChallenge.h"
#include "events/competitive/race/tasks/MainTaskRaceChallengeClaim.h"
#include "events/competitive/race/tasks/MainTaskRaceChallengeUnlock.h"
#include "events/daily/tasks/MainTaskDailyBonus.h"
#include "events/daily/tasks/MainTaskDailyMissions.h"
#include "events/daily/tasks/MainTaskDailyMissionsAlert.h"
#include "events/daily/tasks/MainTaskLuckySpin.h"
#include "events/rooms/treasure/MainTaskChallengeBox.h"
#include "events/streak/MainTaskStreakWin.h"
#include "events/streak/MainTaskStreakWinUnlock.h"
#include "guide/tasks/MainTaskGuideMap.h"
#include "guide/tasks/MainTaskGuideRoom.h"
#include "guide/tasks/MainTaskGuideSnow.h"
#include "home/download/MainTaskDownloadMainRoom.h"
#include "home/tasks/MainTaskDeepLink.h"
#include "home/tasks/MainTaskNewRoom.h"
#include "home/tasks/MainTaskNewSnow.h"
#include "home/tasks/MainTaskSnowReward.h"
#include "level/MainTaskOutOfLives.h"
#include "merge/tasks/MainTaskLockedGarden.h"
#include "merge/tasks/MainTaskMergeAreaRewards.h"
#include "merge/tasks/MainTaskMergeBookUnlock.h"
#include "merge/tasks/MainTaskMergeStoreUnlock.h"
#include "merge/tasks/MainTaskPayLandUnlock.h"
#include "offers/tasks/HolidayTasks.h"
#include "offers/tasks/MainTaskSpecialOffer.h"
#include "prompts/MainTaskUpdateAlert.h"
#include "prompts/MainTaskUpdateRewardAlert.h"
#include "prompts/MainTaskUserRate.h"
#include "settings/tasks/MainTaskATTConsent.h"
#include "settings/tasks/MainTaskUMPConsent.h"
#include "store/MainTaskTransactions.h"
#include "store/coupons/CouponTasks.h"
#include "store/goldpass/MainTaskGoldPass.h"
#include "store/piggy/MainTaskPiggyBank.h"
#include "store/piggy/MainTaskPiggyBankAlert.h"

#include <algorithm>

namespace {

// Two plain function pointers instead of an object, so that the table can be built at compile time
// and no task exists before it is due.
struct TaskRow {
    MainTaskType type;
    bool (*isDue)(HomeScreen* layer);
    RefPtr<MainTaskBase> (*create)(HomeScreen* layer, MainTaskBase::Callback completed);
};

// Makes a row from a task class. The class must have a static `checkTaskEnable` that fits `isDue`,
// and a constructor that takes the layer and the callback. The type is passed separately, and
// nothing here compares it with the one the class hands to its base, so the two have to be kept
// the same by hand.
template <class Task> constexpr TaskRow task(MainTaskType type) {
    return {type, Task::checkTaskEnable,
            [](HomeScreen* layer, MainTaskBase::Callback completed) -> RefPtr<MainTaskBase> {
                // The lambda captures nothing, which is what lets it become the plain pointer in
                // `create`. The class is fixed by the template argument, so each row gets a
                // function of its own.
                return makeRef<Task>(layer, std::move(completed));
            }};
}

// In the order in which they greet the player.
constexpr TaskRow kTasks[] = {
    // The story, and what has been paid for.
    task<MainTaskSnowReward>(MainTaskType::SnowReward),
    task<MainTaskGuideSnow>(MainTaskType::GuideSnow),
    task<MainTaskGuideMap>(MainTaskType::GuideMap),
    task<MainTaskGuideRoom>(MainTaskType::GuideRoom),
    task<MainTaskTransactions>(MainTaskType::Transactions),

    // What the last levels have earned.
    task<MainTaskDungeonQuestMain>(MainTaskType::DungeonQuestMain),
    task<MainTaskCollect>(MainTaskType::Collect),
    task<MainTaskChallengeBox>(MainTaskType::ChallengeBox),
    task<MainTaskDailyMissions>(MainTaskType::DailyMissions),
    task<MainTaskStreakWin>(MainTaskType::StreakWin),
    task<MainTaskPiggyBank>(MainTaskType::PiggyBank),
    task<MainTaskRaceChallenge>(MainTaskType::RaceChallenge),
    task<MainTaskLockedGarden>(MainTaskType::LockedGarden),

    // New places.
    task<MainTaskNewSnow>(MainTaskType::NewSnow),
    task<MainTaskNewRoom>(MainTaskType::NewRoom),
    task<MainTaskPayLandUnlock>(MainTaskType::PayLandUnlock),
    task<MainTaskMergeAreaRewards>(MainTaskType::MergeAreaRewards),

    // What is due today, and what has opened.
    task<MainTaskUpdateRewardAlert>(MainTaskType::UpdateRewardAlert),
    task<MainTaskUpdateAlert>(MainTaskType::UpdateAlert),
    task<MainTaskGoldPass>(MainTaskType::GoldPass),
    task<MainTaskDailyBonus>(MainTaskType::DailyBonus),
    task<MainTaskOutOfLives>(MainTaskType::OutOfLives),
    task<MainTaskRaceChallengeClaim>(MainTaskType::RaceChallengeClaim),
    task<MainTaskCollectUnlock>(MainTaskType::CollectUnlock),
    task<MainTaskMergeStoreUnlock>(MainTaskType::MergeStoreUnlock),
    task<MainTaskMergeBookUnlock>(MainTaskType::MergeBookUnlock),
    task<MainTaskDailyMissionsAlert>(MainTaskType::DailyMissionsAlert),
    task<MainTaskStreakWinUnlock>(MainTaskType::StreakWinUnlock),
    task<MainTaskRaceChallengeUnlock>(MainTaskType::RaceChallengeUnlock),
    task<MainTaskDungeonQuestStart>(MainTaskType::DungeonQuestStart),
    task<MainTaskDownloadMainRoom>(MainTaskType::DownloadMainRoom),

    // Offers.
    task<MainTaskPiggyBankAlert>(MainTaskType::PiggyBankAlert),
    task<MainTaskChristmasOffer>(MainTaskType::ChristmasOffer),
    task<MainTaskLunarNewYearOffer>(MainTaskType::LunarNewYearOffer),
    task<MainTaskValentineOffer>(MainTaskType::ValentineOffer),
    task<MainTaskHolidaySaleBuyAll>(MainTaskType::HolidaySaleBuyAll),
    task<MainTaskHolidaySaleOneAddTwo>(MainTaskType::HolidaySaleOneAddTwo),
    task<MainTaskCouponCoin>(MainTaskType::CouponCoin),
    task<MainTaskCouponMoney>(MainTaskType::CouponMoney),
    task<MainTaskSpecialOffer>(MainTaskType::SpecialOffer),
    task<MainTaskLuckySpin>(MainTaskType::LuckySpin),

    // Questions.
    task<MainTaskATTConsent>(MainTaskType::ATTConsent),
    task<MainTaskUMPConsent>(MainTaskType::UMPConsent),
    task<MainTaskDeepLink>(MainTaskType::DeepLink),
    task<MainTaskUserRate>(MainTaskType::UserRate),
};

const TaskRow* rowOf(MainTaskType type) {
    // Goes through the rows from the top, so if a type stood in two rows, the second would still
    // be listed by `getAllTypes` but never used for its check or its creation.
    const TaskRow* row = std::ranges::find(kTasks, type, &TaskRow::type);
    // The end of the table must not be read as a row; null stands for a type that has none.
    return row == std::end(kTasks) ? nullptr : row;
}

}

std::vector<MainTaskType> MainTaskFactory::getAllTypes() {
    std::vector<MainTaskType> types;
    // Lists the types without asking whether they are due, as that depends on the layer and is
    // left to `checkTaskEnable`.
    for (const TaskRow& row : kTasks) types.push_back(row.type);
    return types;
}

bool MainTaskFactory::checkTaskEnable(MainTaskType type, HomeScreen* layer) {
    const TaskRow* row = rowOf(type);
    // A type without a row counts as not due, so the controller passes over it without an error.
    return row && row->isDue(layer);
}

RefPtr<MainTaskBase> MainTaskFactory::newTask(MainTaskType type, HomeScreen* layer, MainTaskBase::Callback completed) {
    // Does not ask whether the task is due; that is up to the caller, as `initTasks` does just
    // before.
    if (const TaskRow* row = rowOf(type)) return row->create(layer, std::move(completed));
    // A type without a row still gives a task and not null, so the caller can queue the result
    // untested. `initTasks` does not come here, since the check has already turned such a type
    // away.
    return makeRef<MainTaskBase>(type, layer, std::move(completed));
}

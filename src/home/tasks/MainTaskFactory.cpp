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

struct TaskRow {
    MainTaskType type;
    bool (*isDue)(HomeScreen* layer);
    RefPtr<MainTaskBase> (*create)(HomeScreen* layer, MainTaskBase::Callback completed);
};

template <class Task> constexpr TaskRow task(MainTaskType type) {
    return {type, Task::checkTaskEnable,
            [](HomeScreen* layer, MainTaskBase::Callback completed) -> RefPtr<MainTaskBase> {
                return makeRef<Task>(layer, std::move(completed));
            }};
}

// The order in which they come is the controller's.
constexpr TaskRow kTasks[] = {
    // Rooms and their tutorials.
    task<MainTaskNewRoom>(MainTaskType::NewRoom),
    task<MainTaskDownloadMainRoom>(MainTaskType::DownloadMainRoom),
    task<MainTaskNewSnow>(MainTaskType::NewSnow),
    task<MainTaskSnowReward>(MainTaskType::SnowReward),
    task<MainTaskGuideRoom>(MainTaskType::GuideRoom),
    task<MainTaskGuideSnow>(MainTaskType::GuideSnow),

    // Purchases, updates, consent and rating.
    task<MainTaskTransactions>(MainTaskType::Transactions),
    task<MainTaskUpdateAlert>(MainTaskType::UpdateAlert),
    task<MainTaskUpdateRewardAlert>(MainTaskType::UpdateRewardAlert),
    task<MainTaskOutOfLives>(MainTaskType::OutOfLives),
    task<MainTaskDeepLink>(MainTaskType::DeepLink),
    task<MainTaskUserRate>(MainTaskType::UserRate),
    task<MainTaskUMPConsent>(MainTaskType::UMPConsent),
    task<MainTaskATTConsent>(MainTaskType::ATTConsent),

    // The stores.
    task<MainTaskPiggyBank>(MainTaskType::PiggyBank),
    task<MainTaskPiggyBankAlert>(MainTaskType::PiggyBankAlert),
    task<MainTaskGoldPass>(MainTaskType::GoldPass),
    task<MainTaskCouponCoin>(MainTaskType::CouponCoin),
    task<MainTaskCouponMoney>(MainTaskType::CouponMoney),

    // Offers and holiday sales.
    task<MainTaskSpecialOffer>(MainTaskType::SpecialOffer),
    task<MainTaskChristmasOffer>(MainTaskType::ChristmasOffer),
    task<MainTaskLunarNewYearOffer>(MainTaskType::LunarNewYearOffer),
    task<MainTaskValentineOffer>(MainTaskType::ValentineOffer),
    task<MainTaskHolidaySaleBuyAll>(MainTaskType::HolidaySaleBuyAll),
    task<MainTaskHolidaySaleOneAddTwo>(MainTaskType::HolidaySaleOneAddTwo),

    // The daily features.
    task<MainTaskDailyBonus>(MainTaskType::DailyBonus),
    task<MainTaskDailyMissions>(MainTaskType::DailyMissions),
    task<MainTaskDailyMissionsAlert>(MainTaskType::DailyMissionsAlert),
    task<MainTaskLuckySpin>(MainTaskType::LuckySpin),

    // Races and the dungeon.
    task<MainTaskRaceChallenge>(MainTaskType::RaceChallenge),
    task<MainTaskRaceChallengeUnlock>(MainTaskType::RaceChallengeUnlock),
    task<MainTaskRaceChallengeClaim>(MainTaskType::RaceChallengeClaim),
    task<MainTaskDungeonQuestStart>(MainTaskType::DungeonQuestStart),
    task<MainTaskDungeonQuestMain>(MainTaskType::DungeonQuestMain),

    // The treasure collect and the win streak.
    task<MainTaskCollect>(MainTaskType::Collect),
    task<MainTaskCollectUnlock>(MainTaskType::CollectUnlock),
    task<MainTaskStreakWin>(MainTaskType::StreakWin),
    task<MainTaskStreakWinUnlock>(MainTaskType::StreakWinUnlock),

    // The treasure room.
    task<MainTaskChallengeBox>(MainTaskType::ChallengeBox),

    // The merge map.
    task<MainTaskGuideMap>(MainTaskType::GuideMap),
    task<MainTaskMergeAreaRewards>(MainTaskType::MergeAreaRewards),
    task<MainTaskPayLandUnlock>(MainTaskType::PayLandUnlock),
    task<MainTaskLockedGarden>(MainTaskType::LockedGarden),
    task<MainTaskMergeStoreUnlock>(MainTaskType::MergeStoreUnlock),
    task<MainTaskMergeBookUnlock>(MainTaskType::MergeBookUnlock),
};

const TaskRow* rowOf(MainTaskType type) {
    const TaskRow* row = std::ranges::find(kTasks, type, &TaskRow::type);
    return row == std::end(kTasks) ? nullptr : row;
}

}

bool MainTaskFactory::checkTaskEnable(MainTaskType type, HomeScreen* layer) {
    const TaskRow* row = rowOf(type);
    return row && row->isDue(layer);
}

RefPtr<MainTaskBase> MainTaskFactory::newTask(MainTaskType type, HomeScreen* layer, MainTaskBase::Callback completed) {
    if (const TaskRow* row = rowOf(type)) return row->create(layer, std::move(completed));
    return makeRef<MainTaskBase>(type, layer, std::move(completed));
}

/*
 * Fills the current player's save with progress, rewards, purchases and events, and reads saves
 * and configuration back by calling their getters. One list of features serves both directions:
 * playForYears tells each entry that its data has changed before it saves, while loadEveryFeature
 * merely builds the list. Rooms come from the story data and share one walk that takes the work to
 * do as a function. The two loaders drop whatever the getters return.
 */
#include "tests/support/FullSave.h"

#include "app/purchase/IAPTransaction.h"
#include "data/DataManager.h"
#include "data/app/AppPurchase.h"
#include "data/config/DataConfig.h"
#include "data/daily/DailyMissionsData.h"
#include "data/events/challenge/TreasureChallenge.h"
#include "data/events/collect/TreasureCollect.h"
#include "data/events/dungeon/DungeonQuestData.h"
#include "data/events/race/RaceChallenge.h"
#include "data/events/streak/StreakWinChallenge.h"
#include "data/events/streak/StreakWinType.h"
#include "data/offers/GoldPassData.h"
#include "data/offers/NewUserGift.h"
#include "data/offers/PiggyBankData.h"
#include "data/offers/StoreCouponData.h"
#include "data/offers/holiday/HolidaySale.h"
#include "data/offers/holiday/HolidaySaleCfg.h"
#include "data/player/UserData.h"
#include "data/player/profile/PlayerInfo.h"
#include "data/player/progress/UpdateData.h"
#include "data/player/rewards/Reward.h"
#include "desktop/SamplePlayer.h"
#include "guide/model/GuideScene.h"
#include "merge/model/MergeData.h"
#include "rooms/model/DialogScene.h"
#include "rooms/model/RoomData.h"
#include "rooms/model/StoryData.h"

namespace {

constexpr int kOrders = 100;

// A feature left out of this list is neither marked by playForYears nor touched by
// loadEveryFeature.
std::vector<SaveRoot*> features(UserData* user) {
    return {user->getPlayerInfo(),         user->getUpdateData(),        user->getNewUserGift(),
            user->getDailyMissionsData(),  user->getTreasureChallenge(), user->getTreasureCollect(),
            user->getStreakWinChallenge(), user->getRaceChallenge(),     user->getDungeonQuestData(),
            user->getPiggyBankData(),      user->getGoldPassData(),      user->getHolidaySale(),
            user->getCouponData(),         user->getMergeData()};
}

// Follows the chain of each building type until it gives null, so a type without a first room is
// passed over. A new building type has to be added to the list here.
void forEachRoom(const UserData* user, const std::function<void(RoomData*)>& visit) {
    const StoryData* story = user->getStoryData();
    for (StoryBuildingType type : {StoryBuildingType::Main, StoryBuildingType::Snow}) {
        for (RoomData* room = story->getFirstRoomData(type); room; room = story->getNextRoom(room)) visit(room);
    }
}

}

void playForYears() {
    UserData* user = DataManager::currentUser();
    sample::reachLevel(user->getTotalShowLevelNum() - 1);
    for (const char* reward : {"30_25000", "31_300", "10_40", "35_12", "21_60", "40_3", "41_2", "42_9", "60_1", "51_30",
                               "32_7", "33_5", "120_1", "100_20"})
        user->addReward(Reward::create(std::string(reward)), false);
    // The ids run from order.0 to order.99, so no two purchases share one.
    for (int order = 0; order < kOrders; ++order)
        DataManager::sharedAppPurchase()->addPurchased(IAPTransaction::create("order." + std::to_string(order), 311));

    user->getPlayerInfo()->unlockAvatar(9);
    user->getUpdateData()->didCollectUpdateRewared();
    user->getNewUserGift()->completeLevel();
    user->getPiggyBankData()->checkOpen();
    user->getCouponData()->checkCoinActive(0);
    user->getTreasureCollect()->checkOpen();
    user->getStreakWinChallenge()->checkOpen();
    user->getRaceChallenge()->checkOpen();
    user->getDungeonQuestData()->checkOpen();
    // Daily missions, the gold pass and the holiday sale, among others, get no call of their own
    // above, so this is the only place where they are told of a change. It has to come before the
    // save below.
    for (SaveRoot* feature : features(user)) feature->dataChanged();
    forEachRoom(user, sample::furnish);
    DataManager::saveDataManager();
}

void loadEveryFeature(UserData* user) {
    features(user);
    // The visitor does nothing, because asking for each room is the whole point of the walk.
    forEachRoom(user, [](RoomData*) {});
}

void loadSectionsAndEvents(DataConfig* config) {
    config->getAllIAPProductCfgArray();
    config->getAllPropCfg();
    config->getAllDailyCfgArray();
    config->getSpinCfg();
    config->getPlayOnCfg();
    config->getRoomGuideConfig(GuideScene::BuildRoom);
    config->getStoryDialogConfig(DialogScene::Garden);

    for (StreakWinType type : {StreakWinType::RoyalGift, StreakWinType::MagicGift})
        config->getStreakWinChallengCfg(type);
    for (int box : {1, 2}) config->getValentineBoxCfg(box);
    for (HolidaySaleType type : {HolidaySaleType::Christmas, HolidaySaleType::Harvest})
        config->getHolidaySaleCfg()->getHolidaySaleRewardsCfg(type);
    config->getNewUserGiftConfig();
    config->getRaceChallngeCfg();
    config->getDailyMissionsCfg();
}

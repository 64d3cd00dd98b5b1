// What the buttons of the home bar do. A feature's action stands in its own folder, and has a row here.

#include "data/DataManager.h"
#include "data/daily/DailyMissionsData.h"
#include "data/events/collect/TreasureCollect.h"
#include "data/events/collect/TreasureCollectItemCfg.h"
#include "data/events/dungeon/DungeonQuestData.h"
#include "data/events/race/RaceChallenge.h"
#include "data/events/streak/StreakWinChallenge.h"
#include "data/player/UserData.h"
#include "events/collect/CollectButtons.h"
#include "events/collect/CollectProgressItem.h"
#include "events/competitive/dungeon/DungeonButton.h"
#include "events/competitive/race/RaceButton.h"
#include "events/daily/DailyButtons.h"
#include "events/streak/MainStreakWinItem.h"
#include "events/streak/StreakGiftAlert.h"
#include "home/help/CrownHelpAlert.h"
#include "home/items/MainDownloadItem.h"
#include "home/scene/MainLayerBase.h"
#include "home/scene/bar/MainButtonLayer.h"
#include "level/LivesStoreAlert.h"
#include "merge/model/MergeCastleData.h"
#include "merge/model/MergeData.h"
#include "merge/model/MergeGardenData.h"
#include "offers/OfferButtons.h"
#include "rewards/RewardsAlert.h"
#include "rooms/chooser/RoomSelectAlert.h"
#include "settings/SettingsButtons.h"
#include "ui/buttons/AnimatedItem.h"
#include "ui/util/UIText.h"

#include <algorithm>
#include <optional>

namespace {

using Type = MainMenuItemType;

// The gift's Play goes through the virtual quickPlayAction, so the home screen at hand decides
// what to start. The callback keeps a bare pointer to that screen and must not run after the
// screen is gone.
void showStreakGift(MainLayerBase* home) {
    StreakGiftAlert* gift = StreakGiftAlert::createFor(user()->getStreakWinChallenge()->getType());
    if (gift) gift->playCallback = [home] { home->quickPlayAction(); };
    home->present(gift);
}

// The pack to load is read from the button itself, so a bar without a download button makes the
// press do nothing. The bar must already be set.
void showDownload(MainLayerBase* home) {
    if (const MainDownloadItem* button = home->getButtonLayer()->getDownloadItem())
        home->showDownloadAlert(button->getAssetInfo());
}

// Ties a button type to its action. The press handler takes the first row that matches, so a
// second row of the same type would not be reached. A std::function holds the lambdas and the
// plain show functions of the feature folders alike, as long as they take the home layer.
struct ActionRow {
    Type type;
    std::function<void(MainLayerBase* home)> press;
};

// The buttons that only some scenes have, such as Play, are answered by those scenes.
const ActionRow kActions[] = {
    // The counters.
    {Type::Coin, [](MainLayerBase* home) { home->showCoinStoreAlert(); }},
    {Type::Lives, [](MainLayerBase* home) { home->showLiveStoreAlert(LivesStoreSource::Home); }},
    {Type::Crown, [](MainLayerBase* home) { home->present(CrownHelpAlert::create()); }},

    // Rooms, and the ways to the other home screens.
    {Type::Room, [](MainLayerBase* home) { home->presentFullScreen(RoomSelectAlert::create(home->getRoomData())); }},
    {Type::Download, showDownload},
    {Type::BackHome, [](MainLayerBase* home) { home->goBackHome(); }},
    {Type::Castle, [](MainLayerBase* home) { home->enterCastle(); }},
    {Type::Garden, [](MainLayerBase* home) { home->enterGarden(); }},
    {Type::SnowRoom, [](MainLayerBase* home) { home->enterSnowRoom(); }},
    {Type::PlayTreasureBonus, [](MainLayerBase* home) { home->tryToEnterTreasureRoom(); }},

    // Settings and updates.
    {Type::Settings, showSettings},
    {Type::VersionUpdate, showNewVersion},

    // The stores.
    {Type::Piggy, showPiggyBank},
    {Type::GoldPass, showGoldPass},
    {Type::CoinCoupon, showCoinCoupon},
    {Type::MoneyCoupon, showMoneyCoupon},

    // Offers and holiday sales.
    {Type::Sale, showSpecialOffer},
    {Type::ChristmasGift, showHolidayOffer<LiveOffer::Christmas>},
    {Type::LunarNewYear, showHolidayOffer<LiveOffer::LunarNewYear>},
    {Type::Valentine, showHolidayOffer<LiveOffer::Valentine>},
    {Type::Halloween, showHolidayOffer<LiveOffer::Halloween>},
    {Type::HarvestSale, showHolidayOffer<LiveOffer::Harvest>},
    {Type::Thanksgiving, showHolidayOffer<LiveOffer::Thanksgiving>},
    {Type::BlackFriday, showHolidayOffer<LiveOffer::BlackFriday>},
    {Type::ChristmasGift2, showHolidayOffer<LiveOffer::SecondChristmas>},
    {Type::NewYear, showHolidayOffer<LiveOffer::NewYear>},

    // The daily features.
    {Type::Daily, showDailyBonusAlert},
    {Type::DailyMissions, showDailyMissionsAlert},
    {Type::Spin, showSpinAlert},

    // Races and the dungeon.
    {Type::RaceChallenge, showRace},
    {Type::DungeonQuest, showDungeonQuest},

    // The treasure collect and the win streak.
    {Type::CollectProgress, showTreasureCollect},
    {Type::StreakWin, showStreakGift},
};

// What a locked button says in the place of its action.
struct Lock {
    // Key of the sentence that uiText looks up; the level is passed along with it.
    const char* key;
    // Goes into the message only. Whether the button is locked has been decided before a Lock is
    // made.
    int level;
};

// Asks the button rather than the player's data, so the answer agrees with the state the button
// shows. A button of another class than Item counts as unlocked, and its press then goes on to the
// table: a case in lockOf must name the class its button really has.
template <class Item> bool looksLocked(const MainMenuItem* item) {
    const auto* button = dynamic_cast<const Item*>(item);
    return button && button->isDisplayLocked();
}

// Key and level are worked out by the caller even when nothing is locked, so both must be readable
// in either state. An empty result means the press may go on.
std::optional<Lock> lockIf(bool locked, const char* key, int level) {
    return locked ? std::optional(Lock{key, level}) : std::nullopt;
}

// Gives the message for a locked button, or nothing when the press may reach its action. The item
// must not be null. A new feature with a lock needs a case here besides its row in kActions.
std::optional<Lock> lockOf(const MainMenuItem* item) {
    switch (item->getItemType()) {
    case Type::CollectProgress: {
        const bool ofGems = user()->getTreasureCollect()->isOfGems();
        return lockIf(looksLocked<CollectProgressItem>(item),
                      ofGems ? "TreasureMystery.Reach.Glint" : "TreasureMystery.Reach.Firework",
                      kTreasureCollectUnlockLevel);
    }
    case Type::StreakWin: {
        // The type of the current streak picks only the wording; the lock itself comes from the
        // button.
        const bool isRoyal = user()->getStreakWinChallenge()->getType() == StreakWinType::RoyalGift;
        return lockIf(looksLocked<MainStreakWinItem>(item),
                      isRoyal ? "StreakWinChallenge.Reach.Royal" : "StreakWinChallenge.Reach.Magic",
                      StreakWinChallenge::kUnlockLevel);
    }
    case Type::DailyMissions:
        return lockIf(looksLocked<AnimatedItem>(item), "DailyMissions.Reach", DailyMissionsData::kUnlockLevel);
    case Type::RaceChallenge:
        return lockIf(looksLocked<AnimatedItem>(item), "RaceChallenge.Reach", RaceChallenge::kUnlockLevel);
    case Type::DungeonQuest:
        return lockIf(looksLocked<AnimatedItem>(item), "DungeonQuest.Reach", DungeonQuestData::kUnlockLevelID);
    case Type::Castle:
        return lockIf(looksLocked<AnimatedItem>(item), "MergeCastle.Unlock", MergeCastleData::kUnlockLevel);
    // Here the garden's data decides, not the look of the button, and the level is asked of the
    // data instead of being a constant.
    case Type::Garden: {
        const MergeGardenData* garden = user()->getMergeData()->getGardenData();
        return lockIf(!garden->isOpen(), "MergeGarden.Reach", garden->getUnlockLevel());
    }
    // Types without a case have no lock here and go straight on to the table.
    default:
        return std::nullopt;
    }
}

// Gathers the rewards of all the given stages into one dialog, in the order of the stages. The bar
// calls it through finalRewardsCallback, and `done` has to run on either path, as it carries
// whatever follows the rewards.
void showCollectAllFinalRewards(MainLayerBase* home, const RefVector<TreasureCollectItemCfg>& stages,
                                quarn2d::QNCallFuncO* done) {
    RefVector<Reward> rewards;
    for (const TreasureCollectItemCfg* stage : stages) rewards.append(stage->getRewards());
    RewardsAlert* alert = RewardsAlert::create(rewards, 1, false);
    // Without a dialog there is no collecting that could run `done`, so it runs at once.
    if (!alert) return done->execute();
    alert->setOnCollectAction(done);
    home->present(alert);
}

}

// Works in a fixed order: close the reward detail, stop the hand, look for a lock, then run the
// row of the table. A press on the garden while it is closed thus ends with the
// "MergeGarden.Reach" message, and enterGarden is not called.
void MainLayerBase::onMainButtonLayerDidPress(MainMenuItem* item) {
    // Comes before the null check, so that a call without an item still closes the detail.
    if (buttonLayer) buttonLayer->hideCollectRewardDetail();
    if (!item) return;
    // Comes before the lock check, so a press on a locked button also counts as activity of the
    // player.
    stopButtonHint();
    if (const std::optional<Lock> lock = lockOf(item)) return showMessage(uiText(lock->key, lock->level));

    // A type without a row gives the end of the table, and the press then has no further effect.
    const ActionRow* action = std::ranges::find(kActions, item->getItemType(), &ActionRow::type);
    if (action != std::end(kActions)) action->press(this);
}

// Needs buttonLayer to be set. bind_front fixes this layer as the first argument and the bar
// supplies the rest, for the final rewards the stages and `done`. The callbacks hold a bare
// pointer to the layer.
void MainLayerBase::bindFeatureCallbacks() {
    buttonLayer->finalRewardsCallback = std::bind_front(showCollectAllFinalRewards, this);
    buttonLayer->boxRewardCallback = std::bind_front(showCollectBoxReward, this);
    buttonLayer->grandPrizeCallback = std::bind_front(showCollectGrandPrize, this);
}

/*
 * Checks where money, level boxes and merge items fly when a reward dialog closes. A table lists
 * the dialogs, each with a function that creates it for given gifts and with the places where the
 * rewards should land in the room and on the merge map. The test runs each dialog on up to three
 * home screens, starting the game afresh for each. It follows the flying pictures until the dialog
 * has gone and compares the last position seen with the expected place.
 */
#include "app/purchase/IAPProduct.h"
#include "app/purchase/IAPTransaction.h"
#include "data/daily/DailyMissionsData.h"
#include "data/events/collect/TreasureCollectItemCfg.h"
#include "data/events/race/RaceBoxCfg.h"
#include "data/events/race/RaceRoundCfg.h"
#include "data/offers/holiday/ValentineOfferBoxConfig.h"
#include "events/boxes/CollectRewardBoxAlert.h"
#include "events/boxes/TreasureRewardsAlert.h"
#include "events/competitive/race/RaceRewardsAlert.h"
#include "events/daily/missions/DailyMissionsRewardAlert.h"
#include "home/scene/map/MainMapLayer.h"
#include "merge/dialogs/rewards/MergeNormalRewardAlert.h"
#include "merge/model/MergeCastleData.h"
#include "merge/model/MergeData.h"
#include "merge/model/MergeGardenData.h"
#include "offers/SpecialOfferRewardsAlert.h"
#include "offers/valentine/ValentineOpenAlert.h"
#include "rewards/RewardsAlert.h"
#include "rewards/nodes/RewardNode.h"
#include "rooms/dialogs/RoomRewardsAlert.h"
#include "rooms/dialogs/SnowRoomRewardsAlert.h"
#include "rooms/model/config/RoomRewardCfg.h"
#include "store/PayResultAlert.h"
#include "store/goldpass/GoldPassClaimAlert.h"
#include "tests/events/competitive/ContestTest.h"
#include "tests/support/home/Greetings.h"
#include "tests/support/home/RoomTest.h"
#include "ui/home/HomeBar.h"
#include "ui/places/Places.h"
#include "ui/words/Timing.h"

#include <map>
#include <optional>

namespace {

using Gifts = RefVector<Reward>;
using Alert = quarn2d::QNAlertBase;

// What a designer would write into the configuration.
void fill(const Gifts& configured, const Gifts& gifts) { const_cast<Gifts&>(configured) = gifts; }

// The configuration is parsed from a bare BoxID and its rewards are then replaced, so every dialog
// built on one hands out exactly the gifts of the test.
template <class Config> Config* configOf(const Gifts& gifts) {
    Config* config = makeValue<Config>(quarn2d::QNJson::parseJson(R"({"BoxID": 1})", false)->dictionaryValue());
    fill(config->getRewards(), gifts);
    return config;
}

// The gifts go into the product configuration that belongs to the id, since the dialogs read a
// purchase's rewards from there and not from the transaction.
IAPTransaction* purchaseOf(IAPProductID id, const Gifts& gifts) {
    IAPTransaction* paid = IAPTransaction::create("paid", id);
    fill(paid->getProductCfg()->getRewards(), gifts);
    return paid;
}

// The building is a template argument, so that each instance is a plain function fitting the
// create pointer in the table.
template <class Dialog, int building> Alert* roomGift(const Gifts& gifts) {
    RoomData* room = RoomTest::room(building, 2);
    fill(room->getRoomRewardCfg()->getRewards(), gifts);
    return Dialog::create(room);
}

Alert* missionsBox(const Gifts& gifts) {
    DailyMissionBoxData* box = DataManager::currentUser()->getDailyMissionsData()->getBox(2);
    fill(box->getRewards(), gifts);
    return DailyMissionsRewardAlert::create({box});
}

Alert* raceBox(const Gifts& gifts) {
    RaceRound* round = contest::raceRound();
    // The round must be finished before its dialog opens, and the box filled next is the one for
    // the same first place.
    contest::finish(1);
    fill(round->getRaceRoundCfg()->getRewardBox(1)->getRewards(), gifts);
    return RaceRewardsAlert::create(round);
}

// Everything lands at Play unless a row says otherwise, so the table spells out only the
// exceptions.
struct Landings {
    Place money = Place::Play;
    Place levelBoxes = Place::Play;
    Place mergeItems = Place::Play;
};

struct Sender {
    const char* name;
    // A plain function pointer, so the lambdas in the table cannot capture anything and receive
    // all they need through the gifts.
    Alert* (*create)(const Gifts& gifts);
    // Used for both room screens, whether the garden is open yet or not.
    Landings inRoom = {};
    // Nothing for what never opens there.
    std::optional<Landings> onMap = Landings{};
};

// A row without places expects Play everywhere. Places without names follow the order of the
// struct: money, level boxes, merge items. The lambdas state Alert* as their result because each
// dialog's create returns its own class.
const Sender kSenders[] = {
    {"Rewards", [](const Gifts& gifts) -> Alert* { return RewardsAlert::create(gifts, 1, true); }},
    {"RoomGift", roomGift<RoomRewardsAlert, 1>},
    {"SnowRoomGift", roomGift<SnowRoomRewardsAlert, 101>, {.money = Place::Garden}, std::nullopt},
    {"MissionsBox", missionsBox},
    {"RaceBox", raceBox},
    {"StageBox",
     [](const Gifts& gifts) -> Alert* {
         return CollectRewardBoxAlert::create(configOf<TreasureCollectItemCfg>(gifts));
     }},
    {"Treasure",
     [](const Gifts& gifts) -> Alert* {
         return TreasureRewardsAlert::create(configOf<TreasureCollectItemCfg>(gifts));
     }},
    {"GoldPass",
     [](const Gifts& gifts) -> Alert* { return GoldPassClaimAlert::createPurchase(purchaseOf(601, gifts)); }},
    {"Store", [](const Gifts& gifts) -> Alert* { return PayResultAlert::createSuccess(purchaseOf(311, gifts)); }},
    {"ValentineBox",
     [](const Gifts& gifts) -> Alert* {
         return ValentineOpenAlert::create(configOf<ValentineOfferBoxConfig>(gifts), false);
     }},
    {"Offer",
     [](const Gifts& gifts) -> Alert* { return SpecialOfferRewardsAlert::create(nullptr, gifts); },
     {.money = Place::Garden, .mergeItems = Place::Garden},
     Landings{.money = Place::Money, .mergeItems = Place::MergeBubble}},
    {"MergeMap",
     [](const Gifts& gifts) -> Alert* { return MergeNormalRewardAlert::create(gifts); },
     {Place::Garden, Place::Garden, Place::Garden},
     Landings{Place::Money, Place::MergeLevelBox, Place::MergeBubble}},
};

// Money, level boxes and a merge item leave a dialog together.
class RewardLanding : public GameTest, public testing::WithParamInterface<Sender> {
protected:
    enum class Screen { RoomBeforeGarden, Room, Map };

    // Beyond all greetings, in the middle of a race.
    void startOn(Screen screen) {
        // All of this has to be in place before the launch, which picks the home screen and its
        // greetings from the user's data.
        prepare([&] {
            contest::openRace(RaceChallengeType::Boat, clock);
            raceChallenge()->joinNextRace();
            sample::reachLevel(100);
            sample::skipIntroductions();
            UserData* user = DataManager::currentUser();
            user->getDailyMissionsData()->checkOpen();
            user->getMergeData()->getCastleData()->forceToOpen();
            // This is all that sets the first screen apart from the second: the garden stays shut
            // there, and rewards must still find their way.
            if (screen != Screen::RoomBeforeGarden) user->getMergeData()->getGardenData()->forceToOpen();
            user->setLastMainSceneType(screen == Screen::Map ? MainSceneType::MergeMap : MainSceneType::MainRoom);
            user->setCurrentRoomData(user->getStoryData()->getFirstMainRoomData());
        });
        // The sheet of another screen.
        allowMissing("MergeItems/");
        launch();
        until([] { return find<MainLayerBase>(); }, "the home screen");
        skipGreetings(*this, find<MainLayerBase>());
    }

    // Finds the picture of a reward that is on screen at this moment, or null before it appears
    // and after it has gone. Nodes without a reward are passed over.
    static Node* flying(RewardID id) {
        for (RewardNode* node : onScreen::all<RewardNode>()) {
            if (node->getReward() && node->getReward()->getID() == id) return node;
        }
        // A heap of it falls apart.
        return id == RewardID::Money ? onScreen::find("RewardsAlert/Icon31.png") : nullptr;
    }

    void expectLandings(const Landings& places) {
        const std::map<RewardID, Place> expected{{RewardID::Money, places.money},
                                                 {RewardID::MergeLevelBox, places.levelBoxes},
                                                 {RewardID::MergeItem, places.mergeItems}};
        const Gifts gifts{Reward::create("31_50"), Reward::create("34_2"), Reward::create("901_3_2")};
        // The gifts are credited before the dialog opens, which then only has to show them.
        DataManager::currentUser()->addRewards(gifts, true);
        int bounces = 0;
        // Counts the bounces of the home bar, to be compared at the end with the number of rewards
        // that were sent to Play.
        listen(find<MainLayerBase>(), HomeBar::kEventPlayHit, [&] { ++bounces; });
        // The reference keeps the dialog alive when it leaves its parent, as the loop below still
        // asks it then.
        const RefPtr dialog = GetParam().create(gifts);
        dialog->showInNode(find<MainLayerBase>());
        std::map<RewardID, Vec2> lastSeen;
        until([&] {
            // Between opening and closing, the dialog waits for the player. A tap in the corner
            // serves most of them, and the back key is pressed when the tap has not started the
            // closing.
            if (!dialog->isShowing() && !dialog->isDismissing()) {
                tapAt({5, 5});
                if (!dialog->isDismissing()) pressBack();
            }
            for (const auto& [id, place] : expected) {
                // Overwritten on every round, so what remains is the last position before the
                // picture vanished, which is its landing place.
                if (const Node* node = flying(id)) lastSeen[id] = middleOf(node);
            }
            return !dialog->getParent();
        });
        // A reward that was never seen gets the zero vector from the map and so is measured from
        // the origin.
        for (const auto& [id, place] : expected)
            EXPECT_LT(lastSeen[id].distance(placeOf(place)), 20) << "reward " << static_cast<int>(id);
        // A row of defaults needs 3 bounces. The offer in a room sends money and merge items to
        // the garden, which leaves 1, and the merge map's dialog needs none.
        EXPECT_EQ(bounces, std::ranges::count(expected, Place::Play, &std::pair<const RewardID, Place>::second));
    }
};

}

TEST_P(RewardLanding, IsWhereTheDialogSendsIt) {
    const Sender& sender = GetParam();
    for (const auto& [screen, places] : {std::pair(Screen::RoomBeforeGarden, std::optional(sender.inRoom)),
                                         {Screen::Room, sender.inRoom},
                                         {Screen::Map, sender.onMap}}) {
        // An empty entry means that the dialog does not open on this screen, as with the snow
        // room's gift on the map.
        if (!places) continue;
        SCOPED_TRACE(static_cast<int>(screen));
        startOn(screen);
        expectLandings(*places);
        // Clears away this run, so that the next screen can prepare its own data and launch again.
        startOver();
    }
}

// The names become part of the test names, so each must be unique and made of letters, digits or
// underscores.
INSTANTIATE_TEST_SUITE_P(Dialogs, RewardLanding, testing::ValuesIn(kSenders),
                         [](const auto& test) { return test.param.name; });

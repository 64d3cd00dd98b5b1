/*
 * Plays the decorating part of the game at random and checks that nothing is lost on the way. Each
 * round begins with a saved game of random progress, then draws deed after deed: taps, back
 * presses, kills, restarts, long absences, failing purchases, videos and network. The test keeps
 * the sum of each purse and what was built from it, and compares it with the game's own data after
 * every deed. At the end of a round without failure, it restores the services, leaves whatever is
 * open and compares the room on screen with its data.
 */
#include "data/app/AppInfo.h"
#include "data/player/progress/SnowItemData.h"
#include "data/player/rewards/CrownData.h"
#include "data/player/rewards/FlowerData.h"
#include "engine/base/Random.h"
#include "engine/controls/Menu.h"
#include "engine/scene/Director.h"
#include "events/rooms/snow/SnowRoomBuildItem.h"
#include "framework/core/events/QNEventCenter.h"
#include "home/scene/MainLayerBase.h"
#include "home/scene/bar/MainButtonLayer.h"
#include "level/begin/LevelBeginAlert.h"
#include "merge/model/MergeCastleData.h"
#include "merge/model/MergeData.h"
#include "rewards/counters/MainCrownItem.h"
#include "rewards/counters/MainFlowerItem.h"
#include "rooms/quickchange/QuickChangeItem.h"
#include "rooms/view/SkinBuildSelector.h"
#include "rooms/view/SkinSelectorButton.h"
#include "rooms/view/SkinSelectorItem.h"
#include "rooms/view/SlotBuildItem.h"
#include "rooms/view/SlotIconItem.h"
#include "settings/QuitGameAlert.h"
#include "tests/playing/Resident.h"
#include "tests/support/Trial.h"
#include "tests/support/home/RoomTest.h"
#include "ui/dialogs/Dialog.h"
#include "ui/util/LanguageEvent.h"

#include <array>
#include <sstream>

// A player who furnishes rooms in haste, while packs, videos and the network come and go, and the game ends at any
// moment.
namespace {

using Type = MainMenuItemType;
using enum StoryBuildingType;

constexpr int kDeedsPerRound = 150;
// A value listed twice is drawn twice as often, so the first one comes up in 2 of 5 draws here and
// in 2 of 6 for the videos.
constexpr const char* kTimesOfPacks[] = {"", "", "fail", "confirm", "silent"};
constexpr const char* kTimesOfVideos[] = {"", "", "fail", "close", "refuse", "none"};
// Repeated entries are weights: Room is drawn in 2 of 15 cases, Castle in 1. A button that is not
// on the bar at the moment may be drawn too; tapOnceOrTwice passes over it.
constexpr Type kButtons[] = {Type::QuickChange, Type::QuickChange, Type::QuickChangeBack,
                             Type::Design,      Type::Room,        Type::Room,
                             Type::Download,    Type::Download,    Type::BackHome,
                             Type::Castle,      Type::SnowRoom,    Type::Crown,
                             Type::Coin,        Type::Flower,      Type::Play};
// The last lies beside every button.
constexpr Vec2 kPlaces[] = {{20, 240}, {640, 360}, {900, 500}, {400, 100}};
// Tied to the order of kPlaces: a place added at the end would move this index off the spot beside
// the buttons.
constexpr Vec2 kNowhere = kPlaces[3];

// Returns a copy, so it may draw from a temporary list such as roomsOf(Snow). The list must not be
// empty, since the index would then be drawn between 0 and -1.
template <class List> auto anyOf(const List& list) { return list[randomInt(0, static_cast<int>(std::size(list)) - 1)]; }
bool oneIn(int count) { return randomInt(1, count) == 1; }

StoryData* story() { return user()->getStoryData(); }
MainLayerBase* home() { return onScreen::sceneLayer<MainLayerBase>(); }
MainButtonLayer* bar() { return home()->getButtonLayer(); }

// Keeps the order in which the story links its rooms, which furnishUpTo relies on to tell earlier
// rooms from later ones.
std::vector<RoomData*> roomsOf(StoryBuildingType type) {
    std::vector<RoomData*> rooms;
    for (RoomData* room = story()->getFirstRoomData(type); room; room = story()->getNextRoom(room))
        rooms.push_back(room);
    return rooms;
}

// What the player has, and what it has been spent on.
int worthOf(StoryBuildingType type, const ValueData* purse) {
    // Building moves value from the purse to the slot and leaves the sum alone: 12 crowns become 7
    // after a slot for 5, and 7 + 5 is 12 again. Only active slots count.
    int worth = purse->getRealValue();
    for (const RoomData* room : roomsOf(type)) {
        for (const auto& [id, slot] : room->getAllSlots()) worth += slot->isActive() ? slot->getPrice() : 0;
    }
    return worth;
}

// A snapshot as text, so that two of them can be compared as a whole and a difference shows up by
// room, slot and skin. For a skin not yet owned it holds the remaining video price, so videos
// already watched count as belongings too.
std::string belongings() {
    std::ostringstream list;
    list << user()->getCoinData()->getRealValue() << " coins, " << user()->getCrownData()->getRealValue() << " crowns, "
         << user()->getFlowerData()->getRealValue() << " flowers\n";
    for (StoryBuildingType type : {Main, Snow}) {
        for (const RoomData* room : roomsOf(type)) {
            list << "room " << room->getBuildingID() << '_' << room->getID() << ' ' << story()->isRoomUnlocked(room)
                 << room->isClaimed() << room->isBeginDialogCompleted() << room->isEndDialogCompleted();
            for (const auto& [id, slot] : room->getAllSlots()) {
                list << ' ' << id << (slot->isActive() ? " has " : " waits for ") << slot->getRealSelectSkinID();
                for (const SkinDataQN* skin : slot->getSortedSkins())
                    list << (skin->isActive() ? "+" : std::to_string(skin->remainVideoPrice()));
            }
            list << '\n';
        }
    }
    return list.str();
}

// A skin may consist of several items, and each may be drawn from a file or from one of two sprite
// frames; one of them on screen is enough. The file is looked up without its folders: "a/b/c.png"
// becomes "c.png", and a name without a slash stays whole, as npos + 1 is 0.
bool showsSkin(const SkinDataQN* skin) {
    return std::ranges::any_of(skin->getSkinItemCfgs(), [skin](const auto& item) {
        const std::string file = skin->getSkinFrameNameImage(item.first);
        return RoomTest::isSeen(file.substr(file.rfind('/') + 1)) ||
               RoomTest::isSeen(skin->getSkinFrameNameSpriteFrame(item.first)) ||
               RoomTest::isSeen(skin->getSkinFrameNameSpriteFrameNewSkin(item.first));
    });
}

// Holds the deeds and the two sums they must not change. Only begin and earn write these sums, so
// a new deed that gives or takes crowns or flowers has to adjust them as well.
class DecoratorTrial : public RoomTest {
protected:
    void begin() {
        startOver();
        // The random progress is set up before the game starts, so that the game finds it as a
        // player's earlier save.
        prepare([] {
            sample::reachLevel(randomInt(15, 120));
            sample::skipIntroductions();
            user()->getMergeData()->getCastleData()->forceToOpen();
            user()->getSnowItemData()->forceToOpen();
            furnishUpTo(anyOf(roomsOf(Snow)));
            furnishUpTo(anyOf(roomsOf(Main)));
            user()->setLastMainSceneType(oneIn(3) ? MainSceneType::SnowRoom : MainSceneType::MainRoom);
            give("10_" + std::to_string(randomInt(0, 40)));
            give("35_" + std::to_string(randomInt(0, 200)));
            setCoins(randomInt(0, 3000));
            DataManager::sharedAppInfo()->setIsAdSuccessCached(oneIn(2));
        });
        start();
        // Measured after the start, so that whatever the preparation gave or built is part of the
        // sum from which the round begins.
        crowns = worthOf(Main, user()->getCrownData());
        flowers = worthOf(Snow, user()->getFlowerData());
    }

    // Furnishes all rooms before the given one and up to seven slots of that one, after completing
    // its opening stories and dialog so that building can go on.
    static void furnishUpTo(RoomData* latest) {
        for (RoomData* room : roomsOf(latest->getBuildingType())) {
            if (room == latest) break;
            sample::furnish(room);
        }
        moveInto(latest);
        latest->completePreStory();
        latest->completeBeginStory();
        latest->completeBeginDialog();
        // Counts down so that left == 1 marks the last slot. Only that one may be built with 0,
        // without a skin; if the open slots run out earlier, no slot is left waiting.
        for (int left = randomInt(0, 7); left > 0; --left) {
            // Asked again for each slot, because building one can change which others are open.
            const std::vector<SlotData*> open = latest->getAffordableSlots(1000);
            if (open.empty()) break;
            const SlotData* slot = anyOf(open);
            // The last one may still wait for its skin.
            build(latest, {slot->getID()}, left == 1 && !slot->isSingleNewSkin() && oneIn(2) ? 0 : 1);
        }
        user()->saveRoom(latest);
    }

    // Of 60 equally likely numbers, 11 go to events around the game, such as 3 to a kill, and the
    // other 49 to taps and back presses. An open dialog takes precedence over the home screen;
    // where there is no home layer, the tap goes beside the buttons.
    void act() {
        switch (randomInt(1, 60)) {
        case 1:
        case 2:
        case 3:
            return killAndCompare();
        case 4:
            return restart();
        case 5:
            return stayAway(anyOf(std::array{10.0, minutes(30), hours(3), days(1), days(3)}));
        case 6:
        case 7:
            return setPhone("pack", anyOf(kTimesOfPacks));
        case 8:
            return setPhone("video", anyOf(kTimesOfVideos));
        case 9:
            return clock.setOffline(oneIn(2));
        case 10:
            return earn(randomInt(1, 6));
        case 11:
            return quarn2d::QNEventCenter::sharedInstance()->postEvent(kEventLanguageChanged);
        default:
            const Dialog* dialog = find<Dialog>();
            if (dialog) return actIn(dialog);
            home() ? actAtHome() : tapAt(kNowhere);
        }
    }

    // Whatever the player has done is on the disk.
    void killAndCompare() {
        const std::string before = belongings();
        kill();
        // Compared before the next start, so that nothing the starting game does can alter what is
        // read from the disk.
        prepare([&] { EXPECT_EQ(belongings(), before); });
        start();
    }

    // As in a level.
    void earn(int amount) {
        // Rewards and expected sums grow by the same amount. The save comes before anything else
        // can happen, as the next deed may be a kill that compares with the disk.
        user()->getCrownData()->reward(amount, true);
        user()->getFlowerData()->reward(amount, true);
        DataManager::saveUserData();
        MainCrownItem::notifyCrownChanged();
        MainFlowerItem::notifyFlowerChanged();
        crowns += amount;
        flowers += amount;
    }

    void actIn(const Dialog* dialog) {
        const int dice = randomInt(1, 10);
        std::vector<MenuItem*> buttons = onScreen::buttons();
        // Buttons under the dialog are still on screen; only those inside it are kept.
        std::erase_if(buttons, [dialog](const Node* node) { return !onScreen::isWithin(node, dialog); });
        const bool leadsAway =
            dynamic_cast<const LevelBeginAlert*>(dialog) || dynamic_cast<const QuitGameAlert*>(dialog);
        if (leadsAway || dice <= 2) return pressBack();
        // Of the ten numbers, 1 and 2 have already pressed back, 3 and 4 tap beside the buttons,
        // and 5 to 10 tap a button if the dialog has one.
        buttons.empty() || dice <= 4 ? tapAt(kNowhere) : tapOnceOrTwice(anyOf(buttons));
    }

    void actAtHome() {
        switch (randomInt(1, 12)) {
        case 1:
        case 2:
            return tapOnceOrTwice(bar()->getItem(anyOf(kButtons)));
        case 3:
        case 4:
            return home()->isInSnowStoryScene() ? tapAny<SnowRoomBuildItem>() : tapAny<SlotIconItem>();
        case 5:
        case 6:
            return tapAny<SlotBuildItem>();
        case 7:
        case 8:
            return tapAny<SkinSelectorItem>();
        case 9:
            return tapAny<SkinSelectorButton>();
        case 10:
            return tapAny<QuickChangeItem>();
        case 11:
            return tapAt(anyOf(kPlaces));
        default:
            return pressBack();
        }
    }

    // Does nothing if no such item is on screen, so a deed may well pass without a tap.
    template <class Item> void tapAny() {
        const std::vector<Item*> items = onScreen::all<Item>();
        if (!items.empty()) tapOnceOrTwice(anyOf(items));
    }
    void tapOnceOrTwice(Node* node) {
        // Accepts null for a button the bar does not have, and skips nodes whose middle lies
        // outside the window, where no finger could reach.
        if (!node || !Rect({}, Director::sharedInstance()->getWindowSize()).contains(middleOf(node))) return;
        if (isTracing()) std::printf("%s\n", onScreen::describe(node).c_str());
        // Kept before the first tap, which may move or remove the node. The second tap lands on
        // the same spot, whatever is there by then.
        const Vec2 place = middleOf(node);
        tapAt(place);
        if (oneIn(6)) tapAt(place);
    }

    void expectNothingLost() const {
        EXPECT_EQ(worthOf(Main, user()->getCrownData()), crowns);
        EXPECT_EQ(worthOf(Snow, user()->getFlowerData()), flowers);
    }

    void comeToRest() {
        setPhone("pack", "");
        setPhone("video", "");
        clock.setOffline(false);
        // Rest means five looks in a row, half a second apart, with nothing to leave. One find
        // sets the count back to 0, so a dialog that opens late is still caught.
        int calm = 0;
        until([&] {
            calm = leaveOne() ? 0 : calm + 1;
            seconds(0.5);
            return calm == 5;
        });
        Resident(*this).settle();
        seconds(2);
    }

    // Whether there was a dialog, a selector or a bar of its own to leave.
    bool leaveOne() {
        // A change of scene counts as something to leave, though there is nothing to tap yet; the
        // caller just looks again.
        if (Director::sharedInstance()->getTransition()) return true;
        if (const Dialog* dialog = find<Dialog>()) {
            // On its way, it may carry a button such as the one that quits the game under the finger.
            if (dialog->isShowing() || dialog->isDismissing()) return true;
            MenuItem* way = onScreen::findButton("Common.Enter");
            if (!way) way = onScreen::findButton("Common.OK");
            pressBack();
            tapAt(way && way->isRunning() ? middleOf(way) : kNowhere);
            return true;
        }
        if (!home()) return false;
        if (find<SkinBuildSelector>()) {
            // It is always free.
            tapOnceOrTwice(onScreen::all<SkinSelectorItem>().front());
            // The skin has to be chosen first, as this button then confirms the choice and closes
            // the selector.
            tapOnceOrTwice(find<SkinSelectorButton>());
            return true;
        }
        MainMenuItem* back = bar()->getItem(Type::QuickChangeBack);
        // In its normal state the bar belongs to the home screen itself, and there is nothing to
        // leave.
        if (!back || bar()->getButtonStatus() == MainButtonLayer::DisplayStatus::Normal) return false;
        tapOnceOrTwice(back);
        return true;
    }

    // Valid only at rest: in the middle of a change, pictures and icons may lag behind the data.
    void expectRoomInOrder() {
        const RoomData* room = home()->getRoomData();
        if (!room) return;
        SCOPED_TRACE("room " + std::to_string(room->getBuildingID()) + '_' + std::to_string(room->getID()));
        EXPECT_EQ(room->isCompleteReal(), room->isClaimed());
        // Slots already built whose skin is still to be chosen.
        const std::vector<int> pending = room->getActiveButUncompleteSlots();
        const std::vector<SlotIcon*> icons = onScreen::all<SlotIcon>();
        for (const auto& [slotID, slot] : room->getAllSlots()) {
            if (slotID == SlotData::kFixedSlotID) continue;
            SCOPED_TRACE("slot " + std::to_string(slotID));
            // Checked in both directions: the selected skin must be seen, and no other skin of the
            // slot may be.
            for (const SkinDataQN* skin : slot->getSortedSkins())
                EXPECT_EQ(showsSkin(skin), slot->getRealSelectSkinID() == skin->getID()) << "skin " << skin->getID();

            const std::vector<int>& before = slot->getPreIDs();
            // Open for building, with none of its predecessors still pending. With predecessors 3
            // and 4 and slot 4 pending, the search stops at 4 and the slot is not next; with
            // nothing pending it reaches the end, and it is.
            const bool isNext = slot->getSlotStatus() == SlotStatus::Unlocked &&
                                std::ranges::find_first_of(before, pending) == before.end();
            const bool hasIcon =
                std::ranges::any_of(icons, [&](const SlotIcon* icon) { return icon->getSlotData() == slot.get(); });
            EXPECT_EQ(hasIcon, isNext || std::ranges::find(pending, slotID) != pending.end());
        }
        if (!home()->isInMainRoomScene()) return;
        EXPECT_FALSE(story()->canUnlockNextMainRoom());
        // Either the newest main room is on screen, or the bar offers the way back to it.
        EXPECT_TRUE(room->isSameRoom(story()->getUnlockedRoomData(Main)) || bar()->getItem(Type::BackHome));
    }

private:
    int crowns = 0;
    int flowers = 0;
};

TEST_F(DecoratorTrial, LosesNothingAndLeavesRoomsInOrder) {
    trial({.brief = 2, .soak = 1000}, [this](unsigned) {
        begin();
        // Stops at the first failure, so that the report ends with the deed that caused it.
        for (int deed = 0; deed < kDeedsPerRound && !HasFailure(); ++deed) {
            act();
            // Waits from one frame to sixty, so that the next deed may fall into the middle of an
            // animation or after it.
            frames(anyOf(std::array{1, 4, 10, 20, 40, 60}));
            expectNothingLost();
        }
        if (!HasFailure()) comeToRest();
        if (!HasFailure()) expectRoomInOrder();
    });
}

}

/*
 * Plays through the room chooser as a player would, from the home screen, with taps and swipes.
 * Each test prepares its save before startAtHome, opens the chooser, and then reads the state of
 * the card in front through card(). Cards need time to slide into place, so a swipe or a jump to a
 * room is followed by a wait of a second, and whatever takes an unknown time is awaited with
 * until.
 */
#include "data/events/challenge/TreasureChallenge.h"
#include "engine/controls/MenuItem.h"
#include "home/scene/MainSnowLayer.h"
#include "home/scene/TreasureChallengeLayer.h"
#include "rooms/chooser/BuildingItem.h"
#include "rooms/chooser/RoomCard.h"
#include "rooms/chooser/RoomSelectAlert.h"
#include "rooms/model/BuildingData.h"
#include "rooms/model/RoomData.h"
#include "rooms/model/StoryData.h"
#include "tests/support/Existing.h"
#include "tests/support/home/HomeTest.h"

namespace {

using Card = RoomCard::CardType;
using Pack = RoomCard::AssetStatus;

class RoomChooserTest : public HomeTest {
protected:
    static RoomData* room(int building, int id) { return user()->getRoomData(StoryBuildingType::Main, building, id); }
    // Gives null when the card in front is not a RoomCard, as with the treasure room. The chooser
    // itself has to be open.
    static RoomCard* card() { return dynamic_cast<RoomCard*>(existing(find<RoomSelectAlert>())->getCurrentRoomCard()); }

    void openChooser() {
        press(Type::Room);
        await<RoomSelectAlert>();
        seconds(1);
    }
    void swipe(float direction) {
        // Drags from the card's middle over half of its distance to the left edge of the screen. A
        // direction of 1 leads to the room before, -1 to the one after. A RoomCard must be in
        // front.
        const Vec2 middle = middleOf(card());
        drag(middle, middle + Vec2(direction * middle.x / 2, 0));
        seconds(1);
    }
    void pressCard() {
        for (MenuItem* item : onScreen::buttons()) {
            // Compares with the chooser's current card and not with card(), so it also finds the
            // button of the treasure room's card.
            if (item->getParent()->getParent() == existing(find<RoomSelectAlert>())->getCurrentRoomCard())
                return tapAt(middleOf(item));
        }
        FAIL() << "The card has no button.";
    }
};

}

TEST_F(RoomChooserTest, EntersAFinishedRoomButNoLockedOne) {
    prepare(SamplePlayer::Regular);
    startAtHome();
    openChooser();
    EXPECT_EQ(card()->getRoomID(), 2);
    EXPECT_EQ(card()->getCardType(), Card::InProgress);

    existing(find<RoomSelectAlert>())->displayRoom(room(2, 1));
    seconds(1);
    ASSERT_EQ(card()->getCardType(), Card::Locked);
    pressCard();
    seconds(0.6);
    draw("RoomChooser.Locked");
    // The press on a locked room must leave the chooser open.
    ASSERT_TRUE(find<RoomSelectAlert>());

    existing(find<RoomSelectAlert>())->displayRoom(room(1, 2));
    seconds(1);
    swipe(1);
    EXPECT_EQ(card()->getCardType(), Card::Complete);
    // Pressed twice without a pause: the second press must not upset the way into the room.
    pressCard();
    pressCard();
    until([] { return home() && home()->getRoomData() == room(1, 1); }, "the first room");
    EXPECT_EQ(home()->getSourceFrom(), MainSource::RoomChange);
}

TEST_F(RoomChooserTest, LeadsToTheStoryOnItsOtherFace) {
    prepare(SamplePlayer::Regular);
    startAtHome();
    openChooser();
    tap("Common.Story");
    seconds(1);
    EXPECT_EQ(card()->getBuildingType(), StoryBuildingType::Snow);
    pressCard();
    await<MainSnowLayer>();
}

TEST_F(RoomChooserTest, ShowsTheBuildingThatIsPressedAndTheTreasureRoomBehindTheLast) {
    prepare([] {
        // The save has to be in place first, because the current room is set on its player.
        sample::become(SamplePlayer::Veteran);
        user()->setCurrentRoomData(room(1, 1));
    });
    startAtHome();
    openChooser();
    for (BuildingItem* item : onScreen::all<BuildingItem>()) {
        // Some items may stand for no building, and there is no ID to compare for them.
        if (!item->getBuildingData()) continue;
        tap(item);
        seconds(1);
        EXPECT_EQ(card()->getBuildingID(), item->getBuildingData()->getID());
    }
    // Swipes on until the card in front is no RoomCard. The limit of 10 makes a chooser that never
    // gets there fail at the next line instead of looping on.
    for (int swipes = 0; swipes < 10 && card(); ++swipes) swipe(-1);
    ASSERT_FALSE(card());
    draw("RoomChooser.TreasureRoom");
    EXPECT_TRUE(shows("5") && shows("d")) << "The season has a few days left.\n" << onScreen::describe();
    pressCard();
    seconds(1);
    ASSERT_TRUE(find<RoomSelectAlert>()) << "The player has not joined the season";

    // The same button opens the treasure room only after this call has let the player join the
    // season.
    user()->getTreasureChallenge()->checkOpen();
    ASSERT_TRUE(user()->getTreasureChallenge()->isOpen());
    pressCard();
    until([] { return find<TreasureChallengeLayer>(); }, "the treasure room");
}

TEST_F(RoomChooserTest, FetchesARoomsPicturesBeforeItEnters) {
    // Set before the game starts, so the first attempt to fetch the pack fails.
    setPhone("pack", "fail");
    prepare([] {
        sample::become(SamplePlayer::Veteran);
        user()->setCurrentRoomData(room(1, 1));
        user()->setLastMainSceneType(MainSceneType::MainRoom);
    });
    startAtHome();
    openChooser();
    existing(find<RoomSelectAlert>())->displayRoom(room(2, 1));
    seconds(1);
    ASSERT_NE(card()->getAssetStatus(), Pack::Ready);
    pressCard();
    until([] { return card()->getAssetStatus() == Pack::Failed; }, "the failure");
    draw("RoomChooser.Offline");

    // With the failure lifted, the same button tries again. Fetching does not enter the room by
    // itself; that takes one more press once the pack is ready.
    setPhone("pack", "");
    pressCard();
    until([] { return card()->getAssetStatus() == Pack::Ready; }, "the pack");
    pressCard();
    until([] { return home() && home()->getRoomData() == room(2, 1); }, "the room");
}

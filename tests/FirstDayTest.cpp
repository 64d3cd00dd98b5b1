/*
 * Plays the opening of the game with a simulated player, act by act, until the second main room is
 * reached. One test notes the stories and guides met on the way and compares their order. The
 * other kills and restarts the game at random moments and compares progress() before and after.
 * Both loops have a limit of acts, and expectTheDayDone() then tells a finished day from a player
 * who is stuck.
 */
#include "data/player/progress/DialogData.h"
#include "data/player/rewards/CrownData.h"
#include "data/player/rewards/FlowerData.h"
#include "engine/base/Random.h"
#include "guide/RoomGuideLayer.h"
#include "guide/model/RoomGuideData.h"
#include "guide/story/DialogLayer.h"
#include "home/scene/MainLayer.h"
#include "level/success/LevelSuccessAlert.h"
#include "puzzle/scene/GameLayer.h"
#include "rooms/model/StoryDialog.h"
#include "tests/support/Trial.h"
#include "tests/support/home/Newcomer.h"
#include "tests/support/home/RoomTest.h"

// From no files at all to the second room of the castle, by touch alone.
namespace {

// Far more than the day takes, in looks at the screen.
constexpr int kMostActs = 6000;

// False as well while no MainLayer is found, so the loops go on through the levels.
bool isInBedroom() {
    const auto* home = Game::find<MainLayer>();
    return home && home->getRoomData()->isMainSecondRoom();
}

// All that is saved the moment it happens.
std::vector<int> progress() {
    // Flattened to ints in a fixed order, so that two moments can be compared with one ==.
    std::vector<int> all = {user()->getUnlockedLevelID(),
                            user()->getCrownData()->getCrownReal(),
                            user()->getFlowerData()->getFlowersReal(),
                            user()->getStoryData()->getUnlockedMainRoomID(),
                            user()->getDialogData()->isDialogOutsideComplete(),
                            user()->getDialogData()->isDialogLivingRoomComplete()};
    for (const RoomData* room : {RoomTest::room(101, 1), RoomTest::room(1, 1)}) {
        all.insert(all.end(), {room->isClaimed(), room->isPreStoryCompleted(), room->isEndDialogCompleted()});
        for (const auto& [id, slot] : room->getAllSlots())
            all.insert(all.end(), {slot->isActive(), slot->getRealSelectSkinID()});
    }
    return all;
}

void expectTheDayDone() {
    // A failure here leaves only this helper; the test that called it goes on.
    ASSERT_TRUE(isInBedroom()) << "The player is stuck at:\n" << onScreen::describe();
    for (const RoomData* room : {RoomTest::room(101, 1), RoomTest::room(1, 1)})
        EXPECT_TRUE(room->isCompleteReal() && room->isClaimed());
}

TEST(FirstDay, LeadsFromTheSnowThroughTheLivingRoomIntoTheNext) {
    Game game;
    Newcomer player(game);
    game.start();

    std::vector<std::string> seen;
    const auto note = [&](const std::string& what) {
        // Keeps the first sighting only, so a story that stays up for many acts is noted once, in
        // the order of appearance.
        if (std::ranges::find(seen, what) == seen.end()) seen.push_back(what);
    };
    for (int acts = 0; acts < kMostActs && !isInBedroom(); ++acts) {
        if (const auto* story = Game::find<DialogLayer>())
            note("story " + std::to_string(static_cast<int>(story->getStoryDialog()->getDialogScene())));
        if (const auto* guide = Game::find<RoomGuideLayer>())
            note("guide " + std::to_string(static_cast<int>(guide->getRoomGuideData()->getGuideScene())));
        player.playsLevelsOut = user()->getUnlockedLevelID() == 1;
        player.act();
    }
    expectTheDayDone();
    // Only the first six sightings are compared. Were there fewer, resize() would fill up with
    // empty strings and the comparison would fail.
    seen.resize(6);
    EXPECT_EQ(seen, (std::vector<std::string>{"story 101", "guide 15", "story 102", "story 5", "story 6", "guide 4"}));
    game.seconds(2);
    game.draw("FirstDay");
}

TEST(FirstDay, SurvivesTheEndOfTheGameAtAnyMoment) {
    trial({.brief = 1, .soak = 25}, [](unsigned) {
        Game game;
        Newcomer player(game);
        game.start();
        std::vector<int> outsideLevels;
        for (int acts = 0, untilEnd = randomInt(0, 150); acts < 2 * kMostActs && !isInBedroom(); ++acts) {
            // Keeps the last state seen outside a level, to which a win that was not yet saved may
            // fall back.
            if (!Game::find<GameLayer>()) outsideLevels = progress();
            player.act();
            // With untilEnd at 2, two acts pass and the game is killed after the third; with 0,
            // after the first.
            if (untilEnd-- > 0) continue;
            game.frames(randomInt(0, 20));
            // A win is saved with its dialog, after the banner and the last moves.
            const bool isWinUnsaved = Game::find<GameLayer>() && !Game::find<LevelSuccessAlert>();
            const std::vector<int> before = progress();
            game.kill();
            game.start();
            // After a kill inside a level without its success dialog, progress may be as it was
            // just before the kill or as it was before the level, but nothing in between. At other
            // moments it must be unchanged.
            ASSERT_EQ(progress(), isWinUnsaved && progress() != before ? outsideLevels : before);
            untilEnd = randomInt(0, 150);
        }
        expectTheDayDone();
    });
}

}

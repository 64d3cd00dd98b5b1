/*
 * Turns the player into each of the samples and checks the progress he then has: unlocked levels,
 * the current room and what comes after it. A newcomer set before a certain level is also played
 * onward by a simulated player, to show that the story does not get stuck there.
 */
#include "desktop/SamplePlayer.h"

#include "puzzle/model/play/GameData.h"
#include "rooms/model/RoomData.h"
#include "rooms/model/StoryData.h"
#include "tests/support/PlayerTest.h"
#include "tests/support/home/Newcomer.h"

using SamplePlayers = PlayerTest;

TEST_F(SamplePlayers, TheRegularHasARoomToFurnishAndLevelsToPlay) {
    sample::become(SamplePlayer::Regular);
    // The checks are made after a new start of the game, not straight after the change.
    restart();
    EXPECT_EQ(user()->getUnlockedLevelID(), 100);
    EXPECT_TRUE(user()->getStoryData()->getFirstMainRoomData()->isCompleteReal());
    EXPECT_TRUE(user()->getCurrentRoomData()->isMainSecondRoom());
    EXPECT_FALSE(user()->getCurrentRoomData()->isCompleteReal());
}

TEST_F(SamplePlayers, TheVeteranHasNothingLeftButTheTreasureChallenge) {
    sample::become(SamplePlayer::Veteran);
    restart();
    EXPECT_TRUE(user()->isCompletedAllMainLevels());
    EXPECT_TRUE(user()->getCurrentRoomData()->isCompleteReal());
    EXPECT_EQ(user()->getMainNextRoomData(), nullptr);
}

// Through the level, its tutorial and whatever turns up at home.
TEST(SampleLevel, LeadsOnToTheLevelsAfterIt) {
    for (const int level : {1, 7, 14}) {
        SCOPED_TRACE(level);
        Game game;
        game.prepare([=] { sample::become(SamplePlayer::Newcomer, level); });
        game.start();
        Bot(game).enter(GameData::create(level, nullptr));
        Newcomer player(game);
        // For level 7 the loop ends once level 9 is unlocked. The bound of 400 acts ends it for a
        // player who is stuck, and the check below then reports what is on the screen.
        for (int acts = 0; acts < 400 && user()->getUnlockedLevelID() < level + 2; ++acts) player.act();
        EXPECT_EQ(user()->getUnlockedLevelID(), level + 2) << onScreen::describe();
    }
}

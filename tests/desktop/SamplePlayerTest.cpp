#include "desktop/SamplePlayer.h"

#include "rooms/model/RoomData.h"
#include "rooms/model/StoryData.h"
#include "tests/support/PlayerTest.h"

using SamplePlayers = PlayerTest;

TEST_F(SamplePlayers, TheRegularHasARoomToFurnishAndLevelsToPlay) {
    sample::become(SamplePlayer::Regular);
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

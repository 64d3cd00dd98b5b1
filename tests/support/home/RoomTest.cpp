/*
 * Puts the player straight into a room by unlocking it, marking its opening stories as heard,
 * making it the current one and saving it.
 */
#include "tests/support/home/RoomTest.h"

#include "merge/model/MergeCastleData.h"
#include "merge/model/MergeData.h"
#include "ui/home/MainSceneType.h"

void RoomTest::moveInto(RoomData* where) {
    sample::reachLevel(3);
    sample::skipIntroductions();
    user()->getMergeData()->getCastleData()->forceToOpen();
    user()->getMergeData()->saveMergeData();
    user()->unlockRoom(where);
    where->completePreStory();
    where->completeBeginStory();
    where->completeBeginDialog();
    user()->setCurrentRoomData(where);
    user()->saveRoom(where);
    const bool isSnowy = where->getBuildingType() == StoryBuildingType::Snow;
    // The remembered scene has to match the kind of building that the current room belongs to.
    user()->setLastMainSceneType(isSnowy ? MainSceneType::SnowRoom : MainSceneType::MainRoom);
}

/*
 * Decides where the player lands. While the unlocked level is still the initial one, the opening
 * story has the first say; if it names no scene, a treasure challenge that is open and active
 * decides, and otherwise the last home scene does. The order matters, as two of the steps do more
 * than look: a new player's snow story is opened and saved, and a challenge that is open but not
 * active is asked to close.
 */
#include "app/FirstScene.h"

#include "data/DataManager.h"
#include "data/events/challenge/TreasureChallenge.h"
#include "data/player/UserData.h"
#include "data/player/progress/DialogData.h"
#include "data/player/progress/SnowItemData.h"
#include "merge/model/MergeCastleData.h"
#include "merge/model/MergeData.h"
#include "merge/model/MergeGardenData.h"
#include "ui/home/MainSceneType.h"

#include <optional>

namespace {

// Before the first level is won, the story leads the way for as long as just one place is open.
std::optional<FirstScene> sceneOfOpeningStory(UserData* user) {
    const bool introSeen = user->getDialogData()->isDialogOutsideComplete();
    const bool snow = user->getSnowItemData()->isOpen();
    const bool castle = user->getMergeData()->getCastleData()->isOpen();
    const bool garden = user->getMergeData()->getGardenData()->isOpen();

    if (!introSeen && !snow && !castle && !garden) {
        user->getSnowItemData()->forceToOpen();
        user->saveUserData();
        return FirstScene::SnowStory;
    }
    // The flags count as 0 or 1, so the story gives way when two or more places are open, and also
    // when the intro was seen and none is.
    if (snow + castle + garden != 1) return std::nullopt;
    if (snow) return FirstScene::SnowStory;
    // From here on just the castle or the garden is open, as the snow has been dealt with.
    if (!introSeen) return FirstScene::CastleOutside;
    return garden ? FirstScene::MergeMap : FirstScene::MainRoom;
}

FirstScene sceneDuringChallenge(MainSceneType last) {
    switch (last) {
    case MainSceneType::TreasureRoomFromRooms:
    case MainSceneType::TreasureRoomFromMap:
        return FirstScene::TreasureRoom;
    case MainSceneType::SnowRoom:
        return FirstScene::SnowStory;
    case MainSceneType::MainRoom:
        return FirstScene::MainRoom;
    default:
        return FirstScene::MergeMap;
    }
}

FirstScene sceneWithoutChallenge(MainSceneType last) {
    switch (last) {
    case MainSceneType::TreasureRoomFromMap:
    case MainSceneType::MergeMap:
        return FirstScene::MergeMap;
    case MainSceneType::SnowRoom:
        return FirstScene::SnowStory;
    // This also takes in the treasure room entered from the rooms, which leads back to them when
    // no challenge is running.
    default:
        return FirstScene::MainRoom;
    }
}

}

FirstScene chooseFirstScene() {
    UserData* user = DataManager::currentUser();
    if (user->getUnlockedLevelID() == UserData::kInitUnlockedLevelID) {
        if (const std::optional<FirstScene> scene = sceneOfOpeningStory(user)) return *scene;
    }
    if (TreasureChallenge* challenge = user->getTreasureChallenge(); challenge && challenge->isOpen()) {
        if (challenge->isOpenAndActive())
            return challenge->isExpired() ? FirstScene::TreasureRoom
                                          : sceneDuringChallenge(user->getLastMainSceneType());
        // The last scene is then judged as if there were no challenge.
        challenge->checkClose();
    }
    return sceneWithoutChallenge(user->getLastMainSceneType());
}

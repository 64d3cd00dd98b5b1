/*
 * Decides which home scene follows a level and packs scene choices into params. The create that
 * takes a GameData gets its target from homeAfter, hands it to the other create and then attaches
 * the level. Both kinds of param hold the level in a RefPtr, so it lives at least as long as they
 * do.
 */
#include "app/SceneParam.h"

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/progress/SnowItemData.h"
#include "merge/model/MergeCastleData.h"
#include "merge/model/MergeData.h"
#include "merge/model/MergeGardenData.h"
#include "puzzle/model/play/GameData.h"

using enum MainSceneType;

namespace {

// A treasure level returns to the treasure room: from MergeMap or TreasureRoomFromMap to the map's
// variant, from elsewhere to that of the rooms. Null skips this test. With no last scene stored,
// the first open one of castle, snow room and garden decides, and MainRoom is the fallback.
MainSceneType homeAfter(const GameData* gameData) {
    UserData* user = DataManager::currentUser();
    const MainSceneType last = user->getLastMainSceneType();
    if (gameData && gameData->getLevelScene() == LevelScene::TreasureChallenge)
        return last == TreasureRoomFromMap || last == MergeMap ? TreasureRoomFromMap : TreasureRoomFromRooms;
    if (last != None) return last;

    if (user->getMergeData()->getCastleData()->isOpen()) return MainRoom;
    if (user->getSnowItemData()->isOpen()) return SnowRoom;
    return user->getMergeData()->getGardenData()->isOpen() ? MergeMap : MainRoom;
}

}

SceneParamMain* SceneParamMain::create(MainSource source, MainSceneType target) {
    return makeValue<SceneParamMain>(source, target);
}

SceneParamMain* SceneParamMain::create(MainSource source, GameData* gameData) {
    SceneParamMain* param = create(source, homeAfter(gameData));
    param->setGameData(gameData);
    return param;
}

SceneParamMain::SceneParamMain(MainSource source, MainSceneType target)
    : SceneParam(SceneType::Main), sourceFrom(source), targetScene(target) {}

SceneParamMain::~SceneParamMain() = default;

void SceneParamMain::setGameData(GameData* data) { gameData = data; }

SceneParamPuzzle* SceneParamPuzzle::create(GameData* gameData) { return makeValue<SceneParamPuzzle>(gameData); }

SceneParamPuzzle::SceneParamPuzzle(GameData* gameData) : SceneParam(SceneType::Puzzle), gameData(gameData) {}

SceneParamPuzzle::~SceneParamPuzzle() = default;

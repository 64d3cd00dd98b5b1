/*
 * Wraps one newly created layer in a Scene for every home place. currentRoom looks at the kind of
 * the current room and passes on to mainRoom or snowRoom. These two first let currentRoomOf settle
 * the room, which can also write its choice back to the story, so building a scene may change what
 * counts as current.
 */
#include "home/scene/MainScene.h"

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "engine/scene/Scene.h"
#include "events/rooms/snow/PreSnowLayer.h"
#include "home/scene/MainLayer.h"
#include "home/scene/MainSnowLayer.h"
#include "home/scene/TreasureChallengeLayer.h"
#include "home/scene/map/MainMapLayer.h"
#include "rooms/model/RoomData.h"
#include "rooms/model/StoryData.h"

namespace {

Scene* sceneOf(Node* layer) {
    Scene* scene = Scene::create();
    scene->addChild(layer);
    return scene;
}

// The latest room may belong to a newer version of the game, whose save this is, or to files that cannot be read.
RoomData* currentRoomOf(StoryBuildingType building) {
    StoryData* story = DataManager::currentUser()->getStoryData();
    // Keeps a current room of the right kind, else takes the latest unlocked one, else the first
    // of the kind.
    RoomData* room = story->getCurrentRoomData();
    if (room && room->getBuildingType() == building) return room;
    room = story->getUnlockedRoomData(building);
    if (!room) room = story->getFirstRoomData(building);
    story->setCurrentRoomData(room);
    return room;
}

}

Scene* MainScene::currentRoom(MainSource source) {
    const RoomData* room = DataManager::currentUser()->getCurrentRoomData();
    return room && room->getBuildingType() == StoryBuildingType::Snow ? snowRoom(source) : mainRoom(source);
}

Scene* MainScene::mainRoom(MainSource source) {
    return sceneOf(MainLayer::create(source, currentRoomOf(StoryBuildingType::Main)));
}

Scene* MainScene::snowRoom(MainSource source) {
    RoomData* room = currentRoomOf(StoryBuildingType::Snow);
    // A room with a story before it opens on PreSnowLayer until that story is completed.
    if (room && room->hasPreStory() && !room->isPreStoryCompleted()) return sceneOf(PreSnowLayer::create(source, room));
    return sceneOf(MainSnowLayer::create(source, room));
}

Scene* MainScene::treasureRoom(MainSource source, bool opensDoor) {
    return sceneOf(TreasureChallengeLayer::create(source, opensDoor));
}

Scene* MainScene::mergeScene(MainSource source) { return sceneOf(MainMapLayer::create(source)); }

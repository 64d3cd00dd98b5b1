/*
 * Plays the story that comes before a snow room and then replaces the scene with the room's home.
 * init loads the resources, builds the items of the story and starts the wind; each item reports
 * how long it takes, and the longest decides when enterRoom runs. enterRoom marks the story as
 * completed, saves the room and fades over. The loader is kept as long as the layer, and the
 * destructor unloads what it holds.
 */
#include "events/rooms/snow/PreSnowLayer.h"

#include "app/assets/QNAssetInfo.h"
#include "app/sound/SoundManager.h"
#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "engine/scene/Director.h"
#include "engine/scene/FadeTransition.h"
#include "home/scene/MainSnowLayer.h"
#include "rooms/appearance/RoomResLoader.h"
#include "rooms/appearance/SkinPieces.h"
#include "rooms/model/RoomData.h"
#include "rooms/model/RoomFolder.h"
#include "ui/animation/StoryUtil.h"
#include "ui/animation/UISpineLoader.h"
#include "ui/words/Words.h"

#include <algorithm>

namespace {

constexpr UISpineAnimationID kBegin{338}, kIdle{339};
constexpr float kFadeTime = 0.5f;

}

PreSnowLayer::PreSnowLayer() = default;

PreSnowLayer::~PreSnowLayer() {
    // init can fail before the loader is made, and then there is nothing to unload.
    if (!resLoader) return;
    resLoader->unloadPreStoryResources();
    resLoader->unloadResources();
}

bool PreSnowLayer::init(MainSource from, RoomData* room) {
    // Checked before anything is loaded, as the rest relies on a room with a story.
    if (!room || !room->hasPreStory() || !Layer::init()) return false;
    source = from;
    roomData = room;
    resLoader = makeRef<RoomResLoader>(room);
    resLoader->loadPreStoryResources();
    storyNode = put(this, Node::create(), {}, {.scale = DeviceUtil::getStoryBuildingScale()});
    startStory();
    SoundManager::stopBGM();
    playingEffects.startWind(room);
    return true;
}

void PreSnowLayer::startStory() {
    // The items play side by side, so the latest end counts: 2, 3.5 and 0 seconds give 3.5.
    float end = 0;
    for (const RoomPreItemCfg* item : roomData->getRoomCfg()->getRoomPreCfg()->getRoomPreItems())
        end = std::max(end, playItem(item));
    // Also with nothing to wait for: the scene can only be replaced once it runs.
    runAfter(this, end, [this] { enterRoom(); });
}

float PreSnowLayer::playItem(const RoomPreItemCfg* item) {
    Node* node = put(storyNode, createItem(item), {}, {.z = item->getZOrder()});
    // An item of an unknown display type has no node; it is left out and delays nothing.
    if (!node) return 0;
    node->setPosition(item->getPosition());

    // A configured time wins. With 0 the first animation of the skeleton decides, and only if that
    // gives none, the action: a skeleton of 2.5 seconds with an action of 4 reports 2.5.
    float finish = item->getFinishTime();
    if (auto* spine = dynamic_cast<UISpineAnimation*>(node)) {
        if (const std::optional<float> length = pose(spine, kBegin)) {
            // Queued behind the first animation, so that the figure keeps moving while longer
            // items still play.
            spine->addAnimation(kIdle, true);
            if (finish == 0) finish = *length;
        }
    } else {
        node->setScale(item->getDefScale());
    }
    // Needs the node's final scale, so it comes after the default scale has been set.
    if (auto* action = StoryUtil::getPreStoryAction(item->getPreStoryAction(), node->getScaleX(), node->getScaleY())) {
        node->runAction(action);
        if (finish == 0) finish = action->getDuration();
    }
    return finish;
}

Node* PreSnowLayer::createItem(const RoomPreItemCfg* item) {
    const int buildingID = roomData->getBuildingID(), roomID = roomData->getID();
    switch (item->getDisplayType()) {
    case ItemDisplayType::SpriteFrame:
        return frame("Begin" + roomKey(buildingID, roomID) + "/_" + std::to_string(item->getID()) + ".png");
    case ItemDisplayType::Spine:
        resLoader->addSpineKey(StoryUtil::getPreSkinSpineFileKey(buildingID, roomID, item->getID()));
        return UISpineLoader::sharedInstance()->getAnimationPreStory(buildingID, roomID, item->getID(),
                                                                     resLoader->getAssetInfo());
    case ItemDisplayType::Image:
        return resLoader->createImage(RoomResLoader::getPreSkinImageFileName(roomData, item->getID()));
    default:
        return nullptr;
    }
}

void PreSnowLayer::enterRoom() {
    // Must come before the save, or the room would be stored with its story still to be played.
    roomData->completePreStory();
    DataManager::currentUser()->saveRoom(roomData);

    MainSnowLayer* home = MainSnowLayer::create(source, roomData);
    // The wind from init is handed on, so that the home can take charge of a sound that is already
    // running.
    home->setPlayingEffects(playingEffects);
    Scene* scene = Scene::create();
    scene->addChild(home);
    // Nothing is unloaded here, because this layer can still be seen while the fade runs; its
    // destructor does that later.
    Director::sharedInstance()->replaceScene(FadeTransition::create(kFadeTime, scene));
}

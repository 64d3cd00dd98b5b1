/*
 * Shows the picture in front of the castle and, once the scene has fully come in, plays one
 * dialogue over it. When that is dismissed, or if there is none, the progress is saved, the castle
 * or the garden opens, and the matching home screen replaces this scene. The dialogue, the place
 * that opens and the home all hang on the same test of the user group.
 */
#include "guide/story/OutsideLayer.h"

#include "app/LoadingTransitionScene.h"
#include "app/sound/SoundManager.h"
#include "data/DataManager.h"
#include "data/app/AppInfo.h"
#include "data/player/UserData.h"
#include "data/player/progress/DialogData.h"
#include "engine/scene/Director.h"
#include "guide/story/DialogLayer.h"
#include "merge/model/MergeCastleData.h"
#include "merge/model/MergeData.h"
#include "merge/model/MergeGardenData.h"
#include "rooms/model/StoryData.h"
#include "ui/words/Words.h"

namespace {

constexpr const char* kPicture = "Outside/OutsideBG.webp";

bool hasRoomsFirst() { return DataManager::sharedAppInfo()->isUserGroupRoomFirst(); }

}

Scene* OutsideLayer::scene() {
    Scene* scene = Scene::create();
    scene->addChild(create());
    return scene;
}

bool OutsideLayer::init() {
    if (!QNLayerBase::init()) return false;
    resources.load({.pictures = {kPicture}});
    put(this, picture(kPicture), {}, {.scale = DeviceUtil::getStoryBuildingScale()});
    SoundManager::playRoomBGM();
    enableKeyboard();
    return true;
}

// Started from init, the dialogue's entrance would run while the scene is still coming in.
void OutsideLayer::onEnterTransitionDidFinish() {
    QNLayerBase::onEnterTransitionDidFinish();
    showDialog();
}

void OutsideLayer::showDialog() {
    const DialogScene scene = hasRoomsFirst() ? DialogScene::OutsideRoomFirst : DialogScene::Outside;
    DialogLayer* dialog = DialogLayer::create(DataManager::currentUser()->getStoryData()->getStoryDialogData(scene));
    // Without a dialogue the player goes on as if it had been heard, instead of being left in
    // front of the picture.
    if (!dialog) return onDialogDidDismiss();
    dialog->didDismissCallback = [this](DialogLayer*) { onDialogDidDismiss(); };
    dialog->showInNode(this);
}

void OutsideLayer::onDialogDidDismiss() {
    UserData* user = DataManager::currentUser();
    user->getDialogData()->setIsDialogOutsideComplete(true);
    DataManager::saveUserData();

    MergeData* merge = user->getMergeData();
    hasRoomsFirst() ? merge->getCastleData()->forceToOpen() : merge->getGardenData()->forceToOpen();
    merge->saveMergeData();

    const MainSceneType home = hasRoomsFirst() ? MainSceneType::MainRoom : MainSceneType::MergeMap;
    Director::sharedInstance()->replaceScene(
        LoadingTransitionScene::create(SceneParamMain::create(MainSource::Launch, home)));
}

/*
 * Runs the treasure room, where keys fill a box and medals go to a cup. Arrival may start behind a
 * door, which holds back buttons and pop-ups until it is opened. A full box leads through
 * openTreasureBox and bringNextBox, which repeat while the next box is full too, and ends in
 * didOpenBoxes; busy stays set for that time. When the event has run out, checkCloseTreasure
 * settles what is left and leaves for the map or a room. The stored last scene type remembers
 * where the player came from.
 */
#include "home/scene/TreasureChallengeLayer.h"

#include "app/sound/SoundManager.h"
#include "data/DataManager.h"
#include "data/events/challenge/TreasureChallenge.h"
#include "data/player/RoomSceneType.h"
#include "data/player/UserData.h"
#include "data/player/progress/SnowItemData.h"
#include "events/EventSkeletons.h"
#include "events/boxes/TCRewardBoxAlert.h"
#include "events/rooms/cup/CupChallengeAlert.h"
#include "events/rooms/treasure/MainTaskChallengeBox.h"
#include "events/rooms/treasure/TreasureBoxContents.h"
#include "events/rooms/treasure/TreasureDoorLayer.h"
#include "events/rooms/treasure/TreasureRoomLayer.h"
#include "framework/core/QNRandom.h"
#include "home/scene/bar/MainButtonLayer.h"
#include "level/LivesStoreAlert.h"
#include "rooms/chooser/RoomSelectAlert.h"
#include "rooms/model/StoryData.h"
#include "ui/buttons/MainMenuItem.h"
#include "ui/home/MainSceneType.h"
#include "ui/places/Places.h"
#include "ui/words/Words.h"

namespace {

// DoorZ follows FlightZ as 10, so the door covers even the flying tokens.
enum ZOrder { RoomZ, BarZ, FlightZ = 9, DoorZ };

constexpr float kRoomRaiseBehindDoor = 108.5f;
// Caps the sprites, not the count: 12 keys fly as 8, while the number beside them still says 12.
constexpr int kMostTokens = 8;
constexpr float kTokenGap = 0.15f;
constexpr float kHopTime = 0.34f;
// From the box, and from the cup's button.
constexpr Vec2 kKeysAt(400, 200);
constexpr float kKeyStep = 10;
constexpr Vec2 kMedalsAt(-350, -60);
constexpr float kMedalScatter = 60;

TreasureChallenge* challenge() { return user()->getTreasureChallenge(); }

bool cameFromMap() {
    // Both values are tested because onEnter replaces MergeMap with TreasureRoomFromMap, and the
    // answer has to stay the same after that.
    const MainSceneType last = user()->getLastMainSceneType();
    return last == MainSceneType::TreasureRoomFromMap || last == MainSceneType::MergeMap;
}

FiniteAction* squash(float time, float scale, float x, float y) { return scaleTo(time, x * scale, y * scale); }

// For a key the three steps take 0.17 + 0.1 + 0.07 = 0.34 seconds, just kHopTime, so it regains
// its shape as it lands. A medal takes 0.27 and has settled shortly before.
FiniteAction* crouchAndStretch(float scale, float stretchTime, float settleTime) {
    return sequence({sineOut(squash(0.17f, scale, 1.05f, 0.95f)), sineIn(squash(stretchTime, scale, 0.95f, 1.05f)),
                     scaleTo(settleTime, scale)});
}

Vec2 scatter() {
    using quarn2d::QNRandom;
    return Vec2{static_cast<float>(QNRandom::randomIntRange(0, 1)),
                static_cast<float>(QNRandom::randomIntRange(0, 1))} *
           kMedalScatter;
}

}

bool TreasureChallengeLayer::init(MainSource source, bool behindDoor) {
    if (!MainLayerBase::init(source)) return false;
    roomLayer = put(this, TreasureRoomLayer::create(), {}, {.z = RoomZ});
    roomLayer->progressDoneCallback = [this] {
        if (auto* task = runningTask<MainTaskChallengeBox>()) task->onTreasureChallengeLayerDidCollectKey();
    };
    buttonLayer = MainButtonLayer::create(challenge(), source);
    initMainButtonLayer();
    addChild(buttonLayer, BarZ);

    if (behindDoor) {
        door = TreasureDoorLayer::create();
        door->enterCallback = [this] { enterTreasureRoom(); };
        addChild(door, DoorZ);
        roomLayer->displayExtraEnterSprites();
        buttonLayer->hideItems();
    }
    enableTouch();
    return true;
}

void TreasureChallengeLayer::loadResources() {
    MainLayerBase::loadResources();
    resources.load({.sheets = {"TreasureLayer/TreasureRoomLayer", "Common/TreasureRewardNum", "MainLayer/MainRoomLayer",
                               "Common/RewardIcon"},
                    .pictures = {"TreasureLayer/DetailBG.webp"},
                    .dropOnly = {"TreasureLayer/RoomBG.webp", "TreasureLayer/TreasureProgress.webp"},
                    .spines = {EventSkeletons::TreasureRoomBoxAni}});
}

void TreasureChallengeLayer::onEnter() {
    MainLayerBase::onEnter();
    user()->setLastRoomSceneType(RoomSceneType::TreasureRoom);
    // cameFromMap reads the old value before the new one is stored. The order keeps the player's
    // way in from being lost.
    user()->setLastMainSceneType(cameFromMap() ? MainSceneType::TreasureRoomFromMap
                                               : MainSceneType::TreasureRoomFromRooms);
}

MainSceneType TreasureChallengeLayer::getSceneType() const {
    const MainSceneType last = user()->getLastMainSceneType();
    const bool fromRooms = last == MainSceneType::MainRoom || last == MainSceneType::TreasureRoomFromRooms;
    return fromRooms ? MainSceneType::TreasureRoomFromRooms : MainSceneType::TreasureRoomFromMap;
}

void TreasureChallengeLayer::onLaunchPopup() {
    // Held back until didEnterTreasureRoom has cleared the door and calls again.
    if (!door) MainLayerBase::onLaunchPopup();
}

void TreasureChallengeLayer::onTouchEnded(Touch* touch, Event* event) {
    roomLayer->hideInfoAndProgressAction();
    buttonLayer->onTouchEnded(touch, event);
}

// Behind the door the answer is true, and while busy it is false. The base is reached in neither
// case, so the key cannot leave the room then.
bool TreasureChallengeLayer::onKeyBackAction() { return door || (!busy && MainLayerBase::onKeyBackAction()); }

void TreasureChallengeLayer::enterTreasureRoom() {
    door->playEnterAnimation();
    shift(roomLayer, {0, kRoomRaiseBehindDoor * DeviceUtil::getStoryBuildingScale()});
    roomLayer->setScale(0.6f);
    // The room waits 0.6 seconds, grows for 1 second slightly past its size and settles in 0.16,
    // so the buttons come at 1.76 and the door is removed at 1.96.
    roomLayer->runAction(sequence({delay(0.6f), sineIn(spawn({moveTo(1, pointIn(this, {})), scaleTo(1, 1.05f)})),
                                   sineInOut(scaleTo(0.16f, 1)), call([this] { buttonLayer->showItems(); }),
                                   delay(0.2f), call([this] { didEnterTreasureRoom(); })}));
}

void TreasureChallengeLayer::didEnterTreasureRoom() {
    // The member is emptied first, because onLaunchPopup below does nothing while it is set.
    std::exchange(door, nullptr)->removeFromParent();
    roomLayer->removeExtraEnterSprites();
    onLaunchPopup();
}

void TreasureChallengeLayer::onMainButtonLayerDidPress(MainMenuItem* item) {
    if (door || !item || busy || !isTaskEnableButton(item->getItemType())) return;
    playButtonSound();
    buttonLayer->hideProgressDetail();
    roomLayer->hideInfoAndProgressAction();
    stopButtonHint();
    switch (item->getItemType()) {
    case MainMenuItemType::CupChallenge:
        return showCupChallengeAlert();
    case MainMenuItemType::Room:
        return showRoomSelectAlert();
    case MainMenuItemType::PlayTreasure:
        return quickPlayAction();
    default:
        return MainLayerBase::onMainButtonLayerDidPress(item);
    }
}

void TreasureChallengeLayer::showRoomSelectAlert() {
    RoomSelectAlert* chooser = RoomSelectAlert::create(nullptr);
    if (chooser) chooser->displayTCRoom();
    presentFullScreen(chooser);
}

void TreasureChallengeLayer::quickPlayAction() {
    // An event that has ended goes to its farewell instead of a level. The lives store comes back
    // through here too, so an end reached while it was open is noticed.
    if (!challenge()->isOpen() || challenge()->isExpired()) return endTreasureChallenge();
    showLevelBeginAlert(challenge()->getLevel());
}

MainLayerBase::Alert* TreasureChallengeLayer::showLiveStoreAlert(LivesStoreSource source) {
    LivesStoreAlert* store = present(LivesStoreAlert::create(source));
    if (store) store->playCallback = [this] { quickPlayAction(); };
    return store;
}

// A token waits, pops up and wobbles for 0.76 seconds in all, then makes the caller's hop, calls
// landed and removes itself. With a hop of 0.34 it lands 1.1 seconds after its wait. The returned
// node may be adjusted right away, but must not be used beyond the landing.
Node* TreasureChallengeLayer::flyToken(const char* picture, const Vec2& from, float scale, float wait,
                                       FiniteAction* hop, std::function<void()> landed) {
    Sprite* token = put(this, frame(picture), {}, {.z = FlightZ, .scale = 0.8f * scale});
    token->setPosition(from);
    token->setOpacity(0);
    token->runAction(
        sequence({delay(wait), sineInOut(spawn({squash(0.1f, scale, 1.1f, 0.9f), fadeIn(0.1f)})),
                  sineInOut(squash(0.1f, scale, 0.92f, 1.08f)), sineInOut(squash(0.13f, scale, 1.03f, 0.97f)),
                  sineInOut(scaleTo(0.17f, scale)), delay(0.26f), hop, call([] {
                      SoundManager::playEffect(SoundEffect::Chain);
                      SoundManager::playMatchVibration();
                  }),
                  call(std::move(landed)), removeSelf()}));
    return token;
}

void TreasureChallengeLayer::playKeyCollectAnim(int count) {
    const float scale = DeviceUtil::getCoinStoreScaleForPad();
    const Vec2 box = toNode(placeOf(Place::TreasureBox));
    // Counts down, yet key 1 has no wait and flies first; an eighth starts 0.15 * 7 = 1.05 seconds
    // later. A single key gets no number beside it.
    for (int key = std::min(count, kMostTokens); key >= 1; --key) {
        flyToken("TreasureRoomLayer/Key.png", box + fitted(kKeysAt + Vec2(kKeyStep * key, 0)) * scale, scale,
                 kTokenGap * (key - 1),
                 spawn({crouchAndStretch(scale, 0.1f, 0.07f), sineIn(jumpTo(kHopTime, box, fitted(145), 1))}),
                 [this] { roomLayer->playBoxHitAnim(); })
            ->setRotation(-10);
    }
    if (count > 1) playRewardNumAnim(count, box + fitted(kKeysAt) * scale, At::Middle);
}

void TreasureChallengeLayer::playMedalCollectAnim(int count, float wait) {
    const float scale = DeviceUtil::getMapButtonScaleForPad();
    const Vec2 cup = toNode(placeOf(Place::Cup));
    for (int medal = std::min(count, kMostTokens); medal >= 1; --medal) {
        // Raised for the whole batch before any medal can land, so that didCollectMedal can tell
        // which is the last.
        ++flyingMedals;
        flyToken("TreasureRoomLayer/Medal.png", cup + fitted(kMedalsAt + (medal == 1 ? Vec2() : scatter())) * scale,
                 scale, kTokenGap * (medal - 1) + wait,
                 spawn({crouchAndStretch(scale, 0.07f, 0.03f), jumpTo(kHopTime, cup, fitted(158), 1)}),
                 [this] { didCollectMedal(); });
    }
    if (count > 1) playRewardNumAnim(count, cup + fitted(kMedalsAt) * scale, At::Middle);
}

void TreasureChallengeLayer::didCollectMedal() {
    buttonLayer->playCupItemHitAnim();
    // Each landing plays the cup's hit, but the task hears once, when no medal is left in the air.
    if (--flyingMedals > 0) return;
    if (auto* task = runningTask<MainTaskChallengeBox>()) task->onTreasureChallengeLayerDidCollectMedal();
}

// The box is left behind before its contents are saved, so that no end of the game lets it be opened twice.
void TreasureChallengeLayer::openTreasureBox() {
    busy = true;
    // Held by a counted reference, since enterNextBox moves the challenge on while the dialog
    // still needs the old box.
    const RefPtr<TCBoxData> full = challenge()->getBoxData();
    challenge()->enterNextBox();
    TCRewardBoxAlert* opening = TCRewardBoxAlert::create(full);
    roomLayer->hideBox();
    roomLayer->updateBoxProgress();
    challenge()->save();
    if (!opening) return bringNextBox();
    opening->willDismissCallback = [this](Alert*) { bringNextBox(); };
    opening->showInNode(this);
}

void TreasureChallengeLayer::bringNextBox() {
    // What flies is the difference between the medals owned and those shown on the cup: 7 owned
    // and 4 shown send 3. With no difference nothing flies, and didCollectMedal is not called.
    playMedalCollectAnim(challenge()->getMedalNum() - challenge()->getMedalCupItemNumDisplay(), 0);
    roomLayer->playRepairBoxAnim([this] { challenge()->isBoxFinished() ? openTreasureBox() : didOpenBoxes(); });
}

// A running task takes over from here. Without one, an expired event goes to its farewell if the
// cup's reward is claimed, and to the cup if not.
void TreasureChallengeLayer::didOpenBoxes() {
    busy = false;
    if (auto* task = runningTask<MainTaskChallengeBox>()) return task->onTreasureChallengeLayerOpenBoxCompleted();
    if (challenge()->isExpired()) challenge()->isClaimedCupReward() ? endTreasureChallenge() : showCupChallengeAlert();
}

void TreasureChallengeLayer::showCupChallengeAlert() {
    CupChallengeAlert* cup = present(CupChallengeAlert::create());
    if (!cup) return;
    cup->didDismissCallback = [this](Alert*) {
        if (!challenge()->isOpenAndActive()) endTreasureChallenge();
    };
}

void TreasureChallengeLayer::endTreasureChallenge() {
    if (Alert* farewell = showTreasureChallengeAlert(false))
        farewell->didDismissCallback = [this](Alert*) { checkCloseTreasure(); };
}

void TreasureChallengeLayer::checkCloseTreasure() {
    // Settles one thing at a time, a full box first, then the cup. Without a running task their
    // dialogs lead back here through endTreasureChallenge, until neither is left and the event can
    // close. The closing is saved and reported only if checkClose really closed it.
    if (challenge()->isOpen()) {
        // The season may have been prolonged meanwhile.
        if (!challenge()->isExpired()) return;
        if (challenge()->isBoxFinished()) return openTreasureBox();
        if (!challenge()->isClaimedCupReward()) return showCupChallengeAlert();
        challenge()->checkClose();
        if (!challenge()->isOpen()) {
            challenge()->save();
            reportTreasureChallenge("Close");
        }
    }
    busy = true;
    runAfter(this, 0.1f, [this] { goToMainRoomScene(); });
}

void TreasureChallengeLayer::goToMainRoomScene() {
    if (isChangingScene) return;
    if (cameFromMap()) return travelTo(MainSceneType::MergeMap, MainSource::TreasureRoom);
    StoryData* story = user()->getStoryData();
    StoryBuildingType building = story->getCurrentBuildingType();
    // With no current building, the snow rooms are preferred while they are open. The latest room
    // of the chosen kind becomes current before the journey, and a null one leaves the current
    // room as it is.
    if (building == StoryBuildingType::None)
        building = user()->getSnowItemData()->isOpen() ? StoryBuildingType::Snow : StoryBuildingType::Main;
    if (RoomData* room = story->getUnlockedRoomData(building)) story->setCurrentRoomData(room);
    travelTo(building == StoryBuildingType::Snow ? MainSceneType::SnowRoom : MainSceneType::MainRoom,
             MainSource::TreasureRoom);
}

/*
 * Celebrates a finished story room or presents the next one, with two forms of the same layout.
 * `init` fixes the form in `isCompleted`, and the later methods branch on it: the finished form
 * drops two cards in, waits for a tap and lets them fall out again, while the unlock form lays
 * them down, turns the room from grey to colour and offers a button to enter. Leaving through
 * `close` brings back the home bar's items; entering through the callback leaves that to the
 * opener.
 */
#include "rooms/dialogs/UnlockNewStoryAlert.h"

#include "app/sound/SoundManager.h"
#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "engine/render/ColorLayer.h"
#include "rooms/StoryText.h"
#include "rooms/chooser/RoomPictures.h"
#include "rooms/model/RoomData.h"
#include "rooms/view/RoomSkeletons.h"
#include "ui/actions/Entrances.h"
#include "ui/animation/Figures.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/home/HomeBar.h"
#include "ui/home/MainSceneType.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

namespace {

// What differs between the two forms. `entranceTime` has to cover the animations of the matching
// entrance method: in the unlock form the close button is the last, at 1.2 + 0.3 = 1.5 seconds.
struct Face {
    UISpineFileID animation;
    const char* ribbon;
    float ribbonY;
    Fit titleSize;
    Fit titleY;
    Fit titleBend;
    Color4 titleEdge;
    const char* card;
    float cardY;
    RoomLook room;
    float entranceTime;
};
constexpr Face kCompleted{
    .animation = RoomSkeletons::StoryBuildDoneAni,
    .ribbon = "UnlockNewStoryAlert/CompleteTitle.png",
    .ribbonY = 532.5f,
    .titleSize = Fit(108, (Es | Cjk | Vi)(100), Th(102)),
    .titleY = Fit(80, (Ru | Zh | Fr)(93), (Es | Tr)(90), (Zht | De)(88), (Ja | Vi | Th)(82), Ko(92), Id(87)),
    .titleBend = Fit(18, (Es | Vi)(14), (Chinese | Tr)(12), Ja(16), (Ko | Th)(10)),
    .titleEdge = {159, 9, 14},
    .card = "Alert/UnlockNewStory/CompleteBG.webp",
    .cardY = -108,
    .room = RoomLook::Complete,
    .entranceTime = 0.83f};
constexpr Face kUnlocked{
    .animation = RoomSkeletons::StoryBuildUnlockAni,
    .ribbon = "UnlockNewStoryAlert/UnlockTitle.png",
    .ribbonY = 562.5f,
    .titleSize = Fit(108, (Cjk | Fr | Id)(100), It(103), Vi(88), Th(113)),
    .titleY = Fit(85, Ru(69), (Pt | Vi)(71), Es(73), Zh(88), (Zht | Ja)(82), De(67), It(77), (Fr | Tr)(80), Ko(83),
                  (Th | Id)(81)),
    .titleBend = Fit(18, Ru(21), (Chinese | Ja)(12), De(22), (It | Fr | Vi)(20), Ko(14), Tr(15), Th(13), Id(16)),
    .titleEdge = {154, 62, 1},
    .card = "Alert/UnlockNewStory/UnlockBG.webp",
    .cardY = -69,
    .room = RoomLook::Gray,
    .entranceTime = 1.5f};

constexpr TextStyle kMessage{.size =
                                 Fit(70, Ru(61), (Pt | Ja | Tr)(59), Es(58), De(55), It(56), Ko(63), Vi(66), Th(78)),
                             .shadow = {{0, 0, 0, 200}, {3, -3}}};
constexpr Fit kMessageY(435, (Ru | Pt | Es | De | It | Ja | Ko)(418), Tr(426));
constexpr Button kEnter{.picture = "Alert/AlertBG/Button46.webp",
                        .key = "Common.Enter",
                        .style = edged(Fit(94, (Chinese | Ja)(92), Ko(90)), {0, 145, 0}, 5, {4, -4}),
                        .captionAt = {0, Fit(10, (Zht | Ja)(6), Vi(8), Th(14))}};
constexpr float kEnterY = -624;
constexpr Button kClose{.picture = "Alert/AlertBG/Close5.webp"};
constexpr Vec2 kCloseFromCorner(168, 147);

constexpr UISpineAnimationID kConfettiIdle{266}, kGlowIdle{267}, kConfettiShow{268}, kGlowShow{269};
constexpr UISpineAnimationID kLightComes{276}, kLightStays{277}, kUnlockShow{278};
constexpr float kExitTime = 0.6f;

// On tablets the container shrinks; what stands above and below the card keeps some of its distance.
float lift(float y) { return 2 * y / (1 + DeviceUtil::getAlertScaleForPad()); }

void popTitle(Node* ribbon, float wait, float growTime, float shrinkTime) {
    ribbon->setScale(0);
    ribbon->runAction(sequence({delay(wait), sineInOut(scaleTo(growTime, 1.12f, 1.15f)),
                                sineInOut(scaleTo(shrinkTime, 0.98f)), sineInOut(scaleTo(0.133f, 1))}));
}

// Takes the node's present position as its resting place, so the node must already be laid out.
// Fall and swing are two separate sequences of the same length, 0.367 + 0.267 and 0.1 + 0.1 +
// 0.167 + 0.267, both 0.634 seconds, so they come to rest together.
void dropIn(Node* node, const Vec2& from, const Vec2& overshoot, float swing) {
    const Vec2 rest = node->getPosition();
    node->setPosition(rest + fitted(from));
    node->setRotation(-60);
    node->runAction(sequence({sineInOut(moveTo(0.367f, rest + fitted(overshoot))), sineInOut(moveTo(0.267f, rest))}));
    node->runAction(sequence({sineIn(rotateTo(0.1f, -50)), rotateTo(0.1f, -12), sineOut(rotateTo(0.167f, swing)),
                              sineInOut(rotateTo(0.267f, 0))}));
}

// Clears what is left of the entrance, then lifts the node a little and lets it fall while it
// turns. 0.234 + 0.366 is exactly `kExitTime`; a longer fall would be cut off by the end of the
// exit.
void dropOut(Node* node, float degrees) {
    node->stopAllActions();
    node->setRotation(0);
    node->runAction(sequence({spawn({moveBy(0.234f, fitted(0, 40)), rotateTo(0.234f, -1.6f)}),
                              spawn({moveBy(0.366f, fitted(0, -1849)), rotateTo(0.366f, degrees)})}));
}

// Like a photograph that is laid on the table.
FiniteAction* layDown(Node* node, float tilt) {
    const float scale = node->getScaleX();
    node->setOpacity(0);
    node->setRotation(tilt);
    node->setScale(1.08f * scale);
    return sequence({delay(0.4f), spawn({sequence({scaleTo(0.1f, 1.15f * scale), sineInOut(scaleTo(0.2f, scale))}),
                                         sineOut(rotateTo(0.3f, 0)), fadeIn(0.3f)})});
}

// Ends at a scale of 1 whatever the node had before, so it suits only nodes that rest at 1.
void growIn(Node* node, float wait, float from, float peak, float time) {
    node->setScale(from);
    node->setOpacity(0);
    node->runAction(
        sequence({delay(wait), spawn({sineInOut(scaleTo(time, peak)), fadeIn(time)}), sineInOut(scaleTo(0.267f, 1))}));
}

}

UnlockNewStoryAlert::UnlockNewStoryAlert() = default;
UnlockNewStoryAlert::~UnlockNewStoryAlert() = default;

bool UnlockNewStoryAlert::init(RoomData* room, UnlockNewStoryTag tag) {
    roomData = room;
    // Any tag other than `Unlock` counts as the finished form.
    isCompleted = tag != UnlockNewStoryTag::Unlock;
    const Face& face = isCompleted ? kCompleted : kUnlocked;
    resources.load({.sheets = {"Alert/UnlockNewStory/UnlockNewStoryAlert"}, .spines = {face.animation}});
    if (!room || !initFrame({.scale = DeviceUtil::getAlertScaleForPad,
                             .shadow = 0.6f,
                             .silent = true,
                             .ownEntrance = {.time = face.entranceTime},
                             .ownExit = {.time = kExitTime}}))
        return false;
    setOpacityCascading(true);

    // The same skeleton file is put in twice, first behind the ribbon and the cards and last in
    // front of them, so that each copy can play its own animation.
    backAnimation = putSkeleton(container, face.animation);
    titleSprite = put(container, frame(face.ribbon), {-18, lift(face.ribbonY)});
    const TextStyle style{.size = face.titleSize,
                          .gradient = {{253, 255, 97}, {255, 215, 0}},
                          .outline = {face.titleEdge, 7},
                          .shadow = {face.titleEdge, {0, -3}},
                          .wrap = layoutWindow().width};
    // The finished form praises the player; the unlock form shows the name of the new room.
    const std::string title = isCompleted ? uiText("Common.WellDone") : roomName(room->getBuildingID(), room->getID());
    put(titleSprite, literal(title, style), {0, face.titleY})->setArc(static_cast<int>(face.titleBend.get()), 1);

    cardBG = addPicture(face.card, face.cardY);
    roomSprite = addRoomPicture(face.room, face.cardY);
    // Only the unlock form has this second picture, which covers the grey one when it fades in.
    if (!isCompleted) roomColorSprite = addRoomPicture(RoomLook::Plain, face.cardY);
    frontAnimation = putSkeleton(container, face.animation);
    if (isCompleted) {
        messageLabel = putTapHint(this, "Common.TapToContinue", {.color = {251, 240, 209}});
    } else {
        addUnlockParts();
    }
    return true;
}

Node* UnlockNewStoryAlert::addPicture(const std::string& file, float y) {
    resources.load({.dropOnly = {file}});
    return put(container, picture(file, kEnlargedFor1080), {0, y});
}

Node* UnlockNewStoryAlert::addRoomPicture(RoomLook roomLook, float y) {
    return addPicture(roomPicture(kStoryPictures, roomData->getBuildingID(), roomData->getID(), roomLook), y);
}

// `closeItem` stays null in a snow room, so whoever uses it has to check.
void UnlockNewStoryAlert::addUnlockParts() {
    messageLabel = put(container, text("SnowRoom.Unlock", kMessage), {0, lift(kMessageY.get())});
    enterItem = addButton(kEnter.movedTo({0, lift(kEnterY)}), [this] { enterAction(); });
    // In a snow room the only way on is into the next.
    if (DataManager::currentUser()->getLastMainSceneType() == MainSceneType::SnowRoom) return;
    const Size window = layoutWindow();
    // The distance from the window's corner is turned into container units. In a window of 2000 by
    // 1000 with a scale of 0.8, the corner (1000, 500) less (168, 147) gives (832, 353), and
    // divided by the scale (1040, 441.25).
    const Vec2 corner(window.width / 2, window.height / 2);
    closeItem = addCloseButton(kClose.movedTo((corner - kCloseFromCorner) / alertContainerScale()));
}

void UnlockNewStoryAlert::playEntrance() {
    SoundManager::playEffect(isCompleted ? SoundEffect::DecoratingComplete : SoundEffect::UnlockRoom);
    shadowLayer->setOpacity(static_cast<std::uint8_t>(alertShadowOpacity() * 255));
    if (isCompleted) {
        playCompletedEntrance();
    } else {
        playUnlockEntrance();
    }
}

void UnlockNewStoryAlert::playCompletedEntrance() {
    // Room and card come from slightly different points and swing in opposite directions, so they
    // look like two loose sheets.
    dropIn(roomSprite, {-28, 1819}, {0, -31.5f}, 2);
    dropIn(cardBG, {-52, 1800}, {-26, -21}, -2);
    popTitle(titleSprite, 0.234f, 0.2f, 0.133f);
    fadeInAfter(messageLabel, 0.4f, 0.4f);
    playThenLoop(backAnimation, kGlowShow, kGlowIdle);
    playThenLoop(frontAnimation, kConfettiShow, kConfettiIdle);
}

void UnlockNewStoryAlert::playUnlockEntrance() {
    // The grey room lies still after 0.7 seconds and is hidden at 1.3, just when the coloured one,
    // which starts at 1.1 and takes 0.2, is fully there. Hiding it earlier would let the card show
    // through.
    roomSprite->runAction(sequence({layDown(roomSprite, 3.2f), delay(0.6f), hide()}));
    fadeInAfter(roomColorSprite, 1.1f, 0.2f);
    cardBG->runAction(layDown(cardBG, -4.4f));
    popTitle(titleSprite, 0.434f, 0.166f, 0.134f);
    growIn(enterItem, 1.034f, 0.5f, 1.1f, 0.166f);
    if (closeItem) {
        closeItem->setVisible(false);
        fadeInAfter(closeItem, 1.2f, 0.3f);
    }
    growIn(messageLabel, 0.7f, 0.7f, 1.05f, 0.3f);
    playOnce(frontAnimation, kUnlockShow);
    playThenLoop(backAnimation, kLightComes, kLightStays);
}

// Both forms fade as a whole. The finished one also drops its cards, lets the ribbon dip and rise
// away, and fades the skeletons from the moment the cards begin to fall.
void UnlockNewStoryAlert::playExit() {
    runAction(fadeOut(kExitTime));
    if (!isCompleted) return;
    messageLabel->runAction(fadeOut(0.3f));
    titleSprite->runAction(
        sequence({moveBy(0.234f, fitted(0, -35)), spawn({moveBy(0.3f, fitted(0, 153)), fadeOut(0.3f)})}));
    dropOut(roomSprite, 55);
    dropOut(cardBG, 72);
    for (UISpineAnimation* animation : {backAnimation, frontAnimation}) {
        // Either skeleton may be missing, and the other still has to fade.
        if (!animation) continue;
        animation->stopAllActions();
        animation->runAction(sequence({delay(0.234f), fadeOut(0.2f)}));
    }
}

void UnlockNewStoryAlert::close() {
    HomeBar::notifyShowItems();
    dismiss();
}

// The way out for a tap anywhere and for the back key. The unlock form ignores both and is left
// through its buttons, and the finished form ignores them while it moves.
void UnlockNewStoryAlert::closeIfCompleted() {
    if (isCompleted && !isMoving()) close();
}

void UnlockNewStoryAlert::onTouchEnded(Touch*, Event*) { closeIfCompleted(); }

bool UnlockNewStoryAlert::onKeyBackAction() {
    closeIfCompleted();
    // The key counts as handled even if nothing was closed, so it does not reach what lies behind
    // the dialog.
    return true;
}

void UnlockNewStoryAlert::enterAction() {
    playButtonSound();
    // With a callback the dialog stays open and the home bar is left alone; the opener takes over
    // from here. Without one the button simply closes.
    if (enterRoomCallback) return enterRoomCallback(this);
    close();
}

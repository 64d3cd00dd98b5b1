/*
 * Presents the next main room with an unlocking scene, or says that more rooms are coming or need
 * an update. `faceFor` picks the set of texts and pictures, `init` builds the dialog from it, and
 * the presence of a room decides whether the pictures, lock and light of `addRoom` exist.
 * `playEntrance` delays texts and button by the unlock time when there is a room and hands over to
 * `playUnlocking`. The button then leads to the opener's callback, to the store, or just back to
 * the home screen.
 */
#include "rooms/dialogs/UnlockNewRoomAlert.h"

#include "BuildSettings.h"
#include "app/analytics/FirebaseConfig.h"
#include "app/sound/SoundManager.h"
#include "engine/render/ColorLayer.h"
#include "framework/presentation/services/QNAppHelper.h"
#include "rooms/StoryText.h"
#include "rooms/chooser/RoomPictures.h"
#include "rooms/model/RoomData.h"
#include "rooms/view/RoomSkeletons.h"
#include "ui/actions/Entrances.h"
#include "ui/animation/Figures.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/home/HomeBar.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

namespace {

// What differs between the three forms of the dialog; the layout code in `init` is common to them.
struct Face {
    const char* light;
    const char* card;
    const char* title;
    Fit titleSize;
    Spot titleAt;
    const char* hint;
    const char* caption;
    Fit captionSize;
};
constexpr Fit kTitleSize(134, Th(182));
constexpr Fit kCaptionSize(100, (Ru | Id)(93), (Chinese | Ko)(90), (De | Ja | Vi)(95));
constexpr const char* kBlueLight = "Alert/UnlockNewRoom/BlueLight.webp";
constexpr const char* kComingSoonCard = "Alert/UnlockNewRoom/ComingSoonBG.webp";
constexpr const char* kComingSoonPicture = "Alert/UnlockNewRoom/ComingSoon.webp";

constexpr Face kNewRoom{.light = "Alert/UnlockNewRoom/OrangeLight.webp",
                        .card = "Alert/UnlockNewRoom/NewRoomBG.webp",
                        .title = "UnlockNewRoom.Congratulations",
                        .titleSize = Fit(kTitleSize, Ja(122), Vi(125)),
                        .titleAt = {Fit(0, Chinese(20)), Fit(655, (Zht | Ja)(642), (Vi | Th)(649))},
                        .hint = "UnlockNewRoom.Hint.Unlock",
                        .caption = "Common.Enter",
                        .captionSize = kCaptionSize};
constexpr Face kNewAreas{.light = kBlueLight,
                         .card = kComingSoonCard,
                         .title = "UnlockNewRoom.NewAreas",
                         .titleSize = kTitleSize,
                         .titleAt = {0, Fit(655, (Zht | Ja)(648), Th(645))},
                         .hint = "Common.Areas.Hint",
                         .caption = "Common.Update",
                         .captionSize = Fit(kCaptionSize, Ru(90), Es(97), (De | Fr)(80), Ja(82))};
constexpr Face kComingSoon{.light = kBlueLight,
                           .card = kComingSoonCard,
                           .title = "Common.ComingSoon",
                           .titleSize = kTitleSize,
                           .titleAt = {0, Fit(655, (Zht | Ja)(646))},
                           .hint = "Common.ComingSoon.Hint",
                           .caption = "Common.OK",
                           .captionSize = kCaptionSize};

constexpr ByDefinition kLightScale{{1, 1.5f, 2.25f, 1}};
constexpr TextStyle kTitle{
    .gradient = {{253, 255, 97}, {255, 215, 0}}, .outline = {{183, 70, 1}, 7}, .shadow = {{183, 70, 1}, {0, -3}}};
constexpr TextStyle kHint{.size = Fit(75, (Cjk | Vi)(73)), .shadow = {{0, 0, 0, 200}, {3, -3}}};
constexpr float kHintY = 495;
constexpr float kPictureScale = 0.765f;
constexpr TextStyle kName =
    edged(Fit(86, Chinese(76), (Ja | Ko)(80), Vi(70)), {195, 85, 12}, 4, {4, -4}).colored({255, 237, 87});
constexpr Spot kNameAt{0, Fit(108, (Zht | Ja | Vi)(102))};
constexpr Spot kCaptionOverBottom{0, Fit(128, (Zht | Ja)(122))};

constexpr UISpineAnimationID kLockIdle{27};
constexpr UISpineAnimationID kLockOpens{28};
constexpr UISpineAnimationID kLightShines{32};
// The texts and the button wait so long for the lock to open.
constexpr float kUnlockTime = 1;
// When the button has popped in: it starts at 0.8 and takes 0.17 + 0.16 seconds. With a room
// `init` adds `kUnlockTime`, which makes 2.13.
constexpr float kEntranceTime = 1.13f;
constexpr float kExitTime = 0.1f;

// A room wins over the tag. Without one, `Automatic` asks the remote configuration whether a newer
// version exists, `NewAreas` forces the update form, and `Plain` gives the coming-soon form. The
// result refers to one of the constants above, and `init` relies on that identity.
const Face& faceFor(const RoomData* room, UnlockNewRoomTag tag) {
    if (room) return kNewRoom;
    if (tag == UnlockNewRoomTag::Automatic)
        return FirebaseConfig::isNewVersionAvailable(true) ? kNewAreas : kComingSoon;
    return tag == UnlockNewRoomTag::NewAreas ? kNewAreas : kComingSoon;
}

// Title, hint and button share this pop and differ only in their wait.
void popUp(Node* node, float wait) { popInAfter(node, wait, 1.2f, 0.17f, 0.16f); }

}

UnlockNewRoomAlert::UnlockNewRoomAlert() = default;
UnlockNewRoomAlert::~UnlockNewRoomAlert() = default;

bool UnlockNewRoomAlert::init(RoomData* room, UnlockNewRoomTag tag) {
    roomData = room;
    const Face& face = faceFor(room, tag);
    resources.load({.sheets = {"Alert/UnlockNewRoom/UnlockNewRoomAlert"},
                    .dropOnly = {face.card, kComingSoonPicture},
                    .spines = {RoomSkeletons::UnlockNewRoomAni, RoomSkeletons::BuildUnlockAni}});
    if (!initFrame({.background = {.file = face.light, .scale = kLightScale},
                    .scale = DeviceUtil::getAlertScaleForPad,
                    .shadow = 0.6f,
                    .silent = true,
                    .ownEntrance = {.time = kEntranceTime + (room ? kUnlockTime : 0)},
                    .ownExit = {.time = kExitTime},
                    .backKey = Frame::BackKey::Off}))
        return false;
    // Lets the fade that `playExit` runs on the dialog reach its children.
    setOpacityCascading(true);

    // Title and hint heights are divided by the container's scale, so that they keep their
    // distance from the centre on a shrunken container: at 0.8 a height of 495 becomes 618.75,
    // which appears as 495 again.
    const float scale = alertContainerScale();
    title = put(container, text(face.title, kTitle.sized(face.titleSize).wrapped(layoutWindow().width)),
                {face.titleAt.x, face.titleAt.y.get() / scale});
    hint = put(container, text(face.hint, kHint), {0, kHintY / scale});
    card = put(container, picture(face.card));
    if (room) {
        addRoom();
    } else {
        put(card, picture(kComingSoonPicture));
    }

    // Compares addresses, not contents, so `face` has to stay a reference; a copy would never
    // match and the button would not lead to the store.
    const bool updates = &face == &kNewAreas;
    MainSpriteItem* item = addButton({.picture = "Alert/AlertBG/Button5.webp",
                                      .at = {0, -925 + 300 * scale},
                                      .key = face.caption,
                                      .style = edged(face.captionSize, {0, 145, 0}, 5, {4, -4})},
                                     [this, updates] { updates ? updateAction() : enterAction(); });
    shift(captionOf(item), kCaptionOverBottom, At::Bottom);
    button = item;
    return true;
}

// Needs `card` and a room. The coloured picture is put over the grey one at the same place and
// scale, so that `playUnlocking` can blend one into the other.
void UnlockNewRoomAlert::addRoom() {
    const auto addPicture = [this](RoomLook roomLook) {
        const std::string file = roomPicture(kChooserPictures, roomData->getBuildingID(), roomData->getID(), roomLook);
        resources.load({.dropOnly = {file}});
        return put(card, picture(file, kEnlargedFor1080), {}, {.scale = kPictureScale});
    };
    grayPicture = addPicture(RoomLook::Gray);
    colorPicture = addPicture(RoomLook::Plain);
    namePlate = put(card, frame("UnlockNewRoomAlert/RoomTitleBG.png"), {0, 106}, {.from = At::Bottom});
    put(namePlate, literal(roomName(roomData->getBuildingID(), roomData->getID()), kName), kNameAt,
        {.from = At::Bottom});

    lock = putLooping(container, RoomSkeletons::BuildUnlockAni, kLockIdle);
    light = putSkeleton(container, RoomSkeletons::UnlockNewRoomAni);
}

void UnlockNewRoomAlert::playEntrance() {
    SoundManager::playEffect(SoundEffect::UnlockRoom);
    // The shadow is there at full strength from the first frame instead of fading in; an opacity
    // of 0.6 gives 153.
    shadowLayer->setOpacity(static_cast<std::uint8_t>(alertShadowOpacity() * 255));
    const float wait = roomData ? kUnlockTime : 0;
    popUp(title, wait + 1);
    popUp(hint, wait + 0.9f);
    popUp(button, wait + 0.8f);

    // The card is still invisible while it shrinks from 1.5 to 1.125; it fades in on the way down
    // to 0.5, then springs to 1.1 and rests at 1, 0.83 seconds after the start.
    card->setScale(1.5f);
    card->setOpacity(0);
    card->runAction(sequence({delay(0.27f), scaleTo(0.06f, 1.125f), spawn({scaleTo(0.1f, 0.5f), fadeIn(0.1f)}),
                              scaleTo(0.2f, 1.1f), scaleTo(0.2f, 1)}));
    // The background already has a scale of its own, so the pulse is a multiple of it and ends
    // where it began.
    const float glow = bgNode->getScaleX();
    bgNode->runAction(sequence({delay(0.27f), scaleTo(0.33f, 1.5f * glow), scaleTo(0.33f, glow)}));
    if (roomData) playUnlocking();
}

void UnlockNewRoomAlert::playUnlocking() {
    grayPicture->runAction(sequence({delay(1.7f), fadeOut(0.5f)}));
    fadeInAfter(colorPicture, 1.7f, 0.5f);
    fadeInAfter(namePlate, 1.85f, 0.3f);
    // The skeleton can be missing; the pictures then change without a lock.
    if (lock) {
        lock->setScale(0);
        lock->runAction(sequence({delay(0.5f), scaleTo(0.16f, 1.5f), scaleTo(0.17f, 0.9f), scaleTo(0.17f, 1.1f),
                                  scaleTo(0.17f, 1), call([this] { lock->setAnimation(kLockOpens, false); })}));
    }
    playOnce(light, kLightShines);
}

void UnlockNewRoomAlert::playExit() { runAction(fadeOut(kExitTime)); }

// Used by the room form and the coming-soon form. With a room and a callback the opener decides
// what happens next, so neither the home bar nor the dialog is touched here; otherwise the dialog
// leaves and the bar's items return.
void UnlockNewRoomAlert::enterAction() {
    playButtonSound();
    if (roomData && enterCallback) return enterCallback(this);
    HomeBar::notifyShowItems();
    dismiss();
}

// Ignored while the dialog moves, so that a second tap during the exit does not open the store
// again.
void UnlockNewRoomAlert::updateAction() {
    if (isMoving()) return;
    playButtonSound();
    dismiss();
    HomeBar::notifyShowItems();
    quarn2d::QNAppHelper::showStore(kAppID, "");
}

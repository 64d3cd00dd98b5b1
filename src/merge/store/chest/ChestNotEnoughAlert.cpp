/*
 * Builds a dialog with a picture, a hint and a play button, and keeps the player's answer. Both
 * ways out store the answer in pressedTag and then dismiss the dialog; they differ in whether the
 * home bar is told to show its items again.
 */
#include "merge/store/chest/ChestNotEnoughAlert.h"

#include "ui/home/HomeBar.h"
#include "ui/util/LocalizedFrame.h"
#include "ui/words/Words.h"

namespace {
constexpr Frame kFrame{
    .background = {"Merge/AlertBG/AlertBG34.webp", {0, -15.5f}},
    .title = {.key = "MergeChestPrompt.Title",
              .size =
                  Fit(95, Ru(69), Pt(77), Es(73), (Chinese | Ko)(92), (De | Fr)(90), It(89), Ja(84), Tr(88), Th(97)),
              .at = {0, 553.5f},
              .plate = "Merge/AlertBG/TitleBG6.webp",
              .edge = {10, 100, 192}},
    .closeButton = {.at = {719, 457.5f}},
    .scale = DeviceUtil::getAlertScaleForPad,
    .block = {.shift = -32, .extra = 46},
};

constexpr const char* kPicture = "Merge/ChestNotEnough/Info.webp";
constexpr Spot kPictureAt{0, 97};
constexpr Spot kStampAt{728, 328};
constexpr Placing kStamp{.from = At::BottomLeft, .scale = 0.87f, .rotation = -4};

constexpr TextStyle kHint{
    .size = Fit(70, Ru(62), Fr(67), Th(78)), .color = {213, 115, 61}, .shadow = {Color4::White, {0, -2}}};
constexpr Spot kHintAt{0, -337.5f};

constexpr Button kPlay{.picture = "Merge/AlertBG/Button38.webp",
                       .at = {0, -553},
                       .key = "Common.Button.PlayMin",
                       .style = edged(Fit(115, (Zh | Ko)(105), (Zht | Ja)(108), Es(120)), {0, 145, 0}, 5, {4, -4}),
                       .captionAt = {0, Fit(12, (Ru | Pt | Es | Tr)(14), (Zht | Ja)(6), Vi(7))}};
}

bool ChestNotEnoughAlert::init() {
    // Loaded before anything is built, since the frame, the picture and the stamp are drawn from
    // these resources.
    resources.load({.sheets = {"Common/Complete"}, .dropOnly = {kPicture}});
    if (!initFrame(kFrame)) return false;
    Sprite* scene = put(container, picture(kPicture), kPictureAt);
    // The stamp is a child of the picture, so its place counts from the picture's lower left
    // corner and it moves along with it.
    put(scene, localizedFrame("Complete/Complete.png"), kStampAt, kStamp);
    put(container, text("MergeChestPrompt.Help_1", kHint), kHintAt);
    addButton(kPlay, [this] { playAction(); });
    return true;
}

// The buttons of the map stay away, as the level's dialog follows.
void ChestNotEnoughAlert::playAction() {
    playButtonSound();
    // Set before dismiss, because the opener reads it after the dialog has gone.
    pressedTag = ButtonTag::Play;
    dismiss();
}

void ChestNotEnoughAlert::close() {
    // A press while the dialog is still moving is ignored, without sound or change to the answer.
    if (isMoving()) return;
    playButtonSound();
    // Leaving by the close button counts as no choice.
    pressedTag = ButtonTag::None;
    dismiss();
    HomeBar::notifyShowItems();
}

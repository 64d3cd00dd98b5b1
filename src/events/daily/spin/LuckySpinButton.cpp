/*
 * Builds the faces of the spin button, each at its first showing, and switches between them. Only
 * the faces for a video and for a free spin are given the action, and both get the same one; it is
 * for the receiver to tell the cases apart. The others take no action, so a greyed button does
 * nothing. The face with the clock is the only one whose content changes after it is built.
 */
#include "events/daily/spin/LuckySpinButton.h"

#include "ui/words/Words.h"

namespace {

constexpr const char* kGreenPlate = "LuckySpinAlert/ButtonNormal.png";
constexpr const char* kGreyPlate = "LuckySpinAlert/ButtonDisable.png";

constexpr LoadingFace kLoading{.plate = kGreyPlate,
                               .spinner = "LuckySpinAlert/IconLoading.png",
                               .size =
                                   Fit(88, (Chinese | Ko | Vi | Th)(83), (Es | Pt)(80), (Tr | Ja)(77), Fr(76), It(73)),
                               .captionAt = {Fit(0, De(4), Ko(6)), Fit(6, Zh(8), (Zht | Th | Ja)(2), Vi(4), Ru(10))}};

// Shared by the green and the grey offer, so that the caption keeps its size and place when the
// button turns grey.
constexpr Fit kWatchSize(100, (Cjk | Vi | Th)(88), Fr(78), Ru(65));
constexpr Spot kWatchAt{Fit(-6, (Tr | Th)(0), (Cjk | Vi)(4), Es(-2)),
                        Fit(6, (Tr | Th)(2), (Ja | Zht)(0), Vi(4), (Pt | Ru | Es)(10), Fr(8))};
constexpr Spot kVideoIconAt{-26, Fit(32, Ru(28))};

constexpr TextStyle kFree = greenCaption(Fit(100, Th(105), Fr(98), Cjk(90), Tr(87), It(84), Vi(80), De(75)));
constexpr Fit kFreeY(13, (Zht | Ja)(7), Vi(10));
constexpr DigitStyle kTime{"LuckySpinAlert/TimeNum/"};

// Gives the plain and the greyed offer one layout; they differ in plate, icon and caption style
// alone.
Node* videoFace(const char* plate, const char* icon, const TextStyle& style) {
    Sprite* face = frame(plate);
    Node* caption = put(face, text("Common.Button.Watch", style));
    placeIconAndCaption(put(face, frame(icon)), kVideoIconAt, caption, kWatchAt);
    return face;
}

Node* freeSpinFace() {
    Sprite* face = frame(kGreenPlate);
    const Sprite* icon = put(face, frame("LuckySpinAlert/IconSpin.png"), {153, 14}, {.from = At::Left});
    // Moves the caption right to make room for the icon: by 54 if the icon is 120 wide, that is
    // 120 / 2 - 6.
    put(face, text("Common.FreeOriginMin", kFree), {layoutWidth(icon) / 2 - 6, kFreeY});
    return face;
}

}

bool LuckySpinButton::init(ButtonAction pressed) {
    if (!FaceButton::init()) return false;
    // Has to be stored before a face that can be pressed is built, as addFace is handed the action
    // at that time.
    watchAction = std::move(pressed);
    // Some face must be up from the start; the dialog picks the right one with its first status
    // update.
    showLoading();
    return true;
}

void LuckySpinButton::showLoading() {
    if (!loadingFace) loadingFace = addFace(kLoading.create());
    showFace(loadingFace);
}

void LuckySpinButton::showCanWatch() {
    if (!watchFace)
        watchFace = addFace(videoFace(kGreenPlate, "LuckySpinAlert/IconAD.png", greenCaption(kWatchSize)), watchAction);
    showFace(watchFace);
}

void LuckySpinButton::showFree() {
    if (!freeFace) freeFace = addFace(freeSpinFace(), watchAction);
    showFace(freeFace);
}

void LuckySpinButton::showSpining() {
    // Built without an action, unlike the green face it resembles.
    if (!spinningFace)
        spinningFace = addFace(videoFace(kGreyPlate, "LuckySpinAlert/IconADGray.png", greyCaption(kWatchSize)));
    showFace(spinningFace);
}

// Called again with each tick of the countdown, so the face is built once and only the time is
// renewed.
void LuckySpinButton::showRemain(const std::string& time) {
    if (!remainFace) {
        remainFace = addFace(frame(kGreyPlate));
        clock = put(remainFace, frame("LuckySpinAlert/IconClock.png"));
        timeLabel = put(remainFace, digits(time, kTime));
    }
    timeLabel->setString(time);
    // Placed anew each time because the digits may change in width, and icon and time are laid out
    // together.
    placeIconAndCaption(clock, {-12, 3}, timeLabel, {0, 1});
    showFace(remainFace);
}

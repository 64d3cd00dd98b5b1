/*
 * Shows one of two results of a restore, picked by a single flag. Both share the frame, the title
 * plate and the OK button, and differ only in the texts, their sizes and the width at which the
 * message wraps. The OK button closes the dialog.
 */
#include "settings/RestoreAlert.h"

#include "ui/words/Words.h"

namespace {

constexpr Frame kFrame{.background = {"Alert/AlertBG/AlertBG5.webp", {0, 7.5f}},
                       .scale = DeviceUtil::getAlertScaleForPad,
                       .block = {.shift = 23, .extra = 46}};

struct Outcome {
    const char* title;
    Fit titleSize;
    const char* message;
    Fit messageSize;
    Fit messageWidth;
};
// Each Fit starts with the usual value and then lists the languages that differ. A Spanish title
// here has size 83 and its message wraps at 1350, while Italian, named in neither list, keeps 90
// and 1250.
constexpr Outcome kRestored{"Settings.Restore.Tittle1",
                            Fit(90, Ru(70), Es(83), De(68), Fr(87), Vi(69), Tr(74), Cjk(95)), "Settings.Restore.1",
                            Fit(84, Th(90)), Fit(1250, Es(1350))};
constexpr Outcome kNothing{"Settings.Restore.Tittle2", Fit(102, It(82), Fr(76), Vi(98), Id(94), Cjk(95)),
                           "Settings.Restore.2", Fit(84, Th(90), (Pt | Es)(75), Id(77)),
                           Fit(1250, (Pt | Es | De | Fr)(1350), (Ja | Ko)(1050), Vi(1280))};

constexpr const char* kPlate = "Alert/AlertBG/TitleBG0.webp";
constexpr Spot kPlateAt{0, 427.5f};
// The size of 0 is only a blank, as init puts in the one that belongs to the outcome and the
// language.
constexpr TextStyle kTitle = edged(0, {177, 53, 5}, 5, {4, -4});
constexpr Spot kTitleAt{0, Fit(10, (Ja | Zht | Vi)(4), Th(3))};
constexpr TextStyle kMessage{.color = {213, 115, 61}, .shadow = {Color4::White, {2, -2}}};
constexpr float kLineSpacing = 20;
constexpr Spot kMessageAt{0, 36};
constexpr Button kOK{.picture = "Alert/AlertBG/Button1.webp",
                     .at = {0, -358},
                     .key = "Common.OK",
                     .style = edged(Fit(116, (Chinese | Ko)(108)), {0, 145, 0}, 5, {4, -4}),
                     .captionAt = {0, 10}};

}

bool RestoreAlert::init(bool success) {
    if (!initFrame(kFrame)) return false;
    const Outcome& outcome = success ? kRestored : kNothing;
    resources.load({.dropOnly = {kPlate}});
    // The plate is placed above the dialog's other parts, and the title is its child, so it moves
    // and is drawn with it.
    Sprite* plate = put(container, picture(kPlate), kPlateAt, {.z = 10});
    put(plate, text(outcome.title, kTitle.sized(outcome.titleSize)), kTitleAt);
    put(container,
        text(outcome.message, kMessage.sized(outcome.messageSize).wrapped(outcome.messageWidth, kLineSpacing)),
        kMessageAt);
    addCloseButton(kOK);
    return true;
}

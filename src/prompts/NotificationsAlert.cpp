/*
 * Builds a dialog from a frame, an illustration with two texts on it, a hint and one button. The
 * constants hold places and styles, with one size for most languages and exceptions for those
 * named beside it; init() puts the parts together from top to bottom. The button and close() both
 * end the dialog with a sound, the one through dismiss(), the other through leave().
 */
#include "prompts/NotificationsAlert.h"

#include "ui/words/Words.h"

namespace {

// In a Fit the first number holds for every language that is not listed: the title is 95 high, but
// 90 in Spanish and Turkish.
constexpr Frame kFrame{
    .background = {"Alert/AlertBG/AlertBG4.webp"},
    .title = {.key = "Notifications.Title",
              .size = Fit(95, Ru(80), (Es | Tr)(90), De(88), Fr(86), Id(84)),
              .plate = "Alert/AlertBG/TitleBG4.webp"},
    .closeButton = {.at = {756, 553}},
    .scale = DeviceUtil::getAlertScaleForPad,
    .block = {.shift = -25, .extra = 46},
};

// These count from the lower edge of the dialog…
constexpr Spot kTitleAt{0, 1264};
constexpr Spot kIllustrationAt{0, 810};
constexpr Spot kHintAt{0, 400};
constexpr Spot kContinueAt{0, 213};
// …and these from the lower left corner of the illustration.
constexpr Spot kRequestAt{977, Fit(500, (Ru | De | Fr)(520))};
constexpr Spot kAllowAt{840, 278};

constexpr const char* kIllustration = "Alert/Notifications/Info.webp";
constexpr TextStyle kRequest{.size = Fit(60, (Ru | Es | De)(55), (Pt | It | Fr)(50), Vi(58), Id(52)),
                             .color = {255, 240, 72},
                             .outline = {{148, 89, 56}, 4},
                             .shadow = {{29, 0, 0, 66}, {4, -4}},
                             .wrap = 810,
                             .lineSpacing = -10,
                             .align = TextHAlignment::Left};
constexpr TextStyle kAllow{.size = Fit(46, (Ru | Pt | Es | De | Vi)(42), Cjk(52), Fr(38), Id(40)),
                           .color = {106, 106, 106}};
constexpr TextStyle kHint{.size = Fit(68, Ru(60), Pt(50), (De | Vi)(53), (It | Fr)(57), Tr(70), Id(58)),
                          .color = {175, 99, 37}};
constexpr Button kContinue{.picture = "Alert/AlertBG/Button2.webp",
                           .key = "Common.Button.Continue",
                           .style = {.size = Fit(108, (Ru | Zht | Ko)(90), Zh(93), (Fr | Es | De | Th | Id)(100),
                                                 (Ja | Vi)(95), (It | Pt)(105)),
                                     .outline = {{54, 163, 32}, 8}},
                           .captionAt = {0, Fit(10, (Pt | Ru)(14), Es(11), (Zht | Ja | Vi)(4), Th(6))}};

}

bool NotificationsAlert::init() {
    // The picture has to be loaded before the illustration is made from it below.
    resources.load({.pictures = {kIllustration}});
    if (!initFrame(kFrame)) return false;
    shift(titleBG, kTitleAt, At::Bottom);

    Sprite* illustration = put(container, picture(kIllustration), kIllustrationAt, {.from = At::Bottom});
    // Both texts are children of the illustration, so they follow when it is moved, and their
    // places need no change.
    put(illustration, text("Notifications.Please", kRequest), kRequestAt, {.from = At::BottomLeft});
    put(illustration, text("Notifications.Allow", kAllow), kAllowAt, {.from = At::BottomLeft});
    put(container, text("Notifications.Hint", kHint), kHintAt, {.from = At::Bottom});
    const auto goOn = [this] {
        playButtonSound();
        dismiss();
    };
    shift(addButton(kContinue, goOn), kContinueAt, At::Bottom);
    return true;
}

// While the dialog is still moving a call is dropped, so a second tap neither repeats the sound
// nor starts another departure.
void NotificationsAlert::close() {
    if (isMoving()) return;
    playButtonSound();
    leave(Bar::ShownAfter);
}

/*
 * Shows a hint in a crown or a flower version and remembers which button ended it. The display
 * type picks the picture, the title and the hint. Both ways out set pressedTag before they start
 * to leave, so that wantsToPlay() already answers correctly when the opener asks.
 */
#include "prompts/CrownNotEnoughAlert.h"

#include "events/HelpStamp.h"
#include "ui/words/Words.h"

namespace {

constexpr Frame kFrame{
    .background = {"Alert/AlertBG/AlertBG3.webp", {0, -17.5f}},
    .title = {.size = Fit(92, Ru(81), Fr(86), Tr(85), Id(88)), .at = {-2, 530}, .plate = "Alert/AlertBG/TitleBG4.webp"},
    .closeButton = {.at = {707, 450}},
    .scale = DeviceUtil::getAlertScaleForPad,
    .block = {.shift = -32, .extra = 46},
};
constexpr Spot kIllustrationAt{0, 90.5f};
// From the illustration's lower left corner.
constexpr Spot kStampAt{712, 328};
constexpr TextStyle kHint{.size = Fit(75, (Ru | Vi)(62), De(72), Fr(65), Tr(69.5f), (Id | Ja)(70)),
                          .color = {213, 114, 61},
                          .shadow = {Color4::White, {2, -2}}};
constexpr Spot kHintAt{0, -332};
constexpr Button kPlay{
    .picture = "Alert/AlertBG/Button2.webp",
    .at = {-4.5f, -517},
    .key = "Common.Button.PlayNow",
    .style = edged(Fit(105, Zh(93), Zht(90), Fr(73), Ja(77), Ko(82), (Es | Pt)(95), (De | It)(97), Tr(102)),
                   {0, 145, 0}, 5, {4, -4}),
    .captionAt = {0, Fit(10, (Pt | Es)(16), Zht(2), (Ja | Vi)(6))}};

}

bool CrownNotEnoughAlert::init(DisplayType type) {
    // Set before initFrame, because kFrame has no title key and getTitle() chooses the words by
    // this type.
    displayType = type;
    // The enum's numbers are part of the file name: Crown loads Info1.webp and Flower loads
    // Info2.webp. Renumbering them would break the paths.
    const std::string file = "Alert/CrownNotEnough/Info" + std::to_string(static_cast<int>(type)) + ".webp";
    resources.load({.sheets = {"Common/Complete"}, .pictures = {file}});
    if (!initFrame(kFrame)) return false;

    Sprite* illustration = put(container, picture(file), kIllustrationAt);
    put(illustration, helpStamp(), kStampAt, {.from = At::BottomLeft, .scale = 0.87f, .rotation = -4});
    put(container, text(type == DisplayType::Flower ? "FlowerNotEnough.Hint" : "CrownNotEnough.Hint", kHint), kHintAt);
    addButton(kPlay, [this] { playAction(); });
    return true;
}

std::string CrownNotEnoughAlert::getTitle() const {
    return uiText(displayType == DisplayType::Flower ? "FlowerNotEnough.Title" : "CrownNotEnough.Title");
}

void CrownNotEnoughAlert::playAction() {
    playButtonSound();
    pressedTag = ButtonTag::Play;
    // A plain dismiss, unlike the leave(Bar::ShownAfter) in close(), so this path does not ask for
    // the home bar.
    dismiss();
}

void CrownNotEnoughAlert::close() {
    if (isMoving()) return;
    playButtonSound();
    pressedTag = ButtonTag::Close;
    leave(Bar::ShownAfter);
}

/*
 * Draws a tab as one background sprite that carries the title and the badge. A change of status
 * swaps the sprite's frame and the title's style in place, so nothing is built anew and the badge
 * keeps its state.
 */
#include "settings/profile/AvatarPageButton.h"

#include "ui/words/Words.h"

namespace {

constexpr const char* kChosenFace = "AvatarAlert/Selected.png";
constexpr const char* kOtherFace = "AvatarAlert/Unselected.png";
constexpr Fit kSize(65, Vi(63));
constexpr TextStyle kChosen = edged(kSize, {209, 110, 13}, 5, {1, -1});
constexpr TextStyle kOther{.size = kSize, .color = {201, 102, 53}, .shadow = {Color4::White, {1, -1}}};
constexpr Spot kTitleAt{0, Fit(4, (Zht | Ja)(2), Vi(3))};
constexpr Spot kBadgeAt{235, 44};
constexpr float kBadgeScale = 0.8f;

}

bool AvatarPageButton::init(PageTag tag, const Callback& callback) {
    backgroundSprite = frame(kChosenFace);
    if (!ChoiceButton::init(backgroundSprite, callback)) return false;
    titleLabel =
        put(backgroundSprite, text(tag == PageTag::Avatar ? "Avatar.Avatar" : "Avatar.Frame", kOther), kTitleAt);
    hintSprite = put(backgroundSprite, picture("Alert/AlertBG/Hint.webp"), kBadgeAt, {.scale = kBadgeScale});
    setHinting(false);
    // The sprite starts with the chosen face but the title with the other style; this brings both
    // in line with the actual status.
    updateLook();
    return true;
}

void AvatarPageButton::setHinting(bool hinting) { hintSprite->setVisible(hinting); }

void AvatarPageButton::updateLook() {
    backgroundSprite->setSpriteFrame(isStatusSelected() ? kChosenFace : kOtherFace);
    restyle(titleLabel, isStatusSelected() ? kChosen : kOther);
}

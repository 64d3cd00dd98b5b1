/*
 * Stretches a plate sideways to suit its message and undoes that stretch on the label inside, so
 * the letters keep their shape. The owner calls show first and fitIntoWindow after it.
 */
#include "settings/StretchedHint.h"

#include "ui/words/Words.h"

namespace {

constexpr TextStyle kMessage{.size = 77, .outline = {{201, 116, 53}, 5}};
constexpr Color4 kShadow(0, 0, 0, 70);
constexpr Vec2 kMessageOn(0.5f, 0.545f);
// The plate is drawn for a text of this width.
constexpr float kPlainWidth = 400;
constexpr float kWindowMargins = 30;

}

bool StretchedHint::init(const char* plate, const Vec2& shadowOffset) {
    if (!initWithSpriteFrameName(plate) && !Sprite::init()) return false;
    setOpacityCascading(true);
    shadow = shadowOffset;
    label = put(this, literal("", kMessage), {}, {.from = kMessageOn});
    return true;
}

void StretchedHint::show(const std::string& message) {
    restyle(label, kMessage.with(&TextStyle::shadow, {kShadow, shadow}));
    label->setString(message);
    // A text 800 wide gives 2, and its label is scaled by 0.5. The floor of 1 keeps 1 / stretch
    // finite for an empty text.
    const float stretch = std::max(unfitted(label->getContentSize().width), 1.0f) / kPlainWidth;
    setScale(stretch, 1);
    label->setScale(1 / stretch, 1);
    stopAllActions();
    setVisible(true);
    setOpacity(255);
}

void StretchedHint::fitIntoWindow() {
    // Measured in world points, so the scales of the parents count too. A text of 1000 in a room
    // of 800 shrinks by 0.8 both ways.
    const float width = unfitted(label->toWorld({label->getContentSize().width, 0}).x - label->toWorld({}).x);
    const float room = layoutWindow().width - kWindowMargins;
    if (width > room) setScale(getScaleX() * room / width, room / width);
}

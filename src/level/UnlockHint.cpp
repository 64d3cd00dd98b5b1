/*
 * Keeps a single bubble for all the buttons of its owner. It is built at the first tap, then moved
 * and given a new text for each further button. The button it points at doubles as the mark that
 * it is showing.
 */
#include "level/UnlockHint.h"

#include "data/player/Prop.h"
#include "ui/words/Words.h"

namespace {

constexpr Fit kWidth(575, Ru(644), Pt(690), Es(736), Chinese(475), Th(530), Tr(800), De(612), It(608), Fr(732));
constexpr float kHeight = 190;
constexpr Rect kMiddle{{62, 64}, {1, 70}};
constexpr TextStyle kText{.size = 54, .color = {185, 97, 15}};
constexpr Spot kTextAt{0, 6};

struct Look {
    Fit width;
    // The middle of the bubble's edge that has the arrow, which reaches so far into the button.
    Vec2 edge;
    float overlap;
    const char* arrow;
    Vec2 arrowAt;
    int zOrder = 0;
};
// By side.
constexpr Look kLooks[] = {
    {Fit(kWidth, Ja(530)), At::Bottom, 10, "LevelBeginAlert/UnlockHintArrow.png", {0, 30}, 11},
    {Fit(kWidth, Ja(620)), At::Right, 5, "GameLayer/ToolUnlockHintArrow.png", {-22, 0}},
};

// The side is the index, so the looks must stay in the order of the enum.
const Look& lookOf(UnlockHint::Side side) { return kLooks[static_cast<int>(side)]; }

}

void UnlockHint::build(Node* parent) {
    const Look& look = lookOf(side);
    bubble = put(parent, stretchedPicture(kBubble, kMiddle, {look.width.get(), kHeight}), {},
                 {.anchor = look.edge, .z = look.zOrder});
    // Subtracting the edge from the top right corner gives the opposite edge: a bubble pointing
    // down holds its arrow by the top.
    put(bubble, frame(look.arrow), look.arrowAt, {.from = look.edge, .anchor = At::TopRight - look.edge});
    label = put(bubble, literal("", kText), kTextAt);
}

void UnlockHint::toggle(Node* parent, const Node* button, Prop* prop) {
    if (button == pointsAt) return hide();
    if (!bubble) build(parent);
    pointsAt = button;

    const Vec2 half = Vec2(button->getContentSize()) / 2;
    const float overlap = fitted(lookOf(side).overlap);
    // Counts from the button's middle. Above a button 200 high at y 100, a fitted overlap of 10
    // puts the bubble's lower edge at 100 + 100 - 10 = 190.
    bubble->setPosition(button->getPosition() +
                        (side == Side::Above ? Vec2(0, half.y - overlap) : Vec2(overlap - half.x, 0)));
    label->setString(uiText("Common.Unlock", prop->getUnlcokLevel()));
    popIn(bubble);
}

void UnlockHint::hide() {
    // Does nothing when no bubble shows, even before one is built.
    if (std::exchange(pointsAt, nullptr)) popOut(bubble);
}

/*
 * Shows one hint at a time: show() fits the text to the window, cuts short the hint before it and
 * starts a rise and a fade that run side by side.
 */
#include "rooms/chooser/MessageNode.h"

#include "ui/words/Words.h"

namespace {

constexpr ByDefinition kBandScale{{2, 3, 4.5f, 6.75f}};
constexpr TextStyle kMessage{
    .size = Fit(100, (Cjk | Vi)(95), Th(98)), .outline = {{161, 81, 27}, 5}, .shadow = {{0, 0, 0, 115}, {2, -2}}};
constexpr float kMargins = 70;
constexpr float kStartY = 940;
constexpr float kEndY = 1140;
constexpr float kRiseTime = 2;
constexpr float kFadeTime = 0.46f;

}

bool MessageNode::init() {
    if (!Node::init()) return false;
    setOpacityCascading(true);
    Sprite* band = picture("Alert/RoomSelect/MessageBG.webp", kBandScale);
    setContentSize(band->getContentSize() * band->getScaleX());
    put(this, band);
    label = put(this, literal("", kMessage));
    return true;
}

void MessageNode::show(const std::string& message) {
    const float windowWidth = layoutWindow().width;
    restyle(label, kMessage);
    label->setString(message);
    // The label is scaled along with this node, so the width left in the window is divided by the
    // node's scale.
    shrinkTo(label, (windowWidth - kMargins) / getScaleX());

    // Otherwise the old sequence would hide the new hint halfway.
    stopAllActions();
    setOpacity(0);
    setVisible(true);
    setPosition(fitted(windowWidth / 2, kStartY));
    runAction(moveTo(kRiseTime, fitted(windowWidth / 2, kEndY)));
    // 0.46 in, 1.08 at full strength and 0.46 out make 2 seconds, so the fade ends with the rise.
    runAction(sequence({fadeIn(kFadeTime), delay(kRiseTime - 2 * kFadeTime), fadeOut(kFadeTime), hide()}));
}

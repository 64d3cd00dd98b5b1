/*
 * Changes one button between its tones: a subclass calls initButton once, then beginLook for each
 * new look, and fills the node it gets back.
 */
#include "merge/store/MergePriceButton.h"

#include "ui/buttons/MainItemReminderNode.h"
#include "ui/words/Words.h"

namespace {
constexpr float kSpinnerTurnTime = 5;
}

bool MergePriceButton::initButton(const Pictures& all, const Callback& callback) {
    pictures = &all;
    // This is only the first picture; whether the button can be pressed is not set until
    // beginLook.
    face = picture(all.files[static_cast<int>(Tone::Grey)]);
    return MainSpriteItem::init(face, callback);
}

Node* MergePriceButton::beginLook(Tone tone) {
    face->setTexture(pictures->files[static_cast<int>(tone)]);
    setEnabled(tone != Tone::Grey);

    // The badge is made at the first blue look and from then on only shown or hidden.
    if (tone == Tone::Blue && !reminderBadge)
        reminderBadge =
            put(face, MainItemReminderNode::createDefault(), pictures->badgeAt, {.from = At::BottomLeft, .z = 1});
    if (reminderBadge) reminderBadge->setVisible(tone == Tone::Blue);

    // Everything that was put on the old node goes with it, so a subclass must not use its
    // pointers to those parts afterwards.
    if (content) content->removeFromParent();
    content = put(face, group());
    content->setContentSize(face->getContentSize());
    return content;
}

Sprite* MergePriceButton::spinner(const char* frameName) {
    Sprite* sign = frame(frameName);
    sign->runAction(repeatForever(rotateBy(kSpinnerTurnTime, -360)));
    return sign;
}

/*
 * Runs the appearing and vanishing of bubbles, and places the tap hint. Both movements first stop
 * what is running and set their own starting state, so one may interrupt the other.
 */
#include "ui/words/Hints.h"

#include "engine/actions/Actions.h"

namespace {

constexpr float kInTime = 0.2f;
constexpr float kOutTime = 0.1f;

FiniteAction* ending(const Popping& popping) { return popping.done ? call(popping.done) : nullptr; }

}

void popIn(Node* bubble, const Popping& popping) {
    // Otherwise a popOut still under way could hide the bubble again.
    bubble->stopAllActions();
    bubble->setVisible(true);
    bubble->setScale(0);
    bubble->setOpacity(0);
    bubble->runAction(
        sequence({spawn({backOut(scaleTo(kInTime, popping.scale)), fadeIn(popping.fadeInTime)}), ending(popping)}));
}

void popOut(Node* bubble, const Popping& popping) {
    if (!bubble || !bubble->isVisible()) return;
    bubble->stopAllActions();
    // Starts from the full size even when popIn was cut short.
    bubble->setScale(popping.scale);
    bubble->setOpacity(255);
    bubble->runAction(sequence({
        spawn({scaleTo(kOutTime, popping.goneScale), fadeOut(kOutTime)}),
        popping.hides ? hide() : nullptr,
        ending(popping),
    }));
}

LabelExt* putTapHint(Node* parent, const std::string& key, const TapHint& hint) {
    return put(parent, text(key, {.size = hint.size, .color = hint.color}), {0, hint.y},
               {.from = At::Bottom, .z = hint.z});
}

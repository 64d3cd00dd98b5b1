/*
 * Opens and closes one bubble that is made on the first toggle and then kept, with two flags that
 * tell whether it is on its way in or out.
 */
#include "rooms/view/GiftBubble.h"

#include "ui/words/Hints.h"

namespace {
constexpr float kGap = 8;
}

void GiftBubble::toggle(Node* bar, const Node* gift, const std::function<Node*()>& create) {
    if (showing) return;
    if (bubble) return bubble->isVisible() ? hide() : show();
    bubble = put(bar, create(), {}, {.anchor = At::Top});
    if (bubble) bubble->setPosition(gift->getPosition() - Vec2(0, gift->getContentSize().height / 2 + fitted(kGap)));
    show();
}

void GiftBubble::show() {
    if (!bubble || showing) return;
    showing = true;
    hiding = false;
    popIn(bubble, {.done = [this] { showing = false; }});
}

void GiftBubble::hide() {
    if (!isDisplayed()) return;
    showing = false;
    hiding = true;
    popOut(bubble, {.done = [this] { hiding = false; }});
}

// A bubble on its way out no longer counts as displayed, so a second hide does nothing.
bool GiftBubble::isDisplayed() const { return bubble && !hiding && bubble->isVisible(); }

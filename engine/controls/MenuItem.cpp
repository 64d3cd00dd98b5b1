#include "engine/controls/MenuItem.h"

MenuItem::MenuItem() { setAnchorPoint({0.5f, 0.5f}); }

bool MenuItem::init(const Callback& newCallback) {
    callback = newCallback;
    return Node::init();
}

void MenuItem::activate() {
    if (!isEnabled() || !callback) return;
    // The call may replace the function or take the item away.
    RefPtr<MenuItem> kept = this;
    Callback function = callback;
    function(this);
}

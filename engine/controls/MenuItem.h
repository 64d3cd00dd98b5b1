#pragma once

#include "engine/scene/Node.h"

#include <functional>

// Something to tap in a menu. Its touch area is its content size; it needs no picture. Anchored in its middle.
class MenuItem : public Node {
public:
    using Callback = std::function<void(MenuItem*)>;

    static MenuItem* create(const Callback& callback = nullptr) { return make<MenuItem>(callback); }

    MenuItem();
    using Node::init;
    virtual bool init(const Callback& callback);

    // The menu calls these when a finger comes onto the item and when it leaves it or is lifted.
    virtual void selected() { pressed = true; }
    virtual void unselected() { pressed = false; }
    virtual bool isSelected() const { return pressed; }
    // Runs the call-back of an enabled item.
    virtual void activate();

    virtual bool isEnabled() const { return enabled; }
    virtual void setEnabled(bool value) { enabled = value; }
    void setCallback(const Callback& function) { callback = function; }

protected:
    Callback callback;

private:
    bool enabled = true;
    bool pressed = false;
};

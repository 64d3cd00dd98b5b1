#pragma once

#include "engine/events/Event.h"
#include "engine/events/EventListener.h"
#include "engine/events/Touch.h"

#include <functional>

// Hears fingers one by one. Only true from `onTouchBegan` claims a finger and brings the rest of its way; with the
// swallow flag those below are then not asked.
class TouchListener : public EventListener {
public:
    static TouchListener* create() { return make<TouchListener>(); }

    TouchListener() : EventListener(Kind::Touch) {}
    bool init() { return true; }

    // Binds four handlers of one object, as every layer does.
    template <class T> void bind(T* owner) {
        onTouchBegan = [owner](Touch* touch, Event* event) { return owner->onTouchBegan(touch, event); };
        onTouchMoved = [owner](Touch* touch, Event* event) { owner->onTouchMoved(touch, event); };
        onTouchEnded = [owner](Touch* touch, Event* event) { owner->onTouchEnded(touch, event); };
        onTouchCancelled = [owner](Touch* touch, Event* event) { owner->onTouchCancelled(touch, event); };
    }

    bool isSwallowing() const { return swallowing; }
    void setSwallowing(bool value) { swallowing = value; }

    std::function<bool(Touch*, Event*)> onTouchBegan;
    std::function<void(Touch*, Event*)> onTouchMoved;
    std::function<void(Touch*, Event*)> onTouchEnded;
    std::function<void(Touch*, Event*)> onTouchCancelled;

private:
    bool swallowing = false;
};

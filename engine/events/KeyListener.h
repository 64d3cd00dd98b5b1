#pragma once

#include "engine/events/Event.h"
#include "engine/events/EventListener.h"

#include <functional>

enum class KeyCode : int { None = 0, Back = 6 };

// Hears keys. All listeners get the same event, the top-most first, whatever those before them did.
class KeyListener : public EventListener {
public:
    static KeyListener* create() { return make<KeyListener>(); }

    KeyListener() : EventListener(Kind::Key) {}
    bool init() { return true; }

    std::function<void(KeyCode, Event*)> onKeyPressed;
    std::function<void(KeyCode, Event*)> onKeyReleased;
};

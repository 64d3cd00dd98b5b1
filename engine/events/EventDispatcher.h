#pragma once

#include "engine/base/Geometry.h"
#include "engine/events/KeyListener.h"
#include "engine/events/TouchListener.h"

#include <memory>

class Node;

// Brings touches and keys to the listeners of nodes: what is drawn on top is asked first, by the tree of the moment.
// A listener sleeps while its node is out of the scene and ends with it. Visibility, opacity and size are the handlers'
// business.
class EventDispatcher {
public:
    EventDispatcher();
    ~EventDispatcher();

    // Listeners of one node are asked in the order of their registration.
    void addListener(EventListener* listener, Node* node);
    // A pointer to a listener that has gone is ignored.
    void removeListener(const EventListener* listener);
    void removeListeners(const Node* node);

    // Switching off forgets the touches in progress without a call, and what arrives meanwhile is dropped.
    void setEnabled(bool enabled);
    bool isEnabled() const;

    // From the platform, in design units; dispatched with the frame's input. A finger that moves several times in a
    // frame is told once, with its latest place.
    void touchBegan(int finger, const Vec2& point);
    void touchMoved(int finger, const Vec2& point);
    void touchEnded(int finger, const Vec2& point);
    void touchCancelled(int finger, const Vec2& point);
    void keyPressed(KeyCode code);
    void keyReleased(KeyCode code);

    // The director's part of a frame.
    void dispatchPending();

    // A node tells these when it leaves the scene or is destroyed.
    void sleep(Node* node);
    void forget(Node* node);

private:
    struct State;
    std::unique_ptr<State> state;
};

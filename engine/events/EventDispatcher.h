#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/RefPtr.h"
#include "engine/events/KeyListener.h"
#include "engine/events/TouchListener.h"

#include <memory>
#include <vector>

class Node;

// Brings touches and keys to the listeners of nodes: what is drawn on top is asked first, by the tree of the moment.
// A listener sleeps while its node is out of the scene and ends with it. Visibility, opacity and size are the handlers'
// business.
class EventDispatcher {
public:
    EventDispatcher();
    ~EventDispatcher();
    EventDispatcher(const EventDispatcher&) = delete;
    EventDispatcher& operator=(const EventDispatcher&) = delete;

    // Listeners of one node are asked in the order of their registration.
    void addListener(EventListener* listener, Node* node);
    // One that is not registered any more is ignored. It is named by an owning pointer, since a new listener may lie
    // where a borrowed one still points.
    template <class Listener> void removeListener(const RefPtr<Listener>& listener) { remove(listener.get()); }

    // Switching off forgets the touches in progress without a call. What arrives meanwhile is dropped, and a finger put
    // down meanwhile stays unheard until it is lifted.
    void setEnabled(bool enabled);
    bool isEnabled() const;

    // Takes the fingers that are down from those that have claimed them, as the platform may do at any time. They stay
    // unheard until they are lifted. One that is just being lifted is none of them: its listeners hear of its end.
    void cancelTouches();

    // From the platform, in design units; dispatched with the frame's input. A finger that moves several times in a
    // frame is told once, with its latest place.
    void touchBegan(int finger, const Vec2& point);
    void touchMoved(int finger, const Vec2& point);
    void touchEnded(int finger, const Vec2& point);
    void touchCancelled(int finger, const Vec2& point);
    void keyPressed(KeyCode code);
    void keyReleased(KeyCode code);

    // The nodes whose listeners have claimed a finger, the top-most first.
    std::vector<Node*> getClaimants(int finger) const;

    // The director's part of a frame.
    void dispatchPending();

private:
    friend class Node;
    struct State;

    void remove(const EventListener* listener);
    // The node has left the scene: its listeners get no more of the touches that they have claimed.
    void sleep(const Node* node);
    // The node is being destroyed.
    void forget(const Node* node);

    std::unique_ptr<State> state;
};

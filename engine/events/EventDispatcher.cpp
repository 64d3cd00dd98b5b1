/*
 * Queues the platform's touches and keys until dispatchPending plays them to the listeners. A new
 * finger goes round a sorted snapshot of the touch listeners, and those that answer true become
 * its claimants; its later moves and its end reach these alone. Keys go to the key listeners of
 * all running nodes. Handlers may remove listeners or switch the dispatch off during a round, so
 * the state is looked up again before each call.
 */
#include "engine/events/EventDispatcher.h"

#include "engine/base/RefPtr.h"
#include "engine/scene/Node.h"

#include <algorithm>
#include <unordered_map>
#include <vector>

namespace {

// Holding one keeps the listener and its node alive through a call.
struct Registration {
    RefPtr<EventListener> listener;
    RefPtr<Node> node;
    unsigned order = 0;
};

struct Input {
    enum class Kind { TouchBegan, TouchMoved, TouchEnded, TouchCancelled, KeyPressed, KeyReleased };

    Kind kind;
    int finger = 0;
    Vec2 point;
    KeyCode key = KeyCode::None;
};

}

struct EventDispatcher::State {
    // The table holds no reference to a node.
    struct Entry {
        RefPtr<EventListener> listener;
        Node* node = nullptr;
        unsigned order = 0;
    };

    // A finger that is down, and the listeners that have claimed it.
    struct Finger {
        RefPtr<Touch> touch;
        // In the order in which they were asked. Each has an entry in the table, because remove
        // drops the claims first; tellClaims and getClaimants count on it.
        std::vector<const EventListener*> claims;
    };

    std::unordered_map<const EventListener*, Entry> entries;
    std::unordered_map<int, Finger> fingers;
    std::vector<Input> pending;
    std::vector<Input> dispatching;
    unsigned registered = 0;
    bool enabled = true;

    // Asked before each call in begin and key, whose lists are made beforehand: an earlier handler
    // may have removed the listener or switched the dispatch off.
    bool isListening(const EventListener* listener) const {
        auto found = entries.find(listener);
        return enabled && found != entries.end() && found->second.node->isRunning();
    }

    // The listeners of a kind whose nodes are in the scene, the top-most first.
    std::vector<Registration> listening(EventListener::Kind kind) const {
        std::vector<Registration> result;
        for (const auto& [listener, entry] : entries) {
            if (listener->getKind() == kind && entry.node->isRunning()) {
                result.push_back({entry.listener, entry.node, entry.order});
            }
        }
        // The table has no order of its own. Listeners 3 and 7 of one node are asked as 3, 7;
        // those of different nodes by what is drawn above.
        std::sort(result.begin(), result.end(), [](const Registration& a, const Registration& b) {
            return a.node == b.node ? a.order < b.order : Node::isDrawnAbove(a.node, b.node);
        });
        return result;
    }

    bool claims(const EventListener* listener, int id) const {
        auto finger = fingers.find(id);
        if (finger == fingers.end()) return false;
        const auto& claims = finger->second.claims;
        return std::find(claims.begin(), claims.end(), listener) != claims.end();
    }

    void dropClaims(const EventListener* listener) {
        for (auto& [id, finger] : fingers) std::erase(finger.claims, listener);
    }

    void begin(const Input& input) {
        // One that is down already was lifted without a word.
        end({Input::Kind::TouchCancelled, input.finger, input.point});
        RefPtr<Touch> touch = Touch::create(input.finger, input.point);
        fingers[input.finger] = {touch, {}};
        Event event;
        for (const Registration& each : listening(EventListener::Kind::Touch)) {
            auto* listener = static_cast<TouchListener*>(each.listener.get());
            // A copy, so that a handler that replaces its own function does not destroy the one
            // that is running.
            auto began = listener->onTouchBegan;
            if (!isListening(listener) || !began) continue;
            const bool isClaimed = began(touch, &event);
            // The call may have taken the finger from everybody, or removed the listener.
            if (!touch->isDown()) return;
            if (!isClaimed) continue;
            if (isListening(listener)) fingers[input.finger].claims.push_back(listener);
            // Does not depend on the claim being noted: a swallowing listener that answers true
            // and removes itself in the same call still keeps the finger from those below.
            if (listener->isSwallowing()) return;
        }
    }

    // A listener that goes, or falls asleep, during the round loses its claim and gets no more.
    void tellClaims(int id, std::function<void(Touch*, Event*)> TouchListener::*function) {
        Event event;
        RefPtr<Touch> touch = fingers[id].touch;
        // Copied because a handler may drop claims from the original. Each is checked against the
        // original again, which is gone altogether once the dispatch is off.
        std::vector<const EventListener*> claiming = fingers[id].claims;
        for (const EventListener* claim : claiming) {
            if (!claims(claim, id)) continue;
            Registration kept{entries[claim].listener, entries[claim].node};
            auto call = static_cast<TouchListener*>(kept.listener.get())->*function;
            if (call) call(touch, &event);
        }
    }

    void move(const Input& input) {
        auto finger = fingers.find(input.finger);
        // Passes over a finger that is not known, such as one cancelled earlier, and a move to the
        // place where it already is.
        if (finger == fingers.end() || finger->second.touch->getLocation() == input.point) return;
        finger->second.touch->moveTo(input.point);
        tellClaims(input.finger, &TouchListener::onTouchMoved);
    }

    void end(const Input& input) {
        auto finger = fingers.find(input.finger);
        if (finger == fingers.end()) return;
        finger->second.touch->moveTo(input.point);
        // Lifted before the handlers run, so that cancelTouches, when one of them calls it, skips
        // this finger rather than ending it twice.
        finger->second.touch->lift();
        bool cancelled = input.kind == Input::Kind::TouchCancelled;
        tellClaims(input.finger, cancelled ? &TouchListener::onTouchCancelled : &TouchListener::onTouchEnded);
        // By number, since a handler that switched the dispatch off has emptied the map and made
        // the iterator invalid; erasing a missing number does nothing.
        fingers.erase(input.finger);
    }

    void key(const Input& input) {
        Event event;
        for (const Registration& each : listening(EventListener::Kind::Key)) {
            auto* listener = static_cast<KeyListener*>(each.listener.get());
            auto call = input.kind == Input::Kind::KeyPressed ? listener->onKeyPressed : listener->onKeyReleased;
            if (isListening(listener) && call) call(input.key, &event);
        }
    }

    void dispatch(const Input& input) {
        switch (input.kind) {
        case Input::Kind::TouchBegan:
            return begin(input);
        case Input::Kind::TouchMoved:
            return move(input);
        case Input::Kind::TouchEnded:
        case Input::Kind::TouchCancelled:
            return end(input);
        case Input::Kind::KeyPressed:
        case Input::Kind::KeyReleased:
            return key(input);
        }
    }

    void add(const Input& input) {
        if (enabled) pending.push_back(input);
    }
};

EventDispatcher::EventDispatcher() : state(std::make_unique<State>()) {}
EventDispatcher::~EventDispatcher() = default;

void EventDispatcher::addListener(EventListener* listener, Node* node) {
    if (!listener || !node) return;
    node->hasListeners = true;
    // Registering a listener again replaces its entry: it moves to the new node and gets a new,
    // higher number.
    state->entries[listener] = {listener, node, ++state->registered};
}

void EventDispatcher::remove(const EventListener* listener) {
    state->dropClaims(listener);
    // What its functions have captured may take other listeners along, so it goes after it has left the table.
    auto removed = state->entries.extract(listener);
}

void EventDispatcher::setEnabled(bool enabled) {
    state->enabled = enabled;
    if (enabled) return;
    // Tells whoever still holds a touch that it has ended, and stops a round of begin that is
    // under way.
    for (auto& [id, finger] : state->fingers) finger.touch->lift();
    state->fingers.clear();
    state->pending.clear();
    state->dispatching.clear();
}

void EventDispatcher::cancelTouches() {
    // Collected first, as end calls handlers and erases from the map that the loop walks. A finger
    // without claims is left alone and stays down.
    std::vector<Input> cancelled;
    for (const auto& [id, finger] : state->fingers) {
        if (finger.touch->isDown() && !finger.claims.empty())
            cancelled.push_back({Input::Kind::TouchCancelled, id, finger.touch->getLocation()});
    }
    for (const Input& input : cancelled) state->end(input);
}

bool EventDispatcher::isEnabled() const { return state->enabled; }

void EventDispatcher::touchBegan(int finger, const Vec2& point) {
    state->add({Input::Kind::TouchBegan, finger, point});
}

void EventDispatcher::touchMoved(int finger, const Vec2& point) {
    // Looks backwards for the finger's last queued input. After moves of finger 1 to (2, 2) and of
    // finger 2, a move of finger 1 to (5, 5) changes the first record and adds none. A begin or an
    // end of the finger stops the search, so that no move slips in front of it.
    for (auto input = state->pending.rbegin(); input != state->pending.rend(); input++) {
        // Keys carry finger 0 as well and are told apart by kind, which needs the touches to stand
        // before the keys in the enumeration.
        if (input->finger != finger || input->kind >= Input::Kind::KeyPressed) continue;
        if (input->kind != Input::Kind::TouchMoved) break;
        input->point = point;
        return;
    }
    state->add({Input::Kind::TouchMoved, finger, point});
}

void EventDispatcher::touchEnded(int finger, const Vec2& point) {
    state->add({Input::Kind::TouchEnded, finger, point});
}

void EventDispatcher::touchCancelled(int finger, const Vec2& point) {
    state->add({Input::Kind::TouchCancelled, finger, point});
}

void EventDispatcher::keyPressed(KeyCode code) { state->add({Input::Kind::KeyPressed, 0, Vec2(), code}); }
void EventDispatcher::keyReleased(KeyCode code) { state->add({Input::Kind::KeyReleased, 0, Vec2(), code}); }

std::vector<Node*> EventDispatcher::getClaimants(int finger) const {
    std::vector<Node*> nodes;
    if (auto found = state->fingers.find(finger); found != state->fingers.end()) {
        for (const EventListener* claim : found->second.claims) nodes.push_back(state->entries.at(claim).node);
    }
    return nodes;
}

// What is queued by a handler waits for the next frame.
void EventDispatcher::dispatchPending() {
    state->dispatching.swap(state->pending);
    // By index and copy: a handler that switches the dispatch off empties the list.
    for (std::size_t i = 0; i < state->dispatching.size(); i++) state->dispatch(Input(state->dispatching[i]));
    state->dispatching.clear();
}

void EventDispatcher::sleep(const Node* node) {
    for (const auto& [listener, entry] : state->entries) {
        // The entries stay, so the listeners are asked again when the node is back, but a claim
        // dropped here does not return.
        if (entry.node == node) state->dropClaims(listener);
    }
}

void EventDispatcher::forget(const Node* node) {
    // Collected first, since removal takes entries out of the table that the loop walks. The
    // references also keep the listeners alive until all are removed.
    std::vector<RefPtr<EventListener>> gone;
    for (const auto& [listener, entry] : state->entries) {
        if (entry.node == node) gone.push_back(entry.listener);
    }
    for (const auto& listener : gone) removeListener(listener);
}

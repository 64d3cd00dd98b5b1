#pragma once

#include "engine/base/RefPtr.h"

class Node;

// Something that happens to a node over time. The action manager starts it on its node, steps it every tick until it is
// done, and then stops it once, however it ended.
class Action : public Ref {
public:
    static constexpr int kNoTag = -1;

    // Takes the node, which may be null; a composite starts its members in their turn. An ended action may be started
    // again.
    virtual void startWithTarget(Node* node) { target = node; }
    virtual void step(float delta) = 0;
    virtual bool isDone() const = 0;
    // Stopping leaves the node's values where they are. A second stop is harmless.
    virtual void stop() { target = nullptr; }
    // The whole action anew, tag included; null where a kind cannot be copied.
    virtual Action* clone() const { return nullptr; }
    // The node is gone: composites tell their members.
    virtual void loseTarget() { target = nullptr; }

    // Not kept alive by the action; null before the start and after the end.
    Node* getTarget() const { return target; }
    int getTag() const { return tag; }
    void setTag(int value) { tag = value; }

protected:
    // Gives a fresh copy what every action carries.
    template <class T> T* copyTag(T* copy) const {
        if (copy) copy->setTag(tag);
        return copy;
    }

    Node* target = nullptr;

private:
    int tag = kNoTag;
};

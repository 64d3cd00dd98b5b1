#pragma once

#include "engine/scene/Node.h"
#include "puzzle/model/elements/Element.h"

// What is drawn of an element's lock. It only reads the element.
class ElementLock : public Node {
public:
    static constexpr int kLockTouchAnimTag = 103;

    using Node::init;
    bool init(Element* lockedElement);

    virtual void updateLockSprite() = 0;
    // Right after the displayed level has dropped. Only ice breaks like this, and only a chain rattles.
    virtual void runLockClearAnim() {}
    virtual void runLockTouchAnim() {}

protected:
    RefPtr<Element> element;
};

class ElementLockFactory {
public:
    // Only ice has a part behind the element. Null for what is no lock.
    static ElementLock* createElementLock(Element* element, bool behind);
};

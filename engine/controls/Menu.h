#pragma once

#include "engine/controls/MenuItem.h"
#include "engine/scene/Layer.h"

// Holds items and tells them when they are pressed. It claims a touch only when one of its items lies under it: the
// top-most visible, enabled one. The pressed item is remembered, never asked, since items give "selected" meanings of
// their own.
class Menu : public Layer {
public:
    static Menu* create() { return make<Menu>(); }
    static Menu* create(std::initializer_list<MenuItem*> items);

    Menu();
    bool init() override;

    bool isEnabled() const { return enabled; }
    // A disabled menu lets a pressed item go, without activating it.
    virtual void setEnabled(bool value);
    // On at first. Otherwise what lies below hears of a touch on an item as well.
    void setSwallowingTouches(bool swallowing);
    MenuItem* getPressedItem() const { return pressedItem; }

    bool onTouchBegan(Touch* touch, Event* event) override;
    void onTouchMoved(Touch* touch, Event* event) override;
    void onTouchEnded(Touch* touch, Event* event) override;
    void onTouchCancelled(Touch* touch, Event* event) override;

    void onExit() override;

protected:
    // The item under the touch, or null.
    virtual MenuItem* findItem(Touch* touch);
    // Whether a finger holds the menu, and whether it is this one.
    bool isHeld() const { return trackedTouch && trackedTouch->isDown(); }
    bool isHeldBy(const Touch* touch) const { return trackedTouch && touch == trackedTouch; }
    // Unselects a pressed item; the touch may go on to another.
    void releaseItem();
    // The same, and waits for the next touch.
    void letGo();
    void childRemoved(Node* child) override;

    bool enabled = true;
    RefPtr<MenuItem> pressedItem;

private:
    RefPtr<Touch> trackedTouch;
};

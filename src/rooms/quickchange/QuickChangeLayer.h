#pragma once

#include "engine/scene/Node.h"

#include <functional>
#include <vector>

class Menu;
class QuickChangeItem;
class RoomData;
class SlotData;

// A button over every slot that has a choice of skins, for changing one after another.
class QuickChangeLayer : public Node {
public:
    static QuickChangeLayer* create(RoomData* room) { return make<QuickChangeLayer>(room); }

    using Node::init;
    bool init(RoomData* room);

    // Half a second after `hideItems`.
    std::function<void()> hideItemsCallback;
    // Also for a slot that is not built.
    std::function<void(SlotData*)> changeCallback;

    // The mode stays on while the buttons are hidden behind a selector or a dialog.
    void active() { activeFlag = true; }
    void unactive() { activeFlag = false; }
    bool isActive() const { return activeFlag; }

    void showItems();
    void hideItems();
    bool isItemDisplayed() const { return itemDisplayed; }
    void updateAllQuickChangeItems();

private:
    Menu* menu = nullptr;
    std::vector<QuickChangeItem*> items;
    bool activeFlag = false;
    bool itemDisplayed = false;
};

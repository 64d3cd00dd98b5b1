/*
 * Keeps a list of items of which only the shown one is a child, and passes pressing, releasing and
 * enabling on to it. Activation steps to the next item.
 */
#include "engine/controls/ToggleItem.h"

ToggleItem* ToggleItem::create(const Callback& callback, std::initializer_list<MenuItem*> items) {
    auto* toggle = make<ToggleItem>(callback);
    for (MenuItem* item : items) {
        if (toggle) toggle->addSubItem(item);
    }
    return toggle;
}

ToggleItem::ToggleItem() {
    setOpacityCascading(true);
    setColorCascading(true);
}

void ToggleItem::addSubItem(MenuItem* item) {
    if (!item) return;
    subItems.append(item);
    if (subItems.size() == 1) setSelectedIndex(0);
}

void ToggleItem::setSelectedIndex(int index) {
    MenuItem* item = subItems.at(static_cast<std::size_t>(index));
    if (!item) return;
    // No cleanup, since the list keeps the item for a later turn.
    if (shownItem) shownItem->removeFromParentAndCleanup(false);
    selectedIndex = index;
    shownItem = item;
    setContentSize(item->getContentSize());
    item->setPosition(getContentSize().width / 2, getContentSize().height / 2);
    // The toggle's setEnabled reaches only the shown item, so one that comes in must catch up
    // here.
    item->setEnabled(isEnabled());
    addChild(item);
}

void ToggleItem::selected() {
    MenuItem::selected();
    if (shownItem) shownItem->selected();
}

void ToggleItem::unselected() {
    MenuItem::unselected();
    if (shownItem) shownItem->unselected();
}

void ToggleItem::activate() {
    if (!isEnabled()) return;
    // The step comes before the call-back, which thus sees the new index. Of three items, index 2
    // goes to 3 % 3 = 0.
    if (!subItems.empty()) setSelectedIndex((selectedIndex + 1) % static_cast<int>(subItems.size()));
    MenuItem::activate();
}

void ToggleItem::setEnabled(bool value) {
    MenuItem::setEnabled(value);
    if (shownItem) shownItem->setEnabled(value);
}

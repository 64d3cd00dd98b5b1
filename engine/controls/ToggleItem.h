#pragma once

#include "engine/controls/MenuItem.h"

// Shows one of several items; a tap moves on to the next and then calls back.
class ToggleItem : public MenuItem {
public:
    static ToggleItem* create(const Callback& callback, std::initializer_list<MenuItem*> items);

    ToggleItem();

    void addSubItem(MenuItem* item);
    int getSelectedIndex() const { return selectedIndex; }
    void setSelectedIndex(int index);
    MenuItem* getSelectedItem() const { return shownItem; }

    void selected() override;
    void unselected() override;
    void activate() override;
    void setEnabled(bool value) override;

private:
    RefVector<MenuItem> subItems;
    RefPtr<MenuItem> shownItem;
    int selectedIndex = 0;
};

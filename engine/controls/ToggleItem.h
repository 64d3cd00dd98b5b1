#pragma once

#include "engine/controls/MenuItem.h"

// Shows one of several items; a tap moves on to the next and then calls back.
class ToggleItem : public MenuItem {
public:
    static ToggleItem* create(const Callback& callback, std::initializer_list<MenuItem*> items);

    void addSubItem(MenuItem* item);
    int getSelectedIndex() const { return selectedIndex; }
    void setSelectedIndex(int index);
    MenuItem* getSelectedItem() const { return subItems.at(static_cast<std::size_t>(selectedIndex)); }

    void selected() override;
    void unselected() override;
    void activate() override;
    void setEnabled(bool value) override;

private:
    RefVector<MenuItem> subItems;
    int selectedIndex = 0;
};

#pragma once

#include "home/scene/bar/MainButtonColumn.h"

class MainMergeBubbleItem;
class MainMergeLevelBoxItem;
class Reward;

// The left side of the home bar: the live events, below the merge map's level boxes and its bubble.
class MainButtonLeft : public MainButtonColumn {
public:
    MainButtonLeft() : MainButtonColumn(Type::Left) {}

    void updateItems() override { updateItems(false); }
    // The bubble stands beside the column, and is not counted.
    int getDisplayLeftNum() const;
    // How much further out a reward starts that flies to this button, so as to clear what stands beside it.
    float getFlyingOffsetXForLeftItem(const MainMenuItem* item) const;

    MainMergeLevelBoxItem* getLevelBoxItem() const;
    MainMergeBubbleItem* getBubbleItem() const;
    // Before items fly into the bubble, and as each arrives.
    void displayEmptyAndPauseMergeBubble();
    void collectItemToMergeBubble(Reward* reward);
    void dismissMergeBubbleItem();

private:
    Vec2 getDismissPosition() const override;
    void initCheck() override;
    void initComplete() override { checkShowMergeBubbleItem(); }
    void didShow(MainMenuBase*) override { checkShowMergeBubbleItem(); }

    void updateItems(bool bubbleStartsEmpty);
    template <class Item> Item* checkDisplayItem(ItemType itemType, bool shown, Place& place);
    void checkDisplayMergeBubbleItem(const Place& place, bool startsEmpty);
    void checkShowMergeBubbleItem();
};

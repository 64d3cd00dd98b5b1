#pragma once

#include "ui/buttons/MainMenuItemType.h"

class MainMenuItem;
class Ref;

// The home screen's button bar, as the features see it. Whoever has the home screen asks its bar; any other screen
// posts an event, wherever the bar is.
class HomeBar {
public:
    // Null for a button that the bar does not have now.
    virtual MainMenuItem* getItem(MainMenuItemType type) const = 0;
    template <class Item> Item* getItemAs(MainMenuItemType type) const { return dynamic_cast<Item*>(getItem(type)); }
    // Hiding keeps the status, so that `showItems` brings back what was there.
    virtual void showItems() = 0;
    virtual void hideItems() = 0;
    // Decides anew which buttons there are.
    virtual void updateBottomItems() = 0;
    virtual void updateLeftItems() = 0;
    virtual void updateRightItems() = 0;
    virtual void updateSettingsItem() = 0;
    virtual void collectProgressItemClosed() = 0;
    // From a tutorial that has borrowed it, without moving it on screen.
    virtual void takeBack(MainMenuItem* item) = 0;

    static constexpr const char* kEventShowItems = "kEventMainButtonShowItems";
    static constexpr const char* kEventShowItemsNormal = "kEventMainButtonShowItemsNormal";
    static constexpr const char* kEventShowItemsQuickChange = "kEventMainButtonShowItemsquickChange";
    static constexpr const char* kEventShowItemsOnlyCoin = "kEventMainButtonShowItemsOnlyCoin";
    static constexpr const char* kEventShowItemsOnlyStar = "kEventMainButtonShowItemsOnlyStar";
    static constexpr const char* kEventShowItemsSnowProgress = "kEventMainButtonShowItemsSnowProgress";
    static constexpr const char* kEventHideItems = "kEventMainButtonHideItems";
    static constexpr const char* kEventShowProgress = "kEventMainButtonShowProgress";
    static constexpr const char* kEventHideProgress = "kEventMainButtonHideProgress";
    static constexpr const char* kEventHideProgressForce = "kEventMainButtonHideProgressForce";
    static constexpr const char* kEventPiggyPurchased = "kEventPiggyPurchased";
    static constexpr const char* kEventGoldPassPurchased = "kEventGoldPassPurchased";
    static constexpr const char* kEventDisplayEmptyAndPauseMergeBubble = "kEventDisplayEmptyAndPauseMergeBubble";
    static constexpr const char* kEventCollectItemToMergeBubble = "kEventCollectItemToMergeBubble";

    static constexpr const char* kEventDoubleTimeChanged = "kEventDoubleTimeChanged";
    // Something has landed on these buttons.
    static constexpr const char* kEventPlayHit = "kEventRewardReceived";
    static constexpr const char* kEventGardenHit = "kEventMainGardenItemHit";

    static void notifyShowItems() { post(kEventShowItems); }
    static void notifyShowItemsNormal() { post(kEventShowItemsNormal); }
    static void notifyShowItemsQuickChange() { post(kEventShowItemsQuickChange); }
    static void notifyShowItemsOnlyCoin() { post(kEventShowItemsOnlyCoin); }
    static void notifyShowItemsOnlyStar() { post(kEventShowItemsOnlyStar); }
    static void notifyShowItemsSnowProgress() { post(kEventShowItemsSnowProgress); }
    static void notifyHideItems() { post(kEventHideItems); }
    static void notifyShowProgress() { post(kEventShowProgress); }
    static void notifyHideProgress() { post(kEventHideProgress); }
    static void notifyHideProgressForce() { post(kEventHideProgressForce); }
    static void notifyPiggyPurchased() { post(kEventPiggyPurchased); }
    static void notifyGoldPassPurchased() { post(kEventGoldPassPurchased); }
    static void notifyDisplayEmptyAndPauseMergeBubble() { post(kEventDisplayEmptyAndPauseMergeBubble); }
    static void notifyCollectItemToMergeBubble(Ref* reward) { post(kEventCollectItemToMergeBubble, reward); }
    static void notifyDoubleTimeChanged() { post(kEventDoubleTimeChanged); }
    static void notifyPlayHit() { post(kEventPlayHit); }
    static void notifyGardenHit() { post(kEventGardenHit); }

protected:
    ~HomeBar() = default;

private:
    static void post(const char* event, Ref* object = nullptr);
};

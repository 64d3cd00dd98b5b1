#pragma once

class Ref;

// What any screen may tell the home screen's button bar, wherever that is. MainButtonLayer has these names as its own.
class HomeBar {
public:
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

private:
    static void post(const char* event, Ref* object = nullptr);
};

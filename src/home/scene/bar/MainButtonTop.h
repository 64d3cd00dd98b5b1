#pragma once

#include "home/scene/bar/MainButtonPart.h"

class CollectProgressItem;
class MainCoinItem;
class MainFlowerItem;
class MainMenuNode;
class MainStarItem;
class QuickChangeProgress;
class SnowRoomProgress;

// The upper edge of the home bar: lives and coins, the treasure collect, the scene's own counter and the settings. Each
// special status of the bar has a menu of its own here.
class MainButtonTop : public MainButtonPart {
public:
    MainButtonTop() : MainButtonPart(Type::Top) {}

    void updateItems() override;

    // The bubbles that tell what a gift holds.
    bool isCollectRewardDetailDisplay() const;
    bool isQuickChangeProgressDetailDisplay() const;
    bool isSnowRoomProgressDetailDisplay() const;
    void hideCollectRewardDetail();
    void hideQuickChangeProgressDetail();
    void hideSnowRoomProgressDetail();

    void collectProgressItemClosed();
    float updateSnowRoomProgress();
    void hideSnowRoomProgressGift();

private:
    Vec2 getDismissPosition() const override;
    void initCheck() override;
    void slideMenus() override;

    template <class Item, class Create, class Refresh>
    Item* checkDisplay(ItemType itemType, const Vec2& anchor, const Vec2& position, Create create, Refresh refresh);
    float checkDisplayLivesAndCoins();
    void checkDisplayCollectItem(float left);
    void checkDisplaySettingsItem();
    void checkDisplaySceneCounter();
    CollectProgressItem* getCollectItem() const;

    void showOnlyCoinItems();
    void showOnlyStarItems();
    void showQuickChangeItems();
    void showSnowProgressItems();
    void addSnowProgress();

    // Each is made on first use.
    MainButtonMenu* onlyCoinMenu = nullptr;
    MainCoinItem* onlyCoinItem = nullptr;
    MainMenuNode* quickChangeNode = nullptr;
    QuickChangeProgress* quickChangeProgress = nullptr;
    MainButtonMenu* onlyStarMenu = nullptr;
    MainStarItem* onlyStarItem = nullptr;
    MainButtonMenu* snowMenu = nullptr;
    SnowRoomProgress* snowProgress = nullptr;
    MainFlowerItem* snowFlowerItem = nullptr;
};

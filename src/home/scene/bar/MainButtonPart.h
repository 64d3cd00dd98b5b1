#pragma once

#include "engine/base/RefMap.h"
#include "home/scene/bar/MainButtonMenu.h"
#include "ui/buttons/MainMenuItem.h"
#include "ui/home/MainSceneType.h"
#include "ui/home/MainSource.h"

class MainButtonLayer;
class RoomData;

// One edge of the home bar. It knows its buttons by their type, and decides anew which of them stand there whenever the
// bar's status changes.
class MainButtonPart : public Node {
public:
    enum class Type { Top = 1, Bottom, Left, Right };
    // Which buttons the bar has on screen.
    enum class DisplayStatus { Hidden, Normal, OnlyCoin, QuickChange, OnlyStar, SnowProgress };
    enum class LeftRightLayout { Regular, Compact };
    using ItemType = MainMenuItem::Type;

    // The treasure room and the merge map have no room.
    static MainButtonPart* create(Type type, RoomData* room, MainSceneType scene, MainSource source);
    ~MainButtonPart() override;
    using Node::init;
    bool init(RoomData* room, MainSceneType scene, MainSource from);

    Type getType() const { return type; }
    // Whom it tells of presses.
    void setBar(MainButtonLayer* owner) { bar = owner; }

    virtual void updateItems() = 0;
    void showItems(DisplayStatus status);
    void hideItems();
    DisplayStatus getDisplayStatus() const { return displayStatus; }
    bool shouldDisplayForItem(ItemType itemType) const;
    // Of its normal buttons.
    bool isShowing() const { return menu->isShowing(); }
    bool isShowed() const { return menu->isShowed(); }

    MainMenuItem* getItem(ItemType itemType) const { return items.get(itemType); }
    template <class Item> Item* getItemAs(ItemType itemType) const { return dynamic_cast<Item*>(getItem(itemType)); }
    // Takes back a button that a tutorial has borrowed, without moving it on screen.
    void setMenuItem(MenuItem* item);

protected:
    explicit MainButtonPart(Type type);

    // Where its menus wait off screen.
    virtual Vec2 getDismissPosition() const = 0;
    // Before and after the first `updateItems`.
    virtual void initCheck() {}
    virtual void initComplete() {}
    // Brings the menus of the new status in, and sends the others out.
    virtual void slideMenus();
    virtual void didShow(MainMenuBase*) {}

    // The call-back of every button.
    MenuItem::Callback itemAction();
    // Into the normal menu.
    void addItem(ItemType itemType, MainMenuItem* item, const Vec2& anchor, const Vec2& position, int z = 0);
    void removeItem(ItemType itemType);
    // A further menu, which starts off screen.
    template <class Slider> Slider* addSlider() {
        Slider* slider = Slider::create();
        adopt(slider, slider);
        slider->setPosition(getDismissPosition());
        return slider;
    }
    // Null is passed over.
    static void dismissIfAny(MainMenuBase* slider);
    bool isIn(MainSceneType scene) const { return sceneType == scene; }

    MainButtonLayer* bar = nullptr;
    MainSceneType sceneType = MainSceneType::MainRoom;
    MainSource source = MainSource::Launch;
    MainButtonMenu* menu = nullptr;
    RefPtr<RoomData> roomData;
    RefMap<ItemType, MainMenuItem> items;
    DisplayStatus displayStatus = DisplayStatus::Normal;

private:
    void adopt(Node* node, MainMenuBase* slider);

    Type type;
};

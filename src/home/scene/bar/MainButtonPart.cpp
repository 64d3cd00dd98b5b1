/*
 * Holds what the four edges of the bar share: building the part, switching its status, and
 * registering its buttons. During init the checks run first, then the first updateItems, then
 * initComplete. Later, showItems stores the new status, rebuilds the buttons and slides the menus.
 * Buttons live both in the menu and in the map by type, and the two must be changed together.
 */
#include "home/scene/bar/MainButtonPart.h"

#include "home/scene/bar/MainButtonBottom.h"
#include "home/scene/bar/MainButtonLayer.h"
#include "home/scene/bar/MainButtonLeft.h"
#include "home/scene/bar/MainButtonRight.h"
#include "home/scene/bar/MainButtonTop.h"
#include "rooms/model/RoomData.h"
#include "ui/util/Reparent.h"

MainButtonPart* MainButtonPart::create(Type type, RoomData* room, MainSceneType scene, MainSource source) {
    switch (type) {
    case Type::Top:
        return make<MainButtonTop>(room, scene, source);
    case Type::Bottom:
        return make<MainButtonBottom>(room, scene, source);
    case Type::Left:
        return make<MainButtonLeft>(room, scene, source);
    case Type::Right:
        return make<MainButtonRight>(room, scene, source);
    }
    return nullptr;
}

MainButtonPart::MainButtonPart(Type type) : type(type) {}

MainButtonPart::~MainButtonPart() = default;

bool MainButtonPart::init(RoomData* room, MainSceneType scene, MainSource from) {
    if (!Node::init()) return false;
    sceneType = scene;
    source = from;
    roomData = room;
    // Reaches the virtual getDismissPosition, so it belongs in init: during the base constructor
    // the derived override could not be called.
    menu = addSlider<MainButtonMenu>();
    // addSlider leaves a menu off screen. The status starts as Normal, for which showItems would
    // return early, so the menu is put in place here.
    menu->setPosition(menu->getTargetPosition());
    initCheck();
    updateItems();
    initComplete();
    return true;
}

void MainButtonPart::adopt(Node* node, MainMenuBase* slider) {
    slider->showCallback = [this](MainMenuBase* shown) { didShow(shown); };
    slider->setDismissPosition(getDismissPosition());
    addChild(node);
}

void MainButtonPart::showItems(DisplayStatus status) {
    if (status == displayStatus) return;
    // Must be stored before updateItems, which may read it: the right column skips its update
    // while the status is Hidden.
    displayStatus = status;
    updateItems();
    slideMenus();
}

void MainButtonPart::hideItems() {
    if (displayStatus == DisplayStatus::Hidden) return;
    displayStatus = DisplayStatus::Hidden;
    slideMenus();
}

// By default every status but Normal sends the menu out.
void MainButtonPart::slideMenus() {
    if (displayStatus == DisplayStatus::Normal) {
        menu->show();
    } else {
        menu->dismiss();
    }
}

void MainButtonPart::dismissIfAny(MainMenuBase* slider) {
    if (slider) slider->dismiss();
}

// The two quick change types show in that status alone, and coins in Normal and OnlyCoin. OnlyStar
// and SnowProgress give false for every type.
bool MainButtonPart::shouldDisplayForItem(ItemType itemType) const {
    if (itemType == ItemType::QuickChangeBack || itemType == ItemType::Design)
        return displayStatus == DisplayStatus::QuickChange;
    return displayStatus == DisplayStatus::Normal ||
           (displayStatus == DisplayStatus::OnlyCoin && itemType == ItemType::Coin);
}

MenuItem::Callback MainButtonPart::itemAction() {
    return [this](MenuItem* sender) {
        // The bar is looked up at the press, so buttons made during init, before setBar, still
        // report to it.
        if (bar && bar->pressCallback) bar->pressCallback(dynamic_cast<MainMenuItem*>(sender));
    };
}

void MainButtonPart::addItem(ItemType itemType, MainMenuItem* item, const Vec2& anchor, const Vec2& position, int z) {
    item->setAnchorPoint(anchor);
    item->setPosition(position);
    menu->addChild(item, z);
    items.set(itemType, item);
}

void MainButtonPart::removeItem(ItemType itemType) {
    if (MainMenuItem* item = getItem(itemType)) item->removeFromParent();
    items.erase(itemType);
}

void MainButtonPart::setMenuItem(MenuItem* item) {
    if (!item) return;
    reparent(item, menu);
}

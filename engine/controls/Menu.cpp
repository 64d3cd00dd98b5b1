#include "engine/controls/Menu.h"

namespace {

// What lies in a menu, such as a card with buttons of its own, is off together with it.
bool isOnWithAllAround(const Menu* menu) {
    for (const Node* node = menu; node; node = node->getParent()) {
        const auto* around = dynamic_cast<const Menu*>(node);
        if (around && !around->isEnabled()) return false;
    }
    return true;
}

}

Menu* Menu::create(std::initializer_list<MenuItem*> items) {
    Menu* menu = create();
    for (MenuItem* item : items) {
        if (menu) menu->addChild(item);
    }
    return menu;
}

Menu::Menu() {
    setOpacityCascading(true);
    setColorCascading(true);
}

bool Menu::init() {
    if (!Layer::init()) return false;
    listenToTouches(true);
    return true;
}

void Menu::setEnabled(bool value) {
    enabled = value;
    if (!enabled) letGo();
}

void Menu::setSwallowingTouches(bool swallowing) {
    if (touchListener) touchListener->setSwallowing(swallowing);
}

bool Menu::onTouchBegan(Touch* touch, Event*) {
    if (isHeld()) return false;
    // A finger that the dispatch has forgotten has left without a word.
    letGo();
    if (!isShown() || !isOnWithAllAround(this)) return false;
    RefPtr<MenuItem> item = findItem(touch);
    if (!item) return false;
    trackedTouch = touch;
    pressedItem = item;
    item->selected();
    return true;
}

void Menu::onTouchMoved(Touch* touch, Event*) {
    if (!isHeldBy(touch)) return;
    RefPtr<MenuItem> item = findItem(touch);
    if (item == pressedItem) return;
    RefPtr<MenuItem> left = std::exchange(pressedItem, item);
    if (left) left->unselected();
    if (item && item == pressedItem) item->selected();
}

// After the item's call-back neither the item nor the menu is touched: by then the item may stand in another menu, and
// this one may have left the scene.
void Menu::onTouchEnded(Touch* touch, Event*) {
    if (!isHeldBy(touch)) return;
    RefPtr<MenuItem> item = pressedItem;
    letGo();
    if (item && item->isEnabled() && isOnWithAllAround(this)) item->activate();
}

void Menu::onTouchCancelled(Touch* touch, Event*) {
    if (isHeldBy(touch)) letGo();
}

void Menu::onExit() {
    letGo();
    Layer::onExit();
}

void Menu::letGo() {
    trackedTouch = nullptr;
    releaseItem();
}

void Menu::releaseItem() {
    if (RefPtr<MenuItem> item = std::move(pressedItem)) item->unselected();
}

void Menu::childRemoved(Node* child) {
    if (child == pressedItem) releaseItem();
}

MenuItem* Menu::findItem(Touch* touch) {
    const RefVector<Node>& items = getSortedChildren();
    for (std::size_t i = items.size(); i-- > 0;) {
        auto* item = dynamic_cast<MenuItem*>(items[i]);
        if (item && item->isVisible() && item->isEnabled() && item->containsWorldPoint(touch->getLocation()))
            return item;
    }
    return nullptr;
}

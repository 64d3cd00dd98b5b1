/*
 * Turns a Button description into a face, and the face into a menu item. Captions are put on the
 * face under a fixed name, and captionOf finds them again by that name.
 */
#include "ui/words/Buttons.h"

#include "app/sound/SoundManager.h"
#include "engine/controls/Menu.h"
#include "ui/words/Pictures.h"

namespace {

constexpr const char* kCaptionName = "caption";

}

MainSpriteItem* putButton(Node* menu, const Button& button, ButtonAction action) {
    MainSpriteItem* item = putButton(menu, buttonFace(button), button.at, std::move(action));
    item->setTouchScale(button.press.down);
    item->setZoomOutScale(button.press.up);
    return item;
}

MainSpriteItem* putButton(Node* menu, Node* face, const Spot& at, ButtonAction action) {
    MenuItem::Callback callback;
    // An empty action leaves the callback empty too; wrapped in the lambda, it would throw when
    // called.
    if (action) callback = [action = std::move(action)](MenuItem*) { action(); };
    return put(menu, MainSpriteItem::create(face, callback), at);
}

Node* buttonFace(const Button& button) {
    // A picture wins over a frame, and with neither the face is an empty group.
    Node* face = button.picture ? picture(button.picture) : button.frame ? frame(button.frame) : group();
    // The box comes before the caption, so that the caption hangs on the outermost node, where
    // captionOf looks.
    if (button.box > 0) face = boxed(face, button.box);
    if (button.key) put(face, text(button.key, button.style), button.captionAt)->setName(kCaptionName);
    return face;
}

Node* boxed(Node* node, float side) {
    Node* box = group({side, side});
    put(box, node);
    return box;
}

LabelExt* captionOf(const MainSpriteItem* item) {
    const Node* face = item->getSpriteNode();
    return face ? dynamic_cast<LabelExt*>(face->getChildByName(kCaptionName)) : nullptr;
}

Menu* putMenu(Node* parent, int z) {
    Menu* menu = Menu::create();
    parent->addChild(menu, z);
    return menu;
}

void playButtonSound() { SoundManager::playEffect(SoundEffect::Button); }

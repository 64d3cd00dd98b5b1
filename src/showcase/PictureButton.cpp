/*
 * Gives a menu item a face that shrinks under the finger and springs back on release. Both forms
 * of init() end in the one that takes a node, and only that node is scaled, so the item's own size
 * stays as it was set.
 */
#include "showcase/PictureButton.h"

#include "showcase/Sounds.h"

#include "engine/actions/Actions.h"
#include "engine/render/Sprite.h"

namespace {
constexpr int kPressTag = 1;
constexpr float kPressedScale = 0.9f;
}

bool PictureButton::init(const std::string& frameName, const Callback& callback) {
    Sprite* picture = Sprite::createWithSpriteFrameName(frameName);
    // A null picture makes init() fail before its size is read.
    return picture && init(picture, picture->getContentSize(), callback);
}

bool PictureButton::init(Node* newFace, const Size& size, const Callback& callback) {
    if (!MenuItem::init(callback)) return false;
    face = newFace;
    setContentSize(size);
    face->setPosition(Vec2(size) / 2);
    addChild(face);
    return true;
}

void PictureButton::selected() {
    MenuItem::selected();
    playEffect("Tap");
    // Pressing and releasing share one tag, so a quick tap never leaves two scalings pulling at
    // the face.
    face->stopActionByTag(kPressTag);
    face->runAction(sineOut(scaleTo(0.08f, kPressedScale)))->setTag(kPressTag);
}

void PictureButton::unselected() {
    MenuItem::unselected();
    face->stopActionByTag(kPressTag);
    face->runAction(elasticOut(scaleTo(0.5f, 1)))->setTag(kPressTag);
}

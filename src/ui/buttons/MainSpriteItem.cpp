/*
 * Wraps a node as a button that shrinks under a finger and bounces back on release, with an
 * optional second node shown while it is disabled. The scale that the node arrives with is
 * remembered as its resting scale, and press, release and content size are all worked out from it.
 * Both faces are children of the button, and updateVisibility picks the one to show.
 */
#include "ui/buttons/MainSpriteItem.h"

#include "engine/actions/Actions.h"
#include "framework/core/QNNumber.h"
#include "ui/util/SpriteUtil.h"

namespace {

constexpr int kPressTag = 1;
constexpr int kReleaseTag = 2;
constexpr float kPressTime = 0.2f;
constexpr float kBounceTime = 0.15f;

// Where a node stands whose box is to fill another.
Vec2 anchorIn(const Size& box, const Node* node) {
    return {box.width * node->getAnchorPoint().x, box.height * node->getAnchorPoint().y};
}

}

MainSpriteItem* MainSpriteItem::create(const std::string& frameName, const Callback& callback) {
    return create(SpriteUtil::createWithSpriteFrameName(frameName), callback);
}

bool MainSpriteItem::init(Node* node, const Callback& callback) {
    if (!MenuItem::init(callback)) return false;
    setOpacityCascading(true);
    spriteNode = node;
    spriteScale = node ? node->getScale() : 1;
    if (node) {
        // The size must be set before the face is added, since addFace places the face by it.
        setContentSize(node->getContentSize() * spriteScale);
        addFace(node);
    }
    updateVisibility();
    return true;
}

void MainSpriteItem::addFace(Node* face) {
    face->setOpacityCascading(true);
    face->setAnchorPoint({0.5f, 0.5f});
    // In a button of 200 by 100 a face with its anchor in the middle stands at (100, 50).
    face->setPosition(anchorIn(getContentSize(), face));
    addChild(face);
}

IntervalAction* MainSpriteItem::zoomInAction(float scale, float factor) { return scaleTo(kPressTime, scale * factor); }

// Goes past the resting scale by the factor and settles back on it, 0.15 seconds each way.
IntervalAction* MainSpriteItem::zoomOutAction(float scale, float factor) {
    return sequence({sineOut(scaleTo(kBounceTime, scale * factor)), sineIn(scaleTo(kBounceTime, scale))});
}

void MainSpriteItem::selected() {
    MenuItem::selected();
    runPressAction(zoomInAction(spriteScale, touchScale), kPressTag);
}

void MainSpriteItem::unselected() {
    MenuItem::unselected();
    runPressAction(zoomOutAction(spriteScale, zoomOutScale), kReleaseTag);
}

void MainSpriteItem::runPressAction(Action* action, int tag) {
    if (!isEnabled() || !spriteNode) return;
    // Either animation may still be running, and two scalings at once would fight. Since the
    // targets are absolute, the new one can start from whatever scale the picture has reached.
    spriteNode->stopActionByTag(kPressTag);
    spriteNode->stopActionByTag(kReleaseTag);
    action->setTag(tag);
    spriteNode->runAction(action);
}

void MainSpriteItem::setEnabled(bool value) {
    if (value == isEnabled()) return;
    // A finger may rest on what is switched off, and its lifting no longer counts.
    if (!value && MenuItem::isSelected()) runPressAction(zoomOutAction(spriteScale, zoomOutScale), kReleaseTag);
    MenuItem::setEnabled(value);
    updateVisibility();
}

void MainSpriteItem::updateVisibility() {
    // Without a node for the disabled state the normal picture stays visible.
    if (spriteNode) spriteNode->setVisible(isEnabled() || !disableNode);
    if (disableNode) disableNode->setVisible(!isEnabled());
}

void MainSpriteItem::setDisableNode(Node* node) {
    if (node == disableNode) return;
    if (disableNode) disableNode->removeFromParent();
    disableNode = node;
    if (node) {
        // Takes over the present resting scale, so that both faces match in size.
        node->setScale(spriteScale);
        addFace(node);
    }
    updateVisibility();
}

// Moves the node along with its anchor, so the picture stays put and only the point it scales
// about changes. For a picture of 200 by 100 the anchor (0.5, 0) gives (100, 0), and a press then
// shrinks it towards its foot.
void MainSpriteItem::setSpriteAnchor(const Vec2& anchor) {
    if (!spriteNode) return;
    spriteNode->setAnchorPoint(anchor);
    placeSpriteNode();
}

void MainSpriteItem::setSpriteScale(float scale) {
    if (!spriteNode || quarn2d::QNNumber::isFloatEqual(scale, spriteScale)) return;
    // Stored first, because placeSpriteNode reads it and later presses return to it.
    spriteScale = scale;
    spriteNode->setScale(scale);
    placeSpriteNode();
    setContentSize(spriteNode->getContentSize() * scale);
    if (!disableNode) return;
    disableNode->setScale(scale);
    // Depends on the content size set above, so it has to follow it.
    disableNode->setPosition(anchorIn(getContentSize(), disableNode));
}

void MainSpriteItem::placeSpriteNode() {
    spriteNode->setPosition(anchorIn(spriteNode->getContentSize() * spriteScale, spriteNode));
}

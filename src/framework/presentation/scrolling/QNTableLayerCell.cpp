/*
 * Keeps a cell's selected state and shows it through the opacity of a background node, which stays
 * a child throughout and changes between 0 and the opacity it was handed over with.
 */
#include "framework/presentation/scrolling/QNTableLayerCell.h"

#include "engine/actions/Actions.h"

namespace quarn2d {

namespace {
constexpr float kFadeTime = 0.5f;
constexpr int kBackgroundZ = -1;
}

bool QNTableLayerCell::init(const std::string& identifier) {
    reuseIdentifier = identifier;
    return Node::init();
}

void QNTableLayerCell::setSelected(bool selected, bool animated) {
    isSelected = selected;
    if (!selectedBGNode) return;
    std::uint8_t opacity = selected ? selectedBGOpacity : 0;
    // A fade still running would go on changing the opacity after the new one is set.
    selectedBGNode->stopAllActions();
    if (animated) {
        selectedBGNode->runAction(fadeTo(kFadeTime, opacity));
    } else {
        selectedBGNode->setOpacity(opacity);
    }
}

void QNTableLayerCell::setSelectedBGNode(Node* node) {
    if (node == selectedBGNode) return;
    if (selectedBGNode) removeChild(selectedBGNode);
    selectedBGNode = node;
    if (!node) return;
    node->setAnchorIgnoredForPosition(false);
    node->setAnchorPoint(Vec2());
    node->setPosition(Vec2());
    // Must be read before the node is hidden, or selecting the cell would later show it at 0.
    selectedBGOpacity = node->getOpacity();
    if (!isSelected) node->setOpacity(0);
    addChild(node, kBackgroundZ);
}

void QNTableLayerCell::setContentSize(const Size& size) {
    Node::setContentSize(size);
    if (selectedBGNode) selectedBGNode->setContentSize(size);
}

}

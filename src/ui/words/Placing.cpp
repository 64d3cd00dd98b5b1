/*
 * Places nodes by offsets from a point of their parent, and lays rows out. Lengths come in as
 * layout units and are fitted on the way to the engine; measured sizes go the other way through
 * unfitted.
 */
#include "ui/words/Placing.h"

#include "engine/controls/Menu.h"
#include "engine/scene/Director.h"

#include <algorithm>

using quarn2d::QNResolutionManager;

namespace {

// Menus have the size of the window, and lie over what holds them.
const Size& boxOf(const Node* parent) {
    while (dynamic_cast<const Menu*>(parent) && parent->getParent()) parent = parent->getParent();
    // A menu without a parent gives its own size, so it should be in its holder before items are
    // placed.
    return parent->getContentSize();
}

}

float unfitted(float length) { return length * QNResolutionManager::getFitContentScale(quarn2d::R1620x2880); }

float layoutWidth(const Node* node) { return unfitted(node->getContentSize().width * node->getScaleX()); }

float layoutHeight(const Node* node) { return unfitted(node->getContentSize().height * node->getScaleY()); }

Size layoutWindow() { return Director::sharedInstance()->getWindowSize() * unfitted(1); }

Vec2 pointIn(const Node* parent, const Spot& spot, const Placing& placing) {
    const Size& box = boxOf(parent);
    Vec2 origin(box.width * placing.from.x, box.height * placing.from.y);
    // Only offsets from the left or right edge move inwards; those from the centre stay.
    if (placing.safe && placing.from.x == At::Left.x) origin.x += QNResolutionManager::getSafeLeftEdge();
    if (placing.safe && placing.from.x == At::Right.x) origin.x -= QNResolutionManager::getSafeRightEdge();
    return origin + fitted(spot.get());
}

void putNode(Node* parent, Node* node, const Spot& spot, const Placing& placing) {
    if (!node) return;
    const float scale = placing.scale.get();
    node->setAnchorPoint(placing.anchor);
    node->setPosition(pointIn(parent, spot, placing));
    // The two axes are multiplied apart, so a mirrored node stays mirrored.
    node->setScale(node->getScaleX() * scale, node->getScaleY() * scale);
    if (placing.rotation != 0) node->setRotation(placing.rotation);
    parent->addChild(node, placing.z);
}

void shift(Node* node, const Spot& spot, const Vec2& from) {
    node->setPosition(pointIn(node->getParent(), spot, {.from = from}));
}

Node* group(const Size& size) {
    Node* node = Node::create();
    node->setContentSize(fitted(size));
    node->setOpacityCascading(true);
    return node;
}

float scaleToFit(const Node* node, float width) {
    const float own = node->getContentSize().width;
    // The node's own scale is not counted: content 200 wide with room for 100 gives 0.5.
    return own > fitted(width) ? fitted(width) / own : 1;
}

// With width 540, scale 1.5 and content 600, the test is against 360 and gives 0.6; 0.6 * 1.5 =
// 0.9, and 600 * 0.9 = 540.
void shrinkTo(Node* node, float width, float scale) { node->setScale(scale * scaleToFit(node, width / scale)); }

Node* row(std::initializer_list<RowItem> items, const RowStyle& style) {
    Node* node = group();
    lineUp(node, items, style);
    return node;
}

void lineUp(Node* row, std::initializer_list<RowItem> items, const RowStyle& style) {
    const float gap = style.gap.get();
    // Starts one gap short, as each item adds one: three items of 100 with gap 14 make 328.
    Size size(-gap, 0);
    for (const RowItem& item : items) {
        size.width += gap + item.lead.get() + layoutWidth(item.node);
        size.height = std::max(size.height, layoutHeight(item.node));
    }
    // Set before the items are shifted, since their middle line is half of this height.
    row->setContentSize(fitted(size));

    float left = 0;
    for (const RowItem& item : items) {
        if (item.node->getParent() != row) put(row, item.node);
        left += item.lead.get();
        // Items are placed by their centre: after one of 100 and a gap of 14, the next of 100 lies
        // at 164.
        shift(item.node, {left + layoutWidth(item.node) / 2, item.y}, At::Left);
        left += layoutWidth(item.node) + gap;
    }
    // Worked out from the content width, so laying out again does not shrink the row twice.
    if (style.maxWidth > 0) shrinkTo(row, style.maxWidth);
}

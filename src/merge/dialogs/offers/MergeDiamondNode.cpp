/*
 * Lays out one to three copies of an item's picture, with offsets and tilts from a table. A count
 * of zero or less gives one copy, and a count above three gives three.
 */
#include "merge/dialogs/offers/MergeDiamondNode.h"

#include "merge/model/items/MergeItem.h"
#include "ui/merge/MergeItemSprite.h"
#include "ui/words/Placing.h"

#include <span>

namespace {

struct Copy {
    Vec2 at;
    float rotation;
};
// From back to front.
constexpr Copy kOne[] = {{{0, 0}, 5}};
constexpr Copy kTwo[] = {{{48, 0}, 20}, {{-38, -14}, -23}};
constexpr Copy kThree[] = {{{0, 28}, 4}, {{48, -18}, 20}, {{-38, -32}, -23}};

std::span<const Copy> bunchOf(int count) {
    if (count <= 1) return kOne;
    if (count == 2) return kTwo;
    return kThree;
}

}

bool MergeDiamondNode::init(MergeItem* item, int count) {
    if (!Node::init() || !item) return false;
    setOpacityCascading(true);
    for (const Copy& copy : bunchOf(count)) {
        MergeItemSprite* diamond = MergeItemSprite::create(item);
        // The copies show the same item, so the node ends up with the size of a single one.
        setContentSize(diamond->getContentSize());
        put(this, diamond, copy.at, {.anchor = item->getCenterAnchor(), .rotation = copy.rotation});
    }
    return true;
}

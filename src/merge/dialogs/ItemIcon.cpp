/*
 * Wraps the configuration in a new item for the sprite, and takes the picture's anchor and scale
 * from the configuration itself.
 */
#include "merge/dialogs/ItemIcon.h"

#include "merge/model/items/MergeItem.h"
#include "merge/model/items/MergeItemCfg.h"
#include "ui/merge/MergeItemSprite.h"

Node* putItemIcon(Node* parent, MergeItemCfg* cfg, const Size& room, const Spot& at, int z) {
    if (!cfg) return nullptr;
    return put(parent, MergeItemSprite::create(makeRef<MergeItem>(cfg)), at,
               {.anchor = cfg->getCenterAnchor(), .z = z, .scale = cfg->getImgScaleInBoundSize(fitted(room))});
}

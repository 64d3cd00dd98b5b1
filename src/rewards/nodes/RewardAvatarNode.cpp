/*
 * Builds a reward node around an avatar item instead of a reward. The base class gets a null
 * reward, and so makes no number label.
 */
#include "rewards/nodes/RewardAvatarNode.h"

#include "engine/render/Sprite.h"
#include "ui/avatar/AvatarNode.h"
#include "ui/words/Placing.h"

namespace {

constexpr float kFrameScale = 0.62f;
constexpr float kAvatarScale = 0.65f;

}

bool RewardAvatarNode::init(AvatarItemData* newItem) {
    // Set before the base init, which calls getIconSprite and so already reads the item.
    item = newItem;
    return RewardNode::init(nullptr, 1, true);
}

Node* RewardAvatarNode::getIconSprite() {
    Sprite* icon = Sprite::create();
    icon->setContentSize(fitted(AvatarNode::kSize));
    icon->setOpacityCascading(true);
    if (item && item->isAvatarFrame()) {
        put(icon, AvatarNode::create(nullptr, item), {}, {.scale = kFrameScale});
    } else {
        put(icon, AvatarNode::create(item, nullptr), {}, {.scale = kAvatarScale});
    }
    return icon;
}

/*
 * Shows an avatar and its frame as two layers that go through the same reload. A layer shows
 * either a running skeleton node or a still picture, and remembers its item so that a repeated
 * request changes nothing.
 */
#include "ui/avatar/AvatarNode.h"

#include "ui/animation/UISpineLoader.h"
#include "ui/util/AvatarUtil.h"
#include "ui/words/Pictures.h"
#include "ui/words/Placing.h"

#include <utility>

namespace {

// Number 197 is "Idle" in the table of names.
constexpr UISpineAnimationID kIdle{197};
// The animation of this frame is drawn a little low.
constexpr int kRaisedFrame = 7;
constexpr float kRaise = 6;

}

bool AvatarNode::init(AvatarItemData* avatarItem, AvatarItemData* frameItem) {
    if (!Node::init()) return false;
    setContentSize(fitted(kSize));
    setOpacityCascading(true);
    reloadAvatar(avatarItem);
    reloadFrame(frameItem);
    return true;
}

void AvatarNode::reloadAvatar(AvatarItemData* item) { reload(avatarLayer, item, AvatarUtil::getAvatarSpineID, 0); }

void AvatarNode::reloadFrame(AvatarItemData* item) {
    // Only an animation is raised; a still picture with this number stays at the origin.
    reload(frameLayer, item, AvatarUtil::getFrameSpineID, item && item->getID() == kRaisedFrame ? kRaise : 0);
}

void AvatarNode::reload(Layer& layer, AvatarItemData* item, UISpineFileID (*fileOf)(int), float raise) {
    // Comparing pointers keeps a running animation from starting over.
    if (item == layer.data) return;
    layer.data = item;
    if (!item) return;

    // The pointer is cleared before the removal, so the layer does not keep a node that its parent
    // has let go.
    if (layer.animation) std::exchange(layer.animation, nullptr)->removeFromParent();
    const std::string name = layer.framePrefix + std::to_string(item->getID()) + ".png";
    if (item->isSpineAnimation()) {
        UISpineAnimation* animation = UISpineLoader::sharedInstance()->getAnimation(fileOf(item->getID()), nullptr);
        layer.animation = put(this, animation, {0, raise}, {.z = layer.z});
        if (animation) animation->setAnimation(kIdle, true);
    } else if (layer.sprite) {
        layer.sprite->setSpriteFrame(name);
    } else {
        layer.sprite = put(this, frame(name), {}, {.z = layer.z});
    }
    // The sprite stays, hidden, while an animated item is shown, and reappears with the next still
    // one.
    if (layer.sprite) layer.sprite->setVisible(!item->isSpineAnimation());
}

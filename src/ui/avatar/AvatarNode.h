#pragma once

#include "data/player/profile/AvatarItemData.h"
#include "engine/scene/Node.h"

class Sprite;
class UISpineAnimation;
enum class UISpineFileID : int;

// A player's portrait: an avatar and over it a frame, each a still picture or an animation.
class AvatarNode : public Node {
public:
    // In the lengths of the layout.
    static constexpr Size kSize{364, 364};

    // Either may be null.
    static AvatarNode* create(AvatarItemData* avatar, AvatarItemData* frame) { return make<AvatarNode>(avatar, frame); }
    using Node::init;
    bool init(AvatarItemData* avatarItem, AvatarItemData* frameItem);

    // With null the picture stays as it is.
    void reloadAvatar(AvatarItemData* item);
    void reloadFrame(AvatarItemData* item);
    AvatarItemData* getAvatarData() const { return avatarLayer.data; }
    AvatarItemData* getFrameData() const { return frameLayer.data; }

private:
    struct Layer {
        const char* framePrefix;
        int z;
        RefPtr<AvatarItemData> data = {};
        // Made on first use and kept.
        Sprite* sprite = nullptr;
        UISpineAnimation* animation = nullptr;
    };

    void reload(Layer& layer, AvatarItemData* item, UISpineFileID (*fileOf)(int), float raise);

    Layer avatarLayer{"Avatar/Avatar", 0};
    Layer frameLayer{"Avatar/Frame", 1};
};

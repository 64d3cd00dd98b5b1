#pragma once

#include "data/player/profile/AvatarItemData.h"
#include "rewards/nodes/RewardNode.h"

// An avatar or a frame among the rewards. It has no amount.
class RewardAvatarNode : public RewardNode {
public:
    static RewardAvatarNode* create(AvatarItemData* item) { return make<RewardAvatarNode>(item); }
    using RewardNode::init;
    virtual bool init(AvatarItemData* newItem);

    AvatarItemData* getAvatarItem() const { return item; }

private:
    Node* getIconSprite() override;

    RefPtr<AvatarItemData> item;
};

#pragma once

#include "engine/scene/Node.h"

#include <string>

class Reward;
class ValentineOfferBoxConfig;

// A bubble over a card, anchored at its tip: what the gift box holds, or why something is locked.
class ValentineDetailBubble : public Node {
public:
    // While the avatar is locked it is shown too, with its frame.
    static ValentineDetailBubble* create(ValentineOfferBoxConfig* box, bool avatarLocked) {
        return make<ValentineDetailBubble>(box, avatarLocked);
    }
    static ValentineDetailBubble* createMessage(const std::string& message) {
        return make<ValentineDetailBubble>(message);
    }
    static ValentineDetailBubble* createLockHint();

    using Node::init;
    bool init(ValentineOfferBoxConfig* box, bool avatarLocked);
    bool init(const std::string& message);

private:
    // The tip is a share of the width.
    Node* loadCommon(const Size& size, float tip);
};

// One reward in the bubble.
class ValentineDetailRewardNode : public Node {
public:
    static ValentineDetailRewardNode* create(Reward* reward) { return make<ValentineDetailRewardNode>(reward); }
    using Node::init;
    bool init(Reward* reward);
};

#pragma once

#include "engine/scene/Node.h"
#include "prompts/EnvelopType.h"

// The plate in an envelope that names its coins.
class EnvelopRewardItem : public Node {
public:
    static EnvelopRewardItem* create(EnvelopType type, int amount) { return make<EnvelopRewardItem>(type, amount); }

    using Node::init;
    bool init(EnvelopType type, int amount);
    Vec2 getCoinSpriteWorldPos() const;

private:
    Node* coinSprite = nullptr;
};

#pragma once

#include "engine/scene/Node.h"

class LabelExt;
class RacePlayer;

// A racer's portrait at some scale. The player's own says so.
class RaceAvatarNode : public Node {
public:
    // Null without a racer.
    static RaceAvatarNode* create(const RacePlayer* racer, float scale) { return make<RaceAvatarNode>(racer, scale); }

    using Node::init;
    bool init(const RacePlayer* racer, float scale);

    void languageChanged();

private:
    LabelExt* youLabel = nullptr;
};

#pragma once

#include "engine/base/RefVector.h"
#include "engine/scene/Node.h"
#include "ui/words/Resources.h"

#include <vector>

class RaceChallengeRewardNode;
class Reward;

// Lists what a reward box holds. Its owner has the sheet "Common/RewardIcon", places it and pops it in and out.
class RaceChallengeBoxBubble : public Node {
public:
    // With the arrow on top it hangs below its box.
    static RaceChallengeBoxBubble* create(const RefVector<Reward>& rewards, bool arrowOnTop) {
        return make<RaceChallengeBoxBubble>(rewards, arrowOnTop);
    }
    using Node::init;
    bool init(const RefVector<Reward>& rewards, bool onTop);

    void setRewards(const RefVector<Reward>& rewards);

private:
    Resources resources;
    bool arrowOnTop = false;
    Node* background = nullptr;
    Node* arrow = nullptr;
    std::vector<RaceChallengeRewardNode*> cells;
};

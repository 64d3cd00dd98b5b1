#pragma once

#include "engine/scene/Node.h"

class Reward;

// One line of a holiday's pack: an icon, and beside it how many or how long.
class ChristmasGiftRewardNode : public Node {
public:
    // The ink, after the pack that it is written on.
    enum class ChristmasGiftRewardNodeType { Usual = 0, BlackFriday = 1, SecondChristmas = 2 };
    using Ink = ChristmasGiftRewardNodeType;

    // The amount begins so far to the right of the middle.
    static ChristmasGiftRewardNode* create(Reward* reward, float labelOffset, Ink ink = Ink::Usual) {
        return make<ChristmasGiftRewardNode>(reward, labelOffset, ink);
    }
    using Node::init;
    bool init(Reward* reward, float labelOffset, Ink ink);

private:
    void addIcon(const Reward* reward);
    void addMergeIcon(const Reward* reward);
};

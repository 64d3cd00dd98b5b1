#pragma once

#include "engine/scene/Node.h"

class Reward;

// Where the goods of the special offer are shown.
enum class SpecialOfferRewardType { Alert = 0, StoreCard = 1, PlayOnCard = 2 };

// The offer's coins: their amount on a heap.
class SpecialOfferCoin : public Node {
public:
    static SpecialOfferCoin* create(int coins) { return make<SpecialOfferCoin>(coins); }
    using Node::init;
    bool init(int coins);
};

// Any other of its rewards: an icon over how many, or how long.
class SpecialOfferRewardNode : public Node {
public:
    static SpecialOfferRewardNode* create(Reward* reward, SpecialOfferRewardType type) {
        return make<SpecialOfferRewardNode>(reward, type);
    }
    using Node::init;
    bool init(Reward* reward, SpecialOfferRewardType type);
};

// Lays all rewards out on the dialog's container or on a card.
void putSpecialOfferGoods(Node* parent, const RefVector<Reward>& rewards, SpecialOfferRewardType type);
// Of one of so many rewards that are no coins.
Vec2 getRewardPosition(SpecialOfferRewardType type, int index, int count);

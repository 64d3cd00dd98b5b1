#pragma once

#include "engine/render/Sprite.h"
#include "ui/words/Placing.h"

// What the gold pass's dialog and its two cards share. Whoever shows them has loaded their sheets.
enum class GoldPassLook { Alert = 0, StoreCard = 1, PlayOnCard = 2 };

// The badge that tells for how many days a pass pays.
class GoldPassTimeNode : public Sprite {
public:
    static GoldPassTimeNode* create(int days) { return make<GoldPassTimeNode>(days); }
    using Sprite::init;
    bool init(int days);
};

// A coin beside a number.
class GoldPassCoinNode : public Node {
public:
    using GoldPassCoinType = GoldPassLook;

    static GoldPassCoinNode* create(int coins, GoldPassCoinType type) { return make<GoldPassCoinNode>(coins, type); }
    using Node::init;
    bool init(int coins, GoldPassCoinType type);
};

// The note that tells how many days are left.
class GoldPassRemainNode : public Sprite {
public:
    using GoldPassRemainType = GoldPassLook;

    static GoldPassRemainNode* create(int days, bool claimedToday, GoldPassRemainType type) {
        return make<GoldPassRemainNode>(days, claimedToday, type);
    }
    // That of the player's pass; null when no day is left.
    static GoldPassRemainNode* createIfRunning(GoldPassRemainType type);
    using Sprite::init;
    bool init(int days, bool claimedToday, GoldPassRemainType type);
};

// What a pass gives at once and what it gives daily, each a line over its coins.
struct GoldPassBenefits {
    Fit size;
    float outline;
    // Of the first; the second stands a step lower.
    Spot lineAt;
    Vec2 coinsAt;
    float step;

    void putOn(Node* parent, GoldPassLook look) const;
};

#pragma once

#include "ui/words/Texts.h"

class Gleam;
class Reward;

// One thing that comes with playing on, on its tile: so many moves, or a booster.
class PlayOnRewardItem : public Node {
public:
    // Null without a reward.
    static PlayOnRewardItem* create(Reward* reward) { return make<PlayOnRewardItem>(reward); }

    PlayOnRewardItem();
    ~PlayOnRewardItem() override;

    using Node::init;
    bool init(Reward* shown);

    Reward* getReward() const { return reward; }
    bool showsMoves() const { return countLabel != nullptr; }
    Vec2 getWorldPosition() const { return toWorld(Vec2(getContentSize()) / 2); }

    // A tile with more moves appears in the window-sized layer and flies into this one, which has the given scale
    // there.
    void flyInExtraMoves(Node* layer, int extra, float scale, std::function<void()> landed);
    // Shows so many moves more. Tells how long that takes; 0 for a booster.
    float playAddAnim(int extra);

    void runShineAction();
    void runShineFadeOutAction();

private:
    RefPtr<Reward> reward;
    Sprite* background = nullptr;
    Digits* countLabel = nullptr;
    Gleam* gleam = nullptr;
};

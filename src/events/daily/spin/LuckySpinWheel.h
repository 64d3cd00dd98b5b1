#pragma once

#include "engine/scene/Node.h"

#include <array>
#include <functional>
#include <vector>

class Reward;
class Sprite;
class SpriteFrame;

// The wheel of eight rewards. It draws the winner first, and then turns so that this comes to rest under the pointer.
class LuckySpinWheel : public Node {
public:
    using Callback = std::function<void(Reward*)>;

    static LuckySpinWheel* create(Callback finished) { return make<LuckySpinWheel>(std::move(finished)); }
    LuckySpinWheel();
    ~LuckySpinWheel() override;
    using Node::init;
    bool init(Callback finished);

    // Whether any of its slots can be won; a timed booster cannot while the booster is locked.
    bool canSpin() const { return !getSlotsToWin().empty(); }
    // Ignored while it turns.
    void spin();
    bool isSpining() const { return spinning; }
    // Of the last draw. The jackpot's own reward is an empty one.
    bool rewardIsJackpot() const { return jackpot; }

private:
    void addBulbs();
    void addSlots();
    std::vector<int> getSlotsToWin() const;
    void calcTargetReward();
    void rotatePoint(float delta);
    void rotateBulbs(float delta);
    void lightBulbs();
    void stopRotate();

    Callback finishedCallback;
    Sprite* disc = nullptr;
    Sprite* pointer = nullptr;
    std::array<Sprite*, 12> bulbs{};
    RefPtr<SpriteFrame> litBulb;
    RefPtr<SpriteFrame> darkBulb;
    bool evenBulbsAreLit = true;

    bool spinning = false;
    bool jackpot = false;
    RefPtr<Reward> drawnReward;
    float startRotation = 0;
    int targetAngle = 0;
};

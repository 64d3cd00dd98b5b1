#pragma once

#include "engine/scene/Node.h"
#include "ui/words/Texts.h"

// The factor that a video would bring for a level's coins. It runs up and down like a roulette, lingering on the low
// values and hurrying through the high ones.
class CoinMultiplier : public Node {
public:
    static CoinMultiplier* create() { return make<CoinMultiplier>(); }
    bool init() override;

    int getCoefficient() const;
    // It goes on from where it has stopped.
    void start();
    void stop() { unschedule(&CoinMultiplier::tick); }

private:
    void tick(float delta);

    Digits* label = nullptr;
    std::size_t index = 0;
    float elapsed = 0;
};

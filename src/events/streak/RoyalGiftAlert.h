#pragma once

#include "events/streak/StreakGiftAlert.h"

// The royal win streak: a strip of five gifts, of which those reached stand open.
class RoyalGiftAlert : public StreakGiftAlert {
public:
    static RoyalGiftAlert* create() { return make<RoyalGiftAlert>(); }

    bool init() override;

private:
    void addGifts();
};

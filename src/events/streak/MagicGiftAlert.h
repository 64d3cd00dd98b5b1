#pragma once

#include "events/streak/StreakGiftAlert.h"

// The magic win streak: three hats, one for each stage.
class MagicGiftAlert : public StreakGiftAlert {
public:
    static MagicGiftAlert* create() { return make<MagicGiftAlert>(); }

    bool init() override;

private:
    void addLights();
    void addHats();
};

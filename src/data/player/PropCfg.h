#pragma once

#include "data/player/PropID.h"
#include "engine/base/Ref.h"

namespace quarn2d {
class QNDictionary;
}

// When a prop comes into the game, and what it costs.
class PropCfg : public Ref {
public:
    explicit PropCfg(const quarn2d::QNDictionary* dictionary);

    PropID getID() const { return id; }
    int getUnlockLevel() const { return unlockLevel; }
    // In coins, for three of them.
    int getPriceX3() const { return priceX3; }

private:
    PropID id;
    int unlockLevel;
    int priceX3;
};

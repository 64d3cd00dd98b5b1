#pragma once

#include "engine/base/Ref.h"

class ConfigRecord;

// A picture for the player's profile, or a frame for it.
class AvatarItemCfg : public Ref {
public:
    explicit AvatarItemCfg(const ConfigRecord& record);

    int getID() const { return id; }
    // Until an offer grants it.
    bool getIsLock() const { return locked; }
    bool isSpineAnimation() const { return animated; }

private:
    int id;
    bool locked;
    bool animated;
};

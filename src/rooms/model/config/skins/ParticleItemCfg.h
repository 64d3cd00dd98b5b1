#pragma once

#include "data/config/ConfigRecord.h"
#include "rooms/model/config/skins/ParticleSize.h"

class ParticleItemCfg;
using ParticleItemCfgs = RefMap<int, ParticleItemCfg>;

// A sparkle over a new skin, a slot or a finished room.
class ParticleItemCfg : public Ref {
public:
    // Those of a room's, a slot's or a skin's record.
    static ParticleItemCfgs readAll(ConfigRecord owner);

    explicit ParticleItemCfg(ConfigRecord record);

    int getID() const { return id; }
    ParticleSize getParticleSize() const { return size; }
    float getScale() const { return scale; }
    // In design units.
    const Vec2& getPosition() const { return position; }

private:
    int id;
    ParticleSize size;
    float scale;
    Vec2 position;
};

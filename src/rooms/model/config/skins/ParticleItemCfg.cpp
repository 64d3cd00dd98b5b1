/*
 * Reads the particle items of an owner's record into a map by their ids.
 */
#include "rooms/model/config/skins/ParticleItemCfg.h"

#include "ui/util/Fitted.h"

ParticleItemCfgs ParticleItemCfg::readAll(ConfigRecord owner) {
    return ConfigRecord::byID<ParticleItemCfg>(owner.elements("ParticleItems"));
}

// Without a record the size is Small, not the enum's zero value None.
ParticleItemCfg::ParticleItemCfg(ConfigRecord record)
    : id(record.integer("ID")),
      size(record ? record.kind<ParticleSize>("Size") : ParticleSize::Small),
      scale(record.number("Scale", 1)),
      position(fitted(record.parts("Pos").vec2())) {}

/*
 * Reads a skin with its items and particles, each in a map by id, and finds the lowest layer that
 * its items use.
 */
#include "rooms/model/config/skins/SkinCfg.h"

SkinCfg::SkinCfg(ConfigRecord record)
    : id(record.integer("ID")),
      videoPrice(record.integer("Video")),
      extraPrice(record.integer("Extra")),
      gift(record.flag("Gift")),
      particleDelay(record.number("PartDelay")),
      continuousDelay(record.number("ContDelay")),
      items(ConfigRecord::byID<SkinItemCfg>(record.elements("SkinItems"))),
      particles(ParticleItemCfg::readAll(record)) {
    // Stays null for a skin without this entry.
    if (auto* dictionary = record.record("Invocation")) invocation = makeRef<SkinInvocationCfg>(dictionary);
}

// The first item sets the value and lower ones replace it: z orders 5, 2, 7 give 2.
int SkinCfg::getMinZOrder() const {
    constexpr int kNone = -1;
    int lowest = kNone;
    for (const auto& [itemID, item] : items) {
        if (lowest == kNone || item->getZOrder() < lowest) lowest = item->getZOrder();
    }
    return lowest;
}

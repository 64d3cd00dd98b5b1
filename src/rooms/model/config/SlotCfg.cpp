/*
 * Reads a slot and sorts its skins into the old one, which stands there at first, and those on
 * offer. Lengths pass through fitted() on the way in, so users must not fit them again.
 */
#include "rooms/model/config/SlotCfg.h"

#include "ui/util/Fitted.h"

#include <algorithm>

SlotCfg::SlotCfg(ConfigRecord record)
    : id(record.integer("ID")),
      preIDs(record.parts("PreIDs").ints()),
      price(record.integer("Price")),
      slotType(record.integer("TypeID")),
      followID(record.integer("Follow")),
      followDelay(record.number("FollowDelay")),
      selectorY(fitted(record.number("SelectorY"))),
      position(fitted(record.parts("Pos").vec2())),
      particles(ParticleItemCfg::readAll(record)) {
    readSkins(record);
    if (record.hasText("MapDisplay")) mapDisplay = makeRef<SlotMapDisplayCfg>(record.text("MapDisplay"));
}

void SlotCfg::readSkins(ConfigRecord record) {
    for (ConfigRecord skinRecord : record.records("Skins")) {
        auto skin = makeRef<SkinCfg>(skinRecord);
        // Only the first skin with the old id is set apart; the others are offered.
        if (skin->getID() == SkinCfg::kOldSkinID && !oldSkin) {
            oldSkin = skin;
        } else {
            skins.set(skin->getID(), skin);
            newSkinOrder.push_back(skin->getID());
        }
    }
    // Ids 3, 1, 2 are offered as 1, 2, 3, but a SkinSort of 2, 3, 1 replaces that order entirely.
    // It is not checked against the skins read.
    std::ranges::sort(newSkinOrder);
    if (auto order = record.parts("SkinSort").ints(); !order.empty()) newSkinOrder = order;
}

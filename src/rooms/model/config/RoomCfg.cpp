/*
 * Reads a whole room from its record: slots and particles go into maps by id, and the story scenes
 * fall back to DialogScene::None.
 */
#include "rooms/model/config/RoomCfg.h"

RoomCfg::RoomCfg(int roomID, ConfigRecord record)
    : id(roomID),
      slots(ConfigRecord::byID<SlotCfg>(record.records("Slots"))),
      particleDelay(record.number("ParticleDelay")),
      particles(ParticleItemCfg::readAll(record)),
      unlockLevel(record.integer("Unlock")),
      beginDialog(record.kind("BeginID", DialogScene::None)),
      endDialog(record.kind("EndID", DialogScene::None)) {
    // These three stay null when the record has no such entry, so users of their getters must
    // check.
    if (auto* array = record.array("Rewards")) rewards = makeRef<RoomRewardCfg>(array);
    if (auto* array = record.array("PreStory")) preStory = makeRef<RoomPreCfg>(array);
    if (record.hasText("BeginDisplay")) beginDisplay = makeRef<RoomBeginDisplayCfg>(record.text("BeginDisplay"));
}

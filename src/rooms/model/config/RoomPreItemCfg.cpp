/*
 * Reads one item of the pre-story scene; unlike the positions of slots and skin items, this one is
 * not passed through fitted().
 */
#include "rooms/model/config/RoomPreItemCfg.h"

#include "rooms/model/config/DefScale.h"

RoomPreItemCfg::RoomPreItemCfg(ConfigRecord record)
    : id(record.integer("ID")),
      displayType(record.kind<ItemDisplayType>("D")),
      action(record.kind<PreStoryAction>("A")),
      finishTime(record.number("F")),
      position(record.number("X"), record.number("Y")),
      zOrder(record.integer("Z")),
      defScale(readDefScale(record, "Def")) {}

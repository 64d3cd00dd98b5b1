/*
 * Reads the id and both flags of an item from its record.
 */
#include "data/player/profile/AvatarItemCfg.h"

#include "data/config/ConfigRecord.h"

AvatarItemCfg::AvatarItemCfg(const ConfigRecord& record)
    : id(record.integer("ID")), locked(record.flag("Locked")), animated(record.flag("Animation")) {}

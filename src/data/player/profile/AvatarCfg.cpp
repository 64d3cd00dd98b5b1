/*
 * Turns the two configured arrays into lists of items and finds an item by its id.
 */
#include "data/player/profile/AvatarCfg.h"

#include "data/config/ConfigFile.h"
#include "data/config/ConfigRecord.h"

namespace {

// Runs to the end instead of stopping at the first match, so a later record overrides an earlier
// one with the same id.
AvatarItemCfg* lastWithID(const RefVector<AvatarItemCfg>& cfgs, int id) {
    AvatarItemCfg* found = nullptr;
    for (AvatarItemCfg* cfg : cfgs) {
        if (cfg->getID() == id) found = cfg;
    }
    return found;
}

}

AvatarCfg::AvatarCfg(const quarn2d::QNArray* avatars, const quarn2d::QNArray* frames)
    : avatars(recordsIn<AvatarItemCfg>(avatars)), frames(recordsIn<AvatarItemCfg>(frames)) {}

AvatarItemCfg* AvatarCfg::getAvatarItemCfg(int id) const { return lastWithID(avatars, id); }

AvatarItemCfg* AvatarCfg::getFrameItemCfg(int id) const { return lastWithID(frames, id); }

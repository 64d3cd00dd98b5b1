#pragma once

#include "data/player/profile/AvatarItemCfg.h"
#include "engine/base/RefVector.h"

namespace quarn2d {
class QNArray;
}

// All pictures and frames of the profile, in the order in which they are shown.
class AvatarCfg : public Ref {
public:
    AvatarCfg(const quarn2d::QNArray* avatars, const quarn2d::QNArray* frames);

    const RefVector<AvatarItemCfg>& getAvatarCfgs() const { return avatars; }
    const RefVector<AvatarItemCfg>& getFrameCfgs() const { return frames; }
    // The last one of that id, or null.
    AvatarItemCfg* getAvatarItemCfg(int id) const;
    AvatarItemCfg* getFrameItemCfg(int id) const;

private:
    RefVector<AvatarItemCfg> avatars;
    RefVector<AvatarItemCfg> frames;
};

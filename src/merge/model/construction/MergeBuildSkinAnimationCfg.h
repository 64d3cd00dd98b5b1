#pragma once

#include "engine/base/RefVector.h"
#include "merge/model/construction/MergeBuildExtraStepCfg.h"
#include "rooms/model/config/skins/SkinDisplayID.h"
#include "ui/animation/StorySpriteAction.h"

#include <map>
#include <vector>

namespace quarn2d {
class QNDictionary;
}

// How the pictures of a slot appear when it is built.
class MergeBuildSkinAnimationCfg : public Ref {
public:
    explicit MergeBuildSkinAnimationCfg(const quarn2d::QNDictionary* entry);

    SkinDisplayID getDisplayID() const { return displayID; }
    // The action of each item, and the order in which the items play theirs.
    const std::map<int, StorySpriteAction>& getSpriteActions() const { return actions; }
    const std::vector<int>& getSpriteActionIndex() const { return actionOrder; }
    const RefVector<MergeBuildExtraStepCfg>& getExtraStepCfgs() const { return extraSteps; }

private:
    SkinDisplayID displayID{};
    std::map<int, StorySpriteAction> actions;
    std::vector<int> actionOrder;
    RefVector<MergeBuildExtraStepCfg> extraSteps;
};

#pragma once

#include "data/config/ConfigRecord.h"
#include "engine/base/RefVector.h"
#include "rooms/model/config/ExtraStepCfg.h"
#include "rooms/model/config/skins/SkinDisplayID.h"
#include "ui/animation/StorySpriteAction.h"

#include <map>

// How a skin appears: which of its items move, in which order, and what else changes with it. Items go by their ids.
class SkinInvocationCfg : public Ref {
public:
    explicit SkinInvocationCfg(ConfigRecord record);

    SkinDisplayID getDisplayID() const { return displayID; }
    const std::map<int, StorySpriteAction>& getSpriteActions() const { return spriteActions; }
    // The order in which the items play their actions.
    const std::vector<int>& getSpriteActionIndex() const { return spriteActionIndex; }
    // For an item, the slot whose new skin it waits for.
    const std::map<int, int>& getLockActions() const { return lockActions; }
    // Shown only once the skin has appeared.
    const std::vector<int>& getCompleteSprites() const { return completeSprites; }
    const std::vector<int>& getIdleLoopSpines() const { return idleLoopSpines; }
    const RefVector<ExtraStepCfg>& getExtraStepCfgs() const { return extraSteps; }

    // Vanishes at once when another choice replaces it.
    bool isHideNewSkin() const { return hideNewSkin; }
    // Does so too, and is there at once when it replaces another choice.
    bool isDirectNewSkin() const { return directNewSkin; }
    bool isHideOrDirectNewSkin() const { return hideNewSkin || directNewSkin; }

private:
    SkinDisplayID displayID;
    std::map<int, StorySpriteAction> spriteActions;
    std::vector<int> spriteActionIndex;
    std::map<int, int> lockActions;
    std::vector<int> completeSprites;
    std::vector<int> idleLoopSpines;
    RefVector<ExtraStepCfg> extraSteps;
    bool hideNewSkin;
    bool directNewSkin;
};

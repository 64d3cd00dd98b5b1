#pragma once

#include "rooms/model/DialogScene.h"
#include "rooms/model/config/DialogStepCfg.h"

class MergeBuildMapDisplayCfg;

// A dialogue of the story. Its steps are numbered from 1.
class StoryDialogCfg : public Ref {
public:
    explicit StoryDialogCfg(ConfigRecord record);
    ~StoryDialogCfg() override;

    DialogScene getScene() const { return scene; }
    int getTotalStep() const { return static_cast<int>(steps.size()); }
    DialogStepCfg* getStepCfg(int stepNumber) const { return steps.get(stepNumber); }
    // Where the merge map moves before the dialogue, or null.
    MergeBuildMapDisplayCfg* getMapDisplayCfg() const { return mapDisplay; }

private:
    DialogScene scene;
    RefMap<int, DialogStepCfg> steps;
    RefPtr<MergeBuildMapDisplayCfg> mapDisplay;
};

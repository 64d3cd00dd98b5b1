#pragma once

#include "guide/model/LevelGuideCfg.h"

// How far the player has come in a level's tutorial. It starts again with every play of the level.
class LevelGuideData : public Ref {
public:
    explicit LevelGuideData(LevelGuideCfg* cfg) : cfg(cfg) {}

    int getLevelID() const { return cfg->getLevelID(); }
    // The number of steps done.
    int getCurrentStep() const { return currentStep; }
    LevelGuideStepCfg* getCurrentLevelGuideStepCfg() const { return cfg->stepAfter(currentStep); }
    GuideStepTrigger getNextStepTrigger() const { return cfg->triggerAfter(currentStep); }
    bool isComplete() const { return currentStep >= cfg->getTotalStep(); }
    void completeCurrentStep();
    void reset() { currentStep = 0; }

    bool girlTalkNeedAnim() const { return !isNextStep(GuideType::UseTool) && cfg->girlEntersAfter(currentStep); }
    bool girlTalkNeedHide() const { return cfg->girlMovesAfter(currentStep); }
    bool girlTalkNeedArrow() const { return isNextStep(GuideType::Talk) && cfg->stepAfter(currentStep + 1); }

private:
    bool isNextStep(GuideType type) const;

    RefPtr<LevelGuideCfg> cfg;
    int currentStep = 0;
};

#pragma once

#include "rooms/model/config/StoryDialogCfg.h"

// How far the player has read a dialogue that is on screen. It is never saved.
class StoryDialog : public Ref {
public:
    explicit StoryDialog(StoryDialogCfg* cfg) : cfg(cfg) {}

    DialogScene getDialogScene() const { return cfg->getScene(); }
    StoryDialogCfg* getDialogCfg() const { return cfg; }
    MergeBuildMapDisplayCfg* getMapDisplayCfg() const { return cfg->getMapDisplayCfg(); }

    // The number of lines read.
    int getCurrentStep() const { return currentStep; }
    DialogStepCfg* getCurrentDialogStepCfg() const { return cfg->getStepCfg(currentStep + 1); }
    void completeCurrentStep();
    bool isComplete() const { return currentStep >= cfg->getTotalStep(); }
    void reset() { currentStep = 0; }

    // Whether a further line follows the one shown.
    bool needShowArrow() const { return currentStep < cfg->getTotalStep() - 1; }
    int getCurrentGirlFeeling() const;
    bool isGirlFeelingChange() const;

private:
    RefPtr<StoryDialogCfg> cfg;
    int currentStep = 0;
};

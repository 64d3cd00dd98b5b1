/*
 * Steps through a dialogue line by line and reports the girl's feeling.
 */
#include "rooms/model/StoryDialog.h"

void StoryDialog::completeCurrentStep() {
    if (!isComplete()) ++currentStep;
}

int StoryDialog::getCurrentGirlFeeling() const {
    DialogStepCfg* step = getCurrentDialogStepCfg();
    return step ? step->getGirlFeeling() : DialogStepCfg::kDefaultFeeling;
}

bool StoryDialog::isGirlFeelingChange() const {
    // Steps count from 1: after two lines read, this is step 2 and the one shown is step 3.
    DialogStepCfg* previous = currentStep > 0 ? cfg->getStepCfg(currentStep) : nullptr;
    DialogStepCfg* step = getCurrentDialogStepCfg();
    return previous && step && previous->getGirlFeeling() != step->getGirlFeeling();
}

/*
 * Moves a level's count of finished steps on, stopping at the total, and tests the next step's
 * type.
 */
#include "guide/model/LevelGuideData.h"

void LevelGuideData::completeCurrentStep() {
    if (!isComplete()) ++currentStep;
}

bool LevelGuideData::isNextStep(GuideType type) const {
    LevelGuideStepCfg* next = getCurrentLevelGuideStepCfg();
    return next && next->getGuideType() == type;
}

#pragma once

#include "guide/model/RoomGuideStepCfg.h"

// The steps of a tutorial, numbered from 1, and what lies ahead when so many of them are done.
template <class Step> class GuideSteps : public Ref {
public:
    explicit GuideSteps(ConfigRecord record) : steps(ConfigRecord::byID<Step>(record.records("Ss"))) {}

    int getTotalStep() const { return static_cast<int>(steps.size()); }
    Step* getStepCfg(int id) const { return steps.get(id); }

    Step* stepAfter(int done) const { return getStepCfg(done + 1); }
    GuideStepTrigger triggerAfter(int done) const {
        return stepAfter(done) ? stepAfter(done)->getStepTrigger() : GuideStepTrigger::AtOnce;
    }
    bool girlMovesAfter(int done) const {
        return getStepCfg(done) && stepAfter(done) && getStepCfg(done)->getGirlPos() != stepAfter(done)->getGirlPos();
    }
    // She comes in anew when she has moved, or has left to wait for a trigger.
    bool girlEntersAfter(int done) const {
        return triggerAfter(done) != GuideStepTrigger::AtOnce || girlMovesAfter(done);
    }

protected:
    RefMap<int, Step> steps;
};

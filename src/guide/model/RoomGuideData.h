#pragma once

#include "framework/core/coding/QNCoding.h"
#include "guide/model/RoomGuideCfg.h"

// How far the player has come in a tutorial outside the levels. Only those that are shown once are saved.
class RoomGuideData : public quarn2d::QNCoding {
public:
    static constexpr const char* kCoderKeyGuideScene = "a";

    explicit RoomGuideData(RoomGuideCfg* cfg) : cfg(cfg) {}

    GuideScene getGuideScene() const { return cfg->getGuideScene(); }
    bool onlyGuideOnce() const;
    bool isLastStepNeedChangeScene() const { return cfg->isLastStepNeedChangeScene(); }

    // The number of steps done.
    int getCurrentStep() const { return currentStep; }
    bool isEmpty() const { return currentStep == 0; }
    bool isComplete() const { return currentStep >= cfg->getTotalStep(); }
    RoomGuideStepCfg* getCurrentRoomGuideStepCfg() const { return cfg->stepAfter(currentStep); }
    GuideType getCurrentGuideType() const;
    GuideType getPreStepGuideType() const;
    GuideStepTrigger getNextStepTrigger() const { return cfg->triggerAfter(currentStep); }
    bool girlTalkNeedAnim() const { return cfg->girlEntersAfter(currentStep); }
    bool girlTalkNeedHide() const { return cfg->girlMovesAfter(currentStep); }

    void completeCurrentStep();
    void completeGuideForce() { setStep(cfg->getTotalStep()); }
    // Of those shown once, only the level box's tutorial starts again.
    void reset();

    quarn2d::QNDictionary* encodeWithDictionary() const;
    void initWithDictionary(const quarn2d::QNDictionary* dictionary);
    void encodeWithCoder(quarn2d::QNCoder* coder) override;
    void initWithCoder(quarn2d::QNCoder* coder) override;

private:
    void setStep(int step);

    RefPtr<RoomGuideCfg> cfg;
    int currentStep = 0;
};

#pragma once

#include "guide/GuideBase.h"
#include "guide/model/GuideType.h"

#include <vector>

class GuideRoundMaskCfg;
class RoomGuideData;
class RoomGuideStepCfg;

// Runs a tutorial outside the levels. Its owner lends it what each step points at, and tells it what the player does.
class RoomGuideLayer : public GuideBase {
public:
    // Null without data.
    static RoomGuideLayer* create(RoomGuideData* data) { return make<RoomGuideLayer>(data); }

    RoomGuideLayer();
    ~RoomGuideLayer() override;
    using GuideBase::init;
    bool init(RoomGuideData* data);

    // Before a step is laid out: the moment for `setExtraNode`.
    std::function<void(RoomGuideStepCfg*)> stepChangeCallback;
    // A step is done or skipped. The node is the one that was lent for it, or null.
    std::function<void(RoomGuideStepCfg*, Node*)> stepCompleteCallback;

    RoomGuideData* getRoomGuideData() const { return guideData; }
    // As its button does.
    void skip() { skipAction(); }
    void dismiss() override;

    // The room's design takes the touches while it is open.
    void onDesignDidShow() { designShowing = true; }
    void onDesignWillClose() { designShowing = false; }
    // These wake a tutorial whose next step waits for them.
    void onDesignClose() { wakeAt(GuideStepTrigger::DesignClosed); }
    void onBuildComplete() { wakeAt(GuideStepTrigger::SlotBuilt); }

    // Each counts only for the step that asks for it.
    void onBoosterSelect() { operate(GuideType::SelectBooster); }
    void onBuildIconClick();
    void onBuildItemShow() { operate(GuideType::PressBuildIcon); }
    void onBuildItemClick();
    void onSkinSelectorShow() { operate(GuideType::OpenSkinSelector); }
    void onSkinPreviewChanged();
    void onSkinSelectorSelect();
    void onLevelBeginClick() { operate(GuideType::PressPlay); }
    void onGardenClick() { completeAtOnce(GuideType::PressGarden); }
    void onCastleClick() { operate(GuideType::PressCastle); }
    void onMainBubbleClick() { operate(GuideType::PressMainBubble); }

    bool onTouchBegan(Touch* touch, Event* event) override;
    void onTouchEnded(Touch* touch, Event* event) override;

protected:
    bool asksFor(GuideType type) const;
    // If the step is of that type, it is complete once the guide has spoken, or whether or not she has.
    void operate(GuideType type);
    // Tells whether it was.
    bool completeAtOnce(GuideType type);

    GuideStepTrigger getNextStepTrigger() const override;
    void updateCurrentStep() override;
    // Whoever began on another home screen has been led to Play there, so the tutorial ends before that step.
    virtual bool hasPlayedBefore() const;
    virtual void checkSkip();
    // In the window.
    virtual Vec2 getRoundMaskPos(const GuideRoundMaskCfg* mask) const;
    virtual float getRoundMaskScale(const GuideRoundMaskCfg* mask) const;
    // A hole in the shape of a tile of the merge map.
    void addSlopeMask(const Vec2& position, float scale);

    // The step's talk.
    virtual void currentStepPart2();
    virtual std::string getStepPart2Key() const;
    void showGirlTalk(const std::string& words, float width, bool animated) override;
    void onGirlTalkOver() override;

    void stepComplete() override;
    void didDismissCurrentStep() override;
    void skipAction() override;
    void didDismiss() override;

    RefPtr<RoomGuideData> guideData;
    // Null between steps.
    RefPtr<RoomGuideStepCfg> currentStep;

private:
    void showRoundMask(const GuideRoundMaskCfg* mask);
    void pointAtSkins(const GuideRoundMaskCfg* mask);
    void pointAt(const Vec2& position, const GuideRoundMaskCfg* mask, float nearer = 0);
    void removeExtraArrows();
    void handBackExtraNode();
    // The overlay then stays until the scene goes.
    bool endsWithScene() const;

    bool designShowing = false;
    std::vector<Node*> extraArrows;
};

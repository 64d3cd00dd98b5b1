#pragma once

#include "guide/GuideBase.h"
#include "puzzle/model/board/TilePos.h"

#include <optional>

class GuideRoundMaskCfg;
class IGoalLayerDelegate;
class LevelGuideData;
class LevelGuideStepCfg;
class TilePageLayer;
enum class GuideType : int;

// The tutorial of a level: lights the cells of each step, lets touches through to those alone, and hears from board and
// tool bar what the player has done.
class LevelGuideLayer : public GuideBase {
public:
    // Null without data.
    static LevelGuideLayer* create(LevelGuideData* data);
    LevelGuideLayer();
    ~LevelGuideLayer() override;

    using GuideBase::init;
    bool init(LevelGuideData* data);
    void setTilePageLayer(TilePageLayer* layer);
    void setGoalDelegate(IGoalLayerDelegate* delegate) { goalDelegate = delegate; }
    LevelGuideData* getLevelGuideData() const { return guideData; }

    // At once, whatever it shows or waits for, since what it talks about has gone.
    void end() { didDismiss(); }

    // Before a step is laid out.
    std::function<void(LevelGuideStepCfg*)> stepChangeCallback;
    // A step is done or skipped. The node is the one that was lifted for it, or null.
    std::function<void(LevelGuideStepCfg*, Node*)> stepCompleteCallback;
    std::function<void()> toolUseCallback;

    void onElementExchange(TilePos first, TilePos second);
    void onDoubleTouchBomb(TilePos cell);
    void onToolSelect();
    void onToolUse();
    // In every frame in which the board rests and nothing flies to the goals.
    void onCollectComplete() { wakeAt(GuideStepTrigger::CollectFinished); }

    void cleanup() override;
    bool onTouchBegan(Touch* touch, Event* event) override;
    void onTouchMoved(Touch* touch, Event* event) override;
    void onTouchEnded(Touch* touch, Event* event) override;

protected:
    virtual void checkSkip();
    virtual std::string getGirlTalkString() const;

    RefPtr<TilePageLayer> tilePageLayer;

private:
    GuideStepTrigger getNextStepTrigger() const override;
    void updateCurrentStep() override;
    void showRoundMask(const GuideRoundMaskCfg& mask);
    void currentStepPart2();
    void showHand();
    void showTalk();
    void onGirlTalkOver() override;
    void stepComplete() override;
    void didDismissCurrentStep() override;
    void skipAction() override;
    void didDismiss() override;
    void handBackExtraNode();
    bool asksFor(GuideType type) const;
    // Whether a tool is to be used in a window that the player has left. Such a step cannot be skipped.
    bool isOutOfReach() const;

    std::vector<TilePos> getLitCells() const;
    void addTileStencils(const std::vector<TilePos>& cells);
    void addCorner(TilePos cell, int quarterTurns);
    Vec2 getRoundMaskPos(const GuideRoundMaskCfg& mask) const;
    // In the window.
    Vec2 placeOf(TilePos cell) const;
    float getCellSide() const;
    float getBoardScale() const;

    RefPtr<LevelGuideData> guideData;
    RefPtr<LevelGuideStepCfg> currentStep;
    IGoalLayerDelegate* goalDelegate = nullptr;
    // The block in which the step's first touch began, where that one takes no second.
    std::optional<Rect> firstBlock;
};

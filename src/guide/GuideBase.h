#pragma once

#include "framework/presentation/dialogs/QNLayerBase.h"
#include "guide/model/GuideMaskPos.h"
#include "guide/model/GuideType.h"
#include "ui/words/Resources.h"

#include <functional>
#include <vector>

class ColorLayer;
class GuideGirlTalk;
class MainSpriteItem;
class Menu;
class Sprite;

// The layer on which every tutorial is drawn: darkness with holes, a hand, an arrow, the guide's words and a button to
// skip it all. It takes every touch but those in its blocks. A step is complete when the guide has spoken and the
// player has acted, in either order; what a step shows, and what the player has to do, is the subclass's.
//
// Places and sizes are design units of the window. Requests to show or dismiss are ignored while it fades.
class GuideBase : public quarn2d::QNLayerBase {
public:
    static constexpr int kTalkFinishActionTag = 2001;
    static constexpr int kCurStepActionTag = 2002;
    static constexpr int kGirlReadyTalkActionTag = 2003;

    // Just before it removes itself.
    std::function<void(GuideBase*)> dismissCallback;

    // Loads its pictures, too.
    bool init() override;
    virtual void showInNode(Node* parent);
    virtual void dismiss();
    // Something has happened. A tutorial that sleeps until then shows its next step.
    void wakeAt(GuideStepTrigger trigger);
    bool sleepsUntil(GuideStepTrigger trigger) const { return asleep && getNextStepTrigger() == trigger; }
    bool isDismissing() const { return dismissing; }
    // While no step is on screen.
    bool isSleep() const { return asleep; }
    // The last step has gone or is going, and the next one is not coming yet.
    bool isBetweenSteps() const { return dismissing || (asleep && !showingStep); }
    bool getIsSkipped() const { return skipped; }

    // Lifts a part of the screen above the darkness, where a button can still be pressed. Its owner takes it back at
    // the end of the step. There is one at a time.
    virtual void setExtraNode(Node* node, bool isMenuItem);

    void enableTouch() { listenToTouches(true); }
    void disableTouch() { ignoreTouches(); }
    bool onTouchBegan(Touch* touch, Event*) override { return !isTouchInBlock(touch); }
    void onTouchEnded(Touch*, Event*) override { finishGirlTalk(); }
    void onTouchCancelled(Touch* touch, Event* event) override { onTouchEnded(touch, event); }
    bool onKeyBackAction() override { return true; }

protected:
    virtual GuideStepTrigger getNextStepTrigger() const = 0;
    virtual void showCurrentStep();
    // Lays the step out.
    virtual void updateCurrentStep() {}
    virtual void didShowCurrentStep();
    virtual void stepComplete();
    // Leaves it asleep.
    virtual void dismissCurrentStep();
    virtual void didDismissCurrentStep();
    virtual void didDismiss();
    virtual void skipAction();
    // In the upper right corner.
    void placeSkipButton(float scale);
    bool isFading() const { return showingStep || dismissing; }

    virtual void showGirlTalk(const std::string& text, float width, bool animated);
    void placeGirlTalk(GuideGirlPos side);
    // Cuts the typing short.
    void finishGirlTalk();
    virtual void onGirlTalkOver() { talkStandsFor(0.8f); }
    // The talk counts as finished after so many seconds.
    void talkStandsFor(float seconds);
    virtual void talkCompelte();
    virtual void operateComplete();

    // Touches that begin in a block reach the screen below. The position is its middle.
    void addBlock(const Vec2& position, const Size& size);
    void clearAllBlock() { touchBlocks.clear(); }
    bool isTouchInBlock(const Touch* touch) const { return getBlockAt(touch) != nullptr; }
    const Rect* getBlockAt(const Touch* touch) const;
    // A hole with square corners, and one whose shape is given in fractions of its size.
    void addHole(const Vec2& position, const Size& size);
    void addRoundMask(const Vec2& position, const Size& size, GuideMaskType type, float length, float radius,
                      float interim);
    virtual void clearAllStencil();

    void showHandMove(const Vec2& from, const Vec2& to);
    void showHandClick(const Vec2& at);
    void showHandDoubleClick(const Vec2& at);
    void hideHand();
    // It points at the position from above, turned clockwise around it by the rotation.
    void showArrow(const Vec2& position, float rotation, float distance, float amplitude, float speed);
    void hideArrow();

    Resources resources;
    // Holds all that is drawn, and fades it.
    Node* root = nullptr;
    ColorLayer* darkLayer = nullptr;
    Node* stencil = nullptr;
    Menu* skipMenu = nullptr;
    MainSpriteItem* skipButton = nullptr;
    // Each is made on first use.
    GuideGirlTalk* girlTalk = nullptr;
    Sprite* hand = nullptr;
    Sprite* arrow = nullptr;
    Menu* extraMenu = nullptr;
    Node* extraHolder = nullptr;
    RefPtr<Node> extraNode;

    std::vector<Rect> touchBlocks;
    std::vector<Node*> roundMasks;
    bool showingStep = false;
    bool dismissing = false;
    bool asleep = true;
    bool talkFinished = false;
    bool operated = false;
    bool skipped = false;

private:
    void addSkipButton();
    void fadeAway(void (GuideBase::*done)());
    Sprite* getHand();
    float getGirlTalkInset() const;
};

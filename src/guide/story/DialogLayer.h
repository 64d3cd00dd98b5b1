#pragma once

#include "framework/presentation/dialogs/QNLayerBase.h"
#include "ui/words/Resources.h"

#include <functional>

class DialogStepCfg;
class LabelAnimated;
class MainSpriteItem;
class Sprite;
class StoryDialog;

// Plays a dialogue of the story from its first line, between two black bars. A tap finishes the line that is being
// typed, or goes on to the next. Whoever shows it remembers that it was heard.
class DialogLayer : public quarn2d::QNLayerBase {
public:
    using Callback = std::function<void(DialogLayer*)>;

    // Null without a dialogue.
    static DialogLayer* create(StoryDialog* dialog) { return make<DialogLayer>(dialog); }

    DialogLayer();
    ~DialogLayer() override;
    using QNLayerBase::init;
    bool init(StoryDialog* dialog);

    Callback willShowCallback;
    Callback willDismissCallback;
    Callback didShowCallback;
    Callback didDismissCallback;

    StoryDialog* getStoryDialog() const { return storyDialog; }

    // Both are ignored while it comes or goes.
    void showInNode(Node* parent);
    void dismiss();

    bool onTouchBegan(Touch*, Event*) override { return true; }
    void onTouchEnded(Touch* touch, Event* event) override;
    void onTouchCancelled(Touch* touch, Event* event) override { onTouchEnded(touch, event); }
    bool onKeyBackAction() override { return true; }

private:
    Node* addBar(float height, const Vec2& edge);
    void addSkipButton();
    void addBox();
    void didShow();
    void didDismiss();

    void updateCurrentStep();
    void updateGirlFeeling();
    void updateGirlSprite();
    void girlTalk(const DialogStepCfg* line);
    void didGirlTalk();
    // How much narrower than the box its text is.
    float getGirlTalkEdge(const DialogStepCfg* line) const;

    Resources resources;
    RefPtr<StoryDialog> storyDialog;
    Node* root = nullptr;
    Node* topBar = nullptr;
    Node* bottomBar = nullptr;
    MainSpriteItem* skipItem = nullptr;
    Sprite* portrait = nullptr;
    Node* box = nullptr;
    Node* namePlate = nullptr;
    LabelAnimated* talk = nullptr;
    Node* arrow = nullptr;
    bool showing = false;
    bool dismissing = false;
    bool lineFinished = false;
};

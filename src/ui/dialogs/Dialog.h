#pragma once

#include "framework/presentation/dialogs/QNAlertBase.h"
#include "ui/dialogs/Frame.h"
#include "ui/words/Buttons.h"
#include "ui/words/Resources.h"

// The base of the game's dialogs: the framework's, shaped by a Frame. AlertTouchBase adds the tap outside, AlertBase
// the title and the close button. docs/screens.md shows how one is written.
class Dialog : public quarn2d::QNAlertBase {
public:
    // Both are ignored while the dialog moves. Subclasses add to them in `playEntrance` and `playExit`.
    using QNAlertBase::dismiss;
    using QNAlertBase::showInNode;
    void showInNode(Node* parent, Animation style) override;
    void dismiss(Animation style) override;
    void didShow() override;

    // The player wants to leave. Here nothing happens; most dialogs answer with `leave`.
    virtual void close() {}
    bool onKeyBackAction() override;
    bool isMoving() const { return isShowing() || isDismissing(); }
    // Takes the dialog out of the player's hands, as for the time of a video, and gives it back. Until then touches and
    // the back key end in it, and do nothing.
    void lock(bool locked);
    bool isLocked() const { return cover; }

    virtual std::string getBGFrameName() const { return look.background.file ? look.background.file : ""; }
    Node* getBGNode() override;
    void unloadResources() override { resources.unload(); }
    int alertZorder() override { return look.zOrder; }
    float alertShadowOpacity() override { return look.shadow; }
    float alertContainerScale() override { return look.scale ? look.scale() : 1; }
    Vec2 alertOffset() override { return fitted(look.offset.value_or(Vec2())); }

protected:
    // Takes the place of the base's `init`, and calls `loadResources` first.
    bool initFrame(const Frame& shell);

    // Into the dialog's menu. The picture files of frame and buttons go with the dialog, like all in `resources`.
    MainSpriteItem* addButton(const Button& button, ButtonAction action);
    MainSpriteItem* addButton(Node* face, const Spot& at, ButtonAction action);
    // One that plays the button sound and calls `close`.
    MainSpriteItem* addCloseButton(const Button& button);

    // What the dialog moves or starts itself, each time that it begins to come and to go.
    virtual void playEntrance() {}
    virtual void playExit() {}

    // Goes back to the dialog that has pushed this one. Without one it is dismissed, and the home screen's buttons may
    // be called back before or after that. Nothing happens while it moves.
    enum class Bar { Untouched, ShownBefore, ShownAfter };
    void leave(Bar bar = Bar::Untouched);

    float alertEntranceTime(float usual) override { return look.shownAfter > 0 ? look.shownAfter : usual; }

    // Until `initFrame`, that of a dialog that does nothing of its own accord.
    Frame look{.closeButton = {.onlyDismisses = true}, .silent = true};
    Resources resources;

private:
    void beginOwnEntrance(Node* parent);
    void beginOwnExit();
    void fadeShadow(const Frame::Passage& passage, float opacity);

    // Only while it is locked.
    Node* cover = nullptr;
};

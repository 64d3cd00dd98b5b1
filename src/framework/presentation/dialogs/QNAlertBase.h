#pragma once

#include "engine/controls/Menu.h"
#include "engine/render/ColorLayer.h"
#include "framework/presentation/dialogs/QNLayerBase.h"
#include "framework/presentation/dialogs/QNResLayer.h"

#include <functional>

namespace quarn2d {

// The base of every dialog: a layer over the whole window that keeps touches from all below it, with a dimming shadow
// and, in its middle, a container for the dialog's content and buttons.
//
//     auto* dialog = QuitDialog::create();
//     dialog->didCloseCallback = [this](QNAlertBase*) { resumeGame(); };
//     dialog->showInNode(scene, QNAlertBase::Animation::Pop);
//
// While it comes or goes its buttons are off, and further requests to show, dismiss, push or pop it are ignored.
//
// A dialog can push another one, which takes its place. When that one is popped, the first comes back; when it is
// dismissed, both are closed.
//
// A subclass loads its sheets in `loadResources`, which its `init` calls before that of this class; then it fills the
// container and the menu.
class QNAlertBase : public QNLayerBase, public QNResLayer {
public:
    // How a dialog comes and goes: at once, with a pop, through the top of the window, or through one of its sides.
    enum class Animation : int { None = 0, Pop = 1, Drop = 2, Left = 3, Right = 4 };
    using Callback = std::function<void(QNAlertBase*)>;

    static QNAlertBase* create() { return make<QNAlertBase>(); }
    bool init() override;

    // For the opener to set. Closed means for good, not just hidden by a pushed dialog.
    Callback willShowCallback;
    Callback willDismissCallback;
    Callback didShowCallback;
    Callback didDismissCallback;
    Callback didCloseCallback;

    // Without a style, that of `setAnimation`.
    virtual void showInNode(Node* parent);
    virtual void showInNode(Node* parent, Animation style);
    virtual void dismiss();
    virtual void dismiss(Animation style);
    virtual void pushAlert(QNAlertBase* child);
    virtual void pushAlert(QNAlertBase* child, Animation childIn, Animation selfOut);
    // Only dismisses a dialog that nobody has pushed.
    virtual void popAlert();
    virtual void popAlert(Animation parentIn, Animation selfOut);

    virtual void setAnimation(Animation style) { animation = style; }
    // The dialog that has pushed this one. It lives as long as it can come back.
    virtual QNAlertBase* getParentAlert() const { return parentAlert; }
    virtual void setParentAlert(QNAlertBase* alert) { parentAlert = alert; }
    virtual bool isShowing() const { return showing; }
    virtual bool isDismissing() const { return dismissing; }

    // What shapes a dialog. The background gives the container its size; there need not be one.
    virtual Node* getBGNode() { return nullptr; }
    void loadResources() override {}
    void unloadResources() override {}
    virtual int alertZorder() { return 2000; }
    virtual int alertTag() { return 2000; }
    virtual float alertShadowOpacity() { return 0.7f; }
    virtual float alertContainerScale() { return 1; }
    // Of the container, from the middle of the window.
    virtual Vec2 alertOffset() { return {}; }

    // The end of the exit and of the entrance, for subclasses to extend or, with an animation of their own, to call.
    virtual void didDismiss();
    virtual void didShow();
    virtual void didClose();

    virtual void enableTouch();
    virtual void disableTouch();
    bool onTouchBegan(Touch* touch, Event* event) override;
    void onKeyReleased(KeyCode code, Event* event) override;

protected:
    // Into the scene, above what lies there.
    void takePlaceIn(Node* parent);
    // The first steps of every entrance and exit: switch the buttons off and tell the opener.
    void willShow();
    void willDismiss();
    // How long after the start of an animated entrance the dialog counts as shown.
    virtual float alertEntranceTime(float usual) { return usual; }

    RefPtr<ColorLayer> shadowLayer;
    RefPtr<Node> container;
    RefPtr<Node> bgNode;
    RefPtr<Menu> menu;
    Animation animation = Animation::None;
    bool showing = false;
    bool dismissing = false;
    bool swallowTouches = true;
    // Out of the scene, but waiting to come back.
    bool hiddenByPush = false;
    bool menuWasEnabled = true;

private:
    std::uint8_t shadowOpacity() { return static_cast<std::uint8_t>(alertShadowOpacity() * 255); }

    RefPtr<QNAlertBase> parentAlert;
};

}

#pragma once

#include "framework/presentation/dialogs/QNLayerBase.h"

class ColorLayer;

// The page of help that a dialog lays over itself: a dark shade and, on it, content with an entrance of its own. Once
// that is over, any tap closes the page. The dialog keeps it and shows it again.
class HelpOverlay : public quarn2d::QNLayerBase {
public:
    // Both are ignored while it comes or goes.
    void show();
    void dismiss();
    // For the dialog's back key: dismisses a page that is there to be seen, and tells whether there is one.
    static bool takesBackKey(HelpOverlay* page);

    bool onTouchBegan(Touch*, Event*) override { return true; }
    void onTouchEnded(Touch*, Event*) override { dismiss(); }

protected:
    struct Manner {
        // How long the entrance lasts.
        float readyAfter = 1;
        // Of the content at every showing.
        float scale = 1;
        // Otherwise the content only fades.
        bool shrinksAway = false;
    };
    bool initOverlay(const Manner& value);

    virtual void playEntrance() = 0;
    // For what stands outside the content.
    virtual void playExit() {}

    // Of the window's size.
    Node* content = nullptr;

private:
    void didShow() { showing = false; }
    void didDismiss();

    Manner manner;
    ColorLayer* shade = nullptr;
    bool showing = false;
    bool dismissing = false;
};

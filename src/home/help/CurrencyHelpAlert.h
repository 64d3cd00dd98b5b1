#pragma once

#include "ui/animation/UISpineAnimationID.h"
#include "ui/dialogs/Dialog.h"

#include <array>

class UISpineAnimation;

// A page that tells in three steps how a currency is earned. Any tap closes it and calls the home bar back.
class CurrencyHelpAlert : public Dialog {
public:
    struct Page {
        struct Step {
            const char* key;
            Vec2 at;
        };

        UISpineFileID illustration;
        UISpineAnimationID entrance;
        const char* title = nullptr;
        // Of the picture that says "complete", and of the call to go and play.
        float pictureY;
        float goY;
        std::array<Step, 3> steps;
    };

    void close() override { dismiss(); }
    void onTouchEnded(Touch*, Event*) override { dismiss(); }
    using Dialog::dismiss;
    void dismiss(Animation style) override;

protected:
    bool initPage(const Page& page);

private:
    void playEntrance() override;
    void playExit() override;

    UISpineAnimation* helpAnimation = nullptr;
    UISpineAnimationID entrance{};
    Node* titleLabel = nullptr;
    Node* pictureSprite = nullptr;
    std::vector<Node*> stepLabels;
    Node* goLabel = nullptr;
    Node* tapLabel = nullptr;
};

#pragma once

#include "ui/animation/UISpineAnimationID.h"
#include "ui/dialogs/AlertTouchBase.h"

#include <array>

class UISpineAnimation;

// A page of help over the merge map: a picture in three steps with a text under each. Any tap closes it.
class MergeHelpAlert : public AlertTouchBase {
public:
    static constexpr int kSteps = 3;
    struct Step {
        const char* key;
        Fit x;
        Fit size;
        Fit wrap;
    };
    struct Page {
        UISpineFileID illustration;
        UISpineAnimationID entrance;
        const char* title;
        Step steps[kSteps];
    };

    void close() override { leave(Bar::ShownAfter); }
    bool onTouchBegan(Touch*, Event*) override { return true; }
    void onTouchEnded(Touch*, Event*) override { close(); }

protected:
    bool initPage(const Page& page);

private:
    void playEntrance() override;
    void playExit() override;

    // May be missing.
    UISpineAnimation* illustration = nullptr;
    UISpineAnimationID entrance{};
    Node* titleLabel = nullptr;
    std::array<Node*, kSteps> stepLabels{};
    Node* tapLabel = nullptr;
};

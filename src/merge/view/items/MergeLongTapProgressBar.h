#pragma once

#include "engine/scene/Node.h"

class ProgressTimer;

// The arrow that grows out of an item under a resting finger, and fills until the item's tip opens.
class MergeLongTapProgressBar : public Node {
public:
    static constexpr float kDurationShow = 0.55f;
    static constexpr float kDurationToActive = 0.6f;

    static MergeLongTapProgressBar* create() { return make<MergeLongTapProgressBar>(); }
    bool init() override;

    void show();
    void dismiss();
    void updateProgress(float percent);

private:
    Node* arrow = nullptr;
    ProgressTimer* fill = nullptr;
};

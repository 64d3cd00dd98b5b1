#pragma once

#include "engine/scene/Node.h"

class LoadingBar;
namespace quarn2d {
class QNLabelSpriteFrame;
}

// A bar with a count such as 7/20, which runs up to the heal experience that has arrived.
class MergeHealGauge : public Node {
public:
    // Points a second.
    static constexpr float kUpdateSpeed = 10;

    // In the lengths of the layout.
    struct Look {
        const char* picture;
        Rect middle;
        Size size;
        // The bar's round end, which is there before anything is counted.
        float cap;
        float countY;
        float countSpacing;
    };

    static MergeHealGauge* create(const Look& look, int shown, int most) {
        return make<MergeHealGauge>(look, shown, most);
    }
    using Node::init;
    bool init(const Look& look, int shown, int most);

    std::function<void()> arrivedCallback;

    void countTo(int value);
    bool isCounting() const { return isScheduled(&MergeHealGauge::count); }
    bool isHealed() const { return target >= maxHeal; }
    void hideBarIfEmpty();
    std::string getDisplayText() const;
    float getDisplayPercent() const;

private:
    void count(float delta);

    LoadingBar* bar = nullptr;
    quarn2d::QNLabelSpriteFrame* label = nullptr;
    float capShare = 0;
    float shownHeal = 0;
    int target = 0;
    int maxHeal = 0;
};

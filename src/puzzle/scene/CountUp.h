#pragma once

#include "engine/base/RefPtr.h"

#include <functional>

class UISpineAnimation;
namespace quarn2d {
class QNLabelSpriteFrame;
}

// Counts a number up step by step, each with a flash of light and the last with a bounce: new moves, new hammers. It is
// a member of whoever owns the label.
class CountUp {
public:
    CountUp();
    ~CountUp();

    // Beside the label, in its parent. False when the light's files are missing.
    bool showLight(quarn2d::QNLabelSpriteFrame* label, int zOrder);
    void run(quarn2d::QNLabelSpriteFrame* label, int from, int to, std::function<void()> done);

private:
    RefPtr<UISpineAnimation> light;
};

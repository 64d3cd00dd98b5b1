#pragma once

#include "engine/actions/IntervalAction.h"
#include "engine/base/Color.h"
#include "engine/base/Geometry.h"
#include "engine/render/ProgramState.h"

// A soft band of light that sweeps across a sprite once, as over a card that is turned in the hand. Meanwhile the
// sprite is drawn with a program of this action's own.
class QNShine : public IntervalAction {
public:
    // The colours stand at the three positions, from 0 to 1, along a diagonal of the node: the one that falls from the
    // upper left or the one that rises from the lower left. The light follows each pixel's alpha or, without that, the
    // strength that a fade-out leaves it.
    static QNShine* create(float duration, const Color4& color1, const Color4& color2, const Color4& color3,
                           const Vec3& gradientPositions, bool opacityEnable, bool risingDiagonal) {
        return makeWith<QNShine>(&QNShine::initWithColors, duration, color1, color2, color3, gradientPositions,
                                 opacityEnable, risingDiagonal);
    }

    ~QNShine() override;
    bool initWithColors(float duration, const Color4& newColor1, const Color4& newColor2, const Color4& newColor3,
                        const Vec3& positions, bool followsOpacity, bool rises);

    // A change shows from the next frame.
    const Color4& getColor1() const { return color1; }
    void setColor1(const Color4& color) { color1 = color; }
    const Color4& getColor2() const { return color2; }
    void setColor2(const Color4& color) { color2 = color; }
    const Color4& getColor3() const { return color3; }
    void setColor3(const Color4& color) { color3 = color; }
    const Vec3& getGradientPositions() const { return gradientPositions; }
    void setGradientPositions(const Vec3& positions) { gradientPositions = positions; }

    void startWithTarget(Node* node) override;
    void update(float progress) override;
    void stop() override;

private:
    Color4 color1;
    Color4 color2;
    Color4 color3;
    Vec3 gradientPositions;
    bool opacityEnable = false;
    bool risingDiagonal = false;

    // The node's own, and the light's. That one stays for the next start, since building it takes a good part of a
    // frame.
    RefPtr<ProgramState> savedProgram;
    RefPtr<ProgramState> shineProgram;
    RefPtr<Ref> flag;
    Size targetSize;
};

/*
 * Keeps points in design units, scaled by the one setter in which the constructor and the other
 * setters end.
 */
#pragma once

#include "engine/base/Geometry.h"
#include "framework/presentation/layout/QNResValue.h"

namespace quarn2d {

// A point that is given and read like a QNResNumber.
class QNResVec2 : public QNResValue<QNResVec2, Vec2> {
public:
    static Vec2 createVec2Value(const Vec2& point, QNResolutionType type) { return QNResVec2(point, type).getVec2(); }

    QNResVec2() = default;
    QNResVec2(const Vec2& point, QNResolutionType type) { setVec2(point, type); }

    // Both coordinates are divided by the scale of the width, so the screen's height doesn't
    // stretch them: {540,960} for R1080x1920 is kept as {240,426.7}.
    void setVec2(const Vec2& point, QNResolutionType type) {
        set(point / QNResolutionManager::getFitContentScale(type), type);
    }
    void setVec2(float x, float y, QNResolutionType type) { setVec2(Vec2(x, y), type); }
    void setPoint(const Vec2& point, QNResolutionType type) { setVec2(point, type); }

    const Vec2& getVec2() const { return get("WARNING: QNResVec2 can't find point for this resolution!"); }
    const Vec2& getPoint() const { return getVec2(); }
};

}

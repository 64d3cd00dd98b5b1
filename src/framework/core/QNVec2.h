#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/Ref.h"

#include <string>

namespace quarn2d {

// A point that can stand among counted objects.
class QNVec2 : public Ref {
public:
    // Takes what the constructors take.
    template <class... Args> static QNVec2* create(Args&&... args) {
        return makeValue<QNVec2>(std::forward<Args>(args)...);
    }

    QNVec2() = default;
    explicit QNVec2(const Vec2& point) : point(point) {}
    QNVec2(float x, float y) : point(x, y) {}
    // Reads "1.5,2"; what is missing is 0.
    explicit QNVec2(const std::string& text);

    const Vec2& getVec2() const { return point; }
    const Vec2& getPoint() const { return point; }
    void setVec2(const Vec2& newPoint) { point = newPoint; }
    void setVec2(float x, float y) { point = {x, y}; }
    void setPoint(const Vec2& newPoint) { point = newPoint; }
    void setPoint(float x, float y) { point = {x, y}; }

private:
    Vec2 point;
};

}

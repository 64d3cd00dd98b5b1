#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/Ref.h"

namespace quarn2d {

// A rectangle that can stand among counted objects.
class QNRect : public Ref {
public:
    // Takes what the constructors take.
    template <class... Args> static QNRect* create(Args&&... args) {
        return makeValue<QNRect>(std::forward<Args>(args)...);
    }

    QNRect() = default;
    explicit QNRect(const Rect& rect) : rect(rect) {}

    const Rect& getRect() const { return rect; }
    void setRect(const Rect& newRect) { rect = newRect; }
    void setRect(float x, float y, float width, float height) { rect = {x, y, width, height}; }

private:
    Rect rect;
};

}

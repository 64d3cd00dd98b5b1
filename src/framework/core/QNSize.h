#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/Ref.h"

namespace quarn2d {

// A size that can stand among counted objects.
class QNSize : public Ref {
public:
    // Takes what the constructors take.
    template <class... Args> static QNSize* create(Args&&... args) {
        return makeValue<QNSize>(std::forward<Args>(args)...);
    }

    QNSize() = default;
    explicit QNSize(const Size& size) : size(size) {}
    QNSize(float width, float height) : size(width, height) {}

    const Size& getSize() const { return size; }
    void setSize(const Size& newSize) { size = newSize; }
    void setSize(float width, float height) { size = {width, height}; }

private:
    Size size;
};

}

/*
 * Divides a rectangle by the content scale of its class before storing it, so getRect only has to
 * pick among values that are in design units already.
 */
#pragma once

#include "engine/base/Geometry.h"
#include "framework/presentation/layout/QNDefValue.h"

namespace quarn2d {

// A rectangle given in the pixels of one or more definition classes, which reads in design units.
class QNDefRect : public QNDefValue<QNDefRect, Rect> {
public:
    // Returns a copy, because the reference from getRect points into the temporary.
    static Rect createRectValue(const Rect& rect, QNDefinitionType definition) {
        return QNDefRect(rect, definition).getRect();
    }

    QNDefRect() = default;
    QNDefRect(const Rect& rect, QNDefinitionType definition) { setRect(rect, definition); }

    // A width of 540 for D1080P is divided by 1080 / 480 = 2.25 and kept as 240.
    void setRect(const Rect& rect, QNDefinitionType definition) {
        set(rect / QNResolutionManager::getFitContentScale(definition), definition);
    }
    void setRect(float x, float y, float width, float height, QNDefinitionType definition) {
        setRect(Rect(x, y, width, height), definition);
    }

    const Rect& getRect() const { return get("WARNING: QNDefRect can't find rect for this definition!"); }
};

}

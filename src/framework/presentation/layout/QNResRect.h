/*
 * Converts a rectangle to design units by the content scale of its screen, then lets the base keep
 * the one whose shape is the device's own or the nearest to it.
 */
#pragma once

#include "engine/base/Geometry.h"
#include "framework/presentation/layout/QNResValue.h"

namespace quarn2d {

// A rectangle that is given and read like a QNResNumber.
class QNResRect : public QNResValue<QNResRect, Rect> {
public:
    // Returns a copy, because the reference from getRect ends with the temporary.
    static Rect createRectValue(const Rect& rect, QNResolutionType type) { return QNResRect(rect, type).getRect(); }

    QNResRect() = default;
    QNResRect(const Rect& rect, QNResolutionType type) { setRect(rect, type); }

    void setRect(const Rect& rect, QNResolutionType type) {
        set(rect / QNResolutionManager::getFitContentScale(type), type);
    }
    void setRect(float x, float y, float width, float height, QNResolutionType type) {
        setRect(Rect(x, y, width, height), type);
    }

    const Rect& getRect() const { return get("WARNING: QNResRect can't find rect for this resolution!"); }
};

}

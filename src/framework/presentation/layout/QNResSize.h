/*
 * Stores sizes in design units, so that those given for screens of different sharpness can stand
 * in for each other.
 */
#pragma once

#include "engine/base/Geometry.h"
#include "framework/presentation/layout/QNResValue.h"

namespace quarn2d {

// A size that is given and read like a QNResNumber.
class QNResSize : public QNResValue<QNResSize, Size> {
public:
    static Size createSizeValue(const Size& size, QNResolutionType type) { return QNResSize(size, type).getSize(); }

    QNResSize() = default;
    QNResSize(const Size& size, QNResolutionType type) { setSize(size, type); }

    // Both sides share the scale of the portrait width: 540x270 for R1080x1920 becomes 240x120.
    void setSize(const Size& size, QNResolutionType type) {
        set(size / QNResolutionManager::getFitContentScale(type), type);
    }

    const Size& getSize() const { return get("WARNING: QNResSize can't find size for this resolution!"); }
};

}

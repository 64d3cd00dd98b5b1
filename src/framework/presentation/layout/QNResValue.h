#pragma once

#include "framework/presentation/layout/QNFitValue.h"
#include "framework/presentation/layout/QNResolutionManager.h"

#include <cmath>
#include <utility>

namespace quarn2d {

// A layout value given for one or more screens, in their pixels. It reads in design units: the value for the device's
// own shape, or else that for the shape nearest to it. Of several for one shape the last one counts.
template <class Self, class T> class QNResValue : public QNFitValue<Self, T> {
protected:
    // The value is in design units already.
    void set(T value, QNResolutionType type) {
        QNResolutionType shape = QNResolutionManager::getFitResolutionType(type);
        QNResolutionType deviceShape = QNResolutionManager::sharedInstance()->getFitResolutionType();
        if (shape == deviceShape) {
            this->setExact(std::move(value));
        } else if (!this->isFallbackSet() || distance(shape, deviceShape) <= distance(fallbackType, deviceShape)) {
            this->setFallback(std::move(value));
            fallbackType = shape;
        }
    }

private:
    static float distance(QNResolutionType a, QNResolutionType b) {
        return std::fabs(QNResolution::getPortraitHeight(a) - QNResolution::getPortraitHeight(b));
    }

    QNResolutionType fallbackType = R480x854;
};

}

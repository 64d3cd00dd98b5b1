/*
 * Scales lengths to design units before they are stored: 90 for R1080x1920 is divided by 1080 /
 * 480 = 2.25 and kept as 40.
 */
#include "framework/presentation/layout/QNResNumber.h"

namespace quarn2d {

void QNResNumber::setNumber(float value, QNResolutionType type) {
    set(QNNumber(value / QNResolutionManager::getFitContentScale(type)), type);
}

void QNResNumber::setNumber(double value, QNResolutionType type) {
    set(QNNumber(value / QNResolutionManager::getFitContentScale(type)), type);
}

void QNResNumber::setNumber(bool value, QNResolutionType type) { set(QNNumber(value), type); }

}

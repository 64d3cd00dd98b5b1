/*
 * Passes haptic pulses on to the Java side, but only when the stored answer says that the device
 * has them.
 */
#include "framework/presentation/services/QNHapticFeedback.h"

#include "engine/base/Shared.h"
#include "framework/presentation/services/QNHapticFeedback_Android.h"

namespace quarn2d {

namespace {

struct Motor {
    bool available = QNHapticFeedback_Android::isAvailable();
};

}

bool QNHapticFeedback::isAvailable() { return shared<Motor>()->available; }

void QNHapticFeedback::hapticOccurred(QNHapticStyle style) {
    if (isAvailable()) QNHapticFeedback_Android::hapticOccurred(style);
}

}

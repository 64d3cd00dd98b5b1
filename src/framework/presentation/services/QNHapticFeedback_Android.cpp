/*
 * Forwards both calls to one Java class; the style crosses as its plain int value, so Match
 * arrives as 2.
 */
#include "framework/presentation/services/QNHapticFeedback_Android.h"

#include "engine/java/Java.h"

namespace quarn2d {

namespace {

constexpr const char* kClass = "Quarn2D/Utility/QNHapticFeedback";

}

bool QNHapticFeedback_Android::isAvailable() { return Java::call<bool>(kClass, "isAvailable", "()Z"); }

void QNHapticFeedback_Android::hapticOccurred(QNHapticStyle style) {
    Java::call(kClass, "hapticOccurred", "(I)V", static_cast<int>(style));
}

}

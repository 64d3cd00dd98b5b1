#pragma once

#include "framework/presentation/services/QNHapticStyle.h"

namespace quarn2d {

// The Java side of QNHapticFeedback.
class QNHapticFeedback_Android {
public:
    static bool isAvailable();
    static void hapticOccurred(QNHapticStyle style);
};

}

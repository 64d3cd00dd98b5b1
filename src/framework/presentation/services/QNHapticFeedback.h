#pragma once

#include "framework/presentation/services/QNHapticStyle.h"

#include <cstdint>

namespace quarn2d {

// Short pulses under the player's finger, on devices that have them.
class QNHapticFeedback {
public:
    // The device is asked once.
    static bool isAvailable();
    static void hapticOccurred(QNHapticStyle style);
};

}

#pragma once

namespace quarn2d {

// How a haptic pulse feels, as the Java layer numbers it.
enum class QNHapticStyle : int { Button = 1, Match = 2 };

}

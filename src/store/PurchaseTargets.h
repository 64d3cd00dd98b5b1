#pragma once

#include "home/rewards/RewardFlight.h"

namespace quarn2d {
class QNAlertBase;
}

// The flight of bought goods out of a result dialog that is shown. Inside a level they go to its buttons, and coins to
// the counter of the dialog that has asked for them; otherwise to the home screen's.
RewardFlight purchaseFlight(const quarn2d::QNAlertBase* result);

// In the world, where the dialog that a result returns to has a coin counter of its own.
std::optional<Vec2> coinIconOfOpener(const quarn2d::QNAlertBase* result);

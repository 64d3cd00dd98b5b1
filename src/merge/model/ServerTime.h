#pragma once

#include "framework/core/time/QNDateOnline.h"

// Seconds since 1970 by the server's clock, which the player cannot set. The device's until a server has answered.
inline double serverNow() { return quarn2d::QNDateOnline::serverDate()->getSecondsSince1970(); }

#pragma once

#include "engine/base/Geometry.h"

// The mouse wheel pinches with two fingers around the pointer, which is in pixels from the top left. Turned away from
// the player, it zooms in. It does nothing on a screen that cannot be zoomed.
void turnWheel(const Vec2& pointer, int notches);

#pragma once

#include "sample/families/Canvas.h"

// What stands outdoors, in the snow and on the merge map.

// 100 × 90
Drawing fountain(const Tone& stone, bool flows);
// On its post, 36 × 100.
Drawing lantern();

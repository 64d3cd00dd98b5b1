#pragma once

#include "engine/controls/LoadingBar.h"
#include "engine/render/ProgressTimer.h"

// Neither is ever null.

// A bar that grows from the left and keeps its round ends; the lengths are those of `stretchedPicture`.
LoadingBar* stretchedBar(const std::string& file, const Rect& middle, const Size& size);
// A frame that fills from the bottom.
ProgressTimer* risingFill(const std::string& frameName);

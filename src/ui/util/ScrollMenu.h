#pragma once

#include "framework/presentation/scrolling/QNScrollMenu.h"

// The menu inside scrolling content: a touch that travels 5 units becomes a scroll and activates nothing.
using ScrollMenu = quarn2d::QNScrollMenu;

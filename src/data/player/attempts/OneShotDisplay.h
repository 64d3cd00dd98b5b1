#pragma once

// How a level is shown, once that has been fixed.
enum class OneShotDisplay { NotFixed = 0, Normal = 1, OneShot = 2 };

#pragma once

// Quarter turns, clockwise on the screen.
enum class RotateAngle : int { None, Quarter, Half, ThreeQuarters };

#pragma once

#include "framework/presentation/layout/QNResNumber.h"
#include "framework/presentation/layout/QNResSize.h"
#include "framework/presentation/layout/QNResVec2.h"

// The game's screens are laid out in the pixels of a screen of 1620 × 2880. These read such lengths in design units.
inline float fitted(float length) { return quarn2d::QNResNumber::createFloatValue(length, quarn2d::R1620x2880); }
inline Vec2 fitted(const Vec2& point) { return quarn2d::QNResVec2::createVec2Value(point, quarn2d::R1620x2880); }
inline Vec2 fitted(float x, float y) { return fitted(Vec2(x, y)); }
inline Size fitted(const Size& size) { return quarn2d::QNResSize::createSizeValue(size, quarn2d::R1620x2880); }

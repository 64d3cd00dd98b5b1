#pragma once

#include "engine/base/Color.h"

class Node;

// The trails of what flies: wide behind a reward, and narrow behind a star or a flower of the merge map.
inline constexpr const char* kWideTrailPicture = "MainLayer/CrownFlyLight.webp";
inline constexpr const char* kNarrowTrailPicture = "Merge/MergeUI/ItemTail2.webp";

// A streak of light behind wherever it is moved, each bit of which fades in so many seconds. The width is a length of
// the layout. Null without its picture.
Node* lightTrail(const char* picture, float width, float fadeTime, const Color3& color = Color3::White);

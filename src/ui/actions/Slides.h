#pragma once

#include "engine/base/Geometry.h"

class Node;

// How the parts beside a dialog come in from the edge of the window, and go back. Both swing a little, end what the
// node was doing, and take design units.

// To its place, from so far beside it.
void slideIn(Node* node, const Vec2& place, const Vec2& from);
// From its place to a point.
void slideOut(Node* node, const Vec2& place, const Vec2& end, float time = 0.3f);

// The same for a node that stands in its place, by an offset in the lengths of the layout.
void slideInFrom(Node* node, const Vec2& from, float time, float wait = 0);
void slideOutBy(Node* node, const Vec2& by, float time, float wait = 0);

// The same between two points for a figure that fades at the far one.
void stepIn(Node* node, const Vec2& from, const Vec2& to, float time);
void stepOut(Node* node, const Vec2& from, const Vec2& to);

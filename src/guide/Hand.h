#pragma once

#include "engine/base/Geometry.h"

class Node;
class Sprite;

// The hand that shows the player what to do. A gesture repeats until the next one, or until the hand is stopped. Places
// are design units of the hand's parent.
namespace hand {

// It needs the sheet "Guide/Guide".
Sprite* putIn(Node* parent, int z = 0);

void click(Sprite* hand, const Vec2& at);
// Smaller and quieter, for a button outside any tutorial.
void nudge(Sprite* hand, const Vec2& at);
void doubleClick(Sprite* hand, const Vec2& at);
void drag(Sprite* hand, const Vec2& from, const Vec2& to);

}

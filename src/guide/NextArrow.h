#pragma once

class Node;

// The arrow that bobs in the corner of a speech bubble once a tap brings more. It needs the sheet "Guide/Guide".
namespace nextArrow {

// Not to be seen yet.
Node* putIn(Node* bubble);
// Also after the bubble has changed its size.
void show(Node* arrow);

}

#pragma once

class Node;
class Sprite;

// The word "Complete" in the player's language, which the events' pages of help stamp on one of their pictures. It
// needs the sheet "Common/Complete".
Sprite* helpStamp();

// Unrolls it from the left into the place and to the scale that it has. It starts so far above its place, and dips so
// far below it before it rests.
void stampIn(Node* stamp, float startRaise, float dip);

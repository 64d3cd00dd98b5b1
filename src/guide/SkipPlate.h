#pragma once

#include "engine/base/Color.h"

class Node;

// The face of the button that skips a tutorial or a dialogue: the word and a double arrow, on a plate as wide as they
// need.
Node* skipPlate(const char* plateFile, const char* arrowFrame, const Color4& color = Color4::White);

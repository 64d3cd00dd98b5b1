#pragma once

#include <string>

class Sprite;

// A frame that has words on it, in the player's language.
Sprite* localizedFrame(const std::string& name);

#pragma once

#include "engine/text/Label.h"

#include <string>

// The table of the texts on the game's screens.
inline constexpr const char* kUIGameText = "Text/UIGameText/UIGameText.plist";

// One of them in the player's language.
std::string uiText(const std::string& key);
// The same with a number in the place of its "{0}".
std::string uiText(const std::string& key, int number);

// A text in the font of that language. Never null: without the font it shows nothing.
Label* uiLabel(const std::string& text, float fontSize);

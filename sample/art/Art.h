#pragma once

#include "sample/Package.h"

// The font of the game's own texts and of all painted letters.
inline constexpr const char* kRoundFont = "/usr/share/fonts/opentype/cantarell/Cantarell-ExtraBold.otf";

// The sample content by subject. Each of these adds its tables to the package; a new picture is a row in one of them,
// drawn with the shapes, tones and lights of `kit/`.
void addFonts(const Package& package);
void addSounds(const Package& package);
void addGems(const Package& package);
void addInterface(const Package& package);
void addGarden(const Package& package);
void addCharacters(const Package& package);
void addCountdown(const Package& package);

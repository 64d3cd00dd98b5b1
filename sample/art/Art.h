#pragma once

#include "sample/Package.h"

// The sample content by subject. Each of these adds its tables to the package.
void addFonts(const Package& package);
void addSounds(const Package& package);
void addGems(const Package& package);
void addInterface(const Package& package);
void addGarden(const Package& package);
void addCharacters(const Package& package);

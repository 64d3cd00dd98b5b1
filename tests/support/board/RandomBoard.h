#pragma once

#include "sample/packer/LevelText.h"

#include <string>

// A level of gems and bombs among a few kinds of blockers, layers and walls, all drawn by the game's generator. Its
// goal wants some of everything, and more red gems than anybody clears.
struct RandomBoard {
    RandomBoard();

    std::string board;
    LevelRules rules;
};

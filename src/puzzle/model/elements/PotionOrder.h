#pragma once

#include "puzzle/model/board/TilePos.h"

#include <array>

class MatchInfo;

// Sets of the four cells of a potion, one bit for each, row by row.
using PotionCells = unsigned;

// Which potions a hit reaches first. It takes one by chance from the first set that still holds any, and failing that
// from all four.
using PotionOrder = std::array<PotionCells, 3>;

PotionOrder getPotionOrder(const MatchInfo& hit, TilePos potionPos);

#pragma once

#include "puzzle/model/board/TilePage.h"
#include "puzzle/model/config/LevelCfg.h"
#include "sample/packer/LevelText.h"

#include <ostream>

// Levels and pages from boards that are written as text; LevelText.h tells how.
RefPtr<LevelCfg> levelFromJson(std::string_view json, int levelID = 1);
RefPtr<LevelCfg> textLevel(std::string_view board, const LevelRules& rules = {}, int levelID = 1);
// The first page in play, with its enter rules. It needs no player.
RefPtr<TilePage> pageOf(const LevelCfg* level);
RefPtr<TilePage> textPage(std::string_view board, const LevelRules& rules = {});

// The page's elements in the signs above, and "X" for those that have none. Compare it with `tidyBoard` of a text.
std::string boardText(const TilePage& page);
// The same shape with "x" on these cells and "." on all others.
std::string markedCells(const TilePage& page, const std::vector<TilePos>& cells);
// With a line break before each row and one blank between the words.
std::string tidyBoard(std::string_view board);

inline void PrintTo(TilePos pos, std::ostream* out) { *out << "(" << pos.row << ", " << pos.col << ")"; }

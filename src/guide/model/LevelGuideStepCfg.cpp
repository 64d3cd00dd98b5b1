/*
 * Reads a step's board cells from flat lists of numbers, two to a cell, and answers whether a
 * given cell takes touches.
 */
#include "guide/model/LevelGuideStepCfg.h"

#include "engine/app/Log.h"

#include <algorithm>

namespace {
std::vector<TilePos> readCells(const TextParts& numbers, const char* purpose) {
    std::vector<TilePos> cells;
    // From 3, 4, 5 only the cell (3, 4) is read; the odd number left over is logged and dropped,
    // and the step is still built.
    for (std::size_t i = 0; i + 1 < numbers.size(); i += 2) cells.emplace_back(numbers.intAt(i), numbers.intAt(i + 1));
    if (numbers.size() % 2 != 0) {
        logLine("LevelGuideStepCfg:\u00a0Missing\u00a0config\u00a0data\u00a0%s\u00a0pos!", purpose);
    }
    return cells;
}
}

LevelGuideStepCfg::LevelGuideStepCfg(ConfigRecord record)
    : RoomGuideStepCfg(record),
      touchType(record.kind<GuideTouchType>("TT")),
      handType(record.kind("HT", GuideHandType::MoveOrDoubleTap)),
      stencils(readCells(record.parts("SP"), "stencil")),
      blocks(readCells(record.parts("BP"), "block")) {}

bool LevelGuideStepCfg::isDoubleTouchPosInBlocks(TilePos pos) const {
    return std::ranges::find(blocks, pos) != blocks.end();
}

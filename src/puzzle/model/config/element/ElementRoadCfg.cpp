/*
 * Keeps a road as a list of cells in the order of its text, and writes it back in that order. An
 * index is a cell's place along the road, counted from 0.
 */
#include "puzzle/model/config/element/ElementRoadCfg.h"

#include "puzzle/model/config/CfgText.h"

#include <algorithm>

ElementRoadCfg::ElementRoadCfg(std::string_view text) : allRoads(CfgText::positionsFrom(TextParts(text, "_"), 0)) {}

std::string ElementRoadCfg::createCfgString() const { return CfgText::write(allRoads); }

int ElementRoadCfg::indexOfRoads(TilePos pos) const {
    auto found = std::ranges::find(allRoads, pos);
    return found == allRoads.end() ? -1 : static_cast<int>(found - allRoads.begin());
}

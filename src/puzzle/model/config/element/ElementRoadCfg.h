#pragma once

#include "engine/base/Ref.h"
#include "puzzle/model/board/TilePos.h"

#include <vector>

// The cells of the page along which an element lies, its own first. Written as "row_column" for each, joined by "_".
class ElementRoadCfg : public Ref {
public:
    explicit ElementRoadCfg(std::string_view text);
    std::string createCfgString() const;

    const std::vector<TilePos>& getAllRoads() const { return allRoads; }
    bool isEmpty() const { return allRoads.empty(); }
    // −1 for a cell off the road.
    int indexOfRoads(TilePos pos) const;

private:
    std::vector<TilePos> allRoads;
};

#pragma once

#include "puzzle/model/kinds/ElementColor.h"
#include "puzzle/model/search/CellGrid.h"

#include <array>
#include <span>

class TilePage;

// The colours that an area of a page shows, and the lines of three and the squares among them. Other colours can be
// tried out here without touching the page.
class StandingMatches {
public:
    StandingMatches(const TilePage& page, TileArea area);

    void setColor(TilePos pos, ElementColor color) { colors[pos] = color; }

    bool any() const {
        return findIf([](std::span<const TilePos>) { return true; });
    }
    // Tells the cells of each match, row by row. A longer line is several matches.
    template <class Visit> void forEach(Visit visit) const {
        findIf([&](std::span<const TilePos> cells) {
            visit(cells);
            return false;
        });
    }

private:
    template <class Test> bool findIf(Test test) const;

    CellGrid<ElementColor> colors;
};

template <class Test> bool StandingMatches::findIf(Test test) const {
    for (TilePos pos : colors.getArea()) {
        ElementColor color = colors[pos];
        if (color == ElementColor::None) continue;
        auto matches = [&](auto... others) {
            return ((colors.at(pos + others) == color) && ...) && test(std::array{pos, (pos + others)...});
        };
        if (matches(TilePos{1, 0}, TilePos{2, 0}) || matches(TilePos{0, 1}, TilePos{0, 2}) ||
            matches(TilePos{1, 0}, TilePos{1, 1}, TilePos{0, 1})) {
            return true;
        }
    }
    return false;
}

#pragma once

#include "puzzle/model/board/TileArea.h"

#include <vector>

// What a search has noted about each cell of an area, so that it asks the page only once.
template <class Note> class CellGrid {
public:
    explicit CellGrid(TileArea area) : area(area), notes(area.isEmpty() ? 0 : area.width() * area.height()) {}

    TileArea getArea() const { return area; }
    // For cells of the area.
    Note& operator[](TilePos pos) { return notes[indexOf(pos)]; }
    const Note& operator[](TilePos pos) const { return notes[indexOf(pos)]; }
    // Outside the area there are blank notes.
    const Note& at(TilePos pos) const { return area.contains(pos) ? notes[indexOf(pos)] : blank; }

private:
    std::size_t indexOf(TilePos pos) const {
        return (pos.row - area.first.row) * area.width() + (pos.col - area.first.col);
    }

    TileArea area;
    std::vector<Note> notes;
    Note blank{};
};

#pragma once

#include "puzzle/model/board/TilePos.h"

class Element;
class TilePage;
class TilePageLayer;

// The water and the carpet that a match or a blast carries to the cells that it hits.
struct Covers {
    bool water = false;
    bool carpet = false;

    static Covers at(const TilePage& page, TilePos pos);
    // Nothing where a blocker or a lock sits on them.
    static Covers pickedUpAt(const TilePage& page, TilePos pos);
    static Covers carriedBy(const Element& element);

    Covers operator|(Covers other) const { return {water || other.water, carpet || other.carpet}; }
    Covers& operator|=(Covers other) { return *this = *this | other; }

    // They spread to the element's cell when it is cleared.
    void handTo(Element& element) const;
    void spreadTo(TilePageLayer& layer, TilePos pos, float after) const;
};

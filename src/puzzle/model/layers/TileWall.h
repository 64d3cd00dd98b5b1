#pragma once

#include "engine/base/Ref.h"
#include "puzzle/model/kinds/TileDirection.h"
#include "puzzle/model/kinds/TileWallType.h"

#include <array>
#include <string>
#include <string_view>

// The walls on the four sides of a tile. Written as type and level of each, in the order up, down, left, right. A
// `side` is one of the four straight directions.
class TileWall : public Ref {
public:
    explicit TileWall(std::string_view text);
    std::string createCfgString() const;

    TileWallType getWallType(TileDirection side) const { return edges[indexOf(side)].type; }
    int getWallLevel(TileDirection side) const { return edges[indexOf(side)].level; }
    bool isEmpty() const;
    bool isEmpty(TileDirection side) const { return getWallType(side) != TileWallType::Hard && !canClearWall(side); }
    bool hasSoftWall() const;
    // Whether something is left of a soft wall there.
    bool canClearWall(TileDirection side) const;
    void clearWall(TileDirection side);
    // Takes all levels at once.
    void clearWallSpecial(TileDirection side) { edges[indexOf(side)].level = 0; }

private:
    struct Edge {
        TileWallType type = TileWallType::None;
        int level = 0;
    };

    static std::size_t indexOf(TileDirection side);

    std::array<Edge, 4> edges;
};

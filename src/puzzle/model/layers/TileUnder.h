#pragma once

#include "engine/base/Ref.h"
#include "puzzle/model/board/TilePos.h"
#include "puzzle/model/kinds/TileStatueType.h"
#include "puzzle/model/kinds/TileUnderType.h"

#include <optional>
#include <vector>

// A statue under a rectangle of tiles, each of which has a record of it. Written as "type_statue_direction_row_column",
// with the top left tile.
class TileUnder : public Ref {
public:
    // In tiles; 0 for what is no statue or no straight direction.
    static int getUnderWidth(TileStatueType statue, TileDirection direction = TileDirection::Up);
    static int getUnderHeight(TileStatueType statue, TileDirection direction = TileDirection::Up);
    // Column by column. The start is always among them.
    static std::vector<TilePos> getAllStatueTilePos(TileStatueType statue, TileDirection direction,
                                                    std::optional<TilePos> start);

    explicit TileUnder(std::string_view text);
    std::string createCfgString() const;

    TileUnderType getTileUnderType() const { return type; }
    TileStatueType getTileStatueType() const { return statueType; }
    // TileStatueType::None takes the statue away from this tile.
    void setTileStatueType(TileStatueType statue) { statueType = statue; }
    // Where the head points.
    TileDirection getDirection() const { return direction; }
    std::optional<TilePos> getStartPos() const { return startPos; }
    std::vector<TilePos> getAllStatueTilePos() const { return getAllStatueTilePos(statueType, direction, startPos); }
    bool isEmpty() const { return type == TileUnderType::None || !isUnderType(type); }
    bool isUnderType(TileUnderType other) const;

private:
    TileUnderType type = TileUnderType::None;
    TileStatueType statueType = TileStatueType::None;
    TileDirection direction = TileDirection::Up;
    std::optional<TilePos> startPos;
};

#pragma once

#include "engine/base/Ref.h"
#include "puzzle/model/board/TilePos.h"
#include "puzzle/model/kinds/TileLinkType.h"

#include <optional>

// A piece of the ribbon along which a ring moves. Written as "type_row_column", with the next tile.
class TileLink : public Ref {
public:
    explicit TileLink(std::string_view text);
    std::string createCfgString() const;

    TileLinkType getTileLinkType() const { return type; }
    bool isEmpty() const { return type == TileLinkType::None; }
    std::optional<TilePos> getNextPos() const { return nextPos; }
    void clearLink();

private:
    TileLinkType type = TileLinkType::None;
    std::optional<TilePos> nextPos;
};

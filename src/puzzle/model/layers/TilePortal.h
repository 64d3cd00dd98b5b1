#pragma once

#include "engine/base/Ref.h"
#include "puzzle/model/board/TilePos.h"
#include "puzzle/model/kinds/TilePortalType.h"

// Passes falling elements from one tile to another. Written as "type_row_column_row_column": first the entrance whose
// elements come out here, then the exit where this tile's come out. What is not written is (0, 0).
class TilePortal : public Ref {
public:
    explicit TilePortal(std::string_view text);
    std::string createCfgString() const;

    TilePortalType getTilePortalType() const { return type; }
    bool isEmpty() const { return type == TilePortalType::None; }
    // Whether elements vanish here, and where they come out.
    bool isInPortal() const { return type == TilePortalType::Entrance || type == TilePortalType::Both; }
    TilePos getOtherOutPos() const { return otherOutPos; }
    // Whether elements come out here, and where they vanished.
    bool isOutPortal() const { return type == TilePortalType::Exit || type == TilePortalType::Both; }
    TilePos getOtherInPos() const { return otherInPos; }

private:
    TilePortalType type = TilePortalType::None;
    TilePos otherInPos;
    TilePos otherOutPos;
};

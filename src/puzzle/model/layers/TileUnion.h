#pragma once

#include "engine/base/Ref.h"
#include "puzzle/model/board/TilePos.h"
#include "puzzle/model/kinds/TileUnionType.h"

#include <vector>

// The lines that tie a bow knot's tile to others. Written as the type, then "_row_column" for each of those.
class TileUnion : public Ref {
public:
    explicit TileUnion(std::string_view text);
    std::string createCfgString() const;

    TileUnionType getTileUnionType() const { return type; }
    bool isEmpty() const { return type == TileUnionType::None; }
    const std::vector<TilePos>& getAllNextPos() const { return allNextPos; }
    bool leadsTo(TilePos pos) const;

    void addNextPos(TilePos pos);
    void clearAllNextPos() { allNextPos.clear(); }
    void clearUnion();

private:
    TileUnionType type = TileUnionType::None;
    std::vector<TilePos> allNextPos;
};

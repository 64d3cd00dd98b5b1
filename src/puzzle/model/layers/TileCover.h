#pragma once

#include "engine/base/Ref.h"
#include "puzzle/model/board/TilePos.h"
#include "puzzle/model/kinds/TileCoverType.h"
#include "puzzle/model/layers/LayerLevel.h"

#include <optional>

// What lies on a tile below its element: grass, water, a conveyor belt, carpet or a flower. Written as "type_level";
// a belt as "3_row_column_level", with the tile that it leads to.
class TileCover : public Ref {
public:
    // The level that marks the last tile of a belt, which leads to a tile far away.
    static constexpr int kConveyorEndLevel = 1;
    static constexpr int kFlowerLevel = 1;

    TileCover(TileCoverType type, int level, std::optional<TilePos> nextPos = {})
        : type(type), level(level), nextPos(nextPos) {}
    explicit TileCover(std::string_view text);
    std::string createCfgString() const;

    TileCoverType getTileCoverType() const { return type; }
    int getTileCoverLevel() const { return level.getReal(); }
    int getTileCoverDisplayLevel() const { return level.getShown(); }
    std::optional<TilePos> getNextPos() const { return nextPos; }
    bool isEmpty() const { return isEmptyAt(level.getReal()); }
    bool isEmptyDisplay() const { return isEmptyAt(level.getShown()); }
    // A belt that leads somewhere.
    bool isConveyor() const { return type == TileCoverType::Conveyor && nextPos; }

    // As water, belts and carpets do. Nothing else comes to lie there.
    bool outlastsHits() const;
    void clearCover();
    void clearDisplayCover();
    void clearDisplayCoverSpecial();

    // True when the cover has changed. Water and carpet need a bare tile; a flower grows on grass too.
    bool spreadWater() { return spreadOverBareTile(TileCoverType::Water); }
    bool spreadCarpet() { return spreadOverBareTile(TileCoverType::Carpet); }
    bool spreadFlower();
    // From the spreading of a flower until the view has shown it.
    bool getIsSpreading() const { return isSpreading; }
    void setIsSpreading(bool value) { isSpreading = value; }

private:
    bool hasLevels() const { return type == TileCoverType::Grass || type == TileCoverType::Flower; }
    bool isEmptyAt(int coverLevel) const;
    bool spreadOverBareTile(TileCoverType spreading);

    TileCoverType type = TileCoverType::None;
    LayerLevel level;
    std::optional<TilePos> nextPos;
    bool isSpreading = false;
};

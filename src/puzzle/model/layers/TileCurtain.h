#pragma once

#include "engine/base/Ref.h"
#include "puzzle/model/board/TilePos.h"

#include <optional>

// A strip of cloth over a line of tiles, which every hit shortens from its far end. One of width and height is 1; the
// other is negative for a curtain that runs up or to the left. Written as "row_column_width_height".
class TileCurtain : public Ref {
public:
    TileCurtain(TilePos start, int width, int height) : startPos(start), real{width, height}, shown(real) {}
    explicit TileCurtain(std::string_view text);
    std::string createCfgString() const;

    // Tells one curtain from another: each of its tiles has a record of its own.
    TilePos getStartPos() const { return startPos; }
    int getWidth() const { return real.width; }
    int getHeight() const { return real.height; }
    int getWidthDisplay() const { return shown.width; }
    int getHeightDisplay() const { return shown.height; }
    bool isEmpty() const { return real.isEmpty(); }
    bool isEmptyDisplay() const { return shown.isEmpty(); }
    bool isLegalSize() const { return real.isLegal(); }
    bool isLegalSizeDisplay() const { return shown.isLegal(); }

    // The far end; none for an illegal size.
    std::optional<TilePos> getLastPos() const { return farEnd(real); }
    std::optional<TilePos> getLastPosDisplay() const { return farEnd(shown); }
    // Whether one tile is left on the screen, and how many are.
    bool isLastLevel() const { return getLastPosDisplay() == startPos; }
    int getDisplaySize() const;
    bool containsTilePos(TilePos pos) const;
    // Somewhere in the half that is nearer to the start.
    TilePos getSingleTargetRandomPos() const;

    // These change this tile's record alone; TilePage has those for the whole curtain.
    void clearCurtainWidth();
    void clearCurtainHeight();
    void clearCurtainWidthDisplay();
    void clearCurtainHeightDisplay();
    void clearCurtain() { real = {0, 0}; }
    void clearCurtainDisplay() { shown = {0, 0}; }

private:
    struct Extent {
        int width = 1;
        int height = 1;

        bool isEmpty() const { return width == 0 || height == 0; }
        bool isLegal() const { return !isEmpty() && (width == 1 || height == 1); }
    };

    std::optional<TilePos> farEnd(Extent extent) const;

    TilePos startPos;
    Extent real;
    Extent shown;
};

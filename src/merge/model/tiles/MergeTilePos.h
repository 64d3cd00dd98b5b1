#pragma once

#include "data/saves/SavedData.h"
#include "engine/base/RefVector.h"
#include "merge/model/tiles/MergeTileKeys.h"

#include <cstdint>
#include <string>

// A place on the merge map. Positions are shared between a tile, its configuration and its item, so an item that moves
// is given another position. Only x and y are saved; the owner knows the rest.
class MergeTilePos : public SavedEntry {
public:
    static constexpr int kMaxMergeTileColNum = MergeTileKeys::kRowStep;
    static constexpr int kInvalidPos = -1;
    static constexpr int kInvalidKey = -1;
    // What a file says is kept within this, so that keys and neighbours can be reckoned without overflow.
    static constexpr int kCoordinateLimit = 100'000;

    // The key tells the tiles of one land apart.
    static constexpr int getKey(int x, int y) { return static_cast<int>(x + std::int64_t{kMaxMergeTileColNum} * y); }
    static void getPos(int key, int& x, int& y);

    static MergeTilePos* create(int mapID, int landID, int areaID, int x, int y) {
        return makeValue<MergeTilePos>(mapID, landID, areaID, x, y);
    }

    MergeTilePos(int mapID, int landID, int areaID, int x, int y)
        : mapID(mapID), landID(landID), areaID(areaID), x(x), y(y) {}
    // Null gives all zeros.
    explicit MergeTilePos(const MergeTilePos* other);
    // From "x,y".
    MergeTilePos(int mapID, int landID, int areaID, const std::string& text);
    MergeTilePos(int mapID, int landID, int areaID, quarn2d::QNDictionary* saved);

    int getMapID() const { return mapID; }
    int getLandID() const { return landID; }
    // 0 for a tile in play that was read from its land's file.
    int getAreaID() const { return areaID; }
    int getX() const { return x; }
    int getY() const { return y; }
    int getKey() const { return x == kInvalidPos || y == kInvalidPos ? kInvalidKey : getKey(x, y); }
    std::string getPosString() const;

    bool isValid() const { return mapID > 0 && landID > 0 && x >= 0 && y >= 0; }
    bool isSameLand(const MergeTilePos* other) const {
        return other && other->mapID == mapID && other->landID == landID;
    }
    bool isSamePos(const MergeTilePos* other) const { return isSameLand(other) && other->x == x && other->y == y; }
    // In steps along the grid; null stands for (0, 0).
    int distance(const MergeTilePos* other) const;

    void setX(int value) { set(value, y); }
    void setY(int value) { set(x, value); }
    void set(int newX, int newY);

    // The border of the rectangle whose left bottom tile this is: above, below, left, right, then the corners. `inner`
    // adds the rectangle's own other tiles. Nothing keeps the positions within the land's upper bounds.
    RefVector<MergeTilePos> getTilePosAround(int width, int height, bool corners, bool inner) const;
    // The square ring at this distance: its top row, bottom row, left column and right column.
    RefVector<MergeTilePos> getTilePosAround(int radius, int maxX, int maxY) const;
    // Appends another position of the same area.
    void addTilePosToArray(int column, int row, RefVector<MergeTilePos>& list) const;

protected:
    void describe(SavedFields& fields) override;
    void didRead() override;

private:
    int mapID = 0;
    int landID = 0;
    int areaID = 0;
    int x = 0;
    int y = 0;
};

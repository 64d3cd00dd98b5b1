#pragma once

#include "engine/base/RefMap.h"
#include "puzzle/model/board/TileArea.h"

#include <vector>

namespace quarn2d {
class QNArray;
class QNDictionary;
}
class ElementCfg;
class ExtraGoalElementCfg;
class LevelRes;
class MinecartCfg;
class TileCfg;
class TileWall;

// A page as the level describes it: its tiles and elements row by row, its check points and its minecarts.
class TilePageCfg : public Ref {
public:
    // Sums of these tell which ways a page scrolls.
    enum Scroll { kScrollsNot = 0, kScrollsSideways = 1, kScrollsUpAndDown = 2 };

    // One full screen of gems.
    TilePageCfg();
    // Notes what the page needs and holds in `res` and `extra`, where they are given.
    TilePageCfg(const quarn2d::QNDictionary* dictionary, LevelRes* res, ExtraGoalElementCfg* extra);
    ~TilePageCfg() override;
    quarn2d::QNDictionary* createCfgDic() const;

    // Where the page lies among those of its level.
    TilePos getPagePos() const { return pagePos; }
    int getPosRow() const { return pagePos.row; }
    int getPosCol() const { return pagePos.col; }
    int getPosKey() const { return pagePos.getKey(); }

    // The smallest area that holds all tiles; the cell (0, 0) when there are none.
    TileArea getBounds() const { return bounds; }
    int getRowBegin() const { return bounds.first.row; }
    int getRowEnd() const { return bounds.last.row; }
    int getColBegin() const { return bounds.first.col; }
    int getColEnd() const { return bounds.last.col; }
    int totalRowNum() const { return bounds.height(); }
    int totalColNum() const { return bounds.width(); }
    int getLevelPageScroll() const;
    bool isEmpty() const { return tileCfgs.empty(); }
    // Whether elements fall any other way than down somewhere.
    bool getIsShowGravityWind() const { return isShowGravityWind; }

    // By TilePos::getKey. Elements and minecarts stand under the key of every cell that they cover.
    const RefMap<int, TileCfg>& getTileCfgs() const { return tileCfgs; }
    const RefMap<int, ElementCfg>& getElements() const { return elements; }
    const RefMap<int, MinecartCfg>& getMinecartCfgs() const { return minecartCfgs; }
    const std::vector<TilePos>& getCheckPoints() const { return checkPoints; }
    TileCfg* getTile(TilePos pos) const { return tileCfgs.get(pos.getKey()); }
    ElementCfg* getElement(TilePos pos) const { return elements.get(pos.getKey()); }
    bool isTileEmpty(TilePos pos) const { return !getTile(pos); }
    TileWall* getTileWallAt(TilePos pos) const;

private:
    void parseTiles(const quarn2d::QNDictionary* rows, LevelRes* res, ExtraGoalElementCfg* extra);
    void parseElements(const quarn2d::QNDictionary* rows, LevelRes* res, ExtraGoalElementCfg* extra);
    void parseCheckPoints(const quarn2d::QNArray* texts);
    void parseMinecarts(const quarn2d::QNArray* texts, LevelRes* res);
    void addTile(TileCfg* tile);

    TilePos pagePos;
    TileArea bounds;
    bool isShowGravityWind = false;
    RefMap<int, TileCfg> tileCfgs;
    RefMap<int, ElementCfg> elements;
    RefMap<int, MinecartCfg> minecartCfgs;
    std::vector<TilePos> checkPoints;
};

#pragma once

#include "engine/base/RefMap.h"
#include "puzzle/view/tiles/TileBGCover.h"
#include "puzzle/view/tiles/TileBGLink.h"
#include "puzzle/view/tiles/TileBGUnder.h"
#include "puzzle/view/tiles/TileBGUnion.h"

class TilePage;

// All of a page that lies below its elements: border, tiles, statues, covers, ribbons and the lines of bow knots.
class TileBGLayer : public Node {
public:
    static TileBGLayer* create(TilePage* page) { return make<TileBGLayer>(page); }
    TileBGLayer();
    ~TileBGLayer() override;
    using Node::init;
    bool init(TilePage* page);

    // After the model of a tile has changed; the second also for the eight around it, whose pictures join this one's.
    void updateTile(TilePos pos);
    void updateTilesAround(TilePos pos);

    TileBGUnion* getTileBGUnionAt(TilePos pos) const { return unionNodes.get(pos.getKey()); }
    // A removed cover or statue stays in the scene.
    TileBGCover* getTileBGCoverAt(TilePos pos) const { return coverNodes.get(pos.getKey()); }
    void removeTileBGCover(TilePos pos) { coverNodes.erase(pos.getKey()); }
    // By the statue's top left tile.
    TileBGUnder* getTileBGUnderAt(TilePos pos) const { return underNodes.get(pos.getKey()); }
    void removeTileBGUnder(const TileBGUnder* under);

    // The tile has its new cover already. Water and carpet do not spread where a cover is seen.
    void runWaterSpreadActionAt(TilePos pos, TileBGInvocation invocation);
    void runCarpetSpreadActionAt(TilePos pos, TileBGInvocation invocation);
    void runFlowerSpreadActionAt(TilePos pos, TileBGInvocation invocation);
    // By what is seen, and by the model.
    bool isTileBGCoverSpreading(TilePos pos) const;
    bool isTileCoverSpreading(TilePos pos) const;

    // Along the ribbon from this tile on.
    void showLinkLightFrom(TilePos pos) { walkRibbon(pos, &TileBGLink::showLight); }
    void hideLinkLightFrom(TilePos pos) { walkRibbon(pos, &TileBGLink::hideLight); }
    void fadeOutLinkAt(TilePos pos, bool fast);

private:
    TileData* getPlayedTile(TilePos pos) const;
    void addTile(TileData* tile);
    TileBGCover* addCover(TileData* tile, int zOrder);
    TileBGCover* getCoverToSpreadOn(TilePos pos, int zOrder);
    void runWaterSpreadLinkAt(TilePos pos);
    void bridgeWaterAt(TilePos pos, Quarter quarter, Surrounding::Corner corner);
    void walkRibbon(TilePos from, void (TileBGLink::*visit)());

    bool hasCoverAt(TileCoverType type, TilePos pos) const;
    // The neighbours with such a cover: those that are seen whole, or also those that it still spreads to.
    Surrounding getSurrounding(TileCoverType type, TilePos pos) const;
    Surrounding getSurroundingForce(TileCoverType type, TilePos pos) const;
    std::optional<TilePos> getPreConveyorPos(TilePos pos) const;
    std::optional<TilePos> getPreRibbonPos(TilePos pos) const;

    RefPtr<TilePage> tilePage;
    RefMap<int, TileBGLink> linkNodes;
    RefMap<int, TileBGUnion> unionNodes;
    RefMap<int, TileBGCover> coverNodes;
    RefMap<int, TileBGUnder> underNodes;
};

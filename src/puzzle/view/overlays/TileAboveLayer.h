#pragma once

#include "engine/base/RefMap.h"
#include "puzzle/view/overlays/TileAboveBush.h"
#include "puzzle/view/overlays/TileAboveCurtain.h"
#include "puzzle/view/overlays/TileAboveGenerator.h"
#include "puzzle/view/overlays/TileAboveMinecart.h"
#include "puzzle/view/overlays/TileAbovePortal.h"
#include "puzzle/view/overlays/TileAboveWall.h"
#include "puzzle/view/overlays/TileAboveWind.h"

class TilePage;

// All of a page that lies above its elements: walls, bushes, curtains, minecarts, portals, winds, and the marks of
// entries and exits.
class TileAboveLayer : public Node {
public:
    static TileAboveLayer* create(TilePage* page) { return make<TileAboveLayer>(page); }
    TileAboveLayer();
    ~TileAboveLayer() override;
    using Node::init;
    bool init(TilePage* page);

    // After the model of a tile has changed. Walls join those around them, whose tiles need it too.
    void updateTile(TilePos pos);

    TileAbovePortal* getTileAbovePortalAt(TilePos pos) const { return portalNodes.get(pos.getKey()); }
    TileAboveBush* getTileAboveBush(TilePos pos) const { return bushNodes.get(pos.getKey()); }
    TileAboveWall* getTileAboveWall(TilePos pos) const { return wallNodes.get(pos.getKey()); }
    // By the tile that it starts on.
    TileAboveCurtain* getTileAboveCurtain(TilePos pos) const { return curtainNodes.get(pos.getKey()); }
    // The views stay in the scene.
    void removeTileAboveBush(TilePos pos) { bushNodes.erase(pos.getKey()); }
    void removeTileAboveWall(TilePos pos) { wallNodes.erase(pos.getKey()); }
    void removeTileAboveCurtain(TilePos pos) { curtainNodes.erase(pos.getKey()); }

    // By the top left tile.
    TileAboveMinecart* getTileAboveMinecart(TilePos pos) const { return minecartNodes.get(pos.getKey()); }
    const RefMap<int, TileAboveMinecart>& getTileAboveMinecarts() const { return minecartNodes; }
    TileAboveMinecart* getCanCollectGoalMinecart(const Element* element) const;
    void completeMinecart(const Minecart* minecart);
    // A minecart or a curtain is about to free tiles.
    bool isUncovering() const;

    void showWindAt(TilePos pos);
    void runEnterRotateAction(TilePos pos);

private:
    void addOverlays(TileData* tile);
    int getPortalZOrder(const TileData* tile) const;
    void addMinecart(Minecart* minecart);
    void insertMinecart(TileAboveMinecart* node);
    WallSurrounding getWallSurrounding(TilePos pos) const;

    RefPtr<TilePage> tilePage;
    RefMap<int, TileAboveGenerator> generatorNodes;
    RefMap<int, TileAbovePortal> portalNodes;
    RefMap<int, TileAboveWind> windNodes;
    RefMap<int, TileAboveBush> bushNodes;
    RefMap<int, TileAboveWall> wallNodes;
    RefMap<int, TileAboveCurtain> curtainNodes;
    RefMap<int, TileAboveMinecart> minecartNodes;
    // From the back to the front.
    std::vector<TileAboveMinecart*> minecartOrder;
};

/*
 * Builds the scenery of a map once, in init, from the map's item configurations. Each entry
 * becomes either a sprite frame or a picture from a file of its own, and then gets its anchor,
 * position and z-order.
 */
#include "merge/view/land/MergeMapBuildLayer.h"

#include "merge/model/map/MergeMapCfg.h"
#include "merge/model/map/MergeMapData.h"
#include "merge/model/map/MergeMapItemCfg.h"
#include "ui/words/Pictures.h"

namespace {

std::string pictureName(int mapID, int resID) {
    const std::string map = std::to_string(mapID);
    return "MergeMap" + map + "/Map" + map + "_" + std::to_string(resID);
}

}

std::string MergeMapBuildLayer::getTileSlopImageName(int mapID, int resID) {
    // Map 3 with resource 12 gives Merge/MergeMap/Map3/MergeMap3/Map3_12.webp.
    return "Merge/MergeMap/Map" + std::to_string(mapID) + "/" + pictureName(mapID, resID) + ".webp";
}

bool MergeMapBuildLayer::init(MergeMapData* map) {
    if (!Node::init()) return false;
    setOpacityCascading(true);
    // A missing map or configuration gives an empty layer, not a failed one.
    if (!map || !map->getMapCfg()) return true;

    for (const auto& [id, cfg] : map->getMapCfg()->getMapItemCfgs()) {
        Node* piece = createPiece(map->getMapID(), cfg);
        // Display types that createPiece does not handle yield null and are left out.
        if (!piece) continue;
        piece->setAnchorPoint(cfg->getAnchor());
        piece->setPosition(cfg->getPosition());
        addChild(piece, cfg->getZOrder());
    }
    return true;
}

Node* MergeMapBuildLayer::createPiece(int mapID, const MergeMapItemCfg* cfg) {
    switch (cfg->getDisplayType()) {
    case ItemDisplayType::SpriteFrame: {
        Sprite* piece = frame(pictureName(mapID, cfg->getResID()) + ".png");
        // The default scale multiplies both axes: 0.5 with a horizontal scale of 2 gives 1.
        piece->setScale(cfg->getDefScale() * cfg->getScaleX(), cfg->getDefScale() * cfg->getScaleY());
        return piece;
    }
    case ItemDisplayType::Image:
    case ItemDisplayType::SlopeImage:
    case ItemDisplayType::TiledImage:
        return pictures.create(getTileSlopImageName(mapID, cfg->getResID()), cfg, cfg->getSlope());
    default:
        return nullptr;
    }
}

#include "merge/view/land/MergeMapBuildLayer.h"

#include "engine/render/ProgramState.h"
#include "engine/render/TextureCache.h"
#include "merge/model/map/MergeMapCfg.h"
#include "merge/model/map/MergeMapData.h"
#include "merge/model/map/MergeMapItemCfg.h"
#include "ui/effects/TiledShader.h"
#include "ui/words/Pictures.h"

namespace {

std::string pictureName(int mapID, int resID) {
    const std::string map = std::to_string(mapID);
    return "MergeMap" + map + "/Map" + map + "_" + std::to_string(resID);
}

}

MergeMapBuildLayer::MergeMapBuildLayer() = default;

MergeMapBuildLayer::~MergeMapBuildLayer() {
    unloadMapImage();
    for (ProgramState* state : tiledStates) TiledShader::releaseTiledShader(state);
    for (ProgramState* state : slopeStates) TiledShader::releaseTiledSlopeShader(state);
}

std::string MergeMapBuildLayer::getTileSlopImageName(int mapID, int resID) {
    return "Merge/MergeMap/Map" + std::to_string(mapID) + "/" + pictureName(mapID, resID) + ".webp";
}

bool MergeMapBuildLayer::init(MergeMapData* map) {
    if (!Node::init()) return false;
    setOpacityCascading(true);
    if (!map || !map->getMapCfg()) return true;

    for (const auto& [id, cfg] : map->getMapCfg()->getMapItemCfgs()) {
        Node* piece = createPiece(map->getMapID(), cfg);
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
        piece->setScale(cfg->getDefScale() * cfg->getScaleX(), cfg->getDefScale() * cfg->getScaleY());
        return piece;
    }
    case ItemDisplayType::Image:
    case ItemDisplayType::SlopeImage:
    case ItemDisplayType::TiledImage:
        return createFromFile(getTileSlopImageName(mapID, cfg->getResID()), cfg);
    default:
        return nullptr;
    }
}

// It is stretched over its size, unless a shader repeats it there.
Node* MergeMapBuildLayer::createFromFile(const std::string& file, const MergeMapItemCfg* cfg) {
    Sprite* piece = Sprite::create(file);
    if (!piece) return nullptr;
    files.push_back(file);
    const Size tile = piece->getContentSize();
    const Size size(tile.width * cfg->getScaleX(), tile.height * cfg->getScaleY());
    piece->setContentSize(size);
    piece->setScale(cfg->getDefScale());

    ProgramState* state = nullptr;
    if (cfg->getDisplayType() == ItemDisplayType::TiledImage) {
        state = TiledShader::createTiledShader(tile, size);
        tiledStates.append(state);
    } else if (cfg->getDisplayType() == ItemDisplayType::SlopeImage) {
        const Vec2& slope = cfg->getSlope();
        state = TiledShader::createTiledSlopeShader({slope.x / tile.width, 0}, {-slope.x, slope.y}, Vec2(tile) - slope,
                                                    tile, size);
        slopeStates.append(state);
    }
    piece->setProgramState(state);
    return piece;
}

void MergeMapBuildLayer::unloadMapImage() {
    for (const std::string& file : files) TextureCache::remove(file);
}

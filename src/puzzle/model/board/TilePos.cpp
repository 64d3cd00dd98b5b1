/*
 * Turns cells into points and distances on the screen, where y grows upwards while rows grow
 * downwards.
 */
#include "puzzle/model/board/TilePos.h"

#include "data/config/DataConfig.h"
#include "puzzle/model/board/TileConvert.h"
#include "puzzle/model/config/CfgText.h"

TilePos TilePos::parse(std::string_view text) { return CfgText::posAt(TextParts(text, ","), 0); }

std::string TilePos::getPosString() const { return std::to_string(row) + "," + std::to_string(col); }

Vec2 TilePos::getTilePosition(int width, int height, float topY) const {
    const DataConfig* config = DataConfig::sharedInstance();
    float tile = config->getTileSize();
    float border = config->getTileBorderSize();
    // With a tile size of 10, a border of 2 and a topY of 100, the centre of cell {1, 2} is at x =
    // 2 + 20 + 5 = 27 and y = 100 - 2 - 10 - 5 = 83.
    return {border + col * tile + width * tile / 2, topY - border - row * tile - height * tile / 2};
}

Vec2 TilePos::getDistance(TilePos from, TilePos to) {
    return Vec2(to.col - from.col, from.row - to.row) * DataConfig::sharedInstance()->getTileSize();
}

Vec2 TilePos::getOneTileDistance(TileGravity gravity, TileDirection direction) {
    return getDistance({}, TileConvert::transformTilePos(gravity, direction, {}));
}

/*
 * Makes sprites in which one picture fills a larger area, stretched or repeated by a shader. Every
 * file that loads and every shader state made on the way is noted in the members. The destructor
 * works through those lists to give them back, so textures and shaders stay held as long as this
 * object lives.
 */
#include "merge/view/land/TiledPictures.h"

#include "engine/render/ProgramState.h"
#include "engine/render/Sprite.h"
#include "engine/render/TextureCache.h"
#include "rooms/model/config/skins/SkinItemCfg.h"
#include "ui/effects/TiledShader.h"

TiledPictures::TiledPictures() = default;

TiledPictures::~TiledPictures() {
    // Each kind of state has its own release call, hence two lists.
    for (ProgramState* state : tiledStates) TiledShader::releaseTiledShader(state);
    for (ProgramState* state : slopeStates) TiledShader::releaseTiledSlopeShader(state);
    for (const std::string& file : files) TextureCache::remove(file);
}

Sprite* TiledPictures::create(const std::string& file, const SkinItemCfg* item, const Vec2& slope) {
    Sprite* sprite = file.empty() ? nullptr : Sprite::create(file);
    if (!sprite) return nullptr;
    files.push_back(file);
    // Read before setContentSize replaces it. A 100 by 50 tile with scales 3 and 2 fills 300 by
    // 100.
    const Size tile = sprite->getContentSize();
    const Size size(tile.width * item->getScaleX(), tile.height * item->getScaleY());
    sprite->setContentSize(size);
    sprite->setScale(item->getDefScale());

    const ItemDisplayType type = item->getDisplayType();
    ProgramState* state = nullptr;
    if (type == ItemDisplayType::TiledImage) {
        state = TiledShader::createTiledShader(tile, size);
        tiledStates.append(state);
    } else if (type == ItemDisplayType::SlopeImage || (type == ItemDisplayType::SpecialImage && slope != Vec2())) {
        // A 200 by 100 tile with slope (100, 50) gives (0.5, 0), (-100, 50) and (100, 50).
        state = TiledShader::createTiledSlopeShader({slope.x / tile.width, 0}, {-slope.x, slope.y}, Vec2(tile) - slope,
                                                    tile, size);
        slopeStates.append(state);
    }
    sprite->setProgramState(state);
    return sprite;
}

#pragma once

#include "guide/model/RoomGuideStepCfg.h"
#include "puzzle/model/board/TilePos.h"

// A step of a level's tutorial, which also names cells of the board.
class LevelGuideStepCfg : public RoomGuideStepCfg {
public:
    explicit LevelGuideStepCfg(ConfigRecord record);

    GuideTouchType getTouchType() const { return touchType; }
    GuideHandType getHandType() const { return handType; }
    // The cells that are cut out of the darkness.
    const std::vector<TilePos>& getAllStencilPos() const { return stencils; }
    // The cells that take touches.
    const std::vector<TilePos>& getAllBlockPos() const { return blocks; }
    bool isDoubleTouchPosInBlocks(TilePos pos) const;
    bool isExchangePosInBlocks(TilePos first, TilePos second) const {
        return isDoubleTouchPosInBlocks(first) && isDoubleTouchPosInBlocks(second);
    }

private:
    GuideTouchType touchType;
    GuideHandType handType;
    std::vector<TilePos> stencils;
    std::vector<TilePos> blocks;
};

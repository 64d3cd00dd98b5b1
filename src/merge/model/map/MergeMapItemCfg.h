#pragma once

#include "rooms/model/config/skins/SkinItemCfg.h"

// One piece of a map's scenery.
class MergeMapItemCfg : public SkinItemCfg {
public:
    explicit MergeMapItemCfg(const quarn2d::QNDictionary* entry);

    // The number of its picture.
    int getResID() const { return resID; }
    // For the shader that repeats a picture along a slope.
    const Vec2& getSlope() const { return slope; }

private:
    int resID = 0;
    Vec2 slope;
};

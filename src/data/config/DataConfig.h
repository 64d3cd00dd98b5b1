#pragma once

#include "engine/base/Ref.h"

// The game's configuration, the same for every player and fixed while the game runs.
class DataConfig : public Ref {
public:
    static DataConfig* sharedInstance();

    // The edge of a tile of the board, and the border around its tiles, in design units.
    float getTileSize() const;
    float getTileBorderSize() const;
    // Of the device's display.
    float getDeviceFPS();

private:
    // 0 until the device has told it.
    float deviceFPS = 0;
};

#pragma once

#include "framework/presentation/resources/QNSpriteFrameLoader.h"

namespace quarn2d {

// The second base of nodes that bring sprite sheets of their own. What they load through the loader goes with them.
class QNResLayer {
public:
    virtual void loadResources() = 0;
    virtual void unloadResources() = 0;

protected:
    ~QNResLayer() = default;

    QNSpriteFrameLoader spriteFrameLoader;
};

}

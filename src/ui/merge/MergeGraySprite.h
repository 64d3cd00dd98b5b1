#pragma once

#include "engine/render/ProgramState.h"
#include "engine/render/Sprite.h"

// A picture of the merge map that can lose its colours, as dead land and what stands on it do.
class MergeGraySprite : public Sprite {
public:
    // Without such a frame it is empty.
    static MergeGraySprite* createWithSpriteFrameName(const std::string& name);

    bool isGrayEnabled() const { return gray; }
    void enableGray();
    void disableGray();

private:
    RefPtr<ProgramState> coloredState;
    bool gray = false;
};

/*
 * Swaps a sprite's program state for a gray one and keeps the former, so that the colours can be
 * put back.
 */
#include "ui/merge/MergeGraySprite.h"

#include "ui/effects/GrayShader.h"

MergeGraySprite* MergeGraySprite::createWithSpriteFrameName(const std::string& name) {
    MergeGraySprite* sprite = make<MergeGraySprite>();
    sprite->setSpriteFrame(name);
    return sprite;
}

void MergeGraySprite::enableGray() {
    // A second call must not save the gray state as the coloured one.
    ProgramState* state = gray ? nullptr : GrayShader::createNormalGrayShader();
    if (!state) return;
    gray = true;
    coloredState = getProgramState();
    setProgramState(state);
}

void MergeGraySprite::disableGray() {
    if (!gray) return;
    gray = false;
    setProgramState(coloredState);
    coloredState = nullptr;
}

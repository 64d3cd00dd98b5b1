/*
 * Works out how many sprites show an amount of experience.
 */
#include "merge/model/bubbles/MergeHealExp.h"

#include "engine/base/Truncate.h"
#include "framework/core/QNNumber.h"

using namespace quarn2d;

namespace {
constexpr int kMostSpritesFromBubble = 10;
}

int MergeHealExp::getTotalSpriteNum() const {
    if (sourceType != SourceType::ExpBubble) return expNum;
    // Without a usable amount per sprite, dividing would fail.
    if (expNumPerSprite < 0 || QNNumber::isFloatEqual(expNumPerSprite, 0))
        return std::min(expNum, kMostSpritesFromBubble);
    // At 20 per sprite, 95 points give 4 sprites, and 5 points still give 1.
    return std::clamp(truncated<int>(expNum / expNumPerSprite), 1, kMostSpritesFromBubble);
}

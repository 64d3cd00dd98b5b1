/*
 * Blows a gust picture across the tile the way that elements fall, with a new sprite for each
 * call.
 */
#include "puzzle/view/overlays/TileAboveWind.h"

#include "engine/actions/Actions.h"
#include "puzzle/view/BoardTimes.h"

void TileAboveWind::runWindAction() {
    // The picture blows to the right.
    constexpr float kTurnDownwards = 90;
    Sprite* gust = addSprite(this, "TileBG/Wind.png", downstream(-0.5f));
    gust->setAnchorPoint({1, 0.5f});
    gust->setRotation(getGravityRotation() + kTurnDownwards);
    gust->setScale(0.5f);
    gust->setOpacity(0);

    auto blow = [this](float part, float tiles, float scale, std::uint8_t opacity) {
        float time = part * kWindActionTime;
        return spawn({moveTo(time, downstream(tiles)), scaleTo(time, scale), fadeTo(time, opacity)});
    };
    // It fades in for a fifth of the time up to -0.2 tiles, then out on the way to 1, and removes
    // itself so that gusts don't pile up.
    gust->runAction(sequence({blow(0.2f, -0.2f, 0.6f, 128), blow(0.8f, 1, 1.1f, 0), removeSelf()}));
}

/*
 * Shows the bush over a tile as a skeleton whose skin follows the display level. It idles until a
 * breeze plays once; after a fixed time the view reloads, which brings back the idle.
 */
#include "puzzle/view/overlays/TileAboveBush.h"
#include "puzzle/model/BoardSkeletons.h"

namespace {
constexpr UISpineAnimationID kBreeze{486};
constexpr UISpineAnimationID kIdle{490};
constexpr float kBreezeTime = 0.7f;

std::string skinOf(int level) { return "Bush" + numeral(level); }
}

bool TileAboveBush::isBushShown() const {
    return tileData->getTileAbove() && tileData->getTileAbove()->isBushDisplay();
}

void TileAboveBush::reload() {
    if (!isBushShown()) return setVisibleIfAny(bushAnimation, false);
    if (!showSkeleton(bushAnimation, this, BoardSkeletons::BushAniNew, getMiddle())) return;
    bushAnimation->setSkin(skinOf(tileData->getTileAbove()->getTileAboveDisplayLevel()));
    playLoop(bushAnimation, kIdle);
}

void TileAboveBush::runBreezeAnim() {
    // A breeze that is still running is not restarted.
    if (breezing || !isBushShown() || !bushAnimation || !bushAnimation->isVisible()) return;
    breezing = true;
    bushAnimation->setSkin(skinOf(tileData->getTileAbove()->getTileAboveDisplayLevel()));
    playOnce(bushAnimation, kBreeze);
    runAfter(this, kBreezeTime, [this] { onBushBreezeComplete(); });
}

void TileAboveBush::onBushBreezeComplete() {
    breezing = false;
    // Also takes up a level that changed during the breeze, or hides a bush that is gone.
    reload();
}

/*
 * Keeps a curtain as a start tile and two signed sizes, one for the rules and one for the view.
 * The far end, the covered tiles and the random target are worked out from these, and each hit
 * takes one step off a size.
 */
#include "puzzle/model/layers/TileCurtain.h"

#include "framework/core/QNRandom.h"
#include "puzzle/model/board/TileArea.h"
#include "puzzle/model/config/CfgText.h"

#include <cstdlib>

using namespace CfgText;

namespace {

// One step towards 0: 3 gives 2, -3 gives -2, and 0 stays. It is also the offset from the start to
// the last tile.
int shortened(int size) { return size - (size > 0) + (size < 0); }

// A size of 1 is left out, as it is the default when reading.
std::string writeSize(int size) { return std::abs(size) > 1 ? write(size) : ""; }

int randomOffsetInNearHalf(int size) { return quarn2d::QNRandom::randomInt(shortened(size) / 2); }

}

TileCurtain::TileCurtain(std::string_view text) {
    TextParts parts(text, "_");
    startPos = posAt(parts, 0);
    real = shown = {lengthAt(parts, 2, 1), lengthAt(parts, 3, 1)};
}

std::string TileCurtain::createCfgString() const {
    return pieces(writeUnless(startPos.row), writeUnless(startPos.col), writeSize(real.width), writeSize(real.height));
}

std::optional<TilePos> TileCurtain::farEnd(Extent extent) const {
    if (!extent.isLegal()) return std::nullopt;
    // A width of -3 and a height of 1 put the end two columns left of the start, in the same row.
    return startPos + TilePos{shortened(extent.height), shortened(extent.width)};
}

// One side is 1, so taking 1 off the sum leaves the length: -4 and 1 give 4.
int TileCurtain::getDisplaySize() const { return std::abs(shown.width) + std::abs(shown.height) - 1; }

bool TileCurtain::containsTilePos(TilePos pos) const {
    std::optional<TilePos> end = getLastPos();
    return end && TileArea::between(startPos, *end).contains(pos);
}

TilePos TileCurtain::getSingleTargetRandomPos() const {
    return startPos + TilePos{randomOffsetInNearHalf(real.height), randomOffsetInNearHalf(real.width)};
}

void TileCurtain::clearCurtainWidth() { real.width = shortened(real.width); }
void TileCurtain::clearCurtainHeight() { real.height = shortened(real.height); }
void TileCurtain::clearCurtainWidthDisplay() { shown.width = shortened(shown.width); }
void TileCurtain::clearCurtainHeightDisplay() { shown.height = shortened(shown.height); }

/*
 * Changes and queries the layers around the elements: covers, links, curtains, what lies above or
 * under a tile, and conveyor belts, which are a kind of cover. The simple clearing calls go to the
 * layer object at the cell and do nothing where there is none. Spreading lets a cover that is
 * already there decide, or else makes a new one. A curtain stretches over several tiles that each
 * have a TileCurtain, so CurtainRun carries a change along them. conveyorElements() moves the
 * elements themselves, working on the page's maps by key.
 */
#include "puzzle/model/board/TilePage.h"

#include "puzzle/model/elements/ElementWeeder.h"

#include <cstdlib>

namespace {

// The tiles of a curtain, from its start to its far end.
struct CurtainRun {
    // A width of 1 means upright, a single tile included, and the sign of the size gives the way
    // to go. Width 1 and height -3 give length 3 and step {-1, 0}, so the run covers the start row
    // and the two rows before it.
    CurtainRun(TilePos start, int width, int height)
        : start(start),
          isUpright(width == 1),
          length(std::abs(isUpright ? height : width)),
          step(isUpright ? TilePos{height > 0 ? 1 : -1, 0} : TilePos{0, width > 0 ? 1 : -1}) {}

    // Runs up to `to` without including it, and passes over tiles that have no curtain.
    template <class Change> void change(const TilePage& page, int from, int to, Change change) const {
        for (int i = from; i < to; ++i) {
            if (TileCurtain* curtain = page.getTileCurtain(start + step * i)) (curtain->*change)();
        }
    }

    TilePos start;
    // Must stay declared before length and step, whose initialisers read it.
    bool isUpright;
    int length;
    TilePos step;
};

bool isCoverOf(const TileCover* cover, TileCoverType type) { return cover && cover->getTileCoverType() == type; }

}

void TilePage::clearTileCoverAt(TilePos pos) {
    if (TileCover* cover = getTileCoverAt(pos)) cover->clearDisplayCover();
}

void TilePage::clearTileCoverSpecialAt(TilePos pos) {
    if (TileCover* cover = getTileCoverAt(pos)) cover->clearDisplayCoverSpecial();
}

void TilePage::clearTileAboveAt(TilePos pos) {
    if (TileAbove* above = getTileAboveAt(pos)) above->clearDisplayAbove();
}

void TilePage::clearTileAboveSpecialAt(TilePos pos) {
    if (TileAbove* above = getTileAboveAt(pos)) above->clearDisplayAboveSpecial();
}

void TilePage::clearTileLinkAt(TilePos pos) {
    if (TileLink* link = getTileLinkAt(pos)) link->clearLink();
}

// A matchable tile without an element can take the cover. An element on it must be unlocked and
// either a match type or of type Bomb.
bool TilePage::canTileSpreadCover(TilePos pos) const {
    if (!isTileMatchableDisplay(pos)) return false;
    const Element* element = getElementAt(pos);
    if (!element) return true;
    return (element->isMatchType() || element->getType() == ElementType::Bomb) && element->getLockLevel() == 0;
}

bool TilePage::spreadWaterTo(TilePos pos) { return spreadCoverTo(pos, TileCoverType::Water, &TileCover::spreadWater); }

bool TilePage::spreadCarpetTo(TilePos pos) {
    return spreadCoverTo(pos, TileCoverType::Carpet, &TileCover::spreadCarpet);
}

bool TilePage::spreadCoverTo(TilePos pos, TileCoverType type, bool (TileCover::*spread)()) {
    TileData* tile = getTileAt(pos);
    if (!tile) return false;
    // A cover that is already there is not replaced here, even if it has another type; its own
    // spread method gives the answer.
    if (TileCover* cover = tile->getTileCover()) return (cover->*spread)();
    tile->setTileCover(makeRef<TileCover>(type, 0));
    return true;
}

bool TilePage::spreadFlowerTo(TilePos pos) {
    TileData* tile = getTileAt(pos);
    const Element* element = getElementAt(pos);
    if (!tile || (element && !element->canSpreadFlower())) return false;
    if (TileCover* cover = tile->getTileCover()) return cover->spreadFlower();
    auto flower = makeRef<TileCover>(TileCoverType::Flower, TileCover::kFlowerLevel);
    flower->setIsSpreading(true);
    tile->setTileCover(flower);
    return true;
}

bool TilePage::hasWaterAt(TilePos pos) const { return isCoverOf(getTileCoverAt(pos), TileCoverType::Water); }

bool TilePage::hasCarpetAt(TilePos pos) const { return isCoverOf(getTileCoverAt(pos), TileCoverType::Carpet); }

bool TilePage::hasFlowerAt(TilePos pos) const {
    const TileCover* cover = getTileCoverAt(pos);
    // A flower that shows as empty no longer counts, whereas hasWaterAt() and hasCarpetAt() go by
    // the type alone.
    return isCoverOf(cover, TileCoverType::Flower) && !cover->isEmptyDisplay();
}

// Everything is lifted off the belts before anything is put down, so a tile that no belt feeds is left free.
bool TilePage::conveyorElements() {
    // The RefPtr keeps a lifted element alive while no map holds it.
    std::vector<std::pair<RefPtr<Element>, TilePos>> loads;
    for (const auto& [key, tile] : tiles) {
        const TileCover* cover = tile->getTileCover();
        if (!cover || !cover->isConveyor()) continue;
        // Empty belt tiles are noted too, with a null element. On a ring from A to B to C to A
        // with a gem on A alone, the loads are the gem to B, nothing to C and nothing to A, and
        // afterwards only B is taken.
        loads.emplace_back(elements.get(key), *cover->getNextPos());
        unregisterElement(key);
    }
    // The target of an empty load is cleared as well, which matters where that target is not a
    // belt itself.
    for (const auto& [element, next] : loads) unregisterElement(next.getKey());

    bool moved = false;
    for (const auto& [element, next] : loads) {
        if (!element) continue;
        element->setTilePos(next);
        registerElement(next.getKey(), element);
        moved = true;
    }
    return moved;
}

// Counterpart of registerElement(): clears one key in all three maps, and touches neither the
// element's position nor the bombs list.
void TilePage::unregisterElement(int key) {
    elements.erase(key);
    weeders.erase(key);
    treasures.erase(key);
}

bool TilePage::clearCurtain(const TileCurtain* curtain) {
    if (!curtain || curtain->isEmpty()) return false;
    // The run keeps its own copy of start and size, since the changes below can alter the curtain
    // that they are read from.
    CurtainRun run(curtain->getStartPos(), curtain->getWidth(), curtain->getHeight());
    auto shorten = run.isUpright ? &TileCurtain::clearCurtainHeight : &TileCurtain::clearCurtainWidth;
    // The curtain opens at its far end. Of four tiles, 0 to 2 are shortened and 3 is cleared; with
    // a single tile this call does nothing and the next one clears it.
    run.change(*this, 0, run.length - 1, shorten);
    run.change(*this, run.length - 1, run.length, &TileCurtain::clearCurtain);
    return true;
}

void TilePage::clearCurtainDisplay(const TileCurtain* curtain) {
    if (!curtain || curtain->isEmptyDisplay()) return;
    // Takes the same steps as clearCurtain(), but on the displayed size, which is kept apart from
    // the real one.
    CurtainRun run(curtain->getStartPos(), curtain->getWidthDisplay(), curtain->getHeightDisplay());
    auto shorten = run.isUpright ? &TileCurtain::clearCurtainHeightDisplay : &TileCurtain::clearCurtainWidthDisplay;
    run.change(*this, 0, run.length - 1, shorten);
    run.change(*this, run.length - 1, run.length, &TileCurtain::clearCurtainDisplay);
}

int TilePage::clearCurtainSpecial(const TileCurtain* curtain) {
    if (!curtain || curtain->isEmpty()) return 0;
    // Taken before the curtains are cleared. With one side of 1, the sum gives the number of
    // tiles: width 1 and height -4 make 1 + 4 - 1 = 4.
    int size = std::abs(curtain->getWidth()) + std::abs(curtain->getHeight()) - 1;
    CurtainRun run(curtain->getStartPos(), curtain->getWidth(), curtain->getHeight());
    run.change(*this, 0, run.length, &TileCurtain::clearCurtain);
    return size;
}

bool TilePage::isTileUnderCanCollected(TilePos pos) const {
    const TileUnder* under = getTileUnderAt(pos);
    if (!under || under->isEmpty()) return false;
    std::vector<TilePos> cells = under->getAllStatueTilePos();
    // all_of is true for an empty list, so a tile without statue cells has to be ruled out first.
    // One missing tile or one cover that still shows and does not outlast hits is enough to hold
    // the statue back.
    return !cells.empty() && std::ranges::all_of(cells, [this](TilePos cell) {
        const TileCover* cover = getTileCoverAt(cell);
        return getTileAt(cell) && (!cover || cover->isEmptyDisplay() || cover->outlastsHits());
    });
}

void TilePage::clearAllTileUnderAt(TilePos pos) {
    const TileUnder* under = getTileUnderAt(pos);
    if (!under || under->isEmpty()) return;
    for (TilePos cell : under->getAllStatueTilePos()) {
        TileUnder* part = getTileUnderAt(cell);
        // Parts that are no longer of type Statue are left as they are.
        if (part && part->getTileUnderType() == TileUnderType::Statue) part->setTileStatueType(TileStatueType::None);
    }
}

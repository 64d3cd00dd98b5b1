/*
 * Reads water and carpet from a cell or from an element's match record, and hands them on to a
 * record or, after a delay, to the layer.
 */
#include "puzzle/rules/Covers.h"

#include "engine/actions/Actions.h"
#include "puzzle/engine/TilePageLayer.h"
#include "puzzle/model/board/TilePage.h"

Covers Covers::at(const TilePage& page, TilePos pos) { return {page.hasWaterAt(pos), page.hasCarpetAt(pos)}; }

Covers Covers::pickedUpAt(const TilePage& page, TilePos pos) {
    return page.canTileSpreadCover(pos) ? at(page, pos) : Covers();
}

Covers Covers::carriedBy(const Element& element) {
    return {element.getMatchInfo()->getHasWater(), element.getMatchInfo()->getHasCarpet()};
}

// Overwrites both marks, so a caller that wants to keep the old ones joins them with carriedBy
// first.
void Covers::handTo(Element& element) const {
    element.getMatchInfo()->setHasWater(water);
    element.getMatchInfo()->setHasCarpet(carpet);
}

void Covers::spreadTo(TilePageLayer& layer, TilePos pos, float after) const {
    if (!water && !carpet) return;
    // The covers are copied, because the call runs after the delay, when this object may be gone.
    layer.runAction(sequence({delay(after), call([covers = *this, &layer, pos] {
                                  if (covers.water) layer.spreadWaterTo(pos);
                                  if (covers.carpet) layer.spreadCarpetTo(pos);
                              })}));
}

/*
 * Copies the area's match colours once, so later changes to the page do not show in the matches
 * found.
 */
#include "puzzle/model/search/StandingMatches.h"

#include "puzzle/model/board/TilePage.h"

StandingMatches::StandingMatches(const TilePage& page, TileArea area) : colors(area.within(page.getBounds())) {
    for (TilePos pos : colors.getArea()) {
        const Element* element = page.getElementAt(pos);
        if (element && page.isTileMatchableDisplay(pos)) colors[pos] = element->getMatchColor();
    }
}

/*
 * Finds the neighbours that match a gem, and notes in the match records of a group which covers
 * its gems spread and where they merge.
 */
#include "puzzle/rules/GemMatch.h"

#include "puzzle/engine/TilePageLayer.h"
#include "puzzle/model/board/TilePage.h"
#include "puzzle/rules/Covers.h"
#include "puzzle/view/elements/ElementLayer.h"

ElementNode* GemMatch::partnerAt(const TilePageLayer& layer, const ElementNode& gem, TilePos pos) {
    const TilePage& page = *layer.getTilePage();
    ElementNode* node = page.isTileActive(pos) ? layer.getElementLayer()->getElementAt(pos) : nullptr;
    return node && gem.getElement()->isMatch(node->getElement()) && page.isTileMatchableDisplay(pos) ? node : nullptr;
}

void GemMatch::shareCovers(const TilePageLayer& layer, const RefVector<ElementNode>& gems) {
    Covers covers;
    for (const ElementNode* gem : gems) {
        // A locked gem adds nothing from below but still receives what the others give.
        if (!gem->getElement()->isLocked()) covers |= Covers::at(*layer.getTilePage(), gem->getTilePos());
    }
    // A second pass, since the union is complete only after the first; what a gem already carried
    // is joined in, as handTo overwrites.
    for (const ElementNode* gem : gems) (covers | Covers::carriedBy(*gem->getElement())).handTo(*gem->getElement());
}

void GemMatch::mergeIntoBomb(const RefVector<ElementNode>& gems, const ElementNode& chosen, BombType bomb) {
    // Set outside the loop, because the chosen gem need not be among the gems.
    chosen.getElement()->getMatchInfo()->setCombineBomb(bomb);
    int index = 0;
    for (const ElementNode* gem : gems) {
        MatchInfo* info = gem->getElement()->getMatchInfo();
        info->setCombineIndex(index++);
        info->setCombineBombPos(chosen.getTilePos(), chosen.getPosition());
    }
}

#include "puzzle/model/board/TilePage.h"

#include "framework/core/QNRandom.h"
#include "puzzle/model/Draw.h"
#include "puzzle/model/search/MatchMatrixHint.h"
#include "puzzle/model/search/RefillReach.h"
#include "puzzle/model/search/StandingMatches.h"

using quarn2d::QNRandom;

namespace {

// With one or two colours, or with a match that no shuffle touches, chance never comes to an end. A playable level
// stays far below these limits; at one of them, the last board or colour is kept.
constexpr int kMostRecolorings = 20000;
constexpr int kMostShufflePasses = 30000;
constexpr int kMostColorDraws = 100;

constexpr int kTriesForAPartner = 5;

bool isFree(const TilePage& page, TilePos pos) {
    const Element* element = page.getElementAt(pos);
    return !element || element->isEmpty();
}

bool waitsForRefill(const TilePage& page, const TileData& tile) {
    if (isFree(page, tile.getTilePos())) return true;
    const TilePortal* portal = tile.getTilePortal();
    return portal && portal->isInPortal() && page.getTileAt(portal->getOtherOutPos()) &&
           isFree(page, portal->getOtherOutPos());
}

// Calls `visit` for the cell and the element of each match that stands, and tells whether the level fixed all colours
// of one of them.
template <class Visit> bool visitMatched(const TilePage& page, const StandingMatches& matches, Visit visit) {
    bool hasFixedMatch = false;
    matches.forEach([&](std::span<const TilePos> cells) {
        bool isFixed = true;
        for (TilePos pos : cells) {
            Element* element = page.getElementAt(pos);
            isFixed &= !element->isCfgRandomColor();
            visit(pos, element);
        }
        hasFixedMatch |= isFixed;
    });
    return hasFixedMatch;
}

// Gives every gem a chance to change places, but never into the cell that it started from. Gem i is to stand in cell i.
bool shuffleOnce(RefVector<Element>& gems, const std::vector<TilePos>& cells) {
    bool swapped = false;
    for (std::size_t i = 0; i < gems.size(); ++i) {
        for (int tries = 0; tries < kTriesForAPartner; ++tries) {
            std::size_t j = QNRandom::randomInt(static_cast<int>(gems.size()) - 2);
            if (j >= i) ++j;
            if (gems[i]->getTilePos() == cells[j] || gems[j]->getTilePos() == cells[i]) continue;
            gems.swap(i, j);
            swapped = true;
            break;
        }
    }
    return swapped;
}

// Shuffles until no match would stand, or the passes are used up.
void shuffleApart(RefVector<Element>& gems, const std::vector<TilePos>& cells, StandingMatches& trial, int& passes) {
    const RefVector<Element> before = gems;
    do {
        // A handful of gems can end up where every swap would take one home; they start over.
        if (!shuffleOnce(gems, cells)) {
            gems = before;
            shuffleOnce(gems, cells);
        }
        for (std::size_t i = 0; i < gems.size(); ++i) trial.setColor(cells[i], gems[i]->getMatchColor());
    } while (--passes > 0 && trial.any());
}

}

void TilePage::checkMovable(std::optional<TilePos> first, std::optional<TilePos> last) {
    matchHints = MatchMatrixHint::checkMatchHint(*this, first, last);
}

bool TilePage::hasMatchHints() const { return matchHints && !matchHints->isEmpty(); }

void TilePage::clearHints() { matchHints = nullptr; }

RefMap<int, Element> TilePage::getMatchingElements(TileArea area, bool onlyRandomColors, bool& hasFixedMatch) const {
    RefMap<int, Element> matched;
    hasFixedMatch |= visitMatched(*this, StandingMatches(*this, area), [&](TilePos, Element* element) {
        if (!onlyRandomColors || element->isCfgRandomColor()) matched.set(element->getPosKey(), element);
    });
    return matched;
}

void TilePage::checkInitElements() {
    if (isEmpty()) return;
    for (int attempt = 0;; ++attempt) {
        bool isSettled = recolorStandingMatches();
        checkMovable();
        if (hasMatchHints() || !isSettled || attempt >= kInitElementTryChangeNum || checkInitRepair()) return;
        initElements();
    }
}

bool TilePage::recolorStandingMatches() {
    StandingMatches matches(*this, window);
    std::vector<std::pair<TilePos, Element*>> loose;
    for (int round = 0; round < kMostRecolorings; ++round) {
        loose.clear();
        bool hasFixedMatch = visitMatched(*this, matches, [&](TilePos pos, Element* element) {
            std::pair entry(pos, element);
            if (element->isCfgRandomColor() && std::ranges::find(loose, entry) == loose.end()) loose.push_back(entry);
        });
        if (loose.empty()) return !hasFixedMatch;
        for (auto [pos, element] : loose) {
            element->setColor(randomDefaultEnterRuleElementColor());
            matches.setColor(pos, element->getMatchColor());
        }
    }
    return false;
}

bool TilePage::checkInitRepair() const {
    for (TilePos pos : window) {
        const TileData* tile = getTileAt(pos);
        if (!tile || !waitsForRefill(*this, *tile)) continue;
        RepairIgnoreList passed;
        if (isTileCanBeRepaired(*this, tile, passed)) return true;
    }
    return false;
}

bool TilePage::refreshElements() {
    RefVector<Element> gems;
    std::vector<TilePos> cells;
    for (TilePos pos : window) {
        if (!isTileMatchableDisplay(pos) || !isNormalElement(pos)) continue;
        Element* gem = getElementAt(pos);
        if (!gem->isMovable() || !gem->isStatusExchangeable()) continue;
        gems.append(gem);
        cells.push_back(pos);
    }
    if (gems.size() < 2) return false;

    bool hasMove = checkRefreshElements(gems, cells);
    for (int attempt = 1; !hasMove && attempt < kRefreshTryChangeColorNum; ++attempt) {
        Element* recolored = randomOf(gems);
        ElementColor color = recolored->getColor();
        for (int draws = 0; draws < kMostColorDraws && recolored->getColor() == color; ++draws) {
            recolored->setColor(randomDefaultEnterRuleElementColor());
        }
        hasMove = checkRefreshElements(gems, cells);
        if (!hasMove) recolored->setColor(color);
    }
    for (std::size_t i = 0; i < gems.size(); ++i) gems[i]->setTilePos(cells[i]);
    // The hints of the last trial know their gems by the cells that those have just left.
    if (hasMove) checkMovable();
    return hasMove;
}

// The gems keep the positions that they started from; only the page's map shows the arrangement that is being tried.
bool TilePage::checkRefreshElements(RefVector<Element>& gems, const std::vector<TilePos>& cells) {
    StandingMatches trial(*this, window);
    int passes = kMostShufflePasses;
    for (int arrangement = 0; arrangement < kRefreshTryChangeNum && passes > 0; ++arrangement) {
        shuffleApart(gems, cells, trial, passes);
        for (std::size_t i = 0; i < gems.size(); ++i) elements.set(cells[i].getKey(), gems[i]);
        checkMovable();
        if (hasMatchHints()) return true;
    }
    return false;
}

/*
 * Keeps track of the part of a page that is on the screen and answers what lies in it, around it
 * or ahead of it. nextCheckPoint moves the check point index and the window together, and the
 * queries start from one or the other. Later check points are tested in two sizes: the plain
 * screen, and a reach that is one row and one column larger.
 */
#include "puzzle/model/board/TilePage.h"

#include "puzzle/model/config/TilePageCfg.h"

#include <algorithm>
#include <ranges>

namespace {

// How far beyond the window elements still count as its surroundings.
constexpr int kSurroundingDepth = 2;

TileArea screenAt(TilePos corner) { return TileArea::sized(corner, kMaxTileColNumOneScreen, kMaxTileRowNumOneScreen); }

// The extra row and column lie at the bottom and on the right, as the corner stays the same: from
// {0, 0} this covers rows 0 to 9 and columns 0 to 11, where the screen ends at row 8 and column
// 10.
TileArea reachOf(TilePos checkPoint) {
    return TileArea::sized(checkPoint, kMaxTileColNumOneScreen + 1, kMaxTileRowNumOneScreen + 1);
}

// The view refers to the config's own list and must not outlive it. At the last check point it is
// empty.
auto laterCheckPoints(const TilePage& page) {
    return std::views::drop(page.getCheckPoints(), page.getCurrentCheckPointIndex() + 1);
}

template <class Test> bool anyCell(TileArea area, Test test) {
    for (TilePos pos : area) {
        if (test(pos)) return true;
    }
    return false;
}

// The element of that type that counts for the goal of the current check point, if the cell has one.
Element* subGoalElementAt(const TilePage& page, TilePos pos, ElementType type, bool onlyHere) {
    Element* element = page.getElementAt(pos);
    if (!element || element->getType() != type || !element->canCountInSubGoal()) return nullptr;
    // This goes by the larger reach, so an element one row below a later screen is left out too.
    return onlyHere && page.isInRemainCheckPoint(pos) ? nullptr : element;
}

RefVector<Element> subGoalElements(const TilePage& page, ElementType type, bool onlyHere) {
    RefVector<Element> found;
    for (TilePos pos : page.getCurrentWindow()) found.append(subGoalElementAt(page, pos, type, onlyHere));
    return found;
}

}

// Only the far corner is cut to the page: a window from row 5 on a page whose bounds end at row 9
// has 5 rows, not 9.
void TilePage::moveWindowTo(TilePos corner) { window = {corner, screenAt(corner).within(bounds).last}; }

bool TilePage::isTilePosNotDisplay(TilePos pos) const {
    return !isTileActive(pos) || isUnderMinecart(pos) || isUnderCurtainDisplay(pos);
}

const std::vector<TilePos>& TilePage::getCheckPoints() const { return tilePageCfg->getCheckPoints(); }

std::optional<TilePos> TilePage::getCheckPointByIndex(int index) const {
    if (index < 0 || index >= getTotalCheckPointCount()) return std::nullopt;
    return getCheckPoints()[index];
}

void TilePage::nextCheckPoint() {
    if (getCheckPoints().empty()) return;
    // At the last check point the index stays, and the window is set to the same place again.
    if (!isLastCheckPoint()) ++currentCheckPointIndex;
    moveWindowTo(getCheckPoints()[currentCheckPointIndex]);
}

bool TilePage::isOnlyOneCheckPoint() const {
    // A page without check points passes as well, but one that scrolls does not.
    return getTotalCheckPointCount() <= 1 && tilePageCfg->getLevelPageScroll() == TilePageCfg::kScrollsNot;
}

bool TilePage::isInNextCheckPoint(TilePos pos) const {
    const std::optional<TilePos> next = getCheckPointByIndex(currentCheckPointIndex + 1);
    return next && reachOf(*next).contains(pos);
}

bool TilePage::isInRemainCheckPoint(TilePos pos) const {
    return std::ranges::any_of(laterCheckPoints(*this),
                               [pos](TilePos checkPoint) { return reachOf(checkPoint).contains(pos); });
}

bool TilePage::isInNextWindow(TilePos pos) const {
    const std::optional<TilePos> next = getCheckPointByIndex(currentCheckPointIndex + 1);
    return next && screenAt(*next).contains(pos);
}

bool TilePage::isInRemainWindow(TilePos pos) const {
    return std::ranges::any_of(laterCheckPoints(*this),
                               [pos](TilePos checkPoint) { return screenAt(checkPoint).contains(pos); });
}

bool TilePage::hasElementInFromCheckPoint(int firstIndex, ElementType type) const {
    auto holdsOne = [&](TilePos pos) { return getElementAt(pos) && getElementAt(pos)->getType() == type; };
    // Without check points the screen at {0, 0} stands in for check point 0; a higher index then
    // finds nothing.
    if (firstIndex == 0 && getCheckPoints().empty()) return anyCell(screenAt({}), holdsOne);
    for (int index = std::max(firstIndex, 0); index < getTotalCheckPointCount(); ++index) {
        if (anyCell(screenAt(getCheckPoints()[index]), holdsOne)) return true;
    }
    return false;
}

bool TilePage::hasElementInRemainCheckPoint(ElementType type) const {
    return hasElementInFromCheckPoint(currentCheckPointIndex + 1, type);
}

RefVector<Element> TilePage::getAllElementInCurrentCheckPoint(ElementType type) const {
    return subGoalElements(*this, type, false);
}

RefVector<Element> TilePage::getAllElementOnlyInCurrentCheckPoint(ElementType type) const {
    return subGoalElements(*this, type, true);
}

int TilePage::getSurroundingCoef() const {
    auto flagIfHeld = [this](TilePos corner, int width, int height, Surrounding flag) {
        // A bool times the flag is the flag or 0, so the four sides can be joined with |.
        return anyCell(TileArea::sized(corner, width, height), [this](TilePos pos) { return getElementAt(pos); }) *
               flag;
    };
    auto [top, left] = window.first;
    // The strips are only as long as the window's sides, so cells diagonal to its corners are not
    // looked at. For a window from row 9 to row 17, the strip above is rows 7 and 8 and the one
    // below is rows 18 and 19.
    return flagIfHeld({top - kSurroundingDepth, left}, window.width(), kSurroundingDepth, kElementsAbove) |
           flagIfHeld({window.last.row + 1, left}, window.width(), kSurroundingDepth, kElementsBelow) |
           flagIfHeld({top, left - kSurroundingDepth}, kSurroundingDepth, window.height(), kElementsLeft) |
           flagIfHeld({top, window.last.col + 1}, kSurroundingDepth, window.height(), kElementsRight);
}

RefVector<TileData> TilePage::getWindStartTiles() const {
    RefVector<TileData> starts;
    for (TilePos pos : window) {
        TileData* tile = getTileAt(pos);
        if (!tile) continue;
        const TilePortal* portal = tile->getTilePortal();
        bool isPortalExit = portal && portal->getTilePortalType() == TilePortalType::Exit;
        if (tile->getTileType() == TileType::Entry || isPortalExit) starts.append(tile);
    }
    return starts;
}

/*
 * Decides whether the current window of a page still holds something that the player has to deal
 * with. isComplete walks the window and asks one needsPlay for the tile and the other for the
 * element of each cell; the first yes ends the walk. Both weigh whether the goal concerned is
 * still open and whether the thing will still be in reach once the window moves on. No answer is
 * stored, so each call reads the page, the goal and the play as they stand at that moment.
 */
#include "puzzle/model/play/SubGoal.h"

#include "puzzle/model/board/TilePage.h"
#include "puzzle/model/elements/ElementFactory.h"
#include "puzzle/model/elements/ElementWeeder.h"
#include "puzzle/model/play/GameData.h"
#include "puzzle/model/play/Goal.h"

#include <algorithm>

namespace {

// What the player can get of it.
GoalID goalServedBy(const Element& element) {
    if (element.isKeyGenerator()) return GoalID::Key;
    return element.getType() == ElementType::Flower ? GoalID::Flower : element.getKind().goal;
}

}

// All three are references, so the play, its goal and the page must outlive this object. The goal
// is dereferenced here and must exist by now.
SubGoal::SubGoal(const GameData& play, const TilePage& page) : play(play), page(page), goal(*play.getGoal()) {}

bool SubGoal::isComplete() const {
    for (TilePos cell : page.getCurrentWindow()) {
        if (const TileData* tile = page.getTileAt(cell); tile && needsPlay(*tile)) return false;
        if (const Element* element = page.getElementAt(cell); element && needsPlay(*element, cell)) return false;
    }
    return true;
}

bool SubGoal::needsPlay(const TileData& tile) const {
    if (willBringGoalElement(tile)) return true;

    const TileCover* cover = tile.getTileCover();
    const TileUnder* under = tile.getTileUnder();
    // A cover that hits can remove makes what lies under it worth waiting for; one that outlasts
    // hits would hold the player for nothing.
    const bool isCovered = cover && !cover->isEmpty() && !cover->outlastsHits();
    if (isCovered && under && !under->isEmpty() && goal.canCollect(under)) return true;
    if (isOpen(GoalID::Carpet) && canTakeCarpet(tile)) return true;

    // The last piece of a ribbon stays, since no ring leaves it.
    const bool hasRibbon = tile.getTileLink() && tile.getTileLink()->getNextPos();
    const bool hasBush = tile.getTileAbove() && tile.getTileAbove()->isBush();
    const bool hasFlower = cover && cover->getTileCoverType() == TileCoverType::Flower && !cover->isEmpty();
    // Flowers and curtains must also pass isOpen below, while rings and bushes go by isCompleted
    // alone.
    const auto holdsFor = [&](GoalID id) { return !goal.isCompleted(id) && !comesAlong(tile.getTilePos(), id); };
    return (hasRibbon && holdsFor(GoalID::Ring)) || (hasBush && holdsFor(GoalID::Bush)) ||
           (hasFlower && isOpen(GoalID::Flower) && holdsFor(GoalID::Flower)) ||
           (isStartOfCurtain(tile) && isOpen(GoalID::Curtain) && holdsFor(GoalID::Curtain));
}

// A curtain shrinks towards its start, and is collected there.
bool SubGoal::isStartOfCurtain(const TileData& tile) {
    const TileCurtain* curtain = tile.getTileCurtain();
    return curtain && !curtain->isEmpty() && curtain->getStartPos() == tile.getTilePos();
}

bool SubGoal::canTakeCarpet(const TileData& tile) const {
    const TileCover* cover = tile.getTileCover();
    if (cover && cover->outlastsHits()) return false;
    const Element* element = page.getElementAt(tile.getTilePos());
    return !element || !outlastsWindow(*element);
}

bool SubGoal::outlastsWindow(const Element& element) const {
    // A lit one waits for those of its colour in the other windows.
    if (element.isLantern()) return element.getLevel() == 0;
    if (element.isTreasureHolder()) {
        // Treasures also fall in from above.
        const TileArea window = page.getCurrentWindow();
        // The area grows to the top row of the page. With a page from row 0 and a window from row
        // 9, column 2, the corner added is row 0, column 2.
        return !canOpen(element, window.including({page.getBounds().first.row, window.first.col}));
    }
    // No flower grows below what never leaves.
    return !element.canSpreadFlower();
}

bool SubGoal::willBringGoalElement(const TileData& tile) const {
    return tile.getTileGenerator() &&
           std::ranges::any_of(tile.getTileGenerator()->getAllInitElementList(), [this](const ElementCfg* cfg) {
               // canCollect asks about an element, not a configuration, so one is created just for
               // the question. A single match in the generator's list is enough.
               return goal.canCollect(ElementFactory::createElement(cfg));
           });
}

bool SubGoal::needsPlay(const Element& element, TilePos cell) const {
    // The lock comes before the type, so that a plain gem still holds the player while its lock is
    // wanted, even if its cell is shown by the next window too.
    if (isLockWanted(element)) return true;
    if (element.getType() == ElementType::Normal) return false;

    const bool comesAlong = this->comesAlong(cell, goalServedBy(element));
    // A case that returns settles the matter; one that breaks leaves it to canCollect at the end.
    switch (element.getType()) {
        using enum ElementType;
    case Doghouse:
    case PearlBox:
        if (element.getHoldType() != HoldType::DogAtHome) return false;
        break;
    case Ring:
        if (comesAlong) return false;
        break;
    case Key:
        // A key that would be left behind holds the player even if the goal does not ask for keys,
        // unless a portal on its cell takes it to where it comes along.
        if (!comesAlong) return !leadsIntoNextWindow(cell);
        // A key that comes along can leave later if an exit is still ahead. Without one,
        // canCollect decides.
        if (hasExitFurtherOn()) return false;
        break;
    case Pinata:
    case KeyGenerator:
        // Boxes and generators that stay behind hold the player whatever the goal says; a loose
        // one does so only while its candy is wanted.
        if (!comesAlong && (element.isPinataBox() || element.isKeyGenerator())) return true;
        if (!comesAlong && element.isLoosePinata()) return isOpen(GoalID::PinataCandy);
        break;
    case FishBox:
        return !comesAlong;
    case Toaster:
        // Only the last chance counts: one more toaster in another window or on another page lets
        // the player go on.
        return isOpen(GoalID::Toaster) && !standsFurtherOn(Toaster);
    case Pumpkin:
        if (element.isPumpkinBox())
            return isOpen(GoalID::Pumpkin) && play.getPumpkinNum() > 0 && !standsFurtherOn(Pumpkin);
        break;
    case Lantern:
        // A lit one waits for those of its colour in the other windows, and is collected with them.
        if (element.getLevel() == 0) return false;
        break;
    case Flower:
        return !comesAlong && isOpen(GoalID::Flower);
    case Treasure:
        // The box must be able to open with what this window has, and its content is judged as if
        // it already stood on the box's cell. That content is created for this question only.
        return element.isTreasureHolder() && element.getTreasureCfg() && !page.isInNextWindow(cell) &&
               canOpen(element, page.getCurrentWindow()) &&
               isWanted(*ElementFactory::createElement(element.getTreasureCfg()), cell);
    default:
        break;
    }
    return goal.canCollect(&element);
}

bool SubGoal::isLockWanted(const Element& element) const {
    return element.getLockLevel() > 0 && goal.canCollectItemLock(element.getLockType());
}

bool SubGoal::isWanted(const Element& content, TilePos cell) const {
    return isLockWanted(content) || (isOpen(goalServedBy(content)) && needsPlay(content, cell));
}

// A goal that the level does not have is not open either.
bool SubGoal::isOpen(GoalID id) const { return goal.getGoalItem(id) && !goal.isCompleted(id); }

// What nobody wants may as well stay in the row and the column next to that window.
bool SubGoal::comesAlong(TilePos cell, GoalID served) const {
    // Once a goal is completed, the wider check point applies instead of the window, so the answer
    // for a cell can change without any change on the board.
    return isOpen(served) ? page.isInNextWindow(cell) : page.isInNextCheckPoint(cell);
}

bool SubGoal::standsFurtherOn(ElementType type) const {
    return page.hasElementInRemainCheckPoint(type) || play.hasElementInRemainTilePage(type);
}

// Without any piece for it, a treasure box would hold the player for ever. A full one opens once its bush has gone.
bool SubGoal::canOpen(const Element& treasureBox, TileArea source) const {
    // The cast gives null for other boxes, which then depend on pieces alone. A weeder with its
    // car goal complete needs none.
    const auto* collector = dynamic_cast<const ElementWeeder*>(&treasureBox);
    if (collector && collector->isCarGoalComplete()) return true;
    for (TilePos cell : source) {
        if (const Element* element = page.getElementAt(cell); element && element->isTreasurePiece()) return true;
        // A tile that can still bring a treasure is as good as a piece already on the board.
        if (page.canBring(page.getTileAt(cell), ElementType::Treasure)) return true;
    }
    return false;
}

bool SubGoal::leadsIntoNextWindow(TilePos cell) const {
    const TileData* tile = page.getTileAt(cell);
    const TilePortal* portal = tile ? tile->getTilePortal() : nullptr;
    // Only the entrance of a portal counts, and it is the exit's cell that must come along.
    return portal && portal->isInPortal() && comesAlong(portal->getOtherOutPos(), GoalID::Key);
}

bool SubGoal::hasExitFurtherOn() const {
    // This goes through the whole page, since the exits in question lie outside the current
    // window.
    return std::ranges::any_of(page.getTiles(), [this](const auto& entry) {
        const TilePos cell = entry.second->getTilePos();
        return page.isExitTile(cell) && page.isInRemainWindow(cell) && !page.isTileActive(cell);
    });
}

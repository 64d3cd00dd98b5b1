#include "puzzle/model/play/SubGoal.h"

#include "puzzle/model/board/TilePage.h"
#include "puzzle/model/elements/ElementFactory.h"
#include "puzzle/model/play/GameData.h"
#include "puzzle/model/play/Goal.h"

#include <algorithm>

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
    if (cover && !cover->isEmpty() && under && !under->isEmpty() && goal.canCollect(under)) return true;

    const bool hasCarpet = cover && cover->getTileCoverType() == TileCoverType::Carpet;
    if (!hasCarpet && goal.getGoalItem(GoalID::Carpet) && !goal.isCompleted(GoalID::Carpet)) return true;

    const bool hasRibbon = tile.getTileLink() && tile.getTileLink()->getTileLinkType() == TileLinkType::Ribbon;
    const bool hasBush = tile.getTileAbove() && tile.getTileAbove()->isBush();
    return ((hasRibbon && !goal.isCompleted(GoalID::Ring)) || (hasBush && !goal.isCompleted(GoalID::Bush))) &&
           !page.isInNextCheckPoint(tile.getTilePos());
}

bool SubGoal::willBringGoalElement(const TileData& tile) const {
    return tile.getTileGenerator() &&
           std::ranges::any_of(tile.getTileGenerator()->getAllInitElementList(), [this](const ElementCfg* cfg) {
               return goal.canCollect(ElementFactory::createElement(cfg));
           });
}

bool SubGoal::needsPlay(const Element& element, TilePos cell) const {
    if (element.getLockLevel() > 0 && goal.canCollectItemLock(element.getLockType())) return true;
    if (element.getType() == ElementType::Normal) return false;

    const bool comesAlong = page.isInNextCheckPoint(cell);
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
        if (!comesAlong) return !leadsIntoNextWindow(cell);
        break;
    case Pinata:
    case KeyGenerator:
        if (!comesAlong && (element.isPinataBox() || element.isKeyGenerator())) return true;
        break;
    case FishBox:
        return !comesAlong;
    case Toaster:
        return !goal.isCompleted(GoalID::Toaster) && !page.hasElementInRemainCheckPoint(Toaster) &&
               !play.hasElementInRemainTilePage(Toaster);
    default:
        break;
    }
    return goal.canCollect(&element);
}

bool SubGoal::leadsIntoNextWindow(TilePos cell) const {
    const TileData* tile = page.getTileAt(cell);
    const TilePortal* portal = tile ? tile->getTilePortal() : nullptr;
    return portal && portal->isInPortal() && page.isInNextCheckPoint(portal->getOtherOutPos());
}

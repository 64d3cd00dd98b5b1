/*
 * Turns one finger's press, drag and lift into a swap, a click on a bomb or the use of a ready
 * prop. onTouchBegan filters the press and leaves behind a TileTouch and often a selectedNode,
 * which onTouchMoved and onTouchEnded then read to find the two sides of a swap. A drag into a
 * neighbouring cell swaps at once; otherwise the lift decides, and a gem that was only tapped
 * stays selected for a second tap. Once a swap has been handed on, clearTouchesAndSelects drops
 * both, so later events of the same finger find no touch and do nothing.
 */
#include "puzzle/engine/TilePageLayer.h"

#include "app/analytics/UmengManager.h"
#include "app/analytics/events/TAEventLevel.h"
#include "data/DataManager.h"
#include "data/config/DataConfig.h"
#include "data/daily/MissionID.h"
#include "data/events/collect/ElementCollectType.h"
#include "data/player/Prop.h"
#include "data/player/UserData.h"
#include "guide/LevelGuideLayer.h"
#include "puzzle/effects/AnimationController.h"
#include "puzzle/engine/ClearController.h"
#include "puzzle/engine/TileTouch.h"
#include "puzzle/model/board/TilePage.h"
#include "puzzle/model/elements/ElementFactory.h"
#include "puzzle/model/play/GameData.h"
#include "puzzle/model/play/Goal.h"
#include "puzzle/rules/MatchMatrixProp.h"
#include "puzzle/rules/MatchingGroup.h"
#include "puzzle/view/BlastTimes.h"
#include "puzzle/view/PageGeometry.h"
#include "puzzle/view/elements/ElementLayer.h"

namespace {
struct Hammer {
    PropID id;
    void (AnimationController::*play)(TilePos);
    void (TAEventLevel::*record)();
};
constexpr Hammer kHammers[] = {
    {PropID::Hammer, &AnimationController::playAnimationPropHammer, &TAEventLevel::useProp1},
    {PropID::HammerCross, &AnimationController::playAnimationPropHammerCross, &TAEventLevel::useProp2},
    {PropID::HammerColor, &AnimationController::playAnimationPropHammerColor, &TAEventLevel::useProp3},
};

// Null for a prop without an entry in the table; the callers then skip the animation and the event
// counter, but go on with the rest.
const Hammer* hammerOf(PropID id) {
    const Hammer* found = std::ranges::find(kHammers, id, &Hammer::id);
    return found == std::end(kHammers) ? nullptr : found;
}
}

// A page that scrolls has tiles beside its window, which are clipped away.
std::optional<TilePos> TilePageLayer::getTouchedTile(const Vec2& point) const {
    // The window is a square of kMaxTileColNumOneScreen tiles a side, moved in by the border on
    // both axes, and the point has to be brought into this node's coordinates before it is
    // compared.
    const float border = DataConfig::sharedInstance()->getTileBorderSize();
    const float side = kMaxTileColNumOneScreen * tileSide();
    if (!Rect({border, border}, {side, side}).contains(toNode(point))) return std::nullopt;
    std::optional<TilePos> cell = getTilePos(point);
    return cell && tilePage->getTileAt(*cell) ? cell : std::nullopt;
}

bool TilePageLayer::onTouchBegan(const Vec2& point) {
    if (gameData->isOutOfMoves() || gameData->getGoal()->isCompleted()) return false;
    std::optional<TilePos> cell = getTouchedTile(point);
    if (!cell) {
        unselect();
        return false;
    }
    stopHints();
    // A ready prop takes the press even when it finds nothing to hit, so the same press cannot
    // also select a gem.
    if (gameData->hasReadyUseProp()) {
        useReadyProp(*cell);
        return false;
    }
    if (!tilePage->isTileMatchableDisplay(*cell)) return false;

    Element* element = tilePage->getElementAt(*cell);
    if (element && !element->isStatusExchangeable()) return false;
    if (element && !element->isEmpty()) return touchElement(point, *cell, element);

    // A free cell can only be where the selected element is to go.
    if (!selectedNode || !selectedNode->getElement()->isNearBy(*cell)) return false;
    // The null view marks a touch that can only be the target of a swap: onTouchMoved ignores it,
    // and onTouchEnded brings the selected element here.
    beginTouch(point, *cell, nullptr);
    return true;
}

bool TilePageLayer::touchElement(const Vec2& point, TilePos cell, Element* element) {
    ElementNode* node = elementLayer->getElementAt(cell);
    if (!element->isMovable()) {
        if (node && element->isLockedByIce()) {
            animationController->playAnimationIceTouch(node);
        } else if (node && element->isLocked()) {
            node->runLockTouchAnim();
        }
        unselect();
        return false;
    }

    // This has to come before the neighbour test, or the press could be taken for the second half
    // of a swap with a gem that is already cleared.
    if (selectedNode && selectedNode->getElement()->isStatusCleared()) removeAndForget(selectedNode);
    // The second gem of a swap is not selected. With A selected and its neighbour B pressed,
    // selectedNode stays on A while the touch holds B, and onTouchEnded tells a swap from a tap by
    // that difference. A wall between them makes B a new selection instead.
    const bool isSecondOfSwap = selectedNode && selectedNode->getElement()->isNearBy(element) &&
                                !tilePage->hasWallBetween(selectedNode->getTilePos(), cell);
    if (!isSecondOfSwap && node != selectedNode) select(node);
    beginTouch(point, cell, node);
    return true;
}

void TilePageLayer::beginTouch(const Vec2& point, TilePos cell, ElementNode* node) {
    // A new object for each press starts the clock again, since the begin timer is set when a
    // TileTouch is made.
    tileTouch = makeRef<TileTouch>();
    tileTouch->setWorldLocation(point);
    tileTouch->setTilePos(cell);
    tileTouch->setElementNode(node);
}

// Payment, the mission and the guide come after a group has been found, so a press where the prop
// has nothing to hit returns before anything is charged.
void TilePageLayer::useReadyProp(TilePos cell) {
    if (tilePage->isUnderMinecart(cell) || clearController->isRingMoving()) return;
    const PropID id = gameData->getReadyUsePropID();
    MatchingGroup* group = MatchMatrixProp::checkMatching(this, id, cell);
    if (!group || group->isEmpty()) return;

    if (const Hammer* hammer = hammerOf(id)) (animationController.get()->*hammer->play)(cell);
    // The blast counts as the first match of a combo, which checkStatus shows and resets once the
    // board has settled.
    comboCount = 1;
    collectEventElement(ElementCollectType::Red, group, MatchType::Prop, cell, kTimeUsePropHammerMatch);
    clearController->clear(group);
    payForProp(id);

    clearHints();
    gameData->useProp(isRehearsal());
    DataManager::currentUser()->completeMission(MissionID::UseHammer, 1);
    if (levelGuide) levelGuide->onToolUse();
}

void TilePageLayer::payForProp(PropID id) {
    Prop* prop = DataManager::currentUser()->getProp(id);
    if (!prop) return;
    // A free prop, or one without a name, is left out of this report but is still used and
    // recorded below.
    if (std::string name = Prop::getUmengName(id); !prop->isFree() && !name.empty()) {
        UmengManager::event(UmengName::kUseBooster,
                            UmengManager::Attributes{{name, Level::getUmengLevelID(gameData->getLevelID())}});
    }
    prop->use();
    // The table picks the counter: HammerCross, for one, ends up in useProp2.
    if (const Hammer* hammer = hammerOf(id); hammer && gameData->getEvent()) (gameData->getEvent()->*hammer->record)();
}

void TilePageLayer::onTouchMoved(const Vec2& point) {
    ElementNode* node = tileTouch ? tileTouch->getElementNode() : nullptr;
    if (gameData->isOutOfMoves() || !node || node->isEmpty() || !node->getElement()->isStatusExchangeable()) return;
    std::optional<TilePos> cell = getTilePos(point);
    if (!cell || !tilePage->isTileActive(*cell)) return;

    // A finger that has rested on its tile for more than 2.4 seconds loses its touch and
    // selection, but this is noticed only when a move event arrives.
    if (tileTouch->isInTile(*cell)) {
        if (tileTouch->getIntervalSinceTouchBegin() > TileTouch::kClickMaxTimeInterval) clearTouchesAndSelects();
        return;
    }
    // A cell that is too far away or behind a wall leaves the touch alive, so the finger can still
    // come back to a valid neighbour. A neighbour without a tile ends it.
    if (!tileTouch->isNearTile(*cell) || tilePage->hasWallBetween(tileTouch->getTilePos(), *cell)) return;
    if (!tilePage->getTileAt(*cell)) return clearTouchesAndSelects();
    if (!tilePage->isTileMatchableDisplay(*cell)) return;

    exchangeElement(node, getSwapTarget(*cell));
    clearTouchesAndSelects();
}

// A cell without an element gets a new empty one, so that the swap has a second side. Null stands
// for an element that cannot be moved, and both callers pass it on to exchangeElement as it is.
Element* TilePageLayer::getSwapTarget(TilePos cell) const {
    Element* element = tilePage->getElementAt(cell);
    if (!element) return ElementFactory::createElementEmpty(cell);
    return element->isEmpty() || element->isMovable() ? element : nullptr;
}

void TilePageLayer::onTouchEnded(const Vec2& point) {
    if (gameData->isOutOfMoves() || !tileTouch) return;
    tileTouch->endTouch();
    if (!selectedNode) return;

    // Keeps the view alive to the end of the method, even if selectedNode is reset on the way.
    RefPtr<ElementNode> selected = selectedNode;
    std::optional<TilePos> cell = getTilePos(point);
    if (tileTouch->getElementNode() == selected) {
        // Anything but a bomb stays selected, and waits for a tap on a neighbour.
        if (!selected->getElement()->isMatchableByClick()) return;
        // The lift has to be on the element's own tile; anywhere else, the selection is only
        // dropped.
        if (cell == selected->getTilePos()) doubleTouchElement(selected);
    } else if (cell && tileTouch->isNearTile(selected->getTilePos())) {
        if (!tilePage->isTileMatchableDisplay(*cell) || tilePage->hasWallBetween(*cell, selected->getTilePos())) return;
        // A finger that went down on the neighbour but was lifted over another cell swaps nothing
        // and just clears the selection.
        if (tileTouch->isInTile(*cell)) exchangeElement(selected, getSwapTarget(*cell));
    }
    clearTouchesAndSelects();
}

void TilePageLayer::select(ElementNode* node) {
    // A cell whose view is missing leaves the earlier selection as it was.
    if (!node) return;
    unselect();
    selectedNode = node;
    node->select();
}

void TilePageLayer::unselect() {
    if (selectedNode) selectedNode->unselect();
    selectedNode = nullptr;
}

void TilePageLayer::clearTouchesAndSelects() {
    tileTouch = nullptr;
    unselect();
}

bool TilePageLayer::isTouching(const ElementNode* node) const {
    return tileTouch && tileTouch->getElementNode() == node;
}

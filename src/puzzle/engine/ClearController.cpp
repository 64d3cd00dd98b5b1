/*
 * Passes each request to a short-lived worker built around this controller, whose registry keeps
 * what is still under way from one call to the next.
 */
#include "puzzle/engine/ClearController.h"

#include "puzzle/engine/clears/Delivery.h"
#include "puzzle/engine/clears/GroupClear.h"
#include "puzzle/engine/clears/LanternClears.h"
#include "puzzle/engine/clears/LayerClears.h"
#include "puzzle/engine/clears/LockClears.h"
#include "puzzle/engine/clears/RingMoves.h"
#include "puzzle/engine/clears/blockers/ShooterHit.h"

ClearController::ClearController(TilePage* page, TilePageLayer* layer)
    : gameData(layer->getGameData()), tilePage(page), pageLayer(layer) {}

ClearController::~ClearController() = default;

void ClearController::forgetPageLayer() {
    // The page layer is a plain pointer, not a held reference, so it has to be reset here when the
    // page goes.
    pageLayer = nullptr;
    // Their actions hold this controller.
    registry.singleFlyElements.clear();
}

void ClearController::clear(MatchingGroup* group) { GroupClear(*this).clear(group); }

void ClearController::clearElementDirect(ElementNode* node) {
    if (!node) return;
    // Keeps the node alive to the end of the method, even if flying it off or taking it from the
    // board drops the last other reference.
    const RefPtr held = node;
    const Delivery delivery(*this, node->getElement(), Delivery::kGoal);
    delivery.fly(node);
    delivery.removeClearedElement(node, !delivery);
}

bool ClearController::clearReadyElementNode() {
    for (ShooterHit* shooter : registry.readyShooters) shooter->retry();
    const bool someFinished = !registry.finishedShooters.empty();
    // Finished shooters leave the ready list only after the loop over it has ended, since removing
    // them inside would disturb the iteration.
    for (const ShooterHit* shooter : registry.finishedShooters) registry.readyShooters.remove(shooter);
    registry.finishedShooters.clear();
    return someFinished;
}

void ClearController::clearLock(ElementNode* node) { LockClears(*this).clearLock(node); }

void ClearController::clearLockDisplay(ElementNode* node) { LockClears(*this).clearLockDisplay(node); }

void ClearController::spreadWaterTo(TilePos pos) { LayerClears(*this).spreadWaterTo(pos); }

void ClearController::spreadCarpetTo(TilePos pos) { LayerClears(*this).spreadCarpetTo(pos); }

void ClearController::moveRingElement(RingNode* node) { RingMoves(*this).moveRingElement(node); }

bool ClearController::checkAllLanternCleard(ElementColor color) {
    return LanternClears(*this).checkAllLanternCleard(color);
}

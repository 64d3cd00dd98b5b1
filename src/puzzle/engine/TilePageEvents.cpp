/*
 * Carries out the board's special events: minecarts, weeders and treasures that are done,
 * spreading backgrounds, swans beside a cell, shaking lines and fish that fly from box to box. The
 * check methods pick out the views that report themselves done and then change model and view
 * together; clears go through clearController, the same one that clears matches. Weeders and
 * treasures use the element's status as their guard against a second start. Fish leave the board's
 * own layers and fly on animationLayer, whose coordinates the whole flight uses.
 */
#include "puzzle/engine/TilePageLayer.h"

#include "app/sound/SoundManager.h"
#include "data/events/collect/ElementCollectType.h"
#include "engine/actions/Actions.h"
#include "puzzle/effects/AnimationController.h"
#include "puzzle/effects/AnimationLayer.h"
#include "puzzle/engine/ClearController.h"
#include "puzzle/engine/RepairController.h"
#include "puzzle/engine/clears/LayerClears.h"
#include "puzzle/model/board/TilePage.h"
#include "puzzle/model/elements/ElementWeeder.h"
#include "puzzle/model/play/Minecart.h"
#include "puzzle/rules/MatchMatrixWeeder.h"
#include "puzzle/rules/MatchingGroup.h"
#include "puzzle/view/containers/FishBoxNode.h"
#include "puzzle/view/elements/BowKnotNode.h"
#include "puzzle/view/elements/ElementLayer.h"
#include "puzzle/view/machines/TreasureNode.h"
#include "puzzle/view/machines/WeederNode.h"
#include "puzzle/view/overlays/TileAboveLayer.h"
#include "puzzle/view/overlays/TileAboveMinecart.h"
#include "puzzle/view/tiles/TileBGLayer.h"
#include "ui/util/Fitted.h"
#include "ui/words/Timing.h"

#include <set>

namespace {
// From a full gauge until the weeder drives off.
constexpr float kTimeWeederActiveTime = 0.33f;

// A fish swims to the outlet of its box, and leaps from there with a somersault.
constexpr float kFishSwimTime = 0.2f;
constexpr float kFishLeapTime = 0.8f;
// A twentieth of a second shorter than the leap, so the turn is over before the fish lands.
constexpr float kFishSomersaultTime = 0.75f;
constexpr float kFishLeapHeight = 500;
constexpr int kFishZOrder = 129;

// A copy, since what follows takes them out of the table. It costs nothing while none is done.
template <class View> RefVector<View> doneViews(const RefMap<int, View>& views) {
    RefVector<View> done;
    for (const auto& [key, view] : views) {
        if (view->isDone()) done.append(view);
    }
    return done;
}

// Clearing counts as gone already, which keeps a view that stays done from setting its element off
// again at the next check.
bool isGoing(const Element* element) { return element->isStatusClearing() || element->isStatusCleared(); }

bool isShielded(const TilePage& page, TilePos cell) {
    const TileAbove* above = page.getTileAboveAt(cell);
    return above && !above->isEmptyDisplay();
}

// The lines may form a loop, so each cell is reached once.
void shakeAlongLines(TilePageLayer& page, TilePos from, TilePos at, std::set<int>& reached) {
    const TileUnion* lines = page.getTilePage()->getTileUnion(at);
    if (!lines || !reached.insert(at.getKey()).second) return;
    if (auto* knot = dynamic_cast<BowKnotNode*>(page.getElementLayer()->getElementAt(at))) {
        // A knot that still shakes ends the walk here, so the lines beyond it are not reached
        // through it.
        if (knot->isShaking()) return;
        knot->runShakingAction(from);
    }
    if (TileBGUnion* view = page.getTileBGLayer()->getTileBGUnionAt(at)) view->runBowKnotLineShakeAction();

    for (const std::vector<TilePos>& partners :
         {lines->getAllNextPos(), page.getTilePage()->getPreBowKnotLinePos(at)}) {
        for (TilePos partner : partners) {
            // The starting `from` is not in the reached set, so without this test the shake would
            // run back into it.
            if (partner != from) shakeAlongLines(page, at, partner, reached);
        }
    }
}
}

void TilePageLayer::checkMinecarts() {
    for (TileAboveMinecart* view : doneViews(tileAboveLayer->getTileAboveMinecarts())) {
        Minecart* minecart = view->getMinecart();
        for (TilePos cell : minecart->getArea()) {
            if (repairController->repairElementAt(cell)) continue;
            // Held, since the match may take the node off the board before the swan is looked at.
            RefPtr<ElementNode> uncovered = elementLayer->getElementAt(cell);
            checkMatchingByRepaired(uncovered);
            LayerClears(*clearController).freeSwan(uncovered);
        }
        tilePage->completeMinecart(minecart);
        tileAboveLayer->completeMinecart(minecart);
    }
}

void TilePageLayer::checkWeeders() {
    for (WeederNode* view : doneViews(elementLayer->getAllWeeders())) {
        RefPtr weeder = dynamic_cast<ElementWeeder*>(view->getElement());
        if (!weeder || isGoing(weeder)) continue;
        runAfter(this, kTimeWeederActiveTime, [this, weeder] { explodeWeeder(weeder); });
        // The delayed call holds the weeder, and this status makes later checks pass it over
        // during the wait of 0.33 seconds.
        weeder->setStatus(MatchStatus::Clearing);
    }
}

void TilePageLayer::explodeWeeder(ElementWeeder* weeder) {
    weeder->setStatus(MatchStatus::None);
    MatchingGroup* group = MatchMatrixWeeder::checkMatching(this, weeder);
    if (group && !group->isEmpty()) {
        // The weeder starts the combo at 1, where a match after a fall adds to it.
        comboCount = 1;
        collectEventElement(ElementCollectType::Red, group, MatchType::Weeder, weeder->getTilePos(), 0);
        clearController->clear(group);
        clearHints();
    }
    // Reached without a group too, so a weeder that matches nothing still leaves the board.
    weeder->setStatus(MatchStatus::Clearing);
    elementLayer->removeWeederNode(weeder);
}

// A treasure under a bush is only put off: its view stays among the treasures and is looked at
// again at the next call.
void TilePageLayer::checkTreasures() {
    for (TreasureNode* view : doneViews(elementLayer->getAllTreasures())) {
        // A bush would take the hit that opens it.
        if (isGoing(view->getElement()) || tilePage->isUnderBushDisplay(view->getTilePos())) continue;
        explodeTreasure(view);
        elementLayer->checkTreasureBoxLight();
    }
}

void TilePageLayer::explodeTreasure(TreasureNode* treasure) {
    RefPtr<Element> element = treasure->getElement();
    element->setStatus(MatchStatus::None);
    clearAlone(treasure, MatchType::Match);
    treasure->setVisible(false);
    animationController->playAnimationTreasureBoxClear(treasure);
    clearHints();
    element->setStatus(MatchStatus::Clearing);
    elementLayer->removeTreasureNode(element);
}

void TilePageLayer::runWaterSpreadActionAt(TilePos pos, TileBGInvocation invocation) {
    tileBGLayer->runWaterSpreadActionAt(pos, std::move(invocation));
}

void TilePageLayer::runCarpetSpreadActionAt(TilePos pos, TileBGInvocation invocation) {
    tileBGLayer->runCarpetSpreadActionAt(pos, std::move(invocation));
}

void TilePageLayer::runFlowerSpreadActionAt(TilePos pos, TileBGInvocation invocation) {
    tileBGLayer->runFlowerSpreadActionAt(pos, std::move(invocation));
}

void TilePageLayer::spreadWaterTo(TilePos pos) {
    if (!isShielded(*tilePage, pos)) clearController->spreadWaterTo(pos);
}

void TilePageLayer::spreadCarpetTo(TilePos pos) {
    if (!isShielded(*tilePage, pos)) clearController->spreadCarpetTo(pos);
}

void TilePageLayer::checkSwanSurrounding(TilePos pos) {
    if (!tilePage->getTileAt(pos)) return;
    for (TileDirection side : kTileSides) {
        const TilePos beside = pos.step(side);
        ElementNode* node = tilePage->isTileMatchableDisplay(beside) ? elementLayer->getElementAt(beside) : nullptr;
        if (!node || !node->getElement()->isSwan()) continue;
        SoundManager::playEffect(SoundEffect::Swan);
        clearController->clearElementDirect(node);
    }
}

void TilePageLayer::bowKnotShake(TilePos from, TilePos at) {
    std::set<int> reached;
    shakeAlongLines(*this, from, at, reached);
}

void TilePageLayer::runFishFlyAction(FishBoxNode* box) {
    if (!box || box->getReadyFlyFishes().empty()) return;
    const RefVector<UISpineAnimation>& fishes = box->getReadyFlyFishes();
    const std::vector<FishBoxNode*> targets = elementLayer->getEmptyFishBox(static_cast<int>(fishes.size()));
    // Boxes are asked for by the number of fishes and must not exceed it, as they index the list.
    // With three fishes and two empty boxes, the third does not fly.
    for (std::size_t index = 0; index < targets.size(); ++index) flyFish(fishes[index], box, targets[index]);
    if (!targets.empty()) box->playFishOutAnim();
    // Last, because `fishes` refers to the box's own list, which also holds each fish while it
    // changes parents.
    box->clearReadyFlyFishes();
}

void TilePageLayer::flyFish(Node* fish, const FishBoxNode* from, FishBoxNode* to) {
    // Taken before the fish leaves its parent, on which its world position depends.
    const Vec2 start = animationLayer->toNode(fish->toWorld(middleOf(fish)));
    const Vec2 outlet = animationLayer->toNode(from->getFishBoxOutletWorldPos());
    const Vec2 inlet = animationLayer->toNode(to->getFishBoxInletWorldPos());
    fish->removeFromParentAndCleanup(false);
    fish->setPosition(start);
    animationLayer->addChild(fish, kFishZOrder);
    to->readyGainFish();

    const bool swimsRight = start.x < outlet.x;
    // Both final angles of the leap, -450 and 630, are the same heading as 270; only the sense of
    // the turn differs.
    const bool leapsLeft = inlet.x < outlet.x;
    if (swimsRight) fish->setScaleX(-1);
    // From (100, 50) to an outlet at (300, 250) the control points are (200, 50) and (300, 150),
    // so the fish sets off level and arrives moving straight up.
    const Vec2 half = start.midpoint(outlet);
    fish->runAction(sequence({
        spawn({bezierTo(kFishSwimTime, {half.x, start.y}, {outlet.x, half.y}, outlet),
               rotateTo(kFishSwimTime, swimsRight ? -90 : 90)}),
        call([fish, leapsLeft] {
            SoundManager::playEffect(SoundEffect::Fish);
            // For a fish that swam right, rotation -90 with the x axis mirrored looks the same as
            // 90 with the y axis mirrored, so nothing jumps when it leaps right as well.
            fish->setRotation(90);
            fish->setScale(1, leapsLeft ? 1 : -1);
        }),
        spawn({jumpTo(kFishLeapTime, inlet, fitted(kFishLeapHeight), 1),
               rotateTo(kFishSomersaultTime, leapsLeft ? -450 : 630)}),
        call([to = RefPtr(to)] {
            SoundManager::playEffect(SoundEffect::Fish);
            to->gainFish();
        }),
        removeSelf(),
    }));
}

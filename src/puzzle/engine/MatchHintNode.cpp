/*
 * Shows possible moves to an idle player, one at a time, by outlining cells with particle lines
 * and stirring the elements involved. checkHints() collects idle time and calls showHint(), which
 * adds this node to the element layer and runs the timed sequence that ends in hintFinished(). A
 * hint that runs its course moves the group on to the next one; stopHints() goes back to the first
 * and to the longer-standing start interval. Both end in takeHintDown(), which lets the idle time
 * count again.
 */
#include "puzzle/engine/MatchHintNode.h"

#include "engine/actions/Actions.h"
#include "engine/effects/ParticleSystem.h"
#include "puzzle/effects/GameResLoader.h"
#include "puzzle/model/records/MatchHintGroup.h"
#include "puzzle/view/PageGeometry.h"
#include "puzzle/view/elements/ElementLayer.h"

namespace {
constexpr float kDisplayTime = 3;
constexpr float kFadeTime = 0.8f;
constexpr float kLineScale = 8.0f / 27;
constexpr int kHintZOrder = 30000;

// A match is outlined as it will stand after the move, so without the cell that its gem comes from.
std::vector<TilePos> outlinedCells(const MatchHint& hint) {
    std::vector<TilePos> cells;
    if (hint.getHintType() == HintType::Match) {
        for (const auto& [key, element] : hint.getToMatchElements()) cells.push_back(element->getTilePos());
    } else if (hint.getMatchElement()) {
        cells.push_back(hint.getMatchElement()->getTilePos());
    }
    if (hint.getExchangedTile()) cells.push_back(hint.getExchangedTile()->getTilePos());
    return cells;
}
}

MatchHintNode::MatchHintNode() = default;

MatchHintNode::~MatchHintNode() = default;

bool MatchHintNode::init(MatchHintGroup* group, ElementLayer* layer) {
    hintGroup = group;
    elementLayer = layer;
    return layer && Node::init();
}

void MatchHintNode::updateMatchHintGroup(MatchHintGroup* group) {
    // The same group again leaves a running hint and the idle time untouched. For a new one,
    // stopHints() resets the index of the new group, as it has been stored already.
    if (group == hintGroup) return;
    hintGroup = group;
    stopHints();
}

bool MatchHintNode::hasHint() const { return hintGroup && !hintGroup->isEmpty(); }

void MatchHintNode::checkHints(float delta) {
    if (currentHint) return;
    idleTime += delta;
    // If the group has no hint, showHint() returns without resetting the idle time, so each
    // further call tries again.
    if (idleTime >= (hasShownHint ? kHintNextInterval : kHintStartInterval)) showHint();
}

void MatchHintNode::showHint() {
    if (!hasHint()) return;
    currentHint = hintGroup->currentMatchHint();
    idleTime = 0;
    hasShownHint = true;
    // Must come before the position is set, because it computes the area.
    createDisplayLines();
    stirElements();

    // Rows count downwards, so the last row and the first column give the lower left cell. Half a
    // tile leads from its middle to its corner.
    const TilePos lowerLeft{area.last.row, area.first.col};
    setPosition(lowerLeft.getTilePosition(elementLayer->getContentSize().height) - Vec2(tileSide(), tileSide()) / 2);
    elementLayer->addChild(this, kHintZOrder);
    runAction(sequence({delay(kDisplayTime), call([this] { stopDisplayLines(); }), delay(kFadeTime),
                        call([this] { hintFinished(); })}));
}

void MatchHintNode::stirElements() {
    const Element* element = currentHint->getMatchElement();
    if (!element) return;
    const ExchangeDirection direction = currentHint->getMatchDirection();
    auto wiggle = [&](ElementNode* node, bool reverse) {
        // The nodes are remembered so that takeHintDown() stops exactly those that were set
        // moving.
        if (node) node->runHintMovingAction(direction, reverse);
        movingNodes.append(node);
    };

    wiggle(elementLayer->getElementAt(element->getTilePos()), false);
    if (currentHint->getHintType() == HintType::BombSwap) {
        return wiggle(elementLayer->getElementAt(element->getTilePos(), direction), true);
    }
    for (const auto& [key, other] : currentHint->getToMatchElements()) {
        toMatchNodes.append(elementLayer->getElementAt(other->getTilePos()));
    }
    for (ElementNode* node : toMatchNodes) node->runHintToMatchAction();
}

void MatchHintNode::createDisplayLines() {
    // Lines of the previous hint go back to the pool here, not when the hint is taken down. They
    // must be appended before the list is cleared, or they would lose their owner.
    for (ParticleSystem* line : lineParticles) line->removeFromParent();
    linePool.append(lineParticles);
    lineParticles.clear();

    const std::vector<TilePos> cells = outlinedCells(*currentHint);
    if (cells.empty()) return;
    area = {cells.front(), cells.front()};
    for (TilePos cell : cells) area = area.including(cell);
    setContentSize({area.width() * tileSide(), area.height() * tileSide()});
    for (TilePos cell : cells) {
        for (ExchangeDirection side : kExchangeDirections) createLine(cell, side);
    }
}

void MatchHintNode::createLine(TilePos cell, ExchangeDirection side) {
    if (currentHint->checkElement(cell, side)) return;
    ParticleSystem* line = createLineParticle();
    if (!line) return;

    // Counted in tiles from the area's lower left corner, with rows turned upside down. For rows 2
    // to 4 and first column 1, the cell in row 2, column 3 has its middle at (2.5, 2.5); its right
    // edge lies half a step further, at (3, 2.5).
    const Vec2 middle = Vec2(cell.col - area.first.col + 0.5f, area.last.row - cell.row + 0.5f);
    const Vec2 outwards = screenOffset(TilePos().step(side));
    line->setPosition((middle + outwards / 2) * tileSide());
    line->setRotation(outwards.x != 0 ? 90 : 0);
    line->setScale(kLineScale);
    line->setAnchorPoint({0.5f, 0.5f});
    addChild(line);
    lineParticles.append(line);
}

ParticleSystem* MatchHintNode::createLineParticle() {
    if (linePool.empty()) return GameResLoader::animationLoader()->getPartcile(AnimationParticle::MatchHint);
    // The reference is taken before the pool gives up its own, and autorelease keeps the line
    // alive until the caller adds it. A pooled line has been stopped and needs a reset to emit
    // again.
    ParticleSystem* line = autoreleased(RefPtr(linePool.front()));
    linePool.removeAt(0);
    line->resetSystem();
    return line;
}

void MatchHintNode::stopDisplayLines() {
    for (ParticleSystem* line : lineParticles) line->stopSystem();
}

void MatchHintNode::hintFinished() {
    hintGroup->moveNextMatchHint();
    takeHintDown();
}

void MatchHintNode::stopHints() {
    if (hintGroup) hintGroup->resetHintIndex();
    hasShownHint = false;
    idleTime = 0;
    takeHintDown();
}

void MatchHintNode::clearHints() {
    // Runs while the group is still set, because it also resets that group's index.
    stopHints();
    hintGroup = nullptr;
}

void MatchHintNode::takeHintDown() {
    currentHint = nullptr;
    for (ElementNode* node : movingNodes) node->stopHintMovingAction();
    for (ElementNode* node : toMatchNodes) node->stopHintToMatchAction();
    movingNodes.clear();
    toMatchNodes.clear();
    removeFromParent();
}

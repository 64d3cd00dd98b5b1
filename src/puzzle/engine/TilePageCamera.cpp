/*
 * Moves, shakes and frames the visible part of a board that can be larger than one screen. Pans
 * and shakes are actions of the container, found again by their tags. expandContentSize sets the
 * size and place of the page itself and shifts its three board layers together.
 */
#include "puzzle/engine/TilePageLayer.h"

#include "data/config/DataConfig.h"
#include "engine/actions/Actions.h"
#include "engine/scene/Director.h"
#include "puzzle/model/board/TilePage.h"
#include "puzzle/view/PageGeometry.h"
#include "puzzle/view/elements/ElementLayer.h"
#include "puzzle/view/overlays/TileAboveLayer.h"
#include "puzzle/view/tiles/TileBGLayer.h"
#include "ui/animation/Figures.h"

#include <algorithm>
#include <cmath>

namespace {
constexpr int kStrongestShake = 3;
constexpr float kShakeTime = 0.12f;
constexpr float kShakeTimePerStrength = 0.04f;
// In tiles: how far the weakest shake goes, and the room that any of them gets.
constexpr float kShakeReach = 1.f / 15;
constexpr float kShakeRoom = 0.06f;

void pan(Node* container, FiniteAction* move, float factor) {
    container->stopAllActions();
    // The Speed action is outermost and carries the tag, which lets updateMoveSpeed find a running
    // pan and change its pace.
    container->runAction(tagged(TilePageLayer::kMoveMapActionTag, speed(sineIn(move), factor)));
}
}

void TilePageLayer::moveContainerTo(const Vec2& offset, bool immediately, float speed) {
    const Vec2 target = middleOf(this) + offset;
    if (immediately) return container->setPosition(target);
    pan(container, sineOut(moveTo(kPageMoveTime, target)), speed);
}

void TilePageLayer::moveContainerBy(const Vec2& offset, bool immediately, float speed) {
    if (immediately) return container->setPosition(container->getPosition() + offset);
    pan(container, sineIn(moveBy(kPageMoveTime, offset)), speed);
}

void TilePageLayer::updateMoveSpeed(float speed) {
    if (auto* move = dynamic_cast<Speed*>(container->getActionByTag(kMoveMapActionTag))) move->setSpeed(speed);
}

Vec2 TilePageLayer::getDistanceBetweenCheckPoints(int from, int to) const {
    std::optional<TilePos> first = tilePage->getCheckPointByIndex(from);
    std::optional<TilePos> second = tilePage->getCheckPointByIndex(to);
    return first && second ? screenOffset(*second - *first) * tileSide() : Vec2();
}

Vec2 TilePageLayer::getDistanceCheckPointToCenter(int index) const {
    std::optional<TilePos> corner = tilePage->getCheckPointByIndex(index);
    if (!corner) return {};
    TilePos beyondScreen{tilePage->totalRowNum() - kMaxTileRowNumOneScreen,
                         tilePage->totalColNum() - kMaxTileColNumOneScreen};
    // Measured from the middle of the range beyond one screen. With 4 rows more than a screen
    // holds, the middle is at 2, so a check point at row 0 lies 2 rows to one side and one at row
    // 4 lies 2 to the other.
    return (screenOffset(*corner) - screenOffset(beyondScreen) / 2) * tileSide();
}

void TilePageLayer::runShakeAction(int strength) {
    strength = std::clamp(strength, 1, kStrongestShake);
    // A running shake gives way only to a stronger one.
    if (strength <= shakeStrength) return;
    if (Action* weaker = container->getActionByTag(kShakeActionTag)) {
        weaker->stop();
        container->stopAction(weaker);
    }

    shakeStrength = strength;
    expandContentSize(0, kShakeRoom * tileSide());
    // The reach grows with the square root: strength 3 gives about 0.115 tiles for 0.24 seconds,
    // strength 1 about 0.067 for 0.16.
    const float reach = std::sqrt(static_cast<float>(strength)) * kShakeReach * tileSide();
    container->runAction(
        tagged(kShakeActionTag, sequence({shake(kShakeTime + kShakeTimePerStrength * strength, reach), call([this] {
                                              shakeStrength = 0;
                                              expandContentSize(0, 0);
                                          })})));
}

void TilePageLayer::expandContentSize(int occupiedSides, float extra) {
    auto roomAt = [=](TilePage::Surrounding side) { return occupiedSides & side ? 0 : extra; };
    const Vec2 before{roomAt(TilePage::kElementsLeft), roomAt(TilePage::kElementsBelow)};
    const Vec2 after{roomAt(TilePage::kElementsRight), roomAt(TilePage::kElementsAbove)};
    const float borders = 2 * DataConfig::sharedInstance()->getTileBorderSize();
    const Vec2 screen{kMaxTileColNumOneScreen * tileSide() + borders, kMaxTileRowNumOneScreen * tileSide() + borders};

    setContentSize(Size(screen + before + after));
    // Uneven room shifts the page by half the difference: 10 points on the left alone, at scale 1,
    // move it 5 to the left, so that a page anchored at its middle grows to that side only.
    setPosition((Vec2(Director::sharedInstance()->getWindowSize()) + (after - before) * getScale()) / 2);
    // `before` makes up for the room added at the left and below, and one origin for the three
    // layers keeps them aligned.
    const Vec2 origin = before - screenOffset(tilePage->getBounds().first) * tileSide();
    tileBGLayer->setPosition(origin);
    elementLayer->setPosition(origin);
    tileAboveLayer->setPosition(origin);
}

/*
 * Runs a small board on which dragging a gem swaps it with a neighbour. A touch picks a cell, a
 * long enough drag calls swap, and settle follows when the gems have arrived, replacing groups of
 * one colour through renew. The gems array, indexed by cell, holds the state of the board; the
 * sprites catch up with it by actions. Picked marks the gem under the finger, and busy keeps new
 * touches out while a swap is under way.
 */
#include "showcase/GemBoard.h"

#include "showcase/Sounds.h"

#include "engine/actions/Actions.h"
#include "engine/base/Random.h"
#include "engine/events/EventDispatcher.h"
#include "engine/events/TouchListener.h"
#include "engine/render/NineSliceSprite.h"
#include "engine/scene/Director.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr float kCell = 65;
constexpr float kBorder = 13;
constexpr Rect kTrayMiddle(30, 30, 4, 4);

constexpr const char* kGems[] = {"Gems/Red.png",   "Gems/Orange.png", "Gems/Yellow.png",
                                 "Gems/Green.png", "Gems/Blue.png",   "Gems/Purple.png"};
// The first gems by number, from the bottom row up, with many ways to bring three together.
constexpr const char* kStart = "525424"
                               "354230"
                               "215054"
                               "134302"
                               "513410"
                               "102103";

constexpr float kAppearTime = 0.45f;
constexpr float kAppearLag = 0.035f;
constexpr float kSwapTime = 0.22f;
constexpr float kGoTime = 0.18f;
constexpr float kJumpTime = 0.4f;
constexpr float kJumpHeight = 16;
constexpr int kMoveTag = 1;
constexpr int kSizeTag = 2;
constexpr float kLiftedScale = 1.12f;
constexpr std::size_t kGroup = 3;

}

bool GemBoard::init(const Listener& newListener) {
    if (!Node::init()) return false;
    listener = newListener;
    // Six cells of 65 and a border of 13 on either side make 416.
    const float side = kSide * kCell + 2 * kBorder;
    setContentSize({side, side});
    setAnchorPoint({0.5f, 0.5f});

    auto* tray = NineSliceSprite::createWithSpriteFrameName("Interface/Tray.png", kTrayMiddle);
    tray->setContentSize({side + 8, side + 8});
    tray->setPosition(side / 2, side / 2);
    addChild(tray);
    for (int cell = 0; cell < kSide * kSide; ++cell) addCell(cell);
    // Each digit is an index into kGems, so it has to stay below 6, and the string needs one for
    // each of the 36 cells.
    for (int cell = 0; cell < kSide * kSide; ++cell) addGem(cell, kStart[cell] - '0');
    frame = Sprite::createWithSpriteFrameName("Interface/Frame.png");
    frame->setVisible(false);
    addChild(frame);

    TouchListener* touches = TouchListener::create();
    touches->bind(this);
    Director::sharedInstance()->getEventDispatcher()->addListener(touches, this);
    return true;
}

Vec2 GemBoard::placeOf(int cell) {
    // Gives the cell's centre: cell 8 is column 2 in row 1, so it lies at 2.5 * 65 + 13 = 175.5
    // and 1.5 * 65 + 13 = 110.5.
    return Vec2(cell % kSide + 0.5f, static_cast<float>(cell / kSide) + 0.5f) * kCell + Vec2(kBorder, kBorder);
}

int GemBoard::cellAt(const Vec2& point) const {
    // Rounding down matters on the border: x = 5 gives about -0.12, which floor turns into -1,
    // outside the board, while a bare cast would make it column 0.
    const int column = static_cast<int>(std::floor((point.x - kBorder) / kCell));
    const int row = static_cast<int>(std::floor((point.y - kBorder) / kCell));
    const bool inside = std::min(column, row) >= 0 && std::max(column, row) < kSide;
    return inside ? row * kSide + column : kNone;
}

void GemBoard::addCell(int cell) {
    const bool even = (cell % kSide + cell / kSide) % 2 == 0;
    Sprite* sprite = Sprite::createWithSpriteFrameName(even ? "Interface/Cell1.png" : "Interface/Cell2.png");
    sprite->setPosition(placeOf(cell));
    addChild(sprite);
}

void GemBoard::addGem(int cell, int color) {
    Sprite* sprite = Sprite::createWithSpriteFrameName(kGems[color]);
    sprite->setPosition(placeOf(cell));
    sprite->setScale(0);
    const float lag = kAppearLag * static_cast<float>(cell % kSide + cell / kSide);
    addChild(sprite);
    // The entry has to be there before resize, which finds the sprite through it.
    gems[cell] = {sprite, color};
    resize(cell, sequence({delay(lag), backOut(scaleTo(kAppearTime, 1))}));
}

void GemBoard::cheer() {
    for (int cell = 0; cell < kSide * kSide; ++cell) {
        const float lag = kAppearLag * static_cast<float>(cell % kSide + cell / kSide);
        move(cell, sequence({delay(lag), jumpTo(kJumpTime, placeOf(cell), kJumpHeight, 1)}));
    }
}

void GemBoard::move(int cell, Action* action) const {
    // Moves and changes of size have separate tags, so a gem can slide to its new cell while it is
    // still shrinking back from being lifted.
    gems[cell].sprite->stopActionByTag(kMoveTag);
    gems[cell].sprite->runAction(action)->setTag(kMoveTag);
}

void GemBoard::resize(int cell, Action* action) const {
    gems[cell].sprite->stopActionByTag(kSizeTag);
    gems[cell].sprite->runAction(action)->setTag(kSizeTag);
}

bool GemBoard::onTouchBegan(Touch* touch, Event*) {
    const int cell = cellAt(toNode(touch->getLocation()));
    // A second finger is refused while a gem is picked.
    if (busy || picked != kNone || cell == kNone) return false;
    picked = cell;
    frame->setPosition(placeOf(cell));
    frame->setVisible(true);
    resize(cell, backOut(scaleTo(0.15f, kLiftedScale)));
    return true;
}

void GemBoard::onTouchMoved(Touch* touch, Event*) {
    if (picked == kNone) return;
    const Vec2 way = toNode(touch->getLocation()) - placeOf(picked);
    // Nothing happens until the finger is 0.55 * 65 = 35.75 away from the gem's centre along one
    // axis. The longer axis then sets the direction: 40 to the right and 20 down means one cell to
    // the right.
    if (std::max(std::abs(way.x), std::abs(way.y)) < kCell * 0.55f) return;
    const Vec2 step =
        std::abs(way.x) > std::abs(way.y) ? Vec2(std::copysign(kCell, way.x), 0) : Vec2(0, std::copysign(kCell, way.y));
    const int from = picked;
    const int to = cellAt(placeOf(from) + step);
    // This has to come before swap: it shrinks the gem found at picked, and after the exchange
    // another gem would be there. It also clears picked, so the rest of this drag does nothing.
    letGo();
    if (to != kNone) swap(from, to);
}

void GemBoard::onTouchEnded(Touch*, Event*) { letGo(); }

void GemBoard::letGo() {
    if (picked == kNone) return;
    resize(picked, elasticOut(scaleTo(0.4f, 1)));
    frame->setVisible(false);
    picked = kNone;
}

void GemBoard::swap(int from, int to) {
    busy = true;
    playEffect("Swap");
    // The entries change places first, so each cell number already means its new gem, which the
    // loop then sends to that cell.
    std::swap(gems[from], gems[to]);
    for (int cell : {from, to}) move(cell, sineInOut(moveTo(kSwapTime, placeOf(cell))));
    // The wait is as long as the slide, so settle finds both gems in place.
    runAction(sequence({delay(kSwapTime), call([this, from, to] { settle(from, to); })}));
}

void GemBoard::settle(int from, int to) {
    busy = false;
    // Both groups are found before either is renewed, since renew changes colours at once.
    for (const std::vector<int>& group : {findGroup(from), findGroup(to)}) {
        if (group.size() < kGroup) continue;
        playEffect("Sparkle");
        for (int member : group) renew(member);
    }
}

std::vector<int> GemBoard::findGroup(int start) const {
    std::vector<int> group = {start};
    // The list grows while it is walked, so each cell found has its own neighbours looked at in
    // turn. An index is used because push_back may invalidate iterators. Any shape counts, a
    // corner of three as well as a row.
    for (std::size_t i = 0; i < group.size(); ++i) {
        for (const Vec2& step : {Vec2(kCell, 0), Vec2(-kCell, 0), Vec2(0, kCell), Vec2(0, -kCell)}) {
            const int cell = cellAt(placeOf(group[i]) + step);
            if (cell == kNone || gems[cell].color != gems[start].color) continue;
            if (std::find(group.begin(), group.end(), cell) == group.end()) group.push_back(cell);
        }
    }
    return group;
}

void GemBoard::renew(int cell) {
    Gem& gem = gems[cell];
    // The step is at least 1 and at most 5, so with six colours the new one always differs: 4 with
    // a step of 3 gives 7 % 6 = 1.
    gem.color = (gem.color + randomInt(1, std::size(kGems) - 1)) % static_cast<int>(std::size(kGems));
    gem.sprite->stopAllActions();
    gem.sprite->setPosition(placeOf(cell));
    // The picture changes while the gem has shrunk to nothing. Sprite and colour are captured by
    // value, because another swap may put a different gem in this cell meanwhile.
    gem.sprite->runAction(sequence({backIn(scaleTo(kGoTime, 0)), call([sprite = gem.sprite, color = gem.color] {
                                        sprite->setSpriteFrame(kGems[color]);
                                    }),
                                    delay(0.1f), backOut(scaleTo(kAppearTime, 1))}));
    listener(toWorld(placeOf(cell)));
}

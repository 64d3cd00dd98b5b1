/*
 * Shows a carpet bundle losing its layers and then rolling out four ways, and drives a cleared
 * weeder to the end of its line. A roll goes its whole way and fades, unless an element stops it:
 * then it is taken away after that element's match delay, and a hit is played on the element's
 * near edge. The weeder's own node is moved into the effect layer and disappears once it has
 * arrived.
 */
#include "puzzle/effects/AnimationController.h"

#include "puzzle/effects/AnimationLayer.h"
#include "puzzle/effects/LayeredEffect.h"
#include "puzzle/model/BoardSkeletons.h"
#include "puzzle/model/board/TilePage.h"
#include "puzzle/view/PageGeometry.h"
#include "puzzle/view/boxes/BoxNode.h"
#include "puzzle/view/machines/WeederNode.h"
#include "ui/util/Fitted.h"

namespace {
using Animation = UISpineAnimationID;

// The index is the level that is left: a hit that leaves 4 plays 627, and the last one, which
// leaves 0, plays 623.
constexpr LayeredEffect kCarpetRolls{
    .effect = {.file = BoardSkeletons::CarpetRollAni, .zOrder = 5, .sound = SoundEffect::Grass, .offset = {2, 0}},
    .breaks = {623, 624, 625, 626, 627}};
constexpr Effect kRollHit{.file = BoardSkeletons::CarpetRollAni, .zOrder = 130};
constexpr Animation kStoppedLeft{628};
constexpr Animation kStoppedRight{629};
constexpr Animation kStoppedAbove{630};
constexpr Animation kStoppedBelow{631};

// One of the four carpets that roll away from the broken bundle. A negative height mirrors it.
struct Roll {
    TilePos direction;
    Vec2 scale;
    float rotation;
    Vec2 start;
    Vec2 way;
};
// Rows count downwards and y upwards, so the roll towards row -1 has a positive way.
constexpr Roll kRolls[] = {
    {.direction = {-1, 0}, .scale = {1.4f, 1.2f}, .rotation = 0, .start = {0, 6}, .way = {0, 2530}},
    {.direction = {0, 1}, .scale = {1.2f, 1.4f}, .rotation = 90, .start = {0, 2}, .way = {2645, 0}},
    {.direction = {1, 0}, .scale = {1.4f, -1.2f}, .rotation = 0, .start = {0, -4}, .way = {0, -2530}},
    {.direction = {0, -1}, .scale = {1.2f, -1.4f}, .rotation = 90, .start = {0, 2}, .way = {-2645, 0}}};
constexpr float kRollDelay = 0.3f;
// The waiting and fading (0.882 + 0.154) and the two scalings (0.476 + 0.56) add up to this too,
// so that all end together. Change them as one.
constexpr float kRollTime = 1.036f;

constexpr int kWeederZOrder = 134;
// By the weeder's direction.
constexpr TilePos kWeederSteps[] = {{-1, 0}, {1, 0}, {0, -1}, {0, 1}};

Sprite* addRoll(Node* layer, const Roll& roll, const Vec2& from) {
    Sprite* carpet = addSprite(layer, "Elements/CarpetRolls_0.png", from + fitted(roll.start));
    carpet->setScale(roll.scale.x, roll.scale.y);
    carpet->setRotation(roll.rotation);
    carpet->setVisible(false);
    // The later scalings must keep the sign of the height, or a mirrored carpet would turn over on
    // its way.
    float side = roll.scale.y < 0 ? -1 : 1;
    carpet->runAction(sequence({
        delay(kRollDelay),
        show(),
        spawn({sequence({delay(0.882f), fadeOut(0.154f)}), sineInOut(moveBy(kRollTime, fitted(roll.way))),
               sequence({scaleTo(0.476f, 1.15f, 1.15f * side), scaleTo(0.56f, 1.15f, 0.23f * side)})}),
        removeSelf(),
    }));
    return carpet;
}

const Element* findStop(const Element* bundle, TilePos direction) {
    const Element* found = nullptr;
    for (const Element* stop : bundle->getMatchInfo()->getStopRowColElements()) {
        TilePos offset = stop->getTilePos() - bundle->getTilePos();
        // The product is positive only for what lies ahead. For direction (0, 1) a stop two
        // columns to the right gives 2, one to the left gives less than 0, and one in the same
        // column gives 0. If several lie ahead, the last in the list is taken.
        if (offset.row * direction.row + offset.col * direction.col > 0) found = stop;
    }
    return found;
}

// On the edge that the stopping element turns towards the bundle.
void playRollHit(EffectPlayer& player, TilePos bundle, TilePos stop) {
    // The vector points from the stop to the bundle, and half a tile along it is the edge that was
    // hit. A stop in column 2 for a bundle in column 5 is hit on its right edge.
    auto [back, animation] =
        stop.row == bundle.row
            ? (stop.col < bundle.col ? std::pair(Vec2(1, 0), kStoppedLeft) : std::pair(Vec2(-1, 0), kStoppedRight))
            : (stop.row < bundle.row ? std::pair(Vec2(0, -1), kStoppedAbove) : std::pair(Vec2(0, 1), kStoppedBelow));
    player.play(kRollHit, {player.spotOf(stop).world + back * (tileSide() / 2), stop}, animation);
}

void rollOut(EffectPlayer& player, const ElementNode* node) {
    if (!player.canPlay(kCarpetRolls.effect.file)) return;
    Vec2 from = player.toLayer({player.spotOf(node).world + fitted(kCarpetRolls.effect.offset)});
    for (const Roll& roll : kRolls) {
        // The carpet removes itself after about 1.3 seconds, which may be before the stop's delay
        // is over, so the timer needs a reference of its own.
        RefPtr carpet = addRoll(player.getLayer(), roll, from);
        RefPtr stop = findStop(node->getElement(), roll.direction);
        if (!stop) continue;
        player.after(stop->getMatchInfo()->getMatchDelayTime(), [&player, carpet, stop, bundle = node->getTilePos()] {
            carpet->removeFromParent();
            playRollHit(player, bundle, stop->getTilePos());
        });
    }
}

// The farthest tile in the window that lies ahead, or the weeder's own.
std::optional<TilePos> findEndOfDrive(const TilePage* page, const Element* weeder) {
    TilePos step = entryOf(kWeederSteps, weeder->getDirection());
    // With a zero step the loop below would not get any farther and would not end.
    if (step == TilePos()) return std::nullopt;
    TileArea window = page->getCurrentWindow();
    auto progress = [step](TilePos pos) { return pos.row * step.row + pos.col * step.col; };
    // Which corner is ahead depends on the step. Going left through columns 0 to 8 the progress is
    // 0 and -8, so the drive may go on to 0, the left column.
    int farthest = std::max(progress(window.first), progress(window.last));

    std::optional<TilePos> end;
    for (TilePos pos = weeder->getTilePos(); progress(pos) <= farthest; pos = pos + step) {
        // Gaps are driven across, because the last tile found counts and not the first gap.
        if (page->getTileAt(pos)) end = pos;
    }
    return end;
}
}

void AnimationController::playAnimationCarpetRollsClear(ElementNode* node) {
    if (!dynamic_cast<BoxNode*>(node)) return;
    kCarpetRolls.playOne(*player, node);
    // The element's level has already gone down, so 0 means that the last layer is gone.
    if (node->getElement()->getDisplayLevel() == 0) rollOut(*player, node);
}

// Plays layers 0 to level - 1 together and rolls out whatever the element's level says.
void AnimationController::playAnimationCarpetRollsClearBoth(ElementNode* node, int level) {
    if (!dynamic_cast<BoxNode*>(node)) return;
    player->playAll(kCarpetRolls.effect, node, kCarpetRolls.animationsOf(0, level));
    rollOut(*player, node);
}

void AnimationController::playAnimationWeederClear(ElementNode* node) {
    auto* weeder = dynamic_cast<WeederNode*>(node);
    if (!weeder || !player->getLayer()) return;
    std::optional<TilePos> end = findEndOfDrive(tilePage, weeder->getElement());
    if (!end) return;

    player->getLayer()->addChild(weeder, kWeederZOrder);
    weeder->setPosition(player->toLayer(player->spotOf(weeder->getTilePos())));
    // The drive lasts as long as the element's clear delay, so a longer way is driven faster.
    float time = weeder->getElement()->getMatchInfo()->getClearDelayTime();
    weeder->runAction(sequence(
        {moveTo(time, player->toLayer(player->spotOf(*end))), call([weeder] { weeder->runDisappearAction(); })}));
}

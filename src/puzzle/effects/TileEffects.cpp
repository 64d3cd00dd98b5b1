/*
 * Plays the effects for gems, locks, covers, statues, bushes and walls when they are touched or
 * cleared. A method first checks that the view really shows the thing in question, then picks an
 * animation by its displayed level, kind or direction, and hands it to player with a constant
 * Effect that sets file, z-order, sound and life. Levels are read from the model at the time of
 * the call, so the moment of calling decides which animation is chosen. The statue differs: it
 * makes its own skeleton and later sends it on to the goal.
 */
#include "puzzle/effects/AnimationController.h"

#include "puzzle/effects/AnimationLayer.h"
#include "puzzle/effects/EffectPlayer.h"
#include "puzzle/engine/TilePageLayer.h"
#include "puzzle/model/BoardSkeletons.h"
#include "puzzle/view/PageGeometry.h"
#include "puzzle/view/overlays/TileAboveBush.h"
#include "puzzle/view/overlays/TileAboveWall.h"
#include "puzzle/view/tiles/TileBGCover.h"
#include "puzzle/view/tiles/TileBGUnder.h"
#include "ui/words/Words.h"

namespace {
using Animation = UISpineAnimationID;
using Sound = SoundEffect;
using namespace BoardSkeletons;

constexpr Effect kGem{.file = GlintClearEffect, .zOrder = 126, .life = 1};
constexpr Animation kGemClear{502};

constexpr Effect kChain{.file = LockChainAniNew, .zOrder = 5, .sound = Sound::Chain, .life = 1.33f};
// By the displayed level that is left, from 0: the chain that lies on top breaks first.
constexpr Animation kLeftChainBreaks[] = {Animation{388}, Animation{389}};
constexpr Animation kRightChainBreaks[] = {Animation{389}, Animation{388}};
// Used for both chains and ice; the file of the Effect decides which skeleton it belongs to.
constexpr Animation kBreakDouble{415};

constexpr Effect kIce{.file = LockIceAniNew, .zOrder = 5, .sound = Sound::Ice};
// The same as kIce but moved slightly left, for the breaks of a single layer; the double break
// uses kIce unmoved.
constexpr Effect kIceLayer{.file = kIce.file, .zOrder = kIce.zOrder, .sound = kIce.sound, .shift = {-0.6f, 0}};
constexpr Animation kIceBreaks[] = {Animation{416}, Animation{417}};
constexpr Animation kIceTouch{418};
// The ice rests for 0.13 s, then jerks up and down within 0.07 s.
constexpr KeyFrame kIceBump[] = {{.time = 0.13f}, {.time = 0.03f, .move = {0, 18}}, {.time = 0.04f, .move = {0, -18}}};

constexpr Effect kGrass{.file = GrassAniNew, .zOrder = 3, .sound = Sound::Grass, .life = 1.67f};
constexpr Animation kGrassClears[] = {Animation{421}, Animation{422}, Animation{423}};
constexpr Effect kFlowerCover{.file = FlowerAniNew, .zOrder = 4, .sound = Sound::Grass};
constexpr Animation kFlowerCoverClear{510};

constexpr int kStatueZOrder = 2;
constexpr float kStatueRiseTime = 1.46f;
struct StatueRise {
    TileDirection head;
    Animation rectangle;
    Animation square;
};
constexpr StatueRise kStatueRises[] = {
    {.head = TileDirection::Up, .rectangle = Animation{535}, .square = Animation{539}},
    {.head = TileDirection::Left, .rectangle = Animation{536}, .square = Animation{540}},
    {.head = TileDirection::Down, .rectangle = Animation{537}, .square = Animation{541}},
    {.head = TileDirection::Right, .rectangle = Animation{538}, .square = Animation{542}}};
constexpr float kStatueScales[] = {0.34f, 0.68f, 1.02f, 0.45f, 0.675f, 0.9f};

constexpr Effect kBush{.file = BushAniNew, .zOrder = 132, .sound = Sound::Grass, .life = Effect::kUntilRemoved};
// By the level that goes.
constexpr Animation kBushClears[] = {Animation{487}, Animation{488}, Animation{489}};

constexpr Effect kWall{.file = WallSoftAniNew, .zOrder = 130};
constexpr Animation kLyingWallClears[] = {Animation{632}, Animation{633}};
constexpr Animation kUprightWallClears[] = {Animation{634}, Animation{635}};

// True when a break of one layer should be shown. A special center passes whatever lock it has, so
// callers must be ready for an element without their lock. Others need the lock and a displayed
// level of 0 or 1; at level 2 nothing plays.
bool losesOneLayer(const Element* element, bool hasThatLock) {
    return element->isSpecialCenter() || (hasThatLock && element->getDisplayLockLevel() <= 1);
}

void bump(Node* ice) {
    if (ice) ice->runAction(keyFrames(kIceBump));
}

// Gives null for a missing view, no cover, an empty display or another type, so callers need just
// one test.
const TileCover* shownCover(const TileBGCover* view, TileCoverType type) {
    const TileCover* cover = view ? view->getTileData()->getTileCover() : nullptr;
    return cover && !cover->isEmptyDisplay() && cover->getTileCoverType() == type ? cover : nullptr;
}

Animation riseOf(const TileUnder* statue) {
    for (const StatueRise& rise : kStatueRises) {
        if (rise.head != statue->getDirection()) continue;
        // Relies on the order of the enum: types before Square2x2 count as rectangles, the rest as
        // squares. A new type must be put on the right side of it.
        return statue->getTileStatueType() < TileStatueType::Square2x2 ? rise.rectangle : rise.square;
    }
    return {};
}
}

// Elements of other types are passed over. The color number picks the skin, so color 3 uses
// "Glint3".
void AnimationController::playAnimationEliminate(ElementNode* gem) {
    if (!gem || gem->getElement()->getType() != ElementType::Normal) return;
    player->play(kGem, gem, kGemClear, "Glint" + numeral(gem->getElement()->getColor()));
}

void AnimationController::playAnimationChainClear(ElementNode* node) {
    if (!node) return;
    const Element* element = node->getElement();
    LockType lock = element->getLockType();
    if (!losesOneLayer(element, isChain(lock))) return;
    const auto& breaks = lock == LockType::ChainLeft ? kLeftChainBreaks : kRightChainBreaks;
    // A special center may come here without a chain. It then gets the empty animation, since its
    // level says nothing about chains.
    player->play(kChain, node, isChain(lock) ? entryOf(breaks, element->getDisplayLockLevel(), 0) : Animation{});
}

void AnimationController::playAnimationChainClearDouble(ElementNode* node) {
    // No level is checked: the caller decides that two layers go at once.
    if (node && isChain(node->getElement()->getLockType())) player->play(kChain, node, kBreakDouble);
}

void AnimationController::playAnimationIceTouch(ElementNode* node) {
    if (!node || node->getElement()->getLockType() != LockType::Ice) return;
    // Level 0 has no ice left to touch. sounding gives a changed Effect for this call, as kIce
    // itself is constant.
    if (node->getElement()->getDisplayLockLevel() != 0) player->play(kIce.sounding(Sound::None), node, kIceTouch);
}

void AnimationController::playAnimationIceClear(ElementNode* node) {
    if (!node) return;
    const Element* element = node->getElement();
    if (!losesOneLayer(element, element->getLockType() == LockType::Ice)) return;
    bump(player->play(kIceLayer, node, entryOf(kIceBreaks, element->getDisplayLockLevel(), 0)));
}

void AnimationController::playAnimationIceClearDouble(ElementNode* node) {
    if (node && node->getElement()->getLockType() == LockType::Ice) bump(player->play(kIce, node, kBreakDouble));
}

void AnimationController::playAnimationGrass(TileBGCover* view) {
    if (const TileCover* grass = shownCover(view, TileCoverType::Grass)) {
        player->play(kGrass, player->spotOf(view->getTilePos()),
                     entryOf(kGrassClears, grass->getTileCoverDisplayLevel()));
    }
}

void AnimationController::playAnimationFlower(TileBGCover* view) {
    if (shownCover(view, TileCoverType::Flower))
        player->play(kFlowerCover, player->spotOf(view->getTilePos()), kFlowerCoverClear);
}

// The page does not wait for this one, but for the flight that follows.
void AnimationController::playAnimationStatue(TileBGUnder* view) {
    // The flight starts 1.46 s later, when the view may be gone. So statue, layer and flier are
    // held by RefPtr and captured, and the view is used only now, for the position.
    RefPtr statue = view ? view->getTileData()->getTileUnder() : nullptr;
    RefPtr layer = player->getLayer();
    if (!layer || !statue || statue->isEmpty() || statue->getTileStatueType() == TileStatueType::None) return;
    Vec2 position = layer->toNode(view->toWorld(view->getSpriteCenterPosition()));
    auto* skeleton = addSkeleton(layer, StatueAni, position, kStatueZOrder);
    playOnce(skeleton, riseOf(statue));
    // The goal waits for the flight, even for one that cannot be shown.
    RefPtr<Node> flier = skeleton ? skeleton : put(layer, Node::create(), {});
    // The size goes by the statue's type, and is set on the empty stand-by node as well.
    flier->setScale(entryOf(kStatueScales, statue->getTileStatueType()));
    runAfter(player->getPage(), kStatueRiseTime,
             [layer, flier, statue] { layer->moveToGoalUnderAction(flier, statue); });
}

// level is the highest layer that was there before; what the model still displays tells how far
// down the bush has been cut.
void AnimationController::playAnimationBush(TileAboveBush* view, int level) {
    const TileAbove* bush = view ? view->getTileData()->getTileAbove() : nullptr;
    if (!bush || bush->getTileAboveType() != TileAboveType::Bush) return;
    int lowest = bush->getTileAboveDisplayLevel() + 1;
    // With nothing left and 2 or 3 layers before, all go together: level 3 with display 0 plays 1,
    // 2 and 3. Level 3 with display 2 plays only 3. A level beyond the table also falls back to
    // the lowest layer alone.
    bool goesAtOnce = lowest == 1 && level > 1 && level <= std::ssize(kBushClears);

    std::vector<UISpineAnimation*> layers;
    float longest = 0;
    for (int each = lowest; each <= (goesAtOnce ? level : lowest); ++each) {
        // Only the first layer keeps the sound, or several would play on top of each other.
        auto* layer =
            player->play(layers.empty() ? kBush : kBush.sounding(Sound::None), player->spotOf(view->getTilePos()),
                         entryOf(kBushClears, each), "Bush" + numeral(each));
        if (!layer) return;
        if (layer->getCurrent()) longest = std::max(longest, layer->getCurrent()->duration);
        layers.push_back(layer);
    }
    // kBush lives until removed, so this step is what ends the layers. They share the longest
    // duration, and a shorter one stays until the last has finished.
    for (UISpineAnimation* layer : layers) player->removeAfter(longest, layer);
}

void AnimationController::playAnimationWallClear(TileAboveWall* view, TileDirection side) {
    const TileWall* wall = view ? view->getTileData()->getTileWall() : nullptr;
    // The level is read per side, and a side without a wall plays nothing. This must therefore run
    // while the model still has the wall.
    if (!wall || wall->isEmpty() || wall->getWallLevel(side) == 0) return;
    // A step from the origin leaves just the offset of one tile towards side. If it changes the
    // row, the wall lies flat; otherwise it stands upright.
    TilePos step = TilePos().step(side);
    // The wall stands on the border, half a tile from the middle of the cell.
    Vec2 edge = player->spotOf(view->getTilePos()).world + screenOffset(step) * (tileSide() / 2);
    player->play(kWall, {edge, view->getTilePos()},
                 entryOf(step.row != 0 ? kLyingWallClears : kUprightWallClears, wall->getWallLevel(side)));
}

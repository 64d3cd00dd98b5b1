/*
 * Plays the effects of board obstacles that lose layers or vanish, through the controller's shared
 * player. Constants describe the skeletons with their heights and sounds, and for layered
 * obstacles a break animation per layer. Typically a Clear method reads the level that the element
 * shows after the loss and plays one break, while its Both counterpart takes a level from the
 * caller and covers several layers at once. Many methods first cast the node to the view they
 * need, so another kind of node turns into null.
 */
#include "puzzle/effects/AnimationController.h"

#include "app/sound/SoundManager.h"
#include "puzzle/effects/ElementEffects.h"
#include "puzzle/model/BoardSkeletons.h"
#include "puzzle/view/ColorSkin.h"
#include "puzzle/view/PageGeometry.h"
#include "puzzle/view/boxes/GiftNode.h"
#include "puzzle/view/boxes/KeyGeneratorNode.h"
#include "puzzle/view/boxes/PearlBoxNode.h"
#include "puzzle/view/boxes/SafeNode.h"
#include "puzzle/view/containers/BombBoxNode.h"
#include "puzzle/view/containers/BookcaseNode.h"
#include "puzzle/view/containers/CanBoxNode.h"
#include "puzzle/view/containers/DrinkMachineNode.h"
#include "puzzle/view/containers/FishBoxNode.h"
#include "puzzle/view/containers/PotionNode.h"
#include "puzzle/view/elements/BowKnotNode.h"
#include "puzzle/view/machines/PinataNode.h"
#include "puzzle/view/machines/PumpkinNode.h"
#include "puzzle/view/machines/TreasureNode.h"

#include <cmath>

namespace {
using Animation = UISpineAnimationID;
using Sound = SoundEffect;
using namespace BoardSkeletons;

constexpr int kLowZOrder = 5;
constexpr int kPieceZOrder = 6;
constexpr int kDismissZOrder = 128;
constexpr int kHitZOrder = 130;
constexpr int kHighZOrder = 134;
constexpr int kByCell = Effect::kByCell;
constexpr int kNoBreak = LayeredEffect::kNoBreak;

constexpr Vec2 kBoxOffset{4, -6};
constexpr Vec2 kDoghouseOffset{-6, -8};

// Entry 0 has no break because level 0 is the doghouse itself, played from another skeleton with
// the same offset.
constexpr LayeredEffect kCrate{
    .effect = {.file = BoxDogPieceNew, .zOrder = kByCell, .sound = Sound::Box, .offset = kDoghouseOffset},
    .breaks = {kNoBreak, 405, 406, 407, 408}};
constexpr LayeredEffect kColorBox{
    .effect = {.file = ColorBoxAniNew, .zOrder = kByCell, .sound = Sound::Box, .offset = kBoxOffset},
    .breaks = {505, 504, 503}};
constexpr LayeredEffect kVase{
    .effect = {.file = VaseAniNew, .zOrder = kLowZOrder, .sound = Sound::Vase, .offset = kBoxOffset},
    .breaks = {449, 448}};
// Entries 0, 2 and 3 hold no break; only levels 1, 4 and 5 have an animation of their own.
constexpr LayeredEffect kPearlBox{.effect = {.file = PearlBoxAniNew, .zOrder = kLowZOrder},
                                  .breaks = {kNoBreak, 430, kNoBreak, kNoBreak, 431, 432}};
constexpr LayeredEffect kArtwork{.effect = {.file = ArtworkAniNew, .zOrder = kLowZOrder, .sound = Sound::Artwork},
                                 .breaks = {kNoBreak, 476, 475}};
constexpr LayeredEffect kPocketWatch{.effect = {.file = PocketWatchAniNew, .zOrder = kLowZOrder, .sound = Sound::Box},
                                     .breaks = {494, 495, 496}};
constexpr LayeredEffect kFlower{.effect = {.file = FlowerAniNew, .zOrder = kLowZOrder, .offset = kBoxOffset},
                                .breaks = {509, 508}};
constexpr LayeredEffect kLantern{.effect = {.file = LanternAni, .zOrder = kLowZOrder, .life = 1}, .breaks = {513, 512}};
constexpr LayeredEffect kGift{.effect = {.file = GiftAniNew, .zOrder = kByCell}, .breaks = {528, 534, 533, 532, 531}};
constexpr LayeredEffect kPinata{.effect = {.file = PinataAniNew, .zOrder = kLowZOrder, .sound = Sound::Grass},
                                .breaks = {545, 544, 543}};
constexpr LayeredEffect kPinataBox{.effect = {.file = PinataBoxAniNew, .zOrder = kLowZOrder, .sound = Sound::Potion},
                                   .breaks = {553, 552, 551, 550}};
constexpr LayeredEffect kKeyGenerator{
    .effect = {.file = KeyGeneratorAniNew, .zOrder = kLowZOrder, .sound = Sound::Potion},
    .breaks = {619, 620, 621, 622}};
constexpr LayeredEffect kSingleBox{.effect = {.file = SingleBoxAni, .zOrder = kByCell, .sound = Sound::Box},
                                   .breaks = {kNoBreak, 644, 645}};
// Five entries serve up to level 4 in the combined clear, which asks for one layer more than the
// level.
constexpr LayeredEffect kSafe{.effect = {.file = SafeAni, .zOrder = kHighZOrder, .sound = Sound::Chain},
                              .breaks = {689, 690, 691, 692, 693}};
constexpr LayeredEffect kPumpkin{.effect = {.file = PumpkinAni, .zOrder = kHighZOrder, .sound = Sound::Chain},
                                 .breaks = {653, 654}};

// Flowers and lanterns sound by the layer that goes, from the innermost.
constexpr Sound kPotSounds[] = {Sound::Grass, Sound::Vase};
// A key generator's glass is its second layer.
constexpr int kGlassLayer = 1;

// These go by the level that there was, with one animation for all layers.
constexpr Animation kPearlBoxBursts[] = {Animation{430}, Animation{439}, Animation{440}, Animation{441},
                                         Animation{442}};
constexpr Animation kBowKnotBreaks[] = {Animation{598}, Animation{599}, Animation{600}, Animation{601}, Animation{602}};
constexpr Effect kBowKnot{.file = BowKnotAni, .zOrder = kLowZOrder, .sound = Sound::Grass, .life = 1};
constexpr Animation kPumpkinBurst{652};

constexpr Effect kDoghouse{.file = BoxDogClearNew, .zOrder = kByCell, .sound = Sound::Box, .offset = kDoghouseOffset};
constexpr Animation kDoghouseClear{409};
// These lives apply only when doghouse and crate go together: the crate's pieces end at 0.7, the
// doghouse at 1.3.
constexpr float kDoghouseBurstTime = 1.3f;
constexpr float kCrateBurstTime = 0.7f;

constexpr Effect kPotion{.file = PotionAniNew, .zOrder = kLowZOrder, .sound = Sound::Potion};
constexpr Animation kPotionClear{462};
constexpr Animation kPotionBoxClear{463};

constexpr Effect kBombBox{.file = BombBoxAni, .zOrder = kLowZOrder, .sound = Sound::RainbowReady, .life = 1.76f};
constexpr Animation kBombBoxBreak{612};
constexpr float kBombBoxSecondBeat = 1;
constexpr Effect kBombBoxPiece{.file = BombBoxPieceAni, .zOrder = kPieceZOrder, .life = 1.16f, .shift = {0, -16}};
constexpr Animation kBombBoxPieceLight{616};
// In tiles.
constexpr float kBombBoxPieceRadius = 0.3f;

// Has no sound, because it is played once per cell of the road and the method sounds once for all
// of them.
constexpr Effect kCanRoad{.file = CanBoxAniNew, .zOrder = kPieceZOrder};
constexpr Animation kCanRoadBreak{617};
constexpr Effect kSingleBoxHit{.file = SingleBoxAni, .zOrder = kHitZOrder, .sound = Sound::SingleHit};
constexpr Animation kSingleBoxShotLands{646};
constexpr Effect kBookcase{.file = BookcaseAniNew, .zOrder = kLowZOrder, .sound = Sound::Potion};
constexpr Animation kBookcaseBreak{492};
constexpr Effect kBigFishBox{.file = BigFishBoxAni, .zOrder = kDismissZOrder};
constexpr Animation kBigFishBoxDismiss{636};
constexpr Effect kPumpkinBox{.file = PumpkinBoxAni, .zOrder = kHighZOrder, .sound = Sound::Chain};
constexpr Animation kPumpkinBoxClear{663};
constexpr Effect kTreasureBox{.file = TreasureBoxAni, .zOrder = kLowZOrder, .sound = Sound::Ice};
constexpr Animation kTreasureBoxClear{673};
constexpr Animation kLitTreasureBoxClear{677};
constexpr Effect kDrinkMachine{.file = DrinkMachineAni, .zOrder = kDismissZOrder};
constexpr Animation kDrinkMachineDisappear{712};

// A cast of null gives null, so one test on the result covers both a null node and a view of
// another class.
template <class View> View* as(ElementNode* node) { return dynamic_cast<View*>(node); }

// The layers depend on the element's type, so the same two methods can serve several kinds of box.
// The node must not be null.
const LayeredEffect& layersOf(const ElementNode* node) {
    return ElementEffects::of(node->getElement()->getType()).layers;
}

// The level left after the loss doubles as the index of the layer that went: a node that drops
// from 2 to 1 shows 1 and plays entry 1. The node must not be null.
int shownLevel(const ElementNode* node) { return node->getElement()->getDisplayLevel(); }

// Accepts null, since its callers build the skin before anything has tested the node.
std::string numberedSkin(const char* name, const ElementNode* node) {
    return node ? name + numeral(node->getElement()->getColor()) : "";
}

// An armed shooter has shown the loss of its last layer when it was armed.
template <class Shooter> Shooter* unlessArmedAndBare(ElementNode* node) {
    // Another class gives null too. A ready shooter at level 1 passes, and so does one at level 0
    // that is not ready; only both together are held back.
    auto* shooter = as<Shooter>(node);
    return shooter && !(shooter->isReady() && shownLevel(shooter) == 0) ? shooter : nullptr;
}

// The descriptions of the pots hold no sound; it is chosen here with the same layer index as the
// animation.
void playPot(EffectPlayer& player, const LayeredEffect& pot, const ElementNode* node, int layer,
             const std::string& skin = {}) {
    player.play(pot.effect.sounding(entryOf(kPotSounds, layer, 0)), node, pot.animationOf(layer), skin);
}

void playPots(EffectPlayer& player, const LayeredEffect& pot, const ElementNode* node, int level,
              const std::string& skin = {}) {
    // Starts at the innermost layer and stops at the length of the sound table: level 3 still
    // gives only layers 0 and 1, and level 0 gives none.
    for (int layer = 0; layer < std::min<int>(level, std::ssize(kPotSounds)); ++layer)
        playPot(player, pot, node, layer, skin);
}
}

void AnimationController::playAnimationDoghouseClear(ElementNode* node) {
    // Level 0 means that the doghouse itself goes; at a higher level only a crate layer broke.
    if (node && shownLevel(node) == 0) {
        player->play(kDoghouse, node, kDoghouseClear);
    } else {
        kCrate.playOne(*player, node);
    }
}

void AnimationController::playAnimationDoghouseClearBoth(ElementNode* node, int level) {
    // The crate's layers follow only if the doghouse effect could be played. They are silent so
    // that the box sound is not repeated, and start at layer 1 because layer 0 has no break.
    if (!player->play(kDoghouse.lasting(kDoghouseBurstTime), node, kDoghouseClear)) return;
    player->playAll(kCrate.effect.sounding(Sound::None).lasting(kCrateBurstTime), node, kCrate.animationsOf(1, level));
}

void AnimationController::playAnimationBoxClear(ElementNode* node) {
    if (node) layersOf(node).playOne(*player, node);
}

void AnimationController::playAnimationBoxClearBoth(ElementNode* node, int level) {
    // The range leaves out its end: level 2 covers layers 0 and 1.
    if (node) player->playAll(layersOf(node).effect, node, layersOf(node).animationsOf(0, level));
}

void AnimationController::playAnimationColorBoxClear(ElementNode* node) {
    kColorBox.playOne(*player, node, numberedSkin("Color", node));
}

void AnimationController::playAnimationColorBoxClearBoth(ElementNode* node, int level) {
    player->playAll(kColorBox.effect, node, kColorBox.animationsOf(0, level), numberedSkin("Color", node));
}

void AnimationController::playAnimationPearlBoxClear(ElementNode* node) {
    kPearlBox.playOne(*player, as<PearlBoxNode>(node));
}

void AnimationController::playAnimationPearlBoxClearBoth(ElementNode* node, int level) {
    player->play(kPearlBox.effect, as<PearlBoxNode>(node), entryOf(kPearlBoxBursts, level));
}

void AnimationController::playAnimationVaseClear(ElementNode* node, bool isSpecialCenter) {
    // A special center takes entry 0 whatever level it shows.
    if (node) player->play(kVase.effect, node, kVase.animationOf(isSpecialCenter ? 0 : shownLevel(node)));
}

void AnimationController::playAnimationPotionClear(ElementNode* node, TilePos insidePos) {
    if (auto* box = as<PotionNode>(node)) {
        // The effect sits where the cleared potion stood, but takes the box's cell. Position and
        // color are asked of the box by the inside position, so it must still know the cleared
        // potion when this runs.
        player->play(kPotion, {box->getClearedPotionWorldPosition(insidePos), box->getTilePos()}, kPotionClear,
                     colorSkin(box->getClearedPotionColor(insidePos)));
    }
}

void AnimationController::playAnimationPotionBoxClear(ElementNode* node) {
    player->play(kPotion.sounding(Sound::None), as<PotionNode>(node), kPotionBoxClear);
}

// The picture itself never breaks; when it is bare at once, the outermost wrapping that it had does.
void AnimationController::playAnimationArtworkClear(ElementNode* node, int level) {
    constexpr int kOutermostLayer = 2;
    if (!as<BoxNode>(node)) return;
    // Falling from 3 to 1 gives entry 1, by the level left. Falling from 3 straight to 0 gives
    // entry 3 - 1 = 2, and from 1 to 0 it gives entry 0, which has no break, so nothing plays.
    Animation animation =
        kArtwork.animationOf(shownLevel(node) == 0 ? level - 1 : std::min(shownLevel(node), kOutermostLayer));
    if (animation != Animation{}) player->play(kArtwork.effect, node, animation);
}

void AnimationController::playAnimationPocketWatchClear(ElementNode* node, bool collected) {
    if (node && !(collected && shownLevel(node) == 0)) kPocketWatch.playOne(*player, node);
}

void AnimationController::playAnimationPocketWatchClearBoth(ElementNode* node, bool collected, int level) {
    // A collected watch leaves out layer 0, in line with the single clear: level 3 then plays
    // layers 1 and 2.
    player->playAll(kPocketWatch.effect, node, kPocketWatch.animationsOf(collected ? 1 : 0, level));
}

void AnimationController::playAnimationFlowerClear(ElementNode* node) {
    if (node) playPot(*player, kFlower, node, shownLevel(node));
}

void AnimationController::playAnimationFlowerClearBoth(ElementNode* node, int level) {
    playPots(*player, kFlower, node, level);
}

void AnimationController::playAnimationLanternClear(ElementNode* node) {
    kLantern.playOne(*player, node, numberedSkin("Lantern", node));
}

void AnimationController::playAnimationLanternClearBoth(ElementNode* node, int level) {
    playPots(*player, kLantern, node, level, numberedSkin("Lantern", node));
}

void AnimationController::playAnimationGiftClear(ElementNode* node) {
    kGift.playOne(*player, unlessArmedAndBare<GiftNode>(node));
}

void AnimationController::playAnimationGiftClearBoth(ElementNode* node, int level) {
    // The loss of layer 0 was shown when the gift was armed, so a ready one at level 3 plays
    // layers 1 and 2 only.
    if (auto* gift = as<GiftNode>(node))
        player->playAll(kGift.effect.offsetBy(kBoxOffset), gift, kGift.animationsOf(gift->isReady() ? 1 : 0, level));
}

void AnimationController::playAnimationPinataClear(ElementNode* node) {
    kPinata.playOne(*player, unlessArmedAndBare<PinataNode>(node));
}

void AnimationController::playAnimationPinataClearBoth(ElementNode* node, int level) {
    if (auto* pinata = as<PinataNode>(node))
        player->playAll(kPinata.effect, pinata, kPinata.animationsOf(pinata->isReady() ? 1 : 0, level));
}

void AnimationController::playAnimationPinataBoxClear(ElementNode* node) {
    kPinataBox.playOne(*player, unlessArmedAndBare<PinataNode>(node));
}

// Armed, a pinata box and a key generator leave out their outermost layer.
void AnimationController::playAnimationPinataBoxClearBoth(ElementNode* node, int level) {
    auto* box = as<PinataNode>(node);
    if (!box) return;
    // The cap comes before the subtraction, so that the layer left out is the outermost that
    // exists: with four layers, a ready box at level 5 gives 4 - 1 = 3 and plays layers 0 to 2.
    int layers = std::min(level, kPinataBox.getLayerCount()) - (box->isReady() ? 1 : 0);
    player->playAll(kPinataBox.effect, box, kPinataBox.animationsOf(0, layers));
}

void AnimationController::playAnimationKeyGeneratorClearBoth(ElementNode* node, int level) {
    auto* generator = as<KeyGeneratorNode>(node);
    // A ready generator at level 1 has 1 - 1 = 0 layers left to play. The skeleton is tested here
    // because the glass sound below does not go through the player and would otherwise be heard
    // without an effect.
    if (!generator || (generator->isReady() && level == 1) || !player->canPlay(kKeyGenerator.effect.file)) return;
    int layers = std::min(level, kKeyGenerator.getLayerCount()) - (generator->isReady() ? 1 : 0);
    player->playAll(kKeyGenerator.effect, generator, kKeyGenerator.animationsOf(0, layers));
    if (level > kGlassLayer) SoundManager::playEffect(Sound::Vase);
}

void AnimationController::playAnimationKeyGeneratorClear(ElementNode* node) {
    if (!unlessArmedAndBare<KeyGeneratorNode>(node)) return;
    // Level 1 left means that the glass has just broken, so its sound takes the place of the usual
    // one.
    Effect effect = shownLevel(node) == kGlassLayer ? kKeyGenerator.effect.sounding(Sound::Vase) : kKeyGenerator.effect;
    player->play(effect, node, kKeyGenerator.animationOf(shownLevel(node)));
}

void AnimationController::playAnimationBowKnotClear(ElementNode* node, int level) {
    auto* knot = as<BowKnotNode>(node);
    // The knot breaks only when no level is left, and the level passed in picks the animation. It
    // is hidden only after the effect has started, so a failed effect leaves the knot in view.
    if (knot && shownLevel(knot) == 0 && player->play(kBowKnot, knot, entryOf(kBowKnotBreaks, level)))
        knot->hideBowKnotWhenClear();
}

void AnimationController::playAnimationBombBoxPieceClear(ElementNode* node, int index) {
    auto* box = as<BombBoxNode>(node);
    UISpineAnimation* light = player->play(kBombBoxPiece, box, kBombBoxPieceLight);
    // The light is tested first because box may be null and is read only afterwards. A count of
    // zero would spoil the division below, so the light then stays where it was placed.
    if (!light || box->getPieceCount() == 0) return;
    // Aims at the middle of the piece's sector: index 0 of 4 gives 0.5 * 360 / 4 = 45 degrees.
    // Sine goes to x and cosine to y, so angles start at the y axis, and this light moves 0.3 *
    // 0.71 = 0.21 tiles along both.
    float angle = radians((static_cast<float>(index) + 0.5f) * 360 / static_cast<float>(box->getPieceCount()));
    light->setPosition(light->getPosition() +
                       Vec2(std::sin(angle), std::cos(angle)) * (kBombBoxPieceRadius * tileSide()));
}

void AnimationController::playAnimationBombBoxClear(ElementNode* node) {
    if (!player->play(kBombBox, as<BombBoxNode>(node), kBombBoxBreak)) return;
    // Plays the break's sound a second time, within its life of 1.76. The callback holds nothing,
    // so it does not need the box any more.
    player->after(kBombBoxSecondBeat, [] { SoundManager::playEffect(kBombBox.sound); });
}

void AnimationController::playAnimationCanBoxClear(ElementNode* node) {
    const ElementRoadCfg* road = as<CanBoxNode>(node) ? node->getElement()->getRoadCfg() : nullptr;
    // The sound below bypasses the player, so road and layer are tested before it.
    if (!road || !player->getLayer()) return;
    SoundManager::playEffect(Sound::Box);
    for (TilePos cell : road->getAllRoads()) player->play(kCanRoad, player->spotOf(cell), kCanRoadBreak);
}

void AnimationController::playAnimationSingleBoxClear(ElementNode* node) {
    if (!as<BoxNode>(node) || kSingleBox.animationOf(shownLevel(node)) == Animation{}) return;
    kSingleBox.playOne(*player, node, colorSkin(node->getElement()->getColor()));
}

void AnimationController::playAnimationSingleBoxClearBoth(ElementNode* node, int level) {
    if (!as<BoxNode>(node)) return;
    // Starts at layer 1 because entry 0 of the single box has no break.
    player->playAll(kSingleBox.effect.offsetBy(kBoxOffset), node, kSingleBox.animationsOf(1, level),
                    colorSkin(node->getElement()->getColor()));
}

void AnimationController::playAnimationSingleBoxHit(TilePos cell) {
    if (player->play(kSingleBoxHit, player->spotOf(cell), kSingleBoxShotLands)) SoundManager::playMatchVibration();
}

void AnimationController::playAnimationSafeClear(ElementNode* node) { kSafe.playOne(*player, as<SafeNode>(node)); }

// It shows one layer more than the safe had.
void AnimationController::playAnimationSafeClearBoth(ElementNode* node, int level) {
    // Level 2 asks for layers 0 to 2. The effect also goes to the low height here, while the
    // single clear keeps the high one.
    player->playAll(kSafe.effect.atHeight(kLowZOrder), as<SafeNode>(node), kSafe.animationsOf(0, level + 1));
}

void AnimationController::playAnimationBookcaseClear(ElementNode* node) {
    player->play(kBookcase, as<BookcaseNode>(node), kBookcaseBreak);
}

void AnimationController::playAnimationBigFishBoxDismiss(ElementNode* node) {
    player->play(kBigFishBox, as<FishBoxNode>(node), kBigFishBoxDismiss);
}

void AnimationController::playAnimationPumpkinBoxClear(ElementNode* node) {
    auto* box = as<PumpkinNode>(node);
    if (box && !box->isReady()) player->play(kPumpkinBox, box, kPumpkinBoxClear);
}

void AnimationController::playAnimationPumpkinClear(ElementNode* node) {
    kPumpkin.playOne(*player, as<PumpkinNode>(node));
}

void AnimationController::playAnimationPumpkinClearBoth(ElementNode* node, int level) {
    // Level 2, the full count, takes one burst for the whole pumpkin; another level takes the
    // break of layer 0 alone.
    Animation animation = level == kPumpkin.getLayerCount() ? kPumpkinBurst : kPumpkin.animationOf(0);
    player->play(kPumpkin.effect.atHeight(kLowZOrder), as<PumpkinNode>(node), animation);
}

void AnimationController::playAnimationTreasureBoxClear(ElementNode* node) {
    // The lit state is read at the moment of the clear, so it must not be reset before this call.
    if (auto* box = as<TreasureNode>(node))
        player->play(kTreasureBox, box, box->isLighted() ? kLitTreasureBoxClear : kTreasureBoxClear);
}

void AnimationController::playAnimationDrinkMachineDismiss(ElementNode* node) {
    player->play(kDrinkMachine, as<DrinkMachineNode>(node), kDrinkMachineDisappear);
}

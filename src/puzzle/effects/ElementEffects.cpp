/*
 * Holds one row for each kind of element, telling which function shows its breaking, how it flies
 * to a goal and which picture is its shadow. ElementEffects::of finds the row; the caller then
 * runs breaking with the controller, the node, the level and whether all layers went at once. The
 * small functions here adapt controller methods of differing parameters to that one signature.
 */
#include "puzzle/effects/ElementEffects.h"

#include "puzzle/effects/AnimationController.h"
#include "puzzle/model/BoardSkeletons.h"

using enum ElementType;
using namespace BoardSkeletons;

namespace {

using Effects = AnimationController;

// With kByCell the order depends on the cell that breaks, and the life is a fixed 1.47 seconds
// instead of the animation's own length.
constexpr LayeredEffect kBox{.effect = {.file = BoxAniNew,
                                        .zOrder = Effect::kByCell,
                                        .sound = SoundEffect::Box,
                                        .life = 1.47f,
                                        .offset = {4, -6}},
                             .breaks = {410, 411, 412, 413, 414}};

// The two methods are template arguments, so each pair gives a plain function that fits Breaking.
// Only the one for a whole clear needs the level; the other gets just the node.
template <void (Effects::*single)(ElementNode*), void (Effects::*both)(ElementNode*, int)>
void byLevel(Effects& effects, ElementNode* node, int level, bool isWhole) {
    isWhole ? (effects.*both)(node, level) : (effects.*single)(node);
}

void breakVase(Effects& effects, ElementNode* node, int, bool isWhole) {
    effects.playAnimationVaseClear(node, isWhole);
}

void breakArtwork(Effects& effects, ElementNode* node, int level, bool) {
    effects.playAnimationArtworkClear(node, level);
}

}

// The default of the breaking field, so it also serves the rows that name no function of their
// own.
void ElementEffects::breakLayers(Effects& effects, ElementNode* node, int level, bool isWhole) {
    byLevel<&Effects::playAnimationBoxClear, &Effects::playAnimationBoxClearBoth>(effects, node, level, isWhole);
}

// What a row leaves out keeps the default of the header: breakLayers, kAfterHop and no shadow.
// Fields must stand in the order of their declaration. Flights are held by address, and asCargo
// compares those addresses, so a row must point to the shared flight and not to a copy.
constexpr ElementEffects ElementEffects::kAll[] = {
    {.type = None},
    {.type = Normal, .toGoal = &GoalFlight::kAtOnce, .shadow = "Elements/Glint_?.png"},
    {.type = Bomb},
    {.type = Box, .layers = kBox},
    {.type = Vase, .breaking = breakVase},
    {.type = Doghouse},
    {.type = Toaster, .toGoal = &GoalFlight::kAtOnce, .shadow = "Elements/Bread.png"},
    {.type = Potion},
    {.type = Key, .shadow = "Elements/Key.png"},
    {.type = Swan, .shadow = "Elements/Swan.png"},
    {.type = Artwork, .breaking = breakArtwork},
    {.type = PearlBox},
    {.type = Generator},
    {.type = Ring, .shadow = "Goals/10.png"},
    {.type = Bookcase, .toGoal = &GoalFlight::kAtOnce},
    {.type = PocketWatch, .toGoal = &GoalFlight::kWatch, .shadow = "Elements/PocketWatch_1.png"},
    {.type = ColorBox,
     .breaking = byLevel<&Effects::playAnimationColorBoxClear, &Effects::playAnimationColorBoxClearBoth>},
    {.type = Flower, .breaking = byLevel<&Effects::playAnimationFlowerClear, &Effects::playAnimationFlowerClearBoth>},
    {.type = Lantern,
     .breaking = byLevel<&Effects::playAnimationLanternClear, &Effects::playAnimationLanternClearBoth>,
     .toGoal = &GoalFlight::kLantern,
     .shadow = "Elements/Lantern_?_1.png"},
    {.type = Weeder},
    {.type = Gift},
    {.type = Pinata, .toGoal = &GoalFlight::kCandy, .shadow = "Elements/Pinata_3_1.png"},
    {.type = BowKnot},
    {.type = JamJar},
    {.type = BombBox},
    {.type = CanBox},
    {.type = KeyGenerator},
    {.type = CarpetRolls,
     .breaking = byLevel<&Effects::playAnimationCarpetRollsClear, &Effects::playAnimationCarpetRollsClearBoth>},
    {.type = FishBox, .shadow = "Goals/32.png"},
    {.type = SingleBox,
     .breaking = byLevel<&Effects::playAnimationSingleBoxClear, &Effects::playAnimationSingleBoxClearBoth>},
    {.type = Pumpkin},
    {.type = Treasure, .shadow = "Elements/Treasure_1.png"},
    {.type = Safe, .breaking = byLevel<&Effects::playAnimationSafeClear, &Effects::playAnimationSafeClearBoth>},
    {.type = Pufferfish},
    {.type = DrinkMachine},
};
// Runs at compile time, which is possible because the table is constexpr; a failed check stops the
// build.
static_assert(ElementTable::isWhole<ElementTable::missingKind(ElementEffects::kAll)>());

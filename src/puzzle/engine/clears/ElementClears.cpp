/*
 * Maps each kind of element to the hit that clears it as a blocker and to whether it stays on the
 * board through hits. A row names its kind and what differs from the member defaults, so {.type =
 * Box} means the box hit with outlastsHits false.
 */
#include "puzzle/engine/clears/ElementClears.h"

using enum ElementType;
using namespace BlockerHits;

constexpr ElementClears ElementClears::kAll[] = {
    {.type = None, .hit = nullptr},
    {.type = Normal, .hit = nullptr},
    {.type = Bomb, .hit = nullptr},
    {.type = Box},
    {.type = Vase},
    {.type = Doghouse, .hit = doghouse},
    {.type = Toaster, .hit = toaster, .outlastsHits = true},
    {.type = Potion, .hit = potion},
    {.type = Key, .hit = nullptr},
    {.type = Swan, .hit = nullptr},
    {.type = Artwork, .hit = artwork},
    {.type = PearlBox, .hit = pearlBox},
    {.type = Generator, .hit = generator, .outlastsHits = true},
    {.type = Ring, .hit = nullptr, .outlastsHits = true},
    {.type = Bookcase, .hit = bookcase},
    {.type = PocketWatch, .hit = quickBox},
    {.type = ColorBox},
    {.type = Flower, .hit = flower},
    {.type = Lantern, .hit = lantern, .outlastsHits = true},
    {.type = Weeder, .hit = nullptr},
    {.type = Gift, .hit = gift},
    {.type = Pinata, .hit = pinata},
    {.type = BowKnot, .hit = bowKnot},
    {.type = JamJar, .hit = jamJar},
    {.type = BombBox, .hit = bombBox},
    {.type = CanBox, .hit = canBox},
    {.type = KeyGenerator, .hit = keyGenerator},
    {.type = CarpetRolls, .hit = carpetRolls},
    {.type = FishBox, .hit = fishBox},
    {.type = SingleBox, .hit = singleBox},
    {.type = Pumpkin, .hit = pumpkin},
    {.type = Treasure, .hit = nullptr},
    {.type = Safe},
    {.type = Pufferfish, .hit = quickBox},
    {.type = DrinkMachine, .hit = drinkMachine},
};
// Checked while compiling, which is why the table has to be constexpr.
static_assert(ElementTable::isWhole<ElementTable::missingKind(ElementClears::kAll)>());

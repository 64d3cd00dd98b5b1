/*
 * Holds one row for each kind of element, saying which view class shows it, which neighbours it
 * overlaps and how it jolts when hit. ElementLook::of picks the row by type. A row without a view
 * falls back to BoxNode, which then works from the picture and hit fields of that row. The key
 * frames are shared constants, so changing one changes each kind that points at it.
 */
#include "puzzle/view/elements/ElementLook.h"

#include "puzzle/view/BoardZOrder.h"
#include "puzzle/view/boxes/GiftNode.h"
#include "puzzle/view/boxes/KeyGeneratorNode.h"
#include "puzzle/view/boxes/LanternNode.h"
#include "puzzle/view/boxes/PearlBoxNode.h"
#include "puzzle/view/boxes/PufferfishNode.h"
#include "puzzle/view/boxes/SafeNode.h"
#include "puzzle/view/containers/BombBoxNode.h"
#include "puzzle/view/containers/BookcaseNode.h"
#include "puzzle/view/containers/CanBoxNode.h"
#include "puzzle/view/containers/DoghouseNode.h"
#include "puzzle/view/containers/DrinkMachineNode.h"
#include "puzzle/view/containers/FishBoxNode.h"
#include "puzzle/view/containers/JamJarNode.h"
#include "puzzle/view/containers/PotionNode.h"
#include "puzzle/view/containers/ToasterNode.h"
#include "puzzle/view/elements/BombNode.h"
#include "puzzle/view/elements/BowKnotNode.h"
#include "puzzle/view/elements/RingNode.h"
#include "puzzle/view/elements/SwanNode.h"
#include "puzzle/view/machines/GeneratorNode.h"
#include "puzzle/view/machines/PinataNode.h"
#include "puzzle/view/machines/PumpkinNode.h"
#include "puzzle/view/machines/TreasureNode.h"
#include "puzzle/view/machines/WeederNode.h"

using enum ElementType;
using enum Ease;

namespace {

// Gives the view classes one signature: a pointer to a create that returns a derived type would
// not fit the view field. The conversion to ElementNode* needs the full class, hence the headers
// above.
template <class View> ElementNode* as(Element* element) { return View::create(element); }

// Used by Box and ColorBox. No frame changes the picture, so the new one is there at once and the
// jolt plays on it, for 0.1 + 0.1 + 0.13 = 0.33 seconds.
constexpr KeyFrame kBoxHit[] = {{.scale = 1},
                                {.time = 0.1f, .scale = {0.97f, 1.07f}},
                                {.time = 0.1f, .scale = {1.1f, 0.85f}},
                                {.time = 0.13f, .scale = 1}};
// Fades out while it swells, so there must still be a picture at level 0. The row's LooksTheSame
// keeps that of level 1 for it.
constexpr KeyFrame kColorBoxBurst[] = {
    {.scale = 1}, {.time = 0.06f, .scale = {1.1f, 0.9f}}, {.time = 0.06f, .scale = {1.1f, 1.2f}, .opacity = 0}};
// The swings shrink from 8 to 5 to 2 and end on 0, so that the vase stands upright again.
constexpr KeyFrame kVaseHit[] = {
    {.time = 0.06f, .ease = InOut, .turn = -8, .changesPicture = true},
    {.time = 0.07f, .ease = InOut, .turn = 5},
    {.time = 0.1f, .ease = InOut, .turn = -2},
    {.time = 0.17f, .ease = InOut, .turn = 0},
};
// The moves cancel out, -4 + 25 - 25 + 4 = 0, which brings the watch back to its place. A change
// to one step needs a change to its counterpart.
constexpr KeyFrame kPocketWatchHit[] = {
    {.scale = 1},
    {.time = 0.06f, .ease = InOut, .move = {0, -4}, .scale = {1.05f, 0.95f}},
    {.time = 0.07f, .ease = InOut, .move = {0, 25}, .scale = {0.95f, 1.05f}, .changesPicture = true},
    {.time = 0.1f, .ease = InOut, .move = {0, -25}, .scale = {1.03f, 0.98f}},
    {.time = 0.17f, .ease = InOut, .move = {0, 4}, .scale = 1},
};
constexpr KeyFrame kLanternHit[] = {
    {.scale = 1},
    {.time = 0.1f, .scale = {1.05f, 0.9f}},
    {.time = 0.1f, .move = {0, 10}, .scale = {1, 1.1f}, .changesPicture = true},
    {.time = 0.13f, .move = {0, -10}, .scale = {1.04f, 0.94f}},
    {.time = 0.17f, .scale = 1},
};
// Rises in two steps and drops in one, 10 + 15 - 25 = 0. In between the picture is off its place,
// which is what isLifted in the row tells.
constexpr KeyFrame kGiftHit[] = {
    {.scale = 1},
    {.time = 0.06f, .scale = {1.08f, 0.88f}},
    {.time = 0.04f, .move = {0, 10}, .scale = {1.056f, 1.008f}, .changesPicture = true},
    {.time = 0.06f, .move = {0, 15}, .scale = {1.02f, 1}},
    {.time = 0.14f, .move = {0, -25}, .scale = 1},
};
constexpr KeyFrame kSingleBoxHit[] = {
    {.scale = 1},
    {.time = 0.067f, .ease = In, .scale = {1.05f, 0.95f}},
    {.time = 0.066f, .ease = InOut, .move = {0, 13}, .scale = {0.95f, 1.05f}, .changesPicture = true},
    {.time = 0.1f, .ease = InOut, .move = {0, -13}, .scale = {1.05f, 0.95f}},
    {.time = 0.134f, .ease = InOut, .scale = 1},
};

}

// Designated initialisers must follow the order of the fields in the struct. As an example of the
// emptied state, at level 0 a Vase shows nothing, an Artwork keeps the picture of level 1, and a
// SingleBox has one of its own for its colour.
constexpr ElementLook ElementLook::kAll[] = {
    {.type = None, .view = as<ElementNode>},
    {.type = Normal, .view = as<ElementNode>},
    {.type = Bomb, .view = as<BombNode>},
    {.type = Box, .overlaps = Overlaps::RowBelow, .picture = "Box", .hit = kBoxHit},
    {.type = Vase, .picture = "Vase", .hit = kVaseHit},
    {.type = Doghouse, .view = as<DoghouseNode>, .overlaps = Overlaps::RowBelow},
    {.type = Toaster, .view = as<ToasterNode>, .overlaps = Overlaps::RowAbove},
    {.type = Potion, .view = as<PotionNode>},
    {.type = Key, .view = as<ElementNode>},
    {.type = Swan, .view = as<SwanNode>},
    {.type = Artwork, .picture = "Artwork", .emptied = Emptied::LooksTheSame},
    {.type = PearlBox, .view = as<PearlBoxNode>, .zOrder = BoardZOrder::kPearlBox},
    {.type = Generator, .view = as<GeneratorNode>, .overlaps = Overlaps::RowAbove},
    {.type = Ring, .view = as<RingNode>, .overlaps = Overlaps::RowAboveUntilItMoves},
    {.type = Bookcase, .view = as<BookcaseNode>},
    {.type = PocketWatch,
     .picture = "PocketWatch",
     .emptied = Emptied::LooksTheSame,
     .pivot = 0.5f,
     .hit = kPocketWatchHit},
    {.type = ColorBox,
     .overlaps = Overlaps::RowBelow,
     .picture = "ColorBox",
     .isColored = true,
     .emptied = Emptied::LooksTheSame,
     .hit = kBoxHit,
     .lastHit = kColorBoxBurst},
    {.type = Flower, .picture = "Flower"},
    {.type = Lantern,
     .view = as<LanternNode>,
     .picture = "Lantern",
     .isColored = true,
     .emptied = Emptied::HasPicture,
     .hit = kLanternHit},
    {.type = Weeder, .view = as<WeederNode>, .overlaps = Overlaps::RowAboveUntilItMoves},
    {.type = Gift, .view = as<GiftNode>, .picture = "Gift", .hit = kGiftHit, .isLifted = true},
    {.type = Pinata, .view = as<PinataNode>},
    {.type = BowKnot, .view = as<BowKnotNode>},
    {.type = JamJar, .view = as<JamJarNode>},
    {.type = BombBox, .view = as<BombBoxNode>},
    {.type = CanBox, .view = as<CanBoxNode>, .overlaps = Overlaps::RowAbove},
    {.type = KeyGenerator, .view = as<KeyGeneratorNode>},
    {.type = CarpetRolls, .picture = "CarpetRolls"},
    {.type = FishBox, .view = as<FishBoxNode>, .zOrder = BoardZOrder::kArmed},
    {.type = SingleBox,
     .picture = "SingleBox",
     .isColored = true,
     .emptied = Emptied::HasPicture,
     .hit = kSingleBoxHit,
     .isLifted = true},
    {.type = Pumpkin, .view = as<PumpkinNode>},
    {.type = Treasure, .view = as<TreasureNode>, .overlaps = Overlaps::RowBelow},
    {.type = Safe, .view = as<SafeNode>},
    {.type = Pufferfish, .view = as<PufferfishNode>},
    {.type = DrinkMachine, .view = as<DrinkMachineNode>},
};
// Stops the build when a kind has no row. The missing kind is a template argument and so must be
// known while compiling, which is why the table is constexpr here.
static_assert(ElementTable::isWhole<ElementTable::missingKind(ElementLook::kAll)>());

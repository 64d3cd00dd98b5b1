#include "puzzle/model/kinds/ElementKind.h"

#include "app/sound/SoundEffect.h"
#include "puzzle/model/BoardSkeletons.h"

using enum ElementType;
using namespace BoardSkeletons;
using Trait = ElementTrait;
using Sound = SoundEffect;

namespace {

// The shooters ask for this number, to which no file belongs.
constexpr Sound kShotSound{39};

}

// clang-format off
constexpr ElementKind ElementKind::kAll[] = {
    {.type = None, .text = {}, .falls = Falls::Always, .isEmptyAtZero = false, .isDisplayEmptyAtZero = false,
     .beside = Beside::Nothing, .canClearAgain = false},
    {.type = Normal, .text = {Trait::Color}, .falls = Falls::Always, .isWindable = true, .isBlastable = true,
     .isDisplayEmptyAtZero = false, .locks = Locks::ChainOrIce, .isMatchType = true, .beside = Beside::Nothing,
     .canClearAgain = false},
    {.type = Bomb, .text = {Trait::Bomb}, .falls = Falls::Always, .isWindable = true, .isBlastable = true,
     .locks = Locks::ChainOrIce, .beside = Beside::Nothing, .canClearAgain = false},
    {.type = Box, .maxLevel = 5, .locked = Locked::WithLevels, .lockedDisplay = Locked::WithLevels, .goal = GoalID::Box,
     .cargo = CarGoalID::Box, .needCollectAnim = false, .files = {BoxAniNew}, .sounds = {Sound::Box}},
    {.type = Vase, .maxLevel = 2, .falls = Falls::Always, .locks = Locks::Chain, .locked = Locked::WithLevels,
     .lockedDisplay = Locked::WithLevels, .canChangeWithRainbow = false, .goal = GoalID::Vase, .cargo = CarGoalID::Vase,
     .needCollectAnim = false, .files = {VaseAniNew}, .sounds = {Sound::Vase}},
    {.type = Doghouse, .text = {Trait::Hold, Trait::Level}, .maxLevel = 5, .goal = GoalID::Doghouse,
     .files = {BoxDog, BoxDogClearNew, BoxDogPieceNew}, .sounds = {Sound::Box, Sound::DogCollect}},
    {.type = Toaster, .text = {}, .canSpreadFlower = false, .isEmptyAtZero = false, .isDisplayEmptyAtZero = false,
     .takesKeys = false, .goal = GoalID::Toaster, .files = {ToasterAni}},
    {.type = Potion, .text = {Trait::Color}, .width = 2, .height = 2, .beside = Beside::WholeMatch,
     .goal = GoalID::Potion, .needCollectAnim = false, .files = {PotionAniNew}, .sounds = {Sound::Potion}},
    {.type = Key, .text = {}, .falls = Falls::Always, .isEmptyAtZero = false, .isDisplayEmptyAtZero = false,
     .locks = Locks::Chain, .beside = Beside::Nothing, .hits = Hits::OnlyOnItsLock, .canChangeWithRainbow = false,
     .canClearAgain = false, .goal = GoalID::Key},
    {.type = Swan, .text = {}, .isEmptyAtZero = false, .isDisplayEmptyAtZero = false, .beside = Beside::Nothing,
     .hits = Hits::Ignored, .canClearAgain = false, .goal = GoalID::Swan, .files = {SwanAni}, .sounds = {Sound::Swan}},
    {.type = Artwork, .maxLevel = 3, .locked = Locked::WithLevels, .lockedDisplay = Locked::WithLevels,
     .beside = Beside::Nothing, .goal = GoalID::Artwork, .files = {ArtworkAniNew}, .sounds = {Sound::Artwork}},
    {.type = PearlBox, .text = {Trait::Hold, Trait::Level}, .maxLevel = 5, .falls = Falls::Always, .isWindable = true,
     .locks = Locks::Chain, .canChangeWithRainbow = false, .goal = GoalID::PearlBox, .files = {PearlBoxAniNew}},
    {.type = Generator, .text = {Trait::Color}, .level = 3, .hasShootNum = true, .falls = Falls::OnlyInIce,
     .canSpreadFlower = false, .isEmptyAtZero = false, .canClearAgain = false, .files = {GeneratorAni},
     .sounds = {Sound::GeneratorElement, kShotSound}},
    {.type = Ring, .text = {Trait::Hold}, .falls = Falls::OnlyInIce, .isEmptyAtZero = false,
     .isDisplayEmptyAtZero = false, .takesKeys = false, .goal = GoalID::Ring, .files = {RingAni}},
    {.type = Bookcase, .text = {}, .level = 10, .width = 2, .height = 2, .isDisplayEmptyAtZero = false,
     .beside = Beside::WholeMatch, .canClearAgain = false, .canClearMulti = true, .goal = GoalID::Bookcase,
     .files = {BookcaseAniNew}, .sounds = {Sound::Potion}},
    {.type = PocketWatch, .maxLevel = 3, .falls = Falls::Always, .isDisplayEmptyAtZero = false,
     .locks = Locks::ChainOrIce, .locked = Locked::WithLevels, .beside = Beside::GemOfPlainMatch,
     .canChangeWithRainbow = false, .canClearAgain = false, .canStopRowCol = true, .goal = GoalID::PocketWatch,
     .cargo = CarGoalID::PocketWatch, .files = {PocketWatchAniNew}, .sounds = {Sound::Box}},
    {.type = ColorBox, .text = {Trait::Color, Trait::Level}, .isEmptyAtZero = false,
     .lockedDisplay = Locked::WithLevels, .beside = Beside::GemOfItsColor, .goal = GoalID::ColorBox,
     .needCollectAnim = false, .files = {ColorBoxAniNew}, .sounds = {Sound::Box}},
    {.type = Flower, .maxLevel = 2, .falls = Falls::Always, .locks = Locks::Chain, .locked = Locked::WithLevels,
     .lockedDisplay = Locked::WithLevels, .canChangeWithRainbow = false, .files = {FlowerAniNew},
     .sounds = {Sound::Vase, Sound::Grass}},
    {.type = Lantern, .text = {Trait::Color, Trait::Level}, .maxLevel = 2, .falls = Falls::OnlyInIce,
     .isEmptyAtZero = false, .isDisplayEmptyAtZero = false, .lockedDisplay = Locked::Never, .takesKeys = false,
     .goal = GoalID::Lantern, .files = {LanternAni}},
    {.type = Weeder, .text = {Trait::Color, Trait::Direction}, .falls = Falls::OnlyInIce, .beside = Beside::Nothing,
     .hits = Hits::Ignored, .canClearAgain = false, .files = {WeederLightAni, WeederEnergyAni}},
    {.type = Gift, .maxLevel = 5, .hasShootNum = true, .falls = Falls::Always, .locks = Locks::Chain,
     .lockedDisplay = Locked::WithLevels, .canChangeWithRainbow = false, .files = {GiftAniNew}},
    {.type = Pinata, .text = {Trait::Stage, Trait::Level}, .falls = Falls::Always, .canChangeWithRainbow = false,
     .goal = GoalID::PinataCandy},
    {.type = BowKnot, .maxLevel = 5, .falls = Falls::OnlyInIce, .isEmptyAtZero = false, .isDisplayEmptyAtZero = false,
     .canClearAgain = false, .goal = GoalID::BowKnot, .needCollectAnim = false, .files = {BowKnotAni},
     .sounds = {Sound::Grass}},
    {.type = JamJar, .text = {Trait::Color, Trait::Level}, .maxLevel = 3, .falls = Falls::Always,
     .isEmptyAtZero = false, .locks = Locks::Chain, .beside = Beside::GemOfItsColor, .canChangeWithRainbow = false,
     .canClearAgain = false, .goal = GoalID::JamJar, .cargo = CarGoalID::JamJar, .files = {JamJarAni}},
    {.type = BombBox, .text = {}, .width = 2, .height = 2, .isEmptyAtZero = false, .isDisplayEmptyAtZero = false,
     .beside = Beside::WholeMatch, .canClearAgain = false, .files = {BombBoxAni, BombBoxPieceAni}},
    {.type = CanBox, .text = {}, .isDisplayEmptyAtZero = false, .beside = Beside::WholeMatch, .canClearAgain = false,
     .canClearMulti = true, .goal = GoalID::CanBox, .files = {CanBoxAniNew}, .sounds = {Sound::Box}},
    {.type = KeyGenerator, .maxLevel = 4, .hasShootNum = true, .width = 2, .height = 2, .beside = Beside::WholeMatch,
     .canBeSpecialCenter = true, .files = {KeyGeneratorAniNew}, .sounds = {Sound::Vase, Sound::Potion}},
    {.type = CarpetRolls, .maxLevel = 5, .falls = Falls::Always, .isDisplayEmptyAtZero = false, .canClearAgain = false,
     .files = {CarpetRollAni}, .sounds = {Sound::Grass}},
    {.type = FishBox, .text = {Trait::Stage, Trait::Level}, .falls = Falls::OnlyInIce, .isDisplayEmptyAtZero = false,
     .canClearAgain = false, .canClearMulti = true, .goal = GoalID::FishBox,
     .files = {BigFishBoxAni, SmallFishBoxAni, FishAni}, .sounds = {Sound::Fish}},
    {.type = SingleBox, .text = {Trait::Color, Trait::Level}, .maxLevel = 3, .hasShootNum = true,
     .falls = Falls::Always, .isDisplayEmptyAtZero = false, .locks = Locks::ChainOrIce, .isMatchType = true,
     .beside = Beside::Nothing, .canClearAgain = false, .files = {SingleBoxAni}, .sounds = {Sound::Box}},
    {.type = Pumpkin, .text = {}, .level = 3, .stage = ElementStage::PumpkinBox, .hasShootNum = true,
     .falls = Falls::Always, .isDisplayEmptyAtZero = false, .canClearAgain = false, .goal = GoalID::Pumpkin,
     .cargo = CarGoalID::Pumpkin, .needCollectAnim = false, .files = {PumpkinAni, PumpkinBoxAni},
     .sounds = {kShotSound, Sound::GeneratorElement, Sound::Chain}},
    {.type = Treasure, .text = {Trait::Stage, Trait::Color}, .falls = Falls::Always, .isDisplayEmptyAtZero = false,
     .beside = Beside::Nothing, .canClearAgain = false, .cargo = CarGoalID::Treasure, .files = {TreasureBoxAni},
     .sounds = {Sound::Ice}},
    {.type = Safe, .maxLevel = 5, .width = 2, .height = 2, .beside = Beside::Nothing, .canBeSpecialCenter = true,
     .goal = GoalID::Safe, .needCollectAnim = false},
    {.type = Pufferfish, .falls = Falls::Always, .locks = Locks::ChainOrIce, .canClearAgain = false,
     .goal = GoalID::Pufferfish, .cargo = CarGoalID::Pufferfish},
    {.type = DrinkMachine, .text = {Trait::Color}, .level = 2, .stage = ElementStage::FirstCup, .height = 2,
     .falls = Falls::OnlyInIce, .isEmptyAtZero = false, .beside = Beside::WholeMatch, .canClearAgain = false,
     .canBeSpecialCenter = true, .goal = GoalID::DrinkMachine},
};
// clang-format on
static_assert(ElementTable::isWhole<ElementTable::missingKind(ElementKind::kAll)>());

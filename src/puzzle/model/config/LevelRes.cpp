#include "puzzle/model/config/LevelRes.h"

#include "app/sound/SoundEffect.h"
#include "puzzle/model/config/TileCfg.h"
#include "puzzle/model/config/element/ElementCfg.h"
#include "ui/animation/UISpineFileID.h"

// Unused places stay 0.
struct LevelRes::Needs {
    UISpineFileID files[3];
    SoundEffect sounds[3];
};

namespace {

using enum UISpineFileID;
using Needs = LevelRes::Needs;
using Sound = SoundEffect;

// The shooters ask for this number, to which no file belongs.
constexpr Sound kShotSound{39};

constexpr Needs kStatueNeeds{{StatueAni}, {}};
constexpr Needs kSoftWallNeeds{{WallSoftAniNew}, {}};
constexpr Needs kBushNeeds{{BushAniNew}, {Sound::Grass}};
constexpr Needs kPortalNeeds{{PortalAni}, {}};
constexpr Needs kCurtainNeeds{{CurtainAni}, {}};
constexpr Needs kMinecartNeeds{{MinecartAni}, {Sound::Artwork}};
constexpr Needs kChainNeeds{{LockChainAniNew}, {Sound::Chain}};
constexpr Needs kIceNeeds{{LockIceAniNew}, {Sound::Ice}};
constexpr Needs kPinataBoxNeeds{{PinataBoxAniNew, PinataAniNew}, {Sound::Potion, Sound::Grass}};
constexpr Needs kPinataNeeds{{PinataAniNew}, {Sound::Grass}};

constexpr std::pair<TileCoverType, Needs> kCoverNeeds[] = {
    {TileCoverType::Grass, {{GrassAniNew}, {Sound::Grass}}},
    {TileCoverType::Water, {{SwanAni}, {}}},
    {TileCoverType::Carpet, {{CarpetAni}, {}}},
    {TileCoverType::Flower, {{FlowerAniNew}, {Sound::Grass}}},
};

constexpr std::pair<ElementType, Needs> kElementNeeds[] = {
    {ElementType::Box, {{BoxAniNew}, {Sound::Box}}},
    {ElementType::Vase, {{VaseAniNew}, {Sound::Vase}}},
    {ElementType::Doghouse, {{BoxDog, BoxDogClearNew, BoxDogPieceNew}, {Sound::Box, Sound::DogCollect}}},
    {ElementType::Toaster, {{ToasterAni}, {}}},
    {ElementType::Potion, {{PotionAniNew}, {Sound::Potion}}},
    {ElementType::Swan, {{SwanAni}, {Sound::Swan}}},
    {ElementType::Artwork, {{ArtworkAniNew}, {Sound::Artwork}}},
    {ElementType::PearlBox, {{PearlBoxAniNew}, {}}},
    {ElementType::Generator, {{GeneratorAni}, {Sound::GeneratorElement, kShotSound}}},
    {ElementType::Ring, {{RingAni}, {}}},
    {ElementType::Bookcase, {{BookcaseAniNew}, {Sound::Potion}}},
    {ElementType::PocketWatch, {{PocketWatchAniNew}, {Sound::Box}}},
    {ElementType::ColorBox, {{ColorBoxAniNew}, {Sound::Box}}},
    {ElementType::Flower, {{FlowerAniNew}, {Sound::Vase, Sound::Grass}}},
    {ElementType::Lantern, {{LanternAni}, {}}},
    {ElementType::Weeder, {{WeederLightAni, WeederEnergyAni}, {}}},
    {ElementType::Gift, {{GiftAniNew}, {}}},
    {ElementType::BowKnot, {{BowKnotAni}, {Sound::Grass}}},
    {ElementType::JamJar, {{JamJarAni}, {}}},
    {ElementType::BombBox, {{BombBoxAni, BombBoxPieceAni}, {}}},
    {ElementType::CanBox, {{CanBoxAniNew}, {Sound::Box}}},
    {ElementType::KeyGenerator, {{KeyGeneratorAniNew}, {Sound::Vase, Sound::Potion}}},
    {ElementType::CarpetRolls, {{CarpetRollAni}, {Sound::Grass}}},
    {ElementType::FishBox, {{BigFishBoxAni, SmallFishBoxAni, FishAni}, {Sound::Fish}}},
    {ElementType::SingleBox, {{SingleBoxAni}, {Sound::Box}}},
    {ElementType::Pumpkin, {{PumpkinAni, PumpkinBoxAni}, {kShotSound, Sound::GeneratorElement, Sound::Chain}}},
    {ElementType::Treasure, {{TreasureBoxAni}, {Sound::Ice}}},
};

template <class Kind, std::size_t kCount> Needs needsOf(const std::pair<Kind, Needs> (&table)[kCount], Kind kind) {
    auto row = std::ranges::find(table, kind, &std::pair<Kind, Needs>::first);
    return row == std::end(table) ? Needs{} : row->second;
}

template <class Layer> bool isThere(const Layer* layer) { return layer && !layer->isEmpty(); }

template <class Value> void addOnce(std::vector<Value>& list, Value value) {
    if (value != Value{} && std::ranges::find(list, value) == list.end()) list.push_back(value);
}

}

void LevelRes::addSpecialSpineFileID(UISpineFileID file) { addOnce(spineFileIDs, file); }

void LevelRes::addSpecialSoundEffect(SoundEffect sound) { addOnce(soundEffects, sound); }

void LevelRes::add(const Needs& needs) {
    for (UISpineFileID file : needs.files) addSpecialSpineFileID(file);
    for (SoundEffect sound : needs.sounds) addSpecialSoundEffect(sound);
}

void LevelRes::addNeedsOf(const TileCfg& tile) {
    if (tile.getTileUnder() && tile.getTileUnder()->isUnderType(TileUnderType::Statue)) add(kStatueNeeds);
    if (tile.getTileWall() && tile.getTileWall()->hasSoftWall()) add(kSoftWallNeeds);
    if (tile.getTileAbove() && tile.getTileAbove()->isBush()) add(kBushNeeds);
    if (isThere(tile.getTileCover())) add(needsOf(kCoverNeeds, tile.getTileCover()->getTileCoverType()));
    if (isThere(tile.getTilePortal())) add(kPortalNeeds);
    if (isThere(tile.getTileCurtain())) add(kCurtainNeeds);
}

void LevelRes::addNeedsOf(const ElementCfg& element) {
    if (element.isLockedByChain()) add(kChainNeeds);
    if (element.isLockedByIce()) add(kIceNeeds);
    if (element.isPinataBox()) add(kPinataBoxNeeds);
    if (element.isLoosePinata()) add(kPinataNeeds);
    add(needsOf(kElementNeeds, element.getType()));
}

void LevelRes::addNeedsOfMinecarts() { add(kMinecartNeeds); }

/*
 * Works out which skeletons and sounds a level needs from its tiles, elements and minecarts. Each
 * addNeedsOf tests what is present and hands the matching Needs to the private add, which passes
 * the values one by one to the two lists. Repeats and empty places are dropped there, so callers
 * may report the same blocker as often as it occurs.
 */
#include "puzzle/model/config/LevelRes.h"

#include "app/sound/SoundEffect.h"
#include "puzzle/model/BoardSkeletons.h"
#include "puzzle/model/config/TileCfg.h"
#include "puzzle/model/config/element/ElementCfg.h"

// Unused places stay 0.
struct LevelRes::Needs {
    // A constant that names fewer entries is filled up with zeros. A blocker with more than three
    // of either needs longer arrays.
    UISpineFileID files[3];
    SoundEffect sounds[3];
};

namespace {

using namespace BoardSkeletons;
using Needs = LevelRes::Needs;
using Sound = SoundEffect;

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

// A cover without a row gets a Needs of zeros, which adds nothing.
Needs needsOf(TileCoverType cover) {
    auto row = std::ranges::find(kCoverNeeds, cover, &std::pair<TileCoverType, Needs>::first);
    return row == std::end(kCoverNeeds) ? Needs{} : row->second;
}

template <class Layer> bool isThere(const Layer* layer) { return layer && !layer->isEmpty(); }

template <class Value> void addOnce(std::vector<Value>& list, Value value) {
    // Value{} is the 0 of an unused place, so 0 can never be listed. If a bush and then a grass
    // cover both ask for Sound::Grass, it appears once, where the bush put it.
    if (value != Value{} && std::ranges::find(list, value) == list.end()) list.push_back(value);
}

}

void LevelRes::addSpecialSpineFileID(UISpineFileID file) { addOnce(spineFileIDs, file); }

void LevelRes::addSpecialSoundEffect(SoundEffect sound) { addOnce(soundEffects, sound); }

// Spans let the fixed arrays of Needs and the lists of an element's kind take the same path.
void LevelRes::add(std::span<const UISpineFileID> files, std::span<const SoundEffect> sounds) {
    for (UISpineFileID file : files) addSpecialSpineFileID(file);
    for (SoundEffect sound : sounds) addSpecialSoundEffect(sound);
}

void LevelRes::add(const Needs& needs) { add(needs.files, needs.sounds); }

void LevelRes::addNeedsOf(const TileCfg& tile) {
    // The tests do not exclude each other: a tile with a bush and a portal adds the needs of both.
    // Each layer may be null and is checked before it is asked.
    if (tile.getTileUnder() && tile.getTileUnder()->isUnderType(TileUnderType::Statue)) add(kStatueNeeds);
    if (tile.getTileWall() && tile.getTileWall()->hasSoftWall()) add(kSoftWallNeeds);
    if (tile.getTileAbove() && tile.getTileAbove()->isBush()) add(kBushNeeds);
    if (isThere(tile.getTileCover())) add(needsOf(tile.getTileCover()->getTileCoverType()));
    if (isThere(tile.getTilePortal())) add(kPortalNeeds);
    if (isThere(tile.getTileCurtain())) add(kCurtainNeeds);
}

void LevelRes::addNeedsOf(const ElementCfg& element) {
    if (element.isLockedByChain()) add(kChainNeeds);
    if (element.isLockedByIce()) add(kIceNeeds);
    if (element.isPinataBox()) add(kPinataBoxNeeds);
    if (element.isLoosePinata()) add(kPinataNeeds);
    // What the kind needs comes on top of the locks and states above, so an iced element adds the
    // ice first and then its own files and sounds.
    add(element.getKind().files, element.getKind().sounds);
}

void LevelRes::addNeedsOfMinecarts() { add(kMinecartNeeds); }

/*
 * Passes the game's requests for effects, music and vibrations on to the shared SoundEngine and
 * QNHapticFeedback, and holds the tables that give a sound its file. An effect must first get past
 * the repeat check; only then may it add a vibration and reach the engine. The times of the last
 * plays lie in one shared record, so callers from different screens are held to the same window.
 * Music skips that check and goes straight to the engine.
 */
#include "app/sound/SoundManager.h"

#include "app/sound/SoundEngine.h"
#include "data/DataManager.h"
#include "data/DateUtil.h"
#include "data/app/AppSettings.h"
#include "engine/app/Missing.h"
#include "engine/base/Shared.h"
#include "framework/presentation/services/QNHapticFeedback.h"

#include <map>
#include <span>

using namespace quarn2d;
using enum SoundEffect;

namespace {

constexpr const char* kSoundFolder = "Sound_Android/";
constexpr const char* kSoundSuffix = ".ogg";

// Names without folder and suffix, which effectFiles() adds: Coin becomes
// "Sound_Android/Common/Coin.ogg". An effect that is added to the enum but not here is reported as
// missing when its file is looked up.
constexpr std::pair<SoundEffect, const char*> kEffectNames[] = {
    {Alert, "Common/Alert"},
    {Button, "Common/Button"},
    {Coin, "Common/Coin"},
    {CoinFly, "Common/CoinFly"},
    {Prop, "Common/Prop"},
    {PiggyShow, "Common/PiggyShow"},
    {PiggyBreak, "Common/PiggyBreak"},
    {Fall, "Puzzle/Fall"},
    {Match1, "Puzzle/Match1"},
    {Match2, "Puzzle/Match2"},
    {Match3, "Puzzle/Match3"},
    {Match4, "Puzzle/Match4"},
    {Match5, "Puzzle/Match5"},
    {Match6, "Puzzle/Match6"},
    {RowCol, "Puzzle/RowCol"},
    {Area, "Puzzle/Area"},
    {SingleFire, "Puzzle/SingleFire"},
    {SingleHit, "Puzzle/SingleHit"},
    {RainbowReady, "Puzzle/RainbowReady"},
    {RainbowDisappear, "Puzzle/RainbowDisappear"},
    {Mix, "Puzzle/Mix"},
    {Wave, "Puzzle/Wave"},
    {AreaAreaReady, "Puzzle/AreaAreaReady"},
    {AreaAreaBomb, "Puzzle/AreaAreaBomb"},
    {Combine, "Puzzle/Combine"},
    {Hammer, "Puzzle/Hammer"},
    {Vase, "Puzzle/Vase"},
    {Box, "Puzzle/Box"},
    {Artwork, "Puzzle/Artwork"},
    {Grass, "Puzzle/Grass"},
    {Chain, "Puzzle/Chain"},
    {Ice, "Puzzle/Ice"},
    {Potion, "Puzzle/Potion"},
    {Swan, "Puzzle/Swan"},
    {DogCollect, "Puzzle/DogCollect"},
    {GeneratorElement, "Puzzle/GeneratorElement"},
    {Swap, "Puzzle/Swap"},
    {BoosterUse, "Puzzle/BoosterUse"},
    {Fish, "Puzzle/Fish"},
    {LastMoves, "Puzzle/LastMoves"},
    {OutOfMoves, "Puzzle/OutOfMoves"},
    {PlayOn, "Puzzle/PlayOn"},
    {LevelComplete, "Puzzle/LevelComplete"},
    {LevelSuccess, "Puzzle/LevelSuccess"},
    {LevelFail, "Puzzle/LevelFail"},
    {CrownUse, "Building/CrownUse"},
    {UnlockRoom, "Building/UnlockRoom"},
    {OpenDesign, "Building/OpenDesign"},
    {DecoratingComplete, "Building/DecoratingComplete"},
    {Snow, "Building/Snow"},
    {TileHeal, "Merge/TileHeal"},
    {ItemTouch, "Merge/ItemTouch"},
    {ItemMerge, "Merge/ItemMerge"},
    {CloudUnlock, "Merge/CloudUnlock"},
    {MergeCombo, "Merge/MergeCombo"},
};

constexpr SoundEffect kCommonEffects[] = {Button, Coin, CoinFly, Prop};
// Effects such as Vase or Box are not in this list; preloadPuzzleLevelEffects() takes whichever
// ones its caller names.
constexpr SoundEffect kPuzzleEffects[] = {
    Fall,       Match1,     Match2,    Match3,       Match4,           Match5,    Match6,       RowCol,
    Area,       SingleFire, SingleHit, RainbowReady, RainbowDisappear, Mix,       Wave,         Combine,
    BoosterUse, Swap,       Hammer,    AreaAreaBomb, AreaAreaReady,    LevelFail, LevelSuccess, LevelComplete};
constexpr SoundEffect kMergeEffects[] = {TileHeal, ItemTouch, ItemMerge, CloudUnlock, MergeCombo};

// Seconds within which the ear, or the hand, takes two equal things for one.
constexpr double kRepeatWindow = 0.08;

// When each was last played, in seconds since 1970.
struct LastPlayed {
    // An effect that has not been played yet gets the time 0 on its first lookup, which is far
    // enough back to let it through.
    std::map<SoundEffect, double> effects;
    double vibration = 0;
};

// Notes the time, unless the answer is no. A clock that has been set back holds nothing up.
bool mayRepeat(double& lastTime, bool force) {
    const double now = DateUtil::now();
    // A refusal leaves the old time standing, so a steady stream is thinned out and not silenced.
    // With calls at 100.00, 100.05 and 100.10 the second is refused, but the third is 0.10 after
    // the first and plays.
    if (!force && lastTime <= now && now - lastTime < kRepeatWindow) return false;
    // A forced play is noted too, and can hold back an unforced one that comes right after it.
    lastTime = now;
    return true;
}

bool isVibrationOn() { return DataManager::sharedAppSettings()->getIsVibrationOn(); }

void preload(std::span<const SoundEffect> effects) {
    for (SoundEffect effect : effects) SoundEngine::sharedInstance()->preloadEffect(effect);
}

std::map<SoundEffect, std::string> effectFiles() {
    // These two have no file on purpose. Their entries keep them from being reported as missing,
    // and fileWithSoundEffect() needs the one for None as its fallback.
    std::map<SoundEffect, std::string> files{{None, ""}, {Shot, ""}};
    for (const auto& [effect, name] : kEffectNames) files[effect] = std::string(kSoundFolder) + name + kSoundSuffix;
    return files;
}

}

int SoundManager::playEffect(SoundEffect effect, bool loop, bool force) {
    // Comes before the vibration, so a button tapped twice within the window neither sounds nor
    // vibrates again. The time is noted whatever the engine answers afterwards.
    if (!mayRepeat(shared<LastPlayed>()->effects[effect], force)) return SoundEngine::INVALID_AUDIO_ID;
    if (effect == Button && isVibrationOn()) QNHapticFeedback::hapticOccurred(QNHapticStyle::Button);
    return SoundEngine::sharedInstance()->playEffect(effect, loop, 1);
}

void SoundManager::stopEffect(int audioID) { SoundEngine::sharedInstance()->stopEffect(audioID); }

void SoundManager::playMatchVibration(bool force) {
    // The setting is asked first, so that while vibration is off no time is noted. The vibration
    // of a button does not count here either: it goes by the time of its effect.
    if (isVibrationOn() && mayRepeat(shared<LastPlayed>()->vibration, force))
        QNHapticFeedback::hapticOccurred(QNHapticStyle::Match);
}

void SoundManager::playRoomBGM(float volume) {
    SoundEngine::sharedInstance()->fadeToBackground(SoundBackground::Room, volume);
}

void SoundManager::playGameBGM() { SoundEngine::sharedInstance()->fadeToBackground(SoundBackground::Game, 1); }
void SoundManager::stopBGM() { SoundEngine::sharedInstance()->stopBackground(); }
bool SoundManager::isPlayingBackground() { return SoundEngine::sharedInstance()->isPlayingBackground(); }

void SoundManager::preloadCommonEffects() { preload(kCommonEffects); }
void SoundManager::preloadPuzzleCommonEffects() { preload(kPuzzleEffects); }
void SoundManager::preloadPuzzleLevelEffects(const std::vector<SoundEffect>& effects) { preload(effects); }
void SoundManager::preloadMergeEffects() { preload(kMergeEffects); }

const std::string& SoundManager::fileWithSoundEffect(SoundEffect effect) {
    // Built once, on the first call, and not changed afterwards, so the references handed out stay
    // valid until the program ends.
    static const std::map<SoundEffect, std::string> files = effectFiles();
    const auto found = files.find(effect);
    if (found != files.end()) return found->second;
    reportMissing("sound", std::to_string(static_cast<int>(effect)));
    return files.at(None);
}

// Unlike the effects, music carries its own suffix and does not lie under kSoundFolder.
std::string SoundManager::fileWithSoundBackground(SoundBackground background) {
    switch (background) {
    case SoundBackground::Room:
        return "BGM/Room.mp3";
    case SoundBackground::Game:
        return "BGM/Game.mp3";
    default:
        return {};
    }
}

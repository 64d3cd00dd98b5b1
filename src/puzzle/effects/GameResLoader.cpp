/*
 * Keeps textures, sprite sheets, animations and sounds loaded in two groups, one shared by all
 * levels and one for the current level. loadResources is the single way in, and currentLevel is
 * its state: null means that neither group is loaded. Going from null to a level loads both,
 * changing levels swaps only the second, and going back to null unloads both.
 */
#include "puzzle/effects/GameResLoader.h"

#include "app/sound/SoundManager.h"
#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/progress/ABTestData.h"
#include "engine/base/Shared.h"
#include "engine/render/TextureCache.h"
#include "framework/presentation/resources/QNSpriteFrameLoader.h"
#include "puzzle/model/config/LevelCfg.h"
#include "puzzle/model/play/Level.h"
#include "ui/home/MainSceneType.h"

namespace {
using enum quarn2d::QNTextureFormat;

constexpr std::pair<const char*, quarn2d::QNTextureFormat> kSheets[] = {
    {"GameLayer/TileBorder/TileBorder", PvrCcz},
    {"GameLayer/Elements", PvrCcz},
    {"GameLayer/TileBG", PvrCcz},
    {"GameLayer/Splice", PvrCcz},
    {"GameLayer/Goals", PvrCcz},
    {"GameLayer/GameLayer", WebP},
    {"GameLayer/Collect", WebP},
    {"Common/RewardIcon", WebP},
};

bool isSameLevel(const Level* a, const Level* b) {
    return a->getLevelID() == b->getLevelID() && a->getLevelScene() == b->getLevelScene();
}
}

GameResLoader* GameResLoader::sharedInstance() { return shared<GameResLoader>(); }

// Defined here and not in the header, where the sprite sheet loader and Level are only declared,
// while the RefPtr members need the full types to release them.
GameResLoader::GameResLoader() = default;
GameResLoader::~GameResLoader() = default;

std::string GameResLoader::gameBGTextureFile() {
    const UserData* user = DataManager::currentUser();
    // The snow room decides first; the test group counts only outside it.
    if (user->getLastMainSceneType() == MainSceneType::SnowRoom) return "GameLayer/BG/BG2.webp";
    bool isAlternative = user->getABTestData()->getPuzzleBG() == ABTestTag::AlternativePuzzleBG;
    return isAlternative ? "GameLayer/BG/BG1.webp" : "GameLayer/BG/BG.webp";
}

// The name follows currentLevel at the time of the call, so it changes as soon as that does.
// Without a level it is that of Normal.
std::string GameResLoader::fileByDifficulty(const std::string& folder) const {
    LevelDifficulty difficulty = currentLevel ? currentLevel->getDisplayDifficulty() : LevelDifficulty::Normal;
    return folder + std::to_string(static_cast<int>(difficulty)) + ".webp";
}

void GameResLoader::loadResources(Level* level) {
    if (level == currentLevel) return;
    // Another object for the same level and scene replaces the old one, and what is loaded stays.
    if (level && currentLevel && isSameLevel(level, currentLevel)) {
        currentLevel = level;
        return;
    }

    bool isFirst = !currentLevel;
    // Must run before currentLevel changes, since the configuration and the file names to unload
    // are read from the old level.
    if (!isFirst) unloadLevelResources();
    currentLevel = level;
    if (!level) return unloadCommonResources();
    // Only the step from no level to a level loads the shared group; later levels find it in
    // place.
    if (isFirst) loadCommonResources();
    loadLevelResources();
}

void GameResLoader::loadCommonResources() {
    TextureCache::add(gameBGTextureFile());
    TextureCache::add(gameMovesLightTextureFile());
    sheets = makeRef<quarn2d::QNSpriteFrameLoader>();
    for (const auto& [name, format] : kSheets) sheets->load(name, format);
    animations.loadCommonResources();
    SoundManager::preloadPuzzleCommonEffects();
}

void GameResLoader::unloadCommonResources() {
    // The three trails are loaded by whoever first shows them.
    for (const std::string& file : {gameBGTextureFile(), gameMovesLightTextureFile(), gameSingleFlyTailTextureFile(),
                                    gameStreakWinRainbowTextureFile(), gameStreakWinElementTextureFile()}) {
        TextureCache::remove(file);
    }
    sheets = nullptr;
    animations.unloadCommonResources();
}

void GameResLoader::loadLevelResources() {
    const LevelCfg* cfg = currentLevel->getLevelCfg();
    animations.loadLevelResources(cfg);
    // A level may come without a configuration; then no level sounds are preloaded, but the two
    // backgrounds still are.
    if (cfg) SoundManager::preloadPuzzleLevelEffects(cfg->getLevelRes()->getLevelSoundEffects());
    TextureCache::add(gameGoalBGTextureFile());
    TextureCache::add(gameToolBGTextureFile());
}

void GameResLoader::unloadLevelResources() {
    animations.unloadLevelResources(currentLevel->getLevelCfg());
    TextureCache::remove(gameGoalBGTextureFile());
    TextureCache::remove(gameToolBGTextureFile());
}

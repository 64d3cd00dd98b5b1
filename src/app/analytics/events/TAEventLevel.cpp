/*
 * Sorts a level into the kind that is reported, by its scene and, in the main scene, by its
 * displayed difficulty; null and other scenes give None.
 */
#include "app/analytics/events/TAEventLevel.h"

#include "puzzle/model/play/Level.h"

TALevelType TAEventLevel::getLevelType(Level* level) {
    if (!level) return TALevelType::None;
    switch (level->getLevelScene()) {
    case LevelScene::Main:
        return level->getDisplayDifficulty() == LevelDifficulty::OneShot ? TALevelType::OneShot : TALevelType::Main;
    case LevelScene::TreasureChallenge:
        return TALevelType::TreasureChallenge;
    default:
        return TALevelType::None;
    }
}

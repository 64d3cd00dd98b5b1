/*
 * Answers questions about a level from its ID, its scene and a configuration that is looked up on
 * demand. The difficulty the player sees is derived from the scene, the configuration and the
 * player's one-shot state, and the promised rewards and event multiple follow from it. The ID and
 * scene can be stored through a coder or a dictionary, and reading either back goes through
 * `become`.
 */
#include "puzzle/model/play/Level.h"

#include "data/DataManager.h"
#include "data/config/DataConfig.h"
#include "data/player/UserData.h"
#include "data/player/attempts/OneShotData.h"
#include "data/player/progress/ABTestData.h"
#include "framework/core/QNNumber.h"
#include "framework/core/coding/QNCoder.h"
#include "puzzle/model/config/EnterRuleCfg.h"
#include "puzzle/model/config/LevelCfg.h"
#include "puzzle/model/play/LevelPay.h"

using namespace quarn2d;

namespace {

// Both stored forms share these keys, so changing one would keep data stored earlier from being
// found.
constexpr const char* kCoderKeyLevelID = "1";
constexpr const char* kCoderKeyLevelScene = "2";

constexpr int kFirstLevelID = 1;

// Whether this player is to meet a main level as a one-shot challenge.
bool isShownAsOneShot(const Level* level) {
    UserData* user = DataManager::currentUser();
    // The player's one-shot data has the first word. Only when it does not decide must the level
    // be configured as one-shot and the player be in the test group.
    switch (user->getOneShotData()->checkDisplayLevelType(level)) {
    case OneShotDisplay::OneShot:
        return true;
    case OneShotDisplay::Normal:
        return false;
    default:
        return level->getDifficulty() == LevelDifficulty::OneShot &&
               user->getABTestData()->getABTestEvent() == ABTestTag::OneShotOn;
    }
}

// The card of a normal level promises nothing.
LevelPay promisedPay(LevelDifficulty shown) {
    return shown == LevelDifficulty::Normal ? LevelPay() : LevelPay::of(shown);
}

}

std::string Level::getUmengLevelID(int levelID) { return "Level_" + std::to_string(levelID); }

Level::Level(int levelID, LevelScene scene) : levelID(levelID), scene(scene) {}

// A null configuration makes this the first level, whose configuration is then looked up when
// needed.
Level::Level(LevelCfg* cfg, LevelScene scene)
    : levelID(cfg ? cfg->getLevelID() : kFirstLevelID), scene(scene), levelCfg(cfg) {}

Level::~Level() = default;

LevelCfg* Level::getLevelCfg() const {
    // Only a configuration that was found is kept; for a level without one, each call looks again.
    if (!levelCfg) levelCfg = DataConfig::sharedInstance()->getLevelCfg(levelID);
    return levelCfg;
}

LevelScene Level::getLevelScene() const {
    // An explicit scene wins over the configured one.
    if (scene != LevelScene::FromConfig) return scene;
    return getLevelCfg() ? levelCfg->getScene() : LevelScene::Main;
}

GoalCfg* Level::getGoalCfg() const { return getLevelCfg() ? levelCfg->getGoalCfg() : nullptr; }

ABTestLevel Level::getABTestLevel() const { return getLevelCfg() ? levelCfg->getABTestLevel() : ABTestLevel::NotDrawn; }

RefVector<EnterRuleCfg> Level::getEnterRuleCfgs() const {
    if (!getLevelCfg()) return {};
    RefVector<EnterRuleCfg> copies;
    for (const EnterRuleCfg* rule : levelCfg->getEnterRules()) copies.append(makeRef<EnterRuleCfg>(*rule));
    return copies;
}

int Level::getMoves() const {
    // Without a configuration, a negative number of extra moves gives 0.
    return getLevelCfg() ? cappedSum(levelCfg->getMoves(), extraMoves) : std::max(extraMoves, 0);
}

LevelDifficulty Level::getDifficulty() const {
    return getLevelCfg() ? levelCfg->getDifficulty() : LevelDifficulty::Normal;
}

// A treasure challenge is shown as super hard whatever its configuration says. A level configured
// as one-shot but not shown as one appears normal, while a main level configured otherwise can
// still be shown as one-shot if the player's data says so.
LevelDifficulty Level::getDisplayDifficulty() const {
    if (getLevelScene() == LevelScene::TreasureChallenge) return LevelDifficulty::SuperHard;
    if (getLevelScene() == LevelScene::Main && isShownAsOneShot(this)) return LevelDifficulty::OneShot;
    return getDifficulty() == LevelDifficulty::OneShot ? LevelDifficulty::Normal : getDifficulty();
}

int Level::getEventMultiply() const {
    // The scene is checked first, so a treasure challenge counts once although it is shown as
    // super hard.
    return getLevelScene() == LevelScene::Main ? LevelPay::of(getDisplayDifficulty()).eventMultiple : 1;
}

int Level::getRewardCoinCount() const { return promisedPay(getDisplayDifficulty()).coins; }

int Level::getRewardMoneyCount() const { return promisedPay(getDisplayDifficulty()).money; }

void Level::encodeWithCoder(QNCoder* coder) {
    coder->encodeIntForKey(levelID, kCoderKeyLevelID);
    // A scene left to the configuration is not written here, but the dictionary form does write
    // it. Neither form stores the extra moves.
    if (scene != LevelScene::FromConfig) coder->encodeIntForKey(static_cast<int>(scene), kCoderKeyLevelScene);
}

void Level::initWithCoder(QNCoder* coder) {
    // The present ID serves as the fallback for a missing one.
    become(coder->decodeIntForKey(kCoderKeyLevelID, levelID), LevelScene{coder->decodeIntForKey(kCoderKeyLevelScene)});
}

QNDictionary* Level::encodeWithDictionary() const {
    QNDictionary* dictionary = QNDictionary::create();
    dictionary->set(QNNumber::create(levelID), kCoderKeyLevelID);
    dictionary->set(QNNumber::create(static_cast<int>(scene)), kCoderKeyLevelScene);
    return dictionary;
}

void Level::initWithDictionary(const QNDictionary* dictionary) {
    become(QNDictionary::tryToGetIntValue(dictionary, kCoderKeyLevelID, levelID),
           LevelScene{QNDictionary::tryToGetIntValue(dictionary, kCoderKeyLevelScene)});
}

void Level::become(int newID, LevelScene newScene) {
    // The comparison has to come before the ID is replaced, or the old level's configuration would
    // stay in use. The extra moves are left as they are.
    if (newID != levelID) levelCfg = nullptr;
    levelID = newID;
    scene = newScene;
}

/*
 * Builds a level from its dictionary and writes it back under the same keys. The constructor reads
 * the plain values first, then the pages, then the enter rules. The pages fill levelRes and
 * extraGoal on the way, and parseEnterRules asks extraGoal which rules are in use before it adds
 * their flowers. Writing leaves out several values that reading would restore as defaults.
 */
#include "puzzle/model/config/LevelCfg.h"

#include "data/config/ConfigRecord.h"
#include "data/player/progress/ABTestLevel.h"
#include "framework/core/QNArray.h"
#include "framework/core/QNNumber.h"
#include "framework/core/QNString.h"
#include "puzzle/model/Draw.h"
#include "puzzle/model/config/CfgText.h"
#include "puzzle/model/config/EnterRuleCfg.h"
#include "puzzle/model/config/GoalCfg.h"
#include "puzzle/model/config/TilePageCfg.h"

using namespace quarn2d;

namespace {

// Reading and writing share these keys, so changing one makes levels that are already stored lose
// that field to its default.
constexpr const char* kCfgKeyLevelDifficulty = "1";
constexpr const char* kCfgKeyMoves = "2";
constexpr const char* kCfgKeyElementColors = "3";
constexpr const char* kCfgKeyGoalCfg = "4";
constexpr const char* kCfgKeyTilePages = "5";
constexpr const char* kCfgKeyEnterRules = "6";

constexpr int kDefaultMoves = 30;

constexpr BombType kBombTypes[] = {BombType::Single, BombType::Row, BombType::Column, BombType::Area,
                                   BombType::Rainbow};

template <class Part> QNArray* writeAll(const RefVector<Part>& parts) {
    QNArray* array = QNArray::create();
    for (const Part* part : parts) array->add(part->createCfgDic());
    return array;
}

}

LevelCfg::LevelCfg(int levelID, const QNDictionary* dictionary, LevelScene scene)
    : levelID(levelID), scene(scene), abTestLevel(ABTestLevel::NotDrawn) {
    ConfigRecord record(dictionary);
    difficulty = record.kind<LevelDifficulty>(kCfgKeyLevelDifficulty);
    moves = record.integer(kCfgKeyMoves, kDefaultMoves);
    parseElementColors(record.text(kCfgKeyElementColors));
    goalCfg = makeRef<GoalCfg>(record.array(kCfgKeyGoalCfg));
    // The rules' flowers count only where a page uses the rule, so the pages come first.
    parseTilePages(record.array(kCfgKeyTilePages));
    parseEnterRules(record.array(kCfgKeyEnterRules));
    // getDefaultEnterRule takes the front of the list without a test, so the list must not stay
    // empty. The rule is made from elementColors, which must be parsed by now.
    if (enterRules.empty()) enterRules.append(makeRef<EnterRuleCfg>(elementColors));
}

// The null dictionary leaves the defaults, such as 30 moves and all colours, but brings no page,
// so one is added here.
LevelCfg::LevelCfg(int levelID, LevelScene scene) : LevelCfg(levelID, nullptr, scene) {
    tilePages.append(makeRef<TilePageCfg>());
}

LevelCfg::~LevelCfg() = default;

void LevelCfg::parseElementColors(std::string_view text) {
    if (text.empty()) elementColors.assign(std::begin(kElementColors), std::end(kElementColors));
    for (int number : TextParts(text, ",").ints()) {
        // Unknown numbers are dropped and repeats are kept. A text without any valid colour leaves
        // the list empty, and randomColor allows for that.
        if (isElementColor(ElementColor{number})) elementColors.push_back(ElementColor{number});
    }
}

void LevelCfg::parseTilePages(const QNArray* pages) {
    for (const QNDictionary* page : ConfigRecord::recordsOf(pages)) {
        // All pages report to the same two objects, which therefore cover the whole level.
        tilePages.append(makeRef<TilePageCfg>(page, &levelRes, &extraGoal));
    }
}

void LevelCfg::parseEnterRules(const QNArray* rules) {
    for (const QNDictionary* record : ConfigRecord::recordsOf(rules)) {
        auto rule = makeRef<EnterRuleCfg>(record);
        enterRules.append(rule);
        // A rule that no entry tile uses stays in the list; only its flowers are not counted.
        if (extraGoal.isEnterRuleUsed(rule->getID())) {
            extraGoal.addFlowerNum(rule->remainElement(ElementType::Flower, BombType::None));
        }
    }
}

QNDictionary* LevelCfg::createCfgDic() const {
    QNDictionary* level = QNDictionary::create();
    if (difficulty != LevelDifficulty::Normal) {
        level->set(QNNumber::create(static_cast<int>(difficulty)), kCfgKeyLevelDifficulty);
    }
    level->set(QNNumber::create(moves), kCfgKeyMoves);
    // The test ignores order but not repeats. The full set in another order is left out, while a
    // full set with one colour listed twice is written, because the repeat changes the odds.
    if (!std::ranges::is_permutation(elementColors, kElementColors)) {
        std::vector<std::string> numbers;
        for (ElementColor color : elementColors) numbers.push_back(CfgText::write(color));
        level->set(QNString::create(CfgText::join(numbers, ",")), kCfgKeyElementColors);
    }
    if (!goalCfg->isEmpty()) level->set(goalCfg->createCfgArray(), kCfgKeyGoalCfg);
    level->set(writeAll(tilePages), kCfgKeyTilePages);
    // A lone empty rule is left out, since the constructor puts a rule in when it reads none.
    if (enterRules.size() > 1 || !getDefaultEnterRule()->isEmpty()) level->set(writeAll(enterRules), kCfgKeyEnterRules);
    return level;
}

bool LevelCfg::containsColor(ElementColor color) const {
    return std::ranges::find(elementColors, color) != elementColors.end();
}

ElementColor LevelCfg::randomColor(bool ofThisLevel) const {
    // An empty list has nothing to draw from, so it falls back to all colours.
    return ofThisLevel && !elementColors.empty() ? randomOf(elementColors) : randomOf(kElementColors);
}

BombType LevelCfg::randomBombType() const { return randomOf(kBombTypes); }

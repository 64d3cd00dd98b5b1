#pragma once

#include "engine/base/RefVector.h"
#include "puzzle/model/config/ExtraGoalElementCfg.h"
#include "puzzle/model/config/LevelRes.h"
#include "puzzle/model/kinds/BombType.h"
#include "puzzle/model/kinds/ElementColor.h"
#include "puzzle/model/kinds/LevelDifficulty.h"
#include "puzzle/model/kinds/LevelScene.h"

#include <string_view>
#include <vector>

namespace quarn2d {
class QNArray;
class QNDictionary;
}
class EnterRuleCfg;
class GoalCfg;
class TilePageCfg;
enum class ABTestLevel : int;

// A level as its designers wrote it. It is read once and shared by all plays, which copy what they use up. Whatever is
// missing or of the wrong kind takes its default.
class LevelCfg : public Ref {
public:
    static constexpr const char* kCfgKeyLevelID = "id";

    LevelCfg(int levelID, const quarn2d::QNDictionary* dictionary, LevelScene scene);
    // One full screen of gems, without a goal.
    LevelCfg(int levelID, LevelScene scene);
    ~LevelCfg() override;
    quarn2d::QNDictionary* createCfgDic() const;

    int getLevelID() const { return levelID; }
    LevelScene getScene() const { return scene; }
    LevelDifficulty getDifficulty() const { return difficulty; }
    int getMoves() const { return moves; }
    // The set of levels that this one came from.
    ABTestLevel getABTestLevel() const { return abTestLevel; }
    void setABTestLevel(ABTestLevel plan) { abTestLevel = plan; }

    GoalCfg* getGoalCfg() const { return goalCfg; }
    const RefVector<TilePageCfg>& getTilePages() const { return tilePages; }
    // There is always one at least.
    const RefVector<EnterRuleCfg>& getEnterRules() const { return enterRules; }
    EnterRuleCfg* getDefaultEnterRule() const { return enterRules.front(); }
    const LevelRes* getLevelRes() const { return &levelRes; }
    // The flowers on the pages and those that will enter.
    int getFlowerCountInCfg() const { return extraGoal.getFlowerNum(); }

    // A colour that is listed twice is drawn twice as often.
    const std::vector<ElementColor>& getElementColors() const { return elementColors; }
    bool containsColor(ElementColor color) const;
    // One of the level's, or of all six.
    ElementColor randomColor(bool ofThisLevel) const;
    BombType randomBombType() const;

private:
    void parseElementColors(std::string_view text);
    void parseTilePages(const quarn2d::QNArray* pages);
    void parseEnterRules(const quarn2d::QNArray* rules);

    int levelID;
    LevelScene scene;
    LevelDifficulty difficulty;
    int moves;
    ABTestLevel abTestLevel;
    std::vector<ElementColor> elementColors;
    RefPtr<GoalCfg> goalCfg;
    RefVector<TilePageCfg> tilePages;
    RefVector<EnterRuleCfg> enterRules;
    LevelRes levelRes;
    ExtraGoalElementCfg extraGoal;
};

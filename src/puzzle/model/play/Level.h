#pragma once

#include "engine/base/RefVector.h"
#include "framework/core/coding/QNCoding.h"
#include "puzzle/model/kinds/LevelDifficulty.h"
#include "puzzle/model/kinds/LevelScene.h"

#include <string>

namespace quarn2d {
class QNDictionary;
}
class EnterRuleCfg;
class GoalCfg;
class LevelCfg;
enum class ABTestLevel : int;

// Names a level that can be played, and loads its configuration when that is first needed. A level that does not exist
// answers as a normal one without moves and goal.
class Level : public quarn2d::QNCoding {
public:
    static Level* create(int levelID, LevelScene scene) { return makeValue<Level>(levelID, scene); }
    // Its name in analytics.
    static std::string getUmengLevelID(int levelID);

    Level(int levelID, LevelScene scene);
    Level(LevelCfg* cfg, LevelScene scene);
    ~Level() override;

    int getLevelID() const { return levelID; }
    LevelScene getLevelScene() const;
    // Null when the level does not exist.
    LevelCfg* getLevelCfg() const;
    GoalCfg* getGoalCfg() const;
    ABTestLevel getABTestLevel() const;
    // Fresh copies, for one play.
    RefVector<EnterRuleCfg> getEnterRuleCfgs() const;

    // The extra ones included.
    int getMoves() const;
    int getExtraMoves() const { return extraMoves; }
    void setExtraMoves(int moves) { extraMoves = moves; }

    // As configured, and as this player gets to see it.
    LevelDifficulty getDifficulty() const;
    LevelDifficulty getDisplayDifficulty() const;
    // How many times a win counts in live events.
    int getEventMultiply() const;
    // What the level's card promises; nothing for a normal one.
    int getRewardCoinCount() const;
    int getRewardMoneyCount() const;

    void encodeWithCoder(quarn2d::QNCoder* coder) override;
    void initWithCoder(quarn2d::QNCoder* coder) override;
    quarn2d::QNDictionary* encodeWithDictionary() const;
    void initWithDictionary(const quarn2d::QNDictionary* dictionary);

private:
    void become(int newID, LevelScene newScene);

    int levelID;
    LevelScene scene;
    int extraMoves = 0;
    mutable RefPtr<LevelCfg> levelCfg;
};

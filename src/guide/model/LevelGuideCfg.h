/*
 * Reads a level's steps through the base class and takes the level's ID from the same record.
 */
#pragma once

#include "guide/model/GuideSteps.h"
#include "guide/model/LevelGuideStepCfg.h"

// The tutorial of one level.
class LevelGuideCfg : public GuideSteps<LevelGuideStepCfg> {
public:
    explicit LevelGuideCfg(ConfigRecord record) : GuideSteps(record), levelID(record.integer("ID")) {}

    int getLevelID() const { return levelID; }

private:
    int levelID;
};

#pragma once

#include "guide/model/GuideScene.h"
#include "guide/model/GuideSteps.h"

// A tutorial in a room, on the merge map or in a dialog.
class RoomGuideCfg : public GuideSteps<RoomGuideStepCfg> {
public:
    explicit RoomGuideCfg(ConfigRecord record) : GuideSteps(record), scene(record.kind<GuideScene>("ID")) {}

    GuideScene getGuideScene() const { return scene; }
    bool isLastStepNeedChangeScene() const;

private:
    GuideScene scene;
};

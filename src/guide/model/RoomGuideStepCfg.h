#pragma once

#include "data/config/ConfigRecord.h"
#include "engine/base/RefVector.h"
#include "framework/presentation/language/QNLanguageType.h"
#include "guide/model/GuideRoundMaskCfg.h"
#include "guide/model/GuideType.h"

#include <map>

class MergeTilePos;

// One step of a tutorial: what the player must do, when it may begin, and what it points at.
class RoomGuideStepCfg : public Ref {
public:
    explicit RoomGuideStepCfg(ConfigRecord record);
    ~RoomGuideStepCfg() override;

    int getID() const { return id; }
    GuideType getGuideType() const { return type; }
    GuideStepTrigger getStepTrigger() const { return trigger; }
    GuideGirlPos getGirlPos() const { return girlPos; }
    GuideRoundMaskCfg* getGuideRoundMask() const { return mask; }
    const RefVector<MergeTilePos>& getAllMergeTilePos() const { return mergeTiles; }
    MergeTilePos* getFirstMergeTilePos() const { return mergeTiles.front(); }

    // The seconds from the talk's last letter until it counts as over.
    float getTalkDisplay() const;
    // Of the speech bubble, in the present language and in design units.
    float getLineWidth() const;
    bool needHideSkip() const;
    bool needExtraArrow() const { return mask && mask->getMaskPos() == GuideMaskPos::Crowns; }
    bool needChangeScene() const { return type == GuideType::PressGarden || type == GuideType::PressCastle; }

private:
    void readMask(ConfigRecord record);
    void readLineWidths(const TextParts& pairs);
    void readMergeTiles(const TextParts& positions);

    int id;
    GuideType type;
    GuideStepTrigger trigger;
    GuideGirlPos girlPos;
    RefPtr<GuideRoundMaskCfg> mask;
    std::map<quarn2d::QNLanguageType, float> lineWidths;
    RefVector<MergeTilePos> mergeTiles;
};

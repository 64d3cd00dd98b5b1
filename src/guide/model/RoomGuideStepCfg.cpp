/*
 * Builds a tutorial step from its config record: the plain fields first, then the mask, the line
 * widths and the merge tiles through a helper each. Malformed entries in the two lists are logged
 * and left out, so the step still gets the rest. The getters below derive their answers from the
 * step's type and from these stored values.
 */
#include "guide/model/RoomGuideStepCfg.h"

#include "engine/app/Log.h"
#include "framework/presentation/language/QNLanguageFitNumber.h"
#include "merge/model/tiles/MergeTilePos.h"
#include "ui/util/Fitted.h"

using namespace quarn2d;
using enum GuideType;

namespace {
constexpr float kUsualLineWidth = 1320;

constexpr const char* kBadLineWidth = "LevelGuideStepCfg:\u00a0Missing\u00a0config\u00a0data\u00a0line\u00a0width!";
constexpr const char* kBadTilePos = "LevelGuideStepCfg:\u00a0Missing\u00a0config\u00a0data\u00a0tile pos!";
}

RoomGuideStepCfg::RoomGuideStepCfg(ConfigRecord record)
    : id(record.integer("ID")),
      type(record.kind<GuideType>("Ty")),
      trigger(record.kind<GuideStepTrigger>("ST")),
      girlPos(record.kind<GuideGirlPos>("GP")) {
    readMask(record);
    readLineWidths(record.parts("LW"));
    readMergeTiles(record.parts("TP", "_"));
}

RoomGuideStepCfg::~RoomGuideStepCfg() = default;

void RoomGuideStepCfg::readMask(ConfigRecord record) {
    auto pos = record.kind<GuideMaskPos>("MP");
    // Without a mask position the mask stays unset, and the other mask fields, the arrow's
    // included, are not read.
    if (pos == GuideMaskPos::None) return;
    mask = makeRef<GuideRoundMaskCfg>(pos, record.number("MS"), record.kind<GuideMaskType>("MT"), record.number("ML"),
                                      record.number("MR"), record.number("MI"));
    // Four zeros equal a default arrow, so hasArrow then answers false.
    mask->setArrow(record.number("AR"), record.number("AD"), record.number("AA"), record.number("AS"));
}

void RoomGuideStepCfg::readLineWidths(const TextParts& pairs) {
    for (const std::string& text : pairs) {
        // An entry "3:900" gives the language numbered 3 a width of 900.
        TextParts pair(text, ":");
        if (pair.size() < 2) {
            logLine("%s", kBadLineWidth);
        } else {
            lineWidths.emplace(static_cast<QNLanguageType>(pair.intAt(0)), pair.floatAt(1));
        }
    }
}

void RoomGuideStepCfg::readMergeTiles(const TextParts& positions) {
    for (const std::string& text : positions) {
        // Underscores part the tiles and commas the five numbers of each, so
        // "1,2,3,4,5_6,7,8,9,10" holds two tiles.
        TextParts pos(text, ",");
        if (!pos.has(0, 5)) {
            logLine("%s", kBadTilePos);
        } else {
            mergeTiles.append(
                makeRef<MergeTilePos>(pos.intAt(0), pos.intAt(1), pos.intAt(2), pos.intAt(3), pos.intAt(4)));
        }
    }
}

float RoomGuideStepCfg::getTalkDisplay() const {
    switch (type) {
    case UseTool:
        return 0;
    case Swap:
    case TapBomb:
    case SelectTool:
    case SelectBooster:
    case PressBuildIcon:
    case OpenSkinSelector:
    case RoomTalk:
    case PressPlay:
        return 0.1f;
    case Talk:
    case TalkAboutGoals:
    case TalkAboutOneShot:
        return 0.2f;
    // Types not named above, such as PressGarden and Merge, get the largest value.
    default:
        return 0.8f;
    }
}

float RoomGuideStepCfg::getLineWidth() const {
    // The usual width goes in first, as the one for English, and the configured languages follow.
    // A step that lists none leaves 1320 to be fitted.
    QNLanguageFitNumber width(kUsualLineWidth, QNLanguageType::English);
    for (const auto& [language, value] : lineWidths) width.setNumber(value, language);
    return fitted(width.floatValue());
}

// These six types hide the button outright; for the others needExtraArrow decides.
bool RoomGuideStepCfg::needHideSkip() const {
    for (GuideType unskippable : {SelectTool, UseTool, SelectBooster, SelectSkin, FreeSwap, PressGarden}) {
        if (type == unskippable) return true;
    }
    return needExtraArrow();
}

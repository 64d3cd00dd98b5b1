/*
 * Lays out the rules of the quest on one page and brings them in piece by piece. The init loads
 * the sheet and the skeleton before it places anything, and keeps each moving part in a field. The
 * entrance then animates those fields, and the exit fades the whole dialog at once. The numbers in
 * the texts come from DungeonQuestData, so the page follows the quest's totals.
 */
#include "events/competitive/dungeon/DungeonQuestHelpAlert.h"

#include "data/events/dungeon/DungeonQuestData.h"
#include "events/EventSkeletons.h"
#include "events/HelpStamp.h"
#include "ui/actions/Entrances.h"
#include "ui/animation/Figures.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

namespace {

constexpr Frame kFrame{.scale = DeviceUtil::getDailyBonusScaleForPad,
                       .shadow = 0.9f,
                       .silent = true,
                       .ownEntrance = {.time = 1.2f, .shadowTime = 0.5f},
                       .ownExit = {.time = 0.4f}};
constexpr UISpineAnimationID kShow{206};

constexpr TextStyle kTitle{.size = Fit(132, Th(140)),
                           .gradient = {{255, 253, 74}, {255, 204, 0}},
                           .outline = {{198, 98, 0}, 5},
                           .shadow = {{198, 98, 0}, {0, -4}}};
constexpr TextStyle kText{.size = 68, .outline = {{156, 82, 9}, 6}};
// The rule's wrap width differs by language, as it has the page's full width to fill, while the
// captions below are held to narrower columns.
constexpr TextStyle kRule = kText.sized(Fit(68, (Chinese | Th)(75)))
                                .wrapped(Fit(1530, Ru(2130), Pt(1650), Chinese(1950), De(2440), Fr(1880), Ja(1660),
                                             Ko(1350), Vi(2020), Tr(1680), Id(2240)),
                                         10);
constexpr TextStyle kStart = kText.wrapped(Fit(800, (Fr | Ja)(660), Ko(640), Tr(690), Id(590)));
constexpr Spot kStartAt{Fit(-916, Zh(-902), Zht(-906)),
                        Fit(-354.5f, (Pt | Es | It | Fr | Ja | Ko | Vi | Tr | Id)(-380))};
constexpr TextStyle kPrize = kText.wrapped(Fit(720, Ru(780), Tr(690)));
constexpr Spot kPrizeAt{Fit(923, Zh(937), Zht(933)), Fit(-386, Chinese(-354.5f))};

}

bool DungeonQuestHelpAlert::init() {
    resources.load({.sheets = {"Common/Complete"}, .spines = {EventSkeletons::DungeonQuestHelpAni}});
    if (!initFrame(kFrame)) return false;
    // Without this the fade in playExit would not reach the labels and pictures.
    setOpacityCascading(true);
    const float scale = alertContainerScale();
    pictures = putSkeleton(container, EventSkeletons::DungeonQuestHelpAni);
    // The container itself is scaled, so dividing by its scale keeps the distance from the middle
    // on any device: at 1.25 the title is placed at 520.4, which shows as 650.5 again.
    titleLabel = put(container, text("DungeonQuest.Title", kTitle), {0, 650.5f / scale});
    ruleLabel =
        put(container, text("DungeonQuest.Help.Hint", DungeonQuestData::kTotalLevelNum, kRule), {0, 425 / scale});
    stamp = put(container, helpStamp(), {0, -49});
    stepLabels = {put(container, text("DungeonQuest.Help.Start", DungeonQuestData::kTotalPlayerNum, kStart), kStartAt),
                  put(container, text("CupChallenge.Level", kText), {-3, -354.5f}),
                  put(container, text("DungeonQuest.Help.Win", DungeonQuestData::kTotalCoinsNum, kPrize), kPrizeAt)};
    tapLabel = putTapHint(this, "Common.TapToContinue");
    return true;
}

void DungeonQuestHelpAlert::playEntrance() {
    playOnce(pictures, kShow);
    swellInAfter(titleLabel, 0);
    swellInAfter(ruleLabel, 0.16f);
    stampIn(stamp, 2, 4);
    dropInOneByOne(stepLabels);
    fadeInAfter(tapLabel, 0.8f, 0.5f);
}

// Lasts just as long as the exit time given in the frame, so the two must change together.
void DungeonQuestHelpAlert::playExit() { runAction(fadeOut(kFrame.ownExit.time)); }

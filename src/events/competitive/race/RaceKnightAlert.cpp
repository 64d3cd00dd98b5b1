/*
 * Supplies the measures, pictures and texts of the knights' board and passes them to the shared
 * base, which does the rest. The look is a constant that lives as long as the program, so the base
 * can hold a pointer to it.
 */
#include "events/competitive/race/RaceKnightAlert.h"

#include "events/EventSkeletons.h"
#include "events/competitive/race/RaceBoardLook.h"

namespace {

constexpr RaceBoardLook::FlagDrop::Bounce kBounces[] = {{0.16f, 14}, {0.14f, -41}, {0.13f, 2.5f}, {0.17f, -2.5f}};
constexpr Fit kMessageY(478.5f, (Zht | Ja)(474));
// These values build on each other: Japanese already has 474 from kMessageY, Thai gets it here,
// and Turkish gets it only in the won message below, so its other results stay at 478.5.
constexpr RaceBoardLook::Message kResult{Fit(54, Th(63)), Fit(kMessageY, Th(474))};

// The five lanes step down by 179 to 183 units, for instance from 252.5 to 72.5, which is in
// keeping with the boxGap of 180.
constexpr RaceBoardLook kLook{
    .type = RaceChallengeType::Knight,
    .background = {"RaceChallenge/AlertBG/AlertBG23.webp", {-3, 28}},
    .racerFile = EventSkeletons::KnightRaceAni,
    .closeFrame = "RaceChallenge/KnightClose.png",
    .closeAt = {970, 628},
    .helpFrame = "RaceChallenge/KnightHelp.png",
    .helpAt = {-954, 630.5f},
    .titleSize = Fit(122, Ru(106), Pt(94), Es(91), Cjk(103), It(115), Fr(96), Vi(105), Tr(110), Id(97)),
    .titleY = Fit(681, Tr(688)),
    .countdown = CountdownType::Event,
    .countdownAt = {2, 564},
    .buttonY = -681,

    .runningKey = "RaceChallenge.Race.Knight",
    .messageWrap = 1800,
    .running = {Fit(54, Ru(47), (Pt | De)(51), Es(53), Vi(48), Th(60), Id(43)), kMessageY},
    .won = {kResult.size, Fit(kResult.y, Tr(474))},
    .claimed = kResult,
    .lost = kResult,

    .startX = -693,
    .fullCourseX = 549,
    .finishX = 835,
    .avatarX = -853.5f,
    .lanes = {{252.5f, 262}, {72.5f, 82}, {-106.5f, -99}, {-289.5f, -279}, {-469, -464}},
    .startFlag = {{-689, 379}, {0.4f, 27, kBounces}},
    .finishFlag = {{707, 379}, {0.67f, 24.5f, kBounces}},
    .flagsFloat = false,

    .winningPlaces = 1,
    .boxAt = {827, 410},
    .boxGap = 180,
};

}

bool RaceKnightAlert::init() { return initBoard(kLook); }

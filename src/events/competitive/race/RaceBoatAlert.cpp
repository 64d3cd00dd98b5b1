/*
 * Describes the boats' board as a table of places, sizes and motions, and hands it to the shared
 * base, which builds and runs everything from it. Only the mask in front is added here.
 */
#include "events/competitive/race/RaceBoatAlert.h"

#include "events/EventSkeletons.h"
#include "events/competitive/race/RaceBoardLook.h"

namespace {

constexpr RaceBoardLook::FlagDrop::Bounce kBounces[] = {
    {0.16f, 14.3f}, {0.14f, -43.3f}, {0.16f, 7.9f}, {0.2f, -5.9f}, {0.24f, 2.5f}};

// The base keeps a pointer to this table, so it has to live as long as any board. Boxes must match
// the lanes: on track 1 a box lies at 344 - 166 = 178, next to the racer at 177, and on track 5 at
// -486, next to -485.
constexpr RaceBoardLook kLook{
    .type = RaceChallengeType::Boat,
    .background = {"RaceChallenge/AlertBG/AlertBG22.webp", {-1, 12}},
    .racerFile = EventSkeletons::BoatRaceAni,
    .closeFrame = "RaceChallenge/BoatClose.png",
    .closeAt = {1030, 512.5f},
    .helpFrame = "RaceChallenge/BoatHelp.png",
    .helpAt = {-1039.5f, 519.5f},
    .titleSize = Fit(130, (Ru | Pt | Es)(107), Chinese(111), De(117), It(115), Fr(108), Ja(114), Ko(122), Vi(104),
                     Tr(120), Id(96)),
    .titleY = Fit(636, (Ru | Pt | Es)(629), Zh(640), (De | It)(634), (Fr | Vi | Id)(625), Ja(630), Tr(631)),
    .countdown = CountdownType::BoatRace,
    .countdownAt = {0.5f, 504.5f},
    .buttonY = -674,

    .runningKey = "RaceChallenge.Race.Boat1",
    .messageWrap = 1008,
    .running = {Fit(54, Ru(49), Es(52), Fr(50), Ja(48), Vi(43)), Fit(397, Id(383))},
    .won = {Fit(54, Vi(51), Th(60)), Fit(397, Ru(380), Pt(378), (Es | De | It | Fr | Id)(372), Ja(362), Vi(364))},
    .claimed = {Fit(53, Ru(49), Pt(47), (Ko | Tr)(52), Th(60)),
                Fit(397, (Es | De | It | Fr | Vi)(372), Ja(362), Id(378))},
    .lost = {Fit(53, Vi(50), Th(60)), Fit(397, (Ru | Pt | Es | De | Fr | Vi)(372), Id(378))},

    .startX = -565,
    .fullCourseX = 478,
    .finishX = 773,
    .avatarX = -785.5f,
    .lanes = {{195.5f, 177}, {31, 14}, {-133.5f, -152}, {-301, -319}, {-465.5f, -485}},
    .startFlag = {{-622.5f, 329}, {0.4f, 24.5f, kBounces, 0.14f}},
    .finishFlag = {{581, 329}, {0.67f, 24.5f, kBounces}},
    .flagsFloat = true,

    .winningPlaces = 3,
    .boxAt = {760, 344},
    .boxGap = 166,
};

}

bool RaceBoatAlert::init() {
    // Without a round the base refuses the board, and then no mask is put up.
    if (!initBoard(kLook)) return false;
    put(container, frame("RaceChallenge/BoatMask.png"), {770.5f, -650.5f}, {.z = kFrontZ});
    return true;
}

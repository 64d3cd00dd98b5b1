/*
 * Builds the standings: a sign with its rope, title and countdown, and a row for each ranked
 * player. RaceRankingNode reads the race and its round once, in init(), and makes a
 * RaceRankingItem per racer. Both classes take their pictures and offsets from the Look of the
 * race type.
 */
#include "events/competitive/race/parts/RaceRankingNode.h"

#include "events/competitive/race/RaceWords.h"
#include "events/competitive/race/parts/RaceAvatarNode.h"
#include "ui/time/TreasureCountdown.h"
#include "ui/words/Words.h"

namespace {

// What differs between the boat and the knight sign. The last three are offsets: how far the rope
// reaches down into the sign, and how much higher title and rows sit.
struct Look {
    const char* background;
    const char* ownPlate;
    const char* rivalPlate;
    const char* digits;
    Fit titleSize;
    float ropeDrop;
    float titleRaise;
    float rowRaise;
};
constexpr Fit kTitleSize(71, (Zh | Ja | Ko)(65), Zht(66), Tr(67));
// Both looks start from kTitleSize and replace it for the languages named here.
constexpr Look kBoat{"RaceChallenge/BoatBG.webp",
                     "RaceRanking/MessageBGYellow.png",
                     "RaceRanking/MessageBGPink.png",
                     "RaceRanking/BoatNum/",
                     Fit(kTitleSize, Ru(55), (Pt | Es)(52), De(67), It(62), (Fr | Vi)(54), Id(48)),
                     58,
                     0,
                     0};
constexpr Look kKnight{"RaceChallenge/KnightBG.webp",
                       "RaceRanking/MessageBGRed.png",
                       "RaceRanking/MessageBGBlue.png",
                       "RaceRanking/KnightNum/",
                       Fit(kTitleSize, Ru(52), (Pt | Es)(48), De(68), It(60), Fr(50), Vi(56), Id(51)),
                       72,
                       16,
                       6};

constexpr TextStyle kTitle{
    .gradient = {{255, 253, 97}, {255, 186, 0}}, .outline = {{141, 10, 0}, 4}, .shadow = {{141, 10, 0}, {2, -2}}};
constexpr Fit kTitleY(976, (Ru | Vi | Id)(974), (Pt | Es)(973));
constexpr int kMedals = 3;

const Look& lookOf(RaceChallengeType type) { return type == RaceChallengeType::Boat ? kBoat : kKnight; }

}

bool RaceRankingItem::init(const RacePlayer* racer) {
    if (!racer) return false;
    const Look& look = lookOf(racer->getRaceType());
    Sprite* plate = frame(racer->isComputer() ? look.rivalPlate : look.ownPlate);
    setContentSize(plate->getContentSize());
    setOpacityCascading(true);
    put(this, plate);
    put(this, RaceAvatarNode::create(racer, 0.35f), {-71.3f, 1.5f});

    // Places 1 to 3 get a medal picture, so place 2 shows Medal2.png. Any other number is written
    // in digits.
    if (const int place = racer->getRanking(); place >= 1 && place <= kMedals) {
        put(this, frame("RaceRanking/Medal" + std::to_string(place) + ".png"), {-184.5f, -3});
    } else {
        put(this, digits(place, {look.digits}), {-181, 3.5f});
    }
    // The levels share the digits of the place, but are shrunk to a width of 140 so that they stay
    // on the plate.
    shrinkTo(put(this, digits(racer->getLevels(), {look.digits}), {106.5f, 3}), 140);
    return true;
}

bool RaceRankingNode::init() {
    const RaceChallenge* race = raceChallenge();
    const RaceRound* round = race->getRaceRound();
    const Look& look = lookOf(race->getRaceChallengeType());
    const Placing fromFoot{.from = At::Bottom};

    Sprite* background = picture(look.background);
    // The size has to be known before the children are added: the title wraps at this node's
    // width, and the others are placed from its edges.
    setContentSize(background->getContentSize());
    setOpacityCascading(true);
    put(this, background);
    // The rope's lower end lies 58 below the sign's top edge for boats and 72 for knights, so it
    // overlaps the picture. It is added after the background and thus drawn over it.
    put(this, frame(DeviceUtil::isLevelBeginLongRope() ? "RaceRanking/RopeLong.png" : "RaceRanking/RopeShort.png"),
        {0, -look.ropeDrop}, {.from = At::Top, .anchor = At::Bottom});

    // Without a round the title is that of round 1, and the sign has no rows.
    const std::string title = raceTitleKey(race->getRaceChallengeType(), round ? round->getRoundID() : 1);
    put(this, text(title, kTitle.sized(look.titleSize).wrapped(layoutWidth(this))),
        {0, look.titleRaise + kTitleY.get()}, fromFoot);

    // The height comes from the ranking, not from the order in the list. On a boat sign place 1
    // lies at 945.5 - 153 = 792.5 from the foot and place 2 at 639.5, and knights lie 6 higher.
    // Rankings must therefore differ, or rows would cover each other.
    for (const RacePlayer* racer : round ? round->getRankingPlayers() : RefVector<RacePlayer>())
        put(this, RaceRankingItem::create(racer),
            {0, look.rowRaise + 945.5f - 153 * static_cast<float>(racer->getRanking())}, fromFoot);
    // The countdown runs to the end of the race, not of the round, and has to be started by hand.
    put(this, TreasureCountdown::create(race->getEndDate(), CountdownType::RaceRanking), {-1, look.rowRaise + 19},
        fromFoot)
        ->startUpdateTime();
    return true;
}

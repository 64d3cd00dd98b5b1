/*
 * Shows a flag in the look of the race type with a score in picture digits on it.
 */
#include "events/competitive/race/parts/RaceChallengeFlag.h"

#include "ui/words/Texts.h"

namespace {

struct Look {
    const char* frame;
    DigitStyle digits;
    Vec2 scoreAt;
};
// Each flag has its own spot for the score, as the two pictures differ.
constexpr Look kBoat{"RaceChallenge/BoatFlag.png", {"RaceChallenge/BoatNum/", -3}, {24, 11.5f}};
constexpr Look kKnight{"RaceChallenge/KnightFlag.png", {"RaceChallenge/KnightNum/", -3}, {18, 1.5f}};
constexpr float kScoreWidth = 130;

}

bool RaceChallengeFlag::init(RaceChallengeType type, int score) {
    const Look& look = type == RaceChallengeType::Boat ? kBoat : kKnight;
    if (!initWithSpriteFrameName(look.frame)) return false;
    setOpacityCascading(true);
    // Long scores are made smaller to stay within 130.
    shrinkTo(put(this, digits(score, look.digits), look.scoreAt), kScoreWidth);
    return true;
}

/*
 * Chooses the four computer opponents of a race and tells how each ability plays.
 * `createPlayerAbility` draws them one by one and hands each draw those before it, because from
 * two won rounds on the first is the favourite and the others depend on it. The other methods look
 * up a row of `kSkills` through `skillOf`, and the challenge type or the racer's lag picks the
 * number within it. Drawing and lookup both do arithmetic on the enum, so its values have to run
 * from the strongest to the weakest without gaps, like the rows.
 */
#include "data/events/race/PlayerAbilityCfg.h"

#include "data/DateUtil.h"
#include "engine/base/Truncate.h"
#include "framework/core/QNRandom.h"

#include <algorithm>

using namespace quarn2d;
using enum RacePlayerAbility;

namespace {

constexpr std::size_t kOpponentNum = 4;

struct Rate {
    float boat;
    float knight;

    // Any type but Knight gets the boat number.
    float of(RaceChallengeType type) const { return type == RaceChallengeType::Knight ? knight : boat; }
};

struct Seconds {
    double behind;
    double otherwise;

    double of(bool isBehind) const { return isBehind ? behind : otherwise; }
};

struct Skill {
    Rate fail;
    Rate miss;
    Rate consecutive;
    // How long it takes over a level while the player is away, and how many it plays at most until the player is back.
    Seconds period;
    int cap;
};

// From the strongest to the weakest.
constexpr Skill kSkills[] = {
    {{0.1f, 0.08f}, {0.05f, 0.45f}, {0.7f, 0.6f}, {900, 1200}, 25},
    {{0.2f, 0.15f}, {0.1f, 0.45f}, {0.5f, 0.4f}, {1200, 1800}, 15},
    {{0.4f, 0.2f}, {0.2f, 0.5f}, {0.4f, 0.35f}, {1500, 2700}, 8},
    {{0.5f, 0.3f}, {0.3f, 0.6f}, {0.3f, 0.3f}, {1800, 3600}, 5},
    {{0.7f, 0.5f}, {0.5f, 0.8f}, {0.2f, 0.2f}, {2700, 18000}, 3},
};
constexpr Skill kUnknownSkill = {{0.5f, 0.3f}, {0.3f, 0.6f}, {0.3f, 0.3f}, {1200, 1200}, 25};

// A racer with less than this share of the levels is behind.
constexpr float kBehindShare = 0.35f;
constexpr Seconds kShortestAbsence = {900, 1200};

const Skill& skillOf(RacePlayerAbility ability) {
    // A negative value turns into a huge index here, so it ends up at `kUnknownSkill` like one
    // past the table.
    const auto index = static_cast<std::size_t>(ability);
    return index < std::size(kSkills) ? kSkills[index] : kUnknownSkill;
}

RacePlayerAbility anyFrom(RacePlayerAbility best) {
    return static_cast<RacePlayerAbility>(
        QNRandom::randomIntBetween(static_cast<int>(best), static_cast<int>(Weakest)));
}

// One draw: below the first bound the best ability, below the second the next, and else any of the weaker ones.
RacePlayerAbility drawOpponent(RacePlayerAbility best, float bestBelow, float nextBelow) {
    // `best` has to be at least two steps above the weakest, or the last case would start beyond
    // it.
    const auto weakerBy = [best](int steps) { return static_cast<RacePlayerAbility>(static_cast<int>(best) + steps); };
    const float draw = QNRandom::random0_1();
    if (draw < bestBelow) return best;
    return draw < nextBelow ? weakerBy(1) : anyFrom(weakerBy(2));
}

// From the third round on, one opponent is there to be hard to beat. Every lost round takes some of its edge.
RacePlayerAbility drawFavourite(bool isKnight, int loseNum) {
    if (loseNum <= 0) return Strongest;
    if (loseNum >= 2 && loseNum <= 4) return QNRandom::randomBool() ? Strong : Strongest;
    const float draw = QNRandom::random0_1();
    if (loseNum == 1) return draw <= 0.7f ? Strongest : Strong;
    if (!isKnight) return draw <= 0.1f ? Strongest : Strong;
    // The bounds add up: 5 to 9 lost rounds give 5% Strongest, 55% Strong and 40% Average. From 10
    // on it is 1%, 29% and 70%.
    if (loseNum < 10) return draw <= 0.05f ? Strongest : draw <= 0.6f ? Strong : Average;
    return draw <= 0.01f ? Strongest : draw <= 0.3f ? Strong : Average;
}

RacePlayerAbility drawBesideFavourite(bool isKnight, bool hasStrongest) {
    // Once a Strongest is among the opponents, another is less likely: 1% instead of 5% in a boat
    // race.
    const float strongest = isKnight ? (hasStrongest ? 0.005f : 0.03f) : (hasStrongest ? 0.01f : 0.05f);
    return drawOpponent(Strongest, strongest, strongest + (isKnight ? 0.05f : 0.1f));
}

RacePlayerAbility drawNext(const std::vector<RacePlayerAbility>& drawn, bool isKnight, int winNum, int loseNum) {
    // No draw is below a bound of 0, so a player without a win or a loss does not meet the
    // Strongest.
    if (winNum <= 0) return loseNum > 0 ? drawOpponent(Strong, 0.005f, 0.105f) : drawOpponent(Strongest, 0, 0.03f);
    if (winNum == 1) return loseNum > 2 ? drawOpponent(Strongest, 0.01f, 0.06f) : drawOpponent(Strongest, 0.03f, 0.13f);
    // Reached only with two wins or more, so the first opponent is the favourite and the three
    // after it take the lines below.
    if (drawn.empty()) return drawFavourite(isKnight, loseNum);
    if (loseNum <= 0) return anyFrom(Strongest);
    return drawBesideFavourite(isKnight, std::ranges::count(drawn, Strongest) > 0);
}

}

std::vector<RacePlayerAbility> PlayerAbilityCfg::createPlayerAbility(RaceChallengeType type, int winNum, int loseNum) {
    std::vector<RacePlayerAbility> abilities;
    while (abilities.size() < kOpponentNum) {
        abilities.push_back(drawNext(abilities, type == RaceChallengeType::Knight, winNum, loseNum));
    }
    return abilities;
}

int PlayerAbilityCfg::getLevelNumFromEndedTime(double endedTime, RacePlayerAbility ability, int levels,
                                               int totalLevels) {
    const std::optional<double> now = DateUtil::serverTime();
    // Without an end time the whole server clock would count as absence, and the racer would jump
    // ahead by its cap.
    if (endedTime == 0 || !now) return 0;
    const double elapsed = *now - endedTime;
    // 3 of 10 levels is behind, 4 of 10 is not. The check on `totalLevels` comes first to avoid
    // dividing by zero.
    const bool isBehind = totalLevels >= 1 && static_cast<float>(levels) / totalLevels < kBehindShare;
    // Also catches an end time that lies in the future.
    if (elapsed <= kShortestAbsence.of(isBehind)) return 0;
    const Skill& skill = skillOf(ability);
    // Only full periods count. After 7200 seconds the first row of the table gives 6 levels, or 8
    // when behind; the last row gives 0, or 2 when behind.
    return std::min(skill.cap, truncated<int>(elapsed / skill.period.of(isBehind)));
}

float PlayerAbilityCfg::getLevelFailRate(RaceChallengeType type, RacePlayerAbility ability) {
    return skillOf(ability).fail.of(type);
}

float PlayerAbilityCfg::getLevelMissRate(RaceChallengeType type, RacePlayerAbility ability) {
    return skillOf(ability).miss.of(type);
}

float PlayerAbilityCfg::getLevelConsecutiveRate(RaceChallengeType type, RacePlayerAbility ability) {
    return skillOf(ability).consecutive.of(type);
}

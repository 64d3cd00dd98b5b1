/*
 * Works out where the portraits of the dungeon stand, on the start, on a pillar or where they
 * fall, and how they are layered and scaled. Standing places come from fixed groups around the
 * middle of a step, loosened a little at random by gather. Falling places are drawn at random from
 * the areas listed for the step. The positions are returned already fitted to the screen, so
 * callers must not fit them again.
 */
#include "events/competitive/dungeon/DungeonPlaces.h"

#include "framework/core/QNRandom.h"
#include "ui/util/Fitted.h"

#include <algorithm>
#include <span>
#include <string_view>

using quarn2d::QNRandom;

namespace {

struct Step {
    Vec2 middle;
    int z;
    // Letters of kFallAreas.
    std::string_view fallAreas;
};
constexpr Step kSteps[] = {
    {{-1270, -81}, 80, ""},       {{-793, -116}, 80, "A"},   {{-575, 60}, 40, "AB"},       {{-277, 29}, 60, "B"},
    {{-157.5f, -165}, 100, "BD"}, {{159, -277}, 140, "BCD"}, {{384, -103.5f}, 120, "CDF"}, {{674, -87.5f}, 120, "DEF"},
};

// A to F.
constexpr Rect kFallAreas[] = {{-965.5f, -740.5f, 180, 170}, {-623, -511, 300, 100}, {-305, -741.5f, 300, 100},
                               {-86, -111.5f, 250, 50},      {270.5f, -56, 150, 80}, {323.5f, -728.5f, 350, 100}};
constexpr float kFallDistance = 80;
// Bounds the search: after ten places in a row have been refused, the next is taken however near
// it is.
constexpr int kMostRejections = 10;

constexpr int kLargestGroup = 11;
// The two arrays belong together by index, one offset for each portrait.
struct Group {
    float x[kLargestGroup];
    float y[kLargestGroup];
};
constexpr Group kAtStart{{100, 37, -3.5f, 126, -59.5f, 18, 140, -93, 32.5f, 98, -33},
                         {-43.5f, -33.5f, -18.5f, -13.5f, -5.5f, 5, 11, 17, 24, 31.5f, 36.5f}};
// For one portrait, for two, and so on.
constexpr Group kOnPillar[kLargestGroup] = {
    {{0}, {0}},
    {{-6.5f, 4}, {-22, 30}},
    {{-6.5f, 42.5f, -47.5f}, {-22, 6.5f, 20}},
    {{-5, 49, -32.5f, -59.5f}, {-29.5f, -7.5f, 1, 24.5f}},
    {{-0.5f, 38, -34, 58, -64}, {-26, -16.5f, -11.5f, 2, 3}},
    {{3, 41.5f, -44.5f, 59.5f, -65.5f, 7}, {-33.5f, -25, -19.5f, -5.5f, -2.5f, 5.5f}},
    {{-4, 34.5f, -54, 58, -76.5f, 39.5f, -11}, {-32, -28, -24, -20.5f, -9, -7.5f, 5.5f}},
    {{-7, 30.5f, -49.5f, 66, -69, 40, -47, 46.5f}, {-32.5f, -27.5f, -19, -10.5f, -5.5f, 0, 11, 14}},
    {{-7.5f, 30.5f, -51, 60.5f, -76, 39.5f, -66, 50, -32.5f}, {-32, -27, -21.5f, -10, -8, 0, 5.5f, 12, 18.5f}},
    {{-19.5f, 39.5f, -62, -79.5f, 63.5f, -68, 42.5f, -84, 79, -24.5f},
     {-27.5f, -22, -18, -12, -6.5f, 1, 0.5f, 7.5f, 16, 20}},
    {{-19.5f, 39.5f, -62, -79.5f, 63.5f, -68, 42.5f, -84, 30, 79, -24.5f},
     {-27.5f, -22, -18, -12, -6.5f, 1, 0.5f, 7.5f, 10, 16, 20}},
};

// A step outside the table takes the nearest end: -1 becomes 0, and 9 becomes 7.
const Step& stepAt(int step) { return kSteps[std::clamp<int>(step, 0, std::size(kSteps) - 1)]; }

std::vector<Vec2> gather(int count, const Vec2& middle, const Group& group, const Vec2& scatter) {
    std::vector<Vec2> places;
    for (int i = 0; i < count; ++i) {
        // Beyond eleven portraits the offsets begin again, so the twelfth stands near the first
        // and only the scatter parts them.
        Vec2 offset(group.x[i % kLargestGroup], group.y[i % kLargestGroup]);
        // The first portrait, which getAvatarScale also makes larger, stays exactly on its offset.
        if (i > 0) offset += {QNRandom::randomFloatRange(0, scatter.x), QNRandom::randomFloatRange(0, scatter.y)};
        places.push_back(fitted(middle + offset));
    }
    return places;
}

Vec2 randomPosFromFallArea(char letter) {
    // The letter must be one from A to F, as there is no test; those in kSteps are.
    const Rect& area = kFallAreas[letter - 'A'];
    return fitted(area.origin +
                  Vec2{QNRandom::random0_1() * area.size.width, QNRandom::random0_1() * area.size.height});
}

bool isFallPosTooNear(std::span<const Vec2> places, const Vec2& place) {
    // The distance is fitted as well, because the places it is compared with are.
    return std::ranges::any_of(places,
                               [&](const Vec2& other) { return place.distance(other) < fitted(kFallDistance); });
}

}

namespace dungeon {

int getAvatarZOrder(int step) { return stepAt(step).z; }

float getAvatarScale(int index) { return index == 0 ? 0.46f : 0.41f; }

std::vector<Vec2> getAvatarStartPos(int count) { return gather(count, stepAt(0).middle, kAtStart, {10, 3}); }

std::vector<Vec2> getAvatarPillarPos(int step, int count) {
    // A count of 3 takes the third row. Counts outside 1 to 11 take the first, whose offsets are
    // all zero, so that a larger crowd gathers round the middle with only the scatter between
    // them.
    return gather(count, stepAt(step).middle, kOnPillar[count >= 1 && count <= kLargestGroup ? count - 1 : 0], {8, 2});
}

// Every area is used once before any is used again.
std::vector<Vec2> getAvatarFallPos(int step, int count) {
    const std::string_view areas = stepAt(step).fallAreas;
    std::vector<Vec2> places;
    std::string unused;
    // A step without areas, such as step 0, or a count of zero gives an empty list instead of
    // looping forever.
    for (int rejections = 0; !areas.empty() && std::ssize(places) < count;) {
        // With areas A and B and three portraits, the first two fall into one each, and the third
        // into either.
        if (unused.empty()) unused = areas;
        const int index = QNRandom::randomInt(static_cast<int>(unused.size()) - 1);
        const Vec2 place = randomPosFromFallArea(unused[index]);
        // A refused place leaves its area unused, so the next try may draw the same area or
        // another one.
        if (rejections++ < kMostRejections && isFallPosTooNear(places, place)) continue;
        places.push_back(place);
        unused.erase(index, 1);
        rejections = 0;
    }
    // By rising y, so the result is not in the order in which the places were drawn.
    std::ranges::sort(places, {}, &Vec2::y);
    return places;
}

}

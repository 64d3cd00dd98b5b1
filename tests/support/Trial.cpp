#include "tests/support/Trial.h"

#include "engine/base/Random.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cstdio>
#include <cstdlib>

namespace {

constexpr unsigned kUsualSeed = 1;
// Phones have a notch, and what is less wide a hole for its camera.
constexpr const char* kNotch = "0,90,0,0";
constexpr const char* kHole = "0,40,0,0";
constexpr PhoneScreen kScreens[] = {
    {{960, 720}},        {{1280, 720}},        {{1600, 720}},         {{1680, 720}},
    {{960, 720}, kHole}, {{1280, 720}, kHole}, {{1600, 720}, kNotch}, {{1680, 720}, kNotch},
};

PhoneScreen screen;

// Its screen goes with it, however it ends.
struct Round {
    explicit Round(unsigned seed) { screen = kScreens[std::mt19937(seed)() % std::size(kScreens)]; }
    ~Round() { screen = {}; }
};

unsigned chooseSeed() {
    if (const char* given = std::getenv("SEED")) return static_cast<unsigned>(std::strtoul(given, nullptr, 10));
    if (!isSoaking()) return kUsualSeed;
    // Said at once, since a crash says nothing more.
    const unsigned seed = std::random_device()();
    std::fprintf(stderr, "SEED=%u ./test --soak repeats this run\n", seed);
    return seed;
}

// With SOAK=8, eight processes share a trial's rounds.
int shareOf(int rounds) {
    const int sharers = std::max(std::atoi(std::getenv("SOAK")), 1);
    return (rounds + sharers - 1) / sharers;
}

}

bool isSoaking() { return std::getenv("SOAK") != nullptr; }

bool isTracing() { return std::getenv("TRACE") != nullptr; }

unsigned seedOfRun() {
    static const unsigned seed = chooseSeed();
    return seed;
}

const PhoneScreen& screenOfRound() { return screen; }

void trial(Rounds rounds, const std::function<void(unsigned seed)>& round) {
    const int count = isSoaking() ? shareOf(rounds.soak) : rounds.brief;
    for (int i = 0; i < count && !testing::Test::HasFailure(); i++) {
        const unsigned seed = seedOfRun() + static_cast<unsigned>(i);
        SCOPED_TRACE("SEED=" + std::to_string(seed) + " repeats this round");
        if (isSoaking()) std::fprintf(stderr, "Round with SEED=%u\n", seed);
        randomEngine().seed(seed);
        const Round itself(seed);
        round(seed);
    }
}

#pragma once

#include "engine/base/Geometry.h"

#include <functional>

// Whether the long trials run at full length: `./test --soak`.
bool isSoaking();
// Whether they tell what they do: `TRACE=1 ./test NAME`.
bool isTracing();

// The seed that every test starts with: a fixed one, a fresh one when soaking, or what the variable SEED says.
unsigned seedOfRun();

struct Rounds {
    int brief;
    int soak;
};

struct PhoneScreen {
    // In pixels.
    Size size{1280, 720};
    // As the phone's property "insets" has it.
    const char* cutOut = "";
};
// In a trial each round draws its own, with its seed. All other tests play on the usual one.
const PhoneScreen& screenOfRound();

// A random trial. Each round has a seed of its own, with which the game's generator is seeded. The first round that
// fails ends the trial and prints its seed; `SEED=… ./test NAME` starts with that round. When soaking, all cores
// share the rounds of a suite that has "Trial" in its name.
//
// A round must depend on its seed alone, so it brings its own player: one who is kept has drawn test groups with an
// earlier seed, and has the belongings and the date that earlier rounds have left.
//
//     trial({.brief = 20, .soak = 5000}, [&](unsigned seed) {
//         startOver();
//         …
//     });
void trial(Rounds rounds, const std::function<void(unsigned seed)>& round);

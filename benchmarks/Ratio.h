#pragma once

#include <benchmark/benchmark.h>

#include <algorithm>
#include <chrono>
#include <limits>

// Times two pieces of work in turn. The benchmark's time is that of the first one; `ratio` tells how often it holds
// that of the second. It compares the best runs, which a busy machine disturbs least. Cleaning up between them does not
// count.
template <class Own, class Reference, class CleanUp = void (*)()> void compare(
    benchmark::State& state, Own own, Reference reference, CleanUp cleanUp = [] {}) {
    auto time = [](auto& work) {
        auto start = std::chrono::steady_clock::now();
        work();
        return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
    };
    double bestOwn = std::numeric_limits<double>::infinity();
    double bestReference = bestOwn;
    for (auto _ : state) {
        double seconds = time(own);
        state.SetIterationTime(seconds);
        bestOwn = std::min(bestOwn, seconds);
        cleanUp();
        bestReference = std::min(bestReference, time(reference));
    }
    state.counters["ratio"] = bestOwn / bestReference;
}

#pragma once

#include <benchmark/benchmark.h>

#include <chrono>

// Times two pieces of work in turn, so that both meet the same machine. The benchmark's time is that of the first one;
// `ratio` tells how often it holds that of the second.
template <class Own, class Reference> void compare(benchmark::State& state, Own own, Reference reference) {
    using Seconds = std::chrono::duration<double>;
    auto time = [](auto& work) {
        auto start = std::chrono::steady_clock::now();
        work();
        return Seconds(std::chrono::steady_clock::now() - start).count();
    };
    double ownTime = 0;
    double referenceTime = 0;
    for (auto _ : state) {
        double seconds = time(own);
        state.SetIterationTime(seconds);
        ownTime += seconds;
        referenceTime += time(reference);
    }
    state.counters["ratio"] = ownTime / referenceTime;
}

#pragma once

#include <benchmark/benchmark.h>

#include <algorithm>
#include <ctime>
#include <limits>

// How long the calling thread has computed. Neither other threads nor a busy machine count.
inline double threadSeconds() {
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) * 1e-9;
}

template <class Work> double secondsOf(Work& work) {
    double start = threadSeconds();
    work();
    return threadSeconds() - start;
}

// Times two pieces of work in turn. The benchmark's time is that of the first one; `ratio` tells how often it holds
// that of the second. It compares the best runs, which a busy machine disturbs least. Cleaning up between them does not
// count.
template <class Own, class Reference, class CleanUp = void (*)()> void compare(
    benchmark::State& state, Own own, Reference reference, CleanUp cleanUp = [] {}) {
    double bestOwn = std::numeric_limits<double>::infinity();
    double bestReference = bestOwn;
    for (auto _ : state) {
        double seconds = secondsOf(own);
        state.SetIterationTime(seconds);
        bestOwn = std::min(bestOwn, seconds);
        cleanUp();
        bestReference = std::min(bestReference, secondsOf(reference));
    }
    state.counters["ratio"] = bestOwn / bestReference;
}

#include "framework/core/events/QNEventCenter.h"

#include <benchmark/benchmark.h>

#include <string>

using namespace quarn2d;

namespace {

// As many names as a home screen listens to, with that many listeners for each.
void postEvent(benchmark::State& state, const char* name) {
    QNEventCenter center;
    Ref target;
    int calls = 0;
    for (int i = 0; i < 600; ++i) {
        center.addListener("kEventNumber" + std::to_string(i % 60), &target, [&calls](QNEvent*) { ++calls; });
    }
    for (auto _ : state) center.postEvent(name);
    benchmark::DoNotOptimize(calls);
}
BENCHMARK_CAPTURE(postEvent, unheard, "kEventNumberNone");
BENCHMARK_CAPTURE(postEvent, heardByTen, "kEventNumber30");

}

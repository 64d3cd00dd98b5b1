#include "framework/presentation/layout/QNResNumber.h"

#include <benchmark/benchmark.h>

using namespace quarn2d;

namespace {

// What a screen does for each of its lengths while it is built.
void makeLayoutNumber(benchmark::State& state) {
    float value = 0;
    for (auto _ : state) {
        value += 1;
        benchmark::DoNotOptimize(QNResNumber(value, R1080x1920).floatValue());
    }
}
BENCHMARK(makeLayoutNumber);

}

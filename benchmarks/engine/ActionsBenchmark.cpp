/*
 * Measures two costs of actions: a tick of a manager full of running moves, set against a frame of
 * moving sprites, and the start and finish of sequences that share one node. The first steps an
 * ActionManager of its own by hand, the second goes through the director's frames.
 */
#include "engine/actions/Actions.h"

#include "benchmarks/Ratio.h"
#include "benchmarks/engine/MovingSprites.h"
#include "engine/actions/ActionManager.h"

// 2,000 running actions, against a frame of moving sprites.
static void stepActions(benchmark::State& state) {
    constexpr int kActions = 2000;
    MovingSprites sprites;
    RefVector<Node> nodes;
    ActionManager actions;
    for (int i = 0; i < kActions; i++) {
        nodes.append(Node::create());
        // The 300 ticks of 1/60 add up to 5, far below the duration of 1e6, so no move ends while
        // it is timed.
        actions.run(sineInOut(moveBy(1e6f, {100, 100})), nodes.back(), true);
    }
    sprites.frame();
    compare(
        state, [&] { actions.tick(1.0 / 60); }, [&] { sprites.frame(); });
}
BENCHMARK(stepActions)->UseManualTime()->Iterations(300)->Unit(benchmark::kMicrosecond);

// That many sequences started on one node and run to their ends.
static void runSequencesOnOneNode(benchmark::State& state) {
    RunningScene running;
    Node* node = running.add(Node::create());
    for (auto _ : state) {
        for (int i = 0; i < state.range(0); i++) node->runAction(sequence({delay(0), call([] {})}));
        running.director.frame();
        running.director.frame();
    }
    state.SetComplexityN(state.range(0));
}
BENCHMARK(runSequencesOnOneNode)->Range(100, 100000)->Complexity(benchmark::oN)->Unit(benchmark::kMicrosecond);

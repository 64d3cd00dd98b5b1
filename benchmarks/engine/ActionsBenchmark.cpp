#include "engine/actions/ActionManager.h"
#include "engine/actions/Actions.h"
#include "engine/base/AutoreleasePool.h"
#include "engine/scene/Director.h"
#include "engine/scene/Scene.h"

#include <benchmark/benchmark.h>

namespace {

// A scene that steps one tick a frame, without a surface.
class Running {
public:
    Running() {
        director.reset();
        director.setFixedStep(director.getFrameInterval());
        scene = Scene::create();
        director.runScene(scene);
        director.frame();
    }
    ~Running() {
        scene = nullptr;
        director.reset();
    }

    Node* addNode() {
        Node* node = Node::create();
        scene->addChild(node);
        return node;
    }

    Director& director = *Director::sharedInstance();
    RefPtr<Scene> scene;
};

// A tick of that many moves under an easing, each on a node of its own.
void stepActions(benchmark::State& state) {
    Running running;
    for (int i = 0; i < state.range(0); i++) running.addNode()->runAction(sineInOut(moveBy(1e6f, {100, 100})));
    running.director.frame();
    for (auto _ : state) running.director.getActionManager()->tick(1.0 / 60);
    state.SetItemsProcessed(state.iterations() * state.range(0));
}
BENCHMARK(stepActions)->Arg(2000);

// That many sequences started on one node and run to their ends.
void runSequencesOnOneNode(benchmark::State& state) {
    Running running;
    Node* node = running.addNode();
    for (auto _ : state) {
        for (int i = 0; i < state.range(0); i++) node->runAction(sequence({delay(0), call([] {})}));
        running.director.frame();
        running.director.frame();
    }
    state.SetItemsProcessed(state.iterations() * state.range(0));
}
BENCHMARK(runSequencesOnOneNode)->Arg(100)->Arg(1000)->Arg(10000)->Unit(benchmark::kMicrosecond);

}

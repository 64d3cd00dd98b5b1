#include "benchmarks/Ratio.h"
#include "benchmarks/engine/MovingSprites.h"
#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "home/scene/MainLayer.h"
#include "tests/support/Game.h"

// A main room with every button, left alone and not drawn. `ratio` sets its mean frame against one of moving sprites.
namespace {

// A second, in which every countdown ticks once.
constexpr int kFrames = 60;

struct WithoutPopups : MainLayer {
    void onLaunchPopup() override {}
};

void idleHome(benchmark::State& state) {
    double best = std::numeric_limits<double>::infinity();
    {
        Game game;
        game.prepare([] {
            sample::become(SamplePlayer::Regular);
            sample::openEvents();
        });
        game.start();
        Scene* scene = Scene::create();
        scene->addChild(make<WithoutPopups>(MainSource::Launch, DataManager::currentUser()->getCurrentRoomData()));
        Director::sharedInstance()->replaceScene(scene);
        game.seconds(2);

        auto second = [] {
            for (int frame = 0; frame < kFrames; ++frame) Director::sharedInstance()->frame();
        };
        for (auto _ : state) {
            const double seconds = secondsOf(second) / kFrames;
            state.SetIterationTime(seconds);
            best = std::min(best, seconds);
        }
    }
    state.counters["ratio"] = best / frameOfSprites();
}
BENCHMARK(idleHome)->UseManualTime()->Iterations(20)->Unit(benchmark::kMicrosecond);

}

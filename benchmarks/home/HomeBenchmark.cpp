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

struct HomeAtRest : Game {
    HomeAtRest() {
        prepare([] {
            sample::become(SamplePlayer::Regular);
            sample::openEvents();
        });
        start();
        Scene* scene = Scene::create();
        scene->addChild(make<WithoutPopups>(MainSource::Launch, DataManager::currentUser()->getCurrentRoomData()));
        Director::sharedInstance()->replaceScene(scene);
        seconds(2);
    }
};

void idleHome(benchmark::State& state) {
    playRounds<HomeAtRest>(state, [](HomeAtRest&) {
        auto second = [] {
            for (int frame = 0; frame < kFrames; ++frame) Director::sharedInstance()->frame();
        };
        return secondsOf(second) / kFrames;
    });
}
BENCHMARK(idleHome)->UseManualTime()->Iterations(20)->Unit(benchmark::kMicrosecond);

}

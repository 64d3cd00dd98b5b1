#include "benchmarks/Ratio.h"
#include "benchmarks/engine/MovingSprites.h"
#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "desktop/GameView.h"
#include "desktop/PhoneSettings.h"
#include "desktop/SamplePlayer.h"
#include "engine/base/Shared.h"
#include "home/scene/MainLayer.h"
#include "tests/support/Sandbox.h"

#include <cstdlib>

// A main room with every button, left alone and not drawn, against a frame of moving sprites. Both need the director, so
// they are timed one after the other, a second of frames at a time.
namespace {

constexpr int kBatch = 60;

// Without the pop-ups that would greet the player.
class IdleHome {
public:
    IdleHome() {
        setenv("SDL_AUDIODRIVER", "none", 1);
        PhoneSettings::setSavesFolder(sandbox.path());
        PhoneSettings::set("terminal", "keep");
        endSharedObjects();
        GameView::load();
        Director* director = Director::sharedInstance();
        director->setFixedStep(1.0 / kBatch);
        director->setDrawingFrames(false);
        GameView::surfaceChanged(RunningScene::kWidth, RunningScene::kHeight);
        frame();

        sample::become(SamplePlayer::Regular);
        sample::openEvents();
        Scene* scene = Scene::create();
        scene->addChild(make<Quiet>(MainSource::Launch, DataManager::currentUser()->getCurrentRoomData()));
        director->replaceScene(scene);
    }
    ~IdleHome() {
        GameView::destroyed();
        endSharedObjects();
        PhoneSettings::clear();
    }

    void frame() { Director::sharedInstance()->frame(); }

private:
    struct Quiet : MainLayer {
        void onLaunchPopup() override {}
    };

    Sandbox sandbox;
};

template <class Screen> double secondsOfBatch(Screen& screen) {
    auto batch = [&] {
        for (int i = 0; i < kBatch; ++i) screen.frame();
    };
    return secondsOf(batch);
}

void idleHome(benchmark::State& state) {
    double reference = std::numeric_limits<double>::infinity();
    double best = reference;
    {
        MovingSprites sprites;
        for (int run = 0; run < 3; ++run) reference = std::min(reference, secondsOfBatch(sprites));
    }
    IdleHome home;
    for (auto _ : state) {
        const double seconds = secondsOfBatch(home);
        state.SetIterationTime(seconds / kBatch);
        best = std::min(best, seconds);
    }
    state.counters["ratio"] = best / reference;
}
BENCHMARK(idleHome)->UseManualTime()->Iterations(20)->Unit(benchmark::kMicrosecond);

}

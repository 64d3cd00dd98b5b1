#include "BuildSettings.h"
#include "benchmarks/Ratio.h"
#include "data/DataManager.h"
#include "data/app/AppData.h"
#include "data/config/DataConfig.h"
#include "data/player/UserData.h"
#include "desktop/Installation.h"
#include "engine/base/AutoreleasePool.h"
#include "engine/base/Shared.h"
#include "engine/files/Files.h"
#include "framework/core/coding/QNEncryptRC4.h"
#include "framework/core/json/RapidJson.h"
#include "tests/support/FullSave.h"
#include "tests/support/Sandbox.h"

namespace {

// The files of a player with years behind them.
struct Veteran {
    Veteran() {
        Files::setResourceRoot(Installation::folder() + "package/");
        playForYears();
    }
    ~Veteran() { endSharedObjects(); }

    Sandbox sandbox;
};

void decipherAndParse(const std::string& path) {
    std::string text = Files::readText(path);
    quarn2d::QNEncryptRC4::encrypt({reinterpret_cast<std::uint8_t*>(text.data()), text.size()}, kGameEncryptKey);
    rapidjson::Document document;
    if (document.Parse(text.c_str()).HasParseError()) std::abort();
}

// Against RapidJSON and the cipher alone on the same files. The configuration is in memory for both.
void loadFullSave(benchmark::State& state) {
    const Veteran veteran;
    std::vector<std::string> files = Files::list(Files::getWritablePath());
    std::erase_if(files, [](const std::string& name) { return name.find("bk") != name.npos; });
    compare(
        state,
        [] {
            const auto app = makeRef<AppData>();
            app->load();
            const auto user = makeRef<UserData>();
            user->load();
            loadEveryFeature(user);
        },
        [&] {
            for (const std::string& name : files) decipherAndParse(Files::getWritablePath() + name);
        },
        [] { AutoreleasePool::drain(); });
}
BENCHMARK(loadFullSave)->UseManualTime()->Iterations(100)->Unit(benchmark::kMicrosecond);

// What follows every won level: the time for which a frame waits, while the disk has its own.
void saveAfterAChange(benchmark::State& state) {
    const Veteran veteran;
    for (auto _ : state) {
        DataManager::currentUser()->dataChanged();
        DataManager::saveDataManager();
        state.PauseTiming();
        DataManager::awaitDisk();
        AutoreleasePool::drain();
        state.ResumeTiming();
    }
}
BENCHMARK(saveAfterAChange)->UseRealTime()->Unit(benchmark::kMicrosecond);

// All that the splash reads behind the logo, the configuration included.
void loadAtTheStart(benchmark::State& state) {
    const Veteran veteran;
    for (auto _ : state) {
        endSharedObjects();
        DataConfig::sharedInstance();
        loadEveryFeature(DataManager::currentUser());
        AutoreleasePool::drain();
    }
}
BENCHMARK(loadAtTheStart)->Unit(benchmark::kMicrosecond);

}

#include "puzzle/model/board/TilePage.h"

#include "benchmarks/Ratio.h"
#include "benchmarks/engine/MovingSprites.h"
#include "engine/base/AutoreleasePool.h"
#include "framework/core/json/QNJson.h"
#include "framework/core/json/QNJsonObject.h"
#include "puzzle/model/config/LevelCfg.h"
#include "puzzle/model/config/TilePageCfg.h"
#include "sample/packer/LevelText.h"

// Both are set against a frame of moving sprites, on a full screen of gems in so many colours. Chance has a say in how
// long they take, so each run does a batch, and the reference as many frames.
namespace {

constexpr int kBatch = 10;

RefPtr<LevelCfg> fullScreen(std::size_t colors) {
    std::string board;
    for (int row = 0; row < kMaxTileRowNumOneScreen; ++row) board += "? ? ? ? ? ? ? ? ? ? ?\n";
    std::string json = levelJson(board, {.colors = std::string("1,2,3,4,5,6").substr(0, 2 * colors - 1)});
    return makeRef<LevelCfg>(1, quarn2d::QNJson::parseJson(json, false)->dictionaryValue(), LevelScene::Main);
}

template <class Work> void compareWithFrames(benchmark::State& state, Work work) {
    MovingSprites sprites;
    sprites.frame();
    auto batchOf = [](auto step) {
        return [step] {
            for (int i = 0; i < kBatch; ++i) step();
        };
    };
    compare(state, batchOf(work), batchOf([&] { sprites.frame(); }), [] { AutoreleasePool::drain(); });
}

void buildBoard(benchmark::State& state) {
    RefPtr<LevelCfg> level = fullScreen(state.range(0));
    compareWithFrames(state, [&] { makeValue<TilePage>(level->getTilePages().front(), level); });
}
BENCHMARK(buildBoard)->DenseRange(4, 6)->UseManualTime()->Iterations(30)->Unit(benchmark::kMicrosecond);

void searchMoves(benchmark::State& state) {
    RefPtr<LevelCfg> level = fullScreen(state.range(0));
    TilePage page(level->getTilePages().front(), level);
    compareWithFrames(state, [&] { page.checkMovable(); });
}
BENCHMARK(searchMoves)->DenseRange(4, 6)->UseManualTime()->Iterations(30)->Unit(benchmark::kMicrosecond);

}

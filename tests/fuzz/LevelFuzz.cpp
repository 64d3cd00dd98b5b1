/*
 * Builds a level from arbitrary JSON, exercises it, and builds a second one from the dictionary it
 * writes.
 */
#include "engine/base/AutoreleasePool.h"
#include "framework/core/json/QNJson.h"
#include "framework/core/json/QNJsonObject.h"
#include "tests/support/board/ExerciseLevel.h"

#include <cstdint>

using namespace quarn2d;

// A level's JSON text is read, played with, written and read again.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    if (QNJsonObject* json = QNJson::parseJson(std::string(reinterpret_cast<const char*>(data), size), true)) {
        auto level = makeRef<LevelCfg>(1, json->dictionaryValue(), LevelScene::Main);
        exerciseLevel(*level);
        auto again = makeRef<LevelCfg>(1, level->createCfgDic(), LevelScene::Main);
        // Compares just the number of tile pages, after play, so both levels are counted in the
        // same state.
        if (again->getTilePages().size() != level->getTilePages().size()) __builtin_trap();
    }
    AutoreleasePool::drain();
    return 0;
}

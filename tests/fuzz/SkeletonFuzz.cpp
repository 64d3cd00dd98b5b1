/*
 * Reads arbitrary bytes as a skeleton, with a loader from the fixed files, and plays what comes
 * out.
 */
#include "tests/fuzz/PlaySkeleton.h"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    static const SkeletonFiles files;
    std::string file = files.sandbox.addSave("Any.json", {reinterpret_cast<const char*>(data), size});
    playSkeleton(SkeletonData::createWithJson(file, files.loader()));
    AutoreleasePool::drain();
    return 0;
}

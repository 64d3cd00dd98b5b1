/*
 * Reads arbitrary bytes as an atlas and plays a fixed skeleton with it. Without a loader there is
 * nothing to play.
 */
#include "tests/fuzz/PlaySkeleton.h"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    static const SkeletonFiles files;
    files.sandbox.addResource("arm/Any.atlas", {reinterpret_cast<const char*>(data), size});
    AttachmentLoader* loader = AttachmentLoader::create(SkeletonAtlas::create("arm/Any.atlas"));
    if (loader) playSkeleton(SkeletonData::createWithJson("arm/Arm.json", loader));
    AutoreleasePool::drain();
    return 0;
}

/*
 * Loads arbitrary bytes as an armature file and, if they define "Arm", plays, advances and draws
 * it.
 */
#include "engine/armature/Armature.h"
#include "engine/armature/ArmatureDataManager.h"
#include "tests/fuzz/PlaySkeleton.h"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    static const SkeletonFiles files;
    const std::string file = "arm/Any.ExportJson";
    files.sandbox.addResource(file, {reinterpret_cast<const char*>(data), size});
    ArmatureDataManager::addFile(file);
    if (Armature* armature = Armature::create("Arm")) {
        armature->play("Turn");
        armature->update(0.1f);
        Renderer().render(armature);
    }
    // Each run uses the same file name, so the data goes before the next input.
    ArmatureDataManager::removeFile(file);
    AutoreleasePool::drain();
    return 0;
}

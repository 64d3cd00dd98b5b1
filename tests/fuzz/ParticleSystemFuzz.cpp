/*
 * Runs arbitrary bytes as a particle file in a real scene for three frames of 0.1 each. Director
 * and scene are set up in the first run and kept for later ones.
 */
#include "engine/effects/ParticleSystem.h"
#include "engine/scene/Director.h"
#include "engine/scene/Scene.h"
#include "tests/fuzz/PlaySkeleton.h"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    static const SkeletonFiles files;
    static Director& director = *Director::sharedInstance();
    director.setFixedStep(0.1);
    if (!director.getRunningScene()) {
        director.runScene(Scene::create());
        director.frame();
    }
    std::string file = files.sandbox.addSave("Any.plist", {reinterpret_cast<const char*>(data), size});
    director.getRunningScene()->addChild(ParticleSystem::create(file));
    for (int i = 0; i < 3; i++) director.frame();
    // The scene outlives the run, so old particle systems would otherwise pile up in it.
    director.getRunningScene()->removeAllChildren();
    return 0;
}

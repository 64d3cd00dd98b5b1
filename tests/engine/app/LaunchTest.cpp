#include "engine/app/Application.h"
#include "engine/base/AutoreleasePool.h"
#include "engine/base/Ref.h"

#include <gtest/gtest.h>
#include <jni.h>

#include <thread>

extern "C" void Java_Engine_GameView_surfaceChanged(JNIEnv*, jclass, jint width, jint height);

namespace {

struct Mourned : Ref {
    explicit Mourned(bool& gone) : gone(gone) {}
    ~Mourned() override { gone = true; }
    bool& gone;
};

// Calls Java while it launches, which calls back at once.
struct LaunchingApplication : Application {
    bool applicationDidFinishLaunching() override {
        bool gone = false;
        makeValue<Mourned>(gone);
        { AutoreleasePool::Scope javaCallsBack; }
        keptItsObjects = !gone;
        AutoreleasePool::drain();
        return true;
    }
    void applicationDidEnterBackground() override {}
    void applicationWillEnterForeground() override {}

    bool keptItsObjects = false;
};

}

TEST(Launch, KeepsItsObjectsWhileJavaCallsBack) {
    LaunchingApplication application;
    // On a thread that has not drawn a frame yet, as the phone does.
    std::thread([] { Java_Engine_GameView_surfaceChanged(nullptr, nullptr, 1280, 720); }).join();
    EXPECT_TRUE(application.keptItsObjects);
}

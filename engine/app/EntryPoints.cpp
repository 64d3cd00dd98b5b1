// What the Java class Engine.GameView calls, all on the GL thread. It owns the surface and its context.

#include "engine/app/Application.h"
#include "engine/app/Platform.h"
#include "engine/app/TextInput.h"
#include "engine/base/AutoreleasePool.h"
#include "engine/base/Shared.h"
#include "engine/events/EventDispatcher.h"
#include "engine/files/Files.h"
#include "engine/java/ForeignCall.h"
#include "engine/java/Java.h"
#include "engine/render/Graphics.h"
#include "engine/scene/Director.h"
#include "engine/scene/View.h"

#include <jni.h>

namespace {

constexpr int kAndroidBackKey = 4;

bool launched = false;

void findFolders() {
    Files::setResourceRoot(Java::call<std::string>("Engine/Device", "getPackageFolder", "()Ljava/lang/String;"));
    Files::setWritablePath(Java::call<std::string>("Engine/Device", "getWritableFolder", "()Ljava/lang/String;"));
}

void forgetSharedObjects() {
    const auto alone = ForeignCall::keepOut();
    endSharedObjects();
}

// The new application stands before the old one goes.
void startApplication() {
    // What Java has asked for while there was no game must not decide its language.
    if (!Application::getCurrent()) forgetSharedObjects();
    findFolders();
    Application* old = Application::getCurrent();
    createApplication();
    delete old;
    launched = false;
}

void launch() {
    launched = true;
    // From here on, not only from the first frame: Java may call back while the application launches.
    AutoreleasePool::setMainThread();
    if (!Application::getCurrent()->applicationDidFinishLaunching()) Director::sharedInstance()->end();
}

EventDispatcher* input() { return Director::sharedInstance()->getEventDispatcher(); }

Vec2 pointAt(float x, float y) {
    View* view = Director::sharedInstance()->getView();
    return view ? view->pointFromPixels({x, y}) : Vec2(x, y);
}

}

extern "C" {

JNIEXPORT jint JNICALL JNI_OnLoad(JavaVM* machine, void*) {
    Java::setMachine(machine);
    Java::findClassesBeside(Java::getEnvironment()->FindClass("Engine/GameView"));
    startApplication();
    return JNI_VERSION_1_6;
}

// For a process in which the library is loaded already, and whose game has been destroyed.
JNIEXPORT void JNICALL Java_Engine_GameView_createdAgain(JNIEnv*, jclass) { startApplication(); }

// The bits of red, green, blue, alpha, depth and stencil that the surface needs.
JNIEXPORT jintArray JNICALL Java_Engine_GameView_getContextAttributes(JNIEnv* environment, jclass) {
    const ContextAttributes wanted = Application::getCurrent()->getContextAttributes();
    const jint bits[] = {wanted.red, wanted.green, wanted.blue, wanted.alpha, wanted.depth, wanted.stencil};
    jintArray result = environment->NewIntArray(std::size(bits));
    if (result) environment->SetIntArrayRegion(result, 0, std::size(bits), bits);
    return result;
}

// There is a new context; one before it is lost.
JNIEXPORT void JNICALL Java_Engine_GameView_surfaceCreated(JNIEnv*, jclass) {
    if (Graphics::isAvailable()) Graphics::contextLost();
    Graphics::contextCreated();
    if (View* view = Director::sharedInstance()->getView()) view->contextRecreated();
}

JNIEXPORT void JNICALL Java_Engine_GameView_surfaceChanged(JNIEnv*, jclass, jint width, jint height) {
    const Size pixels(static_cast<float>(width), static_cast<float>(height));
    Platform::setSurfaceSize(pixels);
    if (!launched) return launch();
    if (View* view = Director::sharedInstance()->getView()) view->setFrameSize(pixels);
}

// Whether there is something new to show: a frame that comes too soon is left out.
JNIEXPORT jboolean JNICALL Java_Engine_GameView_drawFrame(JNIEnv*, jclass) {
    return Director::sharedInstance()->frame();
}

// Places are in pixels from the top left.
JNIEXPORT void JNICALL Java_Engine_GameView_touchBegan(JNIEnv*, jclass, jint finger, jfloat x, jfloat y) {
    input()->touchBegan(finger, pointAt(x, y));
}

JNIEXPORT void JNICALL Java_Engine_GameView_touchMoved(JNIEnv*, jclass, jint finger, jfloat x, jfloat y) {
    input()->touchMoved(finger, pointAt(x, y));
}

JNIEXPORT void JNICALL Java_Engine_GameView_touchEnded(JNIEnv*, jclass, jint finger, jfloat x, jfloat y) {
    input()->touchEnded(finger, pointAt(x, y));
}

JNIEXPORT void JNICALL Java_Engine_GameView_touchCancelled(JNIEnv*, jclass, jint finger, jfloat x, jfloat y) {
    input()->touchCancelled(finger, pointAt(x, y));
}

JNIEXPORT void JNICALL Java_Engine_GameView_keyChanged(JNIEnv*, jclass, jint code, jboolean pressed) {
    if (code != kAndroidBackKey) return;
    if (pressed) {
        input()->keyPressed(KeyCode::Back);
    } else {
        input()->keyReleased(KeyCode::Back);
    }
}

JNIEXPORT void JNICALL Java_Engine_GameView_textChanged(JNIEnv* environment, jclass, jstring text) {
    TextInput::change(Java::toText(environment, text));
}

JNIEXPORT void JNICALL Java_Engine_GameView_textEnded(JNIEnv*, jclass, jboolean byReturnKey) {
    TextInput::end(byReturnKey);
}

JNIEXPORT void JNICALL Java_Engine_GameView_enteredBackground(JNIEnv*, jclass) {
    if (launched) Application::getCurrent()->applicationDidEnterBackground();
}

JNIEXPORT void JNICALL Java_Engine_GameView_enteringForeground(JNIEnv*, jclass) {
    if (launched) Application::getCurrent()->applicationWillEnterForeground();
}

// The last call, while the context still exists.
JNIEXPORT void JNICALL Java_Engine_GameView_destroyed(JNIEnv*, jclass) {
    launched = false;
    delete Application::getCurrent();
    // The process may run another game. What this one still waited for would never come to it.
    forgetSharedObjects();
    Graphics::contextLost();
}
}

/*
 * Drives the main loop and holds everything that one run of the program shares. frame asks
 * beginFrame whether a frame is due, ticks timers and actions, hands out input, and then lets
 * changeScene take the scene that replaceScene merely noted. Drawing and the release of
 * autoreleased objects come last. All data sits in one State, so reset can put a fresh one in its
 * place. The time comes either from the clock or, with a fixed step, from that step alone.
 */
#include "engine/scene/Director.h"

#include "engine/actions/ActionManager.h"
#include "engine/app/Clock.h"
#include "engine/base/AutoreleasePool.h"
#include "engine/events/EventDispatcher.h"
#include "engine/render/ImageDecoder.h"
#include "engine/render/Renderer.h"
#include "engine/scene/FrameClock.h"
#include "engine/scene/TransitionScene.h"
#include "engine/scene/View.h"
#include "engine/schedule/Scheduler.h"

#include <algorithm>
#include <cmath>

namespace {

double steadySeconds() { return Clock::current().getSteadySeconds(); }

TransitionScene* asTransition(Scene* scene) {
    // The cast is unchecked at run time and rests on isTransition; null passes through as null.
    return scene && scene->isTransition() ? static_cast<TransitionScene*>(scene) : nullptr;
}

}

// Members are destroyed in reverse order, so the scenes, declared last, are released while the
// renderer, dispatcher, action manager and scheduler still exist.
struct Director::State {
    RefPtr<View> view;
    Size windowSize;
    float contentScale = 1;
    double interval = 1.0 / 60;
    double fixedStep = 0;
    std::function<double()> clock = steadySeconds;
    FrameClock frameClock;
    double frameTime = 0;
    unsigned tickCount = 0;
    bool drawing = true;
    bool stopped = false;
    bool ended = false;

    RefPtr<Scheduler> scheduler = makeRef<Scheduler>();
    ActionManager actionManager;
    EventDispatcher dispatcher;
    Renderer renderer;

    RefPtr<Scene> running;
    // Asked for, and taken after the input of the frame.
    RefPtr<Scene> next;
    // Asked for while a transition runs.
    RefPtr<Scene> afterTransition;

    // False when the frame comes too soon and is left out.
    bool beginFrame() {
        // A stepped frame is never too soon, so the frame clock is not asked.
        if (fixedStep > 0) {
            frameTime += fixedStep;
            return true;
        }
        double now = clock();
        if (!frameClock.begin(now, interval)) return false;
        frameTime = now;
        return true;
    }

    void tickFrame() {
        const bool isStepped = fixedStep > 0;
        const double length = isStepped ? fixedStep : frameClock.getLength();
        // A step of 1/30 with an interval of 1/60 gives two ticks of 1/60. A step of 1/240 would
        // round to none, so it becomes one tick of its own length.
        const int ticks =
            isStepped ? std::max(1, static_cast<int>(std::lround(length / interval))) : frameClock.getTicks();
        // A timer or action that stops the director ends the loop after the tick it is in; the
        // remaining ticks of the frame are dropped.
        for (int i = 0; i < ticks && !stopped; i++) {
            tickCount++;
            scheduler->tick(length / ticks);
            actionManager.tick(length / ticks);
        }
    }

    void changeScene() {
        // Emptied before any scene is called, so a change that a scene asks for in the calls below
        // is noted for a later frame instead of being wiped out by this one.
        RefPtr<Scene> incoming = std::move(next);
        if (!incoming || incoming == running) return;
        // Switched before the exit and enter calls, so these already see the incoming scene as the
        // running one.
        RefPtr<Scene> outgoing = std::exchange(running, incoming);

        TransitionScene* ending = asTransition(outgoing);
        // The transition gives way to the scene that it led to. That scene gets no enter calls
        // from here, and a request that waited for the end moves up, to be taken in the next
        // frame.
        if (ending && ending->getIncomingScene() == incoming) {
            next = std::move(afterTransition);
            ending->onExit();
            ending->cleanup();
            return;
        }
        if (TransitionScene* transition = asTransition(incoming)) {
            // It ends the outgoing scene by itself: no reference may outlast its own.
            if (outgoing) transition->setOutgoingScene(outgoing);
        } else if (outgoing) {
            outgoing->onExitTransitionDidStart();
            outgoing->onExit();
            outgoing->cleanup();
        }
        // Where this is the last reference, the old scene is freed before the new one enters, so
        // the two need not be in memory together from there on.
        outgoing = nullptr;
        incoming->onEnter();
        incoming->onEnterTransitionDidFinish();
    }
};

Director* Director::sharedInstance() {
    // Never deleted, so it can still be reached while other static objects are destroyed at exit.
    static Director* director = new Director();
    return director;
}

Director::Director() : state(std::make_unique<State>()) {}
Director::~Director() = default;

View* Director::getView() const { return state->view; }
void Director::setView(View* view) { state->view = view; }
Size Director::getWindowSize() const { return state->view ? state->view->getDesignSize() : state->windowSize; }
void Director::setWindowSize(const Size& size) { state->windowSize = size; }
float Director::getContentScale() const { return state->contentScale; }
void Director::setContentScale(float scale) { state->contentScale = scale; }
double Director::getFrameInterval() const { return state->interval; }
void Director::setFrameInterval(double seconds) { state->interval = seconds; }
unsigned Director::getTickCount() const { return state->tickCount; }
double Director::getFrameTime() const { return state->frameTime; }

Scene* Director::getRunningScene() const {
    TransitionScene* transition = asTransition(state->running);
    Scene* incoming = transition ? transition->getIncomingScene() : nullptr;
    // A transition that has no incoming scene answers as itself.
    return incoming ? incoming : state->running.get();
}

TransitionScene* Director::getTransition() const { return asTransition(state->running); }

void Director::runScene(Scene* scene) { replaceScene(scene); }

void Director::replaceScene(Scene* scene) {
    if (!scene || scene == state->running) return;
    TransitionScene* transition = asTransition(state->running);
    bool isOwn = transition && transition->getIncomingScene() == scene;
    // While a transition leads to B, a request for B goes to `next` and ends the transition,
    // whereas one for C waits in `afterTransition`.
    RefPtr<Scene>& request = transition && !isOwn ? state->afterTransition : state->next;
    if (!request) request = scene;
}

void Director::stop() { state->stopped = true; }

void Director::start() {
    state->stopped = false;
    state->frameClock.restart();
}

void Director::end() { state->ended = state->stopped = true; }
bool Director::isStopped() const { return state->stopped; }
bool Director::isEnded() const { return state->ended; }
Scheduler* Director::getScheduler() const { return state->scheduler; }
ActionManager* Director::getActionManager() const { return &state->actionManager; }
EventDispatcher* Director::getEventDispatcher() const { return &state->dispatcher; }
Renderer* Director::getRenderer() const { return &state->renderer; }

bool Director::frame() {
    AutoreleasePool::setMainThread();
    if (state->fixedStep > 0) Clock::current().frameStepped(state->fixedStep);
    // The order matters: a stopped or ended director returns before beginFrame, so its frame time
    // stands still.
    if (state->stopped || state->ended || !state->beginFrame()) return false;
    // How long a picture takes to read must not decide in which of the stepped frames it arrives.
    if (state->fixedStep > 0) ImageDecoder::awaitAll();
    state->tickFrame();
    state->dispatcher.dispatchPending();
    // Within a frame scenes change only here, after ticks and input have returned. A timer or
    // handler that asks for a change is thus not cut off from its own scene while it runs.
    state->changeScene();
    // Taken before drawing, so the time spent in draw is not reported as work.
    state->frameClock.workDone(state->clock());
    if (state->drawing) draw();
    // Last, so that what was autoreleased during the frame lives until it has been drawn.
    AutoreleasePool::drain();
    return true;
}

void Director::setFixedStep(double seconds) {
    state->fixedStep = seconds;
    state->frameClock.restart();
}

void Director::setDrawingFrames(bool drawing) { state->drawing = drawing; }
bool Director::isDrawingFrames() const { return state->drawing; }

void Director::draw() {
    if (state->running) state->renderer.render(state->running);
}

void Director::setClock(std::function<double()> clock) {
    // An empty function brings back the steady clock. The restart is needed because times from two
    // clocks cannot be compared.
    state->clock = clock ? std::move(clock) : steadySeconds;
    state->frameClock.restart();
}

void Director::reset() {
    // Each turn takes the running scene out, and a transition puts its incoming scene in its
    // place. With a transition to B, the first turn ends the transition, the second ends B, and
    // the third finds nothing.
    while (RefPtr<Scene> scene = std::move(state->running)) {
        if (TransitionScene* transition = asTransition(scene)) state->running = transition->getIncomingScene();
        if (scene->isRunning()) scene->onExit();
        scene->cleanup();
    }
    state->next = state->afterTransition = nullptr;
    // Drained while the old state still stands, so objects that reach for the scheduler or
    // dispatcher as they go find the ones they knew.
    AutoreleasePool::drain();
    state = std::make_unique<State>();
}

#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/RefPtr.h"

#include <functional>
#include <memory>

class ActionManager;
class EventDispatcher;
class Renderer;
class Scene;
class Scheduler;
class TransitionScene;
class View;

// Runs the frames and owns what takes part in them. A frame is, in this order: its ticks (timers and per-frame calls,
// then actions), input, a pending scene change, drawing, and the release of autoreleased objects.
//
// One clock moves everything. A frame lasts as long as the real time since the one before, but what that one spent
// working counts for at most one interval, and a frame never lasts more than 0.1 s; so a call that builds for seconds
// swallows no animation. It is cut into equal ticks, of which there is one for each interval on average: what counts
// its frames runs at the same speed on every display.
class Director {
public:
    static Director* sharedInstance();

    // The surface; null before the launch and in a program without one.
    View* getView() const;
    void setView(View* view);
    // In design units; zero without a view, unless set by hand for a program that has none.
    Size getWindowSize() const;
    void setWindowSize(const Size& size);
    Size getVisibleSize() const { return getWindowSize(); }

    // Picture pixels for each design unit.
    float getContentScale() const;
    void setContentScale(float scale);

    // Seconds; 1/60 at first.
    double getFrameInterval() const;
    void setFrameInterval(double seconds);
    // The ticks since the start: times the interval, the running seconds.
    unsigned getTickCount() const;
    // When the running frame began, in seconds of the clock that the frames follow. What is measured between frames,
    // such as a finger's speed, reads its time here.
    double getFrameTime() const;

    // The scene that runs; from the first moment of a change the incoming one, as soon as there is one. Null before the
    // first.
    Scene* getRunningScene() const;
    // The transition under way, or null.
    TransitionScene* getTransition() const;
    void runScene(Scene* scene);
    // Takes effect after the input of this frame. Of several requests in a frame the first wins, and while a transition
    // runs every request but its own waits until it has ended. A null scene is ignored.
    void replaceScene(Scene* scene);
    // Whether a replaced scene is cleaned up. It always is: this director keeps no stack of scenes to come back to.
    bool isReplacedSceneCleanedUp() const { return true; }

    // Stop holds the whole loop, and the first frame after a start has length 0. End is for good.
    void stop();
    void start();
    void end();
    bool isStopped() const;
    bool isEnded() const;

    Scheduler* getScheduler() const;
    ActionManager* getActionManager() const;
    EventDispatcher* getEventDispatcher() const;
    Renderer* getRenderer() const;

    // For the platform: one turn of the loop. A frame that comes too soon after the one before is left out; the answer
    // tells whether there was one.
    bool frame();
    // For programs that step by themselves: every frame lasts this long, whatever the real time. 0 follows the clock.
    void setFixedStep(double seconds);
    // Frames that nobody looks at may leave out the drawing; `draw` makes up for it at any time.
    void setDrawingFrames(bool drawing);
    bool isDrawingFrames() const;
    void draw();
    // The steady clock, in seconds. A test brings its own.
    void setClock(std::function<double()> clock);

    // For tests: lets go of scenes, timers, actions and listeners, back to the state before the first launch.
    void reset();

private:
    Director();
    ~Director();

    struct State;
    std::unique_ptr<State> state;
};

#pragma once

#include "engine/scene/Node.h"

#include <functional>

// The course of a rewarded video, for the dialog or card that offers it.
//
//     video = VideoFlow::attach(this, {.refresh = [this] { updateVideoStatus(); }, .reward = [this] { grantLife(); }});
//     addButton(kWatch, [this] { video->start(); });
//
// From the request for the video until its end the dialog that pays for it is locked, so that the player cannot leave
// it and watch for nothing.
//
// It is an empty child of its owner, and so listens while that is in the scene. Results are acted on 0.1 seconds after
// they arrive. Of all flows in the scene, the one that came last gets the reward.
class VideoFlow : public Node {
public:
    using Step = std::function<void()>;

    // Any may be left out.
    struct Steps {
        // After a video was loaded, refused, failed to show or was dismissed, unless the next four say otherwise.
        Step refresh = {};
        Step loaded = {};
        Step refused = {};
        Step failed = {};
        Step dismissed = {};
        Step loadFailed = {};
        // At once, when the reward is due.
        Step earned = {};
        // Without it the owner is no candidate for the reward.
        Step reward = {};
        float dismissalDelay = kResultDelay;
    };
    // For a step that must not fall back on `refresh`.
    static void nothing() {}

    static VideoFlow* attach(Node* owner, Steps steps);
    explicit VideoFlow(Steps steps) : steps(std::move(steps)) {}

    // Locks and asks for the video; false when that is refused. Where no result comes it unlocks after 5 seconds.
    bool start();
    void unlock();

    void onEnter() override;
    void onExit() override;

private:
    static constexpr float kResultDelay = 0.1f;

    void setLocked(bool value);
    void hear(const char* event, float delay, Step step);
    void orRefresh(const Step& step);
    void end(const Step& step);
    void complete();

    Steps steps;
    bool locked = false;
};

/*
 * Leads a rewarded video from the request to its reward and keeps the surrounding dialog locked
 * meanwhile. attach() wires the ad events to the steps, start() locks and asks for the video, and
 * end() or complete() unlocks and runs the step that fits. The flag `locked` and one tagged timer
 * are the state that these paths share.
 */
#include "ui/words/VideoFlow.h"

#include "app/ads/AdManager.h"
#include "app/ads/AdVideoCallback.h"
#include "engine/base/Tell.h"
#include "ui/dialogs/Dialog.h"
#include "ui/words/Timing.h"

namespace {

constexpr float kLongestLock = 5;
constexpr int kSafetyTag = 1001;

// The flow may belong to a card.
Dialog* dialogAround(Node* node) {
    while (node && !dynamic_cast<Dialog*>(node)) node = node->getParent();
    return static_cast<Dialog*>(node);
}

}

VideoFlow* VideoFlow::attach(Node* owner, Steps steps) {
    auto* flow = makeValue<VideoFlow>(std::move(steps));
    flow->hear(kAdVideoCallbackEventDidCache, kResultDelay, [flow] { flow->orRefresh(flow->steps.loaded); });
    flow->hear(kAdVideoCallbackEventDidCacheFailed, kResultDelay, [flow] { tell(flow->steps.loadFailed); });
    flow->hear(kAdVideoCallbackEventDidShowFailed, kResultDelay, [flow] { flow->end(flow->steps.failed); });
    flow->hear(kAdVideoCallbackEventDidDismiss, flow->steps.dismissalDelay,
               [flow] { flow->end(flow->steps.dismissed); });
    listen(flow, kAdVideoCallbackEventCompleted, [flow] { flow->complete(); });
    owner->addChild(flow);
    return flow;
}

void VideoFlow::hear(const char* event, float delay, Step step) {
    // The step is copied for each event, since the same event may come again.
    listen(this, event, [this, delay, step] { runAfter(this, delay, step); });
}

void VideoFlow::onEnter() {
    Node::onEnter();
    if (steps.reward) AdVideoCallback::addListener(this);
}

void VideoFlow::onExit() {
    unlock();
    AdVideoCallback::removeListener(this);
    Node::onExit();
}

bool VideoFlow::start() {
    setLocked(true);
    if (!AdManager::showAdVideo(true)) {
        unlock();
        orRefresh(steps.refused);
        return false;
    }
    // Set after setLocked(true), which would otherwise stop this very timer.
    runAfter(this, kLongestLock, [this] { unlock(); })->setTag(kSafetyTag);
    return true;
}

void VideoFlow::unlock() { setLocked(false); }

void VideoFlow::setLocked(bool value) {
    // A timer left over from an earlier video would unlock the next one too soon: a video that
    // ends after 2 seconds leaves 3 on it.
    stopActionByTag(kSafetyTag);
    // The dialog hears of changes only, so an unlock after an unlock does not reach it twice.
    if (locked == value) return;
    locked = value;
    if (Dialog* dialog = dialogAround(this)) dialog->lock(value);
}

void VideoFlow::orRefresh(const Step& step) { tell(step ? step : steps.refresh); }

void VideoFlow::end(const Step& step) {
    unlock();
    orRefresh(step);
}

void VideoFlow::complete() {
    // Each flow in the scene with a reward hears of the completed video, but one alone may pay it
    // out.
    if (!AdVideoCallback::isLatestListener(this)) return;
    tell(steps.earned);
    runAfter(this, kResultDelay, [this] {
        unlock();
        tell(steps.reward);
    });
}

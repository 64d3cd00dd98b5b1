#include "ui/words/VideoFlow.h"

#include "app/ads/AdManager.h"
#include "app/ads/AdVideoCallback.h"
#include "engine/base/Tell.h"
#include "ui/words/Timing.h"

namespace {

constexpr float kLongestLock = 5;
constexpr int kSafetyTag = 1001;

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
    listen(this, event, [this, delay, step] { runAfter(this, delay, step); });
}

void VideoFlow::onEnter() {
    Node::onEnter();
    if (steps.reward) AdVideoCallback::addListener(this);
}

void VideoFlow::onExit() {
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
    runAfter(this, kLongestLock, [this] { unlock(); })->setTag(kSafetyTag);
    return true;
}

void VideoFlow::unlock() { setLocked(false); }

void VideoFlow::setLocked(bool value) {
    locked = value;
    stopActionByTag(kSafetyTag);
    tell(steps.lock, value);
}

void VideoFlow::orRefresh(const Step& step) { tell(step ? step : steps.refresh); }

void VideoFlow::end(const Step& step) {
    if (!steps.unlocksLast) unlock();
    orRefresh(step);
    if (steps.unlocksLast) unlock();
}

void VideoFlow::complete() {
    if (!AdVideoCallback::isLatestListener(this)) return;
    tell(steps.earned);
    runAfter(this, kResultDelay, [this] {
        if (steps.unlock == Unlock::Before) unlock();
        tell(steps.reward);
        if (steps.unlock == Unlock::After) unlock();
    });
}

/*
 * Asks time servers one after another for the present time and tells the listeners how it ended.
 * `startUpdate` lines the servers up, `checkNextRequest` asks the one at the back of the list, and
 * `requestServerTimeCompleted` takes the answer or goes on to the next request. A good answer is
 * stored with the moment it came, and from this pair `getServerDate` counts on without asking
 * again. While `updating` is set, further starts are ignored.
 */
#include "framework/core/time/QNDateOnline.h"

#include "BuildSettings.h"
#include "engine/base/Shared.h"
#include "framework/core/QNRandom.h"
#include "framework/core/events/QNEvent.h"
#include "framework/core/json/QNJson.h"
#include "framework/core/json/QNJsonObject.h"
#include "framework/core/time/QNDateBoot.h"
#include "framework/core/time/QNHttpRequest.h"

#include <cmath>
#include <utility>

namespace quarn2d {

namespace {

constexpr const char* kSuccess = "success";
constexpr const char* kFailure = "failure";

// How many of the players ask the first server before the second.
constexpr float kFirstServerShare = 0.7f;

}

QNDateOnline::Moment QNDateOnline::Moment::now() { return {QNDateBoot().getSeconds(), QNDate().getSecondsSince1970()}; }

double QNDateOnline::Moment::secondsAgo() const {
    const Moment present = now();
    const bool hasBootClock = present.bootSeconds >= 0 && bootSeconds >= 0;
    // The boot clock wins because changing the wall clock does not move it: readings of 100 and
    // 160 give 60 seconds even if the wall clock was set back an hour. Both moments need one, as a
    // negative reading means there is none.
    return hasBootClock ? present.bootSeconds - bootSeconds : present.wallSeconds - wallSeconds;
}

QNDateOnline* QNDateOnline::sharedInstance() { return shared<QNDateOnline>(); }

void QNDateOnline::startUpdate(float timeout) {
    if (updating) return;
    requestTimeout = timeout;
    // Listed backwards, since requests take from the back: server 1 goes first and server 4 last.
    // The swap below puts server 2 ahead of server 1 when the random number is 0.7 or more.
    pendingServers = {kTimeServer4, kTimeServer3, kTimeServer2, kTimeServer1};
    if (QNRandom::random0_1() >= kFirstServerShare) std::swap(pendingServers[2], pendingServers[3]);
    updating = checkNextRequest();
}

// False when the list is used up or the request does not start, and either ends the update.
bool QNDateOnline::checkNextRequest() {
    if (pendingServers.empty()) return false;
    auto* request = QNHttpRequest::create(pendingServers.back(), QNHttpRequest::HttpMethod::Get);
    request->setTimeoutInterval(requestTimeout);
    request->completionCallback = [this](QNHttpRequest*, const HttpResponse& response) {
        requestServerTimeCompleted(response);
    };
    // Must be set before the start, since the lateness of the answer is measured from here.
    requested = Moment::now();
    return request->start();
}

void QNDateOnline::requestServerTimeCompleted(const HttpResponse& response) {
    // An answer that has waited for the game to come back from the background is out of date.
    const bool isLate = response.succeeded && requested.secondsAgo() > requestTimeout;
    if (response.succeeded && !isLate && didLoadServerTimeResponse(response.body)) {
        // Still updating, so that a listener cannot start the next update in the middle of this one.
        listeners.postEvent(kSuccess, receivedDate);
        updating = false;
        return;
    }
    // A late answer says nothing against the server, so it stays at the back and is asked again.
    // One that failed or sent no usable time is dropped.
    if (!isLate) pendingServers.pop_back();
    if (checkNextRequest()) return;
    // Cleared before the event, so a failure listener may start a new update from its callback.
    updating = false;
    listeners.postEvent(kFailure);
}

bool QNDateOnline::didLoadServerTimeResponse(const std::string& body) {
    const QNJsonObject* reply = QNJson::parseJson(body, false);
    // A reply that does not parse and a missing member both end up as 0, which the next check
    // turns down.
    double milliseconds = reply ? reply->getDoubleForKey("servertimestamp") : 0;
    if (!std::isfinite(milliseconds) || milliseconds <= 0) return false;
    receivedDate = QNDate::createWithSecondsSince1970(milliseconds / 1000);
    // Taken together with `receivedDate`, as the age of the one is added to the other: a server
    // time of 1000 received 30 seconds ago gives 1030.
    received = Moment::now();
    return true;
}

QNDate* QNDateOnline::getServerDate() const {
    if (!receivedDate) return QNDate::now();
    return QNDate::createWithSinceDate(receivedDate, received.secondsAgo());
}

void QNDateOnline::addSuccessListener(Ref* target, const std::function<void(QNDate*)>& callback) {
    sharedInstance()->listeners.addListener(kSuccess, target, [callback](QNEvent* event) {
        // The cast relies on the success event carrying a `QNDate`, as
        // `requestServerTimeCompleted` posts it.
        if (callback) callback(static_cast<QNDate*>(event->getUserData()));
    });
}

void QNDateOnline::addFailureListener(Ref* target, const std::function<void()>& callback) {
    sharedInstance()->listeners.addListener(kFailure, target, [callback](QNEvent*) {
        if (callback) callback();
    });
}

void QNDateOnline::removeSuccessListenerForTarget(Ref* target) {
    sharedInstance()->listeners.removeListener(kSuccess, target);
}

void QNDateOnline::removeFailureListenerForTarget(Ref* target) {
    sharedInstance()->listeners.removeListener(kFailure, target);
}

void QNDateOnline::removeAllListenersForTarget(Ref* target) { sharedInstance()->listeners.removeListener(target); }

void QNDateOnline::removeAllListeners() { sharedInstance()->listeners.removeAllListeners(); }

}

#pragma once

#include "engine/base/RefVector.h"
#include "framework/core/time/QNDate.h"
#include "framework/core/time/QNDateListener.h"

#include <deque>
#include <string>

struct HttpResponse;

namespace quarn2d {

class QNDateListenerHandler;
class QNHttpRequest;

// The time by a server, which the player cannot change. Once received it goes on by the device's boot clock. What must
// not be cheated asks `isUpdated` first:
//
//     if (!QNDateOnline::isUpdated()) return QNDateOnline::updateServerTime(20);
//
// Listeners added or removed while listeners are being told count from the end of that on.
class QNDateOnline : public Ref {
public:
    static QNDateOnline* sharedInstance();

    // Asks one server after the other, each for so many seconds at most. Ignored while an update runs.
    static void updateServerTime(float timeout) { sharedInstance()->updateServerTimeInternal(timeout); }
    static bool isUpdating() { return sharedInstance()->updating; }
    // Whether a server has ever answered since the start of the game.
    static bool isUpdated() { return sharedInstance()->receivedDate != nullptr; }
    // The device's own time as long as no server has answered.
    static QNDate* serverDate() { return sharedInstance()->serverDateInternal(); }

    // Called at the end of every update, with the time received, until they are removed. Without a target nothing
    // happens.
    static void addSuccessListener(Ref* target, const QNDateListener::SuccessCallback& callback);
    static void addFailureListener(Ref* target, const QNDateListener::FailureCallback& callback);
    static void removeSuccessListenerForTarget(Ref* target);
    static void removeFailureListenerForTarget(Ref* target);
    static void removeAllListenersForTarget(Ref* target);
    static void removeAllListeners() { sharedInstance()->removeAllListernersInternal(); }

private:
    using Listeners = RefVector<QNDateListener>;

    void updateServerTimeInternal(float timeout);
    bool checkNextRequest();
    void tryNextServer();
    void requestServerTimeCompleted(QNHttpRequest* request, const HttpResponse& response);
    bool didLoadServerTimeResponse(const std::string& body);
    QNDate* serverDateInternal() const;

    void notificationDidLoadSuccess(QNDate* date);
    void notificationLoadFailed();
    void addListenerInternal(QNDateListener* listener);
    void removeAllListernersInternal();
    void handleLater(QNDateListenerHandler* handler);
    void checkHandleListeners();

    bool updating = false;
    float requestTimeout = 20;
    // Still to be asked in the running update, the next one first.
    std::deque<std::string> pendingServers;
    RefPtr<QNDate> receivedDate;
    double bootSecondsAtReceipt = 0;
    double wallSecondsAtReceipt = 0;

    // A list rests while its listeners are being told.
    Listeners successListeners;
    Listeners failureListeners;
    bool dispatchingSuccess = false;
    bool dispatchingFailure = false;
    RefVector<QNDateListenerHandler> pendingHandlers;
};

}

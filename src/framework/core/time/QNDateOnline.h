#pragma once

#include "engine/base/RefPtr.h"
#include "framework/core/events/QNEventCenter.h"
#include "framework/core/time/QNDate.h"

#include <functional>
#include <string>
#include <vector>

struct HttpResponse;

namespace quarn2d {

// The time by a server, which the player cannot change. Once received it goes on by the device's boot clock. What must
// not be cheated asks for it first:
//
//     if (!QNDateOnline::isUpdated()) return QNDateOnline::updateServerTime();
class QNDateOnline : public Ref {
public:
    // How many seconds each time server is waited for.
    static constexpr float kUsualTimeout = 20;

    // Asks one server after the other, each for so many seconds at most. Ignored while an update runs.
    static void updateServerTime(float timeout = kUsualTimeout) { sharedInstance()->startUpdate(timeout); }
    static bool isUpdating() { return sharedInstance()->updating; }
    // Whether a server has answered since the start of the game.
    static bool isUpdated() { return sharedInstance()->receivedDate != nullptr; }
    // The device's own time as long as none has.
    static QNDate* serverDate() { return sharedInstance()->getServerDate(); }

    // Called at the end of every update until they are removed. Without a target nothing happens. One that comes while
    // others are being called counts from the end of that on.
    static void addSuccessListener(Ref* target, const std::function<void(QNDate*)>& callback);
    static void addFailureListener(Ref* target, const std::function<void()>& callback);
    static void removeSuccessListenerForTarget(Ref* target);
    static void removeFailureListenerForTarget(Ref* target);
    static void removeAllListenersForTarget(Ref* target);
    static void removeAllListeners();

    static QNDateOnline* sharedInstance();

private:
    // By both of the device's clocks, since not every device has one that counts from its start.
    struct Moment {
        double bootSeconds = 0;
        double wallSeconds = 0;

        static Moment now();
        double secondsAgo() const;
    };

    void startUpdate(float timeout);
    bool checkNextRequest();
    void requestServerTimeCompleted(const HttpResponse& response);
    bool didLoadServerTimeResponse(const std::string& body);
    QNDate* getServerDate() const;

    bool updating = false;
    float requestTimeout = 20;
    // Still to be asked in the running update, the next one last.
    std::vector<std::string> pendingServers;
    RefPtr<QNDate> receivedDate;
    Moment requested;
    Moment received;
    QNEventCenter listeners;
};

}

#pragma once

#include "engine/base/Ref.h"

#include <functional>

namespace quarn2d {

class QNDate;

// Waits for the server time to arrive, or to fail. The target is the owner by which it is found again, and is not
// retained.
class QNDateListener : public Ref {
public:
    using SuccessCallback = std::function<void(QNDate*)>;
    using FailureCallback = std::function<void()>;

    static QNDateListener* create(Ref* target, const SuccessCallback& callback);
    static QNDateListener* create(Ref* target, const FailureCallback& callback);
    QNDateListener(Ref* target, SuccessCallback callback);
    QNDateListener(Ref* target, FailureCallback callback);

    Ref* getTarget() const { return target; }
    bool isSuccess() const { return success; }
    // Each does nothing on a listener of the other kind.
    void successCallback(QNDate* date) const;
    void failureCallback() const;

private:
    Ref* target;
    SuccessCallback onSuccess;
    FailureCallback onFailure;
    bool success;
};

}

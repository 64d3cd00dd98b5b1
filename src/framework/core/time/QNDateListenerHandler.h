#pragma once

#include "engine/base/RefPtr.h"
#include "framework/core/time/QNDateListener.h"

namespace quarn2d {

// A change of the server time's listeners that waits until nobody is being told.
class QNDateListenerHandler : public Ref {
public:
    // To remove all without a target removes every listener.
    enum class HandleAction { Add = 0, RemoveSuccess = 1, RemoveFailure = 2, RemoveAll = 3 };

    static QNDateListenerHandler* create(HandleAction action, QNDateListener* listener) {
        return makeValue<QNDateListenerHandler>(action, listener, nullptr);
    }
    static QNDateListenerHandler* create(HandleAction action, Ref* target) {
        return makeValue<QNDateListenerHandler>(action, nullptr, target);
    }
    QNDateListenerHandler(HandleAction action, QNDateListener* listener, Ref* target)
        : listener(listener), target(target), action(action) {}

    QNDateListener* getListener() const { return listener; }
    Ref* getTarget() const { return target; }
    HandleAction getAction() const { return action; }

private:
    RefPtr<QNDateListener> listener;
    RefPtr<Ref> target;
    HandleAction action;
};

}

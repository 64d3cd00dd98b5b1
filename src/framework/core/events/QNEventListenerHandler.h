#pragma once

#include "engine/base/RefPtr.h"
#include "framework/core/events/QNEventListener.h"

#include <string>

namespace quarn2d {

// A change of the listeners that waits for the end of the running dispatch.
class QNEventListenerHandler : public Ref {
public:
    enum class HandleAction { Add = 0, Remove = 1 };

    // What to remove: the target's listeners of that name, or of every name without one; without a target everybody's.
    QNEventListenerHandler(HandleAction action, const std::string& name, Ref* target,
                           const QNEventListener::Callback& callback = nullptr);

    QNEventListener* getListener() const { return listener; }
    HandleAction getAction() const { return action; }

private:
    HandleAction action;
    RefPtr<QNEventListener> listener;
};

}

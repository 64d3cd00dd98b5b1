#pragma once

#include "engine/base/RefPtr.h"
#include "framework/core/events/QNEventListener.h"

#include <string>

namespace quarn2d {

// A change of the listeners that waits for the end of the running dispatch.
class QNEventListenerHandler : public Ref {
public:
    enum class HandleAction { Add = 0, Remove = 1 };

    // To remove, name the event, or none for all of them; without a target every listener goes.
    QNEventListenerHandler(HandleAction action, const std::string& name, Ref* target,
                           const QNEventListener::Callback& callback = nullptr);

    // Null to remove every listener.
    QNEventListener* getListener() const { return listener; }
    HandleAction getAction() const { return action; }

private:
    HandleAction action;
    RefPtr<QNEventListener> listener;
    // A listener whose removal waits may still be called until then, so its target has to live as long.
    RefPtr<Ref> keptTarget;
};

}

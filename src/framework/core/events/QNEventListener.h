#pragma once

#include "engine/base/Ref.h"

#include <atomic>
#include <functional>
#include <string>
#include <utility>

namespace quarn2d {

class QNEvent;

// One registration with the event centre. The target is the owner by which it is found again, and is not retained.
class QNEventListener : public Ref {
public:
    using Callback = std::function<void(QNEvent*)>;

    static QNEventListener* create(const std::string& name, Ref* target, const Callback& callback) {
        return makeValue<QNEventListener>(name, target, callback);
    }
    QNEventListener(std::string name, Ref* target, Callback callback)
        : eventName(std::move(name)), target(target), function(std::move(callback)) {}

    const std::string& getEventName() const { return eventName; }
    Ref* getTarget() const { return target; }
    void callback(QNEvent* event) const {
        if (function && !silenced) function(event);
    }
    // From the moment its removal is asked for: the target may be gone before that is carried out.
    void silence() { silenced = true; }

private:
    std::string eventName;
    Ref* target = nullptr;
    Callback function;
    std::atomic<bool> silenced = false;
};

}

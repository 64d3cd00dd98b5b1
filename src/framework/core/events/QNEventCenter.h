#pragma once

#include "engine/base/RefVector.h"
#include "framework/core/events/QNEventListenerHandler.h"

#include <functional>
#include <map>
#include <mutex>
#include <string>
#include <string_view>
#include <type_traits>

namespace quarn2d {

// The channel through which parts of the game tell each other what has happened, without knowing each other. A node
// listens from when it enters the scene until it leaves:
//
//     QNEventCenter::sharedInstance()->addListener(kEventCoinsChanged, this, &CoinBar::coinsChanged);
//     QNEventCenter::sharedInstance()->removeListener(this);
//
// Listeners may add, remove and post while an event is being delivered: one that is removed is not called any more,
// and one that is added listens from the end of the outermost delivery on.
class QNEventCenter : public Ref {
public:
    static QNEventCenter* sharedInstance();

    // A target may listen to a name several times. Without a target or a name nothing happens.
    void addListener(const std::string& name, Ref* target, const QNEventListener::Callback& callback);
    template <class T>
    void addListener(const std::string& name, std::type_identity_t<T>* target, void (T::*callback)(QNEvent*)) {
        addListener(name, target, QNEventListener::Callback(std::bind_front(callback, target)));
    }
    // Without a name, the target's listeners of every name.
    void removeListener(const std::string& name, Ref* target);
    void removeListener(Ref* target) { removeListener(std::string(), target); }
    void removeAllListeners();

    // Calls the listeners of the name at once, in the order in which they were added.
    void postEvent(std::string_view name, Ref* object = nullptr);
    void postEvent(QNEvent* event);

private:
    using Listeners = RefVector<QNEventListener>;

    // The listeners of the name, which rest until `deliver` has called them; null when there are none.
    const Listeners* beginDispatch(std::string_view name);
    void deliver(const Listeners& heard, RefPtr<QNEvent> event);

    // Every change goes through here, and is made at once when no event is being delivered.
    void addListenerHandler(QNEventListenerHandler* handler);
    void silence(const std::string& name, const Ref* target);
    void checkHandleListeners();
    void forceAddListener(QNEventListener* listener);
    void forceRemoveListenerForTarget(const std::string& name, const Ref* target, Listeners& removed);

    std::mutex listenerMutex;
    // A name stands here only while it has listeners.
    std::map<std::string, Listeners, std::less<>> listeners;
    // How many deliveries are under way, one inside the other or on several threads.
    int dispatching = 0;
    RefVector<QNEventListenerHandler> pending;
};

}

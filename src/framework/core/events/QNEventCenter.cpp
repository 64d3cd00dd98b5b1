#include "framework/core/events/QNEventCenter.h"

#include "engine/base/Shared.h"
#include "framework/core/events/QNEvent.h"

#include <iterator>
#include <utility>

namespace quarn2d {

using HandleAction = QNEventListenerHandler::HandleAction;

QNEventCenter* QNEventCenter::sharedInstance() { return shared<QNEventCenter>(); }

void QNEventCenter::addListener(const std::string& name, Ref* target, const QNEventListener::Callback& callback) {
    if (!target || name.empty()) return;
    addListenerHandler(makeRef<QNEventListenerHandler>(HandleAction::Add, name, target, callback));
}

void QNEventCenter::removeListener(const std::string& name, Ref* target) {
    if (target) addListenerHandler(makeRef<QNEventListenerHandler>(HandleAction::Remove, name, target));
}

void QNEventCenter::removeAllListeners() {
    addListenerHandler(makeRef<QNEventListenerHandler>(HandleAction::Remove, std::string(), nullptr));
}

void QNEventCenter::postEvent(std::string_view name, Ref* object) {
    if (const Listeners* heard = beginDispatch(name)) {
        deliver(*heard, makeRef<QNEvent>(std::string(name), object));
    }
}

void QNEventCenter::postEvent(QNEvent* event) {
    if (!event) return;
    if (const Listeners* heard = beginDispatch(event->getName())) deliver(*heard, event);
}

const QNEventCenter::Listeners* QNEventCenter::beginDispatch(std::string_view name) {
    std::lock_guard guard(listenerMutex);
    auto found = listeners.find(name);
    if (found == listeners.end()) return nullptr;
    ++dispatching;
    return &found->second;
}

void QNEventCenter::deliver(const Listeners& heard, RefPtr<QNEvent> event) {
    for (QNEventListener* listener : heard) listener->callback(event);
    {
        std::lock_guard guard(listenerMutex);
        --dispatching;
    }
    checkHandleListeners();
}

void QNEventCenter::addListenerHandler(QNEventListenerHandler* handler) {
    {
        std::lock_guard guard(listenerMutex);
        pending.append(handler);
        if (dispatching > 0 && handler->getAction() == HandleAction::Remove) {
            silence(handler->getListener()->getEventName(), handler->getListener()->getTarget());
        }
    }
    checkHandleListeners();
}

void QNEventCenter::silence(const std::string& name, const Ref* target) {
    for (const auto& [heard, list] : listeners) {
        if (!name.empty() && name != heard) continue;
        for (QNEventListener* listener : list) {
            if (!target || listener->getTarget() == target) listener->silence();
        }
    }
}

void QNEventCenter::checkHandleListeners() {
    // Let go of after the lock: what the listeners hold may come back here from its destructor.
    RefVector<QNEventListenerHandler> handlers;
    Listeners removed;

    std::lock_guard guard(listenerMutex);
    if (dispatching > 0) return;
    std::swap(handlers, pending);
    for (const QNEventListenerHandler* handler : handlers) {
        QNEventListener* listener = handler->getListener();
        if (handler->getAction() == HandleAction::Add) {
            forceAddListener(listener);
        } else {
            forceRemoveListenerForTarget(listener->getEventName(), listener->getTarget(), removed);
        }
    }
}

void QNEventCenter::forceAddListener(QNEventListener* listener) {
    listeners[listener->getEventName()].append(listener);
}

void QNEventCenter::forceRemoveListenerForTarget(const std::string& name, const Ref* target, Listeners& removed) {
    for (auto entry = listeners.begin(); entry != listeners.end();) {
        Listeners& list = entry->second;
        for (std::size_t i = 0; i < list.size() && (name.empty() || name == entry->first);) {
            if (target && list[i]->getTarget() != target) {
                ++i;
            } else {
                removed.append(list[i]);
                list.removeAt(i);
            }
        }
        entry = list.empty() ? listeners.erase(entry) : std::next(entry);
    }
}

}

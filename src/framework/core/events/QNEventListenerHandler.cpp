#include "framework/core/events/QNEventListenerHandler.h"

namespace quarn2d {

QNEventListenerHandler::QNEventListenerHandler(HandleAction action, const std::string& name, Ref* target,
                                               const QNEventListener::Callback& callback)
    : action(action), listener(makeRef<QNEventListener>(name, target, callback)) {
    // One that is being destroyed cannot be kept any more.
    if (action == HandleAction::Remove && target && !target->isBeingDestroyed()) keptTarget = target;
}

}

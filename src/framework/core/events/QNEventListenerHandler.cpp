#include "framework/core/events/QNEventListenerHandler.h"

namespace quarn2d {

QNEventListenerHandler::QNEventListenerHandler(HandleAction action, const std::string& name, Ref* target,
                                               const QNEventListener::Callback& callback)
    : action(action), listener(makeRef<QNEventListener>(name, target, callback)) {}

}

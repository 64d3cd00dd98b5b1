/*
 * Asks Java for the player's group on each call, without storing the answer in the shared
 * instance.
 */
#include "app/phone/InAppEvent.h"

#include "engine/base/Shared.h"
#include "engine/java/Java.h"

UserGroup InAppEvent::getUserGroup() { return UserGroup{Java::call<int>("Game/InAppEvent", "getUserGroup", "()I")}; }

InAppEvent* InAppEvent::sharedInstance() { return shared<InAppEvent>(); }

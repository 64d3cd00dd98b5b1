#pragma once

#include "app/phone/UserGroup.h"
#include "engine/base/Ref.h"

#include <string>

// The promotion in the store through which the player came, and the group that it puts them in.
class InAppEvent : public Ref {
public:
    static constexpr const char* kEventKeyNewEvent = "InAppEventNewEvent";

    // Asks the Java layer.
    static UserGroup getUserGroup();

    static InAppEvent* sharedInstance();

    void setUserGroup(UserGroup group) { userGroup = group; }
    const std::string& getEventName() const { return eventName; }
    void setEventName(const std::string& name) { eventName = name; }

private:
    UserGroup userGroup = UserGroup::Ordinary;
    std::string eventName;
};

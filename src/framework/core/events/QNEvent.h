#pragma once

#include "engine/base/RefPtr.h"

#include <string>
#include <utility>

namespace quarn2d {

// What the event centre hands to the listeners: a name and, with some events, an object.
class QNEvent : public Ref {
public:
    static QNEvent* create(const std::string& name, Ref* object = nullptr) { return makeValue<QNEvent>(name, object); }
    explicit QNEvent(std::string name, Ref* object = nullptr) : name(std::move(name)), userData(object) {}

    const std::string& getName() const { return name; }
    Ref* getUserData() const { return userData; }

    // Every listener is called. Where only one may act, it sets this, and those after it look at it first.
    bool isHandled() const { return handled; }
    void setIsHandled(bool value) { handled = value; }

private:
    std::string name;
    RefPtr<Ref> userData;
    bool handled = false;
};

}

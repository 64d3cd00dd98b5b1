/*
 * Holds the text of a short system message and passes itself to the Java-backed helper when shown.
 * Unlike an alert, it has no buttons and no callback.
 */
#pragma once

#include "engine/base/Ref.h"

#include <string>
#include <utility>

namespace quarn2d {

// A line of the system that disappears by itself.
class QNSystemMessage : public Ref {
public:
    static QNSystemMessage* create(const std::string& message) { return makeValue<QNSystemMessage>(message); }
    QNSystemMessage() = default;
    explicit QNSystemMessage(std::string message) : message(std::move(message)) {}

    const std::string& getMessage() const { return message; }
    void show();

private:
    std::string message;
};

}

/*
 * Wraps each text in a QNString and leaves the choice to the base, which prefers the one for the
 * device's class to the one set last. Nothing is scaled.
 */
#pragma once

#include "engine/base/RefPtr.h"
#include "framework/core/QNString.h"
#include "framework/presentation/layout/QNDefValue.h"

#include <string>

namespace quarn2d {

// A text that differs by definition class.
class QNDefString : public QNDefValue<QNDefString, RefPtr<QNString>> {
public:
    static std::string createStringValue(const std::string& text, QNDefinitionType definition) {
        return QNDefString(text, definition).getString()->getString();
    }

    QNDefString() = default;
    QNDefString(const std::string& text, QNDefinitionType definition) { setString(text, definition); }

    void setString(const std::string& text, QNDefinitionType definition) { set(QNString::create(text), definition); }

    // Never null.
    QNString* getString() const {
        // Null when no text was given, as the base then hands out its default value.
        QNString* text = get("WARNING: QNDefString can't find string for this definition!");
        return text ? text : QNString::create();
    }
};

}

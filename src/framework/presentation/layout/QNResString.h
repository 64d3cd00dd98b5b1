/*
 * Passes texts to the base unscaled, where only the shape of their screen matters. R720x1280 and
 * R1080x1920 have the same shape, so of two texts given for them the later one counts.
 */
#pragma once

#include "engine/base/RefPtr.h"
#include "framework/core/QNString.h"
#include "framework/presentation/layout/QNResValue.h"

#include <string>

namespace quarn2d {

// A text that differs by the shape of the screen.
class QNResString : public QNResValue<QNResString, RefPtr<QNString>> {
public:
    static std::string createStringValue(const std::string& text, QNResolutionType type) {
        return QNResString(text, type).getString()->getString();
    }

    QNResString() = default;
    QNResString(const std::string& text, QNResolutionType type) { setString(text, type); }

    void setString(const std::string& text, QNResolutionType type) { set(QNString::create(text), type); }

    // Never null.
    QNString* getString() const {
        // Null when no text was given, as the base then hands out its default value.
        QNString* text = get("WARNING: QNResString can't find string for this resolution!");
        return text ? text : QNString::create();
    }
};

}

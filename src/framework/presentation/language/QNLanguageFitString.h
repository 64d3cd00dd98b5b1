#pragma once

#include "engine/base/RefPtr.h"
#include "framework/core/QNString.h"
#include "framework/presentation/language/QNLanguageFitValue.h"

#include <string>

namespace quarn2d {

// A text that differs by language, beside those in the text tables.
class QNLanguageFitString : public QNLanguageFitValue<QNLanguageFitString, RefPtr<QNString>> {
public:
    QNLanguageFitString() = default;
    QNLanguageFitString(const std::string& text, QNLanguageType language) { setString(text, language); }

    void setString(const std::string& text, QNLanguageType language) { set(QNString::create(text), language); }

    // Null when there is none for the language, nor in English.
    QNString* getString() const { return get(); }
};

}

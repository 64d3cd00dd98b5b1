#pragma once

#include "framework/core/QNNumber.h"
#include "framework/presentation/language/QNLanguageFitValue.h"

namespace quarn2d {

// A number that differs by language, such as a font size that shrinks for long words:
//
//     QNLanguageFitNumber size(28.0f, QNLanguageType::English);
//     size.setNumber(24.0f, QNLanguageType::Russian);
//     label->setFontSize(size.floatValue());
class QNLanguageFitNumber : public QNLanguageFitValue<QNLanguageFitNumber, QNNumber> {
public:
    QNLanguageFitNumber() = default;
    template <class Number> QNLanguageFitNumber(Number value, QNLanguageType language) { setNumber(value, language); }

    template <class Number> void setNumber(Number value, QNLanguageType language) { set(QNNumber(value), language); }

    int intValue() const { return get().intValue(); }
    float floatValue() const { return get().floatValue(); }
    double doubleValue() const { return get().doubleValue(); }
    bool boolValue() const { return get().boolValue(); }
};

}

/*
 * Chooses a number by current language or screen shape, anew at each call.
 */
#include "ui/words/Fit.h"

#include "framework/presentation/language/QNLanguageManager.h"
#include "ui/words/Placing.h"

bool speaks(Languages languages) { return languages.contains(quarn2d::QNLanguageManager::currentGameLanguage()); }

float Fit::get() const {
    // Read from the back, so a later exception wins over an earlier one.
    for (int i = count - 1; i >= 0; i--) {
        if (speaks(exceptions[i].languages)) return exceptions[i].value;
    }
    return usual;
}

float fitted(const Fit& length) { return fitted(length.get()); }

float byShape(std::initializer_list<ShapeLength> lengths) {
    quarn2d::QNResNumber number;
    for (const auto& [shape, length] : lengths) number.setNumber(length, shape);
    // Back in layout units, so that callers can fit it like other lengths.
    return unfitted(number.floatValue());
}

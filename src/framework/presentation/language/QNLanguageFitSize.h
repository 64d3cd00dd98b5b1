/*
 * Lets a layout write down one size for each language and read back the one that fits the game.
 */
#pragma once

#include "engine/base/Geometry.h"
#include "framework/presentation/language/QNLanguageFitValue.h"

namespace quarn2d {

// A size that differs by language.
class QNLanguageFitSize : public QNLanguageFitValue<QNLanguageFitSize, Size> {
public:
    QNLanguageFitSize() = default;
    QNLanguageFitSize(const Size& size, QNLanguageType language) { setSize(size, language); }

    // In an English game the English size is both the exact value and the fallback.
    void setSize(const Size& size, QNLanguageType language) { set(size, language); }
    const Size& getSize() const { return get(); }
};

}

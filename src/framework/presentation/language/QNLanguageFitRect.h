/*
 * Lets a layout write down one rectangle for each language and read back the one that fits the
 * game.
 */
#pragma once

#include "engine/base/Geometry.h"
#include "framework/presentation/language/QNLanguageFitValue.h"

namespace quarn2d {

// A rectangle that differs by language.
class QNLanguageFitRect : public QNLanguageFitValue<QNLanguageFitRect, Rect> {
public:
    QNLanguageFitRect() = default;
    QNLanguageFitRect(const Rect& rect, QNLanguageType language) { setRect(rect, language); }

    // In a French game a German rectangle is dropped.
    void setRect(const Rect& rect, QNLanguageType language) { set(rect, language); }
    const Rect& getRect() const { return get(); }
};

}

/*
 * Lets a layout write down one point for each language, whole or as x and y, and read back the one
 * that fits the game.
 */
#pragma once

#include "engine/base/Geometry.h"
#include "framework/presentation/language/QNLanguageFitValue.h"

namespace quarn2d {

// A point that differs by language.
class QNLanguageFitVec2 : public QNLanguageFitValue<QNLanguageFitVec2, Vec2> {
public:
    QNLanguageFitVec2() = default;
    // Counts as one call of setVec2; points for further languages are added by further calls.
    QNLanguageFitVec2(const Vec2& point, QNLanguageType language) { setVec2(point, language); }
    QNLanguageFitVec2(float x, float y, QNLanguageType language) { setVec2(x, y, language); }

    void setVec2(const Vec2& point, QNLanguageType language) { set(point, language); }
    void setVec2(float x, float y, QNLanguageType language) { set(Vec2(x, y), language); }
    // Another name for setVec2: both fill the same value.
    void setPoint(const Vec2& point, QNLanguageType language) { set(point, language); }
    void setPoint(float x, float y, QNLanguageType language) { set(Vec2(x, y), language); }

    const Vec2& getVec2() const { return get(); }
    const Vec2& getPoint() const { return get(); }
};

}

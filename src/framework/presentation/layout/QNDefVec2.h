/*
 * Turns points into design units as they are set, whether they come from code or from the texts of
 * a configuration, so that reading only has to pick one. The methods named after Point are second
 * names for those named after Vec2.
 */
#pragma once

#include "engine/base/Geometry.h"
#include "framework/core/QNDictionary.h"
#include "framework/presentation/layout/QNDefValue.h"

namespace quarn2d {

// A point given in the pixels of one or more definition classes, which reads in design units.
class QNDefVec2 : public QNDefValue<QNDefVec2, Vec2> {
public:
    static Vec2 createVec2Value(const Vec2& point, QNDefinitionType definition) {
        return QNDefVec2(point, definition).getVec2();
    }

    QNDefVec2() = default;
    QNDefVec2(const Vec2& point, QNDefinitionType definition) { setVec2(point, definition); }
    // Reads texts of the form {x,y}.
    explicit QNDefVec2(const QNDictionary* dictionary) {
        // The classes come from low to high, so without one for the device the highest class given
        // is set last and counts.
        forEachDefinition(dictionary, [&](const char* key, QNDefinitionType definition) {
            const QNString* text = dictionary->tryToGetStringValue(key);
            // If the look-up yields no text, an empty one is parsed, so the class still gets a
            // point.
            setVec2(pointFromText(text ? text->getString() : ""), definition);
        });
    }

    // {540,270} for D1080P is divided by 2.25 and kept as {240,120}.
    void setVec2(const Vec2& point, QNDefinitionType definition) {
        set(point / QNResolutionManager::getFitContentScale(definition), definition);
    }
    void setVec2(float x, float y, QNDefinitionType definition) { setVec2(Vec2(x, y), definition); }
    void setPoint(const Vec2& point, QNDefinitionType definition) { setVec2(point, definition); }

    const Vec2& getVec2() const { return get("WARNING: QNDefVec2 can't find point for this definition!"); }
    const Vec2& getPoint() const { return getVec2(); }
};

}

#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/Ref.h"
#include "framework/presentation/layout/QNDefinitionType.h"
#include "framework/presentation/layout/QNResolutionType.h"

#include <string>
#include <vector>

namespace quarn2d {

// One resolution type as an object, and what is known of each type. A number that is no type counts as 480x854 without
// a definition.
class QNResolution : public Ref {
public:
    static float getPortraitWidth(QNResolutionType type);
    static float getPortraitWidth(QNDefinitionType definition);
    static float getPortraitHeight(QNResolutionType type);
    // Turned with the device, unless only portrait is asked for.
    static Size getSize(QNResolutionType type, bool portraitOnly);
    // Such as "1080x1920".
    static std::string getDescription(QNResolutionType type);
    static QNDefinitionType getDefinition(QNResolutionType type);
    // The types of a definition, from the widest shape to the tallest.
    static std::vector<QNResolutionType> getResolutions(QNDefinitionType definition);

    static QNResolution* create(QNResolutionType type) { return makeValue<QNResolution>(type); }
    explicit QNResolution(QNResolutionType type) : resolutionType(type) {}

    QNResolutionType getResolutionType() const { return resolutionType; }
    void setResolutionType(QNResolutionType type) { resolutionType = type; }
    QNResolution& operator=(QNResolutionType type);
    // No resolution changes nothing.
    QNResolution& operator=(const QNResolution* other);

    bool isEqual(QNResolutionType type) const { return resolutionType == type; }
    bool isEqual(const QNResolution& other) const { return isEqual(other.resolutionType); }
    bool isEqual(const QNResolution* other) const { return other && isEqual(*other); }
    bool operator==(QNResolutionType type) const { return isEqual(type); }
    bool operator==(const QNResolution& other) const { return isEqual(other); }
    bool operator==(const QNResolution* other) const { return isEqual(other); }

    // Turned with the device.
    float getResolutionWidth() const { return getResolutionSize().width; }
    float getResolutionHeight() const { return getResolutionSize().height; }
    Size getResolutionSize() const { return getSize(resolutionType, false); }
    std::string getDescription() const { return getDescription(resolutionType); }

private:
    QNResolutionType resolutionType;
};

}

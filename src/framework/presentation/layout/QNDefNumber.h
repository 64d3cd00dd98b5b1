#pragma once

#include "engine/base/Ref.h"
#include "framework/core/QNNumber.h"
#include "framework/presentation/layout/QNDefinitionType.h"

#include <array>
#include <optional>
#include <utility>

namespace quarn2d {

class QNDictionary;

// A number given for one or more definition classes, in their pixels. It reads in design units or in pixels of the
// device: the number of its own class, or else that of the highest class given.
class QNDefNumber : public Ref {
public:
    // Takes what the constructors take.
    template <class... Args> static QNDefNumber* create(Args&&... args) {
        return makeValue<QNDefNumber>(std::forward<Args>(args)...);
    }
    static int createIntValue(int value, QNDefinitionType definition);
    static float createFloatValue(float value, QNDefinitionType definition);
    static double createDoubleValue(double value, QNDefinitionType definition);
    static bool createBoolValue(bool value, QNDefinitionType definition);

    QNDefNumber() = default;
    template <class Number> QNDefNumber(Number value, QNDefinitionType definition) { setNumber(value, definition); }
    // Reads the numbers under "D480P" to "D1620P".
    explicit QNDefNumber(const QNDictionary* dictionary);

    void setNumber(int value, QNDefinitionType definition) { set(QNNumber(value), definition); }
    void setNumber(float value, QNDefinitionType definition) { set(QNNumber(value), definition); }
    void setNumber(double value, QNDefinitionType definition) { set(QNNumber(value), definition); }
    void setNumber(bool value, QNDefinitionType definition) { set(QNNumber(value), definition); }
    void clear() { numbers = {}; }

    int intValue() const { return static_cast<int>(floatValue()); }
    float floatValue() const;
    double doubleValue() const;
    // Not scaled.
    bool boolValue() const;
    int intValueInPixel() const { return static_cast<int>(doubleValueInPixel()); }
    float floatValueInPixel() const;
    double doubleValueInPixel() const;

private:
    void set(const QNNumber& number, QNDefinitionType definition);
    // The class whose number counts on this device, or none.
    QNDefinitionType chosenDefinition() const;
    template <class T> T inPixelsOf(QNDefinitionType definition) const;

    // By definition class.
    std::array<std::optional<QNNumber>, D1620P + 1> numbers;
};

}

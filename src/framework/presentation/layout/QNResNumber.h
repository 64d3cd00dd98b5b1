/*
 * Holds numbers that were converted to design units when they were set, and reads the chosen one
 * as an int, float, double or bool. The setters pass the screen's type on to the base, which
 * compares its shape with the device's, and the readers share one private method that warns when
 * nothing was given.
 */
#pragma once

#include "framework/core/QNNumber.h"
#include "framework/presentation/layout/QNResValue.h"

namespace quarn2d {

// A length given in the pixels of the screen it was drawn for, which reads in design units on any device:
//
//     label->setPositionY(QNResNumber(90, R1080x1920).floatValue());
class QNResNumber : public QNResValue<QNResNumber, QNNumber> {
public:
    static int createIntValue(int value, QNResolutionType type) { return QNResNumber(value, type).intValue(); }
    static float createFloatValue(float value, QNResolutionType type) { return QNResNumber(value, type).floatValue(); }
    static double createDoubleValue(double value, QNResolutionType type) {
        return QNResNumber(value, type).doubleValue();
    }
    static bool createBoolValue(bool value, QNResolutionType type) { return QNResNumber(value, type).boolValue(); }

    QNResNumber() = default;
    // The argument's own type picks the setter: 90 is scaled as a float, while true is stored as
    // it is.
    template <class Number> QNResNumber(Number value, QNResolutionType type) { setNumber(value, type); }

    // Scaled as a float so that the division keeps its fraction: 100 for R1080x1920 is stored as
    // 44.4, not 44.
    void setNumber(int value, QNResolutionType type) { setNumber(static_cast<float>(value), type); }
    void setNumber(float value, QNResolutionType type);
    void setNumber(double value, QNResolutionType type);
    // Not scaled.
    void setNumber(bool value, QNResolutionType type);

    int intValue() const { return number().intValue(); }
    float floatValue() const { return number().floatValue(); }
    double doubleValue() const { return number().doubleValue(); }
    bool boolValue() const { return number().boolValue(); }

private:
    const QNNumber& number() const { return get("WARNING: QNResNumber can't find number for this resolution!"); }
};

}

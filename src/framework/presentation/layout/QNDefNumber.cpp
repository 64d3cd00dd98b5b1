/*
 * Keeps the numbers as they are given, one slot for each definition class, and picks and converts
 * one only when it is read. The readings share chosenDefinition for the slot, and the numeric ones
 * then scale by the ratio of the portrait widths. Since nothing is decided on setting, the order
 * in which numbers are set doesn't matter.
 */
#include "framework/presentation/layout/QNDefNumber.h"

#include "engine/app/Log.h"
#include "framework/presentation/layout/QNDefValue.h"

namespace quarn2d {

// The result is scaled as a float and then cut: 100 for D1080P is 44.4 design units and returns
// 44.
int QNDefNumber::createIntValue(int value, QNDefinitionType definition) {
    return QNDefNumber(value, definition).intValue();
}

float QNDefNumber::createFloatValue(float value, QNDefinitionType definition) {
    return QNDefNumber(value, definition).floatValue();
}

double QNDefNumber::createDoubleValue(double value, QNDefinitionType definition) {
    return QNDefNumber(value, definition).doubleValue();
}

bool QNDefNumber::createBoolValue(bool value, QNDefinitionType definition) {
    return QNDefNumber(value, definition).boolValue();
}

QNDefNumber::QNDefNumber(const QNDictionary* dictionary) {
    forEachDefinition(dictionary, [&](const char* key, QNDefinitionType definition) {
        setNumber(dictionary->tryToGetFloatValue(key), definition);
    });
}

void QNDefNumber::set(const QNNumber& number, QNDefinitionType definition) {
    // Other definitions are dropped, which also keeps the index inside the array and the slot of
    // DNone empty.
    if (definition >= D480P && definition <= D1620P) numbers[definition] = number;
}

QNDefinitionType QNDefNumber::chosenDefinition() const {
    // If the device's class is DNone, its empty slot is passed over and the highest class given is
    // taken.
    for (QNDefinitionType definition :
         {QNResolutionManager::sharedInstance()->getDefinition(), D1620P, D1080P, D720P, D480P}) {
        if (numbers[definition]) return definition;
    }
    logLine("WARNING: QNDefNumber can't find number for this definition!");
    return DNone;
}

template <class T> T QNDefNumber::inPixelsOf(QNDefinitionType definition) const {
    QNDefinitionType chosen = chosenDefinition();
    if (chosen == DNone) return 0;
    T number = numbers[chosen]->as<T>();
    if (chosen == definition) return number;
    // A 90 given only for D1080P reads as 90 * 480 / 1080 = 40 design units, and as 60 pixels on a
    // D720P device.
    return number * QNResolution::getPortraitWidth(definition) / QNResolution::getPortraitWidth(chosen);
}

// A class of 480 pixels has one for each design unit.
float QNDefNumber::floatValue() const { return inPixelsOf<float>(D480P); }
double QNDefNumber::doubleValue() const { return inPixelsOf<double>(D480P); }

float QNDefNumber::floatValueInPixel() const {
    return inPixelsOf<float>(QNResolutionManager::sharedInstance()->getDefinition());
}

double QNDefNumber::doubleValueInPixel() const {
    return inPixelsOf<double>(QNResolutionManager::sharedInstance()->getDefinition());
}

bool QNDefNumber::boolValue() const {
    QNDefinitionType chosen = chosenDefinition();
    return chosen != DNone && numbers[chosen]->boolValue();
}

}

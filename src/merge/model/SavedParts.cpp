/*
 * Scales each coordinate by 100 and cuts off the rest, so 12.345 is written as 1234 and comes back
 * as 12.34.
 */
#include "merge/model/SavedParts.h"

#include "engine/base/Truncate.h"

namespace {

constexpr float kHundredths = 100;

void describeCoordinate(SavedFields& fields, std::string_view key, float& coordinate) {
    int saved = truncated<int>(coordinate * kHundredths);
    fields.field(key, saved);
    if (fields.isReading()) coordinate = saved / kHundredths;
}

}

void describePosition(SavedFields& fields, std::string_view keyX, std::string_view keyY, Vec2& position) {
    describeCoordinate(fields, keyX, position.x);
    describeCoordinate(fields, keyY, position.y);
}

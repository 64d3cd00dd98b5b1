/*
 * Collects one scale per screen definition, 1 unless the record names another, and reads out the
 * one that applies on this device.
 */
#include "rooms/model/config/DefScale.h"

#include "framework/presentation/layout/QNDefNumber.h"
#include "framework/presentation/layout/QNDefValue.h"

using namespace quarn2d;

float readDefScale(ConfigRecord item, std::string_view key) {
    QNDefNumber scale(1.0f, D1620P);
    if (item) {
        for (QNDefinitionType definition : {D1080P, D720P, D480P}) scale.setNumber(1.0f, definition);
    }
    // Overrides come after the defaults, so a definition that the record leaves out keeps its 1.
    ConfigRecord given = item.record(key);
    forEachDefinition(given.getDictionary(), [&](const char* name, QNDefinitionType definition) {
        scale.setNumber(given.number(name, 1), definition);
    });
    return scale.floatValueInPixel();
}

/*
 * Cuts the text at underscores and the position at its comma; scale and duration fall back to 1.
 */
#include "rooms/model/config/SlotMapDisplayCfg.h"

#include "data/config/TextParts.h"

SlotMapDisplayCfg::SlotMapDisplayCfg(const std::string& text) {
    TextParts parts(text, "_");
    toPosition = TextParts(parts[0], ",").vec2();
    toScale = parts.floatAt(1, 1);
    duration = parts.floatAt(2, 1);
}

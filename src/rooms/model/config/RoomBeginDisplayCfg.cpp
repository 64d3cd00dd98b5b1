/*
 * Splits the text at underscores into eight parts and the two positions again at commas; both
 * scales and the duration have 1 as their fallback.
 */
#include "rooms/model/config/RoomBeginDisplayCfg.h"

#include "data/config/TextParts.h"

RoomBeginDisplayCfg::RoomBeginDisplayCfg(const std::string& text) {
    TextParts parts(text, "_");
    fromPosition = TextParts(parts[0], ",").vec2();
    fromScale = parts.floatAt(1, 1);
    delay = parts.floatAt(2);
    toPosition = TextParts(parts[3], ",").vec2();
    toScale = parts.floatAt(4, 1);
    duration = parts.floatAt(5, 1);
    beginAnim = parts.boolAt(6);
    beginAnimDelayEnd = parts.floatAt(7);
}

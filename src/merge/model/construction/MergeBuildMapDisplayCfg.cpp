/*
 * Splits a camera move into start, scale, end and duration.
 */
#include "merge/model/construction/MergeBuildMapDisplayCfg.h"

#include "data/config/TextParts.h"

MergeBuildMapDisplayCfg::MergeBuildMapDisplayCfg(const std::string& text) {
    const TextParts parts(text, "_");
    start = TextParts(parts[0], ",").vec2();
    scale = parts.floatAt(1, 1);
    // Without an end the start is used, so isMapDoNotMove() is true.
    end = TextParts(parts[2], ",").vec2(start);
    duration = parts.floatAt(3);
}

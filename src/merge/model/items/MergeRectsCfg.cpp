/*
 * Parses the texts into rectangles once and tests points against them; one hit is enough, and an
 * empty list contains no point.
 */
#include "merge/model/items/MergeRectsCfg.h"

#include "data/config/ConfigRecord.h"
#include "framework/presentation/layout/QNResRect.h"

using namespace quarn2d;

MergeRectsCfg::MergeRectsCfg(const QNArray* texts) {
    for (const std::string& text : ConfigRecord::textsOf(texts)) {
        const TextParts parts(text, ",");
        // A text with fewer than four parts is skipped, and the remaining ones still count.
        if (parts.size() < 4) continue;
        const Rect rect(parts.vec2(), {parts.floatAt(2), parts.floatAt(3)});
        rects.push_back(QNResRect::createRectValue(rect, R1620x2880));
    }
}

bool MergeRectsCfg::containsPoint(const Vec2& point) const {
    return std::ranges::any_of(rects, [&](const Rect& rect) { return rect.contains(point); });
}

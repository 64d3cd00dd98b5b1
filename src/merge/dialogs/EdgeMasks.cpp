/*
 * Fades the two edge pictures of a row by how much of it is hidden on each side. putMirrored()
 * comes first: until then both pointers are null, and setVisible() and follow() do nothing.
 */
#include "merge/dialogs/EdgeMasks.h"

#include "framework/presentation/scrolling/QNScrollLayerBase.h"
#include "ui/words/Words.h"

#include <algorithm>

namespace {
// Content that is laid out to fill its view exactly may come out wider by a rounding error.
constexpr float kRounding = 0.01f;
}

bool EdgeMasks::areNeededBy(const quarn2d::QNScrollLayerBase* layer) {
    return layer->getScrollSize().width > layer->getBoundSize().width + kRounding;
}

void EdgeMasks::putMirrored(Node* parent, const char* frameName, float x, float y) {
    left = put(parent, frame(frameName), {-x, y});
    left->setScaleX(-1);
    right = put(parent, frame(frameName), {x, y});
}

void EdgeMasks::setVisible(bool visible) const {
    if (!left) return;
    left->setVisible(visible);
    right->setVisible(visible);
}

void EdgeMasks::follow(quarn2d::QNScrollLayerBase* layer, float distance) const {
    if (!left) return;
    const auto opacityFor = [distance](float hidden) {
        // The clamp covers a row pulled past its end, where `hidden` is negative. With 63 hidden
        // of a distance of 126 the opacity is 0.5 * 255, cut to 127.
        return static_cast<std::uint8_t>(std::clamp(hidden / fitted(distance), 0.0f, 1.0f) * 255);
    };
    const float x = layer->getContentOffset().x;
    left->setOpacity(opacityFor(-x));
    right->setOpacity(opacityFor(x - layer->minOffsetX()));
}

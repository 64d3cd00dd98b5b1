#include "desktop/Wheel.h"

#include "desktop/GameView.h"

#include "engine/scene/Director.h"
#include "engine/scene/Scene.h"
#include "framework/presentation/dialogs/QNAlertBase.h"
#include "framework/presentation/scrolling/QNScrollZoomLayer.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr float kZoomOfNotch = 1.12f;
// Pixels from the pointer to each finger of a pinch.
constexpr float kPinchReach = 40;

template <class T> bool shows(const Node* node) {
    return node && node->isVisible() &&
           (dynamic_cast<const T*>(node) || std::ranges::any_of(node->getChildren(), shows<T>));
}

// Elsewhere the two fingers would pick a gem or use up a hammer, which nobody means who turns the wheel.
bool canZoom() {
    const Scene* scene = Director::sharedInstance()->getRunningScene();
    return shows<quarn2d::QNScrollZoomLayer>(scene) && !shows<quarn2d::QNAlertBase>(scene);
}

}

// The fingers are cancelled and not lifted, so that they press no button.
void turnWheel(const Vec2& pointer, int notches) {
    using Touch = GameView::Touch;
    if (!canZoom()) return;
    const auto both = [&](Touch kind, float reach) {
        GameView::touch(kind, 0, pointer.x - reach, pointer.y);
        GameView::touch(kind, 1, pointer.x + reach, pointer.y);
    };
    const float reach = kPinchReach * std::pow(kZoomOfNotch, static_cast<float>(notches));
    both(Touch::Began, kPinchReach);
    both(Touch::Moved, reach);
    both(Touch::Cancelled, reach);
}

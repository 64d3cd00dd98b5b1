/*
 * Asks one Java class about the device and works out how much of the screen a cutout leaves
 * usable. The yes-or-no and frame rate questions go to Java on each call, while the insets are
 * kept after the first.
 */
#include "framework/presentation/services/QNDeviceHelper_Android.h"

#include "engine/base/Shared.h"
#include "engine/java/Java.h"
#include "engine/scene/Director.h"
#include "engine/scene/View.h"

#include <algorithm>
#include <vector>

namespace quarn2d {

namespace {

constexpr const char* kClass = "Quarn2D/Utility/QNDeviceHelper";

// Asked for once.
struct SafeInsets {
    // Bottom, left, right, top.
    std::vector<int> pixels = Java::call<std::vector<int>>(kClass, "getSafeInsets", "()[I");
};

}

bool QNDeviceHelper_Android::isChineseTraditionalSystem() {
    return Java::call<bool>(kClass, "isChineseTraditionalSystem", "()Z");
}

bool QNDeviceHelper_Android::isAndroidCutoutEnabled() {
    return Java::call<bool>(kClass, "isAndroidCutoutEnabled", "()Z");
}

float QNDeviceHelper_Android::getDeviceFPS() { return Java::call<float>(kClass, "getDeviceFPS", "()F"); }

Rect QNDeviceHelper_Android::getAnroidSafeAreaRect() {
    const View* view = Director::sharedInstance()->getView();
    if (!view) return Rect();
    Rect visible = view->getVisibleRect();
    if (!isAndroidCutoutEnabled()) return visible;

    const std::vector<int>& insets = shared<SafeInsets>()->pixels;
    // The insets are indexed up to 3 below, so a list of another length, such as an empty one,
    // counts as no inset.
    if (insets.size() != 4) return visible;

    // What lies on the black bars beside the design area takes nothing from it.
    const Rect& viewport = view->getViewport();
    const Size& frame = view->getFrameSize();
    // Insets are measured in pixels from the frame's edge: with 80 below, a viewport starting at
    // 30 and a scale of 2, (80 - 30) / 2 = 25 design units are lost; with 20 below, none.
    float bottom = std::max(insets[0] - viewport.minY(), 0.0f) / view->getScaleY();
    float left = std::max(insets[1] - viewport.minX(), 0.0f) / view->getScaleX();
    float right = std::max(insets[2] - (frame.width - viewport.maxX()), 0.0f) / view->getScaleX();
    float top = std::max(insets[3] - (frame.height - viewport.maxY()), 0.0f) / view->getScaleY();
    return {left, bottom, visible.size.width - left - right, visible.size.height - bottom - top};
}

}

/*
 * Answers layout questions from the current window size, so a changed window counts at the next
 * call. The stepped scales come from `byWidth`, which walks a list of width limits. Low resolution
 * is judged by the system frame instead of the window.
 */
#include "ui/util/DeviceUtil.h"

#include "engine/scene/Director.h"
#include "framework/presentation/layout/QNResolutionManager.h"
#include "ui/util/Fitted.h"

#include <algorithm>
#include <initializer_list>

using quarn2d::QNResolutionManager;

namespace {

// Window widths, in design units.
constexpr float kPadWidth = 670;
constexpr float kNarrowWidth = 780;
constexpr float kLowResolutionHeight = 541;

constexpr Size kStoryPicture(2880, 1620);

// `value` holds for widths under `below`, with the limit itself excluded.
struct Step {
    float below;
    float value;
};

Size window() { return Director::sharedInstance()->getWindowSize(); }

// The value of the first width that the window does not reach.
float byWidth(std::initializer_list<Step> steps, float otherwise) {
    // The steps must be in ascending order, because the first match wins. In
    // `getMapButtonScaleForPad` a width of 700 is past 670 and 690 and stops at 736, which gives
    // 0.82; from 835 on the answer is 1.
    for (const Step& step : steps) {
        if (window().width < step.below) return step.value;
    }
    return otherwise;
}

}

bool DeviceUtil::isScaleForPad() { return window().width < kPadWidth; }

bool DeviceUtil::isLevelBeginLongRope() { return window().width < kNarrowWidth; }

bool DeviceUtil::isLowResolution() {
    // A height of 540 counts as low, 541 does not.
    return QNResolutionManager::sharedInstance()->getSystemFrameSize().height < kLowResolutionHeight;
}

float DeviceUtil::getMapLeftRightItemScale() { return byWidth({{kPadWidth, 0.75f}}, 0.95f); }

float DeviceUtil::getSmallOffsetYForButtonLeft() { return isScaleForPad() ? 0 : fitted(40); }

float DeviceUtil::getSmallOffsetYForButtonRight() { return fitted(isScaleForPad() ? 4 : 52); }

float DeviceUtil::getMapButtonScaleForPad() {
    return byWidth({{kPadWidth, 0.75f}, {690, 0.8f}, {736, 0.82f}, {750, 0.88f}, {790, 0.9f}, {835, 0.95f}}, 1);
}

// Stays at 0.92 even in the widest window.
float DeviceUtil::getMainBottomLeftButtonScale() {
    return byWidth({{kPadWidth, 0.75f}, {690, 0.8f}, {736, 0.82f}, {750, 0.84f}, {790, 0.88f}, {835, 0.9f}}, 0.92f);
}

float DeviceUtil::getDialogScaleForPad() { return byWidth({{kPadWidth, 0.75f}, {750, 0.795f}, {830, 0.84f}}, 1); }

float DeviceUtil::getAlertScaleForPad() { return byWidth({{kNarrowWidth, 0.85f}}, 1); }

float DeviceUtil::getCoinStoreScaleForPad() { return byWidth({{kPadWidth, 0.82f}}, 1); }

float DeviceUtil::getDailyBonusScaleForPad() { return byWidth({{kNarrowWidth, 0.8f}}, 1); }

float DeviceUtil::getLevelBeginScaleForPad() { return byWidth({{kNarrowWidth, 0.8f}}, 1); }

float DeviceUtil::getPlayOnScaleForPad() { return byWidth({{kNarrowWidth, 0.78f}}, 1); }

float DeviceUtil::getToolInfoScaleForPad() { return byWidth({{kPadWidth, 0.74f}, {750, 0.8f}, {830, 0.83f}}, 1); }

float DeviceUtil::getMergeMapScaleForPad() { return byWidth({{kPadWidth, 0.8f}}, 1); }

float DeviceUtil::getMergeBuyLandForPad() { return byWidth({{kNarrowWidth, 0.82f}}, 1); }

float DeviceUtil::getStoryBuildingScale() {
    // The smaller ratio keeps the whole picture visible: 0.8 and 0.6 give 0.6, which leaves room
    // along the width or the height.
    return std::min(window().width / fitted(kStoryPicture).width, window().height / fitted(kStoryPicture).height);
}

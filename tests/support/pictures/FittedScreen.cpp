/*
 * Lets the base class make the surface and the view, then replaces the view's design size with the
 * one chosen by the resolution manager and hands the director the matching content scale.
 */
#include "tests/support/pictures/FittedScreen.h"

#include "engine/scene/Director.h"
#include "framework/presentation/layout/QNResolutionManager.h"

using namespace quarn2d;

FittedScreen::FittedScreen(const Size& pixels) : Screen(pixels) {
    auto* resolutions = QNResolutionManager::sharedInstance();
    resolutions->setSupportResolutions({QNResolution::create(R720x1280), QNResolution::create(R1080x1920)});
    Director::sharedInstance()->getView()->setDesignSize(resolutions->getDesignResolutionSize());
    scale = resolutions->getFitContentScale();
    Director::sharedInstance()->setContentScale(scale);
}

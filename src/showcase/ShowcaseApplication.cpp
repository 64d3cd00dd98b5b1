/*
 * Starts the showcase and stops and restarts drawing and sound as the app leaves and returns. The
 * order at launch counts: fitScreen() needs the director's view, and the title page needs the
 * design size and the search path that fitScreen() sets.
 */
#include "showcase/ShowcaseApplication.h"

#include "showcase/TitlePage.h"

#include "engine/app/Platform.h"
#include "engine/audio/EffectPlayer.h"
#include "engine/audio/MusicPlayer.h"
#include "engine/files/Files.h"
#include "engine/render/Image.h"
#include "engine/scene/Director.h"
#include "engine/scene/View.h"
#include "framework/presentation/layout/QNResolutionManager.h"

namespace {

constexpr const char* kViewName = "Oakhallow";

// The shape of the screen decides the design area, its sharpness the pictures.
void fitScreen(Director* director) {
    auto* resolutions = quarn2d::QNResolutionManager::sharedInstance();
    resolutions->setSupportResolutions(
        {quarn2d::QNResolution::create(quarn2d::R720x1280), quarn2d::QNResolution::create(quarn2d::R1080x1920)});
    // The pages need room beside the board.
    resolutions->enableContinuousLayout(quarn2d::R480x800, quarn2d::R480x1152, true);
    // The manager's answers are read only from here on, after the supported resolutions and the
    // layout have been set.
    director->getView()->setDesignSize(resolutions->getDesignResolutionSize());
    director->setContentScale(resolutions->getFitContentScale());
    // Every definition other than 1080P gets the 720P pictures.
    Files::setSearchPaths({resolutions->getDefinition() == quarn2d::D1080P ? "1080P" : "720P"});
}

}

Application* createApplication() { return new ShowcaseApplication; }

bool ShowcaseApplication::applicationDidFinishLaunching() {
    Image::setPackedPremultiplied(true);
    Director* director = Director::sharedInstance();
    director->setView(View::create(kViewName, Platform::getSurfaceSize()));
    fitScreen(director);
    director->runScene(TitlePage::create());
    return true;
}

void ShowcaseApplication::applicationDidEnterBackground() {
    Director::sharedInstance()->stop();
    // Asked before the pause, so that coming back resumes the music only if it was playing when
    // the app left.
    musicWasPlaying = MusicPlayer::isPlaying();
    MusicPlayer::pause();
    EffectPlayer::wentToBackground();
}

void ShowcaseApplication::applicationWillEnterForeground() {
    Director::sharedInstance()->start();
    if (musicWasPlaying) MusicPlayer::resume();
    EffectPlayer::cameBack();
}

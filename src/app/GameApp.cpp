/*
 * Sets the engine up at launch and carries the game through pauses. Launching makes sure of a
 * view, prepares the reading of packed textures, registers languages and resolutions, fits the
 * screen and only then runs the splash. Going to the background stops the director, saves,
 * silences the sound and schedules notifications; coming back undoes the stop and the silence and
 * clears the badge. Losing and regaining attention touches the sound alone.
 */
#include "app/GameApp.h"

#include "BuildSettings.h"
#include "app/SplashLayer.h"
#include "app/phone/Notifications.h"
#include "app/sound/SoundEngine.h"
#include "data/DataManager.h"
#include "engine/app/Log.h"
#include "engine/app/Platform.h"
#include "engine/files/Files.h"
#include "engine/render/Image.h"
#include "engine/scene/Director.h"
#include "engine/scene/View.h"
#include "framework/core/time/QNDateOnline.h"
#include "framework/presentation/language/QNLanguageManager.h"
#include "framework/presentation/layout/QNResolutionManager.h"

using namespace quarn2d;

namespace {

constexpr const char* kViewName = "Oakhallow";
constexpr double kFrameInterval = 1.0 / 60;

// The folders that end in "-R" hold pictures that are enlarged for sharper screens.
std::vector<std::string> pictureFoldersOf(QNDefinitionType definition) {
    // Listed from the sharpest folder down, and never sharper than the screen's own class: a 720P
    // screen gets no 1080P pictures, and a 480P screen gets none of 720P.
    switch (definition) {
    case D1080P:
        return {"1080P", "720P-R", "480P-R"};
    case D720P:
        return {"720P", "720P-R", "480P-R"};
    case D480P:
        return {"480P", "480P-R"};
    default:
        return {};
    }
}

}

Application* createApplication() {
    logTagged("main", "The game's library has been loaded");
    return new GameApp;
}

GameApp::~GameApp() { SoundEngine::end(); }

bool GameApp::applicationDidFinishLaunching() {
    Director* director = Director::sharedInstance();
    // A view that is already there is kept, so the surface is not set up a second time.
    if (!director->getView()) director->setView(View::create(kViewName, Platform::getSurfaceSize()));
    director->setFrameInterval(kFrameInterval);
    Image::setPackedPremultiplied(true);
    // The key has to be in place before the splash, the first scene, asks for pictures.
    if (kGameTextureEncryptionEnable) {
        Image::setPackedKey(kGameTexturePvrSecretKey1, kGameTexturePvrSecretKey2, kGameTexturePvrSecretKey3,
                            kGameTexturePvrSecretKey4);
    }
    setSupportLanguage();
    setSupportResolutions();
    // Chooses among the resolutions registered just before, so it must follow them; it must also
    // come before the splash, which is laid out in the design area and finds its pictures through
    // the search paths.
    fitResolution();
    director->runScene(SplashLayer::scene());
    return true;
}

void GameApp::applicationDidEnterBackground() {
    // The director stops first, so that the game does not move on while it is being saved. Waiting
    // for the disk comes last, after all that this method sets going.
    Director::sharedInstance()->stop();
    DataManager::saveDataManager();
    SoundEngine::appResignActive();
    scheduleNotifications();
    // The system may end the game from here on.
    DataManager::awaitDisk();
}

void GameApp::applicationWillEnterForeground() {
    NotificationManager::clearBadgeNumber();
    Director::sharedInstance()->start();
    SoundEngine::appResumeActvie();
    // Without it nothing grows on the merge map, and who has asked in vain does not ask again.
    if (!QNDateOnline::isUpdated()) QNDateOnline::updateServerTime();
}

void GameApp::applicationWillResignActive() { SoundEngine::appResignActive(); }
void GameApp::applicationDidBecomeActive() { SoundEngine::appResumeActvie(); }

void GameApp::scheduleNotifications() { NotificationData::scheduleNotifications(); }

void GameApp::setSupportLanguage() {
    using enum QNLanguageType;
    QNLanguageManager::sharedInstance()->setSupportLanguage({English, Russian, Portuguese, Spanish, SimplifiedChinese,
                                                             TraditionalChinese, German, Italian, French, Japanese,
                                                             Korean, Vietnamese, Turkish, Thai, Indonesian});
}

void GameApp::setSupportResolutions() {
    QNResolutionManager::sharedInstance()->setSupportResolutions(
        {QNResolution::create(R720x1280), QNResolution::create(R1080x1920)});
}

// The shape of the screen decides the design area, its sharpness the pictures.
void GameApp::fitResolution() {
    const QNResolutionManager* resolutions = QNResolutionManager::sharedInstance();
    Director::sharedInstance()->getView()->setDesignSize(resolutions->getDesignResolutionSize());
    Director::sharedInstance()->setContentScale(resolutions->getFitContentScale());
    Files::setSearchPaths(pictureFoldersOf(resolutions->getDefinition()));
}

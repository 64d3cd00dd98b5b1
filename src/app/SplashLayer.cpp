/*
 * Shows the logo on white while the game loads, then fades to the first scene. The work starts
 * once the layer's own entry has finished, and loadGame runs its steps in one go on the same
 * thread, so no frame is drawn in the meantime. The steps share state through DataManager and the
 * other singletons, which makes their order matter: data first, then language, then the services
 * that report both. When the logo has had its time, enterGame builds the next scene and replaces
 * this one.
 */
#include "app/SplashLayer.h"

#include "app/FirstScene.h"
#include "app/ads/AdManager.h"
#include "app/analytics/FirebaseConfig.h"
#include "app/analytics/FirebaseManager.h"
#include "app/analytics/TAManager.h"
#include "app/assets/AssetPackManager.h"
#include "app/phone/InAppEvent.h"
#include "app/purchase/IAPManager.h"
#include "app/sound/SoundManager.h"
#include "data/DataManager.h"
#include "data/app/AppInfo.h"
#include "data/app/AppSettings.h"
#include "data/config/DataConfig.h"
#include "data/player/UserData.h"
#include "data/player/ads/VideoData.h"
#include "data/player/rewards/CoinData.h"
#include "engine/app/Clock.h"
#include "engine/render/ColorLayer.h"
#include "engine/render/TextureCache.h"
#include "engine/scene/Director.h"
#include "engine/scene/FadeTransition.h"
#include "engine/scene/View.h"
#include "framework/core/time/QNDateOnline.h"
#include "framework/presentation/language/QNLanguageManager.h"
#include "framework/presentation/layout/QNResolutionManager.h"
#include "guide/story/OutsideLayer.h"
#include "home/scene/MainScene.h"
#include "rooms/model/StoryData.h"
#include "ui/words/Pictures.h"
#include "ui/words/Placing.h"
#include "ui/words/Timing.h"

using namespace quarn2d;

namespace {

constexpr const char* kLogo = "Logo/Logo.png";
// It is drawn for 1080 pixels.
constexpr ByDefinition kLogoScale{{480.0f / 1080, 720.0f / 1080, 1, 1620.0f / 1080}};

// The logo is drawn once before the loading holds up the frames.
constexpr float kLoadDelay = 0.01f;
// The least time in seconds from the start of the loading to enterGame; a longer loading is not
// cut short.
constexpr double kLogoTime = 1;
constexpr float kFadeTime = 0.5f;
constexpr float kTimeServerTimeout = 20;

// The scene factories take only the source, so the room to open has to be set in the story data
// before one of them is called.
Scene* unlockedRoomOf(StoryBuildingType building) {
    StoryData* story = DataManager::currentUser()->getStoryData();
    story->setCurrentRoomData(story->getUnlockedRoomData(building));
    return building == StoryBuildingType::Snow ? MainScene::snowRoom(MainSource::Launch)
                                               : MainScene::mainRoom(MainSource::Launch);
}

Scene* build(FirstScene scene) {
    switch (scene) {
    case FirstScene::SnowStory:
        return unlockedRoomOf(StoryBuildingType::Snow);
    case FirstScene::MainRoom:
        return unlockedRoomOf(StoryBuildingType::Main);
    case FirstScene::MergeMap:
        return MainScene::mergeScene(MainSource::Launch);
    case FirstScene::TreasureRoom:
        return MainScene::treasureRoom(MainSource::Launch, false);
    case FirstScene::CastleOutside:
        return OutsideLayer::scene();
    }
    // Reached only by a value that no case names; an empty scene still gives the transition
    // something to show.
    return Scene::create();
}

}

Scene* SplashLayer::scene() {
    Scene* scene = Scene::create();
    scene->addChild(create());
    return scene;
}

bool SplashLayer::init() {
    if (!Layer::init()) return false;
    addChild(ColorLayer::create(Color4::White));
    put(this, picture(kLogo, kLogoScale));
    // The sprite is then the last to hold it.
    TextureCache::remove(kLogo);
    return true;
}

void SplashLayer::onEnterTransitionDidFinish() {
    Layer::onEnterTransitionDidFinish();
    scheduleOnce(&SplashLayer::loadGame, kLoadDelay);
}

// Nothing waits for the answers to what is asked here.
void SplashLayer::loadGame(float) {
    // The steady clock does not jump when the device's time is changed, so the difference below is
    // real elapsed time.
    const double start = Clock::current().getSteadySeconds();
    // Comes first because the steps below read the user, the settings and the configuration.
    loadData();
    checkAssetLoader();
    QNDateOnline::updateServerTime(kTimeServerTimeout);
    SoundManager::preloadCommonEffects();
    // Has to precede startServices, which reports the current game language with the launch.
    applySavedLanguage();
    startServices();
    checkUserGroup();

    // Loading that took 0.4 seconds leaves 0.6 to wait; after 1.3 seconds the rest is -0.3 and the
    // game is entered at once.
    const double timeLeft = kLogoTime - (Clock::current().getSteadySeconds() - start);
    if (timeLeft <= 0) return enterGame();
    runAfter(this, static_cast<float>(timeLeft), enterGame);
}

// The results are dropped on purpose: the calls are made for the loading they cause, so that it
// happens behind the logo.
void SplashLayer::loadData() {
    DataConfig::sharedInstance();
    DataManager::currentUser()->getTreasureChallenge();
}

// Asks for the pack of the player's current room. A room without pack info and a pack that is
// ready are both left alone.
void SplashLayer::checkAssetLoader() {
    QNAssetInfo* pack = AssetPackManager::getPackInfo(DataManager::currentUser()->getCurrentRoomData());
    if (pack && !pack->isReady()) AssetPackManager::loadPack(pack, false);
}

void SplashLayer::applySavedLanguage() {
    const QNLanguageType chosen = DataManager::sharedAppSettings()->getLanguageSetting();
    // None means that the player has not chosen, and the language manager then keeps the language
    // it has.
    if (chosen != QNLanguageType::None) QNLanguageManager::sharedInstance()->setCurrentGameLanguage(chosen);
}

void SplashLayer::startServices() {
    const UserData* user = DataManager::currentUser();
    TAManager::appLaunch(DataManager::sharedAppInfo()->isFirstLaunch(), QNLanguageManager::currentGameLanguage(),
                         user->getUnlockedLevelID(), user->getCoinData()->getCoinsReal());
    FirebaseManager::init();
    FirebaseConfig::updateConfig();

    IAPManager* store = IAPManager::sharedInstance();
    store->setSystemAlert(IAPSystemAlert::Standard);
    store->init();
    store->updateAllPrices();

    if (AdManager::isATTConsentRequired()) AdManager::showATTConsentAlert(ATTDisplayScene::Launch, ATTPreScene::None);
    // AdManager::init chooses the network from this configuration and does so once in a run, so it
    // is started here only when the configuration has been updated. Otherwise the first request
    // for an ad or a banner starts it later.
    if (user->getVideoData()->isOpen() && FirebaseConfig::didUpdateAdMediationConfig()) AdManager::init();
}

// Settles the group once for good. Without an offer the player becomes Ordinary, and that is
// stored too, so later launches return at the first test and an offer that comes afterwards
// changes nothing. Only a group other than Ordinary is reported.
void SplashLayer::checkUserGroup() {
    AppInfo* info = DataManager::sharedAppInfo();
    if (info->getUserGroup() != UserGroup::None) return;
    const UserGroup offered = InAppEvent::getUserGroup();
    const UserGroup group = offered == UserGroup::None ? UserGroup::Ordinary : offered;
    info->setUserGroup(group);
    DataManager::saveAppData();
    if (group != UserGroup::Ordinary)
        TAManager::setUserPropertyOnceInt(TAUserProperty::kUserPropertyNameUserGroup, static_cast<int>(group));
}

void SplashLayer::enterGame() {
    // A phone that was upright at the launch, as on a locked screen, may lie on its side by now.
    if (QNResolutionManager::isLandscapeOrientation()) {
        // Must happen before build runs below, so that the new scene is laid out for the landscape
        // size.
        Director::sharedInstance()->getView()->setDesignSize(
            QNResolutionManager::sharedInstance()->getDesignResolutionSize());
    }
    Director::sharedInstance()->replaceScene(FadeTransition::create(kFadeTime, build(chooseFirstScene())));
}

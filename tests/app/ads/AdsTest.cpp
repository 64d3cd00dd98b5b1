/*
 * Drives the ad code on a simulated phone: which network starts, and how videos, interstitials,
 * banners and the consent form report back. Requests go through AdManager or AdBanner to the Java
 * side and are read with said("ads"). Answers return through the jni entry points, after wait() or
 * by a direct call from a test, and become events that listenTo() picks up for heard(). Reading
 * heard() or said() empties it, so each check sees what is new since the last. Phone settings
 * shape the answers and must be set before the request they are meant for.
 */
#include "app/ads/AdBanner.h"
#include "app/ads/AdBannerCallback.h"
#include "app/ads/AdConsentCallback.h"
#include "app/ads/AdInterstitialCallback.h"
#include "app/ads/AdManager.h"
#include "app/ads/AdVideoCallback.h"
#include "data/DataManager.h"
#include "data/app/AppInfo.h"
#include "engine/scene/Director.h"
#include "engine/scene/View.h"
#include "framework/core/QNNumber.h"
#include "tests/support/phone/ServiceTest.h"

namespace {

constexpr const char* kJavaAds = "Ads/AdManager";
// The Java side passes the class as a plain number, and this one has to arrive as
// AdUserANRRate::TooHigh.
constexpr int kTooHigh = 4;

class AdsTest : public ServiceTest {
protected:
    static AppInfo* info() { return DataManager::sharedAppInfo(); }

    // Starting the ads also asks for the first video. After the wait that video has been cached or
    // has failed, so tests can show one straight away.
    void startAds() {
        AdManager::init();
        wait();
    }
    // Level 20 is the limit that the banner tests approach from 19.
    void allowBanners() { fetch({{"banner_ad_enabled", "true"}, {"banner_ad_begin_level", "20"}}); }
};

}

TEST_F(AdsTest, ChoosesTheNetworkThatDoesNotStall) {
    constexpr double kNever = -1;
    struct Case {
        const char* what;
        const char* mode;
        // Hours since the device stalled under each network.
        double adMob, ironSource;
        const char* support;
        // Network and class; empty when nothing is started.
        std::string started;
        bool disabled;
    };
    // In mode "0" a network that stalled is passed over until 72 hours have gone by. At 10 hours
    // the first gives way to the second ("2 0"); at exactly 72 it is started again with its class
    // 4, though ads stay disabled. When both are still cooling down, nothing is started. Mode "1"
    // starts the stalled network and leaves the ads enabled.
    const Case cases[] = {
        {"a healthy device", "0", kNever, kNever, "", "1 0", false},
        {"cooling down", "0", 10, kNever, "", "2 0", false},
        {"cooled down", "0", 72, kNever, "", "1 4", true},
        {"both cooling down", "0", 10, 20, "", "", true},
        {"the other cooled down", "0", 10, 80, "", "2 4", true},
        {"ignored", "1", 10, kNever, "", "1 4", false},
        {"always the other", "2", 500, kNever, "", "2 0", false},
        {"no ads", "3", 500, kNever, "", "", true},
        {"an unknown mode", "9", 10, kNever, "", "2 0", false},
        {"no consent form", "0", kNever, kNever, "no-consent", "2 0", false},
        {"no consent form, cooling down", "0", kNever, 10, "no-consent", "1 0", false},
        {"no mediation keeps the first class", "1", 10, kNever, "no-admob", "2 4", false},
        {"no mediation, cooling down", "0", kNever, 10, "no-admob", "", true},
    };
    for (const Case& one : cases) {
        SCOPED_TRACE(one.what);
        killGame();
        setPhone("remote.ad_mediation_anr", one.mode);
        setPhone("ads", one.support);
        const double now = clock.getWallSeconds();
        // A stall is stamped with the current time, so the clock is set back before it is recorded
        // and returned to now before the ads start. For kNever this moves the clock an hour ahead,
        // which has no effect because nothing is recorded then.
        clock.setWallSeconds(now - hours(one.adMob));
        if (one.adMob != kNever) info()->detectedUserANRRate(AdUserANRRate::TooHigh);
        clock.setWallSeconds(now - hours(one.ironSource));
        if (one.ironSource != kNever) info()->detectedUserANRRateIronSource(AdUserANRRate::TooHigh);
        clock.setWallSeconds(now);

        EXPECT_FALSE(AdManager::isAdDisabledForANR()) << "before the start";
        // The second start must do nothing, since one line at most is expected below. isInited()
        // is true even where no network was started.
        for (int twice = 0; twice < 2; ++twice) startAds();
        EXPECT_TRUE(AdManager::isInited());
        const Texts expected{"Starting with " + one.started + " 0 false false false false"};
        EXPECT_EQ(said("ads"), one.started.empty() ? Texts() : expected);
        EXPECT_EQ(AdManager::isAdDisabled(), one.disabled);
        EXPECT_EQ(AdManager::isAdVideoCached(), !one.disabled);
    }
}

TEST_F(AdsTest, HandsTheRemoteSwitchesOn) {
    for (const char* key :
         {"ad_consent_disabled", "ad_auto_cache_disabled", "ad_mediation_value_enable", "banner_ad_enabled"})
        setPhone(std::string("remote.") + key, "true");
    setPhone("remote.ad_mediation_fill", "1");
    setPhone("ads", "no-consent");
    // Neither this call nor prepareInterstitial() below needs an earlier init(): both start the
    // ads themselves.
    AdManager::prepareAdVideo();
    EXPECT_TRUE(AdManager::isLoadingAdVideo());
    // Network 1 is started although there is no consent form, unlike in the table above, because
    // consent is switched off remotely here.
    EXPECT_EQ(said("ads"), Texts{"Starting with 1 0 1 true true true true"});

    killGame();
    setPhone("remote.ad_mediation", "2");
    AdManager::prepareInterstitial();
    // The switches outlive killGame(), yet the last flag is false for network 2.
    EXPECT_EQ(said("ads"), Texts{"Starting with 2 0 1 true true true false"});
}

TEST_F(AdsTest, TellsHowAVideoWent) {
    listenTo({kAdVideoCallbackEventDidCache, kAdVideoCallbackEventDidCacheFailed, kAdVideoCallbackEventDidShow,
              kAdVideoCallbackEventDidShowFailed, kAdVideoCallbackEventCompleted, kAdVideoCallbackEventDidDismiss});
    // Has to come before the start, which already asks for a video.
    setPhone("video", "none");
    startAds();
    EXPECT_EQ(heard(), Texts{kAdVideoCallbackEventDidCacheFailed});
    EXPECT_FALSE(info()->isAdSuccessCached());
    EXPECT_FALSE(AdManager::showAdVideo());

    setPhone("video", "");
    AdManager::prepareAdVideo();
    wait();
    EXPECT_EQ(heard(), Texts{kAdVideoCallbackEventDidCache});
    // The event carries the network as its object. The cast to a reference throws if the object is
    // of another type, so the test fails instead of reading nonsense.
    EXPECT_EQ(dynamic_cast<quarn2d::QNNumber&>(*objects.back()).intValue(), 1) << "the network";
    EXPECT_TRUE(info()->isAdSuccessCached());

    // A video closed early is dismissed without the completed event, which is the one that earns
    // the reward. After a dismissal the next video is cached unasked. showAdVideo() returns true
    // even for "fail" and "silent", so its result says that the request went out, not that
    // anything was seen.
    const std::pair<const char*, Texts> ends[] = {
        {"",
         {kAdVideoCallbackEventDidShow, kAdVideoCallbackEventCompleted, kAdVideoCallbackEventDidDismiss,
          kAdVideoCallbackEventDidCache}},
        {"close", {kAdVideoCallbackEventDidShow, kAdVideoCallbackEventDidDismiss, kAdVideoCallbackEventDidCache}},
        {"fail", {kAdVideoCallbackEventDidShowFailed}},
        {"silent", {}},
    };
    for (const auto& [how, events] : ends) {
        setPhone("video", how);
        EXPECT_TRUE(AdManager::showAdVideo());
        wait();
        EXPECT_EQ(heard(), events) << how;
    }
}

TEST_F(AdsTest, PaysEachVideoOnceThoughItsEndIsReportedTwice) {
    listenTo({kAdVideoCallbackEventCompleted});
    startAds();
    for (int video = 0; video < 2; ++video) {
        EXPECT_TRUE(AdManager::showAdVideo());
        wait();
        // The real completion has already been delivered by wait(), so this late one must be
        // dropped. The second round shows that the guard is lifted again for the next video.
        Java::call(kJavaAds, "jniAdVideoCompleted", "(I)V", 1);
        EXPECT_EQ(heard(), Texts{kAdVideoCallbackEventCompleted});
    }
}

TEST_F(AdsTest, LeavesOnlyTheVideosToAPlayerWhoHasPaid) {
    listenTo({kAdInterstitialCallbackEventDidCache, kAdInterstitialCallbackEventDidShow,
              kAdInterstitialCallbackEventDidDismiss});
    // Banners are allowed and the level is reached, so the refusal further down can come only from
    // the removed ads.
    allowBanners();
    reachLevel(20);
    startAds();
    EXPECT_TRUE(AdManager::showInterstitial());
    wait();
    // The first event belongs to startAds() and the last to the interstitial that is fetched as a
    // replacement.
    EXPECT_EQ(heard(), (Texts{kAdInterstitialCallbackEventDidCache, kAdInterstitialCallbackEventDidShow,
                              kAdInterstitialCallbackEventDidDismiss, kAdInterstitialCallbackEventDidCache}));

    info()->setIsAdRemoved(true);
    EXPECT_FALSE(AdManager::showInterstitial());
    AdBanner::showBanner();
    EXPECT_FALSE(AdBanner::isBannerDisplaying());
    EXPECT_TRUE(AdManager::showAdVideo());
}

TEST_F(AdsTest, StopsAndRemembersAtOnceThatTheDeviceStalls) {
    startAds();
    Java::call(kJavaAds, "jniAdANRRateDetectedIronSource", "(I)V", kTooHigh);
    // Network 1 is running, so a stall reported for the other one is stored but stops nothing.
    EXPECT_TRUE(AdManager::isAdVideoCached()) << "another network";
    Java::call(kJavaAds, "jniAdANRRateDetected", "(I)V", 2);
    // Drops whatever has not been saved, which tells the class written at once from the one that
    // waits.
    killGame();
    EXPECT_EQ(info()->getUserANRRateIronSource(), AdUserANRRate::TooHigh);
    EXPECT_EQ(info()->getUserANRRate(), AdUserANRRate::Unknown) << "a harmless class waits for the next save";

    startAds();
    Java::call(kJavaAds, "jniAdANRRateDetected", "(I)V", kTooHigh);
    EXPECT_FALSE(AdManager::showAdVideo());
    EXPECT_FALSE(AdManager::showInterstitial());
    killGame();
    EXPECT_EQ(info()->getUserANRRate(), AdUserANRRate::TooHigh);
}

TEST_F(AdsTest, GivesAVideoToTheDialogOnTop) {
    const Ref below, above;
    // One listener is added twice and a null follows. The null must not become the latest, and a
    // single removal has to take away both additions.
    for (const Ref* listener : {&below, &above, &above, static_cast<const Ref*>(nullptr)})
        AdVideoCallback::addListener(listener);
    EXPECT_TRUE(AdVideoCallback::isLatestListener(&above));
    EXPECT_FALSE(AdVideoCallback::isLatestListener(&below));
    AdVideoCallback::removeListener(&above);
    EXPECT_TRUE(AdVideoCallback::isLatestListener(&below));
    AdVideoCallback::removeListener(&below);
    EXPECT_FALSE(AdVideoCallback::isLatestListener(&below));
}

TEST_F(AdsTest, ShowsBannersFromTheirLevelOn) {
    const auto shows = [] {
        AdBanner::showBanner();
        return AdBanner::isBannerDisplaying();
    };
    reachLevel(19);
    // A begin level of 0 means that none has been set, not that banners start at once.
    fetch({{"banner_ad_enabled", "true"}});
    EXPECT_FALSE(shows()) << "no level is set";
    allowBanners();
    EXPECT_FALSE(shows());
    reachLevel(20);
    // Players from before the banners are held back until a switch of their own is turned on, even
    // at the right level.
    info()->setIsUserBeforeBannerAd(true);
    EXPECT_FALSE(shows());
    fetch({{"banner_ad_old_user_enabled", "true"}});
    EXPECT_TRUE(shows());
    EXPECT_TRUE(AdManager::isInited());
    fetch({{"banner_ad_enabled", "false"}});
    EXPECT_TRUE(AdBanner::isBannerEnabled()) << "it stands once the ads have started";
}

TEST_F(AdsTest, MeasuresWhatTheBannerCoversOfTheDesignArea) {
    // The scale is the smaller of 1500 / 1000 = 1.5 and 810 / 500 = 1.62, so the design area is
    // 750 pixels high with 30 left over above and below. A banner of 180 pixels covers 180 - 30 =
    // 150 of it, which is 150 / 1.5 = 100 units.
    View* view = View::create("", {1500, 810});
    view->setDesignSize({1000, 500});
    Director::sharedInstance()->setView(view);
    allowBanners();
    reachLevel(20);
    listenTo({kAdBannerCallbackEventWillDisplay, kAdBannerCallbackEventWillDismiss});
    // Thirty pixels lie below the design area; a banner within them keeps the last height.
    for (const char* pixels : {"180", "20"}) {
        setPhone("banner.height", pixels);
        AdBanner::showBanner();
        wait();
        EXPECT_FLOAT_EQ(AdBanner::getAdHeight(), 100);
        AdBanner::dismissBanner();
        wait();
        EXPECT_EQ(AdBanner::getAdHeight(), 0);
        EXPECT_EQ(heard(), (Texts{kAdBannerCallbackEventWillDisplay, kAdBannerCallbackEventWillDismiss}));
    }
}

TEST_F(AdsTest, ReportsConsentWhenItChanges) {
    listenTo({kAdConsentCallbackEventUMPDidCache, kAdConsentCallbackEventUMPUpdateAlertDidCache,
              kAdConsentCallbackEventUMPShowFailed, kAdConsentCallbackEventUMPDidObtain});
    setPhone("consent", "ask-again");
    EXPECT_TRUE(AdManager::isUMPConsentObtainedAndRejected() && AdManager::isUMPConsentRejectedAndReadyAgain());
    EXPECT_FALSE(AdManager::isUMPConsentObtainedAndAccepted() || AdManager::isUMPConsentOptionsRequired());
    // Both rounds give the same answer. The event comes each time, but the property is sent only
    // in the first, when the status changes.
    for (const Texts& reports : {Texts{"setUserPropertyInt mk_ump_status 1"}, Texts()}) {
        AdManager::showUMPConsentOptionsAlert();
        wait();
        EXPECT_EQ(heard(), Texts{kAdConsentCallbackEventUMPDidObtain});
        EXPECT_EQ(said("analytics"), reports);
    }
    EXPECT_EQ(info()->getUMPStatus(), UMPStatus::Accepted);
    EXPECT_TRUE(AdManager::isUMPConsentObtainedAndAccepted());

    for (const char* entry : {"jniAdConsentDidCache", "jniAdConsentUMPUpdateAlertDidCache", "jniAdConsentShowFailed"})
        Java::call(kJavaAds, entry, "()V");
    EXPECT_EQ(heard(), (Texts{kAdConsentCallbackEventUMPDidCache, kAdConsentCallbackEventUMPUpdateAlertDidCache,
                              kAdConsentCallbackEventUMPShowFailed}));
}

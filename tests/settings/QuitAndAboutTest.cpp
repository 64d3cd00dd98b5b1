/*
 * Tests the question before quitting and the dialog about the game, along with the consent dialogs
 * reached from there. A table lists the ways that must or must not close each dialog, and the
 * fixture below covers what a table cannot say. Its tests set up the phone where needed, start the
 * game, open a dialog on an empty scene and then tap or wait. Those about saving also kill the
 * game and start it again, so that they see only what was stored.
 */
#include "BuildSettings.h"
#include "app/ads/AdBanner.h"
#include "app/ads/AdManager.h"
#include "data/DataManager.h"
#include "data/app/AppInfo.h"
#include "data/player/UserData.h"
#include "data/player/rewards/CoinData.h"
#include "engine/java/Java.h"
#include "engine/scene/Director.h"
#include "engine/scene/Scene.h"
#include "settings/AboutUsAlert.h"
#include "settings/QuitGameAlert.h"
#include "settings/consent/PersonalizedAdsAlert.h"
#include "settings/consent/PrivacyConsentAlert.h"
#include "tests/support/EveryDialog.h"
#include "tests/support/Existing.h"

#include <algorithm>

namespace {

const EveryDialog kDialogs("QuitAndAboutDialogs",
                           {
                               {.name = "Quit",
                                .create = QuitGameAlert::create,
                                .leftBy = {"PlayOn.Button.PlayOn", "Close0.webp", Way::backKey, Way::tapOutside}},
                               {.name = "About",
                                .create = AboutUsAlert::create,
                                .leftBy = {"Close0.webp", Way::backKey, Way::tapOutside},
                                .notLeftBy = {"AboutUs.Terms"}},
                               {.name = "AboutWithConsent",
                                .phone = [](Game& game) { game.setPhone("consent.options", "required"); },
                                .create = AboutUsAlert::create,
                                .leftBy = {"Close0.webp"}},
                           });

class QuitAndAbout : public GameTest {
protected:
    // Returns once the dialog has appeared, so a test can tap its buttons straight away.
    template <class T> void open() {
        Scene* scene = showEmptyScene(*this);
        T::create()->showInNode(scene);
        await<T>();
    }
    long countPhoneLines(const std::string& part) {
        return std::ranges::count_if(takePhoneLines(), [&](const auto& line) { return line.find(part) != line.npos; });
    }
};

}

TEST_F(QuitAndAbout, ShowTheBannerBesideTheQuestion) {
    // The phone is set up before the start, so that the game finds these values from the
    // beginning.
    setPhone("remote.banner_ad_enabled", "true");
    setPhone("remote.banner_ad_begin_level", "1");
    start();
    open<QuitGameAlert>();
    EXPECT_TRUE(AdBanner::isBannerDisplaying());
    pressBack();
    // Right after the key press the dialog is still on its way out. The banner has to stay until
    // it is gone.
    EXPECT_TRUE(AdBanner::isBannerDisplaying());
    awaitGone<QuitGameAlert>();
    EXPECT_FALSE(AdBanner::isBannerDisplaying());
}

TEST_F(QuitAndAbout, GoBackToADialogThatHasPushedTheQuestion) {
    start();
    open<AboutUsAlert>();
    // Each way out may close only the question. The dialog beneath has to survive, as the next
    // round pushes onto it again.
    for (const Way& way : {Way("PlayOn.Button.PlayOn"), Way("Close0.webp"), Way(Way::backKey), Way(Way::tapOutside)}) {
        SCOPED_TRACE(way.name);
        await<AboutUsAlert>()->pushAlert(QuitGameAlert::create());
        await<QuitGameAlert>();
        way.steps(*this);
        awaitGone<QuitGameAlert>();
        EXPECT_TRUE(find<AboutUsAlert>());
    }
}

TEST_F(QuitAndAbout, SaveOnceBeforeTheGameEnds) {
    start();
    open<QuitGameAlert>();
    // Asks for the current user anew at each call, because the game is restarted before the last
    // use.
    auto coins = [] { return DataManager::currentUser()->getCoinData(); };
    const int before = coins()->getRealValue();
    // Each press follows a reward of 7. Only the first may save, so the restarted game must show 7
    // more coins and not 14.
    for (int press = 0; press < 2; press++) {
        coins()->reward(7, true);
        existing(onScreen::findButton("Common.Button.Quit"))->activate();
    }
    until([] { return Director::sharedInstance()->isEnded(); }, "the end of the game");
    // Leaves the game no further chance to save before the next start.
    kill();
    start();
    EXPECT_EQ(coins()->getRealValue(), before + 7);
}

TEST_F(QuitAndAbout, LeaveTheNextGameAloneWhenTheEndIsReportedLate) {
    start();
    quit();
    // The report that the game has ended arrives only after it has quit. The test passes if the
    // next start still works.
    Java::call("Quarn2D/Utility/QNAppHelper", "jniExitGame", "()V");
    start();
}

TEST_F(QuitAndAbout, LeadToTheTermsAndThePrivacyPage) {
    start();
    open<AboutUsAlert>();
    // The phone has not been told here that consent options are required, so the entry must be
    // missing. The next test has the opposite case.
    EXPECT_FALSE(shows("AboutUs.PersonalizedAds"));
    tap("AboutUs.Terms");
    EXPECT_EQ(countPhoneLines(kUrlTerms), 1);
    tap("AboutUs.Privacy");
    EXPECT_EQ(countPhoneLines(kUrlPrivacy), 1);
}

TEST_F(QuitAndAbout, LeadToTheConsentFormWhereItMustBeOffered) {
    // Starts from a refusal, so the consent at the end can only come from the form.
    setPhone("consent", "rejected");
    setPhone("consent.options", "required");
    start();
    open<AboutUsAlert>();
    tap("AboutUs.PersonalizedAds");
    await<PersonalizedAdsAlert>();
    tap("AboutUs.UpdateConsents");
    until(AdManager::isUMPConsentObtainedAndAccepted, "the consent");
}

TEST_F(QuitAndAbout, RememberThatThePrivacyTermsWereAccepted) {
    start();
    open<PrivacyConsentAlert>();
    // Rules out that the terms counted as accepted before the tap.
    EXPECT_FALSE(DataManager::sharedAppInfo()->isAcceptPrivacyConsent());
    tap("PrivacyConsent.Accept");
    kill();
    start();
    EXPECT_TRUE(DataManager::sharedAppInfo()->isAcceptPrivacyConsent());
}

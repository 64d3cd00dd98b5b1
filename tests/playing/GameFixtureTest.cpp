/*
 * Tests the test fixture itself: that it taps like a finger, explains its failures, keeps or drops
 * saves as a real game would, and notices what a game leaves behind. Expected failures are caught
 * by complaintAbout, which runs a deed and hands back the first message as text, and says looks
 * for a part in it. A small dialog with a single button serves as the target for taps.
 */
#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/rewards/CoinData.h"
#include "engine/app/Missing.h"
#include "engine/controls/Menu.h"
#include "engine/render/Sprite.h"
#include "engine/scene/Director.h"
#include "engine/scene/Scene.h"
#include "engine/text/Label.h"
#include "framework/core/time/QNDateOnline.h"
#include "framework/presentation/dialogs/QNAlertBase.h"
#include "tests/support/EveryDialog.h"
#include "tests/support/Existing.h"
#include "tests/support/Game.h"
#include "tests/support/pictures/Painting.h"
#include "ui/util/UIText.h"
#include "ui/words/Words.h"

#include <gtest/gtest-spi.h>

using namespace quarn2d;

namespace {

Scene* scene() { return Director::sharedInstance()->getRunningScene(); }

CoinData* coins() { return DataManager::currentUser()->getCoinData(); }

// What the fixture says when it fails a test; empty when it does not.
std::string complaintAbout(const std::function<void()>& deed) {
    testing::TestPartResultArray results;
    try {
        // Lives inside the try block, so that the usual reporting is back before the results are
        // read. Until then failures go to the array and do not fail the test that provokes them. A
        // fatal one may leave the deed as an exception, which is caught below.
        const testing::ScopedFakeTestPartResultReporter reporter(&results);
        deed();
    } catch (const testing::AssertionException&) {
    }
    return results.size() > 0 ? results.GetTestPartResult(0).message() : "";
}

// Carries the whole complaint along, so that a failed check shows what was said instead.
testing::AssertionResult says(const std::string& complaint, const std::string& part) {
    return testing::AssertionResult(complaint.find(part) != std::string::npos) << complaint;
}

// A dialog with one button, "Collect", in the middle of the window.
class GiftAlert : public QNAlertBase {
public:
    static GiftAlert* show() {
        auto* alert = make<GiftAlert>();
        alert->button = MenuItem::create([alert](MenuItem*) { alert->taps++; });
        alert->button->setContentSize({100, 40});
        alert->button->addChild(uiLabel("Collect", 20));
        alert->menu->addChild(alert->button);
        // Popping in takes time, which gives the tests a moment when the button is there but
        // cannot be tapped yet.
        alert->showInNode(scene(), Animation::Pop);
        return alert;
    }

    MenuItem* button = nullptr;
    int taps = 0;
};

using GameFixture = GameTest;

}

TEST_F(GameFixture, TapsTheTopMostButtonOnceItsDialogHasArrivedOnAnyScreen) {
    for (const Size& pixels : {Size(1280, 720), Size(1024, 768), Size(2800, 1080)}) {
        // Set before the start, as each screen size gets a game of its own, which quits at the end
        // of the pass.
        screenSize = pixels;
        start();
        const GiftAlert* below = GiftAlert::show();
        const GiftAlert* above = GiftAlert::show();
        // Both dialogs have a "Collect" and are still popping in, so the tap by text has to wait
        // for them and then choose the upper one.
        tap("Collect");
        EXPECT_EQ(below->taps, 0);
        EXPECT_EQ(above->taps, 1);
        quit();
    }
}

TEST_F(GameFixture, SaysWhyAButtonCannotBeTapped) {
    start();
    MenuItem* button = GiftAlert::show()->button;
    // Tapped while the dialog is still arriving. The steps below then remove one obstacle and add
    // the next, so that each complaint has a single cause.
    EXPECT_TRUE(says(complaintAbout([&] { tap(button); }), "\"Collect\" is off"));
    await<GiftAlert>();
    button->setPositionX(5000);
    EXPECT_TRUE(says(complaintAbout([&] { tap(button); }), "out of sight"));
    // Back in sight, so that the second dialog on top is the only thing in the way.
    button->setPositionX(0);
    QNAlertBase::create()->showInNode(scene());
    EXPECT_TRUE(says(complaintAbout([&] { tap(button); }), "covered by quarn2d::QNAlertBase"));
}

TEST_F(GameFixture, SaysWhatIsMissingAndWhatIsOnScreenInstead) {
    start();
    showEmptyScene(*this);
    EXPECT_TRUE(says(complaintAbout([] { existing(find<QNAlertBase>())->dismiss(); }), "no quarn2d::QNAlertBase"));
    GiftAlert::show();
    const std::string complaint = complaintAbout([&] { tap("Refuse"); });
    // The complaint names the text that was sought as well as the dialog and the button found in
    // its place.
    for (const char* part : {"\"Refuse\"", "GiftAlert", "\"Collect\""}) EXPECT_TRUE(says(complaint, part));
}

TEST_F(GameFixture, FindsATitleThatSticksOutOfWhatIsDrawnOfItsPlate) {
    start();
    Scene* stage = showEmptyScene(*this);
    // Only the middle third is opaque: x / 200 is 1 for x from 200 to 399, and the pixels on both
    // sides are transparent.
    const Painting plateWithMargins(600, 60, [](int x, int) { return Color4(255, 255, 255, x / 200 == 1 ? 255 : 0); });
    Sprite* plate = put(stage, picture(sandbox.addSave("Plate.png", plateWithMargins.png()).c_str()), {});
    Label* title = put(plate, literal("Off", {.size = 100}), {});
    EXPECT_EQ(findOverflows(plate), std::vector<std::string>());
    title->setString("Off on both sides");
    // Makes sure that the title still fits the full size of the plate, so that the overflow below
    // can only come from its transparent margins.
    ASSERT_LT(title->getContentSize().width, plate->getContentSize().width);
    EXPECT_EQ(findOverflows(plate), std::vector<std::string>{"\"Off on both sides\" runs off its picture"});
}

TEST_F(GameFixture, KeepsTheFilesFromOneStartToTheNextAndSavesNothingWhenKilled) {
    // Rewards the difference, so that the balance is 777 whatever a new player begins with.
    prepare([] { coins()->reward(777 - coins()->getCoinsReal(), true); });
    start();
    EXPECT_EQ(coins()->getCoinsReal(), 777);
    coins()->use(277, true);
    // A restart keeps what was spent: 777 - 277 = 500.
    restart();
    EXPECT_EQ(coins()->getCoinsReal(), 500);
    coins()->use(499, true);
    // A kill does not: 500 - 499 would leave 1, but the next start finds 500 again.
    kill();
    start();
    EXPECT_EQ(coins()->getCoinsReal(), 500);
}

TEST_F(GameFixture, AGameThatStartsOfflineKnowsNothingOfTheTimeThatTheLastOneHeard) {
    start();
    stayAway(hours(8));
    // Stops the test here if no time was heard, since the next line reads the server's date.
    ASSERT_TRUE(QNDateOnline::isUpdated());
    EXPECT_EQ(QNDateOnline::serverDate()->getHour(), 20);
    // Cut off before the restart, so that the new game has no chance to hear the time. What the
    // last game heard must not linger in static state.
    clock.setOffline(true);
    restart();
    EXPECT_FALSE(QNDateOnline::isUpdated());
}

TEST_F(GameFixture, CountsWhatIsAlive) {
    start();
    const Census before = census();
    GiftAlert::show();
    EXPECT_NE(census(), before);
    await<GiftAlert>()->dismiss();
    // Dismissing takes a while, and the count can only match once the dialog is really gone.
    awaitGone<GiftAlert>();
    EXPECT_EQ(census(), before);
}

TEST(GameFixtureEnd, FailsATestWhoseGameHasMissedSomething) {
    const std::string complaint = complaintAbout([] {
        // Built inside the deed, so that the game also ends while failures are being caught. The
        // three misses are expected in a single message, as complaintAbout returns only the first.
        Game game;
        // Part of the name is enough: it covers "Alert/Optional.webp".
        game.allowMissing("Optional");
        game.launch();
        Sprite::create("Alert/Lost.webp");
        Sprite::create("Alert/Optional.webp");
        Sprite::createWithSpriteFrameName("Lost/Frame.png");
        uiText("Lost.Text");
        // From here to the end of the block, misses are not held against the game.
        const Probing probing;
        Sprite::create("Alert/Probed.webp");
    });
    for (const char* part : {"picture Alert/Lost.webp", "frame Lost/Frame.png", "text Lost.Text"}) {
        EXPECT_TRUE(says(complaint, part));
    }
    for (const char* part : {"Optional", "Probed"}) EXPECT_FALSE(says(complaint, part));
}

TEST(GameFixtureEnd, FailsATestWhoseGameHasLeakedANode) {
    // Declared outside the deed, so that it keeps the node alive beyond the end of the game.
    RefPtr<Node> leaked;
    EXPECT_TRUE(says(complaintAbout([&] {
                         Game game;
                         game.launch();
                         leaked = Node::create();
                     }),
                     "outlived"));
}

/*
 * Puts small dialogs on a test stage, taps, drags and presses keys at them, and reads what
 * happened from one string of letters. The probe dialog writes 'c' when it is asked to close, '<'
 * for an entrance and '>' for an exit into a string that the fixture owns; buttons and events
 * below add their own letters, so one comparison checks both what happened and in which order.
 * Opening through the fixture waits until the entrance is over and then empties the string, so a
 * test sees only what it causes itself.
 */
#include "engine/events/EventDispatcher.h"
#include "engine/render/TextureCache.h"
#include "tests/ui/words/WordsStage.h"
#include "ui/dialogs/AlertBase.h"
#include "ui/dialogs/HelpOverlay.h"
#include "ui/home/HomeBar.h"
#include "ui/words/Timing.h"

namespace {

using Animation = quarn2d::QNAlertBase::Animation;

// With the background of 400 × 200 in the stage's window, the block is 440 to 840 wide and 252 to 468 high.
constexpr Frame kFrame{.background = {"BG.webp", {0, 27}},
                       .title = {.key = "Play", .at = {0, 270}},
                       .closeButton = {.at = {540, 270}},
                       .offset = {0, 0},
                       .block = {.shift = -27, .extra = 54}};
// Left of the block (100 against 440) and below it (100 against 252).
constexpr Vec2 kOutside(100, 100);

// Records the calls that the base makes. With a story, closing is only written down and the dialog
// stays, so one dialog can serve many taps; with a bar as well, it really leaves.
class Probe : public AlertBase {
public:
    // No story here: close() goes on to the base, and the entrance and exit write nothing.
    static Probe* create() { return make<Probe>(); }
    static Probe* create(const Frame& shell, std::string* story) { return make<Probe>(shell, story); }
    using AlertBase::init;
    // Only the pointer is kept, so the string has to outlive the dialog.
    bool init(const Frame& shell, std::string* told) {
        story = told;
        return initFrame(shell);
    }

    void close() override {
        if (!story) return AlertBase::close();
        *story += 'c';
        if (bar) leave(*bar);
    }
    // Entrance and exit move nothing; the base alone decides when they are called, and the letters
    // show it.
    void playEntrance() override { say('<'); }
    void playExit() override { say('>'); }

    using AlertBase::Bar, AlertBase::closeItem, AlertBase::container, AlertBase::menu, AlertBase::shadowLayer,
        AlertBase::titleBG, AlertBase::titleLabel;
    // Without it the dialog stays.
    std::optional<Bar> bar;

private:
    void say(char letter) {
        if (story) *story += letter;
    }

    std::string* story = nullptr;
};

class Help : public HelpOverlay {
public:
    bool init() override { return initOverlay({.readyAfter = 1.3f, .scale = 0.8f, .shrinksAway = true}); }
    void playEntrance() override {}
    using HelpOverlay::content;
};

class DialogBases : public WordsStage {
protected:
    // The 400 × 200 picture is what the numbers of kFrame rest on: a unit of the frame comes to
    // 8/27 of a unit of the window. So .extra = 54 makes the block 16 higher, 216 instead of 200,
    // and the background's 27 and the shift of -27 cancel out (8 up, 8 down) to leave it around
    // 360.
    DialogBases() {
        for (const char* file : {"BG.webp", "Alert/AlertBG/LevelBG0.webp"}) addPicture(file, 400, 200);
        addPicture("Alert/AlertBG/TitleBG0.webp", 200, 40);
        addPicture("Alert/AlertBG/Close0.webp", 20, 20);
    }

    // The 0.6 seconds let the entrance end; clearing the story afterwards drops its '<'.
    Probe* open(const Frame& shell = kFrame) {
        Probe* dialog = Probe::create(shell, &story);
        dialog->showInNode(scene);
        seconds(0.6);
        story.clear();
        return dialog;
    }
};

}

// The finger may wander by less than 5 from where it went down: 4.9 still closes, 5 does not, even
// if it comes back. The two cases across the edge at 440 move by only 2, so it is the block and
// not the slop that decides them; both start and end have to be outside.
TEST_F(DialogBases, CloseOnlyOnATapThatStaysOutside) {
    struct Case {
        const char* what;
        Vec2 from, via, to;
        bool closes;
    };
    const Case cases[] = {
        {"outside", kOutside, kOutside, kOutside, true},
        {"a trembling finger", kOutside, {104.9f, 100}, kOutside, true},
        {"moved by the slop and back", kOutside, {105, 100}, kOutside, false},
        {"out of the block", {441, 300}, {439, 300}, {439, 300}, false},
        {"into the block", {439, 300}, {441, 300}, {441, 300}, false},
        {"the shifted lower edge", {600, 253}, {600, 253}, {600, 253}, false},
        {"below it", {600, 251}, {600, 251}, {600, 251}, true},
        {"the grown upper edge", {600, 467}, {600, 467}, {600, 467}, false},
        {"above it", {600, 469}, {600, 469}, {600, 469}, true},
        {"a part that stands out", {900, 360}, {900, 360}, {900, 360}, false},
    };
    Probe* dialog = open();
    // In window units the added part is 270 · 8/27 = 80 wide around 640 + 810 · 8/27 = 880, so it
    // covers 840 to 920. The tap at 900 is beyond the block and is held back by this part alone.
    dialog->addTouchBlock(put(dialog->container.get(), group({270, 270}), {810, 0}));
    for (const Case& each : cases) {
        story.clear();
        press(each.from);
        drag(each.via);
        drag(each.to);
        lift();
        EXPECT_EQ(story, each.closes ? "c" : "") << each.what;
    }

    story.clear();
    press(kOutside);
    director.getEventDispatcher()->touchCancelled(0, kOutside);
    EXPECT_EQ(story, "") << "a touch that the system takes away";
    // Shows that the cancelled touch left nothing behind that would spoil the next one.
    tap(kOutside);
    EXPECT_EQ(story, "c") << "the tap after it";
}

TEST_F(DialogBases, KeepTouchesFromBelowWhileTheyAreSeen) {
    // Large enough to lie under the tapped place, and in the scene before the dialog, so it hears
    // only what the dialog lets through.
    putButton(putMenu(scene), group({2000, 2000}), {}, note('b'))->setPosition(kOutside);
    Probe* dialog = open();
    // With closing switched off the tap is still swallowed: neither 'c' nor 'b' appears. Only the
    // hidden dialog lets the last tap fall through to the button.
    dialog->disableTouchOutBlockClose();
    tap(kOutside);
    EXPECT_EQ(story, "");
    dialog->enbaleTouchOutBlockClose();
    tap(kOutside);
    dialog->setVisible(false);
    tap(kOutside);
    EXPECT_EQ(story, "cb");
}

TEST_F(DialogBases, TakeTheFingerOffAButtonBelowHoweverTheyCome) {
    putButton(putMenu(scene), group({2000, 2000}), {}, note('b'))->setPosition(kOutside);
    for (float ownTime : {0.0f, 0.5f}) {
        Frame shell = kFrame;
        shell.ownEntrance.time = ownTime;
        // The finger is already down on the button when the dialog comes, and is lifted only after
        // the entrance. The button must not take that as a tap, with an entrance time of its own
        // or without.
        press(kOutside);
        Probe* dialog = open(shell);
        lift();
        EXPECT_EQ(story, "") << ownTime;
        // Uncovers the button for the press of the next round.
        dialog->removeFromParent();
    }
}

TEST_F(DialogBases, HaveAStandardFrameThatOnlyItsButtonCloses) {
    // Held here because the dialog is still asked for its parent after it has left.
    RefPtr<Probe> dialog = Probe::create();
    EXPECT_TRUE(liesAt(dialog->titleBG->getPosition(), {675, 1420}));
    EXPECT_TRUE(liesAt(dialog->closeItem->getPosition(), {1246, 1361}));
    EXPECT_TRUE(standsAt(dialog->container, {0, -30}));
    dialog->closeItem->setPosition(0, 0);
    dialog->showInNode(scene);
    seconds(0.6);
    // Neither a tap outside nor the back key may start the exit; only then is the button tried.
    tap(kOutside);
    pressBack();
    EXPECT_FALSE(dialog->isDismissing());
    tapOn(dialog->closeItem);
    seconds(0.4);
    EXPECT_FALSE(dialog->getParent());
}

TEST_F(DialogBases, StandAsTheirFrameSaysAndTakeItsPicturesAlong) {
    speak(quarn2d::QNLanguageType::Japanese);
    Frame shell = kFrame;
    shell.title.raise = Fit(0, Ja(-2));
    Probe* dialog = open(shell);
    EXPECT_TRUE(standsAt(dialog->titleBG, {0, 270}));
    EXPECT_TRUE(standsAt(dialog->titleLabel, {0, 2}));
    EXPECT_EQ(dialog->titleLabel->getString(), "Play");
    // The button's {540, 270} in the frame's units, times 8/27, is {160, 80} from the middle of
    // the window.
    tap({640 + 160, 360 + 80});
    EXPECT_EQ(story, "c");

    // Leaving must also drop the frame's pictures from the cache, which is looked at only after
    // the exit has had time to end.
    dialog->dismiss();
    seconds(0.5);
    for (const char* file : {"BG.webp", "Alert/AlertBG/TitleBG0.webp", "Alert/AlertBG/Close0.webp"}) {
        EXPECT_FALSE(TextureCache::find(file)) << file;
    }
}

TEST_F(DialogBases, HearTheBackKeyAsTheirFrameSays) {
    using enum Frame::BackKey;
    for (const auto& [backKey, told] : {std::pair{Closes, "c"}, {Off, ""}}) {
        Frame shell = kFrame;
        shell.backKey = backKey;
        Probe* dialog = open(shell);
        pressBack();
        EXPECT_EQ(story, told);
        // Closing only writes a letter while no bar is set, so each round has to take its dialog
        // away itself.
        dialog->removeFromParent();
    }
}

TEST_F(DialogBases, LeaveForTheirParentOrCallTheHomeBarBack) {
    using enum Probe::Bar;
    noteEvent(HomeBar::kEventShowItems, 'h');
    // The 'h' stands before the '>' when the bar is called first and after it when the exit goes
    // first. The second tap still reaches close() and adds a 'c', but there is no second '>'.
    for (const auto& [bar, told] : {std::pair{Untouched, "c>c"}, {ShownBefore, "ch>c"}, {ShownAfter, "c>hc"}}) {
        Probe* dialog = open();
        dialog->bar = bar;
        tap(kOutside);
        tap(kOutside);
        EXPECT_EQ(story, told) << "the second tap finds it moving";
        seconds(0.5);
    }

    Probe* parent = open();
    Probe* child = Probe::create(kFrame, &story);
    // Even with this bar no 'h' may follow: a dialog that was pushed over another leads back to
    // its parent and not to the home bar.
    child->bar = ShownAfter;
    parent->pushAlert(child);
    seconds(0.6);
    story.clear();
    pressBack();
    seconds(0.6);
    EXPECT_EQ(story, "c<>");
    EXPECT_TRUE(parent->isRunning());
}

TEST_F(DialogBases, SwallowAllThatThePlayerDoesWhileTheyAreLocked) {
    putButton(putMenu(scene), group({2000, 2000}), {}, note('b'))->setPosition(kOutside);
    Probe* dialog = open();
    // The finger goes down on the button before the lock and is lifted under it, so a press that
    // has already begun must come to nothing too.
    press(dialog->closeItem->toWorld(Vec2(dialog->closeItem->getContentSize()) / 2));
    dialog->lock(true);
    lift();
    tapOn(dialog->closeItem);
    tap(kOutside);
    pressBack();
    EXPECT_EQ(story, "");
    dialog->lock(false);
    tapOn(dialog->closeItem);
    pressBack();
    // One 'c' from the button and one from the back key: unlocking brings both ways back.
    EXPECT_EQ(story, "cc");
}

TEST_F(DialogBases, KeepTheirOwnAnimationAndTime) {
    Frame shell = kFrame;
    shell.keepsAnimation = true;
    shell.shownAfter = 0.66f;
    Probe* dialog = Probe::create(shell, &story);
    // Neither the missing node, the second call while the dialog is already coming, nor the
    // dismissal during the entrance may leave a trace: the story holds a single '<'. Scale 0 shows
    // that the frame's own pop won over the Right that was asked for.
    dialog->showInNode(nullptr);
    dialog->showInNode(scene, Animation::Right);
    dialog->showInNode(scene);
    dialog->dismiss();
    EXPECT_EQ(story, "<");
    EXPECT_EQ(dialog->container->getScale(), 0) << "it pops";
    // The entrance lasts 0.66 seconds: still running at 0.6, over at 0.7.
    seconds(0.6);
    EXPECT_TRUE(dialog->isShowing());
    seconds(0.1);
    EXPECT_FALSE(dialog->isShowing());
}

TEST_F(DialogBases, LeaveAnEntranceAndAnExitOfTheirOwnToThem) {
    // An unannounced entrance or exit lacks the 'w' but still ends with its 'd', and the menu
    // stays enabled while it runs. An announced one disables the menu until its 1.2 seconds are
    // over, hence the looks at 1.1 and 1.3.
    for (bool announced : {true, false}) {
        story.clear();
        Frame shell = kFrame;
        shell.shadow = 0.8f;
        shell.ownEntrance = {.time = 1.2f, .shadowTime = 0.5f, .announced = announced};
        shell.ownExit = {.time = 0.42f, .shadowTime = 0.2f, .shadowDelay = 0.2f, .announced = announced};
        RefPtr<Probe> dialog = Probe::create(shell, &story);
        dialog->willShowCallback = dialog->willDismissCallback = [this](auto*) { story += 'w'; };
        dialog->didShowCallback = dialog->didCloseCallback = [this](auto*) { story += 'd'; };
        dialog->showInNode(scene);
        EXPECT_EQ(dialog->container->getScale(), 1);
        seconds(1.1);
        EXPECT_TRUE(dialog->isShowing());
        EXPECT_EQ(dialog->menu->isEnabled(), !announced);
        seconds(0.2);
        EXPECT_TRUE(dialog->menu->isEnabled());

        dialog->dismiss();
        // After 0.15 seconds the shadow's delay of 0.2 is not over, so it still has its full 0.8 ·
        // 255 = 204. At 0.5 the exit of 0.42 has ended.
        seconds(0.15);
        EXPECT_EQ(dialog->shadowLayer->getOpacity(), 204);
        seconds(0.35);
        EXPECT_FALSE(dialog->getParent());
        EXPECT_EQ(story, announced ? "w<dw>d" : "<d>d");
    }
}

TEST_F(DialogBases, LayAPageOfHelpOverThemAgainAndAgain) {
    Probe* dialog = open();
    Help* help = make<Help>();
    dialog->addChild(help);
    // The same page is shown twice, since leaving shrinks it to 0.6 and show() has to restore
    // scale and opacity. The tap at 1.2 seconds comes before the page is ready at 1.3; the next
    // try at 1.7 counts, by tap in the first round and by back key in the second.
    for (int round = 0; round < 2; round++) {
        help->show();
        EXPECT_FLOAT_EQ(help->content->getScale(), 0.8f);
        EXPECT_EQ(help->content->getOpacity(), 255);
        seconds(1.2);
        tap(kOutside);
        seconds(0.5);
        EXPECT_TRUE(help->isVisible()) << "the tap came too early";
        if (round == 0) {
            tap(kOutside);
        } else {
            EXPECT_TRUE(HelpOverlay::takesBackKey(help));
        }
        seconds(0.45);
        EXPECT_FALSE(help->isVisible());
        EXPECT_FLOAT_EQ(help->content->getScale(), 0.6f);
    }
    // A hidden page leaves the back key to others. The empty story proves that none of the taps on
    // the page reached the dialog under it.
    EXPECT_FALSE(HelpOverlay::takesBackKey(help));
    EXPECT_EQ(story, "");
    tap(kOutside);
    EXPECT_EQ(story, "c");
}

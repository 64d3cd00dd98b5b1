/*
 * Presses, disables and decorates the buttons of the home screen, and reads their badges and
 * clocks from the screen. The fixture supplies the pictures and a menu, and a test clock lets
 * tests move time by hand. Callbacks append a letter to the story, which shows how often a button
 * fired. Bell is a button whose reminder follows a counter that tests can set and events can
 * raise.
 */
#include "engine/controls/Menu.h"
#include "engine/render/SpriteFrameCache.h"
#include "framework/core/events/QNEventCenter.h"
#include "tests/support/OnScreen.h"
#include "tests/support/TestClock.h"
#include "tests/ui/words/WordsStage.h"
#include "ui/buttons/MainItemTime.h"
#include "ui/buttons/MainMenuItem.h"
#include "ui/util/LanguageEvent.h"
#include "ui/words/Words.h"

using quarn2d::QNEventCenter;
using quarn2d::QNLanguageType;
using Style = MainItemReminderNode::Style;

namespace {

// One counter decides both whether a reminder is due and which number it shows.
class Bell : public MainMenuItem {
public:
    bool needDisplayReminder() override { return waiting > 0; }
    int getReminderNum() override { return waiting; }
    void registerEvent() override {
        // The listener is registered with the button as its owner and captures it, so it must not
        // stay registered longer than the button lives.
        QNEventCenter::sharedInstance()->addListener("ring", this, [this](quarn2d::QNEvent*) { waiting++; });
    }
    using MainMenuItem::reminderNode;

    int waiting = 0;
};

class HomeButtons : public WordsStage {
protected:
    HomeButtons() {
        addDigits("Reminder/RedNum/");
        addDigits("MainButtonLayer/Time/");
        addFrame("Reminder/RedBG.png", 32, 32);
        addFrame("Reminder/NewBG.png", 48, 32);
        // Just two languages have a picture, so any other has to fall back to one of them.
        for (const char* name : {"Reminder/New/New-En.png", "Reminder/New/New-Zht.png"}) addFrame(name, 40, 16);
        addPicture("Alert/AlertBG/Hint.webp", 16, 16);
    }

    Bell* addBell() {
        Bell* bell = make<Bell>(MainMenuItem::Type::Spin, group({270, 270}), [this](MenuItem*) { story += 'p'; });
        bell->setPosition(kPlace);
        menu->addChild(bell);
        return bell;
    }
    void changeLanguage(QNLanguageType spoken) {
        // The language has to change before the event, because listeners read the new one while
        // they handle it.
        speak(spoken);
        QNEventCenter::sharedInstance()->postEvent(kEventLanguageChanged);
    }

    static constexpr Vec2 kPlace{200, 200};
    TestClock clock;
    Menu* menu = putMenu(scene);
};

}

TEST_F(HomeButtons, GiveWayAndBounceAboutTheirOwnScale) {
    Node* face = group({270, 270});
    // The scale is not 1, so that an animation with absolute scales would show.
    face->setScale(0.5f);
    MainSpriteItem* item = putButton(menu, face, {}, note('p'));
    item->setPosition(kPlace);
    // A group of 270 design units measures 80 here, and the scale halves it.
    EXPECT_EQ(item->getContentSize(), Size(40, 40));
    press(kPlace);
    seconds(0.25);
    // Pressed, the face shrinks to 0.88 of its own scale: 0.5 * 0.88 = 0.44. After lifting it
    // swells to 1.1 times, or 0.55, before it settles.
    EXPECT_FLOAT_EQ(face->getScale(), 0.44f);
    lift();
    seconds(0.14);
    EXPECT_NEAR(face->getScale(), 0.55f, 0.005f);
    seconds(0.2);
    EXPECT_FLOAT_EQ(face->getScale(), 0.5f);
    EXPECT_EQ(story, "p");

    press(kPlace);
    seconds(0.25);
    // Switched off while pressed, the button must still return to its scale but must not fire.
    item->setEnabled(false);
    lift();
    seconds(0.3);
    EXPECT_FLOAT_EQ(face->getScale(), 0.5f) << "it was switched off under the finger";
    EXPECT_EQ(story, "p");
    // While the button is off, neither call may start an animation.
    item->selected();
    item->unselected();
    EXPECT_EQ(face->getRunningActionCount(), 0);
}

TEST_F(HomeButtons, ShowTheirSecondFaceWhileTheyAreOff) {
    Bell* bell = addBell();
    // Without a second face the first one stays visible.
    bell->setEnabled(false);
    EXPECT_TRUE(bell->getSpriteNode()->isVisible());
    // The reference keeps the first node alive after the second has replaced it, so that its
    // parent can still be asked for.
    RefPtr<Node> first = group({54, 54});
    Node* second = group({54, 54});
    bell->setDisableNode(first);
    bell->setDisableNode(second);
    EXPECT_FALSE(first->getParent());
    EXPECT_TRUE(second->isVisible());
    EXPECT_FALSE(bell->getSpriteNode()->isVisible());

    bell->setSpriteAnchor(At::Bottom);
    bell->setSpriteScale(2);
    // The scale applies to both faces: 80 becomes 160, and 16 becomes 32. The second lies in the
    // middle of the first, from 80 - 16 = 64.
    EXPECT_EQ(bell->getSpriteNode()->getBoundingBox(), Rect(0, 0, 160, 160));
    EXPECT_EQ(second->getBoundingBox(), Rect(64, 64, 32, 32));

    bell->setEnabled(true);
    EXPECT_FALSE(second->isVisible());
    EXPECT_TRUE(bell->getSpriteNode()->isVisible());
}

TEST_F(HomeButtons, TwitchOnceForRewardsThatLandTogether) {
    Bell* bell = addBell();
    Node* face = bell->getSpriteNode();
    // The waits add up to 0, 0.05 and 0.1 s. The second hit comes too early and is dropped, and it
    // does not restart the wait, or the third would be dropped too. No frames run, so the twitches
    // stay countable.
    for (const auto& [wait, twitches] : {std::pair{0.0, 1}, {0.05, 1}, {0.05, 2}}) {
        clock.pass(wait);
        bell->runHitAction();
        EXPECT_EQ(face->getRunningActionCount(), twitches);
    }
    // A clock that was set back must not block the twitch until it has caught up.
    clock.setWallSeconds(clock.getWallSeconds() - hours(1));
    bell->runHitAction();
    EXPECT_EQ(face->getRunningActionCount(), 3);
}

TEST_F(HomeButtons, ListenWhileTheyAreInTheScene) {
    // The reference keeps the button alive while it is out of the menu.
    RefPtr<Bell> bell = addBell();
    for (int round = 0; round < 2; round++) {
        QNEventCenter::sharedInstance()->postEvent("ring");
        bell->removeFromParent();
        QNEventCenter::sharedInstance()->postEvent("ring");
        menu->addChild(bell);
    }
    // Each round counts the one ring heard inside the menu. The second round adds just one, so
    // entering again does not register twice.
    EXPECT_EQ(bell->waiting, 2);
}

TEST_F(HomeButtons, CarryABadgeWhileAReminderIsDue) {
    Bell* bell = addBell();
    bell->updateReminder(false);
    // No badge is made before a reminder is due.
    EXPECT_FALSE(bell->reminderNode);
    auto readWith = [&](int waiting) {
        bell->waiting = waiting;
        bell->updateReminder(false);
        return readAll(bell);
    };
    EXPECT_EQ(readWith(2), "!");
    EXPECT_TRUE(liesAt(bell->reminderNode->getPosition(), {242, 226}));
    EXPECT_EQ(readWith(3), "!");
    bell->setStyle(Style::Number);
    // The badge still holds the 2 it was made with, since the 3 arrived while it showed a mark. In
    // the number style the next update brings the new number.
    EXPECT_EQ(readAll(bell), "2");
    EXPECT_EQ(readWith(0), "");
    EXPECT_EQ(readWith(4), "4");
}

TEST_F(HomeButtons, HaveBadgesWithOneLookAtATime) {
    MainItemReminderNode* badge = add(MainItemReminderNode::createDot());
    // Dot comes first and last, so the list also covers the way back to an earlier look.
    const std::pair<Style, std::string> looks[] = {{Style::Dot, "Hint.webp"},
                                                   {Style::Mark, "!"},
                                                   {Style::New, "Reminder/New/New-En.png"},
                                                   {Style::Number, "0"},
                                                   {Style::Dot, "Hint.webp"}};
    for (const auto& [style, shown] : looks) {
        badge->setStyle(style);
        // Looks for every name each time, so a picture left over from the previous style would be
        // found.
        for (const auto& [_, name] : looks) EXPECT_EQ(onScreen::find(name) != nullptr, name == shown) << name;
    }
    badge->setStyle(Style::New);
    EXPECT_EQ(badge->getContentSize(), Size(48, 32));
    changeLanguage(QNLanguageType::Japanese);
    // Japanese uses the Zht picture, and the badge changes it on the event without a new style.
    EXPECT_TRUE(onScreen::find("Reminder/New/New-Zht.png"));
}

TEST_F(HomeButtons, HaveBadgesThatSwellForANewNumberAndHopInPlace) {
    MainItemReminderNode* badge = add(MainItemReminderNode::create(7));
    Node* plate = onScreen::find("Reminder/RedBG.png");
    seconds(0.5);
    EXPECT_TRUE(standsAt(plate, {0, 10}));
    badge->setNum(123, true);
    // The old number stays until the badge has swollen far enough to swap it.
    EXPECT_EQ(readAll(badge), "7");
    seconds(1);
    const Node* number = onScreen::find("123");
    // The wide number is scaled down, by its parent, to fit a width of 62.
    EXPECT_NEAR(layoutWidth(number) * number->getParent()->getScale(), 62, 0.01);
    EXPECT_TRUE(standsAt(plate, {0, 0}));

    seconds(1.3);
    EXPECT_NE(number->getRotation(), 0);
    // Stopping in the middle of a movement has to put the plate and the number back upright.
    badge->setHintAnimation(false);
    seconds(0.1);
    EXPECT_TRUE(standsAt(plate, {0, 0}));
    EXPECT_EQ(number->getRotation(), 0);
}

TEST_F(HomeButtons, TellTheTimeThatIsLeft) {
    EXPECT_FALSE(MainItemTime::create(0)) << "the plate is missing";
    // From one day on the text has days and hours: 90000 s is 86400 + 3600. An even number of days
    // leaves the hours out. Below a day there are three parts, and below an hour two.
    const std::pair<double, const char*> cases[] = {{59, "00s59"},      {3599, "59s59"},     {3600, "01s00s00"},
                                                    {90000, "1 d 1 h"}, {86399, "23s59s59"}, {86400, "1 day"},
                                                    {172800, "2 days"}, {0, "Finished"},     {0.5, "00s00"}};
    MainItemTime* time = add(MainItemTime::createNoBG(0));
    for (const auto& [left, told] : cases) {
        time->setEndDateAndUpdate(clock.getWallSeconds() + left);
        EXPECT_EQ(readAll(time), told);
        // With 0.5 s left the text already shows zeros, but the timer runs on, as it is not
        // finished yet.
        EXPECT_EQ(time->isScheduled(&MainItemTime::updateTime), left > 0);
    }
    seconds(1.1);
    EXPECT_EQ(readAll(time), "Finished");

    time->setEndDate(clock.getWallSeconds() + days(12) + hours(10.5));
    // This setter leaves the text alone until the next tick, and it has to start the timer again,
    // which stopped at the end.
    EXPECT_EQ(readAll(time), "Finished");
    seconds(1.1);
    // The four parts together are scaled down to a width of 170.
    EXPECT_NEAR(layoutWidth(onScreen::find("12")->getParent()), 170, 0.01);
    changeLanguage(QNLanguageType::Korean);
    EXPECT_FLOAT_EQ(static_cast<Label*>(onScreen::find("h"))->getTTFConfig().fontSize, fitted(38));
    // The change of language rebuilds the number and unit of days and of hours, and must not leave
    // the old four behind.
    EXPECT_EQ(onScreen::texts().size(), 4u);
}

/*
 * Lays out a map page: a winding row of stones with level buttons on it, a bird at the present
 * level, a headline, a way back and a countdown. Stones and buttons both get their places from
 * wayAt, which keeps the buttons on the path whatever the shape of the page. The places on the way
 * are worked out once, from the page's size during init.
 */
#include "showcase/MapPage.h"

#include "showcase/Bird.h"
#include "showcase/PictureButton.h"
#include "showcase/TitlePage.h"
#include "ui/time/TreasureCountdown.h"

#include "engine/actions/Actions.h"
#include "engine/controls/Menu.h"
#include "engine/events/EventDispatcher.h"
#include "engine/events/KeyListener.h"
#include "engine/render/DrawNode.h"
#include "engine/render/Sprite.h"
#include "engine/render/SpriteFrameCache.h"
#include "engine/scene/Director.h"
#include "engine/scene/FadeTransition.h"
#include "engine/text/Label.h"
#include "framework/core/time/QNDate.h"

#include <algorithm>
#include <cmath>
#include <string>

namespace {

constexpr Page::Place kBack{{{0, 1}, {42, -42}}, {{0, 1}, {40, -40}}};
constexpr Page::Place kHeadline{{{0.5f, 1}, {0, -56}}, {{0.5f, 1}, {18, -40}}};

constexpr Page::Place kEvent{{{1, 1}, {-76, -42}}, {{1, 1}, {-84, -92}}};

constexpr float kHeadlineMargin = 150;
constexpr double kEventTime = 8 * 3600;

constexpr int kLevels = 9;
constexpr int kPresent = 5;
// The way goes along the longer side of the page, between these fractions of it, and swings across the other.
constexpr float kStart = 0.1f;
constexpr float kEnd = 0.88f;
constexpr float kMiddle = 0.46f;
constexpr float kSwing = 80;
constexpr float kTallSwing = 130;
constexpr float kTallMiddle = 0.5f;
constexpr float kTurns = 3.6f;
constexpr int kStonesPerLevel = 6;
constexpr Color4F kStone(1, 0.93f, 0.81f, 0.75f);
constexpr float kFadeTime = 0.5f;

// From 0, the first level, to 1, the last one.
Vec2 wayAt(float progress, const Size& size) {
    const float along = std::lerp(kStart, kEnd, progress);
    // The angle grows by 3.6 half turns, so the way swings through 1.8 waves. The shift of -1.1
    // lets it begin near the lower or left end of a swing.
    const float swing = std::sin(progress * kTurns * kPi - 1.1f);
    // A square page is treated as a tall one.
    if (size.width > size.height) return {along * size.width, kMiddle * size.height + kSwing * swing};
    return {kTallMiddle * size.width + kTallSwing * swing, along * size.height};
}

const char* pictureOf(int level) {
    // With 5 as the present level, 1 to 4 are done and 6 to 9 come later.
    if (level == kPresent) return "Interface/LevelNow.png";
    return level < kPresent ? "Interface/LevelDone.png" : "Interface/LevelLater.png";
}

}

bool MapPage::init() {
    if (!Page::init()) return false;
    addWay();
    addLevels();
    addBack();
    addEvent();
    return true;
}

void MapPage::addWay() {
    DrawNode* stones = DrawNode::create();
    constexpr int kStones = (kLevels - 1) * kStonesPerLevel;
    // Eight gaps of six steps make 48, and counting both ends gives 49 stones. Every sixth falls
    // on a level: stone 6 is at 6 / 48 = 1 / 8, where level 2 stands.
    for (int i = 0; i <= kStones; ++i) {
        const Vec2 place = wayAt(static_cast<float>(i) / kStones, getContentSize());
        stones->drawSegment(place - Vec2(2, 0), place + Vec2(2, 0), 3.5f, kStone);
    }
    addChild(stones, Content);
}

void MapPage::addLevels() {
    Menu* menu = Menu::create();
    for (int level = 1; level <= kLevels; ++level) {
        // The item's position is in its parent's coordinates, so it is the parent that turns it
        // into a place in the world for the sparkle.
        PictureButton* button = PictureButton::create(
            pictureOf(level), [this](MenuItem* item) { sparkle(item->getParent()->toWorld(item->getPosition())); });
        button->setPosition(wayAt(static_cast<float>(level - 1) / (kLevels - 1), getContentSize()));
        Label* number = Label::createWithBMFont("BMFont/Numbers.fnt", std::to_string(level));
        // The number is a child of the button, so it is placed from the button's corner and pulses
        // along with it.
        number->setPosition(Vec2(button->getContentSize()) / 2 + Vec2(0, 2));
        button->addChild(number);
        menu->addChild(button);
        if (level != kPresent) continue;
        button->runAction(repeatForever(sequence({sineInOut(scaleTo(0.6f, 1.12f)), sineInOut(scaleTo(0.6f, 1))})));
        Bird* bird = Bird::create();
        bird->setScale(0.62f);
        bird->setPosition(button->getPosition() + Vec2(0, 26));
        // The bird is added to the page and not to the button, so the pulse does not stretch it.
        addChild(bird, Trails);
    }
    addChild(menu, Content);
}

void MapPage::addBack() {
    put(Menu::create({PictureButton::create("Interface/Back.png", [this](MenuItem*) { goBack(); })}), kBack);

    Label* headline = Label::createWithTTF("The way through the garden", "Font/PoetsenOne.ttf", 30);
    headline->setTextColor({255, 240, 190});
    headline->enableOutline({122, 44, 130}, 3);
    headline->enableShadow({43, 22, 80, 150}, {0, -2});
    // The headline is only ever made smaller: on a page 480 wide 330 remain, so one of 400 is
    // scaled to 0.825, while a shorter one keeps its size.
    headline->setScale(std::min((getContentSize().width - kHeadlineMargin) / headline->getContentSize().width, 1.0f));
    put(headline, kHeadline);

    KeyListener* keys = KeyListener::create();
    keys->onKeyReleased = [this](KeyCode code, Event*) {
        if (code == KeyCode::Back) goBack();
    };
    Director::sharedInstance()->getEventDispatcher()->addListener(keys, this);
}

void MapPage::addEvent() {
    SpriteFrameCache::addFile("Common/TreasureCountdown.plist");
    // The end is set eight hours, or 28,800 seconds, from now, so each new page starts the
    // countdown afresh.
    const double now = quarn2d::QNDate::now()->getSecondsSince1970();
    TreasureCountdown* countdown = TreasureCountdown::create(now + kEventTime, CountdownType::Event);
    countdown->setAnchorPoint({0.5f, 0.5f});
    countdown->startUpdateTime();
    put(countdown, kEvent);
}

void MapPage::goBack() {
    // The title page is built anew, and this one is replaced instead of being kept beneath it.
    Director::sharedInstance()->replaceScene(FadeTransition::create(kFadeTime, TitlePage::create()));
}

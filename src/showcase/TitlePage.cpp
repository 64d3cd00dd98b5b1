/*
 * Lays out the title page and runs its small game, in which gems fill a chest until it opens.
 * Sheets and armature data are loaded first, because the nodes look up their pictures by name. The
 * board calls collect(), which sends off a star and counts it on landing; showCollected() then
 * updates bar and counter, and openChest() starts the count afresh once the price is reached. The
 * dial makes the board cheer after each round, and the play button fades over to the map page.
 */
#include "showcase/TitlePage.h"

#include "showcase/Bird.h"
#include "showcase/GemBoard.h"
#include "showcase/Greetings.h"
#include "showcase/MapPage.h"
#include "showcase/PictureButton.h"
#include "showcase/Sounds.h"
#include "ui/effects/QNShine.h"
#include "ui/labels/LabelAnimated.h"

#include "engine/actions/Actions.h"
#include "engine/armature/Armature.h"
#include "engine/armature/ArmatureDataManager.h"
#include "engine/audio/MusicPlayer.h"
#include "engine/controls/LoadingBar.h"
#include "engine/controls/Menu.h"
#include "engine/controls/ToggleItem.h"
#include "engine/render/ClippingNode.h"
#include "engine/render/ProgressTimer.h"
#include "engine/render/SpriteFrameCache.h"
#include "engine/scene/Director.h"
#include "engine/scene/FadeTransition.h"
#include "engine/text/Label.h"

#include <algorithm>
#include <string>

namespace {

constexpr const char* kFont = "Font/PoetsenOne.ttf";
constexpr const char* kNumberFont = "BMFont/Numbers.fnt";

// On wide screens the board stands between two columns, on the others between two rows.
constexpr Page::Place kTitle{{{0.25f, 1}, {-103, -80}}, {{0.5f, 1}, {0, -82}}};
constexpr Page::Place kGreetings{{{0.25f, 1}, {-103, -166}}, {{0.5f, 1}, {0, -166}}};
constexpr Page::Place kBird{{{0.25f, 0}, {-103, 100}}, {{0, 0}, {86, 110}}};
constexpr Page::Place kBoard{{{0.5f, 0.5f}, {0, 0}}, {{0.5f, 0.5f}, {0, 22}}};
// On a wide page the two switches stand evenly about the middle of the right column, which is 103
// beyond three quarters of the width: 103 - 31 = 72 and 103 + 31 = 134.
constexpr Page::Place kMusic{{{0.75f, 1}, {72, -42}}, {{0, 1}, {40, -40}}};
constexpr Page::Place kSound{{{0.75f, 1}, {134, -42}}, {{1, 1}, {-40, -40}}};
constexpr Page::Place kDial{{{0.75f, 1}, {103, -122}}, {{0.5f, 0}, {0, 168}}};
constexpr Page::Place kChest{{{0.75f, 0}, {103, 222}}, {{1, 0}, {-86, 150}}};
constexpr Page::Place kBar{{{0.75f, 0}, {103, 150}}, {{1, 0}, {-86, 82}}};
constexpr Page::Place kPlay{{{0.75f, 0}, {103, 66}}, {{0.5f, 0}, {0, 76}}};

constexpr float kTitleSize = 54;
constexpr float kLetterHop = 7;
constexpr float kHopTime = 0.36f;
constexpr float kHopSpread = 0.8f;
constexpr float kHopPause = 3;

constexpr float kBirdScale = 1.2f;
constexpr Size kBirdArea(100, 110);
constexpr Size kChestArea(110, 90);
// The number of stars that opens the chest, and also what counts as a full bar.
constexpr int kChestPrice = 12;
constexpr Size kBarSize(150, 26);
constexpr float kBarBorder = 4;
constexpr float kFlightTime = 0.7f;
constexpr float kDialTime = 12;
constexpr Color4 kGleam(255, 255, 255, 200);
constexpr Color4 kDark(0, 0, 0, 0);
constexpr float kGleamTime = 1.5f;
constexpr float kGleamPause = 3;

constexpr Size kPlaySize(150, 64);
constexpr float kSweepPause = 2.5f;
constexpr float kFadeTime = 0.5f;

// Its picture has a grey companion for "off".
ToggleItem* makeSwitch(const std::string& picture, bool on, const std::function<void(bool)>& change) {
    auto* item = ToggleItem::create(
        [change](MenuItem* tapped) { change(static_cast<ToggleItem*>(tapped)->getSelectedIndex() == 0); },
        {PictureButton::create(picture + ".png"), PictureButton::create(picture + "Off.png")});
    // Index 0 means on, here as in the callback, so the order of the two pictures must stay as it
    // is.
    item->setSelectedIndex(on ? 0 : 1);
    return item;
}

}

bool TitlePage::init() {
    for (const char* sheet : {"Gems/Gems.plist", "Interface/Interface.plist"}) SpriteFrameCache::addFile(sheet);
    ArmatureDataManager::addFile("Animations/Chest/Chest.ExportJson");
    if (!Page::init()) return false;
    // Later callbacks use board, bird, chest, bar and counter without checking for null, so all of
    // them have to exist when init() is done.
    addTitle();
    addBoard();
    addBird();
    addChest();
    addDial();
    addMenu();
    return true;
}

// Two words, whose letters hop one after the other.
void TitlePage::addTitle() {
    auto* title = LabelAnimated::createWithTTF("Gem\nGarden", kFont, kTitleSize, 0, TextHAlignment::Center);
    title->enableVerticalGradient({255, 250, 214}, {255, 196, 104});
    title->enableOutline({122, 44, 130}, 4);
    title->enableShadow({43, 22, 80, 150}, {0, -4});
    title->setLineSpacing(-14);
    // The call only sets the letters going, so the pause of 3 seconds counts from the start of the
    // hop and not from its end.
    title->runAction(repeatForever(
        sequence({call([title] { title->animateJump(kHopSpread, kLetterHop, kHopTime); }), delay(kHopPause)})));
    put(title, kTitle);

    auto* window = NineSliceSprite::createWithSpriteFrameName("Interface/Bar.png", {19, 13, 2, 2});
    window->setContentSize({190, 42});
    // Window and greetings share place and layer; the window is added first so that it lies
    // behind.
    put(window, kGreetings);
    put(Greetings::create(), kGreetings);
}

void TitlePage::addBoard() {
    // collect() takes the place as it comes, as a position on the page.
    board = GemBoard::create([this](const Vec2& place) { collect(place); });
    put(board, kBoard);
}

void TitlePage::addBird() {
    bird = Bird::create();
    bird->setScale(kBirdScale);
    // The button stands in the middle of the bird, whose own place is at its feet.
    Node* face = Node::create();
    // Down by half the area's height, 110 / 2 = 55, which puts the feet on its lower edge.
    bird->setPosition(0, -kBirdArea.height / 2);
    // The node in between takes the button's scaling. If the bird itself were the face, the first
    // release would bring it to scale 1 and undo kBirdScale.
    face->addChild(bird);
    Menu* menu = Menu::create({PictureButton::create(face, kBirdArea, [this](MenuItem*) { bird->jump(); })});
    put(menu, kBird);
}

void TitlePage::addChest() {
    chest = Armature::create("Chest");
    chest->play("Idle", -1, true);
    // Open plays once, and its end leads back to the endless Idle. The name is checked so that no
    // other movement's end sets Idle going.
    chest->setMovementCallback([](Armature* armature, Armature::MovementEvent event, const std::string& movement) {
        if (event == Armature::MovementEvent::Complete && movement == "Open") armature->play("Idle", -1, true);
    });
    Node* face = Node::create();
    chest->setPosition(0, -kChestArea.height / 2);
    face->addChild(chest);
    put(Menu::create({PictureButton::create(face, kChestArea, [this](MenuItem*) { openChest(); })}), kChest);

    auto* track = NineSliceSprite::createWithSpriteFrameName("Interface/Bar.png", {19, 13, 2, 2});
    track->setContentSize(kBarSize);
    bar = LoadingBar::createWithSpriteFrameName("Interface/BarFill.png");
    bar->setMiddle({14, 7, 2, 2});
    bar->setNineSlice(true);
    // Leaves a border of 4 all round: 150 - 8 = 142 wide and 26 - 8 = 18 high.
    bar->setContentSize({kBarSize.width - 2 * kBarBorder, kBarSize.height - 2 * kBarBorder});
    counter = Label::createWithBMFont(kNumberFont, "");
    counter->setScale(0.7f);
    // All three share one place, so they are added from back to front: track, fill, number.
    for (Node* node : std::initializer_list<Node*>{track, bar, counter}) put(node, kBar);
    // Replaces the counter's empty text with 0/12.
    showCollected();
}

// A star flies from the gem into the chest.
void TitlePage::collect(const Vec2& place) {
    sparkle(place);
    const Vec2 end = find(kChest);
    Sprite* star = Sprite::createWithSpriteFrameName("Interface/Star.png");
    star->setPosition(place);
    star->setScale(0.7f);
    // The two middle points bend the path: the star first rises above the gem and then comes down
    // on the chest from above.
    star->runAction(
        sequence({sineInOut(bezierTo(kFlightTime, place + Vec2(0, 90), end + Vec2(0, 120), end)), removeSelf()}));
    addChild(star, Trails);
    // Counts when the star arrives, not when the gem goes. The wait runs on the page, because the
    // star removes itself at that same moment.
    runAction(sequence({delay(kFlightTime), call([this] {
                            // The twelfth star opens the chest. openChest() resets the count
                            // before showCollected() reads it, so the display goes on from 0/12.
                            if (++collected == kChestPrice) openChest();
                            showCollected();
                        })}));
}

void TitlePage::showCollected() {
    const int count = std::min(collected, kChestPrice);
    counter->setString(std::to_string(count) + '/' + std::to_string(kChestPrice));
    // With 9 of 12 collected the bar moves to 100 * 9 / 12 = 75 percent. The cap on count keeps it
    // from going beyond 100.
    bar->runAction(sineOut(progressTo(0.25f, 100.0f * static_cast<float>(count) / kChestPrice)));
}

// Called by the twelfth star, but also by a tap at any time. A tap before the price is reached
// plays the opening and leaves the count alone, so no stars are lost.
void TitlePage::openChest() {
    if (collected >= kChestPrice) collected = 0;
    chest->play("Open");
    playEffect("Treasure");
    bird->jump();
    // The point 70 above the chest's origin is converted first, since sparkle() does not know the
    // chest's own space.
    sparkle(chest->toWorld({0, 70}));
}

// Whenever it has gone round, the gems cheer.
void TitlePage::addDial() {
    Sprite* back = Sprite::createWithSpriteFrameName("Interface/Dial.png");
    ProgressTimer* dial = ProgressTimer::create(Sprite::createWithSpriteFrameName("Interface/DialFill.png"));
    // Filling takes 12 seconds and running back half a second, so the gems cheer every 12.5
    // seconds.
    dial->runAction(repeatForever(
        sequence({progressTo(kDialTime, 100), call([this] { board->cheer(); }), sineOut(progressTo(0.5f, 0))})));
    Sprite* star = Sprite::createWithSpriteFrameName("Interface/Star.png");
    // Swaying and gleaming are two separate endless actions; a sway takes 1.8 seconds and a gleam
    // with its pause 4.5, so they keep shifting against each other.
    star->runAction(repeatForever(sequence({sineInOut(rotateTo(0.9f, 12)), sineInOut(rotateTo(0.9f, -12))})));
    star->runAction(repeatForever(sequence(
        {QNShine::create(kGleamTime, kDark, kGleam, kDark, {0.2f, 0.4f, 0.6f}, true, false), delay(kGleamPause)})));
    for (Node* node : {back, static_cast<Sprite*>(dial), star}) put(node, kDial);
}

void TitlePage::addMenu() {
    // Music that is already playing goes on without a break when this page is built again.
    if (!MusicPlayer::isPlaying()) MusicPlayer::play("Sound/Garden.ogg", true);

    // The volume serves as the switch's memory: off sets it to 0 and does not stop the music, and
    // a page built later reads its state from there.
    put(Menu::create({makeSwitch("Interface/Music", MusicPlayer::getVolume() > 0,
                                 [](bool on) { MusicPlayer::setVolume(on ? 1 : 0); })}),
        kMusic);
    put(Menu::create({makeSwitch("Interface/Sound", effectsOn, [](bool on) { effectsOn = on; })}), kSound);
    put(Menu::create({PictureButton::create(makePlayFace(), kPlaySize,
                                            [](MenuItem*) {
                                                Director::sharedInstance()->replaceScene(
                                                    FadeTransition::create(kFadeTime, MapPage::create()));
                                            })}),
        kPlay);
}

// A light runs over the button from time to time, and only over the button.
Node* TitlePage::makePlayFace() const {
    // Two equal plates are needed, one as the stencil for the light and one to be seen, as a node
    // can have only one parent.
    auto plate = [] {
        auto* sprite = NineSliceSprite::createWithSpriteFrameName("Interface/Button.png", {34, 30, 4, 4});
        sprite->setContentSize(kPlaySize);
        return sprite;
    };
    Sprite* light = Sprite::create("Lights/Sweep.png");
    light->setOpacity(150);
    // The light waits one button's width to the left and sweeps as far to the right, from -150 to
    // 150. With the pause of 2.5 seconds and 0.7 for the sweep it comes every 3.2 seconds.
    light->runAction(repeatForever(
        sequence({place({-kPlaySize.width, 0}), delay(kSweepPause), sineInOut(moveTo(0.7f, {kPlaySize.width, 0}))})));
    ClippingNode* shine = ClippingNode::create(plate());
    // Lets the light through only where the stencil is nearly opaque, so it does not spill over
    // soft edges.
    shine->setAlphaThreshold(0.9f);
    shine->addChild(light);

    Label* text = Label::createWithTTF("Play", kFont, 32);
    text->enableOutline({20, 90, 60}, 3);
    text->enableShadow({20, 60, 60, 130}, {0, -2});
    text->setPosition(0, 3);

    Node* face = Node::create();
    // From back to front, so that the light passes over the plate but under the word.
    for (Node* node : std::initializer_list<Node*>{plate(), shine, text}) face->addChild(node);
    return face;
}

#include "home/scene/MainButtonHintLayer.h"

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "home/items/ItemParts.h"
#include "home/scene/bar/MainButtonLayer.h"
#include "merge/model/MergeData.h"
#include "merge/model/boxes/MergeLevelBox.h"
#include "ui/words/Words.h"

namespace {

constexpr Vec2 kFingertip{0.0913242f, 0.9246032f};

// Where the lifted hand is, from the point, and how large; and its size when it is down.
constexpr Vec2 kClickLift{10, -15};
constexpr float kClickLiftedScale = 0.735f;
constexpr float kClickScale = 0.7f;
constexpr Vec2 kLift{40, -60};
constexpr float kLiftedScale = 1.05f;

FiniteAction* arrive(float time, const Vec2& point, float scale) {
    return sineOut(spawn({fadeIn(time), moveTo(time, point), scaleTo(time, scale)}));
}

FiniteAction* depart(float time, const Vec2& point, float scale) {
    return sineOut(spawn({fadeOut(time), moveTo(time, point), scaleTo(time, scale)}));
}

}

MainButtonHintLayer::MainButtonHintLayer() = default;

MainButtonHintLayer::~MainButtonHintLayer() = default;

bool MainButtonHintLayer::init(MainButtonLayer* buttons) {
    if (!Node::init()) return false;
    resources.load({.sheets = {"Guide/Guide"}});
    bar = buttons;
    return true;
}

void MainButtonHintLayer::updateHint(float delta) {
    if (hinting) return;
    idleTime += delta;
    if (idleTime < kHintStartInterval || !bar || !bar->didShowNormalItems()) return;
    const bool hasBoxes = bar->getMainSceneType() == MainSceneType::MergeMap &&
                          DataManager::currentUser()->getMergeData()->getLevelBoxData()->getBoxReal() > 0;
    if (!hasBoxes || !hintButton(MainMenuItemType::MergeLevelBox)) hintButton(MainMenuItemType::Play);
}

bool MainButtonHintLayer::hintButton(MainMenuItemType type) {
    const MainMenuItem* item = getMenuItem(type);
    if (!item) return false;
    showHandClick(toNode(worldMiddleOf(item)));
    hinting = true;
    return true;
}

MainMenuItem* MainButtonHintLayer::getMenuItem(MainMenuItemType type) const {
    if (!bar) return nullptr;
    for (const MainButtonPart* part : bar->getParts()) {
        if (MainMenuItem* item = part->getItem(type); item && part->isShowed()) return item;
    }
    return nullptr;
}

void MainButtonHintLayer::stopHint() {
    if (hand) {
        hand->stopAllActions();
        hand->setVisible(false);
    }
    if (hinting) idleTime = 0;
    hinting = false;
}

void MainButtonHintLayer::showHand() {
    if (!hand) hand = put(this, frame("Guide/Hand.png"), {}, {.anchor = kFingertip});
    hand->setVisible(true);
}

void MainButtonHintLayer::repeatGesture(const Vec2& start, float scale, FiniteAction* gesture) {
    showHand();
    hand->stopAllActions();
    hand->setOpacity(0);
    hand->setScale(scale);
    hand->setPosition(start);
    hand->runAction(repeatForever(gesture));
}

void MainButtonHintLayer::showHandClick(const Vec2& point) {
    const Vec2 lifted = point + fitted(kClickLift);
    repeatGesture(lifted, kClickLiftedScale,
                  sequence({arrive(0.4f, point, kClickScale), depart(0.5f, lifted, kClickLiftedScale), delay(0.5f)}));
}

void MainButtonHintLayer::showHandMove(const Vec2& from, const Vec2& to) {
    const Vec2 lift = fitted(kLift);
    repeatGesture(from + lift, kLiftedScale,
                  sequence({arrive(0.36f, from, 1), moveTo(0.6f, to), depart(0.46f, to + lift * 0.6f, kLiftedScale),
                            delay(0.56f), place(from + lift)}));
}

void MainButtonHintLayer::showHandDoubleClick(const Vec2& point) {
    const Vec2 lift = fitted(kLift);
    repeatGesture(point + lift, kLiftedScale,
                  sequence({
                      arrive(0.3f, point, 1),
                      sineOut(spawn({moveTo(0.16f, point + lift * 0.5f), scaleTo(0.2f, 1.03f)})),
                      sineOut(spawn({moveTo(0.16f, point), scaleTo(0.2f, 1)})),
                      depart(0.3f, point + lift, kLiftedScale),
                      delay(0.56f),
                  }));
}

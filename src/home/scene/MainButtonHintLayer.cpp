/*
 * Counts how long the player has been idle and then points a hand at a button of the bar.
 * updateHint gathers the time and picks the button, while hintButton looks it up and places the
 * hand. From then on no time is counted, until stopHint hides the hand and sets the count back to
 * zero.
 */
#include "home/scene/MainButtonHintLayer.h"

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "guide/Hand.h"
#include "home/scene/bar/MainButtonLayer.h"
#include "merge/model/MergeData.h"
#include "merge/model/boxes/MergeLevelBox.h"
#include "ui/buttons/ItemParts.h"
#include "ui/home/MainSceneType.h"
#include "ui/words/Words.h"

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
    // With steps of 1 second the third call gets through, as 3 is not below kHintStartInterval.
    if (idleTime < kHintStartInterval || !bar || !bar->didShowNormalItems()) return;
    const bool hasBoxes = bar->getMainSceneType() == MainSceneType::MergeMap &&
                          DataManager::currentUser()->getMergeData()->getLevelBoxData()->getBoxReal() > 0;
    // hintButton acts inside the condition: when boxes wait but their button is not on screen, the
    // hand goes to the play button.
    if (!hasBoxes || !hintButton(MainMenuItemType::MergeLevelBox)) hintButton(MainMenuItemType::Play);
}

bool MainButtonHintLayer::hintButton(MainMenuItemType type) {
    const MainMenuItem* item = getMenuItem(type);
    if (!item) return false;
    if (!hand) hand = hand::putIn(this);
    hand::nudge(hand, toNode(worldMiddleOf(item)));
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

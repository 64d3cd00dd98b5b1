/*
 * Puts the three boosters into the dialog's menu, answers taps on them and hands the chosen ones
 * to the start of the level. A tap runs through boosterAction and ends in a hint, a change of
 * choice or a shop. The choice itself stays in the items until addSelectBoosterToGame reads it.
 * addBoosters must come first, since the other methods work on the items it creates.
 */
#include "level/begin/LevelBeginAlert.h"

#include "data/DataManager.h"
#include "data/player/Prop.h"
#include "data/player/UserData.h"
#include "engine/controls/Menu.h"
#include "guide/RoomGuideLayer.h"
#include "level/PropAlert.h"
#include "level/begin/LevelStart.h"
#include "level/begin/PropMenuItem.h"
#include "ui/words/Words.h"

using namespace quarn2d;

namespace {

struct BoosterPlace {
    PropID id;
    float x;
};
// The order is that of boosterItems, and the tutorial picks an item by its index there.
constexpr BoosterPlace kBoosters[] = {
    {PropID::BoosterRowCol, -400}, {PropID::BoosterBomb, -2}, {PropID::BoosterRainbow, 390}};
constexpr float kBoosterY = -247.5f;
constexpr float kBoosterDelay = 0.1f;

}

void LevelBeginAlert::addBoosters() {
    const auto pressed = [this](MenuItem* item) { boosterAction(static_cast<PropMenuItem*>(item)); };
    for (std::size_t i = 0; i < boosterItems.size(); ++i) {
        const BoosterPlace& booster = kBoosters[i];
        boosterItems[i] = put(menu, PropMenuItem::create(DataManager::currentUser()->getProp(booster.id), pressed),
                              {booster.x, kBoosterY});
        boosterItems[i]->setTag(static_cast<int>(booster.id));
    }
}

void LevelBeginAlert::playPropEnterAnim() {
    for (PropMenuItem* item : boosterItems) item->readyPlayShowAnim();
    runAfter(this, kBoosterDelay, [this] {
        for (PropMenuItem* item : boosterItems) item->playShowAnim();
    });
}

void LevelBeginAlert::boosterAction(PropMenuItem* item) {
    hideDetailBubble();
    playButtonSound();
    if (guideLayer) guideLayer->onBoosterSelect();

    Prop* prop = item->getProp();
    // The order of these checks matters: a locked booster shows its hint whatever its amount, and
    // an unlimited one leaves the choice as it is.
    if (!prop->isUnlock()) return unlockHint.toggle(container, item, prop);
    if (prop->isInUnlimited()) return;
    if (item->isPropSelected()) return item->unselectProp();
    if (prop->getNum() > 0) return item->selectProp();

    PropAlert* shop = PropAlert::create(prop, PropTag::Buy, level);
    if (!shop) return;
    // The reference keeps this dialog alive for as long as the shop holds the callback.
    shop->willDismissCallback = [self = RefPtr(this)](QNAlertBase*) { self->updateAllPropMenuItem(); };
    pushAlert(shop);
}

void LevelBeginAlert::updateAllPropMenuItem() {
    for (PropMenuItem* item : boosterItems) item->updateStatus();
}

void LevelBeginAlert::addSelectBoosterToGame(LevelStart& start) {
    std::vector<Prop*> chosen;
    for (PropMenuItem* item : boosterItems) {
        if (item->isPropSelected()) chosen.push_back(item->getProp());
    }
    start.addBoosters(chosen);
}

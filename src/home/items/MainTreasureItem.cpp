/*
 * Shows the player's cup with a repeating shine and counts down the season below it.
 * `addCountdown` makes the label anew whenever the language changes, and `updateItem` fills it,
 * keeps it inside the bar and ticks until the challenge closes or expires.
 */
#include "home/items/MainTreasureItem.h"

#include "data/DataManager.h"
#include "data/events/challenge/TreasureChallenge.h"
#include "data/player/UserData.h"
#include "ui/buttons/ItemParts.h"
#include "ui/time/LocalizedTimeLabel.h"
#include "ui/util/LanguageEvent.h"
#include "ui/words/Words.h"

namespace {

constexpr Spot kNameBarAt{0, -90};
constexpr float kCountdownWidth = 168;
constexpr Fit kUnitSize(43, (Zh | Ko)(36), Zht(37), (Ja | Vi)(38));
constexpr Fit kUnitY(2.5f, (Zh | Ko)(2), (Zht | Ja)(-1), Th(0));
constexpr Fit kFinishedSize(40, Ru(28), (Pt | Es | It)(37), Vi(32), Tr(34), Th(39));
constexpr Fit kFinishedY(0, (Zh | Ko)(2));

TreasureChallenge* challenge() { return DataManager::currentUser()->getTreasureChallenge(); }

}

bool MainTreasureItem::init(const Callback& callback) {
    Sprite* plate = frame("MainButtonLayer/Cup/CupBG.png");
    plate->setScale(DeviceUtil::getMapButtonScaleForPad());
    if (!MainMenuItem::init(Type::Treasure, plate, callback)) return false;

    // The cup level's number is part of the file name: level 2 takes Cup2.png.
    const std::string level = std::to_string(static_cast<int>(challenge()->getCupLevel()));
    put(plate, frame("MainButtonLayer/Cup/Cup" + level + ".png"))
        ->runAction(repeatForever(sequence({shine(2, true), delay(4)})));
    nameBar = put(plate, frame("MainButtonLayer/ButtonNameBG2.png"), kNameBarAt);
    addCountdown();
    listen(this, kEventLanguageChanged, [this] {
        // Font sizes and offsets are chosen by language when the label is made, so a new language
        // needs a new label.
        countdown->removeFromParent();
        addCountdown();
    });
    return true;
}

void MainTreasureItem::addCountdown() {
    countdown = put(nameBar, LocalizedTimeLabel::create(0, "MainButtonLayer/TreasureTime/", fitted(kUnitSize)));
    countdown->setTextColor({164, 60, 39});
    countdown->enableTextShadow({244, 228, 94}, fitted(2, -2));
    countdown->setUnitSpaceWidth(fitted(12));
    countdown->setUnitTextOffset({0, fitted(kUnitY)});
    countdown->setFinishedFontSize(fitted(kFinishedSize));
    countdown->setFinishedTextOffset({0, fitted(kFinishedY)});
    // A fresh label starts at 0; this puts the real time on it at once.
    updateItem();
}

void MainTreasureItem::updateItem(float) {
    const bool runs = challenge()->isOpen() && !challenge()->isExpired();
    countdown->updateTime(runs ? challenge()->getLeftTime() : 0);
    shrinkTo(countdown, kCountdownWidth);
    tickWhile(this, runs, &MainTreasureItem::updateItem);
    // Runs last, once the label shows 0 and the tick is off. An update made after the end calls it
    // again.
    if (!runs && eventFinishedCallback) eventFinishedCallback(this);
}

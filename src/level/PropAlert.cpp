/*
 * Builds one dialog in two forms, chosen by the tag: an offer with a price and a coin counter, or
 * a notice with a continue button. A table keyed by prop supplies sizes, the reason reported for
 * spent coins and the source given to the coin store. A purchase takes the coins first, then adds
 * the props, closes, reports and calls back. When the coins do not suffice, the coin store is
 * pushed over the dialog, and a flag makes the dialog go and return with its own animation.
 */
#include "level/PropAlert.h"

#include "app/analytics/TAManager.h"
#include "app/analytics/UmengManager.h"
#include "app/analytics/events/TAEventCoins.h"
#include "app/analytics/events/TAEventLevel.h"
#include "data/DataManager.h"
#include "data/player/Prop.h"
#include "data/player/UserData.h"
#include "data/player/rewards/CoinData.h"
#include "engine/armature/Armature.h"
#include "engine/base/Tell.h"
#include "level/LevelLook.h"
#include "puzzle/model/play/GameData.h"
#include "rewards/counters/MainCoinItem.h"
#include "store/coins/CoinStoreAlert.h"
#include "ui/animation/Figures.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

namespace {
constexpr Frame kFrame{
    .background = {"Alert/AlertBG/AlertBG8.webp", {0, -26.5f}},
    .title = {.at = {-13, 567}},
    .closeButton = {.at = {567, 486}},
    .offset = {0, -20},
    .block = {.shift = -30, .extra = 46},
    .zOrder = 2001,
};
constexpr float kTitleSize = 102;
// The first number holds for languages that are not listed. A new prop's title is thus 102 in
// English and 88 in Japanese.
constexpr Fit kNewTitleSize(kTitleSize, (Ja | Fr)(88), (Vi | Tr)(90), Th(98), Ru(100), (Pt | It)(76), Es(84));

constexpr Spot kPictureAt{0, 108};
constexpr Spot kCountAt{194, -138};
constexpr Color3 kLightColor{255, 234, 202};
constexpr float kMessageWidth = 1080;
constexpr TextStyle kMessage{.size = Fit(76, (Fr | Vi | Ja)(70), (Chinese | Ko)(73)),
                             .color = {213, 115, 61},
                             .shadow = {Color4::White, {3, 3}}};
constexpr Spot kMessageAt{0, -320};

constexpr Button kBuy{.picture = "Alert/AlertBG/Button1.webp", .at = {6, -572}};
constexpr float kPriceGap = 26;
constexpr Button kContinue{.picture = kBuy.picture,
                           .at = kBuy.at,
                           .key = "Common.Button.Continue",
                           .style = edged(Fit(100, Ru(87), (Cjk | Vi | Id)(95)), {0, 145, 0}, 6, {2, -2}),
                           .captionAt = {0, Fit(8, (Zht | Ja | Vi)(2))}};

constexpr Spot kCounterBuiltAt{40, -103};
// Both slides are given this place, which is 5 higher than the one where the counter is built.
constexpr Vec2 kCounterAt{40, -98};

struct Kind {
    PropID id = PropID::None;
    TACoinConsume reason = TACoinConsume::Other;
    StoreSource store = StoreSource::None;
    Fit titleSize = kTitleSize;
    Fit messageWidth = kMessageWidth;
};
// Fields left out at the end of a row keep the defaults of Kind: BoosterBomb has a title of 102
// and a message width of 1080.
constexpr Kind kKinds[] = {
    {PropID::BoosterRowCol, TACoinConsume::Booster1, StoreSource::LevelBeginBooster, kTitleSize,
     Fit(kMessageWidth, Ko(1160))},
    {PropID::BoosterBomb, TACoinConsume::Booster2, StoreSource::LevelBeginBooster},
    {PropID::BoosterRainbow, TACoinConsume::Booster3, StoreSource::LevelBeginBooster,
     Fit(kTitleSize, (Ru | Pt)(98), Fr(97), De(95), It(85), Vi(82), Tr(83), Id(92)),
     Fit(kMessageWidth, (Id | Ko)(1200))},
    {PropID::Hammer, TACoinConsume::Hammer, StoreSource::LevelBooster, Fit(kTitleSize, Ja(98)),
     Fit(kMessageWidth, Chinese(1160), It(1180))},
    {PropID::HammerCross, TACoinConsume::HammerCross, StoreSource::LevelBooster,
     Fit(kTitleSize, Fr(100), Ru(75), (Pt | Es)(93), It(90), Ja(98)),
     Fit(kMessageWidth, (Pt | Es | Th)(1150), (De | Fr | It)(1200))},
    {PropID::HammerColor, TACoinConsume::HammerColor, StoreSource::LevelBooster, Fit(kTitleSize, Ru(100), Ja(98)),
     Fit(kMessageWidth, Ja(1220))},
};

// A prop without a row gets the defaults, so its purchase is reported as Other and the coin store
// gets the source None.
Kind kindOf(const Prop* prop) {
    const Kind* found = std::ranges::find(kKinds, prop->getID(), &Kind::id);
    return found == std::end(kKinds) ? Kind() : *found;
}

// The number of the prop's id is part of text keys and picture names, so a changed PropID value
// needs renamed texts and pictures.
std::string numberOf(const Prop* prop) { return numeral(prop->getID()); }
}

PropAlert::PropAlert() = default;
PropAlert::~PropAlert() = default;

bool PropAlert::init(Prop* shownProp, PropTag purpose, Level* forLevel) {
    prop = shownProp;
    propTag = purpose;
    level = forLevel;
    resources.load({.sheets = {"MainLayer/MainTopInfo", "Common/Reminder", "Alert/PropAlert/PropAlert"},
                    .armatures = {UIAnimationID::MapItemLight}});
    // Everything below reads the prop, so a null one ends here and init fails.
    if (!prop || !initFrame(kFrame)) return false;

    addPicture();
    put(container, text("PropAlertText.Message" + numberOf(prop), kMessage.wrapped(kindOf(prop).messageWidth)),
        kMessageAt, {.z = titleBG->getZOrder() + 1});
    if (propTag == PropTag::Buy) {
        addOffer();
        // An offer is not closed by a tap outside it.
        disableTouchOutBlockClose();
    } else {
        addCloseButton(kContinue);
    }
    return true;
}

void PropAlert::addPicture() {
    Sprite* shown =
        put(container, frame("PropAlert/Prop" + numberOf(prop) + ".png"), kPictureAt, {.z = titleBG->getZOrder() + 1});
    if (propTag == PropTag::Buy) {
        put(shown, digits("x" + std::to_string(kPurchasePropNumInGame), {"PropAlert/CountNum/"}), kCountAt);
    }
    // The light may be missing, and the dialog then goes without it. Its z of -1 puts it behind
    // the picture.
    if (Armature* light = putGlow(shown, {}, {.z = -1, .scale = 2})) light->setColor(kLightColor);
}

void PropAlert::addOffer() {
    put(addButton(kBuy, [this] { buyAction(); })->getSpriteNode(),
        row({{frame("PropAlert/Coin.png")}, {digits(prop->getPriceX3(), {"PropAlert/CoinNum/"})}}, {.gap = kPriceGap}));
    // Only an offer has the counter. For a new prop coinItem stays null, which playEntrance and
    // playExit test.
    coinItem = put(putMenu(this, 11), MainCoinItem::create([this](MenuItem*) { addCoinAction(); }, false),
                   kCounterBuiltAt, kCounterPlacing);
}

void PropAlert::setGameData(GameData* play) { gameData = play; }

std::string PropAlert::getTitle() const {
    // All new props share one title, while an offer's title has the prop's number in its key.
    return uiText("PropAlertText.Title" + (propTag == PropTag::Unlocked ? ".New" : numberOf(prop)));
}

float PropAlert::getTitleFontSize() const {
    return (propTag == PropTag::Unlocked ? kNewTitleSize : kindOf(prop).titleSize).get();
}

void PropAlert::showInNode(Node* parent, Animation style) {
    if (!parent || isMoving()) return;
    // The flag is cleared as it is read, so only the first showing after the store ignores the
    // given style. The early return above leaves the flag set for a later call.
    AlertBase::showInNode(parent, std::exchange(hasPushedStore, false) ? animation : style);
}

void PropAlert::dismiss(Animation style) { AlertBase::dismiss(hasPushedStore ? animation : style); }

void PropAlert::playEntrance() {
    if (!coinItem) return;
    // The number is refreshed before the counter slides in, so that it does not arrive with an old
    // amount.
    coinItem->updateCoins();
    slideCounterIn(this, coinItem, kCounterAt);
}

void PropAlert::playExit() {
    if (!coinItem) return;
    slideCounterOut(this, coinItem, kCounterAt);
}

void PropAlert::buyAction() {
    playButtonSound();
    const int price = prop->getPriceX3();
    // When the coins cannot be used, nothing is added or reported, and the player is led to the
    // coin store.
    if (!DataManager::currentUser()->getCoinData()->use(price, true)) return addCoinAction();

    // Keeps the dialog alive to the end of this method, since the report and the callback still
    // need it after close().
    RefPtr<PropAlert> held = this;
    coinItem->updateCoins();
    prop->reward(kPurchasePropNumInGame);
    close();
    reportPurchase(price);
    tell(buySuccessCallback, this);
}

void PropAlert::reportPurchase(int price) {
    // A prop without a name here skips both Umeng calls, but the coins are still reported below.
    // The event also needs a level, which may be null.
    if (const std::string name = Prop::getUmengName(prop->getID()); !name.empty()) {
        UmengManager::use(name, 1, price);
        if (level) {
            UmengManager::event(UmengName::kBuyBooster,
                                UmengManager::Attributes{{name, Level::getUmengLevelID(level->getLevelID())}});
        }
    }
    TAManager::coinsChanged(TAEventCoins::create(kindOf(prop).reason, price));
    if (gameData && gameData->getEvent()) gameData->getEvent()->addUsedCoins(price);
}

void PropAlert::addCoinAction() {
    // While the dialog moves, no store is created, and the method ends just as it does when
    // creation fails.
    CoinStoreAlert* store = isMoving() ? nullptr : CoinStoreAlert::create(kindOf(prop).store);
    if (!store) return;
    store->setGameData(gameData);
    // Must be set before the push, so that a dismissal caused by it already uses the dialog's own
    // animation.
    hasPushedStore = true;
    pushAlert(store);
}

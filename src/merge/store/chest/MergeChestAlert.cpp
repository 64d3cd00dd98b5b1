/*
 * Presents a chest with its contents and one button, and turns the press into a tag for the
 * opener. init builds the contents, then the button, then the counter, whose kind depends on the
 * button's status. A press is checked against the player's balance or goes through a video, and
 * closeWith stores the tag before close picks between going back to the parent dialog and leaving
 * altogether. didDismiss finally reports the tag.
 */
#include "merge/store/chest/MergeChestAlert.h"

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/rewards/CoinData.h"
#include "data/player/rewards/MoneyData.h"
#include "engine/base/Tell.h"
#include "framework/presentation/layout/QNResolutionManager.h"
#include "merge/store/MergeStoreAlert.h"
#include "merge/store/chest/MergeChestButton.h"
#include "merge/store/chest/MergeChestContentNode.h"
#include "merge/store/chest/MergeChestDiscountNode.h"
#include "merge/store/chest/MergeChestDisplayNode.h"
#include "merge/view/MergeItemSheets.h"
#include "rewards/counters/MainCoinItem.h"
#include "rewards/counters/MainMoneyItem.h"
#include "store/coins/CoinStoreAlert.h"
#include "ui/actions/Slides.h"
#include "ui/home/HomeBar.h"
#include "ui/words/VideoFlow.h"
#include "ui/words/Words.h"

using Status = MergeChestButton::Status;

namespace {
constexpr Frame kFrame{
    .background = {"Merge/AlertBG/AlertBG32.webp"},
    .title = {.at = {0, 663.5f}, .plate = "Merge/AlertBG/TitleBG5.webp", .edge = {10, 100, 192}},
    .closeButton = {.at = {716.5f, 571}},
    .offset = {0, -18.5f},
    .scale = DeviceUtil::getAlertScaleForPad,
    .block = {.shift = -3, .extra = 46},
};

struct Heading {
    const char* key;
    Fit size;
};
// Shared sizes; each heading below adds its own for the languages where its words need another.
constexpr Fit kTitleSize(100, (Zh | Ko)(96), Zht(97), Th(105));
constexpr Heading kBuy{"MergeBox.Title.Buy", Fit(kTitleSize, It(88), Fr(97), Ja(86))};
constexpr Heading kFree{"MergeBox.Title.Free", Fit(kTitleSize, Ru(79), De(96), Ja(97), Vi(95))};
constexpr Heading kOpen{"MergeBox.Title.Open", Fit(kTitleSize, Ru(90), Ja(93))};

// Above the foot of the dialog. A list of several panels needs more room.
struct Heights {
    float chest;
    float pattern;
};
constexpr Heights kOverOnePanel{1046, 818};
constexpr Heights kOverList{1074, 875};
constexpr Spot kContentsAt{0, -200};
constexpr Spot kButtonAt{0, -624};

// From the upper left corner of the window.
constexpr Vec2 kCounterAt{40, -98};
constexpr float kCounterWay = 800;
constexpr int kCounterZOrder = 11;

// The resting place of the counter in the dialog's own coordinates: 40 from the left and 98 below
// the top of the window, moved right by the safe edge of the screen.
Vec2 counterPlace(const Node* dialog) {
    return pointIn(dialog, kCounterAt, {.from = At::TopLeft}) +
           Vec2(quarn2d::QNResolutionManager::getSafeLeftRightMaxEdge(), 0);
}
}

MergeChestAlert::MergeChestAlert() = default;
MergeChestAlert::~MergeChestAlert() = default;

bool MergeChestAlert::init(MergeItem* chest, MergeStoreItem* slot) {
    item = chest;
    storeItem = slot;
    // Without a slot the chest is there to be opened. With one, a free box gets the free heading,
    // and anything else, a null chest included, the one for buying.
    const Heading& heading = !slot ? kOpen : chest && chest->isFreeBox() ? kFree : kBuy;
    // The shared frame is constant, so a copy takes the heading. This must come before initFrame,
    // which builds from it.
    Frame shell = kFrame;
    shell.title.key = heading.key;
    shell.title.size = heading.size;
    if (!initFrame(shell)) return false;

    addContents();
    chestButton =
        put(menu, MergeChestButton::create(item, storeItem, [this](MenuItem*) { buttonAction(); }), kButtonAt);
    // Needs chestButton, whose status tells which currency to show.
    addCounter();
    return true;
}

void MergeChestAlert::loadResources() {
    resources.load({
        .sheets = {"Merge/MergeChest/MergeChest", kMergeItemSheet1, kMergeItemSheet2},
        .dropOnly = {"Merge/MergeChest/Panel.webp", "Merge/MergeChest/PanelBG.webp", MergeChestDiscountNode::kPicture,
                     "Merge/AlertBG/Button37.webp", "Merge/AlertBG/Button38.webp", "Merge/AlertBG/Button39.webp"},
    });
}

// Not the opposite of isInStore: a chest with no slot that is not in a tile page is in neither.
bool MergeChestAlert::isInMap() const { return !storeItem && item && item->isInTilePage(); }

void MergeChestAlert::addContents() {
    const Heights& heights = MergeChestContentNode::isSinglePanel(item) ? kOverOnePanel : kOverList;
    put(container, MergeChestDisplayNode::create(item), {0, heights.chest}, {.from = At::Bottom});
    put(container, frame("MergeChest/Pattern.png"), {0, heights.pattern}, {.from = At::Bottom, .z = 2});
    put(container, MergeChestContentNode::create(item), kContentsAt);
}

void MergeChestAlert::addCounter() {
    // Wraps a method as a menu callback that plays the button sound first.
    const auto press = [this](void (MergeChestAlert::*action)()) {
        return [this, action](MenuItem*) {
            playButtonSound();
            (this->*action)();
        };
    };
    // At most one counter is made, from the status at this moment. A button that opens, waits or
    // offers a video has none, and counter stays null.
    if (chestButton->getStatus() == Status::CoinPrice)
        counter = coinItem = MainCoinItem::create(press(&MergeChestAlert::showCoinNotEnough), false);
    if (chestButton->getStatus() == Status::MoneyPrice)
        counter = moneyItem = MainMoneyItem::create(press(&MergeChestAlert::openMoneyPage), false);
    // Its place does not matter yet, as playEntrance slides it to counterPlace.
    if (counter) put(putMenu(this, kCounterZOrder), counter, {}, {.anchor = At::Left});
}

void MergeChestAlert::playEntrance() {
    // Read at the entrance, so the counter comes in with the balance of that moment.
    if (coinItem) coinItem->updateCoins();
    if (moneyItem) moneyItem->updateMoney();
    if (counter) slideIn(counter, counterPlace(this), fitted(-kCounterWay, 0));
}

void MergeChestAlert::playExit() {
    // It leaves to the left, ending at x = 40 - 800 = -760 before fitting.
    if (counter) slideOut(counter, counter->getPosition(), {fitted(kCounterAt.x - kCounterWay), counterPlace(this).y});
}

void MergeChestAlert::buttonAction() {
    playButtonSound();
    const UserData* user = DataManager::currentUser();
    const ButtonTag bought = isInStore() ? ButtonTagBuyInStore : ButtonTagBuyInMap;
    switch (chestButton->getStatus()) {
    case Status::WatchAd:
        return watchAdAction();
    case Status::Open:
        return closeWith(ButtonTagOpen);
    case Status::CoinPrice:
        // Only compared, not spent. A balance equal to the price is enough: 100 coins pay for a
        // price of 100. With less, the coin store opens and no tag is set.
        if (user->getCoinData()->getCoinsReal() < chestButton->getCoinPrice()) return showCoinNotEnough();
        return closeWith(bought);
    case Status::MoneyPrice:
        if (user->getMoneyData()->getMoneyReal() < chestButton->getMoneyPrice()) return showMoneyNotEnough();
        return closeWith(bought);
    // Sold out, cooling down or still loading: the press makes its sound and nothing else.
    default:
        break;
    }
}

void MergeChestAlert::showCoinNotEnough() {
    pushAlert(CoinStoreAlert::create(isInStore() ? StoreSource::MergeStore : StoreSource::MergeChest));
}

void MergeChestAlert::showMoneyNotEnough() {
    // Opened from the store, the dialog closes with a tag, so that no second store is stacked on
    // the first. Elsewhere it pushes the money page itself.
    if (dynamic_cast<MergeStoreAlert*>(getParentAlert())) return closeWith(ButtonTagMoneyNotEnough);
    openMoneyPage();
}

void MergeChestAlert::openMoneyPage() { pushAlert(MergeStoreAlert::create(MergeStorePage::PageType::Money)); }

void MergeChestAlert::watchAdAction() {
    // The slot is asked again at the press, and one that is not free or is cooling down starts no
    // video.
    if (!storeItem || !storeItem->isFreeItem() || storeItem->isInCoolTime()) return;
    // Made at the first request and kept for later ones. The reward only closes the dialog with
    // its tag; granting is left to the opener.
    if (!video)
        video = VideoFlow::attach(this, {.refresh = [this] { chestButton->updateStatus(); },
                                         .loaded = VideoFlow::nothing,
                                         .reward = [this] { closeWith(ButtonTagWatchedVideo); }});
    video->start();
}

void MergeChestAlert::closeAction() {
    playButtonSound();
    closeWith(ButtonTagClose);
}

void MergeChestAlert::closeWith(ButtonTag tag) {
    buttonTag = tag;
    close();
}

void MergeChestAlert::close() {
    if (isMoving()) return;
    // With a parent, most answers lead back to it. Open and BuyInMap leave the whole stack instead
    // and bring the home bar's items back, as does any answer without a parent.
    if (getParentAlert() && buttonTag != ButtonTagOpen && buttonTag != ButtonTagBuyInMap) return popAlert();
    dismiss();
    HomeBar::notifyShowItems();
}

void MergeChestAlert::didDismiss() {
    // Being hidden beneath a pushed dialog is not an answer, so the opener hears nothing then.
    if (!hiddenByPush) tell(buttonTagCallback, this, buttonTag);
    AlertBase::didDismiss();
}

#include "offers/holiday/HolidayOfferAlert.h"

#include "data/DataManager.h"
#include "data/offers/holiday/HolidayOffer.h"
#include "data/offers/holiday/HolidaySale.h"
#include "data/player/UserData.h"
#include "level/loss/PlayOnAlert.h"
#include "offers/SpecialOfferRewardsAlert.h"
#include "offers/holiday/LastChanceAlert.h"
#include "store/coins/CoinStoreAlert.h"
#include "ui/animation/UISpineFileID.h"
#include "ui/time/TreasureCountdown.h"
#include "ui/words/Words.h"

namespace {
constexpr float kShownAfter = 0.66f;
constexpr int kHintZOrder = 13;
}

HolidayOfferAlert::HolidayOfferAlert() = default;
HolidayOfferAlert::~HolidayOfferAlert() = default;

bool HolidayOfferAlert::initOffer(Frame shell, StoreSource from, HolidayOffer* data, HolidaySaleType ofHoliday) {
    storeSource = from;
    offer = data;
    holiday = ofHoliday;
    shell.shownAfter = kShownAfter;
    resources.load(
        {.sheets = {"Common/RewardIcon", "Common/TreasureCountdown"}, .spines = {UISpineFileID::TreasureCountdownAni}});
    return initFrame(shell);
}

void HolidayOfferAlert::addCountdown(CountdownType type, const Spot& at) {
    put(container, TreasureCountdown::create(0, type), at)->follow([this] { return offer->getEndDate(); });
}

void HolidayOfferAlert::playEntrance() {
    refresh();
    if (storeSource != StoreSource::Home && storeSource != StoreSource::Avatar) return;
    if (offer->isExpired()) offer->didDisplayLastChance();
    offer->didAutoPopup();
}

bool HolidayOfferAlert::isLastChanceDue() const {
    return needDisplayLastChance && offer->isActive() && offer->isExpired() && !isOfferComplete();
}

bool HolidayOfferAlert::isOverPlayOnAlert() const { return dynamic_cast<PlayOnAlert*>(getParentAlert()); }

void HolidayOfferAlert::close() {
    if (isMoving()) return;
    if (isLastChanceDue()) return pushAlert(LastChanceAlert::create(holiday));
    if (offer->isActive() && isOfferComplete()) {
        offer->checkClose();
        DataManager::currentUser()->getHolidaySale()->save();
    }
    if (isOverPlayOnAlert() || dynamic_cast<CoinStoreAlert*>(getParentAlert()))
        return popAlert(Animation::Pop, Animation::Pop);
    leave(Bar::ShownAfter);
}

void HolidayOfferAlert::showPurchase(SpecialOfferRewardsAlert* rewards) {
    outlastsPurchase() ? pushAlert(rewards, Animation::Pop, Animation::Pop) : giveWayTo(rewards);
}

void HolidayOfferAlert::showHintBubble(Node* bubble, const Spot& tip) {
    if (hintBubble) hintBubble->removeFromParent();
    hintBubble = put(container, bubble, tip, {.anchor = bubble->getAnchorPoint(), .z = kHintZOrder});
    popIn(hintBubble);
}

void HolidayOfferAlert::hideHintBubble() { popOut(hintBubble); }

void HolidayOfferAlert::onTouchEnded(Touch* touch, Event* event) {
    hintBubble && hintBubble->isVisible() ? hideHintBubble() : OfferAlert::onTouchEnded(touch, event);
}

/*
 * Runs the dialog of a holiday's offer from its look to its end. `initOffer` keeps the offer and
 * builds what the look describes, `playEntrance` tells the offer that it was shown, and `close`
 * decides whether to ask once more, to end a completed offer or simply to go. Where closing leads
 * depends on the dialog beneath, and what a tap does on whether a hint bubble is showing.
 */
#include "offers/holiday/HolidayOfferAlert.h"

#include "data/DataManager.h"
#include "data/offers/holiday/HolidayOffer.h"
#include "data/offers/holiday/HolidaySale.h"
#include "data/player/UserData.h"
#include "level/loss/PlayOnAlert.h"
#include "offers/SpecialOfferRewardsAlert.h"
#include "offers/holiday/LastChanceAlert.h"
#include "offers/holiday/SaleLook.h"
#include "store/coins/CoinStoreAlert.h"
#include "ui/animation/SharedSkeletons.h"
#include "ui/time/TreasureCountdown.h"
#include "ui/words/Words.h"

namespace {
constexpr float kShownAfter = 0.66f;
constexpr int kHintZOrder = 13;
constexpr int kBehindButtons = -1;
}

HolidayOfferAlert::HolidayOfferAlert() = default;
// Defined here because the header only declares `HolidayOffer`, while the `RefPtr` to it needs the
// whole class in order to release it.
HolidayOfferAlert::~HolidayOfferAlert() = default;

bool HolidayOfferAlert::initOffer(const SaleLook& offerLook, StoreSource from, HolidayOffer* data) {
    storeSource = from;
    offer = data;
    holiday = offerLook.holiday;
    payScene = offerLook.payScene;
    for (const char* sheet : offerLook.sheets) resources.load({.sheets = {sheet}});
    resources.load({.sheets = {"Common/RewardIcon", "Common/TreasureCountdown"},
                    .spines = {SharedSkeletons::TreasureCountdownAni}});
    if (!initFrame({.background = offerLook.background,
                    .scale = offerLook.scale,
                    .block = Frame::kNoBlock,
                    .shownAfter = kShownAfter}))
        return false;

    addCloseButton(offerLook.close)->setAnchorPoint(offerLook.closeAnchor);
    for (const SaleLook::Line* line : {&offerLook.title, &offerLook.hint}) {
        // A look may leave out its title or hint by giving it no key.
        if (line->key) bend(put(container, text(line->key, line->style), line->at), line->bend);
    }
    put(container, TreasureCountdown::create(0, offerLook.countdown), offerLook.countdownAt)->follow([this] {
        return offer->getEndDate();
    });
    // In the dialog's own menu, so that they are on and off together.
    packsMenu = putMenu(menu, kBehindButtons);
    for (const Ornament& ornament : offerLook.ornaments) ornament.putOn(menu, {.z = kBehindButtons});

    const SaleLook::Block& block = offerLook.block;
    const Rect box = container->getBoundingBox();
    const Vec2 inset = fitted(block.inset) * alertContainerScale();
    // The inset comes off both sides, so the size loses it twice. `shift` moves the lower edge,
    // and `extra` changes the height alone.
    addTouchBlock(box.origin.x + inset.x, box.origin.y + inset.y + fitted(block.shift), box.size.width - 2 * inset.x,
                  box.size.height - 2 * inset.y + fitted(block.extra));
    return true;
}

void HolidayOfferAlert::buy(IAPProduct* product) const {
    if (product) PurchaseFlow::buy(product, payScene);
}

void HolidayOfferAlert::playEntrance() {
    refresh();
    // Only a dialog opened from these two sources counts as the pop-up. From any other it is
    // refreshed and nothing is noted.
    if (storeSource != StoreSource::Home && storeSource != StoreSource::Avatar) return;
    if (offer->isExpired()) offer->didDisplayLastChance();
    offer->didAutoPopup();
}

bool HolidayOfferAlert::isLastChanceDue() const {
    return needDisplayLastChance && offer->isActive() && offer->isExpired() && !isOfferComplete();
}

bool HolidayOfferAlert::isOverPlayOnAlert() const { return dynamic_cast<PlayOnAlert*>(getParentAlert()); }

void HolidayOfferAlert::close() {
    // A second tap while the dialog is moving would otherwise close it twice.
    if (isMoving()) return;
    // The dialog stays beneath the question, and `LastChanceAlert` ends the offer if the player
    // agrees.
    if (isLastChanceDue()) return pushAlert(LastChanceAlert::create(holiday));
    // With everything collected there is nothing to ask, so the offer is closed at once and the
    // change is saved.
    if (offer->isActive() && isOfferComplete()) {
        offer->checkClose();
        DataManager::currentUser()->getHolidaySale()->save();
    }
    // Over these two dialogs, closing goes back to the one beneath. Elsewhere the bar has to be
    // shown again.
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
    // The tap that hides a bubble stops here, so it can't also act on the dialog.
    hintBubble && hintBubble->isVisible() ? hideHintBubble() : OfferAlert::onTouchEnded(touch, event);
}

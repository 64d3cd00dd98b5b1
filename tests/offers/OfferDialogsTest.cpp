/*
 * Lists the offer, store and purchase-result dialogs as rows for EveryDialog, which share the name
 * OfferDialogs. A row tells how to prepare the save and the phone, how to create the dialog, how
 * long it settles and by which ways it can be left. One table is generated from the live offers,
 * the other is written out by hand, and both pass their rows through a helper that sets the
 * offer's date and opens it. The tables are built during static initialisation, so anything that
 * needs a running game has to sit inside a row's functions.
 */
#include "app/purchase/IAPCallback.h"
#include "app/purchase/IAPTransaction.h"
#include "data/offers/GoldPassData.h"
#include "data/offers/PiggyBankData.h"
#include "data/offers/StoreCouponData.h"
#include "data/offers/holiday/HolidaySale.h"
#include "data/offers/holiday/ValentineOfferData.h"
#include "data/player/UserData.h"
#include "level/loss/PlayOnAlert.h"
#include "offers/SpecialOfferRewardsAlert.h"
#include "offers/holiday/HolidayOfferAlert.h"
#include "offers/holiday/LastChanceAlert.h"
#include "offers/special/SpecialOfferAlert.h"
#include "offers/valentine/ValentineOpenAlert.h"
#include "store/PayResultAlert.h"
#include "store/PurchaseResult.h"
#include "store/coins/CoinStoreAlert.h"
#include "store/coupons/CouponAlert.h"
#include "store/goldpass/GoldPassAlert.h"
#include "store/goldpass/GoldPassClaimAlert.h"
#include "store/piggy/PiggyBankAlert.h"
#include "tests/support/EveryDialog.h"
#include "tests/support/home/Offers.h"
#include "tests/support/home/PlayerSteps.h"

namespace {

using namespace progress;
using enum LiveOffer;

// A long price, to show whether the labels that carry it still have room.
void longPrices(Game& game) { game.setPhone("prices", "Rp 1.499.000"); }

// Puts the opening of the offer in front of the row's own save step. The old step is copied into
// the lambda before the member is overwritten, so the new one does not call itself.
// RunningGoldPass, for example, first opens the gold pass and then runs ownPass; a row without a
// step just opens the offer.
DialogRow with(LiveOffer offer, DialogRow row) {
    row.date = offers::traitsOf(offer).date;
    row.save = [offer, more = row.save] {
        offers::open(offer);
        if (more) more();
    };
    return row;
}

// For dialogs that close by their button, the back key and a tap outside. Rows that allow fewer
// ways list them themselves.
std::vector<Way> usualWays(const char* closeButton) { return {closeButton, Way::backKey, Way::tapOutside}; }

// Its dialog, its card in the store and its card beside the play-on dialog.
std::vector<DialogRow> rowsOfOffers() {
    std::vector<DialogRow> rows;
    for (LiveOffer offer : offers::all()) {
        const std::string name = offers::nameOf(offer);
        // Offers before Special have a dialog that createOfferAlert can make, so they get three
        // rows. Special and those after it get two, the store and the play-on dialog; Special's
        // own dialog is in the hand-written table.
        if (offer < Special) {
            rows.push_back(with(offer, {.name = name,
                                        .phone = longPrices,
                                        .create = [offer] { return createOfferAlert(offer, StoreSource::Home); },
                                        .leftBy = usualWays(offers::traitsOf(offer).closeButton)}));
        }
        rows.push_back(with(offer, {.name = name + "InStore",
                                    .create = [] { return CoinStoreAlert::create(StoreSource::Home); },
                                    .settles = 0.5}));
        // Takes the offer by value, because the row is used after the loop has moved on.
        const auto play = [offer] {
            // From its tenth level on, a lost level starts the special offer, which comes before these.
            GameData* lost = playWithEvents(0, offer > Special ? LevelScene::TreasureChallenge : LevelScene::Main);
            return PlayOnAlert::create(lost);
        };
        rows.push_back(with(offer, {.name = name + "AtPlayOn", .phone = longPrices, .create = play, .settles = 1}));
    }
    return rows;
}

const EveryDialog kOfferRows("OfferDialogs", rowsOfOffers());

// Grants the purchase first and builds the dialog from the same transaction afterwards, so the
// player's data already holds the goods when the result is shown. It needs a loaded player, so
// rows call it from create and not while the table is built.
quarn2d::QNAlertBase* resultOf(IAPProductID id) {
    IAPTransaction* bought = IAPTransaction::create("order", id);
    IAPCallback::reward(bought);
    return PurchaseResult::of(bought).alert;
}

// For dialogs that need one tap to move on and another to leave. The 2.2 seconds between them let
// what the first tap started play out before the second.
void tapTwice(Game& game) {
    game.tapAt({100, 100});
    game.seconds(2.2);
    game.tapAt({100, 100});
}

// Activates both coupons, so the coin row and the money row can share this step and differ just in
// the tag they ask for.
void openCoupons() {
    player()->getCouponData()->checkCoinActive(0);
    player()->getCouponData()->checkMoneyActive(0);
}

// The card has to be added before the daily reward is claimed. Claiming it here gives the rows a
// pass that is already in use.
void ownPass() {
    player()->getGoldPassData()->addGoldCards(1);
    player()->getGoldPassData()->claimDailyRewards();
}

// The offer given to with decides the date and what is open, and it need not be the one the dialog
// is about: PoorPiggy runs under the gold pass and fills the bank to 700 itself, while FullPiggy
// takes the bank as the piggy offer opens it. The ways to leave differ on purpose. Special's
// rewards go by the back key or a tap outside, the merge and money rewards list the back key
// alone, and the piggy to break takes two taps. A row without such a list names no way to leave.
const EveryDialog kOthers(
    "OfferDialogs",
    {
        with(Special, {.name = "Special",
                       .phone = longPrices,
                       .create = SpecialOfferAlert::create,
                       .leftBy = usualWays("SpecialOfferAlert/Close.png")}),
        with(Special, {.name = "Rewards",
                       .create = [] { return resultOf(403); },
                       .settles = 0.5,
                       .leftBy = {Way::backKey, Way::tapOutside}}),
        with(
            Harvest,
            {.name = "MergeRewards", .create = [] { return resultOf(613); }, .settles = 0.5, .leftBy = {Way::backKey}}),
        with(
            Thanksgiving,
            {.name = "MoneyRewards", .create = [] { return resultOf(621); }, .settles = 0.5, .leftBy = {Way::backKey}}),
        with(PiggyBank, {.name = "FullPiggy",
                         .phone = longPrices,
                         .create = PiggyBankAlert::create,
                         .settles = 1,
                         .leftBy = usualWays("PiggyBankAlert/Close.png")}),
        with(GoldPass, {.name = "PoorPiggy",
                        .save = [] { offers::fillPiggyBank(700); },
                        .create = PiggyBankAlert::create,
                        .settles = 1}),
        with(PiggyBank,
             {.name = "FailedPiggy", .create = [] { return PayResultAlert::createFail(productOf(PiggyBank)); }}),
        with(PiggyBank,
             {.name = "PiggyToBreak", .create = [] { return resultOf(501); }, .leftBy = {{"two taps", tapTwice}}}),
        with(GoldPass, {.name = "GoldPass",
                        .phone = longPrices,
                        .create = GoldPassAlert::create,
                        .leftBy = usualWays("GoldPassAlert/Close.png")}),
        with(GoldPass, {.name = "RunningGoldPass", .save = ownPass, .create = GoldPassAlert::create}),
        with(GoldPass, {.name = "DailyGold",
                        .save = ownPass,
                        .create = GoldPassClaimAlert::createDaily,
                        .settles = 1,
                        .leftBy = {{"two taps", tapTwice}}}),
        with(GoldPass, {.name = "BoughtGold",
                        .save = ownPass,
                        .create = [] { return resultOf(601); },
                        .settles = 0.5,
                        .leftBy = {Way::backKey}}),
        with(GoldPass, {.name = "CoinCoupon",
                        .save = openCoupons,
                        .create = [] { return CouponAlert::create(CouponAlert::DisplayTag::Coin); },
                        .settles = 1,
                        .leftBy = {"Close6.webp", "Common.Use", Way::backKey, Way::tapOutside}}),
        with(GoldPass, {.name = "MoneyCoupon",
                        .save = openCoupons,
                        .create = [] { return CouponAlert::create(CouponAlert::DisplayTag::Money); },
                        .settles = 1,
                        .leftBy = {"Close7.webp"}}),
        with(Valentine, {.name = "ValentineBox",
                         .create =
                             [] {
                                 // The box's contents are read from the player's Valentine data
                                 // when the dialog is created, after the save step has opened that
                                 // offer.
                                 return ValentineOpenAlert::create(
                                     player()->getHolidaySale()->getValentineOffer()->getBoxConfig(), true);
                             },
                         .leftBy = {{"two taps", tapTwice}}}),
        with(Valentine, {.name = "LastChance",
                         .create = [] { return LastChanceAlert::create(HolidaySaleType::Valentine); },
                         .leftBy = {"Common.No", "Close0.webp", Way::backKey, Way::tapOutside}}),
    });

}

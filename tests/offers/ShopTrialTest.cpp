/*
 * Drives the shop with random taps, Back presses, late payments and jumps of the clock, then
 * checks that it comes to rest in order. The loop in shop repeats act, which chooses one step by
 * dice and keeps to the shop's own dialogs by backing out of others. One test then clears the
 * screen and asks that no payment is pending or uncounted; the other does this from a lost level
 * and asks that the player has a way on.
 */
#include "framework/core/QNRandom.h"
#include "level/loss/PlayOnAlert.h"
#include "offers/OfferAlert.h"
#include "offers/holiday/LastChanceAlert.h"
#include "puzzle/model/play/GameData.h"
#include "rewards/RewardsAlert.h"
#include "store/PayResultAlert.h"
#include "store/coins/CoinStoreAlert.h"
#include "store/coins/FreeCoinAlert.h"
#include "store/coupons/CouponAlert.h"
#include "store/goldpass/GoldPassAlert.h"
#include "store/piggy/PiggyBankAlert.h"
#include "tests/offers/ShopTest.h"
#include "tests/support/Existing.h"
#include "tests/support/Trial.h"
#include "tests/support/board/Bot.h"

// A restless shopper, and a store that answers at the worst moments.
namespace {

using quarn2d::QNRandom;

template <class List> auto anyOf(const List& list) {
    // Both bounds can be drawn, hence the minus one. The list must not be empty, and an entry
    // listed twice is drawn twice as often.
    return list[QNRandom::randomIntBetween(0, static_cast<int>(std::size(list)) - 1)];
}

template <class... Kinds> bool isOneOf(Dialog* dialog) { return (dynamic_cast<Kinds*>(dialog) || ...); }

constexpr Vec2 kBesideAllButtons(300, 2);

class ShopTrial : public ShopTest, public testing::WithParamInterface<LiveOffer> {
protected:
    void shop(const std::function<bool()>& goesOn) {
        for (int step = 0; step < 150 && goesOn(); ++step) {
            act();
            frames(anyOf(std::array{1, 4, 10, 20, 40}));
        }
        seconds(1);
    }

    void act() {
        // Of 20 throws, 1 delivers a late payment and 2 changes how purchases end; a 3 jumps eight
        // days ahead one time in ten and otherwise falls through. With a dialog of the shop in
        // front, 3 to 6 press Back, 7 and 8 tap beside the buttons, and 9 to 20 tap one of its
        // buttons.
        const int dice = QNRandom::randomIntBetween(1, 20);
        if (dice == 1) return deliver(anyOf(lateProducts()));
        if (dice == 2) return setPhone("purchase", anyOf(std::array{"", "", "fail", "cancel"}));
        if (dice == 3 && QNRandom::randomIntBetween(1, 10) == 1) return clock.pass(days(8));
        if (!find<Dialog>()) return goShopping();
        if (dice <= 6 || !isOfTheShop(find<Dialog>())) return pressBack();
        // Goods that have landed let a tap through to the bar, which might lead away from the shop.
        if (existing(find<Dialog>())->isDismissing() && home() && bar()->didShowNormalItems()) return;
        const std::vector<MenuItem*> buttons = buttonsOf(find<Dialog>());
        tapAt(dice <= 8 || buttons.empty() ? kBesideAllButtons : middleOf(anyOf(buttons)));
    }

    static bool isOfTheShop(Dialog* dialog) {
        return dialog == goods() ||
               isOneOf<PlayOnAlert, FreeCoinAlert, RewardsAlert, OfferAlert, CoinStoreAlert, PayResultAlert,
                       LastChanceAlert, PiggyBankAlert, GoldPassAlert, CouponAlert>(dialog);
    }

    static std::vector<IAPProductID> lateProducts() {
        return {IAPProducts::kUnlimitedLives, 212, 311, 401, 501, IAPProducts::kGoldPass, 611, 621, 701, 801, 901, 902};
    }

    void goShopping() {
        // Waits for the bar and for running tasks. After that one visit in four comes by the queue
        // of tasks, and the rest by the coin button or that of the tested offer.
        if (!bar()->didShowNormalItems() || !tasksAreDone()) return;
        if (QNRandom::randomIntBetween(1, 4) == 1) return queue(shopTasks());
        if (Node* item = button(anyOf(std::array{Type::Coin, buttonOf(GetParam())}))) tapAt(middleOf(item));
    }

    static std::vector<MenuItem*> buttonsOf(const Node* dialog) {
        std::vector<MenuItem*> buttons = onScreen::buttons();
        std::erase_if(buttons, [dialog](const Node* node) { return !onScreen::isWithin(node, dialog); });
        return buttons;
    }

    static std::vector<MainTaskType> shopTasks() {
        using enum MainTaskType;
        return {Transactions,   GoldPass,          PiggyBankAlert,       ChristmasOffer, LunarNewYearOffer,
                ValentineOffer, HolidaySaleBuyAll, HolidaySaleOneAddTwo, CouponCoin,     SpecialOffer};
    }

    void leaveAll() {
        for (int tries = 0; tries < 200 && (find<Dialog>() || !tasksAreDone()); ++tries) {
            Dialog* front = find<Dialog>();
            // A last chance is answered with its Yes where that button is found, and other dialogs
            // with Back. With no dialog in front the loop only waits for the tasks, for up to 200
            // rounds of 0.6 seconds.
            Node* yes = dynamic_cast<LastChanceAlert*>(front) ? onScreen::findButton("Common.Yes") : nullptr;
            if (yes) {
                tapAt(middleOf(yes));
            } else if (front) {
                pressBack();
            }
            seconds(0.6);
        }
        ASSERT_TRUE(!find<Dialog>() && tasksAreDone()) << onScreen::describe();
    }
};

TEST_P(ShopTrial, EndsAtHomeWithAllThatWasPaidForCounted) {
    trial({.brief = 1, .soak = 30}, [this](unsigned) {
        startOver();
        begin(GetParam());
        shop([] { return true; });
        leaveAll();
        // Payments that no dialog has taken are handed over by this task, which may open dialogs
        // again, so everything is left a second time.
        queue({MainTaskType::Transactions});
        leaveAll();
        awaitBar();
        EXPECT_FALSE(isAnyPending());
        EXPECT_TRUE(progress::countersHaveCaughtUp()) << onScreen::describe();
    });
}

TEST_P(ShopTrial, LeavesNoLostLevelWithoutAWayOn) {
    trial({.brief = 1, .soak = 30}, [this](unsigned) {
        startOver();
        begin(GetParam());
        Bot bot(*this);
        bot.open(". . . . .\n. . . . .\n. . . . .\n. . . . .\n. . . . .");
        bot.lose();
        until([] { return find<PlayOnAlert>(); }, "the offer to play on");
        const auto isShopping = [] { return std::ranges::any_of(onScreen::all<Dialog>(), isOfTheShop); };
        shop(isShopping);
        // Asks twice, three seconds apart, because one dialog may go before the next one comes. A
        // single look between the two would take the shop for left.
        const auto hasLeftTheShop = [&] {
            if (isShopping()) return false;
            seconds(3);
            // The home screen may hand over what was paid for too late for the level.
            return !isShopping();
        };
        for (int tries = 0; tries < 200 && !hasLeftTheShop(); ++tries) {
            Node* leave = dynamic_cast<PlayOnAlert*>(find<Dialog>()) ? onScreen::findButton("Close0.webp") : nullptr;
            leave ? tapAt(middleOf(leave)) : pressBack();
            seconds(0.6);
        }
        ASSERT_FALSE(isShopping()) << onScreen::describe();
        EXPECT_TRUE(progress::countersHaveCaughtUp()) << onScreen::describe();
        // A way on is the home screen, some other dialog, or a board whose turn comes with moves
        // left. Only a level that stands still with none fails.
        EXPECT_TRUE(home() || find<Dialog>() || (bot.awaitTurn() && bot.play()->getMoves() > 0))
            << onScreen::describe();
    });
}

INSTANTIATE_TEST_SUITE_P(Offers, ShopTrial,
                         testing::Values(LiveOffer::Christmas, LiveOffer::Valentine, LiveOffer::Thanksgiving,
                                         LiveOffer::Harvest, LiveOffer::Special, LiveOffer::PiggyBank,
                                         LiveOffer::GoldPass),
                         [](const auto& row) { return offers::nameOf(row.param); });

}

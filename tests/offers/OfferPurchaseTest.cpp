/*
 * Buys the products of a table of sales and checks that the goods are shown, arrive once and
 * outlast a restart. A sale pairs a product with a place and perhaps an offer, and the fixture
 * supplies the steps: reach the button, note the goods, order, receive, go on. The steps share a
 * tally of expected goods: SetUp fills it with what the player owns, noting adds to it, and the
 * last step compares it with the real holdings before and after a restart. Goods must be noted
 * before the payment goes through, while they are still on offer.
 */
#include "data/offers/GoldPassData.h"
#include "data/offers/PayData.h"
#include "data/offers/PiggyBankData.h"
#include "data/offers/holiday/HolidaySale.h"
#include "data/offers/holiday/ValentineOfferBoxConfig.h"
#include "data/offers/holiday/ValentineOfferData.h"
#include "data/player/Prop.h"
#include "data/player/rewards/LivesData.h"
#include "data/player/rewards/MoneyData.h"
#include "data/player/rewards/Reward.h"
#include "level/loss/PlayOnAlert.h"
#include "offers/valentine/ValentineOfferAlert.h"
#include "puzzle/model/play/GameData.h"
#include "store/PayResultAlert.h"
#include "store/coins/CoinStoreAlert.h"
#include "store/coins/CoinStoreAll.h"
#include "tests/offers/ShopTest.h"
#include "tests/support/Trial.h"
#include "tests/support/board/Bot.h"
#include "tests/support/home/Greetings.h"

// Real money: what was paid for arrives, once, and is shown.
namespace {

enum class Place { Home, Store, PlayOn, Avatar };

struct Sale {
    // None for the coin store's own packs and coins.
    std::optional<LiveOffer> offer;
    IAPProductID id;
    Place place;
    // What the player has paid before, for it to be on offer.
    float maxPaid = 0;
    // Of its offer, or of its row in the store.
    bool isFirst = false;
};

// Null means that no avatar leads to the offer, and everySale then leaves that place out.
const HolidayItems* avatarOf(LiveOffer offer) {
    if (offer == LiveOffer::Christmas) return &kChristmasItems;
    if (offer == LiveOffer::LunarNewYear) return &kLunarNewYearItems;
    if (offer == LiveOffer::Valentine) return &kValentineItems;
    return offer == LiveOffer::Halloween ? &kHalloweenItems : nullptr;
}

// Every product, at every place that sells it.
std::vector<Sale> everySale() {
    using enum LiveOffer;
    std::vector<Sale> sales;
    // Numbers the products on from first, atOnce of them to a tier, and starts again at first for
    // each place. Christmas gives 701 and 702 for a player who has paid nothing, 703 and 704 after
    // 6, and so on to 707 and 708 after 25; only 701 is marked as first.
    const auto add = [&](LiveOffer offer, IAPProductID first, int atOnce, std::initializer_list<float> tiers) {
        for (Place place : {Place::Home, Place::Store, Place::PlayOn, Place::Avatar}) {
            if (place == Place::Avatar && !avatarOf(offer)) continue;
            IAPProductID id = first;
            for (float maxPaid : tiers) {
                for (int i = 0; i < atOnce; ++i, ++id) sales.push_back({offer, id, place, maxPaid, id == first});
            }
        }
    };
    add(Special, 401, 1, {0, 1, 2, 5, 10, 20, 30});
    add(PiggyBank, 501, 1, {0, 0, 0});
    add(GoldPass, 601, 1, {0});
    add(Halloween, 611, 4, {0, 10});
    add(Harvest, 611, 4, {0, 10});
    add(BlackFriday, 611, 4, {0, 10});
    add(SecondChristmas, 611, 4, {0, 10});
    add(Thanksgiving, 621, 1, {0, 2, 5, 10});
    add(NewYear, 621, 1, {0, 2, 5, 10});
    add(Christmas, 701, 2, {0, 6, 12, 25});
    add(LunarNewYear, 801, 4, {0, 10});
    add(Valentine, 901, 2, {0, 5});

    using namespace IAPProducts;
    for (IAPProductRange row : {kSpecialPacks, kNormalPacks, kSpecialCoins, kNormalCoins}) {
        for (IAPProductID id = row.first; id <= row.last; ++id)
            sales.push_back({std::nullopt, id, Place::Store, 0, id == row.first});
    }
    return sales;
}

std::vector<Sale> salesWhere(bool (*test)(const Sale&)) {
    std::vector<Sale> sales = everySale();
    std::erase_if(sales, std::not_fn(test));
    return sales;
}

// One sale for each of the twelve offers. The coin rows drop out because they are sold in the
// store alone, so tests on this list can dereference offer.
std::vector<Sale> offersAtHome() {
    return salesWhere([](const Sale& sale) { return sale.isFirst && sale.place == Place::Home; });
}

// Test names must be unique within a suite. Offers share products, such as 611 for Halloween and
// Harvest, so the offer and the place are both part of the name.
std::string nameOf(const testing::TestParamInfo<Sale>& info) {
    constexpr const char* kPlaces[] = {"AtHome", "InStore", "AtPlayOn", "ByAvatar"};
    const Sale& sale = info.param;
    return (sale.offer ? offers::nameOf(*sale.offer) : "Coins") + std::to_string(sale.id) +
           kPlaces[static_cast<int>(sale.place)];
}

class OfferPurchase : public ShopTest, public testing::WithParamInterface<Sale> {
protected:
    using Goods = std::map<RewardID, int>;

    void SetUp() override {
        // Coins without an offer still need a day to begin on, and take that of GoldPass. The
        // forerunners are paid for before the home screen starts and the baseline is taken after
        // it.
        begin(
            offer.value_or(GoldPass), [this] { buyForerunners(); }, GetParam().maxPaid);
        expected = owned();
    }

    // Some products come on offer only when those before them have been bought.
    void buyForerunners() const {
        const auto payFor = [](IAPProductID earlier) {
            // The store moves on only from a special that it has had on show.
            user()->getPayData()->getStoreCoinFeatured();
            IAPTransaction* paid = IAPTransaction::create("early", earlier);
            paid->setIsPending(true);
            IAPCallback::handlePendingTransaction(paid);
        };
        for (IAPProductRange row : {IAPProducts::kSpecialPacks, IAPProducts::kSpecialCoins, IAPProducts::kPiggyBanks}) {
            for (IAPProductID earlier = row.first; row.contains(id) && earlier < id; ++earlier) payFor(earlier);
        }
        if (offer == PiggyBank) offers::fillPiggyBank(100'000);
        // Valentine's products come in pairs, and the even one follows the odd one: 902 needs 901
        // paid for, 904 needs 903.
        if (offer == Valentine && id % 2 == 0) {
            payFor(id - 1);
            valentine()->synLowProductPachased();
        }
    }

    static ValentineOfferData* valentine() { return user()->getHolidaySale()->getValentineOffer(); }

    static Goods owned() {
        Goods counted{{RewardID::Coin, coins()}, {RewardID::Money, user()->getMoneyData()->getRealValue()}};
        for (RewardID prop : {RewardID::BoosterRowCol, RewardID::BoosterBomb, RewardID::BoosterRainbow,
                              RewardID::Hammer, RewardID::HammerCross, RewardID::HammerColor})
            counted[prop] = user()->getProp(Reward::getPropID(prop))->getNum();
        return counted;
    }

    // Adds only to goods that owned counts and passes over others, so the baseline must be in
    // place: with an empty tally nothing would be added. Unlimited lives have no count there and
    // are remembered in expectsLives.
    void expect(const RefVector<Reward>& rewards) {
        ASSERT_FALSE(rewards.empty());
        for (const Reward* reward : rewards) {
            if (expected.contains(reward->getID())) expected[reward->getID()] += reward->getNum();
            expectsLives |= reward->getID() == RewardID::UnlimitedLives;
        }
    }

    // To be called while it is still on offer.
    void expectGoodsOf(IAPProductID bought) {
        // A piggy bank pays what it has collected instead of a fixed reward, so the amount has to
        // be read before the purchase.
        if (offer == PiggyBank) {
            expected[RewardID::Coin] += user()->getPiggyBankData()->getCollectedNum();
            return;
        }
        expect(product(bought)->getProductCfg()->getCurrentRewards());
        if (offer == GoldPass) expected[RewardID::Coin] += GoldPassData::kCoinNumPerDay;
    }

    // Away from home, a holiday's card leads to its dialog and any other buys at once.
    bool isSoldOnCard() const { return offer >= Special && place != Place::Home; }

    // Up to where its button is on the screen.
    void approach() {
        if (place == Place::Home) return open(*offer);
        if (place == Place::Avatar) return openFromAvatar(*avatarOf(*offer));
        place == Place::Store ? press(Type::Coin) : runOutOfMoves();
        // An empty optional compares below every value, so isSoldOnCard is false for coins. They
        // have to leave here, before tapCard looks for an offer's card.
        if (!offer) return showAllCards();
        if (!isSoldOnCard()) tapCard();
    }

    // Takes the baseline anew, since playing may change what is owned. That discards earlier
    // additions, so expectGoodsOf has to come after it.
    void runOutOfMoves() {
        // In a main level the special offer would come before the piggy bank and the gold pass.
        bot.open(progress::playWithEvents(0, offer > Special ? LevelScene::TreasureChallenge : LevelScene::Main));
        bot.lose();
        await<PlayOnAlert>();
        expected = owned();
    }

    void showAllCards() {
        await<CoinStoreAlert>();
        seconds(0.3);
        tapAt(middleOf(await("CoinStoreAlert/More.png")));
        until([] { return find<CoinStoreAll>() && !find<CoinStoreAll>()->isShowing(); }, "all cards");
    }

    void order() {
        if (offer) return isSoldOnCard() ? tapCard() : buy(id);
        for (MenuItem* each : onScreen::buttons()) {
            auto* card = dynamic_cast<CoinStoreCard*>(each->getParent()->getParent());
            if (!card || card->getProduct() != product(id)) continue;
            // Brings the card into view without animation, so that the tap right after it meets
            // the button at rest.
            find<quarn2d::QNScrollLayer>()->scrollContainerPositionToCenter(card->getPosition(), false);
            return tap(each);
        }
        FAIL() << "No card sells " << id;
    }

    // The analytics service hears once what was bought, where, and how many coins the player had.
    void expectRecord(int coinsBefore) {
        const bool isOnCard = !offer || isSoldOnCard();
        const bool isInLevel = isOnCard && place == Place::PlayOn;
        const int scene = !isOnCard ? offers::traitsOf(*offer).payScene : isInLevel ? 4 : 1;
        // On a card in a level the text holds the unlocked level, the level's scene and number, 4
        // and the coins; on a card in the store, the unlocked level, 0, 0, 1 and the coins. A
        // dialog reports its own payScene, with zeros for the level even when opened from one. The
        // closing space keeps 15 coins from matching 150.
        std::ostringstream where;
        where << ' ' << user()->getUnlockedLevelID() << ' '
              << (isInLevel ? static_cast<int>(bot.play()->getLevelScene()) : 0) << ' '
              << (isInLevel ? bot.play()->getLevelID() : 0) << ' ' << scene << ' ' << coinsBefore << ' ';

        std::vector<std::string> records = takePhoneLines();
        std::erase_if(records, [this](const std::string& line) {
            return !line.starts_with("[analytics] pay " + std::to_string(id));
        });
        ASSERT_EQ(records.size(), 1u);
        EXPECT_NE(records[0].find(where.str()), std::string::npos) << records[0] << " lacks" << where.str();
    }

    void receive() {
        if (offer) return collect();
        EXPECT_TRUE(await<PayResultAlert>()->isSuccess());
        tap("Common.OK");
        awaitGone<PayResultAlert>();
        EXPECT_TRUE(progress::countersHaveCaughtUp());
    }

    // Presses close until the condition holds.
    void giveUpUntil(const std::function<bool()>& condition) {
        until([&] {
            for (const char* picture : {"Close0.webp", "Close2.webp"}) {
                const MenuItem* close = onScreen::findButton(picture);
                if (close && onScreen::isOn(close)) tapAt(middleOf(close));
            }
            return condition();
        });
    }

    void deliverByTask() {
        queue({MainTaskType::Transactions});
        receive();
        until(tasksAreDone, "the end of the task");
    }

    // To the home screen's buttons, or to the level's next move.
    void goOn() {
        if (place != Place::PlayOn) {
            seconds(1);
            // The second of a Valentine pair can make the box claimable, and its rewards come on
            // top. They are added after the purchase because canClaimBox depends on it.
            if (find<ValentineOfferAlert>() && valentine()->canClaimBox())
                expect(valentine()->getBoxConfig()->getRewards());
            return closeAll();
        }
        // After a piggy bank or gold pass the dialog stays and only the card is gone. After other
        // offers it leaves, and play resumes with 5 moves.
        if (offer > Special) {
            await<PlayOnAlert>();
            EXPECT_FALSE(find<EventCardBase>());
            return;
        }
        awaitGone<PlayOnAlert>();
        ASSERT_TRUE(bot.awaitTurn());
        EXPECT_EQ(bot.play()->getMoves(), 5);
    }

    void expectGoodsForGood() {
        EXPECT_EQ(owned(), expected);
        // Goods that were not saved would be missing after the restart, and a payment that was not
        // settled would be handed over a second time by the task.
        kill();
        startAtHome();
        queue({MainTaskType::Transactions});
        seconds(1);
        EXPECT_EQ(owned(), expected);
        EXPECT_TRUE(!expectsLives || user()->getLivesData()->isInUnlimitedReal());
    }

    const std::optional<LiveOffer> offer = GetParam().offer;
    const IAPProductID id = GetParam().id;
    const Place place = GetParam().place;
    Bot bot{*this};
    Goods expected;
    bool expectsLives = false;
};

using EveryProduct = OfferPurchase;

TEST_P(EveryProduct, IsBoughtShownAndKept) {
    approach();
    const int before = coins();
    expectGoodsOf(id);
    // Drops the lines logged so far, so that expectRecord counts only those of this purchase.
    takePhoneLines();
    order();
    until([] { return goods() || find<PayResultAlert>(); }, "the goods");
    // The goods are on screen but not yet collected, so the counter must still show the old
    // amount.
    EXPECT_EQ(user()->getCoinData()->getDisplayValue(), before);
    expectRecord(before);
    receive();
    goOn();
    expectGoodsForGood();
}

// Without soaking, each product sold at home runs there, and elsewhere only the first of its offer
// or row. Of the 21 sales of the special offer that leaves nine: 401 to 407 at home, and 401 in
// the store and at play-on.
INSTANTIATE_TEST_SUITE_P(Offers, EveryProduct, testing::ValuesIn(salesWhere([](const Sale& sale) {
                             return isSoaking() || sale.isFirst || sale.place == Place::Home;
                         })),
                         nameOf);

using EveryMishap = OfferPurchase;

TEST_P(EveryMishap, APaymentThatGoesWrongGivesNothingAndCanBeTriedAgain) {
    approach();
    // The failure comes last because it alone leaves a dialog, which is dismissed after the loop
    // and would otherwise cover the next order.
    for (const std::string end : {"cancel", "pending", "fail"}) {
        setPhone("purchase", end);
        order();
        seconds(1.5);
        ASSERT_EQ(onScreen::all<PayResultAlert>().size(), end == "fail" ? 1u : 0u) << end;
    }
    tap("Common.OK");
    awaitGone<PayResultAlert>();
    EXPECT_EQ(owned(), expected);

    setPhone("purchase", "");
    // Noted only now, so that the check above compares with a baseline that lacks the purchase.
    expectGoodsOf(id);
    order();
    receive();
    goOn();
    expectGoodsForGood();
}

TEST_P(EveryMishap, APaymentThatEndsAfterItsDialogIsDelivered) {
    approach();
    expectGoodsOf(id);
    // Holidays sell in a dialog of their own, so this way is for the special offer, the piggy bank
    // and the gold pass. Their payment arrives after the play-on dialog has gone.
    if (place == Place::PlayOn && isSoldOnCard()) {
        setPhone("purchase", "silent");
        order();
        giveUpUntil([] { return !find<PlayOnAlert>(); });
        deliver(id);
        giveUpUntil([] { return find<MainLayerBase>(); });
        skipGreetings(*this, find<MainLayerBase>());
        deliverByTask();
    } else if (place == Place::Avatar) {
        // The settings sell nothing, and the home screen grants nothing under them.
        order();
        pressBack();
        closeAll();
        deliverByTask();
    } else {
        order();
        pressBack();
        receive();
        goOn();
    }
    expectGoodsForGood();
}

TEST_P(EveryMishap, APaymentThatNoScreenHasTakenIsDeliveredAtTheNextStart) {
    approach();
    expectGoodsOf(id);
    order();
    // Stops as soon as the payment counts as pending, so that the restart comes before a screen
    // has taken it.
    until(isAnyPending, "the payment");
    kill();
    startAtHome();
    deliverByTask();
    expectGoodsForGood();
}

INSTANTIATE_TEST_SUITE_P(Offers, EveryMishap,
                         testing::ValuesIn(salesWhere([](const Sale& sale) { return isSoaking() || sale.isFirst; })),
                         nameOf);

using EveryOffer = OfferPurchase;

TEST_P(EveryOffer, WaitsForADialogThatIsStillComing) {
    expectGoodsOf(id);
    press(buttonOf(*offer));
    // Waits only until the dialog exists, since the payment has to arrive while it is still
    // moving.
    until([] { return find<Dialog>(); }, "the dialog");
    deliver(id);
    seconds(0.3);
    EXPECT_TRUE(isAnyPending());
    collect();
    closeAll();
    expectGoodsForGood();
}

TEST_P(EveryOffer, SellsNothingWhileItsDialogOrTheStoreComesOrGoes) {
    for (Type door : {buttonOf(*offer), Type::Coin}) {
        press(door);
        until([] { return find<Dialog>(); }, "the dialog");
        EXPECT_FALSE(sellsWhileItMoves());
        pressBack();
        EXPECT_FALSE(sellsWhileItMoves());
        closeAll();
    }
}

TEST_P(EveryOffer, IsDeliveredByAStoreThatIsStillComing) {
    expectGoodsOf(id);
    press(Type::Coin);
    until([] { return find<CoinStoreAlert>(); }, "the store");
    deliver(id);
    collect();
    EXPECT_FALSE(find<CoinStoreAlert>());
    awaitBar();
    expectGoodsForGood();
}

TEST_P(EveryOffer, ShowsPricesThatArriveWhileItIsOpen) {
    open(*offer);
    setPhone("prices", "₩15,000");
    IAPManager::sharedInstance()->updateAllPrices();
    seconds(1);
    // Without this the loop would pass with no price on screen.
    ASSERT_FALSE(onScreen::all<PriceTag>().empty());
    for (PriceTag* tag : onScreen::all<PriceTag>()) EXPECT_EQ(tag->getPriceLabel()->getString(), "₩15,000");
}

INSTANTIATE_TEST_SUITE_P(Offers, EveryOffer, testing::ValuesIn(offersAtHome()), nameOf);

}

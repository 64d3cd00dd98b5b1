#include "data/offers/GoldPassData.h"
#include "data/offers/PiggyBankData.h"
#include "data/player/Prop.h"
#include "data/player/rewards/LivesData.h"
#include "data/player/rewards/MoneyData.h"
#include "data/player/rewards/Reward.h"
#include "level/loss/PlayOnAlert.h"
#include "puzzle/model/play/GameData.h"
#include "store/PayResultAlert.h"
#include "store/coins/CoinStoreAlert.h"
#include "tests/offers/ShopTest.h"
#include "tests/support/Bot.h"

// Real money: what was paid for arrives, once, and is shown.
namespace {

struct Sale {
    LiveOffer offer;
    IAPProductID id;
    // What the player has paid before, for it to be on offer.
    float maxPaid = 0;
};

std::vector<Sale> everyProduct() {
    using enum LiveOffer;
    std::vector<Sale> sales;
    const auto add = [&](LiveOffer offer, IAPProductID first, int atOnce, std::initializer_list<float> tiers) {
        for (float maxPaid : tiers) {
            for (int place = 0; place < atOnce; ++place) sales.push_back({offer, first++, maxPaid});
        }
    };
    add(Special, 401, 1, {0, 1, 2, 5, 10, 20, 30});
    add(PiggyBank, 501, 1, {0, 0, 0});
    add(GoldPass, 601, 1, {0});
    add(Halloween, 611, 4, {0, 10});
    add(Harvest, 611, 4, {0});
    add(BlackFriday, 615, 4, {10});
    add(SecondChristmas, 611, 4, {0});
    add(Thanksgiving, 621, 1, {0, 2});
    add(NewYear, 623, 1, {5, 10});
    add(Christmas, 701, 2, {0, 6, 12, 25});
    add(LunarNewYear, 801, 4, {0, 10});
    add(Valentine, 901, 2, {0, 5});
    return sales;
}

std::vector<Sale> oneOfEachOffer() {
    std::vector<Sale> sales = everyProduct();
    sales.erase(std::ranges::unique(sales, {}, &Sale::offer).begin(), sales.end());
    return sales;
}

std::string nameOf(const testing::TestParamInfo<Sale>& info) {
    return offers::nameOf(info.param.offer) + std::to_string(info.param.id);
}

class OfferPurchase : public ShopTest, public testing::WithParamInterface<Sale> {
protected:
    using Goods = std::map<RewardID, int>;

    void SetUp() override {
        begin(
            offer, [this] { offer == PiggyBank ? reachPiggyBank() : void(); }, GetParam().maxPaid);
        expected = owned();
    }

    void reachPiggyBank() const {
        for (IAPProductID stage = IAPProducts::kPiggyBanks.first; stage < id; ++stage)
            user()->getPiggyBankData()->doUpgradePiggy();
        offers::fillPiggyBank(100'000);
    }

    static Goods owned() {
        Goods counted{{RewardID::Coin, coins()}, {RewardID::Money, user()->getMoneyData()->getRealValue()}};
        for (RewardID prop : {RewardID::BoosterRowCol, RewardID::BoosterBomb, RewardID::BoosterRainbow,
                              RewardID::Hammer, RewardID::HammerCross, RewardID::HammerColor})
            counted[prop] = user()->getProp(Reward::getPropID(prop))->getNum();
        return counted;
    }

    // To be called while it is still on offer.
    void expectGoodsOf(IAPProductID bought) {
        if (offer == PiggyBank) {
            expected[RewardID::Coin] += user()->getPiggyBankData()->getCollectedNum();
            return;
        }
        const RefVector<Reward> rewards = product(bought)->getProductCfg()->getCurrentRewards();
        ASSERT_FALSE(rewards.empty());
        for (const Reward* reward : rewards) {
            if (expected.contains(reward->getID())) expected[reward->getID()] += reward->getNum();
            expectsLives |= reward->getID() == RewardID::UnlimitedLives;
        }
        if (offer == GoldPass) expected[RewardID::Coin] += GoldPassData::kCoinNumPerDay;
    }

    void buyOnCard() {
        expectGoodsOf(id);
        tapCard();
        if (offer < Special) buy(id);
    }

    void expectGoodsForGood() {
        EXPECT_EQ(owned(), expected);
        kill();
        startAtHome();
        queue({MainTaskType::Transactions});
        seconds(1);
        EXPECT_EQ(owned(), expected);
        EXPECT_TRUE(!expectsLives || user()->getLivesData()->isInUnlimitedReal());
    }

    const LiveOffer offer = GetParam().offer;
    const IAPProductID id = GetParam().id;
    Goods expected;
    bool expectsLives = false;
};

using EveryProduct = OfferPurchase;

TEST_P(EveryProduct, IsBoughtAtHome) {
    open(offer);
    // The dear Valentine pack is locked behind the cheap one.
    for (IAPProductID next = offer == Valentine && id % 2 == 0 ? id - 1 : id; next <= id; ++next) {
        const int before = coins();
        expectGoodsOf(next);
        buy(next);
        until([] { return goods(); }, "the goods");
        EXPECT_EQ(user()->getCoinData()->getDisplayValue(), before);
        collect();
    }
    if (offer != Valentine) closeAll();
    expectGoodsForGood();
}

INSTANTIATE_TEST_SUITE_P(Offers, EveryProduct, testing::ValuesIn(everyProduct()), nameOf);

using EveryOffer = OfferPurchase;

TEST_P(EveryOffer, IsBoughtInTheCoinStore) {
    press(Type::Coin);
    buyOnCard();
    collect();
    closeAll();
    expectGoodsForGood();
}

TEST_P(EveryOffer, IsBoughtBesideThePlayOnDialog) {
    Bot bot(*this);
    // In a main level the special offer would come before the piggy bank and the gold pass.
    bot.open(progress::playWithEvents(0, offer > Special ? LevelScene::TreasureChallenge : LevelScene::Main));
    bot.lose();
    await<PlayOnAlert>();
    expected = owned();
    buyOnCard();
    collect();
    if (offer <= Special) {
        awaitGone<PlayOnAlert>();
        ASSERT_TRUE(bot.awaitTurn());
        EXPECT_EQ(bot.play()->getMoves(), 5);
    } else {
        await<PlayOnAlert>();
        EXPECT_FALSE(find<EventCardBase>());
    }
    EXPECT_EQ(owned(), expected);
}

TEST_P(EveryOffer, GivesNothingWhenThePaymentGoesWrong) {
    open(offer);
    for (const std::string end : {"cancel", "pending", "fail"}) {
        setPhone("purchase", end);
        buy(id);
        seconds(1.5);
        ASSERT_EQ(find<PayResultAlert>() != nullptr, end == "fail") << end;
    }
    closeAll();
    expectGoodsForGood();
}

TEST_P(EveryOffer, IsDeliveredAtHomeWhenItsDialogHasClosed) {
    open(offer);
    expectGoodsOf(id);
    buy(id);
    pressBack();
    collect();
    awaitBar();
    expectGoodsForGood();
}

TEST_P(EveryOffer, IsDeliveredAtTheNextStartWhenNoScreenHasTakenIt) {
    open(offer);
    expectGoodsOf(id);
    buy(id);
    until(isAnyPending, "the payment");
    kill();
    startAtHome();
    queue({MainTaskType::Transactions});
    collect();
    until(tasksAreDone, "the end of the task");
    expectGoodsForGood();
}

TEST_P(EveryOffer, WaitsForADialogThatIsStillComing) {
    expectGoodsOf(id);
    press(buttonOf(offer));
    until([] { return find<Dialog>(); }, "the dialog");
    deliver(id);
    seconds(0.3);
    EXPECT_TRUE(isAnyPending());
    collect();
    closeAll();
    expectGoodsForGood();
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

TEST_P(EveryOffer, LeavesTheStoreUsableWhenThePaymentFails) {
    setPhone("purchase", "fail");
    press(Type::Coin);
    tapCard();
    if (offer < Special) buy(id);
    await<PayResultAlert>();
    EXPECT_EQ(onScreen::all<PayResultAlert>().size(), 1u);
    tap("Common.OK");
    awaitGone<PayResultAlert>();

    setPhone("purchase", "");
    expectGoodsOf(id);
    offer < Special ? buy(id) : tapCard();
    collect();
    closeAll();
    expectGoodsForGood();
}

TEST_P(EveryOffer, ShowsPricesThatArriveWhileItIsOpen) {
    open(offer);
    setPhone("prices", "₩15,000");
    IAPManager::sharedInstance()->updateAllPrices();
    seconds(1);
    ASSERT_FALSE(onScreen::all<PriceTag>().empty());
    for (PriceTag* tag : onScreen::all<PriceTag>()) EXPECT_EQ(tag->getPriceLabel()->getString(), "₩15,000");
}

INSTANTIATE_TEST_SUITE_P(Offers, EveryOffer, testing::ValuesIn(oneOfEachOffer()), nameOf);

}

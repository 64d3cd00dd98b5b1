/*
 * Checks the store's side of a purchase: the product table, the prices, the requests to the phone
 * and the filing of delivered orders. Results come either from a phone set up with setPhone or
 * from direct calls to the Java layer's entries. A delivered order is only recorded as pending;
 * its goods arrive when grantAll, or buy, hands them out. Reading heard empties it, so each check
 * covers the events since the last one.
 */
#include "data/player/rewards/Reward.h"
#include "desktop/PhoneSettings.h"
#include "tests/app/purchase/StoreTest.h"

#include <latch>
#include <set>
#include <thread>

using PurchaseTest = StoreTest;

TEST_F(PurchaseTest, ReadsWhatAProductGives) {
    configureSection("iap", R"([
        {"ID": 211, "ProductID": "pack", "PriceUSD": 4.5, "RelatedID": 502, "Discount": 30, "IsConsumable": false,
         "Rewards": ["30_500", 7, "", "21_60", "30_9", "61_2", "101_4_1"]},
        {"ID": 501, "RelatedID": 77, "Rewards": ["40_1"]}, {"ID": 502}])");
    const IAPProduct* pack = store()->getProduct("pack");
    const IAPProductCfg* cfg = pack->getProductCfg();
    // Seven entries less the number and the empty text, which are skipped.
    EXPECT_EQ(cfg->getRewards().size(), 5u);
    // Where a kind appears twice the first entry counts: "30_500" gives 500 coins, and "30_9"
    // neither replaces it nor adds to it.
    EXPECT_EQ(std::tuple(pack->getRewardCoins(), pack->getRewardMoney(), pack->getRewardHammerCross()),
              std::tuple(500, 0, 2));
    EXPECT_TRUE(cfg->containsRewardLives() && cfg->containsRewardMergeItem() && !cfg->containsRewardMoney());
    EXPECT_EQ(std::tuple(pack->getPrice(), cfg->getDiscount()), std::tuple("$4.50", 30));
    EXPECT_EQ(pack->getRelatedProduct(), store()->getProduct(502));
    // Product 77 is not in the table, so the link leads to null.
    EXPECT_FALSE(store()->getProduct(501)->getRelatedProduct());
    EXPECT_TRUE(store()->getProductCfg(501)->containsRewardCoins()) << "those of the bank";
    EXPECT_FALSE(store()->getProductCfg(502)->containsRewardCoins());

    // A product that the table does not know is taken for consumable.
    for (const auto& [name, consumable] : {std::pair{"pack", false}, {"unknown", true}})
        EXPECT_EQ(Java::call<bool>(kJavaStore, "jniIsConsumableProduct", "(Ljava/lang/String;)Z", name), consumable);

    IAPProduct read;
    EXPECT_EQ(read.getPrice(), "$0.00");
    // Reading back the saved fields leads to the very same configuration object, not to a copy.
    readFields(&read, fieldsOf(store()->getProduct(211)));
    EXPECT_EQ(read.getProductCfg(), cfg);
}

TEST_F(PurchaseTest, HasASampleProductForEveryIdThatIsSold) {
    std::set<std::string> names;
    // Starts below zero, so that ids outside the table are tried as well.
    for (IAPProductID id = -1; id < 1000; ++id) {
        // These questions depend only on the id passed in, so no configuration is needed behind
        // them.
        const IAPProductCfg kind(nullptr);
        const bool isSold = id == 100 || id == 601 || kind.isValidForCoinCoupon(id) || kind.isProductInMergeStore(id) ||
                            kind.isSpecialOfferProduct(id) || kind.isPiggyBank(id) || kind.isHolidaySaleBuyAll(id) ||
                            kind.isHolidaySaleOneAddTwo(id) || kind.isChristmasOffer(id) ||
                            kind.isLunarNewYearOffer(id) || kind.isValentineOffer(id) ||
                            kind.isSpecialMergeDiamond(id) || kind.isMergeLand(id);
        const IAPProduct* product = store()->getProduct(id);
        // Works both ways: a sold id without a sample fails, and so does a sample that nothing
        // sells.
        ASSERT_EQ(product != nullptr, isSold) << id;
        if (!product) continue;
        // The Java layer names a product only by this text, so no two ids may share it.
        EXPECT_TRUE(names.insert(product->getProductIdentifier()).second) << id;
        // A land shows its discount without a former price.
        if (product->getProductCfg()->getDiscount() == 0 || kind.isMergeLand(id)) continue;
        ASSERT_TRUE(product->getRelatedProduct()) << id;
        // A discount is shown against the price of the related product, which therefore has to be
        // the dearer one.
        EXPECT_GT(product->getRelatedProduct()->getPriceInUSD(), product->getPriceInUSD()) << id;
    }
}

TEST_F(PurchaseTest, BuildsItsProductsOnceForAllThreads) {
    std::latch start(4);
    const IAPProductCfg* found[4] = {};
    const auto look = [&](int way) {
        // Holds each thread until all four are here, so that their first lookups fall as close
        // together as possible.
        start.arrive_and_wait();
        // Each thread takes a different way to product 311 and writes only its own slot, so the
        // array needs no lock.
        found[way] = way == 0   ? store()->getProductCfg(311)
                     : way == 1 ? store()->getProductCfg("sample.311")
                     : way == 2 ? store()->getProduct(311)->getProductCfg()
                                : store()->getProduct("sample.311")->getProductCfg();
    };
    std::vector<std::thread> threads;
    for (int way = 0; way < 4; ++way) threads.emplace_back(look, way);
    for (std::thread& thread : threads) thread.join();
    // Equal pointers show that all four ways ended in one table; a second build would have its own
    // objects.
    for (const IAPProductCfg* cfg : found) EXPECT_EQ(cfg, store()->getProductCfg(311));
    EXPECT_EQ(store()->getAllProducts().size(), store()->getAllProductCfgs().size());
}

TEST_F(PurchaseTest, ShowsWholePricesWithoutDecimals) {
    // A separator and two zeros are cut only at the very end: "4,00 €" keeps them because the sign
    // follows. "1.000,00" stays whole too, while "1,000.00" becomes "1,000", and a bare "00" has
    // no separator to cut at.
    const std::pair<const char*, const char*> prices[] = {
        {"$4.00", "$4"},          {"4,00", "4"},         {"€12.00", "€12"}, {"$0.99", "$0.99"}, {"4,00 €", "4,00 €"},
        {"1.000,00", "1.000,00"}, {"1,000.00", "1,000"}, {"00", "00"}};
    for (const auto& [named, shown] : prices) {
        IAPProduct product;
        product.setLocalizedPrice(named);
        EXPECT_EQ(product.getPrice(), shown);
    }
}

TEST_F(PurchaseTest, AsksForThePricesOneRequestAtATime) {
    listenTo({kIAPCallbackEventUpdateAllPricesCompleted, kIAPCallbackEventUpdateAllPricesFailed});
    setPhone("prices", "fail");
    // The second call comes while the first request is still running and is dropped, so a single
    // failure is heard.
    for (int twice = 0; twice < 2; ++twice) store()->updateAllPrices();
    wait();
    EXPECT_EQ(heard(), Texts{kIAPCallbackEventUpdateAllPricesFailed});
    EXPECT_FALSE(store()->isUpdatingPrices() || store()->isPricesUpdated());

    setPhone("prices", "¥120");
    // A failed request must not block the next one.
    store()->updateAllPrices();
    wait();
    EXPECT_EQ(heard(), Texts{kIAPCallbackEventUpdateAllPricesCompleted});
    EXPECT_TRUE(store()->isPricesUpdated());

    // Four names but three prices. The unknown name is passed over, the empty price leaves 312 as
    // it was, and 313, which has no price at all, also keeps "¥120".
    Java::call(kJavaStore, "jniUpdateAllPricesSuccess", "([Ljava/lang/String;[Ljava/lang/String;)V",
               Texts{"unknown", "sample.311", "sample.312", "sample.313"}, Texts{"¥1", "¥2", ""});
    for (const auto& [id, price] : {std::pair{311, "¥2"}, {312, "¥120"}, {313, "¥120"}})
        EXPECT_EQ(store()->getProduct(id)->getPrice(), price);
}

TEST_F(PurchaseTest, AnnouncesHowAPurchaseEnded) {
    const int before = coins();
    // Cancelling is the player's own choice and raises no event, unlike a deferred or failed
    // purchase.
    const std::pair<const char*, Texts> ends[] = {
        {"cancel", {}}, {"pending", {kIAPCallbackEventPurchaseDeferred}}, {"fail", {kIAPCallbackEventPurchaseFailed}}};
    for (const auto& [how, events] : ends) {
        setPhone("purchase", how);
        pay(311);
        EXPECT_EQ(heard(), events) << how;
    }
    // The last event heard was the failure, and it carries the product that was asked for.
    EXPECT_EQ(objects.back(), store()->getProduct(311));

    setPhone("purchase", "");
    EXPECT_TRUE(pay(311)->isPending());
    EXPECT_EQ(coins(), before) << "the goods wait for a screen to show them";
}

TEST_F(PurchaseTest, FailsAtOnceWhatCannotBeAsked) {
    listenTo({kIAPCallbackEventUpdateAllPricesFailed});
    // Nothing waits in this test: every failure has to be announced during the call itself, and
    // the store must never have been asked.
    store()->purchaseProduct(nullptr, nullptr);
    store()->purchaseProduct(IAPProduct::create(), nullptr);
    {
        const WithoutJava missing;
        store()->purchaseProduct(store()->getProduct(311), nullptr);
        store()->updateAllPrices();
    }
    Java::call(kJavaStore, "jniPurchaseFailed", "(Ljava/lang/String;I)V", "unknown", 99);
    const std::string failed = kIAPCallbackEventPurchaseFailed;
    // In order: no product, a product without a name, no Java layer for the purchase, none for the
    // prices, and a failure reported for an unknown product.
    EXPECT_EQ(heard(), (Texts{failed, failed, failed, kIAPCallbackEventUpdateAllPricesFailed, failed}));
    EXPECT_EQ(said("store"), Texts());
    for (int unknown : {-1, 0, 10}) EXPECT_STREQ(IAPCallback::errorCodeName(IAPErrorCode{unknown}), "Unknow");
    EXPECT_STREQ(IAPCallback::errorCodeName(IAPErrorCode::ItemAlreadyOwned), "ItemAlreadyOwned");
}

TEST_F(PurchaseTest, TakesNullsFromTheJavaLayer) {
    JNIEnv* java = Java::getEnvironment();
    jclass type = java->FindClass(kJavaStore);
    // All zero bits: null for each object and 0 or false for the rest. Four values cover the
    // longest of the signatures.
    const jvalue nulls[4] = {};
    const std::pair<const char*, const char*> entries[] = {
        {"jniUpdateAllPricesSuccess", "([Ljava/lang/String;[Ljava/lang/String;)V"},
        {"jniPurchaseCompleted", "(Ljava/lang/String;Ljava/lang/String;Z)V"},
        {"jniPurchaseCompletedQuantity", "(Ljava/lang/String;Ljava/lang/String;IZ)V"},
        {"jniPurchaseCompletedMutiProducts", "([Ljava/lang/String;Ljava/lang/String;IZ)V"},
        {"jniPurchaseFailed", "(Ljava/lang/String;I)V"},
    };
    for (const auto& [name, signature] : entries) {
        java->CallStaticVoidMethodA(type, java->GetStaticMethodID(type, name, signature), nulls);
        // A pending exception would spoil the calls after it, so the test stops at the first one.
        ASSERT_FALSE(java->ExceptionCheck()) << name;
    }
    EXPECT_EQ(heard(), Texts{kIAPCallbackEventPurchaseFailed});
    EXPECT_EQ(grantAll(), Texts());
}

TEST_F(PurchaseTest, RefusesAnOrderThatItKnows) {
    // The second delivery carries a known id. It is answered with a failure and leaves one order
    // to grant, not two.
    for (int twice = 0; twice < 2; ++twice) deliver("sample.311", "A");
    EXPECT_EQ(heard(), (Texts{kIAPCallbackEventPurchaseCompleted, kIAPCallbackEventPurchaseFailed}));
    EXPECT_EQ(grantAll(), Texts{"A"});
}

TEST_F(PurchaseTest, KeepsAnOrderOpenThatBroughtNothing) {
    deliver("sample.new", "A");
    // The product is unknown, so nothing is announced and the order is not remembered. Had its id
    // been kept, the later delivery would be refused as a repeat.
    EXPECT_EQ(heard(), Texts());
    restart();
    configureSection("iap", R"([{"ID": 311, "ProductID": "sample.new"}])");
    deliver("sample.new", "A");
    EXPECT_EQ(grantAll(), Texts{"A"});
}

TEST_F(PurchaseTest, KeepsAnOrderWithoutAnIdUntilItIsGranted) {
    const int before = coins();
    // Without an id there is nothing to compare, so each delivery becomes an order of its own, and
    // both must survive the restart.
    for (int twice = 0; twice < 2; ++twice) deliver("sample.311", "");
    EXPECT_EQ(heard(), Texts(2, kIAPCallbackEventPurchaseCompleted));
    killGame();
    EXPECT_EQ(grantAll().size(), 2u);
    killGame();
    deliver("sample.311", "");
    // Empty ids that were granted earlier do not block a new order.
    EXPECT_EQ(grantAll().size(), 1u);
    // Three deliveries of 1000 coins each.
    EXPECT_EQ(coins(), before + 3000);
}

TEST_F(PurchaseTest, GivesAtLeastOneUnit) {
    for (const char* quantity : {"0", "-1"}) {
        const int before = coins();
        setPhone("purchase.quantity", quantity);
        // Zero and negative quantities are raised to 1, so a paid order is not left without goods.
        EXPECT_EQ(buy(311)->getQuantity(), 1);
        EXPECT_EQ(coins(), before + 1000);
    }
}

TEST_F(PurchaseTest, SplitsAnOrderOfSeveralProducts) {
    const auto deliverTwiceEach = [](const Texts& products, const char* order) {
        Java::call(kJavaStore, "jniPurchaseCompletedMutiProducts", "([Ljava/lang/String;Ljava/lang/String;IZ)V",
                   products, order, 2, true);
    };
    const int before = coins();
    // The second run delivers the same orders after a restart; all parts are known by then, so
    // nothing new is recorded.
    for (int run = 0; run < 2; ++run) {
        deliverTwiceEach({"sample.311", "sample.311", "sample.311"}, "B");
        deliverTwiceEach({"unknown", "sample.311"}, "C");
        EXPECT_EQ(said("store").size(), run == 0 ? 2u : 0u) << "the store's thanks";
        killGame();
    }
    // The first product keeps the order's id and later ones add their position. The unknown
    // product at position 0 is left out, yet "sample.311" behind it remains "C-1".
    EXPECT_EQ(grantAll(), (Texts{"B", "B-1", "B-2", "C-1"}));
    // Four parts of two units each: 4 × 2 × 1000.
    EXPECT_EQ(coins(), before + 8000);
}

TEST_F(PurchaseTest, SavesOfATransactionWhatDiffersFromTheUsual) {
    IAPTransaction* transaction = IAPTransaction::create("A", 311);
    // A quantity of 1 and a transaction that is not pending are the usual values and are left out.
    EXPECT_EQ(fieldsOf(transaction), R"({"1":"A","2":311})");
    transaction->setQuantity(3);
    transaction->setIsPending(true);
    EXPECT_EQ(fieldsOf(transaction), R"({"1":"A","2":311,"3":true,"4":3})");
    EXPECT_EQ(transaction->getProductIdentifier(), "sample.311");
    // Reading replaces everything: the fields missing here, the id among them, go back to their
    // usual values instead of keeping the old ones.
    readFields(transaction, R"({"2": 312})");
    EXPECT_EQ(fieldsOf(transaction), R"({"2":312})");
    EXPECT_EQ(transaction->getProductIdentifier(), "sample.312");
}

TEST_F(PurchaseTest, LimitsPurchasesOnlyWhereBothLanguageAndSwitchSaySo) {
    for (const auto& [language, limited, expected] :
         {std::tuple{"ru", "true", true}, {"ru", "false", false}, {"en", "true", false}}) {
        // Each case starts a new game, so that neither the language nor the switch of the case
        // before can linger.
        killGame();
        PhoneSettings::setLanguage(language);
        fetch({{"is_limited_purchase", limited}});
        EXPECT_EQ(IAPManager::isLimitedPurchase(), expected) << language << limited;
    }
}

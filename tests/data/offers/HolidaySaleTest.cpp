/*
 * Checks five holiday offers that share one owner and one calendar. checkActiveHolidaySale() opens
 * what the date allows and picks the packs by the dearest payment so far; completeTransaction()
 * marks a pack as bought; checkClose() ends an offer that is complete, or expired with its last
 * chance shown. Two of the offers, buyAll() and oneAddTwo(), serve several holidays in turn and
 * remember which one they run. Goods that were paid for but not yet claimed keep their offer open
 * past its time.
 */
#include "data/offers/holiday/HolidaySale.h"

#include "app/purchase/IAPTransaction.h"
#include "data/offers/holiday/ChristmasOfferData.h"
#include "data/offers/holiday/HolidaySaleBuyAll.h"
#include "data/offers/holiday/HolidaySaleOneAddTwo.h"
#include "data/offers/holiday/LunarNewYearOfferData.h"
#include "data/offers/holiday/ValentineOfferBoxConfig.h"
#include "data/offers/holiday/ValentineOfferData.h"
#include "data/player/profile/PlayerInfo.h"
#include "framework/core/time/QNDate.h"
#include "tests/data/CalendarTest.h"

namespace {

using enum HolidaySaleType;

class HolidaySaleTest : public CalendarTest {
protected:
    HolidaySaleTest() {
        // Each costs as many dollars as its last digit says.
        std::string products;
        for (IAPProductRange range :
             {IAPProducts::kBuyAllSale, IAPProducts::kOneAddTwoSale, IAPProducts::kChristmasOffers,
              IAPProducts::kLunarNewYearOffers, IAPProducts::kValentineOffers}) {
            for (int id = range.first; id <= range.last; ++id) {
                const std::string number = std::to_string(id);
                products += R"({"ID": )" + number + R"(, "ProductID": ")" + number + R"(", "PriceUSD": )" +
                            number.back() + "},";
            }
        }
        // The 0 closes the list after the last comma and keeps the JSON valid; it is no product.
        configureSection("iap", "[" + products + "0]");
        reachLevel(HolidayOffer::kAutoPopupLevelID);
    }

    static HolidaySale* sales() { return user()->getHolidaySale(); }
    static ChristmasOfferData* christmas() { return sales()->getChristmasOffer(); }
    static LunarNewYearOfferData* lunar() { return sales()->getLunarNewYearOffer(); }
    static ValentineOfferData* valentine() { return sales()->getValentineOffer(); }
    static HolidaySaleBuyAll* buyAll() { return sales()->getHolidaySaleBuyAll(); }
    static HolidaySaleOneAddTwo* oneAddTwo() { return sales()->getHolidaySaleOneAddTwo(); }
    static std::vector<HolidayOffer*> offers() { return {christmas(), lunar(), valentine(), buyAll(), oneAddTwo()}; }

    void visit(std::string_view date, float maxPaid = 0) {
        clock.setWallSeconds(at(date));
        sales()->checkActiveHolidaySale(maxPaid);
    }

    void visitAsNewPlayer(std::string_view date, float maxPaid = 0) {
        // Empties all five offers, so what an earlier date opened or bought cannot hide a holiday
        // from this visit.
        for (HolidayOffer* offer : offers()) readFields(offer, "{}");
        visit(date, maxPaid);
    }

    static void buy(IAPProductID id) { sales()->completeTransaction(IAPTransaction::create("order", id)); }

    static bool closes(HolidayOffer* offer) {
        // Asks for the close first, so the answer is the state after it. An offer that was not
        // active to begin with also answers true.
        offer->checkClose();
        return !offer->isActive();
    }

    static std::string running() {
        // The place in the list is the number of the holiday type, such as 4 for Halloween and 7
        // for Thanksgiving. Numbers that these tests do not expect stay empty.
        const std::vector<std::string> holidays{
            "", "Christmas", "", "", "Halloween", "Harvest", "BlackFriday", "Thanksgiving", "NewYear"};
        std::string names;
        if (christmas()->isActive()) names += "Gifts ";
        if (lunar()->isActive()) names += "Lunar ";
        if (buyAll()->isActive()) names += holidays.at(int(buyAll()->getType())) + " ";
        if (valentine()->isActive()) names += "Valentine ";
        if (oneAddTwo()->isActive()) names += holidays.at(int(oneAddTwo()->getType())) + " ";
        // Drops the space at the end. With no names the length wraps round to the largest value,
        // and substr() of the empty string is still empty.
        return names.substr(0, names.size() - 1);
    }
};

TEST_F(HolidaySaleTest, KnowsTheHolidaysThatMove) {
    // Thanksgiving is the fourth Thursday of November, and the years cover both ends of its range:
    // in 2018 the month begins on a Thursday, which gives 22, and in 2024 on a Friday, which gives
    // 28.
    for (auto [year, thanksgiving, lunarNewYear] : {std::tuple{2018, 22, "02-10"},
                                                    {2024, 28, "02-10"},
                                                    {2025, 27, "01-29"},
                                                    {2026, 26, "02-17"},
                                                    {2033, 24, "01-31"}}) {
        EXPECT_EQ(HolidaySaleUtils::getHolidayDayForYear(Thanksgiving, year), thanksgiving);
        EXPECT_EQ(HolidaySaleUtils::getHolidayDayForYear(BlackFriday, year), thanksgiving + 1);
        EXPECT_EQ(HolidaySaleUtils::getLunarNewYearDate(year), lunarNewYear);
    }
    EXPECT_EQ(christmas()->getFirstStartDate(), at("2023-12-01"));
    // 17 days before the new year of 2024, which fell on February 10.
    EXPECT_EQ(lunar()->getFirstStartDate(), at("2024-01-24"));
    EXPECT_EQ(valentine()->getFirstStartDate(), at("2024-02-06"));
    EXPECT_EQ(buyAll()->getHalloweenFirstStartDate(), at("2024-10-28"));
}

TEST_F(HolidaySaleTest, EachWindowOpensAndEndsOnTheSecond) {
    const std::pair<const char*, const char*> cases[] = {
        {"2025-10-27 23:59:59", ""},
        {"2025-10-28", "Halloween"},
        {"2025-11-15", "Halloween"},
        {"2025-11-15 00:00:01", "Harvest"},
        {"2025-11-18 23:59:59", "Harvest"},
        {"2025-11-19", "Harvest Thanksgiving"},
        {"2025-11-23 00:00:01", "BlackFriday Thanksgiving"},
        {"2025-12-04", "BlackFriday Thanksgiving"},
        {"2025-12-04 00:00:01", "Gifts Thanksgiving"},
        {"2025-12-07 00:00:01", "Gifts"},
        {"2025-12-15", "Christmas"},
        {"2025-12-26", "Christmas NewYear"},
        {"2025-12-31 00:00:01", "NewYear"},
        {"2026-01-21", "NewYear"},
        {"2026-01-21 00:00:01", ""},
        {"2026-02-05 23:59:59", ""},
        {"2026-02-06", "Valentine"},
        {"2026-02-08", "Lunar Valentine"},
        {"2026-02-25 23:59:59", "Lunar Valentine"},
        {"2026-02-26", "Valentine"},
        {"2026-02-28", ""},
    };
    // Nine hours ahead of UTC, so edges reckoned in UTC would fall at the wrong second. The ends
    // differ: the one on 2025-11-15 includes midnight, while Lunar is already gone at midnight on
    // 2026-02-26.
    TestClock::setZone("JST-9");
    for (auto [date, expected] : cases) {
        visitAsNewPlayer(date);
        EXPECT_EQ(running(), expected) << date;
    }
    // On this day two offers open at the usual level, so an empty result comes from the level
    // alone.
    reachLevel(9);
    visitAsNewPlayer("2025-12-26");
    EXPECT_EQ(running(), "");
}

TEST_F(HolidaySaleTest, APlayerWhoComesEveryDayGetsEachHolidayOnceAYear) {
    Lines calendar;
    clock.passUntil("2025-10-01 12:00");
    for (int day = 0; day < 400; ++day, clock.pass(days(1))) {
        // Taken before the check and after the closing of the day before, so the calendar notes
        // openings and leaves out closings.
        const std::string before = running();
        sales()->checkActiveHolidaySale(0);
        if (running() != before)
            calendar.push_back(quarn2d::QNDate().getString(quarn2d::QNDate::StringFormat::Date) + " " + running());
        for (HolidayOffer* offer : offers()) {
            // An expired offer does not close until its last chance was shown. Without this step
            // it would stay and block the next holiday of the same offer.
            if (offer->isActive() && offer->isExpired()) offer->didDisplayLastChance();
            offer->checkClose();
        }
        // Puts the saved form into the run, so the holidays already had must be remembered across
        // restarts.
        if (sales()->isCoderNeed()) restart();
    }
    // Here Harvest starts on November 10, while a new player still gets Halloween on that date,
    // because this player has had Halloween. The 400 days end in early November 2026, before the
    // next Harvest.
    EXPECT_EQ(calendar, (Lines{"2025-10-28 Halloween", "2025-11-10 Harvest", "2025-11-19 BlackFriday Thanksgiving",
                               "2025-12-01 Gifts", "2025-12-15 Christmas", "2025-12-26 NewYear", "2026-02-06 Valentine",
                               "2026-02-08 Lunar Valentine", "2026-10-28 Halloween"}));
}

TEST_F(HolidaySaleTest, NeitherAClockSetBackNorAnOldSaveRepeatsAHoliday) {
    visit("2025-11-16");
    buy(614);
    ASSERT_TRUE(closes(buyAll()));
    // A date on which a new player gets Halloween. Having had Harvest, the later holiday, this
    // player gets nothing.
    visit("2025-10-30");
    EXPECT_EQ(running(), "");
    // Type 5 is Harvest. The save leaves out "c", the key that holds 2025 in the test of the keys,
    // so the year must be worked out from the date in "2".
    readFields(buyAll(), R"({"0": 5, "2": )" + std::to_string(at("2025-11-10")) + "}");
    visit("2025-11-12");
    EXPECT_EQ(running(), "");
}

TEST_F(HolidaySaleTest, TheDearestPurchaseChoosesThePacks) {
    // The steps lie at different amounts: 4.99 still gives 611, and 5 gives 615. The single pack
    // already moves on at 0.5 and stays at 624 from 3 upwards.
    for (auto [paid, left, single, low] : {std::tuple{0.f, 611, 621, 701},
                                           {0.5f, 611, 622, 701},
                                           {2.f, 611, 623, 701},
                                           {3.f, 611, 624, 703},
                                           {4.99f, 611, 624, 703},
                                           {5.f, 615, 624, 705},
                                           {99.f, 615, 624, 707}}) {
        SCOPED_TRACE(paid);
        visitAsNewPlayer("2025-12-26", paid);
        EXPECT_EQ(buyAll()->getLeftProduct()->getID(), left);
        EXPECT_EQ(buyAll()->getAllProduct()->getID(), left + 3);
        EXPECT_EQ(oneAddTwo()->getProduct()->getID(), single);
        // No single date runs all five offers, so each row needs three visits, each as a new
        // player with the same payment.
        visitAsNewPlayer("2025-12-10", paid);
        EXPECT_EQ(christmas()->getHighProduct()->getID(), low + 1);
        visitAsNewPlayer("2026-02-10", paid);
        EXPECT_EQ(lunar()->getMiddleProductID(), paid < 5 ? 802 : 806);
        EXPECT_EQ(valentine()->getLowProductID(), paid < 2 ? 901 : 903);
        EXPECT_EQ(valentine()->getBoxConfig()->getID(), paid < 2 ? 1 : 2);
    }
}

TEST_F(HolidaySaleTest, PopsUpOnceADayAndOnceMoreForTheLastChance) {
    visit("2025-12-05 12:00");
    // Lowered after the offer has opened: it may still show its reminder at 14, but not pop up by
    // itself.
    reachLevel(14);
    EXPECT_TRUE(christmas()->shouldDisplayRemainder() && !christmas()->shouldAutoPopup());
    reachLevel(15);
    christmas()->didAutoPopup();
    EXPECT_FALSE(christmas()->shouldAutoPopup());
    // Exactly seven days is still within the offer, so this is the ordinary popup of a new day.
    // One second later the offer has expired and pops up again on the same day for its last
    // chance.
    clock.pass(days(7));
    EXPECT_TRUE(christmas()->shouldAutoPopup());
    christmas()->didAutoPopup();
    EXPECT_FALSE(christmas()->shouldAutoPopup());
    clock.pass(1);
    EXPECT_TRUE(christmas()->shouldAutoPopup());
    EXPECT_FALSE(closes(christmas()));
    christmas()->didDisplayLastChance();
    EXPECT_TRUE(closes(christmas()));
    // A closed offer has no packs left to show.
    EXPECT_FALSE(christmas()->getLowProduct());
}

TEST_F(HolidaySaleTest, AClockSetBackStartsTheWeekAgain) {
    visit("2026-02-10");
    // The saved start now lies in the future. The time left becomes a full week and not the eight
    // months up to the old end.
    clock.setWallSeconds(at("2025-06-01"));
    EXPECT_EQ(lunar()->getLeftTime(), days(7));
}

TEST_F(HolidaySaleTest, ChristmasTakesBothPacksAndGoesOnShowingTheAvatarThatWasBought) {
    visit("2025-12-05");
    EXPECT_TRUE(christmas()->needDisplayAvatar());
    // 704 is the high pack of the next dearer pair. This offer runs 701 and 702, so its high pack
    // does not count as bought.
    buy(704);
    EXPECT_FALSE(christmas()->isHighProductPachased());
    buy(702);
    user()->getPlayerInfo()->unlockAvatar(9);
    restart();
    // The player owns avatar 9 by now, but the offer goes on showing it because it was bought
    // here. A year later, with nothing bought in the new run, owning it is enough to hide it.
    EXPECT_TRUE(christmas()->needDisplayAvatar());
    EXPECT_FALSE(closes(christmas()));
    buy(701);
    EXPECT_EQ(christmas()->getEndDate(), 0);
    EXPECT_TRUE(closes(christmas()));
    // Still inside the same season, so a completed offer must not open again before the next year.
    visit("2025-12-06");
    EXPECT_FALSE(christmas()->isActive());
    visit("2026-12-06");
    EXPECT_TRUE(christmas()->isActive() && !christmas()->needDisplayAvatar());
}

TEST_F(HolidaySaleTest, AnyOfFourPacksCompletesItsOffer) {
    visit("2025-10-30");
    EXPECT_TRUE(buyAll()->needDisplayAvatar());
    // The running packs are 611 to 614, so 615 completes nothing. Any one of the four is enough,
    // as 611 shows after the restart.
    buy(615);
    EXPECT_FALSE(closes(buyAll()));
    restart();
    buy(611);
    restart();
    EXPECT_TRUE(buyAll()->isProductPachased() && closes(buyAll()));
    visit("2026-02-10");
    buy(803);
    // closes() has to come last: the operands run from left to right, and it changes the offer
    // that the others ask about.
    EXPECT_TRUE(lunar()->isProductPachased() && !lunar()->shouldAutoPopup() && closes(lunar()));
}

TEST_F(HolidaySaleTest, FreeCardsThatWerePaidForNeverExpire) {
    visit("2026-01-15");
    // Too low for the Christmas offer to pop up, yet this one must still do so below, because a
    // paid card is waiting.
    reachLevel(10);
    buy(621);
    oneAddTwo()->claimFreeCard2();
    EXPECT_EQ(oneAddTwo()->getLeftTime(), days(7));
    clock.pass(days(30));
    // Popup and last chance are both used up here, so the one free card left is what keeps the
    // offer open and popping up.
    oneAddTwo()->didAutoPopup();
    oneAddTwo()->didDisplayLastChance();
    restart();
    EXPECT_TRUE(oneAddTwo()->shouldAutoPopup());
    EXPECT_FALSE(closes(oneAddTwo()));
    oneAddTwo()->claimFreeCard1();
    EXPECT_TRUE(closes(oneAddTwo()));
}

TEST_F(HolidaySaleTest, ValentinesPacksUnlockEachOtherAndTheirBoxNeverExpires) {
    visit("2026-02-20");
    EXPECT_FALSE(valentine()->canPachaseHighProduct());
    buy(901);
    // Buying the low pack unlocks the high one at once, but the shown state waits for
    // synLowProductPachased(). The box follows the same pattern after the high pack.
    EXPECT_TRUE(valentine()->canPachaseHighProduct() && !valentine()->canPachaseHighProductDisplay());
    valentine()->synLowProductPachased();
    EXPECT_TRUE(valentine()->canPachaseHighProductDisplay());
    buy(902);
    clock.pass(days(30));
    valentine()->didAutoPopup();
    valentine()->didDisplayLastChance();
    restart();
    EXPECT_TRUE(valentine()->canClaimBox() && !valentine()->canClaimBoxDisplay() && valentine()->shouldAutoPopup());
    EXPECT_FALSE(closes(valentine()));
    valentine()->synHighProductPachased();
    valentine()->claimBox();
    EXPECT_TRUE(valentine()->isAllProductComplete() && closes(valentine()));
    // A new year starts from scratch: neither the shown purchase nor the claimed box may carry
    // over.
    visit("2027-02-20");
    EXPECT_FALSE(valentine()->isLowProductDisplayPachased() || valentine()->isBoxClaimed());
}

TEST_F(HolidaySaleTest, PacksHoldWhatTheirHolidayHasConfigured) {
    removeConfig("HolidaySale/HolidaySaleCfg.bin");
    EXPECT_TRUE(buyAll()->getProductRewards(611).empty());
    // Of two entries with the same type the later one wins, so 611 gives 4 coins and not 1. The
    // bare 7 and the zero amount "30_0" are left out of the rewards.
    configure("HolidaySale/HolidaySaleCfg.bin", R"([
        {"Type": 4, "Products": [{"ProductID": 611, "Rewards": ["30_1"]}]},
        {"Type": 4, "Products": [{"ProductID": 611, "Rewards": ["30_4"]}, {"ProductID": 621, "Rewards": ["30_4"]}]},
        {"Type": 6, "Products": [{"ProductID": 611, "Rewards": ["21_30", 7, "30_0", "31_6", "101_2_1"]}]},
        {"Type": 7, "Products": [{"ProductID": 621, "Rewards": ["30_7", "61_2"]}]}])");
    // No sale has opened yet in this test, and the contents come from type 4, Halloween.
    EXPECT_EQ(buyAll()->getRewardCoins(611), 4);
    // 621 is configured under this type too, but it is a pack of the other offer.
    EXPECT_TRUE(buyAll()->getProductRewards(621).empty());
    // On this date buyAll() runs type 6 and oneAddTwo() type 7, so the same call for 611 now reads
    // other contents.
    visit("2025-11-28");
    EXPECT_EQ(textOf(buyAll()->getProductRewards(611)), "21_30 31_6 101_2_1");
    EXPECT_TRUE(buyAll()->containsRewardLives(611) && buyAll()->containsRewardMergeItem(611));
    EXPECT_FALSE(buyAll()->containsRewardCoins(611) || buyAll()->needDisplayAvatar());
    EXPECT_EQ(textOf(oneAddTwo()->getFreeCardRewards2()), "30_7 61_2");
    EXPECT_EQ(oneAddTwo()->getRewardHammerCross(621), 2);
}

TEST_F(HolidaySaleTest, KeepsItsKeys) {
    // The letters stand for one offer each, as the pack numbers show. Inside them a key has a
    // meaning of its own per offer: 2025 is under "c" in one and under "a" in another, so a key
    // cannot be carried over between them.
    expectKeeps(sales(), R"({
        "a":<"1":true, "2":1.5, "3":2.5, "4":701, "5":702, "6":true, "7":true, "8":3.5, "9":4.5, "0":false, "a":true>,
        "b":<"1":true, "2":1.5, "3":2.5, "4":801, "5":802, "6":803, "7":804, "8":true, "9":3.5, "0":4.5, "a":false, "b":true>,
        "c":<"1":true, "2":1.5, "3":2.5, "4":901, "5":902, "6":1, "8":true, "7":true, "0":true, "9":true, "a":true, "b":3.5,
             "c":4.5, "d":false, "e":true>,
        "d":<"0":4, "1":true, "2":1.5, "3":2.5, "c":2025, "4":611, "5":612, "6":613, "7":614, "8":true, "9":3.5, "a":true,
             "b":true>,
        "e":<"0":7, "1":true, "2":1.5, "3":2.5, "a":2025, "4":621, "5":true, "6":true, "7":true, "8":3.5, "9":true>})");
}

}

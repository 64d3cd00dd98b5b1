/*
 * Drives the dungeon quest from its teaser to its prize. A window to join opens, a round of seven
 * levels is played against 99 rivals, and then a win waits for its claim, while a loss or a round
 * that ran out leads to a cool time. checkOpen has to come before startChallenge, and comeHome()
 * moves the phases on between plays. Other tests build DungeonRoundProgress directly to check how
 * many rivals fall at each level and how the prize is shared.
 */
#include "data/events/dungeon/DungeonQuestData.h"
#include "tests/data/CalendarTest.h"
#include "tests/support/Trial.h"

namespace {

class DungeonQuestTest : public CalendarTest {
protected:
    DungeonQuestTest() { reachLevel(DungeonQuestData::kUnlockLevelID); }

    static DungeonQuestData* quest() { return user()->getDungeonQuestData(); }
    static DungeonQuestRound* round() { return quest()->getQuestRound(); }

    static void start() {
        quest()->checkOpen();
        ASSERT_TRUE(quest()->startChallenge(user()->getUnlockedLevelID()));
    }

    static void win(int levels) {
        for (int i = 0; i < levels; ++i) quest()->levelSuccess();
    }

    // What the home screen does each time that it is built.
    static void comeHome() {
        quest()->addDisplayNumToClose();
        // Before updateStatus, so that a level broken off is already a loss when the phase is
        // updated. There is no round before a challenge, hence the guard.
        if (quest()->isOpenAndChallenging()) round()->checkLevelFailed();
        quest()->isOpen() ? quest()->updateStatus() : quest()->checkOpen();
        restart();
    }

    // Fills the field through its saved keys: the survivors under "0" and "1", and all falls in
    // level 1. For 9 survivors that is 99 - 9 = 90 falls.
    static RefPtr<DungeonRoundProgress> fieldWith(int survivors) {
        const auto field = makeRef<DungeonRoundProgress>(nullptr);
        const std::string number = std::to_string(survivors);
        readFields(field, R"({"0": )" + number + R"(, "1": )" + number + R"(, "2": [)" +
                              std::to_string(99 - survivors) + "]}");
        return field;
    }

    // The levels have to add up: the rivals left before a level, less its falls, are those left
    // after it. A negative count would bring rivals back.
    static void expectAllAccountedFor(const DungeonRoundProgress& field) {
        for (int level = 1; level <= 7; ++level) {
            EXPECT_GE(field.getFailOtherPlayerNumForLevel(level), 0);
            EXPECT_EQ(field.getRemainOtherPlayerNum(level - 1) - field.getFailOtherPlayerNumForLevel(level),
                      field.getRemainOtherPlayerNum(level));
        }
    }
};

TEST_F(DungeonQuestTest, IsATeaserUntilItOpens) {
    for (auto [level, shown, open] :
         {std::tuple{24, false, false}, {25, true, false}, {49, true, false}, {50, true, true}}) {
        reachLevel(level);
        quest()->checkOpen();
        EXPECT_EQ(quest()->checkDisplay(), shown) << level;
        EXPECT_EQ(quest()->isOpen(), open) << level;
    }
}

TEST_F(DungeonQuestTest, TheWindowEndsAtMidnightAlsoWhenTheClocksChange) {
    TestClock::setZone(kCentralEurope);
    // The second day has 25 hours. Its midnight is 24.5 hours after 00:30, so a fixed day of 24
    // hours would end the window an hour early.
    for (auto [now, end] : {std::pair{"2025-03-29 23:30", "2025-03-30"}, {"2025-10-26 00:30", "2025-10-27"}}) {
        clock.passUntil(now);
        quest()->checkOpen();
        EXPECT_EQ(quest()->getEndDate(), at(end));
        EXPECT_TRUE(quest()->shouldAutoPopup());
        quest()->didAutoPopup();
        EXPECT_FALSE(quest()->shouldAutoPopup());
        clock.passUntil(end);
        // The end itself is already outside the window. The quest then stays visible for one more
        // visit and is gone after the second.
        EXPECT_FALSE(quest()->startChallenge(50));
        comeHome();
        EXPECT_TRUE(quest()->checkDisplay() && quest()->shouldDisplayRemainder());
        comeHome();
        EXPECT_FALSE(quest()->checkDisplay());
    }
}

TEST_F(DungeonQuestTest, AWinWaitsForItsClaimAndClosesTheQuestForTheDay) {
    start();
    EXPECT_FALSE(quest()->startChallenge(50) || quest()->shouldDisplayRemainder());
    round()->addPlayonPurchaseUSD(2.99f);
    round()->addPlayonCoins(900);
    // Seven wins finish the round, and the eighth must not report a second end. The 2.99 is
    // reported as 2.0.
    win(8);
    EXPECT_EQ(takeReports(), Lines{"dungeonEnd 1 50 " + std::to_string(quest()->getFinalRewardCoins()) + " 900 2.0"});
    for (int i = 0; i < 3; ++i) comeHome();
    EXPECT_TRUE(round()->hasRewardsToClaim() && quest()->shouldDisplayRemainder());
    round()->didClaimFinalRewards();
    for (int i = 0; i < 4; ++i) comeHome();
    EXPECT_FALSE(quest()->isOpen());
    EXPECT_EQ(quest()->getWinNum(), 1);
    clock.passUntil("2025-03-13");
    comeHome();
    EXPECT_TRUE(quest()->isOpen() && !round());
}

TEST_F(DungeonQuestTest, APrizeDoesNotExpire) {
    start();
    win(7);
    clock.pass(days(30));
    comeHome();
    comeHome();
    EXPECT_TRUE(quest()->isOpenAndChallenging() && round()->hasRewardsToClaim());
}

TEST_F(DungeonQuestTest, TheCoolTimeAfterALossStartsOnceThePlayerHasSeenIt) {
    start();
    win(3);
    // The lost level counts as passed too, so 3 wins and the loss make 4. After it, coins and wins
    // are ignored, and you are no longer among the players.
    quest()->levelFail();
    round()->addPlayonCoins(900);
    win(1);
    EXPECT_EQ(round()->getLevelPassed(), 4);
    EXPECT_EQ(round()->getPlayonCoins(), 0);
    EXPECT_EQ(round()->getCurrentTotalPlayers(), round()->getCurrentOtherPlayers());
    clock.pass(minutes(5));
    quest()->updateStatus();
    EXPECT_FALSE(quest()->isOpenAndInCoolTime());
    // Marks the loss as seen. Only then does the visit start the 30 minutes, at 12:05, so they end
    // at 12:35 and not 30 minutes after the loss.
    round()->syn();
    comeHome();
    EXPECT_EQ(quest()->getEndDate(), at("2025-03-12 12:35"));
    clock.pass(minutes(30) - 1);
    EXPECT_FALSE(quest()->startChallenge(50) || quest()->shouldDisplayRemainder());
    clock.pass(1);
    EXPECT_TRUE(quest()->startChallenge(50));
    EXPECT_EQ(quest()->getJoinNum(), 2);
    EXPECT_EQ(takeReports(), Lines{"dungeonEnd 2 50 0 0 0.0"});
}

TEST_F(DungeonQuestTest, ARoundThatRanOutCoolsDownFromItsEnd) {
    start();
    clock.pass(days(1));
    comeHome();
    EXPECT_TRUE(round()->isActive());
    // The 30 minutes count from the end of the round, so by now they are over and the quest is
    // offered again. Counted from this visit, they would still be running.
    clock.pass(hours(2));
    comeHome();
    comeHome();
    EXPECT_TRUE(quest()->shouldAutoPopup());
    EXPECT_EQ(takeReports(), Lines{"dungeonEnd 3 50 0 0 0.0"});
}

TEST_F(DungeonQuestTest, ALevelThatTheGameEndedInIsLostUnlessItWasLeft) {
    start();
    round()->levelStart();
    // Leaving clears the mark of a level in progress. Further down the restart finds it still set,
    // and the next visit turns it into a loss.
    round()->levelExited();
    comeHome();
    EXPECT_TRUE(round()->isActive());
    round()->levelStart();
    restart();
    comeHome();
    EXPECT_TRUE(round()->getIsLevelFailed());
}

TEST_F(DungeonQuestTest, AClockSetBackNeverMakesAPhaseLonger) {
    quest()->checkOpen();
    // After each step back the phase is held to its full length from the new time: the next
    // midnight for the window, one day for the round, 30 minutes for the cool time.
    clock.setWallSeconds(at("2025-03-10 08:00"));
    EXPECT_EQ(quest()->getEndDate(), at("2025-03-11"));
    start();
    clock.setWallSeconds(at("2025-03-08 08:00"));
    EXPECT_EQ(round()->getLeftTime(), days(1));
    quest()->levelFail();
    round()->syn();
    quest()->updateStatus();
    clock.setWallSeconds(at("2025-03-06 08:00"));
    EXPECT_EQ(quest()->getEndDate(), at("2025-03-06 08:30"));
}

TEST_F(DungeonQuestTest, TheBoardShowsTheStateBeforeALevelUntilItHasPlayedIt) {
    start();
    EXPECT_EQ(round()->getOtherPlayersAvatarPools().size(), 24u);
    for (int level = 1; int room : {10, 10, 10, 9, 8, 7, 6}) {
        // A copy of the list that shares its avatars with the board: it keeps the old line-up
        // through the win, while the fail marks set below reach the board.
        const RefVector<DungeonQuestAvatar> before = round()->getCurrentOtherPlayerAvatars();
        const int players = round()->getCurrentTotalPlayers();
        win(1);
        EXPECT_EQ(round()->getLevelPassedDisplay(), level - 1);
        EXPECT_EQ(round()->getCurrentTotalPlayersDisplay(), players);
        ASSERT_TRUE(std::ranges::equal(round()->getCurrentOtherPlayerAvatars(), before));
        for (int i = 0; i < 4; ++i) before[i]->setIsChallengeFail(true);
        round()->syn();
        EXPECT_EQ(round()->getCurrentTotalPlayersDisplay(), players - round()->getFailOtherPlayerNum(level++));
        const RefVector<DungeonQuestAvatar>& after = round()->getCurrentOtherPlayerAvatars();
        EXPECT_EQ(std::ssize(after), room);
        EXPECT_TRUE(after.contains(before[4]) && !after.contains(before[3]));
        EXPECT_TRUE(after.back()->getAvatarData() && after.back()->getFrameData());
    }
}

TEST_F(DungeonQuestTest, TheBoardCatchesUpWithALevelThatItNeverShowed) {
    start();
    round()->getCurrentOtherPlayerAvatars();
    win(6);
    restart();
    EXPECT_EQ(round()->getCurrentOtherPlayerAvatars().size(), 7u);
}

TEST_F(DungeonQuestTest, SurvivorsShareThePrizeRoundedUp) {
    // 10000 is divided among the survivors and rounded up to tens: 10000 / 6 is 1666.7 and gives
    // 1670. No survivors give 0 instead of a division by zero.
    for (auto [survivors, prize] : {std::pair{0, 0}, {1, 10000}, {2, 5000}, {6, 1670}, {11, 910}, {20, 500}}) {
        EXPECT_EQ(DungeonRoundProgress::getRewardCoinsWithPlayers(survivors), prize);
    }
}

TEST_F(DungeonQuestTest, HigherLevelsMeetFewerSurvivors) {
    const struct {
        int level;
        int wins;
        // Of 0 to 4, 5 or 6, 7 to 10 and 11 to 19 rivals.
        std::array<double, 4> shares;
    } cases[] = {{300, 0, {0, 0.2, 0.8, 0}},
                 {50, 1, {0.005, 0.03, 0.215, 0.75}},
                 {100, 1, {0.005, 0.03, 0.315, 0.65}},
                 {150, 1, {0.005, 0.065, 0.38, 0.55}},
                 {200, 1, {0.005, 0.1, 0.345, 0.55}}};
    constexpr int kRounds = 4000;
    for (const auto& [level, wins, shares] : cases) {
        std::array<double, 4> seen{};
        for (int i = 0; i < kRounds; ++i) {
            const DungeonRoundProgress field(nullptr, level, wins);
            const int rivals = field.getFinalOtherPlayers();
            // The three comparisons add up to the range: 8 rivals are more than 4 and more than 6,
            // which makes range 2.
            seen[(rivals > 4) + (rivals > 6) + (rivals > 10)] += 1.0 / kRounds;
            expectAllAccountedFor(field);
        }
        for (int range = 0; range < 4; ++range) {
            // Five times an upper bound of the standard deviation, about 0.035 for a share of 0.2.
            // A share of 0 allows no deviation, so such a range must not turn up even once.
            EXPECT_NEAR(seen[range], shares[range], 5 * std::sqrt(shares[range] / kRounds)) << level;
        }
    }
}

TEST_F(DungeonQuestTest, PlayingOnRaisesThePrizeByNoMoreThanItCost) {
    std::array<int, 3> fallen{};
    trial({.brief = 400, .soak = 20000}, [&](unsigned) {
        const auto field = fieldWith(9);
        // Ten sharers, you included, get 1000 each, nine get 1120, eight 1250 and seven 1430. So
        // 300 coins can pay for two falls, a rise of 250, but not for three, a rise of 430; at()
        // would throw on a third.
        field->addPlayonCoins(300, 2);
        const int falls = 9 - field->getFinalOtherPlayers();
        ++fallen.at(falls);
        EXPECT_EQ(field->getRemainOtherPlayerNum(2), 9);
        // Coins whose draws all came to nothing do not count again.
        EXPECT_EQ(fieldsOf(field).find(R"("4":300)") != std::string::npos, falls > 0);
        expectAllAccountedFor(*field);

        const auto paid = fieldWith(3);
        // However much is paid, one rival stays. With six levels passed, both falls have to land
        // in level 7.
        for (int i = 0; i < 20; ++i) paid->addPlayonPurchaseUSD(1.99f, 6);
        EXPECT_EQ(paid->getFinalOtherPlayers(), 1);
        EXPECT_EQ(paid->getFailOtherPlayerNumForLevel(7), 2);
    });
    EXPECT_TRUE(fallen[0] > fallen[1] && fallen[1] > fallen[2] && fallen[2] > 0);

    const auto field = fieldWith(9);
    // One coin short of the 120 that the first fall is worth, so nobody falls and the coins are
    // kept.
    field->addPlayonCoins(119, 0);
    EXPECT_EQ(fieldsOf(field), R"({"0":9,"1":9,"2":[90],"3":119,"4":119})");
}

TEST_F(DungeonQuestTest, KeepsItsKeys) {
    expectKeeps(quest(), R"({"0":true, "1":1, "2":<"0":60, "1":5.5, "2":true, "3":true, "4":3,
        "5":<"0":6, "1":7, "2":[40, 20, 10, 10, 5, 5, 3], "3":900, "4":800, "5":2, "6":1, "7":1.5>,
        "6":true, "7":[{"0":2, "1":3}], "8":0, "9":[{"0":0, "1":1}]>, "3":6.5, "4":7.5, "5":8.5, "6":9.5, "7":2, "8":4})");
    expectKeeps(quest(), R"({"2":<"4":3>})");
    EXPECT_EQ(round()->getCurrentTotalPlayers(), 100);
}

}

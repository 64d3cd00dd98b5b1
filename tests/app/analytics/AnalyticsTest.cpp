/*
 * Checks the text in which each analytics record reaches the Java layer. A test fills an event
 * object, hands it to TAManager and compares the lines from said("analytics") as a whole, so the
 * order and number of the fields are part of the check. A new or moved field therefore needs its
 * expected line changed together with the Java side. The last test makes sure that null records
 * and empty values send nothing.
 */
#include "app/analytics/TAManager.h"
#include "app/analytics/events/TAEventCoins.h"
#include "app/analytics/events/TAEventCollectUpgrade.h"
#include "app/analytics/events/TAEventDungeon.h"
#include "app/analytics/events/TAEventLevel.h"
#include "app/analytics/events/TAEventMergeBuild.h"
#include "app/analytics/events/TAEventMergeUnlock.h"
#include "app/analytics/events/TAEventMoney.h"
#include "app/analytics/events/TAEventRace.h"
#include "app/analytics/events/TAEventRoom.h"
#include "app/analytics/events/TAEventVideoAd.h"
#include "puzzle/model/play/Level.h"
#include "tests/support/phone/ServiceTest.h"

namespace {

using AnalyticsTest = ServiceTest;

// No two fields hold the same number, so that a swap shows.
TAEventLevel* attemptAt(TALevelType type) {
    TAEventLevel* attempt = TAEventLevel::create(type, 123);
    attempt->setBoosterVideo(PropID{50});
    attempt->setUseBooster1(TALevelBoosterUse::Free);
    attempt->setUseBooster2(TALevelBoosterUse::FromStock);
    // Eight rounds leave 5, 6 and 7 uses of the props and 8 play-ons. The ten displays below pass
    // true nine times and are reported as "10 9", and the coins add up to 900 + 1200 = 2100.
    for (int i = 0; i < 8; ++i) {
        if (i < 5) attempt->useProp1();
        if (i < 6) attempt->useProp2();
        if (i < 7) attempt->useProp3();
        attempt->playOn();
    }
    attempt->playOnFree(TALevelPlayOnFree::Video);
    for (int i = 0; i < 10; ++i) attempt->playOnDisplay(i > 0);
    attempt->addUsedCoins(900);
    attempt->addUsedCoins(1200);
    attempt->setEndStatus(TALevelEndStatus::NoMoveFound);
    attempt->setStreakWinType(StreakWinType{11});
    attempt->setStreakWinStage(12);
    attempt->setShuffle(13);
    attempt->setTCJoinNum(14);
    attempt->setTCRound(15);
    return attempt;
}

}

TEST_F(AnalyticsTest, ReportsBothKindsOfLevel) {
    TAManager::levelEnd(attemptAt(TALevelType::OneShot), 777, 124);
    // The same attempt gives a different line here: the join number 14 and the round 15 lead,
    // while the shuffle 13 and the final 124 are left out.
    TAManager::levelEnd(attemptAt(TALevelType::TreasureChallenge), 777, 124);
    EXPECT_EQ(said("analytics"), (Texts{"levelEnd 100 123 50 3 1 0 5 6 7 8 2 10 9 2100 4 11 12 13 -1 777 124",
                                        "tcLevelEnd 14 15 123 50 3 1 0 5 6 7 8 2 10 9 2100 4 11 12 777"}));
    EXPECT_EQ(TAEventLevel::getLevelType(nullptr), TALevelType::None);
    EXPECT_EQ(TAEventLevel::getLevelType(Level::create(1, LevelScene::Main)), TALevelType::Main);
    EXPECT_EQ(TAEventLevel::getLevelType(Level::create(1, LevelScene::TreasureChallenge)),
              TALevelType::TreasureChallenge);
}

TEST_F(AnalyticsTest, SendsEachRecordInTheOrderThatTheJavaLayerTakes) {
    // Spending and earning share one record. The flag tells them apart, and the reason that does
    // not apply is sent as 0.
    TAManager::coinsChanged(TAEventCoins::create(TACoinConsume::HammerCross, 900));
    TAManager::coinsChanged(TAEventCoins::create(TACoinBonus::DungeonQuest, 50));
    TAManager::mergeMoneyChanged(TAEventMoney::create(TAMoneyConsume::MergeAirship, 40));
    TAManager::mergeMoneyChanged(TAEventMoney::create(TAMoneyBonus::Task, 20));

    TAEventVideoAd video(TAVideoAdScene::MergeBalloon, 3);
    video.setLevelScene(LevelScene::TreasureChallenge);
    TAManager::videoAdCompleted(&video);

    TAEventCollectUpgrade collect(ElementCollectType{2});
    collect.setJoinNum(3);
    collect.setLevelNum(4);
    collect.setStage(5);
    TAManager::collectUpgraded(&collect);

    TAEventRace race;
    // Sent before any setter is called, so this line shows the defaults. The same object is then
    // filled and reused for the end of the race.
    TAManager::raceBegin(&race);
    race.setRaceType(RaceChallengeType{2});
    race.setRaceStatus(TARaceStatus::Finished);
    race.setRoundID(3);
    race.setRanking(5);
    TAManager::raceEnd(&race);

    TAEventRoom room;
    room.setBuildingType(StoryBuildingType{2});
    room.setBuildingID(101);
    room.setRoomID(3);
    TAManager::roomCompleted(&room);

    TAEventDungeon dungeon;
    dungeon.setUserLevel(60);
    dungeon.setBonusCoins(1000);
    dungeon.setUsedCoins(900);
    // 4.5 has an exact binary form, so its text carries no rounding.
    dungeon.setPayMoney(4.5f);
    TAManager::dungeonEnd(&dungeon);

    // Without an object to describe, the three leading fields become 0, but the record is still
    // sent with its number.
    TAManager::mergeBuild(TAEventMergeBuild::create(nullptr, 30));
    TAManager::mergeAreaUnlock(TAEventMergeUnlock::create(nullptr, 31));
    TAManager::abTestStart(ABTestTag{37});
    TAManager::abTestLevel(ABTestLevel{2});
    TAManager::abTestEvent(ABTestTag{29});

    EXPECT_EQ(
        said("analytics"),
        (Texts{"coinsChanged true 23 0 900", "coinsChanged false 0 22 50", "moneyChanged true 3 0 40",
               "moneyChanged false 0 7 20", "videoAdCompleted 22 3 2", "collectUpgraded 2 3 4 5", "raceBegin 0 1 1",
               "raceEnd 2 4 3 5", "roomCompleted 2 101 3", "dungeonEnd 3 60 1000 900 4.5", "mergeBuild 0 0 0 30",
               "mergeAreaUnlock 0 0 0 31", "abTestStart 37", "abTestLevel 2", "abTestEvent 29"}));
}

TEST_F(AnalyticsTest, SendsNothingAboutNothing) {
    TAManager::levelEnd(nullptr, 1, 1);
    TAManager::raceEnd(nullptr);
    TAManager::pay(nullptr);
    // The tag 0 and the level -1 count as no value, just like the null records and the empty
    // property names.
    TAManager::abTestStart(ABTestTag{0});
    TAManager::abTestLevel(ABTestLevel{-1});
    TAManager::setUserPropertyInt("", 1);
    TAManager::setUserPropertyOnceInt("", 1);
    EXPECT_EQ(said("analytics"), Texts());
}

/*
 * Gathers what happens during one attempt at a level and hands it out as tuples. The constructor
 * fixes the kind and number of the level. Everything else starts at its default and changes
 * through setters, which overwrite, and through the counting methods, which add up. The two public
 * tuples share attempt() and differ in what they put around it.
 */
#pragma once

#include "engine/base/Ref.h"

#include <tuple>

class Level;
enum class ABTestLevel;
enum class PropID;
enum class StreakWinType;

enum class TALevelType { None = 0, Main = 1, TreasureChallenge = 2, OneShot = 100 };
enum class TALevelBoosterUse { NotChosen = 0, FromStock, Unlimited, Free };
enum class TALevelPlayOnFree { None = 0, Video = 2 };
enum class TALevelEndStatus { None = 0, Won, GaveUp, Quit, NoMoveFound };

// One attempt at a level. The play keeps it and fills it in from its start to its end.
class TAEventLevel : public Ref {
public:
    static TAEventLevel* create(TALevelType type, int levelID) { return makeValue<TAEventLevel>(type, levelID); }
    TAEventLevel(TALevelType type, int levelID) : levelType(type), levelID(levelID) {}

    // Works on a Level before there is an event; the overload without arguments returns what the
    // constructor was given.
    static TALevelType getLevelType(Level* level);
    TALevelType getLevelType() const { return levelType; }
    int getLevelID() const { return levelID; }

    void setBoosterVideo(PropID booster) { boosterVideo = booster; }
    void setUseBooster1(TALevelBoosterUse use) { useBooster1 = use; }
    void setUseBooster2(TALevelBoosterUse use) { useBooster2 = use; }
    void setUseBooster3(TALevelBoosterUse use) { useBooster3 = use; }
    void setTCJoinNum(int number) { tcJoinNum = number; }
    void setTCRound(int round) { tcRound = round; }
    void setStreakWinType(StreakWinType type) { streakWinType = type; }
    void setStreakWinStage(int stage) { streakWinStage = stage; }
    void setABTestLevel(ABTestLevel plan) { abTestLevel = plan; }

    void useProp1() { ++prop1Uses; }
    void useProp2() { ++prop2Uses; }
    void useProp3() { ++prop3Uses; }
    void playOn() { ++playOnNum; }
    // Keeps the latest kind and leaves playOnNum alone, which playOn() counts.
    void playOnFree(TALevelPlayOnFree kind) { freePlayOn = kind; }
    // A free offer raises both counters, so the free ones are part of the total: two paid offers
    // and one free one give 3 and 1.
    void playOnDisplay(bool free) {
        ++playOnDisplays;
        if (free) ++freePlayOnDisplays;
    }
    int getUsedCoins() const { return usedCoins; }
    void addUsedCoins(int coins) { usedCoins += coins; }

    void setShuffle(int count) { shuffle = count; }
    void setEndStatus(TALevelEndStatus status) { endStatus = status; }

    // Those that both kinds of level report.
    auto attempt() const {
        // The values carry no names, so whoever reads the tuple tells them apart by position, and
        // a change of order must be made there too. They are copies: later changes to the event
        // don't reach a tuple already taken.
        return std::tuple(levelID, boosterVideo, useBooster1, useBooster2, useBooster3, prop1Uses, prop2Uses, prop3Uses,
                          playOnNum, freePlayOn, playOnDisplays, freePlayOnDisplays, usedCoins, endStatus,
                          streakWinType, streakWinStage);
    }
    auto fields() const { return std::tuple_cat(std::tuple(levelType), attempt(), std::tuple(shuffle, abTestLevel)); }
    // Leaves out the type, the shuffle count and the test plan, so levelID comes third here and
    // second in fields().
    auto treasureChallengeFields() const { return std::tuple_cat(std::tuple(tcJoinNum, tcRound), attempt()); }

private:
    TALevelType levelType;
    int levelID;
    // The booster that a video gave before the level.
    PropID boosterVideo{};
    TALevelBoosterUse useBooster1{};
    TALevelBoosterUse useBooster2{};
    TALevelBoosterUse useBooster3{};
    int prop1Uses = 0;
    int prop2Uses = 0;
    int prop3Uses = 0;
    int playOnNum = 0;
    TALevelPlayOnFree freePlayOn{};
    int playOnDisplays = 0;
    int freePlayOnDisplays = 0;
    int usedCoins = 0;
    TALevelEndStatus endStatus{};
    int tcJoinNum = 0;
    int tcRound = 0;
    StreakWinType streakWinType{};
    int streakWinStage = 0;
    int shuffle = 0;
    // Outside the test.
    ABTestLevel abTestLevel{-1};
};

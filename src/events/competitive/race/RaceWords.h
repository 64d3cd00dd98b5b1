#pragma once

#include "data/DataManager.h"
#include "data/events/race/RaceChallenge.h"
#include "data/player/UserData.h"
#include "ui/words/Texts.h"

// What the screens of the races share.

inline RaceChallenge* raceChallenge() { return DataManager::currentUser()->getRaceChallenge(); }
// Joins the next round and saves it. False when there is none to join.
inline bool joinNextRace() {
    raceChallenge()->joinNextRace();
    const bool joined = raceChallenge()->isInRaceRound();
    if (joined) raceChallenge()->save();
    return joined;
}
inline bool isBoatRace() { return raceChallenge()->getRaceChallengeType() == RaceChallengeType::Boat; }

// The rounds after the second share a title.
inline std::string raceTitleKey(RaceChallengeType type, int roundID) {
    return (type == RaceChallengeType::Boat ? "RaceChallenge.Title.BoatRace" : "RaceChallenge.Title.KnightRace") +
           std::to_string(roundID == 1 || roundID == 2 ? roundID : 3);
}

// The skin of the box of a winning place.
inline std::string raceBoxSkin(int place) { return "Box" + std::to_string(place == 1 || place == 2 ? place : 3); }

inline constexpr TextStyle kRaceTitle{
    .gradient = {{255, 250, 123}, {255, 198, 0}}, .outline = {{174, 1, 70}, 5}, .shadow = {{174, 1, 70}, {4, -4}}};

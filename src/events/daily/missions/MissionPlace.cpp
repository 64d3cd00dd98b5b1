/*
 * Maps a mission to the place where it can be worked on, asking the present state for the wheel
 * and the races; missions without a case lead nowhere.
 */
#include "events/daily/missions/MissionPlace.h"

#include "data/DataManager.h"
#include "data/events/race/RaceChallenge.h"
#include "data/player/UserData.h"
#include "events/daily/buttons/MainSpinItem.h"

MissionPlace placeOfMission(MissionID mission) {
    switch (mission) {
    case MissionID::WinLevels:
    case MissionID::WinMoreLevels:
    case MissionID::UseHammer:
    case MissionID::PlayOn:
    case MissionID::CompleteCollectStage:
        return MissionPlace::Level;
    case MissionID::BuildSlot:
        return MissionPlace::Room;
    case MissionID::SpinWheel:
        return MainSpinItem::isAvailable() ? MissionPlace::LuckySpin : MissionPlace::Nowhere;
    case MissionID::WatchCoinVideo:
        return MissionPlace::CoinStore;
    case MissionID::WinBoatRace:
    case MissionID::WinKnightRace: {
        RaceChallenge* race = DataManager::currentUser()->getRaceChallenge();
        // Only an open race with no round under way leads to the race itself. A closed race, or a
        // round in progress, leads to a level.
        return race->isOpen() && !race->isInRaceRound() ? MissionPlace::Race : MissionPlace::Level;
    }
    default:
        return MissionPlace::Nowhere;
    }
}

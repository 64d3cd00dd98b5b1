/*
 * Treats the treasure room as one scene, whichever way the player entered.
 */
#include "ui/home/HomeScreen.h"

bool HomeScreen::isInTreasureChallengeScene() const {
    const MainSceneType type = getSceneType();
    return type == MainSceneType::TreasureRoomFromRooms || type == MainSceneType::TreasureRoomFromMap;
}

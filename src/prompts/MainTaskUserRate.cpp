/*
 * Decides whether coming back to the home screen should lead to a rating question, and shows it.
 * Both static checks first look at the way the player has come; the full check adds the rating
 * history and the configured rooms or levels. run() goes through the full checks again by way of
 * isEmpty(), asks at most once, and calls complete() whether or not it has asked.
 */
#include "prompts/MainTaskUserRate.h"

#include "BuildSettings.h"
#include "app/analytics/FirebaseConfig.h"
#include "data/DataManager.h"
#include "data/app/AppInfo.h"
#include "data/player/UserData.h"
#include "framework/presentation/services/QNInAppReview.h"
#include "prompts/RateAlert.h"
#include "rooms/model/RoomData.h"
#include "ui/home/HomeScreen.h"

using namespace quarn2d;

namespace {

constexpr int kMostReviews = 3;

AppInfo* app() { return DataManager::sharedAppInfo(); }

bool storeCanAsk() { return kRateInAppReviewEnabled && QNInAppReview::isSupportInAppReview(); }

// The lower bound keeps an unlocked level of 0 from matching a configured level that is still 0.
// The match is exact: with levels 20 and 40, a player at 21 is not asked.
bool hasReachedRatingLevel() {
    int first = 0;
    int second = 0;
    FirebaseConfig::getUserRateLevel(first, second);
    const int unlocked = DataManager::currentUser()->getUnlockedLevelID();
    return unlocked >= 1 && (unlocked == first || unlocked == second);
}

// The room that has sent the player here has compared them with its own numbers.
bool hasRatingRoom() {
    int buildingID = 0;
    int roomID = 0;
    FirebaseConfig::getUserRateRoom(buildingID, roomID);
    return buildingID >= 1 && roomID >= 1;
}

}

bool MainTaskUserRate::checkTaskEnable(HomeScreen* layer) {
    return isRateEnableFromRoomComplete(layer, false) || isRateEnableFromLevelComplete(layer, false);
}

bool MainTaskUserRate::isRateEnableFromRoomComplete(HomeScreen* layer, bool full) {
    if (!layer || !layer->isInMainRoomScene() || layer->getSourceFrom() != MainSource::NewRoomWithRating) return false;
    if (!full) return true;
    RoomData* room = layer->getRoomData();
    if (!room) return false;
    // Without the store's own question, AppInfo alone decides by the room; the conditions below
    // are for the store's way.
    if (!storeCanAsk()) return app()->canDisplayRate(room);
    return !app()->isInAppRated() && !app()->isRated() && room->getBuildingType() == StoryBuildingType::Main &&
           !app()->isANRUser() && hasRatingRoom();
}

bool MainTaskUserRate::isRateEnableFromLevelComplete(HomeScreen* layer, bool full) {
    if (!layer || !(layer->isInMainRoomScene() || layer->isInGardenScene())) return false;
    if (layer->getSourceFrom() != MainSource::LevelWon) return false;
    // A count of 2 still passes, 3 does not.
    return !full || (app()->getInAppRatedNum() < kMostReviews && !app()->isANRUser() && hasReachedRatingLevel());
}

bool MainTaskUserRate::isEmpty() const {
    return !isRateEnableFromRoomComplete(mainLayer, true) && !isRateEnableFromLevelComplete(mainLayer, true);
}

void MainTaskUserRate::run() {
    if (!isEmpty()) ask();
    complete();
}

void MainTaskUserRate::ask() {
    if (storeCanAsk()) {
        // A try that fails is not recorded as shown, and the dialog does not take its place.
        if (QNInAppReview::tryToShow(nullptr)) app()->didShowInAppRated();
        return;
    }
    // Only the questions after rooms are counted.
    if (isRateEnableFromRoomComplete(mainLayer, false)) app()->didShowRateAlert(mainLayer->getRoomData());
    mainLayer->present(RateAlert::create(RateAlert::RateType::HavingFun));
}

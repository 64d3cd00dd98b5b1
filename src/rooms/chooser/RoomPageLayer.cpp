/*
 * Lays out the rooms of one building as pages with one card each, followed where due by the
 * treasure room and the promise of more. The index of a card in cards is its page number, and the
 * searches and the loading rely on this. Pictures are first shown when the layer enters the scene.
 * From then on each movement of the container loads the cards near the view and unloads the rest.
 */
#include "rooms/chooser/RoomPageLayer.h"

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "rooms/chooser/RoomCard.h"
#include "rooms/chooser/TreasureRoomCard.h"
#include "rooms/model/RoomData.h"
#include "rooms/model/StoryBuilding.h"
#include "rooms/model/StoryData.h"
#include "ui/util/DeviceUtil.h"
#include "ui/words/Placing.h"

namespace {

constexpr Size kPage(1977, 1177);
constexpr float kListWidth = 362;
// The cards up to so many pages from the view keep their pictures.
constexpr int kKeptPages = 2;

StoryData* story() { return DataManager::currentUser()->getStoryData(); }

// False as well when the story has no buildings of this type.
bool isLastOfItsKind(const BuildingData* building) {
    const StoryBuilding* kind = story()->getStoryBuilding(building->getType());
    return kind && kind->getStoryBuildingCfg()->isLastBuildingID(building->getID());
}

// It takes more than the rooms of this building: it must be the current main building, and the
// latest unlocked main room must be complete.
bool hasFurnishedAll(BuildingData* building) {
    const RoomData* latest = story()->getUnlockedRoomData(StoryBuildingType::Main);
    return story()->isCurrentUnlockedBuilding(StoryBuildingType::Main, building->getID()) && latest &&
           latest->isComplete() && building->isAllRoomComplete();
}

}

RoomPageLayer::RoomPageLayer() = default;
RoomPageLayer::~RoomPageLayer() = default;

bool RoomPageLayer::init(BuildingData* building, const RoomCardBase::Callback& pressed) {
    // Stored first because isSnow reads it.
    buildingData = building;
    const bool isLast = isLastOfItsKind(building);
    const bool hasTreasureRoom = isLast && !isSnow();
    // The last snow building always promises more, the last main one only when it is fully
    // furnished.
    const bool promisesMore = isLast && (isSnow() || hasFurnishedAll(building));

    const float scale = DeviceUtil::getAlertScaleForPad();
    const Size page = fitted(kPage) * scale;
    float width = fitted(layoutWindow().width);
    // The other types leave room for the list of buildings and the safe edge at the left, while
    // snow takes the whole width.
    if (!isSnow()) width -= fitted(kListWidth) * scale + quarn2d::QNResolutionManager::getSafeLeftEdge();
    // The two flags count as 0 or 1: five rooms with both extras make 7 pages. The number has to
    // match the cards added below.
    const int pages = building->getTotalRoomCount() + hasTreasureRoom + promisesMore;
    if (!QNScrollPageLayer::init({width, page.height}, page, pages)) return false;
    setDirection(Direction::Horizontal);

    BuildingCfg* cfg = building->getBuildingCfg();
    for (int roomID : cfg->getAllRoomID())
        addCard(RoomCard::create(building->getType(), building->getID(), cfg->getRoomCfg(roomID, false), pressed));
    if (hasTreasureRoom) addCard(TreasureRoomCard::create(pressed));
    // Building 0 without a configuration is what makes RoomCard choose its coming-soon kind.
    if (promisesMore) addCard(RoomCard::create(building->getType(), 0, nullptr, pressed));
    scrollToFirstPage();
    return true;
}

bool RoomPageLayer::isSnow() const { return buildingData->getType() == StoryBuildingType::Snow; }

void RoomPageLayer::addCard(RoomCardBase* card) {
    const float scale = DeviceUtil::getAlertScaleForPad();
    const float width = card->getContentSize().width;
    // The card's middle, measured from the left edge of its page. At a scale of 1 and without
    // fitting, a card 1900 wide stands at 1058.8 for snow and at 1900 + 18 - 988.5 = 929.5
    // otherwise.
    const float inPage =
        isSnow() ? scale * (width * 0.55f + fitted(13.8f)) : scale * (width + fitted(18)) - pageSize.width / 2;
    card->setAnchorPoint(At::Middle);
    card->setScale(scale);
    // The number of cards so far is the page of this one, so it may join the list only afterwards.
    card->setPosition(pageSize.width * static_cast<float>(cards.size()) + inPage, boundSize.height / 2);
    addChild(card);
    cards.append(card);
}

// Opens on the current room if it is in this building. A building that the player has already
// passed opens on its last room, page 5 of six rooms, and not on the extra cards behind it. Any
// other building stays on its first page.
void RoomPageLayer::scrollToFirstPage() {
    const RoomData* room = story()->getCurrentRoomData();
    if (room && room->getBuildingType() == buildingData->getType() && room->getBuildingID() == buildingData->getID()) {
        if (const int page = buildingData->getIndexOfRoomID(room->getID()); page >= 0) scrollToPage(page, false);
    } else if (story()->isBeforeUnlockeBuilding(buildingData->getType(), buildingData->getID())) {
        scrollToPage(buildingData->getTotalRoomCount() - 1, false);
    }
}

// Null beyond either end, so callers may ask for the neighbours of the first and the last page.
RoomCardBase* RoomPageLayer::getCard(int page) const {
    return page >= 0 && page < std::ssize(cards) ? cards[page] : nullptr;
}

int RoomPageLayer::findPage(const std::function<bool(const RoomCardBase*)>& matches) const {
    for (int page = 0; page < std::ssize(cards); ++page) {
        if (matches(cards[page])) return page;
    }
    return -1;
}

int RoomPageLayer::getPageOfCard(const RoomCardBase* card) const {
    return findPage([card](const RoomCardBase* other) { return other == card; });
}

// The cast passes over the treasure room. A coming-soon card has room ID 0 and would be found
// under that number.
int RoomPageLayer::getPageOfRoom(int roomID) const {
    return findPage([roomID](const RoomCardBase* card) {
        const auto* room = dynamic_cast<const RoomCard*>(card);
        return room && room->getRoomID() == roomID;
    });
}

int RoomPageLayer::getPageOfTreasureRoom() const {
    return findPage([](const RoomCardBase* card) { return dynamic_cast<const TreasureRoomCard*>(card) != nullptr; });
}

void RoomPageLayer::onEnter() {
    QNScrollPageLayer::onEnter();
    displayInitCards();
}

// Shows the current page and its neighbours at once rather than decoding them beside the game, so
// none of them is blank when the layer appears.
void RoomPageLayer::displayInitCards() {
    for (int page = getCurrentPage() - 1; page <= getCurrentPage() + 1; ++page) {
        if (RoomCardBase* card = getCard(page)) card->display();
    }
}

void RoomPageLayer::unloadAllCards() {
    // For a room's card this also ends the polling of its pack.
    for (RoomCardBase* card : cards) card->unload();
}

// Also without anybody who listens: the cards that pass by on a long way need their pictures.
void RoomPageLayer::startCheckingScroll() {
    // The exchange returns the old value, so the check is scheduled only the first time.
    if (!std::exchange(scrollCheckScheduled, true)) schedule(&QNScrollPageLayer::checkingScroll);
}

void RoomPageLayer::containerDidScroll() { checkDisplayPages(pageForPosition(containerNode->getPosition())); }

void RoomPageLayer::checkDisplayPages(int page) {
    // The jump to the first page in init happens before the layer is running and must not load
    // pictures yet.
    if (!isRunning()) return;
    for (int other = 0; other < std::ssize(cards); ++other) {
        // With page 4 in view, pages 2 to 6 are kept and the others dropped. This runs at every
        // scroll step, but a picture that is shown or awaited is not loaded twice.
        if (std::abs(other - page) <= kKeptPages) {
            cards[other]->displayAsync();
        } else {
            cards[other]->unload();
        }
    }
}

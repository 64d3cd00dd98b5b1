/*
 * Settles in init what kind of card this is and builds the parts for that kind on top of the
 * common frame. The kind is not worked out again afterwards, so a card has to be made anew to show
 * a room's later progress. Displaying the card also starts the watch over its asset pack, and
 * unloading ends that watch while the card itself stays.
 */
#include "rooms/chooser/RoomCard.h"

#include "app/assets/QNAssetInfo.h"
#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/progress/SnowItemData.h"
#include "engine/render/ClippingNode.h"
#include "engine/render/ColorLayer.h"
#include "merge/model/MergeCastleData.h"
#include "merge/model/MergeData.h"
#include "rooms/StoryText.h"
#include "rooms/chooser/RoomPictures.h"
#include "rooms/model/RoomData.h"
#include "rooms/model/StoryData.h"
#include "rooms/view/RoomSkeletons.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

namespace {

constexpr Placing kOnCard{.from = At::BottomLeft, .z = 1};
constexpr TextStyle kComingSoon{.size = 114, .outline = {{12, 138, 227}, 5}, .shadow = {{9, 112, 192}, {4, -4}}};
constexpr DigitStyle kProgress{"RoomSelectAlert/ProgressNum/", -1};
constexpr TextStyle kCompleted = edged(Fit(80, (Cjk | Vi)(76)), {195, 85, 12}, 4, {3, -3});
constexpr Fit kCompletedY(78, (Vi | Zht | Ja)(73));
constexpr Vec2 kCheckMarkAt(142, 65);
constexpr float kCheckMarkGap = 50;

constexpr UISpineAnimationID kLockIdle{27};
constexpr TextStyle kUnlockLevel{.size = Fit(65, Th(72)), .outline = {{65, 65, 65}, 7}};
constexpr Spot kUnlockLevelAt{0, Fit(4, (Zht | Ja | Vi)(1))};
constexpr Color4 kMaskColor(0, 0, 0, 76);
constexpr float kMaskOverhang = 160;
constexpr int kMaskZOrder = 10;

// A type other than main and snow counts as closed, which locks its rooms.
bool isOpen(StoryBuildingType type) {
    UserData* user = DataManager::currentUser();
    if (type == StoryBuildingType::Main) return user->getMergeData()->getCastleData()->isOpen();
    return type == StoryBuildingType::Snow && user->getSnowItemData()->isOpen();
}

}

RoomCard::RoomCard() = default;
RoomCard::~RoomCard() = default;

// The three fields are stored first because findCardType reads them. The base has to be ready
// before the parts are added, since they need its menu and its size.
bool RoomCard::init(StoryBuildingType type, int building, RoomCfg* cfg, const Callback& pressed) {
    buildingType = type;
    buildingID = building;
    roomCfg = cfg;
    if (!RoomCardBase::init(pressed)) return false;
    cardType = findCardType();
    switch (cardType) {
    case CardType::ComingSoon:
        initComingSoon();
        break;
    case CardType::Complete:
        initRoomComplete();
        break;
    case CardType::InProgress:
        initRoomProgress();
        break;
    case CardType::Locked:
        initRoomLock();
        break;
    }
    return true;
}

int RoomCard::getRoomID() const { return roomCfg ? roomCfg->getID() : 0; }

// The order of the tests matters. A card with neither building nor room is sorted out before the
// story is asked about it. The current room is complete or in progress by its own data, and
// missing data counts as in progress. Of the other rooms, those before the current one are
// complete and those after it are locked.
RoomCard::CardType RoomCard::findCardType() const {
    if (buildingID == 0 && getRoomID() == 0) return CardType::ComingSoon;
    if (!isOpen(buildingType)) return CardType::Locked;
    const StoryData* story = DataManager::currentUser()->getStoryData();
    if (story->isCurrentUnlockedRoom(buildingType, buildingID, getRoomID())) {
        const RoomData* room = story->getRoomData(buildingType, buildingID, getRoomID());
        return room && room->isComplete() ? CardType::Complete : CardType::InProgress;
    }
    return story->isBeforeUnlockedRoom(buildingType, buildingID, getRoomID()) ? CardType::Complete : CardType::Locked;
}

void RoomCard::initComingSoon() {
    addWholeCardItem();
    put(this, literal(uiText("Common.ComingSoon") + "!", kComingSoon), {890, 890}, kOnCard);
}

void RoomCard::initRoomComplete() {
    addTitle(roomName(buildingID, getRoomID()));
    Sprite* badge = put(this, frame("RoomSelectAlert/AllrightBG.png"), {45, 150},
                        {.from = At::BottomLeft, .anchor = At::Left, .z = 1});
    Sprite* mark = put(badge, frame("RoomSelectAlert/Allright.png"), kCheckMarkAt, {.from = At::BottomLeft});
    // The caption starts to the right of the mark: with a mark 80 wide that is 142 + 40 + 50 =
    // 232.
    put(badge, text("Common.Completed", kCompleted),
        {kCheckMarkAt.x + layoutWidth(mark) / 2 + kCheckMarkGap, kCompletedY},
        {.from = At::BottomLeft, .anchor = At::Left});
    // The pack has not been looked at yet. The unknown status shares its look with the ready one,
    // so the button can be used at once.
    updateButton();
}

void RoomCard::initRoomProgress() {
    const RoomData* room = DataManager::currentUser()->getRoomData(buildingType, buildingID, getRoomID());
    if (!room) return;
    addTitle(roomName(buildingID, getRoomID()));
    updateButton();
    Sprite* badge = put(this, frame("RoomSelectAlert/ProgressBG.png"), {151, 974}, kOnCard);
    put(badge, frame("RoomSelectAlert/ProgressIcon.png"), {0, 185}, {.from = At::Bottom});
    put(badge, digits(room->getCompletePrecentString(), kProgress), {0, 102}, {.from = At::Bottom});
}

void RoomCard::initRoomLock() {
    addLockMask();
    // A locked card has no button, but a tap on it still reaches the call-back, which can tell the
    // player why.
    addWholeCardItem();
    addTitle(roomName(buildingID, getRoomID()));
    putLooping(this, RoomSkeletons::BuildUnlockAni, kLockIdle, {0, 480}, {.from = At::Bottom, .z = 1});
    if (const int level = getDisplayUnlockLevel(); level > 0) {
        Sprite* badge = put(this, frame("RoomSelectAlert/UnlockBG.png"), {0, 315}, {.from = At::Bottom, .z = 1});
        put(badge, text("Common.Level2", level, kUnlockLevel), kUnlockLevelAt);
    }
}

// The background picture serves as the stencil, and only where its alpha is above one half does
// the shade show, so the shade keeps to the outline of the card. The shade reaches 160 past the
// card at both ends: for a height of 1000 it runs from -160 to 1160, before fitting. Its order of
// 10 puts it over the title and the lock, which have 1.
void RoomCard::addLockMask() {
    Sprite* shape = picture(kBackground);
    shape->setAnchorPoint(At::BottomLeft);
    ClippingNode* mask = ClippingNode::create(shape);
    mask->setOpacityCascading(true);
    mask->setAlphaThreshold(0.5f);
    const Size size(getContentSize().width, getContentSize().height + fitted(2 * kMaskOverhang));
    ColorLayer* shade = ColorLayer::create(kMaskColor, size);
    shade->setPosition(fitted(0, -kMaskOverhang));
    mask->addChild(shade);
    addChild(mask, kMaskZOrder);
    lockMask = mask;
}

void RoomCard::setMaskVisible(bool visible) {
    // Cards of the other kinds have no mask, and the call does nothing for them.
    if (lockMask) lockMask->setVisible(visible);
}

// The first snow room waits for the level that opens the snow rooms as a whole, a later one for
// the level in its own configuration. With a level of 30, a player at 25 gets 30 and a player at
// 30 gets 0. A card may thus be locked and still have no level to show.
int RoomCard::getDisplayUnlockLevel() const {
    if (cardType != CardType::Locked || !roomCfg || buildingType != StoryBuildingType::Snow) return 0;
    const UserData* user = DataManager::currentUser();
    const bool isFirst = user->getStoryData()->isFirstSnowRoom(buildingID, getRoomID());
    const int level = isFirst ? user->getSnowItemData()->getUnlockLevel() : roomCfg->getUnlockLevel();
    return user->getUnlockedLevelID() < level ? level : 0;
}

std::string RoomCard::getCardSpriteFile() const {
    if (cardType == CardType::ComingSoon) return buildingType == StoryBuildingType::Snow ? kMoreSnowRooms : kMoreRooms;
    // Only complete and current rooms are shown in colour.
    const RoomLook look = cardType == CardType::Complete     ? RoomLook::Complete
                          : cardType == CardType::InProgress ? RoomLook::Plain
                                                             : RoomLook::Gray;
    return roomPicture(kChooserPictures, buildingID, getRoomID(), look);
}

// The picture goes up first with the tint of the last known status, and the check that follows
// tints it anew if the status has changed.
void RoomCard::display() {
    RoomCardBase::display();
    updateAssetStatus();
}

void RoomCard::displayAsync() {
    RoomCardBase::displayAsync();
    updateAssetStatus();
}

// No status is polled for Unknown, so this stops both timers. assetStatus and assetInfo are kept,
// and the next display goes on from them.
void RoomCard::unload() {
    RoomCardBase::unload();
    pollFor(AssetStatus::Unknown);
}

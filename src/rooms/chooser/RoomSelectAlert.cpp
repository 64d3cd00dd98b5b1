/*
 * Pages through the room cards of one building and enters the room that is tapped.
 * `showCurrentRoomPageLayer` alone decides which page layer is in view: it asks
 * `findChosenBuilding`, which goes by `face` and the list's selection, so both must be settled
 * before the call. Backgrounds, list, page layers and dots are made once, then hidden and shown
 * again. Taps on cards arrive in `roomAction`, which scrolls to a side card or acts on the current
 * one, and `enter` replaces the scene at most once.
 */
#include "rooms/chooser/RoomSelectAlert.h"

#include "app/assets/AssetPackManager.h"
#include "app/assets/QNAssetInfo.h"
#include "data/DataManager.h"
#include "data/events/challenge/TreasureChallenge.h"
#include "data/player/UserData.h"
#include "data/player/progress/SnowItemData.h"
#include "engine/controls/Menu.h"
#include "engine/scene/Director.h"
#include "engine/scene/FadeTransition.h"
#include "home/scene/MainScene.h"
#include "rooms/chooser/BuildingItem.h"
#include "rooms/chooser/MessageNode.h"
#include "rooms/chooser/RoomBuildingLayer.h"
#include "rooms/chooser/RoomCard.h"
#include "rooms/chooser/RoomPageLayer.h"
#include "rooms/chooser/RoomPictures.h"
#include "rooms/model/RoomData.h"
#include "rooms/model/StoryBuilding.h"
#include "rooms/model/StoryData.h"
#include "rooms/view/RoomSkeletons.h"
#include "ui/actions/Entrances.h"
#include "ui/words/Words.h"

namespace {

// The exit is as long as its slowest fixed parts: the backgrounds wait 0.2 s and fade for 0.2 s,
// the list waits 0.15 s and leaves in 0.25 s, which makes 0.4 s for both. Change them together.
constexpr Frame kFrame{
    .scale = DeviceUtil::getAlertScaleForPad, .silent = true, .ownEntrance = {.time = 0.5f}, .ownExit = {.time = 0.4f}};
// The old background lies below the new one, which fades in over it when the face changes. After
// `kMenuZ` the values count on from 10, so the title has 11 and the message 12.
enum ZOrder { kOldBackgroundZ, kBackgroundZ, kListZ, kPagesZ, kDotsZ, kMenuZ = 10, kTitleZ, kMessageZ };

constexpr const char* kCastleBackground = "Alert/RoomSelect/BG.webp";
constexpr const char* kStoryBackground = "Transition/LoadingBG4.webp";
constexpr float kBackgroundFadeTime = 0.2f;

constexpr Button kBack{.frame = "RoomSelectAlert/BackBtn.png"};
constexpr Spot kBackAt{-121, -125};
constexpr Placing kBackCorner{.from = At::TopRight, .safe = true};
// Used both to put the list and to slide it in, so that the slide ends exactly where the list was
// first placed.
constexpr Placing kListEdge{.from = At::Left, .safe = true, .anchor = At::Left, .z = kListZ};
// How far outside their places title, back button and list begin, and end.
constexpr float kWayIn = 150;
constexpr float kWayOut = 250;
constexpr float kListTime = 0.25f;

constexpr float kPagesDrop = 86;
constexpr float kDotStep = 90;
constexpr float kDotY = 63;
constexpr float kCardSwell = 1.05f;
constexpr float kCardStagger = 0.05f;
constexpr float kSceneFadeTime = 0.5f;

StoryData* story() { return DataManager::currentUser()->getStoryData(); }

// The current room comes first. Without one, the open snow story goes before the main one. Later
// code allows for a null result.
RoomData* findOpeningRoom() {
    if (RoomData* current = story()->getCurrentRoomData()) return current;
    const bool hasSnow = DataManager::currentUser()->getSnowItemData()->isOpen();
    return story()->getUnlockedRoomData(hasSnow ? StoryBuildingType::Snow : StoryBuildingType::Main);
}

// Null and every type but snow give the castle face.
RoomSelectTitle::SelectType faceOf(const RoomData* room) {
    const bool isSnow = room && room->getBuildingType() == StoryBuildingType::Snow;
    return isSnow ? RoomSelectTitle::SelectType::Story : RoomSelectTitle::SelectType::Castle;
}

// The node's present position is taken as its place of rest, so it must be laid out and standing
// still. `direction` points to the side it comes from: with {1, 0} the back button starts to the
// right and moves left. It arrives after 0.2 + 0.25 = 0.45 s, within the 0.5 s of the entrance.
void slideIn(Node* node, const Vec2& direction) {
    const Vec2 rest = node->getPosition();
    node->setPosition(rest + direction * fitted(kWayIn));
    node->setOpacity(0);
    node->runAction(sequence({delay(0.2f), spawn({backOut(moveTo(0.25f, rest)), fadeIn(0.25f)})}));
}

// Moves by a distance, not to a point, so it works from wherever the node is. Done after 0.15 +
// 0.2 = 0.35 s.
void slideOut(Node* node, const Vec2& direction) {
    node->runAction(
        sequence({delay(0.15f), spawn({backIn(moveBy(0.2f, direction * fitted(kWayOut))), fadeOut(0.2f)})}));
}

// Only builds the action, so that `playExit` can put a wait before it and
// `dismissCastleBuildingItems` a `hide` after it.
FiniteAction* listLeaving(const Node* chooser) {
    return spawn(
        {sineInOut(moveTo(kListTime, pointIn(chooser, {-kWayOut, 0}, {.from = At::Left}))), fadeOut(kListTime)});
}

// Undoes what `switchFace` did to a background that was sent away: the low z-order and the hiding.
// Its actions must be stopped, or a `hide` still pending after a quick change to and fro would
// take it away again.
void fadeInBackground(Node* background) {
    background->setZOrder(kBackgroundZ);
    background->setVisible(true);
    background->stopAllActions();
    background->setOpacity(0);
    background->runAction(fadeIn(kBackgroundFadeTime));
}

// A pack that waits for confirmation needs the dialog, not another load. The card's status is
// updated either way, because `pressRoom` goes by it at the next tap.
void startDownload(RoomCard* card) {
    quarn2d::QNAssetInfo* pack = card->getAssetInfo();
    if (pack && pack->getStatus() == quarn2d::QNAssetStatus::WaitingForConfirmation) {
        AssetPackManager::tryToShowConfirmationDialog();
    } else {
        AssetPackManager::loadPack(pack, false);
    }
    card->updateAssetStatus();
}

// A level below 1 means there is none to name, so the general hint is given; a level of 12 is put
// into the text for the next phase.
std::string unlockHint(const RoomCard* card) {
    const int level = card->getDisplayUnlockLevel();
    if (level < 1) return uiText("Common.Unlock.Hint");
    return uiText("SnowRoom.Hint.NextPhase", level);
}

}

// The header knows `RoomData` only by name. Here the type is complete, for the `RefPtr` member
// that holds it.
RoomSelectAlert::RoomSelectAlert() = default;
RoomSelectAlert::~RoomSelectAlert() = default;

// The order matters: `openingRoom` gives `face`, and title, background, list and first page layer
// are all built from these two.
bool RoomSelectAlert::init(RoomData* room) {
    if (!initFrame(kFrame)) return false;
    openingRoom = room ? room : findOpeningRoom();
    face = faceOf(openingRoom);
    resources.load({.sheets = {"Alert/RoomSelect/RoomSelectAlert", "Common/TreasureCountdown"},
                    .pictures = {kCastleBackground, RoomCardBase::kBackground, kMoreRooms},
                    .dropOnly = {kStoryBackground},
                    .spines = {RoomSkeletons::BuildUnlockAni}});

    const float scale = alertContainerScale();
    title = put(this, RoomSelectTitle::create(face), {},
                {.from = At::Top, .anchor = At::Top, .z = kTitleZ, .scale = scale});
    // The title has already switched its tabs when this is called, so only background, list and
    // pages have to follow. `showFace` goes the other way and must switch the tabs itself.
    title->selectTypeCallback = [this](Face chosen) {
        if (chosen == face) return;
        switchFace(chosen);
        showCurrentRoomPageLayer();
    };
    loadBackground(face);
    // The list has to be there before the page layer is chosen, since on this face the building is
    // the one selected in it.
    if (face == Face::Castle) loadCastleBuildingItems();
    showCurrentRoomPageLayer();

    backButton = putButton(putMenu(this, kMenuZ), kBack, [this] {
        playButtonSound();
        dismiss();
    });
    backButton->setScale(scale);
    backButton->setPosition(pointIn(this, kBackAt, kBackCorner));
    return true;
}

// Everything already stands in its place after `init`; this sets the starting states and animates
// back to them.
void RoomSelectAlert::playEntrance() {
    fadeInBackground(loadBackground(face));
    slideIn(title, {0, 1});
    slideIn(backButton, {1, 0});
    if (face == Face::Castle) {
        showCastleBuildingItems();
    } else {
        dismissCastleBuildingItems();
    }
    // The cards appear from the current one outwards: it waits 0.1 s, its neighbours 0.15 s, the
    // next ones 0.2 s. Each shrinks back from 1.05 times the scale it had, which therefore is read
    // before it is changed.
    forEachCard([](Node* card, int distance) {
        const float scale = card->getScaleX();
        card->setOpacity(0);
        card->setScale(scale * kCardSwell);
        card->runAction(
            sequence({delay(0.1f + kCardStagger * distance), spawn({fadeIn(0.2f), scaleTo(0.16f, scale)})}));
    });
    for (Sprite* dot : dots) {
        if (dot->isVisible()) fadeInAfter(dot, 0.2f, 0.32f);
    }
}

void RoomSelectAlert::playExit() {
    for (const auto& [of, background] : backgrounds)
        background->runAction(sequence({delay(0.2f), fadeOut(kBackgroundFadeTime)}));
    slideOut(title, {0, 1});
    slideOut(backButton, {1, 0});
    if (buildingList && buildingList->isVisible()) buildingList->runAction(sequence({delay(0.15f), listLeaving(this)}));
    forEachCard([](Node* card, int distance) {
        card->runAction(sequence(
            {delay(kCardStagger * distance), spawn({fadeOut(0.2f), scaleTo(0.16f, card->getScaleX() * kCardSwell)})}));
    });
    for (Sprite* dot : dots) dot->runAction(fadeOut(0.3f));
    if (messageNode) messageNode->runAction(fadeOut(0.3f));
}

// `distance` is counted in pages from the current one: with four cards and page 2 in view the
// visits get 2, 1, 0 and 1.
void RoomSelectAlert::forEachCard(const std::function<void(Node*, int)>& visit) const {
    if (!pageLayer) return;
    int page = 0;
    for (RoomCardBase* card : pageLayer->getCards()) visit(card, std::abs(page++ - pageLayer->getCurrentPage()));
}

// `showFace` may exchange `pageLayer`, so the page is looked up only afterwards. A room without a
// card there gives -1, which `scrollTo` ignores.
void RoomSelectAlert::displayRoom(const RoomData* room) {
    if (!room || isMoving() || room->getBuildingType() == StoryBuildingType::None) return;
    showFace(faceOf(room), room->getBuildingID());
    if (pageLayer) scrollTo(pageLayer->getPageOfRoom(room->getID()));
}

// The treasure room's card follows the last main room, hence the last main building is selected
// first.
void RoomSelectAlert::displayTCRoom() {
    if (isMoving()) return;
    const StoryBuilding* buildings = story()->getStoryBuilding(StoryBuildingType::Main);
    showFace(Face::Castle, buildings ? buildings->getStoryBuildingCfg()->getLastBuildingID() : 0);
    if (pageLayer) scrollTo(pageLayer->getPageOfTreasureRoom());
}

// On the castle face the list exists by now: `init` made it if the chooser opened there, otherwise
// `switchFace` did.
void RoomSelectAlert::showFace(Face wanted, int buildingID) {
    if (wanted != face) {
        switchFace(wanted);
        title->selectType(wanted);
    }
    if (face == Face::Castle) buildingList->selectBuilding(buildingID);
    showCurrentRoomPageLayer();
}

// `exchange` stores the new face and returns the former one: from Castle to Story, `old` is the
// castle background and the next line loads the story's. The old one is not faded but stays
// beneath until the new one covers it after 0.2 s, and is then hidden. The pages are left to the
// caller, who must call `showCurrentRoomPageLayer` next.
void RoomSelectAlert::switchFace(Face other) {
    Node* old = loadBackground(std::exchange(face, other));
    fadeInBackground(loadBackground(face));
    old->setZOrder(kOldBackgroundZ);
    old->stopAllActions();
    old->runAction(sequence({delay(kBackgroundFadeTime), hide()}));
    if (face == Face::Castle) {
        showCastleBuildingItems();
    } else {
        dismissCastleBuildingItems();
    }
}

Node* RoomSelectAlert::loadBackground(Face of) {
    // A reference into the map: `[]` enters a null for a face not seen before, and the assignment
    // below fills that same entry.
    Node*& background = backgrounds[of];
    const char* file = of == Face::Castle ? kCastleBackground : kStoryBackground;
    if (!background) background = put(this, picture(file, kEnlargedFor1080), {}, {.z = kBackgroundZ});
    return background;
}

void RoomSelectAlert::loadCastleBuildingItems() {
    if (buildingList) return;
    buildingList = put(this, RoomBuildingLayer::create(StoryBuildingType::Main), {}, kListEdge);
    buildingList->buildingCallback = [this](BuildingItem* item) { buildingAction(item); };
    // After a start on the snow face no building is selected here.
    if (openingRoom && openingRoom->getBuildingType() == StoryBuildingType::Main)
        buildingList->selectBuilding(openingRoom->getBuildingID());
}

void RoomSelectAlert::showCastleBuildingItems() {
    loadCastleBuildingItems();
    // A slide-out still under way ends in `hide`, which would make the returning list vanish.
    buildingList->stopAllActions();
    buildingList->setOpacity(0);
    buildingList->setPosition(pointIn(this, {-kWayIn, 0}, kListEdge));
    buildingList->setVisible(true);
    buildingList->runAction(spawn({sineInOut(moveTo(kListTime, pointIn(this, {}, kListEdge))), fadeIn(kListTime)}));
}

void RoomSelectAlert::dismissCastleBuildingItems() {
    // The closing `hide` also tells `playExit` that the list is gone and needs no exit.
    if (buildingList && buildingList->isVisible()) buildingList->runAction(sequence({listLeaving(this), hide()}));
}

// The snow face has no list, so its building is the unlocked one. On the castle face the result is
// null if nothing is selected or the selected item has no building yet.
BuildingData* RoomSelectAlert::findChosenBuilding() const {
    constexpr StoryBuildingType kSnow = StoryBuildingType::Snow;
    if (face == Face::Story) return story()->getBuildingData(kSnow, story()->getUnlockedBuildingID(kSnow));
    const BuildingItem* item = buildingList->getSelectedBuildingItem();
    return item ? item->getBuildingData() : nullptr;
}

// May be called after any change of face or selection: without a building, or with the one already
// in view, the present layer stays. A layer that is left gives up its pictures but is kept in the
// map, and gets them back through `displayInitCards` when its building is chosen again.
void RoomSelectAlert::showCurrentRoomPageLayer() {
    BuildingData* building = findChosenBuilding();
    if (!building || (pageLayer && pageLayer->getBuildingData()->isSameBuilding(building))) return;
    if (pageLayer) {
        pageLayer->unloadAllCards();
        pageLayer->setVisible(false);
    }
    RoomPageLayer*& known = pageLayersByBuilding[building->getID()];
    if (known) {
        known->setVisible(true);
        known->displayInitCards();
    } else {
        known = addPageLayer(building);
    }
    pageLayer = known;
    // Call-backs during `addPageLayer` still find the former `pageLayer`, or null, so the dots are
    // brought up to date once the new one is in place.
    updateRoomHint(pageLayer->getCurrentPage());
}

RoomPageLayer* RoomSelectAlert::addPageLayer(BuildingData* building) {
    RoomPageLayer* layer = RoomPageLayer::create(building, [this](RoomCardBase* card) { roomAction(card); });
    layer->willScrollToPageCallback = [this](quarn2d::QNScrollPageLayer*, int page) { updateRoomHint(page); };
    if (openingRoom && openingRoom->getBuildingType() == building->getType() &&
        openingRoom->getBuildingID() == building->getID()) {
        // Without animation, as the layer is only now being made. It opens on the opening room if
        // this is its building.
        if (const int page = layer->getPageOfRoom(openingRoom->getID()); page >= 0) layer->scrollToPage(page, false);
    }
    const float scale = alertContainerScale();
    const bool isBesideList = building->getType() != StoryBuildingType::Snow;
    // Lets the left anchor given to `put` below take effect.
    layer->setAnchorIgnoredForPosition(false);
    // Main buildings start to the right of the list, by its scaled width; the snow building has no
    // list beside it and starts at the edge.
    return put(this, layer, {isBesideList ? RoomBuildingLayer::kWidth * scale : 0, -kPagesDrop * scale * scale},
               {.from = At::Left, .safe = isBesideList, .anchor = At::Left, .z = kPagesZ});
}

// Takes the -1 of a failed look-up as "stay". The callers make sure that there is a `pageLayer`.
void RoomSelectAlert::scrollTo(int page) {
    if (page >= 0) pageLayer->scrollToPage(page, true);
}

RoomCardBase* RoomSelectAlert::getCurrentRoomCard() const { return pageLayer ? pageLayer->getCurrentCard() : nullptr; }

// `page` is passed in because a scroll announces its target before it gets there. Marks that
// page's dot and masks all other room cards.
void RoomSelectAlert::updateRoomHint(int page) {
    if (!pageLayer) return;
    float middle = getContentSize().width / 2;
    if (const RoomCardBase* first = pageLayer->getCard(0)) {
        // The middle of a card whose page is in view: the first card's place, moved on by half of
        // what the view is wider than a page. For a view of 1000 and a page of 600 that adds 200.
        middle = pageLayer->getPosition().x + first->getPosition().x +
                 (pageLayer->getBoundSize().width - pageLayer->getPageSize().width) / 2;
    }
    // All page layers share these dots, and their number only grows: after a building with five
    // pages, one with three leaves the last two hidden.
    const int count = pageLayer->getNumberOfPage();
    while (std::ssize(dots) < count) dots.push_back(put(this, Sprite::create(), {}, {.z = kDotsZ}));
    for (int i = 0; i < std::ssize(dots); ++i) {
        dots[i]->setVisible(i < count);
        dots[i]->setSpriteFrame(i == page ? "RoomSelectAlert/Selected.png" : "RoomSelectAlert/Unselected.png");
        // Centres the row: four dots stand at -135, -45, 45 and 135 from the middle before
        // fitting, a single one at 0.
        dots[i]->setPosition(middle + fitted((i - (count - 1) / 2.0f) * kDotStep), fitted(kDotY));
        // The cast gives null for the treasure room's card, which has no mask.
        if (auto* card = dynamic_cast<RoomCard*>(pageLayer->getCard(i))) card->setMaskVisible(i != page);
    }
}

void RoomSelectAlert::buildingAction(BuildingItem* item) {
    if (!item->getBuildingData()) return showMessage(uiText("Common.ComingSoon.Hint"));
    if (face == Face::Castle) showCurrentRoomPageLayer();
}

// Only the current card is acted on; a tap on another brings it into view first. What is not a
// `RoomCard` is taken for the treasure room.
void RoomSelectAlert::roomAction(RoomCardBase* card) {
    if (!getCurrentRoomCard()) return;
    playButtonSound();
    if (card != getCurrentRoomCard()) {
        scrollTo(pageLayer->getPageOfCard(card));
    } else if (auto* room = dynamic_cast<RoomCard*>(card)) {
        pressRoom(room);
    } else {
        pressTreasureRoom();
    }
}

// Goes from what rules a room out to what lets it in: first the card's type, then its pictures. An
// unknown status is settled by `display` and read again, which is why the status is asked for anew
// at each step. During a download a tap does nothing.
void RoomSelectAlert::pressRoom(RoomCard* card) {
    using Status = RoomCard::AssetStatus;
    if (card->getCardType() == RoomCard::CardType::ComingSoon) return showMessage(uiText("Common.ComingSoon.Hint"));
    if (card->getCardType() == RoomCard::CardType::Locked) return showMessage(unlockHint(card));
    if (card->getAssetStatus() == Status::Unknown) card->display();
    if (card->getAssetStatus() == Status::Downloading) return;
    if (card->getAssetStatus() != Status::Ready) return startDownload(card);

    RoomData* room = story()->getRoomData(card->getBuildingType(), card->getBuildingID(), card->getRoomID());
    if (!room) return;
    // Must come before `enter`, as `MainScene::currentRoom` is not told which room to show.
    DataManager::currentUser()->setCurrentRoomData(room);
    enter([] { return MainScene::currentRoom(MainSource::RoomChange); });
}

// Three cases: open leads into the room, a chance to join gives the hint to play, anything else
// the hint that it is over.
void RoomSelectAlert::pressTreasureRoom() {
    TreasureChallenge* challenge = DataManager::currentUser()->getTreasureChallenge();
    if (challenge->isOpen()) return enter([] { return MainScene::treasureRoom(MainSource::RoomChange, false); });
    showMessage(uiText(challenge->isChanceToJoin() ? "TreasureChallenge.Hint.Play" : "Common.TreasureFinish.Hint"));
}

// The first call finds false and leaves true, so further taps during the fade end here. The scene
// comes as a function so that none is created for them.
void RoomSelectAlert::enter(const std::function<Scene*()>& createScene) {
    if (std::exchange(isEntering, true)) return;
    Director::sharedInstance()->replaceScene(FadeTransition::create(kSceneFadeTime, createScene()));
}

void RoomSelectAlert::showMessage(const std::string& message) {
    if (!messageNode)
        messageNode = put(this, MessageNode::create(), {}, {.z = kMessageZ, .scale = alertContainerScale()});
    messageNode->show(message);
}

/*
 * Draws one card for choosing a building: plate, icon, name, two lights and, if need be, a lock. A
 * null building makes the card that announces more to come, with its own icon and text. All parts
 * are made in init, which must succeed before setSelected can switch the lights.
 */
#include "rooms/chooser/BuildingItem.h"

#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "merge/model/MergeCastleData.h"
#include "merge/model/MergeData.h"
#include "rooms/StoryText.h"
#include "rooms/model/BuildingData.h"
#include "rooms/model/StoryData.h"
#include "ui/words/Words.h"

namespace {

constexpr Placing kLight{.anchor = {0.5f, 0.521f}};
constexpr TextStyle kName{
    .size = Fit(55, (Cjk | Vi)(53)), .color = {187, 96, 52}, .shadow = {{255, 252, 241}, {3, -3}}};
constexpr int kBuildingWithLongName = 2;
constexpr Fit kLongNameSize(kName.size, Pt(50), It(46), Id(48));
constexpr Fit kComingSoonSize(40, (Tr | Es | It)(35), Ru(30), (Pt | Th)(48), Chinese(45), De(43), Ja(36));
constexpr Spot kNameAt{0, Fit(50, (Zht | Ja)(47))};

}

BuildingItem::BuildingItem() = default;
BuildingItem::~BuildingItem() = default;

bool BuildingItem::init(BuildingData* building, const Callback& pressed) {
    if (!MenuItem::init(pressed)) return false;
    buildingData = building;
    Sprite* plate = frame("RoomSelectAlert/IconBG.png");
    setContentSize(plate->getContentSize());
    setOpacityCascading(true);
    // The order of the parts matters, as they overlap: one light goes in before the icon and the
    // name, the other after them, and the lock comes last.
    put(this, plate);
    lightBehind = put(this, frame("RoomSelectAlert/IconBGLight.png"), {}, kLight);
    const std::string icon = building ? "RoomSelectAlert/IconBuilding/" + std::to_string(building->getID()) + ".png"
                                      : "RoomSelectAlert/IconContinue.png";
    put(this, frame(icon), {165, 30}, {.from = At::BottomLeft, .anchor = At::Bottom});
    addName();
    lightInFront = put(this, frame("RoomSelectAlert/IconBGLight2.png"), {}, kLight);
    // Decided once, while the card is built; a building unlocked later does not change a card that
    // already exists.
    if (isLocked()) put(this, frame("RoomSelectAlert/BuildingLock.png"), {0, 12});
    return true;
}

void BuildingItem::addName() {
    Sprite* plate = put(this, frame("RoomSelectAlert/IconTitleBG.png"), {163, 37}, {.from = At::BottomLeft});
    LabelExt* name = nullptr;
    if (buildingData) {
        const int id = buildingData->getID();
        // The building with id 2 gets the smaller sizes of kLongNameSize so that its name fits the
        // plate.
        name = literal(buildingName(id), id == kBuildingWithLongName ? kName.sized(kLongNameSize) : kName);
    } else {
        name = text("Common.ComingSoon", kName.sized(kComingSoonSize));
    }
    put(plate, name, kNameAt, {.from = At::Bottom, .anchor = {0.5f, 0.495f}});
}

// While the castle is closed every card is locked, even the one without a building. Once it is
// open, that card is never locked, and the others follow the player's story data.
bool BuildingItem::isLocked() const {
    UserData* user = DataManager::currentUser();
    if (!user->getMergeData()->getCastleData()->isOpen()) return true;
    return buildingData && !user->getStoryData()->isBuildingUnlocked(buildingData);
}

// Both lights switch together, since they frame the icon from behind and in front. Nothing in init
// sets them, so the state has to be given after it.
void BuildingItem::setSelected(bool value) {
    lightBehind->setVisible(value);
    lightInFront->setVisible(value);
}

#pragma once

#include "rooms/chooser/RoomSelectTitle.h"
#include "ui/dialogs/Dialog.h"

#include <map>

class BuildingData;
class BuildingItem;
class MessageNode;
class RoomBuildingLayer;
class RoomCard;
class RoomCardBase;
class RoomData;
class RoomPageLayer;
class Scene;

// The room chooser, which fills the window. One face shows the snow rooms of the story, the other the main buildings
// with their list. A tap on the card in view enters its room, by a change of scene, or fetches its pictures.
class RoomSelectAlert : public Dialog {
public:
    // Without a room it opens on the player's current one.
    static RoomSelectAlert* create(RoomData* room) { return make<RoomSelectAlert>(room); }
    RoomSelectAlert();
    ~RoomSelectAlert() override;
    using Dialog::init;
    bool init(RoomData* room);

    // Scroll to a card, on whichever face and in whichever building it is. Ignored while the chooser moves.
    void displayRoom(const RoomData* room);
    void displayTCRoom();

    // Null when there is no building to show.
    RoomPageLayer* getCurrentRoomPageLayer() const { return pageLayer; }
    RoomCardBase* getCurrentRoomCard() const;

    void close() override { dismiss(); }
    int alertTag() override { return 1001; }

private:
    using Face = RoomSelectTitle::SelectType;

    void playEntrance() override;
    void playExit() override;
    void forEachCard(const std::function<void(Node* card, int distance)>& visit) const;

    void switchFace(Face other);
    void showFace(Face wanted, int buildingID);
    Node* loadBackground(Face of);
    void loadCastleBuildingItems();
    void showCastleBuildingItems();
    void dismissCastleBuildingItems();

    BuildingData* findChosenBuilding() const;
    void showCurrentRoomPageLayer();
    RoomPageLayer* addPageLayer(BuildingData* building);
    void scrollTo(int page);
    void updateRoomHint(int page);

    void buildingAction(BuildingItem* item);
    void roomAction(RoomCardBase* card);
    void pressRoom(RoomCard* card);
    void pressTreasureRoom();
    void enter(const std::function<Scene*()>& createScene);
    void showMessage(const std::string& message);

    Face face = Face::Castle;
    RefPtr<RoomData> openingRoom;
    bool isEntering = false;

    RoomSelectTitle* title = nullptr;
    Node* backButton = nullptr;
    // These are made when they are first needed.
    std::map<Face, Node*> backgrounds;
    RoomBuildingLayer* buildingList = nullptr;
    std::map<int, RoomPageLayer*> pageLayersByBuilding;
    RoomPageLayer* pageLayer = nullptr;
    std::vector<Sprite*> dots;
    MessageNode* messageNode = nullptr;
};

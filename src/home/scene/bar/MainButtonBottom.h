#pragma once

#include "home/scene/bar/MainButtonPart.h"

class MainMenuNode;
class MainProgressItem;
class MergeMissionList;
class MergeMissionListItem;

// The lower edge of the home bar: the scene's tools from the left, Play and the ways to the other scenes from the
// right, and between them the bar that tells how far a main room is furnished.
class MainButtonBottom : public MainButtonPart {
public:
    MainButtonBottom() : MainButtonPart(Type::Bottom) {}

    // Starts the next day's missions when they are due, and tells whether they have a button.
    static bool initCheckHasDailyMission();

    void updateItems() override;
    // Turns the play button back to the levels of the main road.
    void displayToMainPlayItem();

    void showProgress();
    // Not while it appears or fills.
    void hideProgress();
    bool isProgressDetailShow() const;
    void hideProgressDetail();
    void hideProgressGift();

    void updateMergeMissionTask();
    void playMergeTaskItemClaimAction(MergeMissionListItem* item);

private:
    // Where the next button of a run goes.
    struct Run;

    Vec2 getDismissPosition() const override;
    void slideMenus() override;
    void didShow(MainMenuBase*) override;

    void updateLeftItems();
    void updateRightItems();
    void showInRunIf(bool shown, Run& run, ItemType itemType);
    MainMenuItem* createItem(ItemType itemType);
    void refreshItem(ItemType itemType, MainMenuItem* item);
    void checkDisplayMergeMissionList(Run& run);
    void addMissionList();
    void checkInitRoomProgressItem(float left);
    bool hasTreasureRoomButton() const;
    bool isAwayFromHome() const;
    bool hasLeftFirstSnowRoom() const;
    void onEventFinished();

    void showQuickChangeItems();
    void showSnowProgressItems();
    void displayQuickChangeBackIn(MainButtonMenu* target);
    void addToolTo(MainButtonMenu* target, ItemType itemType, const char* frameName, const Vec2& corner);

    MainProgressItem* progressItem = nullptr;
    bool progressShown = false;
    bool progressAppearing = false;
    // Each is made on first use.
    MainButtonMenu* quickChangeMenu = nullptr;
    MainButtonMenu* snowMenu = nullptr;
    MainMenuNode* missionNode = nullptr;
    MergeMissionList* missionList = nullptr;
};

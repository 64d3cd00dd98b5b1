#pragma once

#include "ui/dialogs/AlertTouchBase.h"

class DungeonQuestReadyAlert;
class TreasureCountdown;

// The way into the dungeon quest. It also tells of the pause after a lost round and of the quest's end, and follows the
// quest from one to the other while it is open.
class DungeonQuestStartAlert : public AlertTouchBase {
public:
    enum class DungeonQuestType { Start, InCool, Finished };

    static DungeonQuestStartAlert* create() { return make<DungeonQuestStartAlert>(); }
    bool init() override;

    // A round has begun, and the search for players is shown; this dialog is about to go.
    std::function<void(QNAlertBase*, DungeonQuestReadyAlert*)> willDismissWithReadyCallback;

    DungeonQuestType getDungeonQuestType() const { return type; }

    void close() override { leave(Bar::ShownBefore); }
    bool onKeyBackAction() override;
    void loadResources() override;

private:
    // Stands on the window's lower edge, beside the frame.
    struct SidePicture {
        Node* node = nullptr;
        Vec2 place;
        Vec2 wayOut;
    };

    void addSidePictures();
    void reload();
    void updateTime(float delta = 0);
    void startAction();
    // Ends a quest that is over, as a tap outside does not.
    void checkCloseAndLeave();
    void playEntrance() override;
    void playExit() override;

    DungeonQuestType type = DungeonQuestType::Start;
    LabelExt* hintLabel = nullptr;
    TreasureCountdown* countdown = nullptr;
    MainSpriteItem* buttonItem = nullptr;
    SidePicture sidePictures[2];
};

#pragma once

#include "engine/base/RefVector.h"
#include "events/competitive/dungeon/DungeonQuestAvatarNode.h"
#include "ui/dialogs/Dialog.h"

#include <map>

class DungeonQuestHintBubble;
class DungeonQuestMessageNode;
class DungeonQuestRewardAlert;
class DungeonQuestRound;
class TreasureCountdown;
class UISpineAnimation;

// The board of the dungeon quest: pillars in the lava, with the players on the one that they have reached. A result
// that has not been shown yet is played as it opens, and a won round leads on to the prize.
class DungeonQuestMainAlert : public Dialog {
public:
    static DungeonQuestMainAlert* create() { return make<DungeonQuestMainAlert>(); }
    bool init() override;

    // The prize's dialog has taken its place; it is about to go.
    std::function<void(QNAlertBase*, DungeonQuestRewardAlert*)> willDismissWithRewardsCallback;

    // Any tap closes a skippable board, whose steps give no hints.
    void setSkippable(bool value);

    void close() override;
    bool onKeyBackAction() override;
    void onTouchEnded(Touch* touch, Event* event) override;
    void loadResources() override;

private:
    using Avatars = RefVector<DungeonQuestAvatarNode>;

    void addLandscape(int step);
    void addButtons();
    void addPrize();
    void addMessageBoard();
    void showMessageFail();
    void addHintAreas();
    void addAvatars(DungeonQuestRound* round);
    // Of a point of the window, in the container.
    Vec2 fromWindow(const Spot& spot, const Vec2& from) const;

    void playEntrance() override;
    void readyToSkip();
    bool canBeSkipped() const { return skippable && isReadyToSkip; }
    void closeUnlessJumping();
    bool checkShowWinRewards();
    void helpAction();

    void hintAction(MenuItem* area);
    void showHintBubble(MenuItem* area);
    void keepBubbleOnScreen();
    void hideHintBubble();

    void doJumpingAvatars();
    // Answers when it is over.
    float playResult(DungeonQuestRound* round);
    void dissolveAvatar(Node* avatar);
    void dismissPillar(int step);
    void jumpAvatarsCompleted();

    Node* messageBoard = nullptr;
    // These three are null on the board of a lost round.
    DungeonQuestMessageNode* levelsCounter = nullptr;
    DungeonQuestMessageNode* playersCounter = nullptr;
    TreasureCountdown* countdown = nullptr;
    LabelExt* hintLabel = nullptr;

    Menu* hintMenu = nullptr;
    DungeonQuestHintBubble* hintBubble = nullptr;
    MenuItem* bubbleItem = nullptr;

    std::map<int, UISpineAnimation*> pillars;
    // Null once the player has fallen.
    RefPtr<DungeonQuestAvatarNode> playerNode;
    Avatars rivalNodes;

    bool isJumping = false;
    bool skippable = false;
    bool isReadyToSkip = false;
};

#pragma once

#include "data/player/rewards/Reward.h"
#include "ui/dialogs/Dialog.h"

#include <vector>

class DungeonQuestRound;
class DungeonQuestStartAlert;

// The player's share of the dungeon's prize. It is granted and saved as the dialog is made; a tap flies it home.
class DungeonQuestRewardAlert : public Dialog {
public:
    static DungeonQuestRewardAlert* create() { return make<DungeonQuestRewardAlert>(); }
    bool init() override;

    // One of them runs as the last coins fly: the second when the dialog that ends the quest has been shown.
    std::function<void(DungeonQuestRewardAlert*)> didClaimAllCallback;
    std::function<void(DungeonQuestRewardAlert*, DungeonQuestStartAlert*)> didClaimAllWithAlertCallback;

    void close() override { dismiss(); }
    void onTouchEnded(Touch*, Event*) override { dismiss(); }
    void loadResources() override;

private:
    void grantShare(DungeonQuestRound* round);
    void addCoin();
    void addSurvivors(DungeonQuestRound* round);
    void playEntrance() override;
    void countAmount();
    void playExit() override;
    void didClaimAllRewards();

    RefPtr<Reward> reward;
    Node* titleLabel = nullptr;
    Node* winLabel = nullptr;
    // Null without a round.
    Node* shareLabel = nullptr;
    Node* coin = nullptr;
    Node* amountLabel = nullptr;
    Node* playerAvatar = nullptr;
    Node* rivalsNode = nullptr;
    std::vector<Node*> rivals;
    Node* tapLabel = nullptr;
};

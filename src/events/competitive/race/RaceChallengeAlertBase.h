#pragma once

#include "data/events/race/RaceRound.h"
#include "events/competitive/race/parts/RaceBoxPeek.h"
#include "ui/dialogs/AlertTouchBase.h"

#include <map>
#include <vector>

class RaceChallengeBox;
class RaceChallengeHelp;
class RaceChallengePlayer;
class RaceRewardsAlert;
struct RaceBoardLook;

// The board of a race's round. It opens as the player has last seen it, and then catches up: racers run, knights fall,
// and the boxes change lanes. A reward that waits is handed out as it closes.
class RaceChallengeAlertBase : public AlertTouchBase {
public:
    // Why it has closed.
    enum class ButtonTag { None, Close, Claim, Play, RoundOver };

    // That of the open race. Null without a round.
    static RaceChallengeAlertBase* createForRace();

    // Just before `didDismissCallback`, when the rewards' dialog has been shown.
    std::function<void(QNAlertBase*, RaceRewardsAlert*)> didDismissWithRewardsCallback;

    // For a round that has just been joined: the pieces enter one by one.
    RaceChallengeAlertBase* needStartAction();
    ButtonTag getButtonTag() const { return buttonTag; }

    // Ignored while a racer runs or a box jumps.
    void close() override;
    bool onKeyBackAction() override;
    void onTouchEnded(Touch* touch, Event* event) override;
    void didShow() override;
    void didDismiss() override;

protected:
    static constexpr int kFrontZ = 20;

    bool initBoard(const RaceBoardLook& boardLook);

private:
    void addButtons();
    void addMessage();
    void addFlags();
    void addRacers();
    void addBoxes();
    // In the container.
    float getPlayerPositionX(int levels) const;
    float getPlayerPositionFallDownX(int levels) const;
    float getBoxPositionY(int track) const;
    bool mustBoxesMove() const;

    void closeWith(ButtonTag tag);
    void playAction();
    void helpAction();
    void boxAction(Node* box, int place);
    void showRewards();

    void playEntrance() override;
    void readyRunCompetingStartAction();
    // Answers when all stands.
    float runCompetingStartAction();

    void moveAllPlayers();
    std::vector<RaceChallengePlayer*> planMoves();
    void runPlayerMoveAction(RaceChallengePlayer* racer, float seconds);
    void scheduleBoxJump(const RaceChallengePlayer* racer, float seconds);
    void didPlayerMoveAction(RaceChallengePlayer* racer, float rest);
    void didPlayerFallDownAnimation(RaceChallengePlayer* racer, float rest);
    void playBoxJumpAnimation(RaceChallengeBox* box);
    void playBoxDismissAnimation(RaceChallengeBox* box, int place);

    const RaceBoardLook* board = nullptr;
    RefPtr<RaceRound> round;
    bool needsStartAction = false;
    ButtonTag buttonTag = ButtonTag::None;
    int movingCount = 0;
    int jumpingCount = 0;

    Node* startFlag = nullptr;
    Node* finishFlag = nullptr;
    // By track.
    std::vector<Node*> avatars;
    std::vector<RaceChallengePlayer*> racers;
    // By the place that is still to be taken. Each stands in a menu of its own, just in front of its lane.
    std::map<int, RaceChallengeBox*> boxes;
    RaceBoxPeek peek;
    RaceChallengeHelp* help = nullptr;
};

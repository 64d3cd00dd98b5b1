#pragma once

#include "engine/base/RefVector.h"
#include "engine/scene/Node.h"
#include "puzzle/effects/IGoalLayerDelegate.h"
#include "puzzle/scene/CountUp.h"

#include <functional>

class GameData;
class GoalItemSprite;
class Label;
class Sprite;

// The panel to the left of the board: the moves left, what is still to collect, the level's number, and after a win
// the coins. It lowers only the displayed counts of the goal, as things land on their icons.
class GoalLayer : public Node, public IGoalLayerDelegate {
public:
    static GoalLayer* create(GameData* data) { return make<GoalLayer>(data); }
    GoalLayer();
    ~GoalLayer() override;
    using Node::init;
    bool init(GameData* data);

    // Hears how many per cent of the reward are to be shown.
    std::function<void(int percent)> coinCallback;

    // Null when no item of the goal counts the thing.
    GoalItemSprite* getGoalItemSprite(GoalID id) const;
    GoalItemSprite* getGoalItemSprite(Element* element) const;
    GoalItemSprite* getGoalItemSprite(LockType lock) const;
    GoalItemSprite* getGoalItemSprite(TileCover* cover) const;
    GoalItemSprite* getGoalItemSprite(TileUnder* under) const;
    GoalItemSprite* getGoalItemSprite(TileAbove* above) const;
    GoalItemSprite* getGoalItemSprite(TileCurtain* curtain) const;

    Vec2 getGoalItemPosition(GoalID id) override;
    Vec2 getGoalItemPosition(Element* element) override;
    Vec2 getGoalItemPosition(TileUnder* under) override;
    Vec2 getGoalItemPosition(TileCurtain* curtain) override;
    Vec2 getCoinIconPosition() override;
    Vec2 getMovesLabelPosition() override;

    void didCollectElement(Element* element) override;
    void didCollectLock(LockType type) override;
    void didCollectCover(TileCover* cover) override;
    void didCollectUnder(TileUnder* under) override;
    void didCollectAbove(TileAbove* above) override;
    void didCollectCurtain(TileCurtain* curtain) override;

    void updateGoalMoves() override;
    void playAddExtraMovesAction(int moves) override;
    // Counts the moves up from 1.
    void runPlayOnAction();

    void showRewardCoins();
    void updateRewardCoins(int percent);
    void didCollectCoin() override;

private:
    void addLevelNumber();
    void addGoalIcons();
    template <class Accepts, class Thing> GoalItemSprite* findIcon(Accepts accepts, Thing thing) const;
    void countMovesUp(int from);

    RefPtr<GameData> gameData;
    RefPtr<quarn2d::QNLabelSpriteFrame> movesLabel;
    RefVector<GoalItemSprite> goalIcons;
    RefVector<Sprite> goalLines;
    RefPtr<Label> rewardCoinsLabel;
    CountUp countUp;
    bool movesCountUp = false;
};

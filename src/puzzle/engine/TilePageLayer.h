#pragma once

#include "engine/base/RefMap.h"
#include "engine/base/RefVector.h"
#include "framework/presentation/scrolling/QNClipLayer.h"
#include "puzzle/model/board/TilePos.h"
#include "puzzle/model/kinds/BombType.h"
#include "puzzle/model/kinds/ElementColor.h"
#include "puzzle/model/kinds/ExchangeDirection.h"
#include "puzzle/model/kinds/GiftShootType.h"
#include "puzzle/model/kinds/GoalID.h"
#include "puzzle/model/kinds/MatchType.h"

#include <functional>
#include <optional>
#include <vector>

class AnimationController;
class AnimationLayer;
class Booster;
class ClearController;
class Element;
class ElementLayer;
class ElementNode;
class ElementWeeder;
class FishBoxNode;
class GameData;
class LevelGuideLayer;
class MatchHintNode;
class MatchingGroup;
class RepairController;
class TileAboveLayer;
class TileBGLayer;
class TilePage;
class TileTouch;
class TreasureNode;
enum class ElementCollectType;
enum class PropID;

// Seconds of one pan to another page or check point.
inline constexpr float kPageMoveTime = 1.5f;

// One page of a level on the screen, and the turn that is played on it: the player's touch, the swap, the fall, the
// cascades, and what is decided once the board has come to rest. The level scene hands it frames and touches.
//
// The operations stand in one source file for each of the paragraphs below.
class TilePageLayer : public quarn2d::QNClipLayer {
public:
    static constexpr int kMoveMapActionTag = 1001;
    static constexpr int kShakeActionTag = 1002;
    static constexpr int kClearNormalElementComboActionTag = 1003;
    static constexpr int kBoosterAddActionTag = 1004;
    // What a hit has still to bring, also while nothing moves.
    static constexpr int kHitActionTag = 1005;
    static constexpr float kTimeExchangeElement = 0.2f;
    // From a booster's light on a gem until that is a bomb.
    static constexpr float kBoosterAddTime = 0.33f;

    static TilePageLayer* create(GameData* data, TilePage* page, AnimationLayer* animations) {
        return make<TilePageLayer>(data, page, animations);
    }
    TilePageLayer();
    ~TilePageLayer() override;
    using QNClipLayer::init;
    bool init(GameData* data, TilePage* page, AnimationLayer* animations);

    std::function<void()> onMovesDidChange;
    std::function<void()> onMovesDidRunOut;
    // In every frame in which the board rests and waits for the player.
    std::function<void()> onPlayersTurn;
    std::function<void()> onRefreshElementsNoAnswer;
    std::function<void()> onStreakWinRewardsAdded;
    // These four are emptied when they are called.
    std::function<void()> onLevelComplete;
    std::function<void()> onCheckPointComplete;
    std::function<void()> onBombsAfterCompleteCleared;
    std::function<void()> onMovesChangedToBombs;

    GameData* getGameData() const { return gameData; }
    TilePage* getTilePage() const { return tilePage; }
    // It holds the three layers of the board, and is what pans and shakes.
    Node* getContainer() const { return container; }
    TileBGLayer* getTileBGLayer() const { return tileBGLayer; }
    ElementLayer* getElementLayer() const { return elementLayer; }
    TileAboveLayer* getTileAboveLayer() const { return tileAboveLayer; }
    AnimationLayer* getAnimationLayer() const { return animationLayer; }
    RepairController* getRepairController() const { return repairController; }
    ClearController* getClearController() const { return clearController; }
    AnimationController* getAnimationController() const { return animationController; }

    Size getPageSize() const { return container->getContentSize(); }
    // The cell under a point of the world, if that lies within the page's bounds, and the middle of a cell there.
    std::optional<TilePos> getTilePos(const Vec2& worldPoint) const;
    Vec2 getTileWorldPosition(TilePos pos) const;
    // Where an effect on that cell is shown, in the animation layer's space. After the level bombs also go off in
    // windows that the player has left, and only what reaches this one is seen of that.
    Node* getStageOf(TilePos pos);

    // A locked page takes no touches.
    bool isLock() const { return locked; }
    void lock() { locked = true; }
    void unlock() { locked = false; }
    // From a counted move until the board has settled.
    bool isOperatedByPlayer() const { return operatedByPlayer; }

    void pause() override;
    void stopHints();
    void clearHints();
    void showWinds();

    LevelGuideLayer* getLevelGuide() const { return levelGuide; }
    void setLevelGuide(LevelGuideLayer* guide);
    // The boosters and a win streak's gifts have waited for the tutorial.
    void guideComplete();
    // So many more seconds have passed without a move.
    void checkHints(float delta);

    // The views that are on the move. Null is ignored; a view that is added twice must be removed twice.
    void addMovingElementNode(ElementNode* node);
    void removeMovingElementNode(ElementNode* node);
    void addEnteringElementNode(ElementNode* node);
    void removeEnteringElementNode(ElementNode* node);
    void addExitingElementNode(ElementNode* node);
    void removeExitingElementNode(ElementNode* node);
    void addExchangingElementNode(ElementNode* node);
    void removeExchangingElementNode(ElementNode* node);
    bool isMovingElementNode(ElementNode* node) const;

    // TilePageTouch.cpp. Points are in the world. Moves and the end follow only a touch that was claimed.
    using Layer::onTouchBegan, Layer::onTouchEnded, Layer::onTouchMoved;
    bool onTouchBegan(const Vec2& point);
    void onTouchMoved(const Vec2& point);
    void onTouchEnded(const Vec2& point);
    void select(ElementNode* node);
    void unselect();
    void clearTouchesAndSelects();
    ElementNode* getSelectedNode() const { return selectedNode; }
    bool isTouching(const ElementNode* node) const;

    // TilePageSwap.cpp. The target of a swap onto a free cell is an empty element.
    void exchangeElement(ElementNode* node, Element* target);
    // One tap sets a bomb off.
    void doubleTouchElement(ElementNode* node);
    // Counts the group's red gems for a treasure collect event. The badge rises at the cell, or at the first gem.
    void collectEventElement(ElementCollectType type, MatchingGroup* group, MatchType matchType,
                             std::optional<TilePos> cell, float delay);

    // TilePageFalling.cpp.
    void startGame();
    void checkMatchingAllElements();
    // The cascade check of one view; true when it has cleared something.
    bool checkMatchingByRepaired(ElementNode* node);
    // Collects a key that rests on an exit.
    bool checkElementToExit(ElementNode* node);
    // Whether no element stands ready to fall into the cell.
    bool isUnrepairAt(TilePos pos) const;
    // Clears since the player's last action, and matches in a row, which raise the pitch of their sound.
    int getComboCount() const { return comboCount; }
    int getNormalElementComboCount() const { return normalElementComboCount; }

    // TilePageTurn.cpp. The level scene calls `update`; the page schedules nothing.
    void update(float delta) override;
    bool isRepairingOrActioning() const;
    // Refills the board unless it is busy, and tells whether it is busy then.
    bool checkDidRepairFinish();
    void conveyorElements();
    void checkLevelBackElements();
    void refreshElements();

    // TilePageBoosters.cpp. True when something was placed. Designed gems have a colour that the level fixes.
    bool addUsedBoosterToGame(const RefVector<Booster>& boosters, bool spareDesigned);
    bool checkStreakWinChallenge(bool spareDesigned);
    void showBoosterLight(ElementNode* node);

    // TilePageConversions.cpp. What lands on a cell takes the place of the view that stood there.
    void changeElementToBomb(ElementNode* node, BombType bomb);
    void changeNormalElementColor(ElementColor color, TilePos pos);
    void changeElementByGift(ElementNode* node, GiftShootType shot);
    void changeElementToPinata(ElementNode* node, Element* pinata);
    void changeElementToKey(ElementNode* node, Element* key);
    void changeElementToPumpkin(ElementNode* node, Element* pumpkin);
    void addLockedByGiftElement(ElementNode* node);
    // By a minecart, a weeder or the goal.
    bool isCollectable(const Element* element) const;
    // The colours that a colouring must leave alone.
    std::vector<ElementColor> getCannotColoringColors(ElementColor color) const;
    bool isGeneratorGoal(GoalID id) const;

    // TilePageEvents.cpp. The invocation hears on which cell the spread has ended.
    void runWaterSpreadActionAt(TilePos pos, std::function<void(TilePos)> invocation);
    void runCarpetSpreadActionAt(TilePos pos, std::function<void(TilePos)> invocation);
    void runFlowerSpreadActionAt(TilePos pos, std::function<void(TilePos)> invocation);
    // Not below a bush.
    void spreadWaterTo(TilePos pos);
    void spreadCarpetTo(TilePos pos);
    // Water has reached the cell: the swans beside it swim off.
    void checkSwanSurrounding(TilePos pos);
    void bowKnotShake(TilePos from, TilePos at);
    void runFishFlyAction(FishBoxNode* box);

    // TilePageFinale.cpp. Once the goal is met, the bombs go off and the moves that are left become new ones.
    void clearBombAfterComplete(bool fromTimer);
    void movesChangeToBombAfterComplete();
    void stopClearBombAfterComplete();
    // Whether nothing in the current window needs more play.
    bool isCompleteSubGoal() const;
    // Whether the level therefore goes on in the next window, or on the next page.
    bool isWindowFinished() const;
    // Clears what counts without play at the end of a check point; true when there was something.
    bool clearExtraGoalElement();

    // TilePageCamera.cpp. The offset counts from the middle of the screen.
    void moveContainerTo(const Vec2& offset, bool immediately, float speed);
    void moveContainerBy(const Vec2& offset, bool immediately, float speed);
    void updateMoveSpeed(float speed);
    // Zero when the page has no such check point.
    Vec2 getDistanceBetweenCheckPoints(int from, int to) const;
    Vec2 getDistanceCheckPointToCenter(int index) const;
    // From 1 to 3. A shake gives way to a stronger one only.
    void runShakeAction(int strength);
    // Shows so much more of the page on the sides that are not among the TilePage::Surrounding flags.
    void expandContentSize(int occupiedSides, float extra);

private:
    // Whether a tutorial runs whose moves and hammers do not make the play a try.
    bool isRehearsal() const;
    Vec2 positionOf(TilePos pos) const;
    // In a group of its own.
    void clearAlone(ElementNode* node, MatchType type);

    std::optional<TilePos> getTouchedTile(const Vec2& point) const;
    void useReadyProp(TilePos cell);
    void payForProp(PropID id);
    bool touchElement(const Vec2& point, TilePos cell, Element* element);
    void beginTouch(const Vec2& point, TilePos cell, ElementNode* node);
    // The cell's element, or an empty one that stands in for it.
    Element* getSwapTarget(TilePos cell) const;

    // Both change places in the model and in the index. Gives the target's view, if it has one.
    ElementNode* changePlaces(ElementNode* node, Element* target);
    void endSwap(ElementNode* node, ElementNode* partner);
    ElementNode* getPartner(const Element* target) const;
    void carryCovers(Element* first, Element* second, bool spreading);
    void didExchangeElement(ElementNode* node, Element* target);
    void exchangeBackElement(ElementNode* node, Element* target);
    void didExchangeBackElement(ElementNode* node, Element* target);
    MatchingGroup* checkMatching(ElementNode* node, ExchangeDirection direction, bool bothAlike);
    void collectForBombSwap(MatchingGroup* group, const Element* moved, const Element* other);
    void removeStandIn(Element* target);
    void countMove();

    RefVector<ElementNode> moveElements(float delta);
    void arrive(ElementNode* node);
    // True when all that have arrived stay where they are, and none of them matches.
    bool checkEndMovingElements(const RefVector<ElementNode>& arrived);
    void continueMotion(ElementNode* node, TilePos passed);
    // True when it has bounced.
    bool comeToRest(ElementNode* node);
    void countMatch();
    void readyClearNormalElementCombo();

    void checkMinecarts();
    void checkWeeders();
    void checkTreasures();
    // Each of these is true when it has given the board something to do.
    bool checkPlayerMoveEffects();
    bool checkRings();
    bool checkUnaddedBooster();
    bool checkUnaddedStreakWinRewards();
    // Whether the board rests only for a moment, so that it is too early to say that the player cannot win.
    bool hasMoreToCome() const;
    void checkStatus(float delta);
    void findSurplus();
    void finishCheckPoint();
    void idle(float delta);
    void checkWinds(float delta);
    void didRefreshElements();

    void addPendingBoosters();
    bool addStreakWinRewardsAfterStartGame();
    void resumeIfBusy();
    void lightAndChange(ElementNode* node, BombType bomb);

    void countConvertedGem(const ElementNode* node);
    // To the minecart or the weeder that wants it, or else to the goals.
    void flyToCollector(ElementNode* node, bool countsForGoal);
    // Puts a view on its cell, and its element into the model.
    void takeCell(ElementNode* view, Node* parent, int zOrder);
    void settle(ElementNode* node);
    void clearByProduct(ElementNode* node, MatchType product, float lingering);

    void explodeWeeder(ElementWeeder* weeder);
    void explodeTreasure(TreasureNode* treasure);
    void flyFish(Node* fish, const FishBoxNode* from, FishBoxNode* to);

    void movesFlyToElement();
    void addOneBombFromMoves(ElementNode* node);
    BombType drawBombType();

    RefPtr<GameData> gameData;
    RefPtr<TilePage> tilePage;
    RefPtr<Node> container;
    RefPtr<TileBGLayer> tileBGLayer;
    RefPtr<ElementLayer> elementLayer;
    RefPtr<TileAboveLayer> tileAboveLayer;
    RefPtr<AnimationLayer> animationLayer;
    // Over the board, and cut off at its edges.
    RefPtr<Node> clippedStage;
    RefPtr<MatchHintNode> matchHintNode;
    RefPtr<LevelGuideLayer> levelGuide;
    RefPtr<RepairController> repairController;
    RefPtr<ClearController> clearController;
    RefPtr<AnimationController> animationController;

    RefPtr<ElementNode> selectedNode;
    RefPtr<TileTouch> tileTouch;

    // By the cell that each is going to.
    RefMap<int, ElementNode> exchangingNodes;
    RefVector<ElementNode> movingNodes;
    RefVector<ElementNode> enteringNodes;
    RefVector<ElementNode> exitingNodes;
    // Their match had to wait for others that were still falling.
    RefVector<ElementNode> recheckNodes;
    // A gift's shot is on its way to them.
    RefVector<ElementNode> lockedByGiftNodes;
    // The gems that the moves left will turn into bombs, those that a move is flying to, and the kinds to come.
    RefVector<ElementNode> bombTargetNodes;
    RefVector<ElementNode> bombFlyingNodes;
    std::vector<BombType> bombTypes;
    // The doghouses and pearl boxes that stood on the page when its window was finished.
    RefVector<Element> surplus;

    int comboCount = 0;
    int normalElementComboCount = 0;
    // 0 while the board does not shake.
    int shakeStrength = 0;
    float windElapsed = 0;
    bool locked = false;
    bool operatedByPlayer = false;
    bool addBoostersPending = false;
    bool checkStreakWinPending = false;
};

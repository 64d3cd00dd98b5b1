#pragma once

#include "engine/scene/Node.h"
#include "puzzle/model/board/TilePos.h"
#include "puzzle/model/kinds/LockType.h"

#include <functional>
#include <optional>

class BoxNode;
class CanBoxNode;
class DrinkMachineNode;
class Element;
class ElementNode;
class ElementPumpkin;
class FiniteAction;
class GeneratorNode;
class IGoalLayerDelegate;
class KeyGeneratorNode;
class MotionStreak;
class PinataNode;
class PumpkinNode;
class TileAbove;
class TileAboveCurtain;
class TileAboveMinecart;
class TileCover;
class TileCurtain;
class TileUnder;
class TreasureNode;
class UISpineAnimation;
class WeederNode;
enum class ElementCollectType;
struct GoalFlight;

// The air above the pages. What a clear releases flies here to where it counts, and shooters send their shots through
// it. It counts nothing and changes no cell itself: it tells the goals or the collector when something has landed, and
// answers how long a shot takes. Null for a view makes every operation do nothing.
//
// The operations stand in one source file for each of the paragraphs below.
class AnimationLayer : public Node {
public:
    static constexpr int kFlightZOrder = 133;

    static AnimationLayer* create() { return make<AnimationLayer>(); }

    AnimationLayer();
    ~AnimationLayer() override;
    bool init() override;
    // Without one, things fly to the layer's origin and nobody hears of them.
    IGoalLayerDelegate* getGoalDelegate() const { return goalDelegate; }
    void setGoalDelegate(IGoalLayerDelegate* delegate) { goalDelegate = delegate; }
    // These three reach the children. The last leaves the layer's own actions, which report the landings.
    void pause() override;
    void resume() override;
    void stopAllChildAction();
    // The first does not wait for statues, the second only for what flies to be collected.
    bool isAnimationDone() const { return shootNodes.empty() && spineAnimations.empty() && collectNodes.empty(); }
    bool isCollectElementComplete() const { return collectNodes.empty() && collectUnders.empty(); }
    // Whether it has still to land.
    bool isCollecting(const Node* node) const { return collectNodes.contains(node); }
    // Something has landed, or was counted without a flight.
    void didFinishCollectGoalElement(ElementNode* node);
    void didFinishCollectGoalLock(LockType type);
    void didFinishCollectGoalCover(TileCover* cover);
    void didFinishCollectGoalAbove(TileAbove* above);
    void didFinishCollectCoin();
    void didFinishCollectGoalMinecart(ElementNode* node, TileAboveMinecart* minecart);
    void playComboAni(int count);
    void playCollectAni(const Vec2& worldPosition, ElementCollectType type, int count);

    // GoalFlights.cpp. "Move" takes the view off the board; "create" leaves it there and sends a copy.
    void moveToGoalElementAction(ElementNode* node);
    void createGoalElementAction(ElementNode* node);
    // A shell that has lost two levels at once takes longer to open. Answers the pearl.
    ElementNode* createGoalPearlAction(ElementNode* pearlBox, bool isSlow);
    void moveToGoalSwanAction(ElementNode* swan);
    // The statue's effect is on this layer already.
    void moveToGoalUnderAction(Node* statue, TileUnder* under);
    void moveToGoalCurtainAction(TileAboveCurtain* view, TileCurtain* curtain);
    void moveToGoalCanAction(CanBoxNode* box, int slot);
    void moveToGoalDrinkCupAction(DrinkMachineNode* machine);
    void moveToGoalMinecartAction(ElementNode* node, TileAboveMinecart* minecart);
    void createGoalMinecartAction(ElementNode* node, TileAboveMinecart* minecart);
    void moveToGoalWeederAction(ElementNode* node, WeederNode* weeder);
    void createGoalWeederAction(ElementNode* node, WeederNode* weeder);
    void moveToGoalTreasureAction(ElementNode* node, TreasureNode* treasure);
    void createGoalTreasureAction(ElementNode* node, TreasureNode* treasure);
    // Answers the seconds after which the caller reports the coin.
    float moveToGoalCoinAction(ElementNode* node);

    // Shots.cpp. These answer the seconds until the shot lands, 0 when nothing flies.
    float runGenerateNormalElementAction(GeneratorNode* generator, ElementNode* target);
    float runGiftShootElementAction(ElementNode* gift, ElementNode* target);
    float runGiftShootLockAction(ElementNode* gift, ElementNode* target);
    float movesChangeToBombAction(ElementNode* target);
    // These answer what flies, or null, and put the seconds into `time`. The last two begin with a wait of `time`.
    Element* runPinataShootPinataAction(PinataNode* pinata, std::optional<TilePos> insidePos, ElementNode* target,
                                        float& time);
    Element* runGeneratorShootKeyAction(KeyGeneratorNode* generator, ElementNode* target, float& time);
    Node* runSingleBoxShootSingleAction(BoxNode* box, const Vec2& worldTarget, float& time);
    ElementPumpkin* runShootPumpkinAction(PumpkinNode* pumpkin, ElementNode* target, float& time);

    // A streak of light behind wherever it is moved. The width is a length of the layout, the shortest segment is in
    // design units. Null without its picture.
    struct Tail {
        std::string picture;
        float fadeTime;
        float width;
        float minSegment = 1;
    };
    MotionStreak* addTail(const Tail& look, const Vec2& place, int zOrder);

    // The middle of a view, in this layer.
    Vec2 placeOf(const Node* view) const;

private:
    template <class Thing> Vec2 goalOf(Thing* thing) const;
    void takeOver(Node* view, int zOrder = kFlightZOrder);
    ElementNode* lift(ElementNode* node);
    ElementNode* addCopy(ElementNode* copy, const Vec2& position);
    void collect(Node* listed, float time, std::function<void()> report);
    void collectForGoal(ElementNode* listed, float time);
    void flyCargo(ElementNode* node, const GoalFlight& flight, const Vec2& worldTarget, std::function<void()> report);
    void doCollectGoalElement(ElementNode* node, const Vec2& target);
    void doCollectGoalMinecart(ElementNode* node, TileAboveMinecart* minecart);
    void doCollectGoalWeeder(ElementNode* node, WeederNode* weeder);
    void doCollectGoalTreasure(ElementNode* node, TreasureNode* treasure);
    void hopAndFly(Node* drink, ElementNode* reported, const GoalFlight& flight);
    void didFinishCollectGoalWeeder(ElementNode* node, WeederNode* weeder);
    void playMinecartBreakAni(TileAboveMinecart* minecart);
    float shoot(Node* shot, FiniteAction* flight);
    float doShootGift(Node* shot, const ElementNode* gift, const ElementNode* target);

    IGoalLayerDelegate* goalDelegate = nullptr;
    RefVector<Node> shootNodes;
    // A can box or a drink machine stands here once for each of its cans or cups.
    RefVector<Node> collectNodes;
    RefVector<TileUnder> collectUnders;
    RefVector<UISpineAnimation> spineAnimations;
    RefPtr<UISpineAnimation> comboAnimation;
};

#pragma once

#include "engine/base/RefMap.h"
#include "puzzle/view/elements/ElementNode.h"

#include <functional>
#include <vector>

class ClippingNode;
class FishBoxNode;
class TilePage;
class TreasureNode;
class WeederNode;

// The element views of one page, and the board's index from a cell to the view on it. A view over several cells is
// found on each of them.
class ElementLayer : public Node {
public:
    static constexpr float kElementRefreshTime = 1;
    static constexpr float kElementConveyorTime = 0.4f;

    static ElementLayer* create(TilePage* page) { return make<ElementLayer>(page); }
    ElementLayer();
    ~ElementLayer() override;
    using Node::init;
    bool init(TilePage* page);

    ElementNode* getElementAt(TilePos pos) const { return elementNodes.get(pos.getKey()); }
    ElementNode* getElementAt(TilePos pos, ExchangeDirection direction) const {
        return getElementAt(pos.step(direction));
    }
    const RefMap<int, ElementNode>& getElementNodes() const { return elementNodes; }

    // These two change the index only, under the cells of the view's element. Null is ignored.
    void setElementNode(ElementNode* node);
    void removeElementNode(const ElementNode* node);
    // A view without a parent that comes onto the board, or leaves it: it is hidden where it is off the board.
    void addWaitingElementNode(ElementNode* node);
    void addExitingElementNode(ElementNode* node);

    // The views follow their elements, which a reshuffle or the conveyors have moved. One of the two runs at a time.
    void refreshElements();
    void conveyorElements();
    bool isRefreshingElements() const { return refreshingElements; }
    std::function<void()> onRefreshElementsDone;
    std::function<void()> onConveyorElementsDone;

    void runWindActionAt(TilePos pos, TileGravity gravity);

    // Those that are still on their track.
    std::vector<ElementNode*> getAllRingElements() const;
    std::vector<ElementNode*> getAllLanternElements(ElementColor color) const;

    const RefMap<int, WeederNode>& getAllWeeders() const { return weederNodes; }
    WeederNode* getCanCollectGoalWeeder(const Element* element) const;
    bool hasWeederIsDone() const;
    void removeWeederNode(const Element* weeder);

    const RefMap<int, TreasureNode>& getAllTreasures() const { return treasureNodes; }
    TreasureNode* getCanCollectGoalTreasure(const Element* element) const;
    bool hasTreasureIsDone() const;
    void removeTreasureNode(const Element* treasure);
    // Lights the holder that the next piece would go to.
    void checkTreasureBoxLight();

    // At most so many, by their priority.
    std::vector<FishBoxNode*> getEmptyFishBox(int count) const;
    void removeFishBoxNode(const Element* fishBox);

    // The closing of all happens in the model only, and shows with the next update.
    void closeAllToaster();
    void updateAllToaster() { reloadAll(ElementType::Toaster); }
    void closeToaster(const RefVector<Element>& elements) { close(elements, ElementType::Toaster); }
    void closeAllPumpkin();
    void updateAllPumpkin() { reloadAll(ElementType::Pumpkin); }
    void updateAllPumpkinBoxWithClear();
    void closePumpkin(const RefVector<Element>& elements) { close(elements, ElementType::Pumpkin); }

    // Once after each move: the pufferfishes that were left alone blow themselves up again.
    void checkLevelBackElements();

private:
    void addClippingStencils();
    void addClippingStencil(TilePos pos);
    void setClippingElementNode(ElementNode* node, TileDirection side);
    void addElementNode(Element* element);
    Vec2 positionOf(const Element* element) const;

    // Empties the index, and enters every view again after the function has seen it with the cell that it had.
    template <class Function> void rearrange(Function moveView);
    void carry(ElementNode* node, TilePos from);
    void finishRearranging(float time, const std::function<void()>& done);

    template <class Test> std::vector<ElementNode*> viewsOf(Test test) const;
    void reloadAll(ElementType type);
    void close(const RefVector<Element>& elements, ElementType type);

    RefPtr<TilePage> tilePage;
    RefMap<int, ElementNode> elementNodes;
    RefMap<int, WeederNode> weederNodes;
    RefMap<int, FishBoxNode> fishBoxNodes;
    RefMap<int, TreasureNode> treasureNodes;
    RefMap<int, ElementNode> pufferfishNodes;
    // By the cell off the board that they hide.
    RefMap<int, ClippingNode> clippingNodes;
    RefVector<ElementNode> shuffledNodes;
    bool refreshingElements = false;
};

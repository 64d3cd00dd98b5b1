/*
 * Keeps the views of a page's elements, indexed by the cells they cover, and moves them when the
 * board is rearranged. Single-tile weeders, fish boxes, treasure holders and pufferfish also get
 * indexes of their own, which the goal queries and group actions use. Before a shuffle or a
 * conveyor step the model must have moved its elements: the old index tells where a view was, its
 * element where it goes, and a timer then settles the views and calls back. Views that pass
 * through entries and portals hang under clips that hide the neighbouring cell.
 */
#include "puzzle/view/elements/ElementLayer.h"

#include "engine/actions/Actions.h"
#include "engine/render/ClippingNode.h"
#include "puzzle/model/board/TileConvert.h"
#include "puzzle/model/board/TilePage.h"
#include "puzzle/model/elements/ElementFactory.h"
#include "puzzle/model/elements/ElementFishBox.h"
#include "puzzle/model/elements/ElementPufferfish.h"
#include "puzzle/model/elements/ElementPumpkin.h"
#include "puzzle/view/BoardZOrder.h"
#include "puzzle/view/PageGeometry.h"
#include "puzzle/view/boxes/PufferfishNode.h"
#include "puzzle/view/containers/FishBoxNode.h"
#include "puzzle/view/elements/ElementLook.h"
#include "puzzle/view/elements/ElementNodeFactory.h"
#include "puzzle/view/machines/PumpkinNode.h"
#include "puzzle/view/machines/TreasureNode.h"
#include "puzzle/view/machines/WeederNode.h"

#include <algorithm>

namespace {
constexpr const char* kStencilFile = "GameLayer/TileBG/1.png";

// In tiles: how far an element slides off a belt, and onto the next.
constexpr float kBeltOverrun = 0.36f;

// Of the kinds that overlap their neighbours wherever they stand.
std::optional<int> ownZOrder(const ElementNode* node) {
    using enum ElementLook::Overlaps;
    const ElementLook& look = ElementLook::of(node->getElement()->getType());
    // Ice comes first: even a kind that overlaps the row above is ordered as a box while it is
    // locked.
    if (node->getElement()->isLockedByIce() || look.overlaps == RowBelow) return ElementNode::getBoxZOrder(node);
    if (look.overlaps == RowAbove) return node->getTallZOrder();
    return look.zOrder != BoardZOrder::kAtRest ? std::optional(look.zOrder) : std::nullopt;
}

int firstZOrder(const ElementNode* node) {
    const ElementLook& look = ElementLook::of(node->getElement()->getType());
    // This overlap counts only when the view is first placed. A conveyor step asks ownZOrder
    // alone, so a view that was carried gets the resting order unless its look names another.
    const bool isTall = look.overlaps == ElementLook::Overlaps::RowAboveUntilItMoves;
    return ownZOrder(node).value_or(isTall ? node->getTallZOrder() : BoardZOrder::kAtRest);
}

template <class View> bool isAnyDone(const RefMap<int, View>& views) {
    return std::ranges::any_of(views, [](const auto& entry) { return entry.second->isDone(); });
}

// Those without one come last.
std::optional<int> priorityOf(const FishBoxNode* box) {
    const ElementCollectCfg* collect = box->getElement()->getCollectCfg();
    return collect ? std::optional(collect->getPriority()) : std::nullopt;
}
}

ElementLayer::ElementLayer() = default;
ElementLayer::~ElementLayer() = default;

bool ElementLayer::init(TilePage* page) {
    if (!page || !Node::init()) return false;
    tilePage = page;
    // Has to be set before any stencil or view is placed, since their positions are worked out
    // from this height.
    setContentSize(getPageContentSize(page));
    setOpacityCascading(true);

    addClippingStencils();
    for (const auto& [key, element] : page->getElements()) {
        // An element on several cells can come up under more than one key. Its first view is
        // indexed under all of its cells, so the later keys are skipped.
        if (element->isSingleTile() || !elementNodes.contains(key)) addElementNode(element);
    }
    // Needs the treasure index, which the loop above has filled.
    checkTreasureBoxLight();
    return true;
}

void ElementLayer::addClippingStencils() {
    for (const auto& [key, tile] : tilePage->getTiles()) {
        const TilePortal* portal = tile->getTilePortal();
        auto hide = [this, &tile = *tile](TileDirection side) {
            addClippingStencil(TileConvert::transformTilePos(tile.getTileGravity(), side, tile.getTilePos()));
        };
        // Up and down follow the tile's gravity. Elements come out of an entry or an out portal,
        // so the cell before it is hidden, and they leave through an in portal, so the cell after
        // it is.
        if (tile->getTileType() == TileType::Entry || (portal && portal->isOutPortal())) hide(TileDirection::Up);
        if (portal && portal->isInPortal()) hide(TileDirection::Down);
    }
}

void ElementLayer::addClippingStencil(TilePos pos) {
    // Two tiles may hide the same cell, and one clip serves both.
    if (clippingNodes.contains(pos.getKey())) return;
    Node* stencil = Node::create();
    if (Sprite* square = Sprite::create(kStencilFile)) {
        square->setScale(tileSide() / square->getContentSize().width);
        square->setPosition(pos.getTilePosition(getContentSize().height));
        stencil->addChild(square);
    }
    ClippingNode* clipping = ClippingNode::create(stencil);
    // Inverted, the clip draws its children everywhere but on the square, so a view shows only as
    // far as it has left the hidden cell.
    clipping->setInverted(true);
    clipping->setOpacityCascading(true);
    // Clips of lower row numbers are drawn later, and within a row the order grows with the
    // column. Since a row takes up kMaxTileColNum steps, neighbouring rows don't mix.
    addChild(clipping, (kMaxTileRowNum - pos.row) * kMaxTileColNum + pos.col + BoardZOrder::kFalling);
    clippingNodes.set(pos.getKey(), clipping);
}

Vec2 ElementLayer::positionOf(const Element* element) const {
    return element->getTilePos().getTilePosition(element->getWidth(), element->getHeight(), getContentSize().height);
}

void ElementLayer::addElementNode(Element* element) {
    ElementNode* node = ElementNodeFactory::createElement(element);
    node->setAnchorPoint({0.5f, 0.5f});
    node->setPosition(positionOf(element));
    setElementNode(node);
    addChild(node, firstZOrder(node));
    node->updateLockSprite();
}

void ElementLayer::setElementNode(ElementNode* node) {
    if (!node) return;
    const Element* element = node->getElement();
    if (!element->isSingleTile()) {
        // Any of the covered cells finds the view. Such elements don't enter the special indexes
        // below.
        for (int key : element->getPosKeys()) elementNodes.set(key, node);
        return;
    }

    int key = element->getPosKey();
    elementNodes.set(key, node);
    if (element->isWeeder()) {
        auto* weeder = dynamic_cast<WeederNode*>(node);
        // A weeder that is done isn't indexed again when the index is rebuilt. One that becomes
        // done later stays in it until removeWeederNode, and that is what hasWeederIsDone finds.
        if (weeder && !weeder->isDone()) weederNodes.set(key, weeder);
    } else if (element->isFishBox()) {
        fishBoxNodes.set(key, dynamic_cast<FishBoxNode*>(node));
    } else if (element->isTreasureHolder()) {
        treasureNodes.set(key, dynamic_cast<TreasureNode*>(node));
    } else if (element->isPufferfish()) {
        pufferfishNodes.set(key, node);
    }
}

void ElementLayer::removeElementNode(const ElementNode* node) {
    if (!node || node->getElement()->isStatusOutOfTile()) return;
    // The index may hold the last reference to the view.
    RefPtr<const Element> element = node->getElement();
    if (element->isSingleTile()) {
        elementNodes.erase(element->getPosKey());
        // Weeders, treasure holders and fish boxes stay in their own indexes, and have remove
        // methods of their own.
        pufferfishNodes.erase(element->getPosKey());
    } else {
        for (int key : element->getPosKeys()) elementNodes.erase(key);
    }
}

void ElementLayer::addWaitingElementNode(ElementNode* node) {
    setClippingElementNode(node, TileDirection::Up);
    setElementNode(node);
}

// Unlike a waiting view, a leaving one isn't indexed, so a lookup by cell doesn't find it through
// this call.
void ElementLayer::addExitingElementNode(ElementNode* node) { setClippingElementNode(node, TileDirection::Down); }

void ElementLayer::setClippingElementNode(ElementNode* node, TileDirection side) {
    const TileData* tile = node ? tilePage->getTileAt(node->getTilePos()) : nullptr;
    if (!tile) return;
    TilePos hidden = TileConvert::transformTilePos(tile->getTileGravity(), side, node->getTilePos());
    // This is where the view gets its parent. If the hidden cell has no clip, it isn't attached
    // here.
    if (ClippingNode* clipping = clippingNodes.get(hidden.getKey())) clipping->addChild(node);
}

template <class Function> void ElementLayer::rearrange(Function moveView) {
    // The index is emptied before it is filled again. If two views trade cells 3 and 5, writing
    // into the old map would overwrite one of them before its turn.
    RefMap<int, ElementNode> before = std::exchange(elementNodes, {});
    weederNodes.clear();
    fishBoxNodes.clear();
    treasureNodes.clear();
    pufferfishNodes.clear();
    for (const auto& [key, node] : before) {
        // The key is still the old cell, while the element already has its new one. The function
        // returns true for a view that it set moving.
        if (moveView(node.get(), TilePos::getPos(key))) {
            shuffledNodes.append(node);
            node->getElement()->setStatus(MoveStatus::Falling);
        }
        setElementNode(node);
    }
}

void ElementLayer::finishRearranging(float time, const std::function<void()>& done) {
    refreshingElements = true;
    // The callback is held by reference, so the function passed in has to outlive the delay. The
    // timer runs even if no view moved.
    runAfter(this, time, [this, &done] {
        // Lifted before the callback, so that the callback itself can start the next shuffle or
        // conveyor step.
        refreshingElements = false;
        for (ElementNode* node : std::exchange(shuffledNodes, {})) {
            if (auto zOrder = ownZOrder(node)) node->setZOrder(*zOrder);
            node->getElement()->setStatus(MoveStatus::AtRest);
        }
        if (done) done();
    });
}

void ElementLayer::refreshElements() {
    // One flag guards shuffles and conveyor steps alike, as both rebuild the same index and share
    // shuffledNodes. A call that comes too early is dropped, not queued.
    if (refreshingElements) return;
    rearrange([this](ElementNode* node, TilePos) {
        if (!node->getElement()->isNormalElement() || !node->getElement()->isMovable()) return false;
        constexpr float kHalf = kElementRefreshTime / 2;
        Vec2 target = positionOf(node->getElement());
        node->setZOrder(BoardZOrder::kSwapping);
        // The view goes to the point halfway, reloads its look there and goes on. From x 0 to x
        // 200 it reloads at 100.
        node->runAction(sequence({backIn(moveTo(kHalf, (target + node->getPosition()) / 2)),
                                  call([node] { node->reload(); }), backOut(moveTo(kHalf, target))}));
        return true;
    });
    finishRearranging(kElementRefreshTime, onRefreshElementsDone);
}

void ElementLayer::conveyorElements() {
    if (refreshingElements) return;
    rearrange([this](ElementNode* node, TilePos from) {
        const TileCover* cover = tilePage->getTileCoverAt(from);
        // Only views that stood on a belt are moved. The others are just indexed again.
        if (!cover || cover->isEmpty() || cover->getTileCoverType() != TileCoverType::Conveyor) return false;
        node->setZOrder(ownZOrder(node).value_or(BoardZOrder::kAtRest));
        carry(node, from);
        return true;
    });
    finishRearranging(kElementConveyorTime, onConveyorElementsDone);
}

void ElementLayer::carry(ElementNode* node, TilePos from) {
    // The cover is used unchecked, so the caller must have found a belt at this cell, as
    // conveyorElements does.
    const TileCover* belt = tilePage->getTileCoverAt(from);
    Vec2 target = positionOf(node->getElement());
    // Within a belt the view simply slides to the next cell. Only at the end of a belt that leads
    // on to another cell does it vanish and come up again.
    if (belt->getTileCoverLevel() != TileCover::kConveyorEndLevel || !belt->getNextPos()) {
        node->runAction(sineInOut(moveTo(kElementConveyorTime, target)));
        return;
    }
    constexpr float kHalf = kElementConveyorTime / 2;
    // With tiles of 100, a belt that moves one cell to the right gives an offset of 36 to the
    // right.
    auto overrunAt = [this](TilePos pos) {
        return tilePage->getTileCoverDisplacementAt(pos) * tileSide() * kBeltOverrun;
    };
    // The jump comes while the view is faded out and at scale 0, so it isn't seen. The view then
    // starts short of its target, against the direction of the next belt, and grows as it slides
    // in.
    node->runAction(sequence({
        spawn({sineIn(moveBy(kHalf, overrunAt(from))), fadeOut(kHalf), scaleTo(kHalf, 0)}),
        place(target - overrunAt(*belt->getNextPos())),
        spawn({sineOut(moveTo(kHalf, target)), fadeIn(kHalf), scaleTo(kHalf, 1)}),
    }));
}

void ElementLayer::runWindActionAt(TilePos pos, TileGravity gravity) {
    if (ElementNode* node = getElementAt(pos)) node->runWindAction(gravity);
}

template <class Test> std::vector<ElementNode*> ElementLayer::viewsOf(Test test) const {
    // The list is a copy, so callers may change the index while they go through it. A view on
    // several cells has a key for each and is listed as often.
    std::vector<ElementNode*> views;
    for (const auto& [key, node] : elementNodes) {
        if (test(*node->getElement())) views.push_back(node);
    }
    return views;
}

std::vector<ElementNode*> ElementLayer::getAllRingElements() const {
    return viewsOf([](const Element& each) { return each.isRing() && each.getHoldType() == HoldType::RingOnTrack; });
}

std::vector<ElementNode*> ElementLayer::getAllLanternElements(ElementColor color) const {
    return viewsOf([color](const Element& each) { return each.isLantern() && each.getColor() == color; });
}

WeederNode* ElementLayer::getCanCollectGoalWeeder(const Element* element) const {
    return element ? weederNodes.get(tilePage->getCanCollectWeederKey(element)) : nullptr;
}

bool ElementLayer::hasWeederIsDone() const { return isAnyDone(weederNodes); }

void ElementLayer::removeWeederNode(const Element* weeder) {
    if (weeder) weederNodes.erase(weeder->getPosKey());
}

TreasureNode* ElementLayer::getCanCollectGoalTreasure(const Element* element) const {
    if (!element) return nullptr;
    TreasureNode* litElsewhere = nullptr;
    for (const auto& [key, holder] : treasureNodes) {
        if (!holder->isLighted() || holder->isGoalComplete()) continue;
        // A lit, unfinished holder on the active part of the page wins at once. The first one lit
        // elsewhere is only remembered.
        if (tilePage->isTileActive(holder->getTilePos())) return holder;
        if (!litElsewhere) litElsewhere = holder;
    }
    // The holder lit elsewhere serves unless the page calls treasures scarce for this element.
    // Otherwise the page names the cell, and the result is null if no holder is indexed there.
    if (litElsewhere && !tilePage->isTreasureScarce(element)) return litElsewhere;
    return treasureNodes.get(tilePage->getCanCollectTreasureKey(element));
}

bool ElementLayer::hasTreasureIsDone() const { return isAnyDone(treasureNodes); }

void ElementLayer::removeTreasureNode(const Element* treasure) {
    if (treasure) treasureNodes.erase(treasure->getPosKey());
}

void ElementLayer::checkTreasureBoxLight() {
    // This piece never gets a view. It only serves to ask which holder would take the next piece,
    // and that one is lit.
    Element* piece = ElementFactory::createElement(ElementType::Treasure, {});
    piece->setStage(ElementStage::TreasurePiece);
    if (TreasureNode* holder = getCanCollectGoalTreasure(piece)) holder->lightBox();
}

std::vector<FishBoxNode*> ElementLayer::getEmptyFishBox(int count) const {
    std::vector<FishBoxNode*> boxes;
    for (const auto& [key, box] : fishBoxNodes) {
        auto* element = dynamic_cast<ElementFishBox*>(box->getElement());
        if (element && element->isEmptyFishBox()) boxes.push_back(box);
    }
    std::ranges::stable_sort(boxes, std::greater(), priorityOf);
    // Being stable, this keeps the priority order within both groups. With priority 5 off the
    // active tiles, and 3 and none on them, the order becomes 3, none, 5, so a count of 2 leaves
    // out the 5.
    std::ranges::stable_partition(boxes,
                                  [this](const FishBoxNode* box) { return tilePage->isTileActive(box->getTilePos()); });
    // A negative count has to become 0 first. As an unsigned size it would be huge, and all the
    // boxes would be returned.
    boxes.resize(std::min<std::size_t>(boxes.size(), std::max(count, 0)));
    return boxes;
}

void ElementLayer::removeFishBoxNode(const Element* fishBox) {
    if (fishBox) fishBoxNodes.erase(fishBox->getPosKey());
}

void ElementLayer::closeAllToaster() {
    for (const auto& [key, element] : tilePage->getElements()) {
        // Only the model changes here, and no view is reloaded.
        if (element->isToaster() && element->getLevel() == 1) element->setLevel(0);
    }
}

void ElementLayer::closeAllPumpkin() {
    for (ElementNode* node : viewsOf(std::mem_fn(&Element::isPumpkinBox))) {
        if (auto* box = dynamic_cast<ElementPumpkin*>(node->getElement())) box->closePumpkinBox();
    }
}

void ElementLayer::updateAllPumpkinBoxWithClear() {
    for (ElementNode* node : viewsOf(std::mem_fn(&Element::isPumpkinBox))) {
        if (auto* box = dynamic_cast<PumpkinNode*>(node)) box->runClearPumpkinAction(true);
    }
}

void ElementLayer::reloadAll(ElementType type) {
    for (ElementNode* node : viewsOf([type](const Element& each) { return each.getType() == type; })) node->reload();
}

void ElementLayer::close(const RefVector<Element>& elements, ElementType type) {
    for (Element* element : elements) {
        if (element->getType() != type) continue;
        element->setLevel(0);
        // Unlike closeAllToaster, this shows the new level at once. The view is found by the
        // element's present cell, so the index must be up to date.
        if (ElementNode* node = getElementAt(element->getTilePos())) node->reload();
    }
}

void ElementLayer::checkLevelBackElements() {
    // The index itself is walked here, not a copy, so the action must not add or remove pufferfish
    // views before it returns.
    for (const auto& [key, node] : pufferfishNodes) {
        auto* fish = dynamic_cast<ElementPufferfish*>(node->getElement());
        auto* view = dynamic_cast<PufferfishNode*>(node.get());
        if (fish && fish->canBackLevel() && view) view->runBackBoxAction();
    }
}

/*
 * Replaces the element of a cell or alters it in place: bombs, gifts, pinatas, keys, pumpkins and
 * new colours. The usual path is to hold the old view, build the product on its position, let
 * takeCell enter it in the view layer and the model, send the old view off, then settle the
 * product and repair the cell. Bombs, gifts and pinatas first check what has become of their
 * target. The last two methods answer questions about colours and change nothing.
 */
#include "puzzle/engine/TilePageLayer.h"

#include "data/events/LiveEventData.h"
#include "data/events/collect/TreasureCollect.h"
#include "engine/actions/Actions.h"
#include "puzzle/effects/AnimationController.h"
#include "puzzle/effects/AnimationLayer.h"
#include "puzzle/engine/ClearController.h"
#include "puzzle/engine/RepairController.h"
#include "puzzle/engine/clears/Delivery.h"
#include "puzzle/model/board/TilePage.h"
#include "puzzle/model/config/LevelCfg.h"
#include "puzzle/model/elements/ElementBomb.h"
#include "puzzle/model/elements/ElementPinata.h"
#include "puzzle/model/play/GameData.h"
#include "puzzle/model/play/Goal.h"
#include "puzzle/view/BoardZOrder.h"
#include "puzzle/view/elements/ElementLayer.h"
#include "puzzle/view/elements/ElementNodeFactory.h"
#include "ui/words/Timing.h"

#include <algorithm>

namespace {
// What the badge of a red collect event promises for each bomb at the end of a level.
constexpr int kRedGemsPerBonusBomb = 5;

// A key grows into its cell.
constexpr float kKeyLandingScale = 0.918f;
constexpr float kKeyLandingTime = 0.16f;

struct GiftLock {
    GiftShootType shot;
    LockType lock;
    int level;
};
constexpr GiftLock kGiftLocks[] = {
    {GiftShootType::ChainLeft1, LockType::ChainLeft, 1},
    {GiftShootType::ChainLeft2, LockType::ChainLeft, 2},
    {GiftShootType::ChainRight1, LockType::ChainRight, 1},
    {GiftShootType::ChainRight2, LockType::ChainRight, 2},
    {GiftShootType::Ice1, LockType::Ice, 1},
    {GiftShootType::Ice2, LockType::Ice, 2},
};

// The bomb must get its cell from the gem through the constructor: changeElementToBomb gives it no
// position before takeCell reads one.
Element* bombFrom(const Element* gem, BombType type) {
    auto* bomb = makeValue<ElementBomb>(gem);
    bomb->setType(ElementType::Bomb);
    bomb->setBomb(type);
    return bomb;
}

// The vase or the bomb that a shot makes of a gem.
Element* giftFrom(const Element* gem, GiftShootType shot) {
    Element* copy = gem->createCopy();
    if (shot != GiftShootType::Vase1 && shot != GiftShootType::Vase2) {
        // The shots that make bombs share their numbers with BombType, so both enums must agree. A
        // number above Rainbow becomes Rainbow. The locks do not get here, since
        // changeElementByGift finds them in kGiftLocks first.
        return bombFrom(copy, std::min(static_cast<BombType>(shot), BombType::Rainbow));
    }
    copy->setType(ElementType::Vase);
    copy->setLevel(shot == GiftShootType::Vase1 ? 1 : 2);
    return copy;
}

ElementNode* viewInPlaceOf(const ElementNode* old, Element* product) {
    product->setTilePos(old->getTilePos());
    return ElementNodeFactory::createElement(product);
}

bool isColorGoal(GoalID id) { return isElementColor(static_cast<ElementColor>(id)); }

// Of the open colour goals, the last that wants more than every open goal before it.
ElementColor mostWantedColor(const Goal& goal) {
    ElementColor color = ElementColor::None;
    int most = 0;
    for (const GoalItem* item : goal.getItems()) {
        if (item->isCompleted() || item->getNum() <= most) continue;
        // Other goals raise the mark too, without naming a colour. Open goals of red 10, a
        // non-colour 20 and blue 15 give red; red 10 and blue 12 give blue. On a tie the earlier
        // one stays.
        most = item->getNum();
        if (isColorGoal(item->getID())) color = static_cast<ElementColor>(item->getID());
    }
    return color;
}
}

void TilePageLayer::takeCell(ElementNode* view, Node* parent, int zOrder) {
    view->setAnchorPoint({0.5f, 0.5f});
    view->setPosition(positionOf(view->getTilePos()));
    if (parent) parent->addChild(view, zOrder);
    // An element out of its tile is only shown: the cell may belong to another, which must not be
    // overwritten.
    if (view->getElement()->isStatusOutOfTile()) return;
    elementLayer->setElementNode(view);
    tilePage->setElement(view->getElement());
}

// The element is an ordinary one from now on, and may match where it stands.
void TilePageLayer::settle(ElementNode* node) {
    node->getElement()->setStatus(MatchStatus::None);
    node->reload();
    checkMatchingByRepaired(node);
}

bool TilePageLayer::isCollectable(const Element* element) const {
    return tilePage->isMinecartCanCollect(element) || tilePage->isWeederCanCollect(element) ||
           gameData->getGoal()->canCollect(element);
}

void TilePageLayer::flyToCollector(ElementNode* node, bool countsForGoal) {
    // With countsForGoal false the goal is no taker; what neither minecart nor weeder wants then
    // flies by moveToGoalElementAction instead of a delivery.
    const int takers = Delivery::kMinecart | Delivery::kWeeder | (countsForGoal ? Delivery::kGoal : 0);
    const Delivery delivery(*clearController, node->getElement(), takers);
    delivery ? delivery.fly(node) : animationLayer->moveToGoalElementAction(node);
}

void TilePageLayer::changeElementToBomb(ElementNode* node, BombType bomb) {
    if (!node || !node->getElement()->isNormalElement()) return;
    // While the move was on its way, a weeder or a cascade may have taken the gem or made it fall.
    const Element* gem = node->getElement();
    const bool isWaiting = gem->isStatusMovable() || gem->getMatchStatus() == MatchStatus::Combining;
    // Both tests are needed: the status shows a gem that is busy otherwise, the lookup one whose
    // cell has passed to another view. A gem lit by showBoosterLight waits as Combining.
    if (!isWaiting || elementLayer->getElementAt(gem->getTilePos()) != node) return;
    RefPtr<ElementNode> old = node;
    // Counted while the view still hangs in the scene, as its world position is needed.
    countConvertedGem(node);
    Node* parent = node->getParent();
    if (!parent) return;

    if (isCollectable(node->getElement())) {
        // A copy plays the clearing and flies to its taker, so the gem itself can be dropped once
        // the bomb has its cell.
        ElementNode* copy = node->createCopy();
        copy->setAnchorPoint({0.5f, 0.5f});
        copy->setPosition(positionOf(node->getTilePos()));
        parent->addChild(copy, node->getZOrder());
        animationController->playAnimationEliminate(copy);
        flyToCollector(copy, true);
    }

    Element* element = bombFrom(node->getElement(), bomb);
    // The lit gem may have passed this status on to the bomb, which is to be an ordinary element.
    if (element->getMatchStatus() == MatchStatus::Combining) element->setStatus(MatchStatus::None);
    ElementNode* view = ElementNodeFactory::createElement(element);
    takeCell(view, parent, node->getZOrder());
    node->removeFromParent();
    view->reload();
}

void TilePageLayer::countConvertedGem(const ElementNode* node) {
    LiveEventData* events = gameData->getLiveEventData();
    if (!events->getTreasureCollect()) return;
    const ElementCollectType type = events->getTreasureCollect()->getCollectType();
    const Vec2 place = node->toWorld(middleOf(node));

    // In the bonus round a conversion only plays the animation, with 5 for Red or 1 for Single,
    // whatever the gem's colour. Otherwise a red gem is also added to the event's count.
    if (gameData->getStatus() == GameStatus::Bonus) {
        if (type == ElementCollectType::Red) animationLayer->playCollectAni(place, type, kRedGemsPerBonusBomb);
        if (type == ElementCollectType::Single) animationLayer->playCollectAni(place, type, 1);
    } else if (type == ElementCollectType::Red && node->getElement()->getColor() == ElementColor::Red) {
        events->addTreasureCollectNum(1);
        animationLayer->playCollectAni(place, type, 1);
    }
}

void TilePageLayer::changeNormalElementColor(ElementColor color, TilePos pos) {
    ElementNode* node = elementLayer->getElementAt(pos);
    if (!node || node->getElement()->getType() != ElementType::Normal) return;
    node->stopAllActions();
    // A stopped action may leave the gem at a size in between.
    node->setScale(1);
    node->getElement()->setColor(color);
    settle(node);
    repairController->repairElementAt(pos);
}

void TilePageLayer::addLockedByGiftElement(ElementNode* node) {
    // No duplicates, so that the single remove in changeElementByGift is enough to release the
    // node.
    if (!lockedByGiftNodes.contains(node)) lockedByGiftNodes.append(node);
}

void TilePageLayer::changeElementByGift(ElementNode* node, GiftShootType shot) {
    RefPtr<ElementNode> old = node;
    // Released before the early returns, so a shot that comes to nothing does not leave the node
    // on the list. The reference above keeps it alive.
    lockedByGiftNodes.remove(node);
    if (!node || shot == GiftShootType::None) return;
    // While the shot was on its way, a ring or a bomb that was flown in may have taken the target.
    if (node->getElement()->isStatusClearing() || node->getElement()->isStatusCleared()) return;

    const GiftLock* lock = std::ranges::find(kGiftLocks, shot, &GiftLock::shot);
    // A lock changes the element in place and the view stays; other shots put a new view in the
    // cell.
    if (lock != std::end(kGiftLocks)) {
        node->getElement()->setLockType(lock->lock);
        node->getElement()->setLockLevel(lock->level);
    } else {
        node = ElementNodeFactory::createElement(giftFrom(old->getElement(), shot));
        takeCell(node, old->getParent(), old->getZOrder());
        isCollectable(old->getElement()) ? flyToCollector(old, false) : old->removeFromParent();
    }

    // Read before settle: its match check may clear the node, and the repair needs the cell all
    // the same.
    const TilePos cell = node->getTilePos();
    node->getElement()->clearMatchInfo();
    settle(node);
    if (shot == GiftShootType::Ice1 || shot == GiftShootType::Ice2) animationController->playAnimationIceTouch(node);
    repairController->repairElementAt(cell);
}

void TilePageLayer::changeElementToPinata(ElementNode* node, Element* pinata) {
    if (!node || !dynamic_cast<ElementPinata*>(pinata)) return;
    RefPtr<ElementNode> old = node;
    const TilePos cell = old->getTilePos();
    // What it was aimed at has gone meanwhile, and the cell may be another's by now: it bursts as it lands.
    const bool hasMissed = old->getElement()->isStatusCleared();
    if (hasMissed) {
        // Set before takeCell, which then shows the pinata without giving it the cell. For the
        // same reason the early return below skips settle and the repair.
        pinata->setStatusOutOfTile(true);
        pinata->setLevel(1);
    }

    ElementNode* view = viewInPlaceOf(old, pinata);
    takeCell(view, old->getParent() ? old->getParent() : elementLayer.get(), view->getTallZOrder());
    old->removeFromParent();
    if (hasMissed) return clearAlone(view, MatchType::Match);
    settle(view);
    repairController->repairElementAt(cell);
}

void TilePageLayer::changeElementToKey(ElementNode* node, Element* key) {
    if (!node || !key) return;
    RefPtr<ElementNode> old = node;
    const TilePos cell = old->getTilePos();
    ElementNode* view = viewInPlaceOf(old, key);
    takeCell(view, old->getParent() ? old->getParent() : elementLayer.get(), BoardZOrder::kAtRest);
    // The key already has the cell. A plain gem stays beneath it for the 0.16 seconds in which the
    // key grows to full size.
    clearByProduct(old, MatchType::Key, kKeyLandingTime);

    view->setScale(kKeyLandingScale);
    view->runAction(scaleTo(kKeyLandingTime, 1));
    settle(view);
    // The repair waits for the landing, or the key could start to fall while it is still growing.
    // It is given the cell and not the view.
    runAfter(this, kKeyLandingTime, [this, cell] { repairController->repairElementAt(cell); })->setTag(kHitActionTag);
}

void TilePageLayer::changeElementToPumpkin(ElementNode* node, Element* pumpkin) {
    if (!node || !pumpkin) return;
    RefPtr<ElementNode> old = node;
    const TilePos cell = old->getTilePos();
    ElementNode* view = viewInPlaceOf(old, pumpkin);
    takeCell(view, old->getParent(), view->getTallZOrder());
    clearByProduct(old, MatchType::Pumpkin, 0);
    settle(view);
    repairController->repairElementAt(cell);
}

// A gem that nobody wants just goes, after lingering below the product. All else is cleared in full.
void TilePageLayer::clearByProduct(ElementNode* node, MatchType product, float lingering) {
    Element* element = node->getElement();
    if (element->isNormalElement() && !isCollectable(element)) {
        if (lingering == 0) return node->removeFromParent();
        node->runAction(sequence({delay(lingering), removeSelf()}));
        return;
    }

    // The old info is dropped, and the element becomes the centre of a match of the product's
    // kind.
    element->clearMatchInfo();
    element->getMatchInfo()->setMatchType(product);
    element->getMatchInfo()->setIsCenterElement(true);
    // The cell is the product's by now, so a bomb must not go off as its owner.
    if (element->getType() == ElementType::Bomb) element->setStatusOutOfTile(true);
    if (element->isLocked()) {
        clearController->clearLock(node);
    } else if (element->isLockedDisplay()) {
        clearController->clearLockDisplay(node);
    }
    clearAlone(node, product);
}

std::vector<ElementColor> TilePageLayer::getCannotColoringColors(ElementColor color) const {
    std::vector<ElementColor> colors;
    auto add = [&colors](ElementColor more) {
        if (std::ranges::find(colors, more) == colors.end()) colors.push_back(more);
    };
    for (TilePos cell : tilePage->getBounds()) {
        const Element* element = tilePage->getElementAt(cell);
        if (element && element->isGenerator()) add(element->getColor());
    }
    if (color == ElementColor::None) {
        if (ElementColor wanted = mostWantedColor(*gameData->getGoal()); wanted != ElementColor::None) add(wanted);
    }
    // Ruling out the whole palette would leave nothing to choose. With 4 level colours, three from
    // generators and the fourth most wanted, the list reaches 4 and is emptied. The comparison is
    // by count, so add must keep out duplicates.
    if (colors.size() == gameData->getLevelCfg()->getElementColors().size()) colors.clear();
    return colors;
}

bool TilePageLayer::isGeneratorGoal(GoalID id) const {
    // The first test guards the cast below, which makes sense only for a goal that is a colour.
    return isColorGoal(id) &&
           std::ranges::any_of(tilePage->getAllElementOnlyInCurrentCheckPoint(ElementType::Generator),
                               [id](const Element* one) { return one->getColor() == static_cast<ElementColor>(id); });
}

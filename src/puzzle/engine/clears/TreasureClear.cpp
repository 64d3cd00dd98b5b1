/*
 * Swaps a matched treasure holder for the element inside it, then plays a short pop. Board and
 * views already hold the content before the pop begins, and its falling status marks it as under
 * way until didPopOut puts it to rest and lets the board react.
 */
#include "puzzle/engine/clears/TreasureClear.h"

#include "puzzle/view/elements/ElementNodeFactory.h"
#include "ui/actions/KeyFrames.h"
#include "ui/util/Fitted.h"
#include "ui/words/Placing.h"

namespace {
constexpr float kPopScale = 0.9f;
// Above the lower edge of its cell.
constexpr float kPopFoot = 8;
constexpr KeyFrame kPop[] = {{.time = 0.07f, .move = {-3, 8}, .turn = 6},
                             {.time = 0.1f, .move = {3, 24}, .turn = -2},
                             {.time = 0.08f, .move = {0, -38}, .scale = 1, .turn = 0}};
}

void TreasureClear::clearTreasureElement(ElementNode* holder) const {
    if (holder->getElement()->getMatchInfo()->getMatchType() != MatchType::Match) return;
    Element* content = board().getTreasureElement(holder->getElement());
    // An empty holder is cleared like a normal element.
    if (!content) return after(kTimeExtraClearDelay, &ClearWork::didClearNormalElement, holder);

    content->setTilePos(holder->getTilePos());
    ElementNode* node = ElementNodeFactory::createElement(content);
    node->setPosition(holder->getPosition());
    views().addChild(node, holder->getZOrder());
    // A chain can be laid over it only now.
    node->updateLockSprite();

    const RefPtr held = holder;
    // Holder and content share one cell, so the holder must go first; removing it later could take
    // out the content.
    board().removeElement(holder->getElement());
    views().removeElementNode(holder);
    board().setElement(content);
    views().setElementNode(node);
    holder->removeFromParent();
    popOut(node);
}

void TreasureClear::popOut(ElementNode* node) const {
    node->setAnchorPoint(At::Bottom);
    // Moving the anchor from middle to bottom would lift the picture by half its height. At a
    // height of 100, with fitting left aside, it is lowered by 50 - 8 = 42.
    node->setPosition(node->getPosition() - Vec2(0, node->getContentSize().height / 2 - fitted(kPopFoot)));
    node->setScale(kPopScale);
    node->getElement()->setStatus(MoveStatus::Falling);
    node->runAction(sequence({keyFrames(kPop), step([*this, node] { didPopOut(node); })}));
}

void TreasureClear::didPopOut(ElementNode* node) const {
    node->setAnchorPoint(At::Middle);
    node->setPosition(positionOf(node->getTilePos()));
    node->getElement()->setStatus(MoveStatus::AtRest);
    // The check is needed only when the repair has nothing to do.
    if (!repair(node->getTilePos())) checkElementAfterClear(node);
}

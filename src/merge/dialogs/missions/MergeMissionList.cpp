/*
 * Keeps a row of cards in step with the player's tasks. updateMissionScrollLayer gives the settled
 * state: it refreshes the tasks, rebuilds the cards if they no longer match, and puts each one
 * straight into its column. A claim takes an animated route to the same end: playClaimAction
 * shrinks the card, updateItemsAfterClaimed matches cards with tasks, closeUp starts the moves,
 * and updateMissionScrollLayer then settles the strip and enables the menus again. The cards stay
 * in the order of the tasks; their column numbers alone say where they stand.
 */
#include "merge/dialogs/missions/MergeMissionList.h"

#include "engine/base/Tell.h"
#include "events/EventSkeletons.h"
#include "framework/presentation/scrolling/QNScrollLayer.h"
#include "framework/presentation/scrolling/QNScrollMenu.h"
#include "merge/model/MergeData.h"
#include "merge/model/tasks/MergeTaskData.h"
#include "merge/view/MergeSkeletons.h"
#include "ui/words/Words.h"

#include <algorithm>
#include <cmath>

using quarn2d::QNScrollLayer;

namespace {

constexpr Size kSize{805, 226};
constexpr Rect kBackgroundMiddle{70, 102, 18, 22};
constexpr Size kView{750, 300};
constexpr int kColumnsInView = 3;
constexpr float kFirstColumnX = 137;
constexpr float kColumnWidth = 238;
constexpr float kCardY = kSize.height / 2 + 34;
// For each column that a card slides.
constexpr float kOvershoot = 15;

// The side is also a sign: it mirrors an arrow's place and swing, so the left one stands at −380
// and the right one at 380.
constexpr float kLeft = -1, kRight = 1;
constexpr float kArrowX = 380;
constexpr Size kArrowBox{53, 140};
constexpr float kArrowSwing = 10;
// How near an end of the strip its mask begins to fade, and its arrow goes.
constexpr float kMaskFade = 52;
constexpr float kArrowGone = 40;

// popUp takes 0.2 + 0.134 + 0.166 seconds and slide 0.3 + 0.2, so both end as the strip is laid
// out afresh. Change the three together, or cards will jump.
constexpr float kClosingUpTime = 0.5f;

MergeTaskData* taskData() { return MergeData::current()->getTaskData(); }

void popUp(Node* card) {
    card->runAction(
        sequence({sineOut(scaleTo(0.2f, 1.1f)), sineInOut(scaleTo(0.134f, 0.95f)), sineInOut(scaleTo(0.166f, 1))}));
}

// For one column a card goes 253 to the right and 15 back, 238 in all; for −2 columns it goes 506
// to the left and 30 back.
void slide(Node* card, float columns) {
    card->runAction(sequence({sineInOut(moveBy(0.3f, fitted((kColumnWidth + kOvershoot) * columns, 0))),
                              sineInOut(moveBy(0.2f, fitted(-kOvershoot * columns, 0)))}));
}

}

bool MergeMissionList::init() {
    if (!Node::init()) return false;
    resources.load({.sheets = {"Merge/MergeMission/MergeMissionList"},
                    .spines = {EventSkeletons::DungeonQuestLightAni, MergeSkeletons::MergeTaskAni}});
    setContentSize(fitted(kSize));
    setOpacityCascading(true);
    put(this, stretchedFrame("MergeMissionList/ListBG.png", kBackgroundMiddle, kSize));
    scrollLayer = put(this, QNScrollLayer::create(fitted(kView)));
    scrollLayer->setDirection(QNScrollLayer::Direction::Horizontal);
    scrollLayer->didScrollCallback = [this](QNScrollLayer*) { onScrollLayerDidScroll(); };
    scrollMenu = quarn2d::QNScrollMenu::create();
    scrollMenu->setPosition(0, 0);
    scrollLayer->addChild(scrollMenu);
    updateMissionScrollLayer();
    return true;
}

void MergeMissionList::updateReminder() {
    for (MergeMissionListItem* card : cards) card->updateReminder();
}

void MergeMissionList::updateProgress() {
    for (MergeMissionListItem* card : cards) card->updateProgress();
    // A task that has become complete also changes the order of the columns.
    updateMissionScrollLayer();
}

void MergeMissionList::updateMissionScrollLayer() {
    taskData()->updateTasks();
    taskData()->synDisplay();
    // A rebuild throws every card away, so cards that still match the tasks are kept and only
    // placed anew.
    if (!showsTasks(taskData()->getAllTaskItem())) {
        scrollMenu->removeAllChildren();
        cards.clear();
        for (MergeTaskItem* task : taskData()->getAllTaskItem()) {
            if (!task->isRewardClaimed()) cards.append(addCard(task));
        }
    }
    // From the middle of the first card to that of the last, with 137 at either end: three cards
    // take 2 * 238 + 274 = 750, exactly the view, and four take 988. Without cards the sum is 36,
    // and the view's width is used.
    const float width = kColumnWidth * static_cast<float>(std::ssize(cards) - 1) + 2 * kFirstColumnX;
    scrollLayer->setScrollSize(fitted(Size(std::max(kView.width, width), kView.height)));
    assignColumns();
    for (MergeMissionListItem* card : cards) placeInColumn(card, card->getWillDisplayCol());
    updateEdges();
    setMenusEnabled(true);
    onScrollLayerDidScroll();
}

bool MergeMissionList::showsTasks(const RefVector<MergeTaskItem>& tasks) const {
    // The order is not compared, since assignColumns works it out afresh.
    return cards.size() == tasks.size() && std::ranges::all_of(cards, [&](const MergeMissionListItem* card) {
               return tasks.contains(card->getMergeTaskItem());
           });
}

MergeMissionListItem* MergeMissionList::addCard(MergeTaskItem* task) {
    return put(scrollMenu, MergeMissionListItem::create(task, [this](Ref* card) {
                   playButtonSound();
                   tell(itemClickCallback, static_cast<MergeMissionListItem*>(card));
               }));
}

// Two passes, each in the order of the tasks: if only the second of three is complete, their
// columns become 2, 1 and 3. Only the column to move to is set, so closeUp can still read how far
// each card has to go.
void MergeMissionList::assignColumns() {
    int column = 0;
    for (const bool complete : {true, false}) {
        for (MergeMissionListItem* card : cards) {
            if (card->getMergeTaskItem()->isCompleted() == complete) card->setWillDisplayCol(++column);
        }
    }
}

void MergeMissionList::placeInColumn(MergeMissionListItem* card, int column) {
    // This sets both column numbers, so the card's getColDifference is 0 from here on.
    card->setDisplayCol(column);
    card->setPosition(fitted(kFirstColumnX + kColumnWidth * static_cast<float>(column - 1), kCardY));
}

void MergeMissionList::updateEdges() {
    const bool overflows = EdgeMasks::areNeededBy(scrollLayer);
    scrollLayer->setBounce(overflows ? QNScrollLayer::Bounce::Stiff : QNScrollLayer::Bounce::None);
    // Made once, then only shown or hidden as the number of cards changes.
    if (overflows && !arrowMenu) {
        masks.putMirrored(this, "MergeMissionList/ListMask.png", 376.5f, 1);
        arrowMenu = putMenu(this);
        leftArrow = addArrow("MergeMissionList/Arrow1.png", kLeft);
        rightArrow = addArrow("MergeMissionList/Arrow2.png", kRight);
    }
    masks.setVisible(overflows);
    if (arrowMenu) arrowMenu->setVisible(overflows);
}

MainSpriteItem* MergeMissionList::addArrow(const char* picture, float side) {
    Node* box = group(kArrowBox);
    // The picture swings within its box, so the button itself stays in place.
    put(box, frame(picture))
        ->runAction(repeatForever(sequence({sineInOut(moveTo(0.5f, pointIn(box, {side * kArrowSwing, 0}))),
                                            sineInOut(moveTo(0.5f, pointIn(box, {})))})));
    return putButton(arrowMenu, box, {side * kArrowX, 0}, [this, side] { scrollTowards(side); });
}

void MergeMissionList::onScrollLayerDidScroll() {
    masks.follow(scrollLayer, kMaskFade);
    if (!arrowMenu) return;
    // The offset is 0 at the left end and falls to minOffsetX at the right one.
    const float x = scrollLayer->getContentOffset().x;
    leftArrow->setVisible(x <= -fitted(kArrowGone));
    rightArrow->setVisible(x >= scrollLayer->minOffsetX() + fitted(kArrowGone));
}

void MergeMissionList::scrollTowards(float side) {
    // A strip that rests on a column's edge misses it by a rounding error.
    constexpr float kRounding = 0.001f;
    // How many columns are hidden on the left. From 1.4 the left arrow leads to 1 and the right
    // one to 2; from a rest at 1 they lead to 0 and 2.
    const float hidden = -scrollLayer->getContentOffset().x / fitted(kColumnWidth);
    const float next = side == kLeft ? std::ceil(hidden - kRounding) - 1 : std::floor(hidden + kRounding) + 1;
    // With five cards at most 2 columns can be hidden, which is also where the strip ends.
    const float last = static_cast<float>(std::ssize(cards) - kColumnsInView);
    if (side == kLeft ? next < 0 : next > last) return;
    scrollLayer->setContentOffset(fitted(-kColumnWidth * std::clamp(next, 0.0f, last), 0), true);
}

void MergeMissionList::setMenusEnabled(bool enabled) {
    scrollMenu->setEnabled(enabled);
    if (arrowMenu) arrowMenu->setEnabled(enabled);
}

void MergeMissionList::playClaimAction(MergeMissionListItem* card) {
    if (!card) return;
    // A second claim must not start while the cards move; updateMissionScrollLayer lifts this.
    setMenusEnabled(false);
    card->runAction(sequence({sineIn(scaleTo(0.2f, 0)), call([this, card] { updateItemsAfterClaimed(card); })}));
}

void MergeMissionList::updateItemsAfterClaimed(MergeMissionListItem* claimed) {
    // The old cards are held here while the list is filled again in the order of the tasks.
    const RefVector<MergeMissionListItem> former = std::exchange(cards, {});
    RefVector<MergeMissionListItem> newcomers;
    for (MergeTaskItem* task : taskData()->getAllTaskItem()) {
        // The claimed task has to be marked as such by now, or its card would be given the same
        // task again.
        if (task->isRewardClaimed()) continue;
        const auto kept = std::ranges::find_if(former, [&](const MergeMissionListItem* card) {
            return card != claimed && card->getMergeTaskItem() == task;
        });
        MergeMissionListItem* card = claimed;
        if (kept != former.end()) {
            // The first task without a card takes over the claimed one, which is shrunk to nothing
            // and grows again in popUp. Further ones get cards of their own.
            card = *kept;
        } else if (newcomers.empty()) {
            card->resetTaskItem(task);
        } else {
            card = addCard(task);
            if (task->isCompleted()) card->setScale(0);
        }
        if (kept == former.end()) newcomers.append(card);
        cards.append(card);
    }
    // Besides the claimed one, those whose tasks have run out meanwhile.
    for (MergeMissionListItem* card : former) {
        if (!cards.contains(card)) card->removeFromParent();
    }
    closeUp(newcomers);
}

void MergeMissionList::closeUp(const RefVector<MergeMissionListItem>& newcomers) {
    assignColumns();
    for (MergeMissionListItem* card : cards) {
        if (newcomers.contains(card)) {
            // A newcomer has no former column to slide from, so it appears where it belongs.
            placeInColumn(card, card->getWillDisplayCol());
            popUp(card);
        } else if (card->getColDifference() != 0) {
            slide(card, static_cast<float>(card->getColDifference()));
        }
    }
    // Three cards fit the view, so a strip that was scrolled for a fourth goes back to its start
    // while the cards slide.
    if (std::ssize(cards) == kColumnsInView && newcomers.empty()) scrollLayer->setContentOffset({}, kClosingUpTime);
    runAfter(this, kClosingUpTime, [this] { updateMissionScrollLayer(); });
}

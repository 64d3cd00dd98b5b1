/*
 * Builds a guide of a single talk step in code, instead of taking a finished one, and runs it as a
 * level guide. The bombs' cells go into the step, and their rows decide where the guide stands.
 * While she talks, touches only hurry her; afterwards they are passed to the board too, as long as
 * letsTouchesThrough allows it.
 */
#include "guide/BombSingleTapGuideLayer.h"

#include "framework/core/QNArray.h"
#include "framework/core/QNDictionary.h"
#include "framework/core/QNNumber.h"
#include "framework/core/QNString.h"
#include "guide/model/LevelGuideData.h"
#include "puzzle/engine/TilePageLayer.h"
#include "puzzle/model/play/GameData.h"
#include "ui/words/Words.h"

using namespace quarn2d;

namespace {

constexpr int kZOrder = 100;
constexpr int kMiddleRow = 4;

RefPtr<LevelGuideCfg> oneTalkAbout(int levelID, const std::vector<TilePos>& cells, GuideGirlPos side) {
    std::string lit;
    // Cells are joined by commas, with none before the first; no cells give an empty string.
    for (TilePos cell : cells) lit += (lit.empty() ? "" : ",") + cell.getPosString();
    QNDictionary* step = QNDictionary::create();
    step->set(makeRef<QNNumber>(1), "ID");
    step->set(makeRef<QNNumber>(static_cast<int>(GuideType::Talk)), "Ty");
    step->set(makeRef<QNNumber>(static_cast<int>(side)), "GP");
    step->set(makeRef<QNString>(lit), "SP");
    QNArray* steps = QNArray::create();
    steps->add(step);
    QNDictionary* guide = QNDictionary::create();
    guide->set(makeRef<QNNumber>(levelID), "ID");
    guide->set(steps, "Ss");
    return makeRef<LevelGuideCfg>(guide);
}

}

bool BombSingleTapGuideLayer::init(int levelID, const std::vector<TilePos>& bombs, int topRow) {
    // With topRow 2, rows from 7 on count as low. Three low bombs of five put her at the top (6 >
    // 5); two of four leave her at the bottom, as a tie does.
    const auto low = std::ranges::count_if(bombs, [=](TilePos cell) { return cell.row > topRow + kMiddleRow; });
    const GuideGirlPos side = 2 * low > std::ssize(bombs) ? GuideGirlPos::Top : GuideGirlPos::Bottom;
    return LevelGuideLayer::init(makeRef<LevelGuideData>(oneTalkAbout(levelID, bombs, side)));
}

void BombSingleTapGuideLayer::showInNode(Node* parent) {
    if (!parent) return;
    parent->addChild(this, kZOrder);
    showCurrentStep();
}

bool BombSingleTapGuideLayer::onTouchBegan(Touch* touch, Event*) {
    if (letsTouchesThrough()) tilePageLayer->onTouchBegan(touch->getLocation());
    // Claimed even when the board gets nothing, since the end of this touch is what hurries the
    // talk.
    return true;
}

void BombSingleTapGuideLayer::onTouchMoved(Touch* touch, Event*) {
    if (letsTouchesThrough()) tilePageLayer->onTouchMoved(touch->getLocation());
}

void BombSingleTapGuideLayer::onTouchEnded(Touch* touch, Event*) {
    finishGirlTalk();
    // Asked before the step is completed, so that the answer does not depend on what completing it
    // changes.
    const bool reachesBoard = letsTouchesThrough();
    if (talkFinished) operateComplete();
    if (reachesBoard) tilePageLayer->onTouchEnded(touch->getLocation());
}

// Taken for a tap, this would set off the bomb below the finger.
void BombSingleTapGuideLayer::onTouchCancelled(Touch*, Event*) {
    if (tilePageLayer) tilePageLayer->clearTouchesAndSelects();
}

void BombSingleTapGuideLayer::checkSkip() { skipButton->setVisible(false); }

std::string BombSingleTapGuideLayer::getGirlTalkString() const { return uiText("Common.OldUserClick"); }

bool BombSingleTapGuideLayer::letsTouchesThrough() const {
    // While a prop is ready for use, the board gets no touches from here.
    return talkFinished && tilePageLayer && !tilePageLayer->getGameData()->hasReadyUseProp();
}

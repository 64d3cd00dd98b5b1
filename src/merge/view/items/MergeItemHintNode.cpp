/*
 * Carries a word picture on an arrow that bobs or on a plate that pulses, and swaps the picture
 * when the language changes. initArrow or initPlate builds the carrier, registers for the language
 * event through createWord and starts the motion. That motion runs on the carrier while the fades
 * run on the node itself, so the two don't replace each other.
 */
#include "merge/view/items/MergeItemHintNode.h"

#include "engine/app/Missing.h"
#include "framework/presentation/actions/QNMoveY.h"
#include "framework/presentation/language/QNLanguageManager.h"
#include "merge/view/MapParts.h"
#include "ui/util/LanguageEvent.h"

using namespace quarn2d;

namespace {

constexpr Rect kPlateMiddle{33, 32, 6, 4};
constexpr Vec2 kPlateMargin{99, 14};
constexpr float kPlateScale = 0.95f;
constexpr float kArrowRise = 35;
constexpr float kFadeTime = 0.05f;

}

std::string MergeItemHintNode::getLanguangeCode() {
    return speaks(Zht | Ru | Ko | Ja) ? QNLanguageManager::getLanguageCode(QNLanguageManager::currentGameLanguage())
                                      : "En";
}

Sprite* MergeItemHintNode::createWord(const char* frameStem) {
    stem = frameStem;
    setOpacityCascading(true);
    listen(this, kEventLanguageChanged, [this] { languageChanged(); });
    return frame(stem + getLanguangeCode() + ".png");
}

void MergeItemHintNode::initArrow(const char* frameStem) {
    arrow = frame("MergeUI/TapUp/Arrow.png");
    setContentSize(arrow->getContentSize());
    put(this, arrow);
    word = put(arrow, createWord(frameStem), {}, {.from = At::Top, .anchor = At::Bottom});
    startHinting();
}

void MergeItemHintNode::initPlate(const char* frameStem) {
    plate = put(this, stretchedFrame("MergeUI/TapDown/TapBG.png", kPlateMiddle, {}), {}, {.scale = kPlateScale});
    word = put(plate, createWord(frameStem));
    fitPlate();
    startHinting();
}

void MergeItemHintNode::fitPlate() {
    // The word sets the size of the plate, and the plate that of the node. Both are placed again
    // afterwards, as their parents have changed size.
    plate->setContentSize(Size(Vec2(word->getContentSize()) + fitted(kPlateMargin)));
    setContentSize(plate->getContentSize());
    shift(plate, {});
    shift(word, {});
}

// Without a picture in the new language the old one stays.
void MergeItemHintNode::languageChanged() {
    const Probing probing;
    // Only the plate follows the size of a new picture; the arrow keeps its own.
    if (word->setSpriteFrame(stem + getLanguangeCode() + ".png") && plate) fitPlate();
}

void MergeItemHintNode::startHinting() {
    if (arrow && !arrow->getActionByTag(kActionTagHint)) {
        // Both ends of the bob are absolute heights, so a hint that was stopped halfway doesn't
        // drift when it starts again. One round takes 0.6136 + 0.5864 = 1.2 seconds.
        const float low = getContentSize().height / 2;
        runAnew(arrow, kActionTagHint,
                repeatForever(sequence({sineInOut(QNMoveY::create(0.6136f, low + fitted(kArrowRise))),
                                        sineInOut(QNMoveY::create(0.5864f, low))})));
    } else if (plate && !plate->getActionByTag(kActionTagHint)) {
        runAnew(plate, kActionTagHint,
                repeatForever(sequence({sineOut(scaleTo(0.767f, 0.85f)), sineInOut(scaleTo(0.733f, kPlateScale))})));
    }
}

void MergeItemHintNode::stopHinting() {
    if (word) word->getParent()->stopActionByTag(kActionTagHint);
}

// Both fades share a tag, so a new one replaces the other. The node becomes visible before it
// fades in and is hidden only after it has faded out.
void MergeItemHintNode::fadeIn() { runAnew(this, kActionTagShowHide, sequence({show(), ::fadeIn(kFadeTime)})); }

void MergeItemHintNode::fadeOut() { runAnew(this, kActionTagShowHide, sequence({::fadeOut(kFadeTime), hide()})); }

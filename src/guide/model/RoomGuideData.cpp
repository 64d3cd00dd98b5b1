/*
 * Keeps a tutorial's count of finished steps and turns it into a dictionary for saving and back.
 * Changes during play go through one setter that reports them, while loading writes the count
 * directly and reports nothing. Only tutorials that are shown once take up a saved count.
 */
#include "guide/model/RoomGuideData.h"

#include "framework/core/coding/QNCoder.h"
#include "framework/core/coding/QNDicCoding.h"

#include <algorithm>

using namespace quarn2d;
using enum GuideScene;

namespace {
constexpr const char* kCoderKeyCurrentStep = "b";

constexpr GuideScene kShownOnce[] = {BuildRoom,   MergeLevelBox, MergeUnlockArea, BuildGarden,
                                     EnterGarden, MergeDiamond,  BuildSnowRoom};

// Saves are far from where counting on would overflow.
constexpr int kMostSteps = 1'000'000;

// The third and fourth step of building a room point at what is no longer on screen after a new start.
int stepToResumeAt(GuideScene scene, int step) { return scene == BuildRoom && (step == 2 || step == 3) ? 4 : step; }

GuideType typeOf(const RoomGuideStepCfg* step) { return step ? step->getGuideType() : GuideType::None; }
}

bool RoomGuideData::onlyGuideOnce() const {
    return std::ranges::find(kShownOnce, getGuideScene()) != std::end(kShownOnce);
}

GuideType RoomGuideData::getCurrentGuideType() const { return typeOf(getCurrentRoomGuideStepCfg()); }

// Steps are numbered from 1, so the count of finished steps is also the number of the last one
// done. At 0 there is none, and the type is None.
GuideType RoomGuideData::getPreStepGuideType() const { return typeOf(cfg->getStepCfg(currentStep)); }

void RoomGuideData::setStep(int step) {
    // The new count is already stored when dataChanged runs, and setting the same count again
    // reports nothing.
    if (std::exchange(currentStep, step) != step) dataChanged();
}

void RoomGuideData::completeCurrentStep() {
    if (!isComplete()) setStep(currentStep + 1);
}

void RoomGuideData::reset() {
    if (!onlyGuideOnce() || getGuideScene() == MergeLevelBox) setStep(0);
}

QNDictionary* RoomGuideData::encodeWithDictionary() const {
    auto* dictionary = QNDictionary::create();
    if (isEmpty()) return dictionary;
    QNDicCoding::setEncodeIntValue(dictionary, static_cast<int>(getGuideScene()), kCoderKeyGuideScene);
    // In BuildRoom a count of 2 or 3 is written as 4; the count in memory stays as it is.
    QNDicCoding::setEncodeIntValue(dictionary, stepToResumeAt(getGuideScene(), currentStep), kCoderKeyCurrentStep);
    return dictionary;
}

void RoomGuideData::initWithDictionary(const QNDictionary* dictionary) {
    ConfigRecord saved = dictionary;
    // A save made for another scene is ignored, so its count can't land on this tutorial.
    if (!onlyGuideOnce() || saved.kind<GuideScene>(kCoderKeyGuideScene) != getGuideScene()) return;
    // The upper bound is not this tutorial's total: a saved 9 for a tutorial of 5 steps stays 9
    // and reads as complete.
    currentStep = std::clamp(saved.integer(kCoderKeyCurrentStep), 0, kMostSteps);
}

void RoomGuideData::encodeWithCoder(QNCoder* coder) { coder->getEncodeDic()->set(encodeWithDictionary()); }

void RoomGuideData::initWithCoder(QNCoder* coder) { initWithDictionary(coder->getEncodeDic()); }

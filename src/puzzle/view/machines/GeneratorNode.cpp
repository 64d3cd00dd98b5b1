/*
 * Shows a generator by its displayed level and plays its hits and its armed state. A hit sets
 * clearing, which holds off redraws until its animation is over. Being ready holds off both
 * redraws and hits until backFromReady.
 */
#include "puzzle/view/machines/GeneratorNode.h"

#include "puzzle/model/BoardSkeletons.h"
#include "puzzle/view/BoardTimes.h"

namespace {
using Animation = UISpineAnimationID;

// By displayed level, and by colour.
constexpr Animation kIdles[] = {Animation{472}, Animation{471}, Animation{470}};
constexpr Animation kHits[] = {Animation{468}, Animation{467}, Animation{469}};
constexpr std::string_view kSkins[] = {"Hong", "Lv", "Huang", "Lan", "Zi", "Qing"};
constexpr Animation kReady{474};
constexpr float kHitTime = 0.93f;
}

void GeneratorNode::updateElementSprite() {
    if (clearing || ready) return;
    if (!generatorSpine && showBody(generatorSpine, BoardSkeletons::GeneratorAni)) {
        generatorSpine->setSkin(std::string(entryOf(kSkins, element->getColor())));
    }
    playOnce(generatorSpine, entryOf(kIdles, element->getDisplayLevel()));
}

void GeneratorNode::runMatchGeneratorAction() {
    if (!ready) clearLevel();
}

void GeneratorNode::runClearGeneratorAction(bool lowerDisplay) {
    if (ready) return;
    // The level drops first, since the hit animation and the waiting time are chosen by the new
    // level.
    if (lowerDisplay) clearDisplayLevel();
    // This also stops the timer of an earlier hit, which would otherwise end clearing in the
    // middle of this one.
    contentNode->stopAllActions();
    clearing = true;

    float time = element->getDisplayLevel() == Element::kCycleLength ? kTimeGeneratorElementFly / 2 : 0;
    if (generatorSpine) {
        playOnce(generatorSpine, entryOf(kHits, element->getDisplayLevel()));
        time = kHitTime;
    }
    runAfterAnimation(contentNode, time, [this] { didClearGeneratorAction(); });
}

void GeneratorNode::didClearGeneratorAction() {
    // If the generator became ready during the hit, clearing stays set until the hit started by
    // backFromReady is over.
    if (ready) return;
    clearing = false;
    updateElementSprite();
}

void GeneratorNode::playReadyAnimation() {
    if (!generatorSpine) return;
    ready = true;
    playLoop(generatorSpine, kReady);
}

void GeneratorNode::backFromReady() {
    // This must come before the hit, which is refused while ready is set.
    ready = false;
    runClearGeneratorAction(false);
}

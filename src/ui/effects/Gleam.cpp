/*
 * Lays a second copy of the picture over the first and lets a shine run across it, clipped to the
 * picture's shape. `init` makes `light`, which `start` and `fade` need.
 */
#include "ui/effects/Gleam.h"

#include "engine/render/ClippingNode.h"
#include "ui/effects/QNShine.h"
#include "ui/effects/QNShineFadeOut.h"
#include "ui/words/Words.h"

namespace {
constexpr float kSweepTime = 1.5f;
constexpr float kPause = 3;
constexpr float kFadeTime = 0.3f;
constexpr Color4 kLight(255, 255, 255, 200);
}

bool Gleam::init(const std::string& frameName) {
    setOpacityCascading(true);
    ClippingNode* shape = put(this, ClippingNode::create(frame(frameName)));
    shape->setOpacityCascading(true);
    // Parts of the frame less than half opaque do not let the light through.
    shape->setAlphaThreshold(0.5f);
    light = put(shape, frame(frameName));
    light->setOpacity(0);
    return true;
}

void Gleam::start() {
    light->stopAllActions();
    // One round takes 4.5 seconds: 1.5 of sweep and 3 of rest.
    light->runAction(repeatForever(sequence(
        {QNShine::create(kSweepTime, kNoColor, kLight, kNoColor, {0.2f, 0.4f, 0.6f}, false, false), delay(kPause)})));
}

void Gleam::fade() { light->runAction(QNShineFadeOut::create(kFadeTime)); }

/*
 * Swaps a node's program state for that of the shine, feeds it the node's diagonal and the
 * progress at each update, and puts the node's own state back at the end. The shine program is
 * made at the first start, registered with QNShaderManager and kept until the destructor takes it
 * off the list.
 */
#include "ui/effects/QNShine.h"

#include "engine/scene/Node.h"
#include "ui/effects/QNShaderManager.h"
#include "ui/effects/QNShaders.h"
#include "ui/effects/ShineFlag.h"

bool QNShine::initWithColors(float duration, const Color4& newColor1, const Color4& newColor2, const Color4& newColor3,
                             const Vec3& positions, bool followsOpacity, bool rises) {
    color1 = newColor1;
    color2 = newColor2;
    color3 = newColor3;
    gradientPositions = positions;
    opacityEnable = followsOpacity;
    risingDiagonal = rises;
    return initWithDuration(duration);
}

QNShine::~QNShine() {
    if (shineProgram) QNShaderManager::getInstance()->eraseShinePrograme(shineProgram->getProgram());
}

void QNShine::startWithTarget(Node* node) {
    // A state saved from another node must not be given to this one. This has to be tested before
    // the base class takes the new node.
    if (target && target != node) savedProgram = nullptr;
    IntervalAction::startWithTarget(node);
    if (!node) return;
    // On a second start without a stop the node already carries the light's state, so the one
    // saved first is kept.
    if (!savedProgram) savedProgram = node->getProgramState();
    targetSize = node->getContentSize();
    if (!shineProgram) {
        flag = ShineFlag::create();
        shineProgram = ProgramState::of(QNShaders::createShineShader());
        QNShaderManager::getInstance()->addShinePrograme(shineProgram->getProgram());
    }
    // An earlier fade-out may have left the kept program at 0.
    QNShaders::updateControlOpacity(1, shineProgram->getProgram());
    node->setProgramState(shineProgram);
    // QNShineFadeOut acts only on nodes that carry this flag.
    node->setUserObject(flag);
    update(0);
}

void QNShine::update(float progress) {
    if (!target) return;
    // The light falls the same way however the node is turned.
    const Vec2 rotation(target->getRotationX(), target->getRotationY());
    // The corners are converted with the rotation at 0, which is then put back. An unscaled node
    // of 200 by 100 at the window's origin gives (0, 100) to (200, 0) when falling and (0, 0) to
    // (200, 100) when rising.
    target->setRotation(0);
    const Vec2 start = target->toWorld({0, risingDiagonal ? 0 : targetSize.height});
    const Vec2 end = target->toWorld({targetSize.width, risingDiagonal ? targetSize.height : 0});
    target->setRotation(rotation.x, rotation.y);
    QNShaders::updateShine(targetSize.width, start, end, color1, color2, color3, gradientPositions, progress,
                           opacityEnable, shineProgram->getProgram());
}

void QNShine::stop() {
    if (target && savedProgram) {
        target->setProgramState(savedProgram);
        target->setUserObject(nullptr);
    }
    savedProgram = nullptr;
    IntervalAction::stop();
}

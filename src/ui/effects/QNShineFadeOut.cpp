/*
 * Lowers the control opacity of a node's shine program from 1 to 0 as the action proceeds.
 */
#include "ui/effects/QNShineFadeOut.h"

#include "engine/scene/Node.h"
#include "ui/effects/QNShaders.h"
#include "ui/effects/ShineFlag.h"

void QNShineFadeOut::update(float progress) {
    if (!target || !dynamic_cast<ShineFlag*>(target->getUserObject())) return;
    // At a progress of 0.25 the light keeps 0.75 of its strength.
    QNShaders::updateControlOpacity(1 - progress, target->getProgram());
}

#pragma once

#include "engine/actions/IntervalAction.h"

// Dims the light that sweeps across a node to nothing. It acts on no other nodes, and on no light that follows the
// picture's alpha.
class QNShineFadeOut : public IntervalAction {
public:
    static QNShineFadeOut* create(float duration) {
        return makeWith<QNShineFadeOut>(&QNShineFadeOut::initWithDuration, duration);
    }

    void update(float progress) override;
};

/*
 * Moves a node along x alone, by giving QNMoveAxis the target's x to read and write.
 */
#pragma once

#include "engine/scene/Node.h"
#include "framework/presentation/actions/QNMoveAxis.h"

namespace quarn2d {

class QNMoveX : public QNMoveAxis {
public:
    static QNMoveX* create(float duration, float x) { return make<QNMoveX>(duration, x); }
    QNMoveX* clone() const override { return copyTag(create(getDuration(), getDestination())); }

protected:
    /* Asks the target each time, so there must be one. */
    float getCoordinate() const override { return getTarget()->getPositionX(); }
    void setCoordinate(float value) override { getTarget()->setPositionX(value); }
};

}

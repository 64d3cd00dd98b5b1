/*
 * Moves a node along y alone, by giving QNMoveAxis the target's y to read and write.
 */
#pragma once

#include "engine/scene/Node.h"
#include "framework/presentation/actions/QNMoveAxis.h"

namespace quarn2d {

class QNMoveY : public QNMoveAxis {
public:
    static QNMoveY* create(float duration, float y) { return make<QNMoveY>(duration, y); }
    /* Goes through create with the same duration and destination. */
    QNMoveY* clone() const override { return copyTag(create(getDuration(), getDestination())); }

protected:
    float getCoordinate() const override { return getTarget()->getPositionY(); }
    void setCoordinate(float value) override { getTarget()->setPositionY(value); }
};

}

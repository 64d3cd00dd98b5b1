/*
 * Inverts a plane transform: doubling with tx 6 becomes halving with tx −3.
 */
#include "engine/base/Affine.h"

Affine Affine::inverse() const {
    float factor = 1 / determinant();
    return {d * factor, -b * factor, -c * factor, a * factor, (c * ty - d * tx) * factor, (b * tx - a * ty) * factor};
}

/*
 * Finds the keys on either side of a time and blends their values by the earlier key's curve.
 */
#include "engine/skeletal/Channel.h"

#include "engine/base/Geometry.h"

#include <algorithm>
#include <cmath>

static float covered(Channel::Curve curve, float progress) {
    switch (curve) {
    case Channel::Curve::Linear:
        return progress;
    case Channel::Curve::Step:
        // Holds the earlier key's values until the next key is reached.
        return 0;
    case Channel::Curve::In:
        return 1 - std::cos(progress * kPi / 2);
    case Channel::Curve::Out:
        return std::sin(progress * kPi / 2);
    case Channel::Curve::InOut:
        return (1 - std::cos(progress * kPi)) / 2;
    }
    return progress;
}

Channel::Values Channel::at(float time) const {
    // The first key later than the time. A time exactly on a key thus takes that key's values, and
    // the two times below always differ, so the division is sound.
    auto next = std::upper_bound(keys.begin(), keys.end(), time, [](float t, const Key& key) { return t < key.time; });
    if (next == keys.begin()) return next->values;
    const Key& last = *(next - 1);
    if (next == keys.end()) return last.values;

    // With keys at 1 and 3, time 1.5 is a quarter of the way; `In` turns that into about 0.076.
    float progress = covered(last.curve, (time - last.time) / (next->time - last.time));
    Values values;
    for (std::size_t i = 0; i < values.size(); i++) {
        values[i] = last.values[i] + (next->values[i] - last.values[i]) * progress;
    }
    return values;
}

/*
 * Compares chosen pixels of a picture with wanted colours and reports each that differs, going on
 * after a failure so that one run shows them all.
 */
#include "tests/support/pictures/Drawing.h"

#include <cstdlib>

namespace {

testing::AssertionResult looksLike(const Color4& seen, const Color4& wanted) {
    // The channel that is furthest off decides, and alpha is ignored: 252 for 255 passes, 251 does
    // not.
    int difference = std::max({std::abs(seen.r - wanted.r), std::abs(seen.g - wanted.g), std::abs(seen.b - wanted.b)});
    if (difference <= 3) return testing::AssertionSuccess();
    return testing::AssertionFailure() << "saw " << int(seen.r) << ", " << int(seen.g) << ", " << int(seen.b) << " for "
                                       << int(wanted.r) << ", " << int(wanted.g) << ", " << int(wanted.b);
}

}

void expect(const Picture& picture, std::initializer_list<Probe> probes) {
    for (const Probe& probe : probes) {
        EXPECT_TRUE(looksLike(picture.at(int(probe.place.x), int(probe.place.y)), probe.color)) << probe.what;
    }
}

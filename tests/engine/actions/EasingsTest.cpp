/*
 * Wraps a recording inner action in each easing of a table, drives the easing by hand and compares
 * the progress that reaches the inner action. Between the ends an error of 1e-4 is allowed, but 0
 * and 1 must arrive exactly.
 */
#include "engine/actions/Actions.h"

#include <gtest/gtest.h>

namespace {

// Keeps the progress that it was told last.
class Progressing : public IntervalAction {
public:
    static Progressing* create() { return make<Progressing>(); }
    bool init() { return initWithDuration(1); }
    void update(float progress) override { told = progress; }
    float told = 0;
};

// expected[i] belongs to kTimes[i]. For sineIn at 0.5 that is 1 - cos(pi / 4) = 0.2929.
struct Easing {
    const char* name;
    IntervalAction* (*make)(FiniteAction*);
    float expected[5];
};

constexpr float kTimes[5] = {0.1f, 0.25f, 0.5f, 0.75f, 0.95f};

// Values may leave the range from 0 to 1: backIn dips to -0.0875 at 0.5, and backOut mirrors it
// with 1 + 0.0875 = 1.0875.
const Easing kEasings[] = {
    {"sineIn", sineIn, {0.0123f, 0.0761f, 0.2929f, 0.6173f, 0.9215f}},
    {"sineOut", sineOut, {0.1564f, 0.3827f, 0.7071f, 0.9239f, 0.9969f}},
    {"sineInOut", sineInOut, {0.0245f, 0.1464f, 0.5000f, 0.8536f, 0.9938f}},
    {"exponentialIn", exponentialIn, {0.0010f, 0.0046f, 0.0303f, 0.1760f, 0.7068f}},
    {"exponentialOut", exponentialOut, {0.5005f, 0.8240f, 0.9697f, 0.9954f, 0.9996f}},
    {"exponentialInOut", exponentialInOut, {0.0015f, 0.0152f, 0.5000f, 0.9848f, 0.9995f}},
    {"backIn", backIn, {-0.0143f, -0.0641f, -0.0875f, 0.1828f, 0.7807f}},
    {"backOut", backOut, {0.4087f, 0.8172f, 1.0875f, 1.0641f, 1.0039f}},
    {"backInOut", backInOut, {-0.0376f, -0.1000f, 0.5000f, 1.1000f, 1.0112f}},
    {"bounceOut", bounceOut, {0.0756f, 0.4727f, 0.7656f, 0.9727f, 0.9845f}},
    {"elasticOut", elasticOut, {1.2500f, 0.9116f, 1.0156f, 1.0055f, 0.9993f}},
};

}

TEST(Easings, BendTheProgressWithExactEnds) {
    for (const Easing& easing : kEasings) {
        SCOPED_TRACE(easing.name);
        Progressing* inner = Progressing::create();
        IntervalAction* eased = easing.make(inner);
        EXPECT_EQ(eased->getDuration(), 1);
        for (int i = 0; i < 5; i++) {
            eased->update(kTimes[i]);
            EXPECT_NEAR(inner->told, easing.expected[i], 1e-4f) << "at " << kTimes[i];
        }
        // The last step left a value for 0.95 in told, so a 0 here was really passed on and is not
        // the initial one.
        for (float end : {0.0f, 1.0f}) {
            eased->update(end);
            EXPECT_EQ(inner->told, end);
        }
    }
}

#include "engine/base/Random.h"
#include "engine/base/Shared.h"
#include "engine/scene/Director.h"
#include "tests/support/TestClock.h"
#include "tests/support/Trial.h"

#include <gtest/gtest.h>

namespace {

// No test finds what another has left: each starts without shared objects, with the same seed and in UTC.
class FreshStart : public testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo&) override {
        randomEngine().seed(seedOfRun());
        TestClock::setZone("UTC0");
    }

    void OnTestEnd(const testing::TestInfo&) override {
        Director::sharedInstance()->reset();
        endSharedObjects();
    }
};

}

int main(int count, char** arguments) {
    testing::InitGoogleTest(&count, arguments);
    testing::UnitTest::GetInstance()->listeners().Append(new FreshStart);
    return RUN_ALL_TESTS();
}

/*
 * Gives the manager device frames of various sizes and checks the resolution type and design area
 * it picks, and what numbers, points, rects and sizes come to in design units or pixels. The tests
 * share one manager and one Director, so a device chosen by useDevice lasts until the next call or
 * until the fixture's destructor puts things back. The device is chosen before a value is built,
 * because a value picks its entry for the device of that moment.
 */
#include "framework/presentation/layout/QNResolutionManager.h"

#include "engine/scene/Director.h"
#include "engine/scene/View.h"
#include "framework/core/QNDictionary.h"
#include "framework/presentation/layout/QNDefNumber.h"
#include "framework/presentation/layout/QNDefSize.h"
#include "framework/presentation/layout/QNDefVec2.h"
#include "framework/presentation/layout/QNResNumber.h"
#include "framework/presentation/layout/QNResRect.h"
#include "framework/presentation/layout/QNResString.h"
#include "framework/presentation/layout/QNResVec2.h"
#include "tests/support/LogLines.h"
#include "tests/support/phone/RecordedPhone.h"

#include <gtest/gtest.h>

#include <string>
#include <vector>

using namespace quarn2d;

namespace {

// The types that the game supports.
void useDevice(const Size& frame) {
    Director::sharedInstance()->setView(View::create("device", frame));
    QNResolutionManager::sharedInstance()->setSupportResolutions(
        {QNResolution::create(R720x1280), QNResolution::create(R1080x1920)});
}

}

class LayoutTest : public testing::Test {
protected:
    ~LayoutTest() override {
        // The manager outlives the test, so a narrowed range of shapes or a test frame of 800 ×
        // 1400 would otherwise decide the types in the tests that follow.
        manager->enableContinuousLayout(R480x640, R480x1152, false);
        manager->enableTestFrameSize({});
        Director::sharedInstance()->reset();
    }

    QNResolutionManager* manager = QNResolutionManager::sharedInstance();
};

TEST_F(LayoutTest, KnowsEveryTypeByItsNumber) {
    EXPECT_EQ(QNResolution::getDescription(R480x854), "480x854");
    EXPECT_EQ(QNResolution::getDescription(R1620x3506), "1620x3506");
    EXPECT_EQ(QNResolution::getDefinition(R1080x1920), D1080P);
    EXPECT_EQ(QNResolution::getResolutions(D720P).front(), R720x960);
    EXPECT_EQ(QNResolution::getResolutions(D720P).size(), 7u);
    EXPECT_TRUE(QNResolution::getResolutions(DNone).empty());
    for (int number : {-101, -1, 0, 8, 100, 108, 208, 300, 308, 401}) {
        auto type = static_cast<QNResolutionType>(number);
        EXPECT_EQ(QNResolution::getDescription(type), "480x854") << number;
        EXPECT_EQ(QNResolution::getDefinition(type), DNone) << number;
        EXPECT_EQ(QNResolutionManager::getFitResolutionType(type), R480x854) << number;
    }
}

TEST_F(LayoutTest, FitsTheDesignAreaToTheScreen) {
    struct Case {
        Size frame;
        QNResolutionType type;
        float contentScale;
        Size design;
    };
    // The content scale is the type's width over 480: 1080 / 480 = 2.25. The design height follows
    // the frame and not the type: 480 × 2400 / 1080 = 1066.67, where 2338 would give 1039. Frames
    // wider than 3:4 or slimmer than 5:12 are held at 480 × 640 and 480 × 1152, and a frame on its
    // side swaps the two sides.
    const Case cases[] = {
        {{720, 1280}, R720x1280, 1.5f, {480, 853.3333f}},
        {{1080, 2400}, R1080x2338, 2.25f, {480, 1066.6667f}},
        {{2400, 1080}, R1080x2338, 2.25f, {1066.6667f, 480}},
        {{1536, 2048}, R1080x1440, 2.25f, {480, 640}},
        {{1600, 1920}, R1080x1440, 2.25f, {480, 640}},
        {{1080, 2640}, R1080x2592, 2.25f, {480, 1152}},
        {{600, 600}, R720x960, 1.5f, {480, 640}},
    };
    for (const Case& each : cases) {
        useDevice(each.frame);
        EXPECT_EQ(manager->getResolutionType(), each.type) << each.frame.width;
        EXPECT_EQ(manager->getFitContentScale(), each.contentScale);
        EXPECT_FLOAT_EQ(manager->getDesignResolutionSize().width, each.design.width);
        EXPECT_FLOAT_EQ(manager->getDesignResolutionSize().height, each.design.height);
    }
}

TEST_F(LayoutTest, KeepsToTheShapesAllowed) {
    useDevice({1080, 2400});
    manager->enableContinuousLayout(R1080x1620, R1080x1920, true);
    EXPECT_EQ(manager->getResolutionType(), R1080x1920);
    // The frame is taller than the range allows, so the upper end applies, with its whole 854 and
    // not the 853.33 of a 720 × 1280 frame.
    EXPECT_EQ(manager->getDesignResolutionSize(), Size(480, 854));

    LogLines log;
    manager->disableContinuousLayout(true);
    EXPECT_EQ(manager->getResolutionType(), R1080x1920) << "the nearest shape, and of one shape the nearest width";
    // Both supported types have the same shape, so the width decides: 800 is 80 away from 720 but
    // 280 from 1080.
    manager->enableTestFrameSize({800, 1400});
    EXPECT_EQ(manager->getResolutionType(), R720x1280);
    EXPECT_FALSE(log.take().empty());
}

TEST_F(LayoutTest, ValuesReadInDesignUnits) {
    useDevice({1080, 1920});
    // A value is scaled by 480 over the width it was written for: 90 × 480 / 1080 = 40, but 60
    // from a width of 720.
    EXPECT_EQ(QNResNumber(90, R1080x1920).floatValue(), 40);
    EXPECT_EQ(QNResNumber(90.0, R720x1280).doubleValue(), 60);
    EXPECT_EQ(QNResNumber(90.0f, R480x854).floatValue(), 90);
    EXPECT_EQ(QNResNumber::createIntValue(100, R1080x1920), 44);
    EXPECT_TRUE(QNResNumber::createBoolValue(true, R1080x1920));
    EXPECT_EQ(QNResVec2::createVec2Value({90, -45}, R1080x1920), Vec2(40, -20));
    EXPECT_EQ(QNResRect({9, 18, 90, 45}, R1080x1920).getRect(), Rect(4, 8, 40, 20));
}

TEST_F(LayoutTest, TheNearestShapeCounts) {
    useDevice({1080, 2340});
    QNResNumber height(90, R1080x1920);
    EXPECT_EQ(height.floatValue(), 40);
    height.setNumber(180, R1080x2160);
    height.setNumber(270, R1080x2592);
    height.setNumber(360, R1080x1440);
    // The device is 2.17 times as high as wide. 2160 / 1080 = 2 is nearer than 2.4 or 1.78, so 180
    // counts and gives 180 / 2.25 = 80.
    EXPECT_EQ(height.floatValue(), 80);
    height.setNumber(450, R720x1558);
    EXPECT_EQ(height.floatValue(), 300) << "the device's own shape";

    useDevice({1080, 1620});
    // Choosing anew for this frame, 1.5 times as high as wide, would take the 1440 entry: 360 /
    // 2.25 = 160.
    EXPECT_EQ(height.floatValue(), 300) << "resolved once, when it was set";
    QNResNumber between(90, R1080x1440);
    // 1.33 and 1.67 are equally far from 1.5, and the later call wins: 180 / 2.25 = 80, not 40.
    between.setNumber(180, R1080x1800);
    EXPECT_EQ(between.floatValue(), 80) << "of two equally near the last";
}

TEST_F(LayoutTest, AValueNeverSetIsZeroAndSaysSo) {
    LogLines log;
    QNResNumber number(90, R1080x1920);
    number.clear();
    // The result is dropped, as the read is here for its warning, the first of the four expected
    // below.
    number.floatValue();
    EXPECT_EQ(QNResNumber().floatValue(), 0);
    EXPECT_EQ(QNResString().getString()->getString(), "");
    EXPECT_EQ(QNDefNumber().floatValueInPixel(), 0);
    EXPECT_EQ(log.take(), (std::vector<std::string>{
                              "WARNING: QNResNumber can't find number for this resolution!",
                              "WARNING: QNResNumber can't find number for this resolution!",
                              "WARNING: QNResString can't find string for this resolution!",
                              "WARNING: QNDefNumber can't find number for this definition!",
                          }));
}

TEST_F(LayoutTest, DefinitionValuesReadInUnitsAndPixels) {
    useDevice({1080, 1920});
    QNDefNumber number(30, D1080P);
    EXPECT_FLOAT_EQ(number.floatValue(), 13.333333f);
    EXPECT_EQ(number.intValueInPixel(), 30);
    number.clear();
    number.setNumber(20, D720P);
    number.setNumber(45, D1620P);
    EXPECT_EQ(number.floatValueInPixel(), 30) << "the highest class stands in";

    QNDictionary sizes;
    sizes.set(QNString::create("{20,40}"), "D720P");
    sizes.set(QNString::create("{90,45}"), "D1080P");
    EXPECT_EQ(QNDefSize(&sizes).getSize(), Size(40, 20));
    sizes.remove("D1080P");
    // With D1080P gone the D720P entry stands in, divided by its own scale of 1.5 and not by the
    // device's 2.25.
    EXPECT_EQ(QNDefVec2::create(&sizes)->getVec2(), Vec2(20, 40) / 1.5f);
    sizes.set(QNNumber::create(90), "D1080P");
    EXPECT_EQ(QNDefNumber(&sizes).doubleValue(), 40);
}

// The order matters: the insets are asked for once in a run of the game.
TEST_F(LayoutTest, KeepsClearOfTheNotch) {
    RecordedPhone phone;
    phone.setAnswer("getSafeInsets", "30,60,15,200");
    useDevice({2000, 1080});
    View* view = Director::sharedInstance()->getView();
    view->setDesignSize({900, 540});
    EXPECT_EQ(QNResolutionManager::getSafeWinRect(), Rect(0, 0, 900, 540));
    phone.setAnswer("isAndroidCutoutEnabled", "true");
    // The design area leaves black bars of 100 pixels on the left and right.
    EXPECT_EQ(QNResolutionManager::getSafeWinRect(), Rect(0, 15, 900, 425));
    // The design area is shown at the smaller of 2000 / 900 and 1080 / 540, so a unit is 2 pixels.
    // The 30 at the bottom become 15 and the 200 at the top 100, which leaves 425 of 540. The side
    // insets of 60 and 15 end within the bars and cost nothing.
    EXPECT_EQ(QNResolutionManager::getSafeBottomEdge(), 15);
    EXPECT_EQ(QNResolutionManager::getSafeTopEdge(), 100);
    EXPECT_EQ(QNResolutionManager::getSafeLeftRightMaxEdge(), 0);
}

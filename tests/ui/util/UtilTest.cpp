/*
 * Checks helpers that answer from the state of the game: the window's size, the view's pixels or
 * the chosen language. Each test sets that state first and then compares the plain results. Tables
 * hold the inputs at or near the points where an answer changes. The avatar and shuffle tests need
 * no such state.
 */
#include "engine/scene/Director.h"
#include "engine/scene/View.h"
#include "tests/support/GameLanguage.h"
#include "tests/support/Stage.h"
#include "ui/util/AvatarUtil.h"
#include "ui/util/DeviceUtil.h"
#include "ui/util/LocalizeUtil.h"
#include "ui/util/RandomUtil.h"

#include <algorithm>

using quarn2d::QNLanguageType;

using DeviceUtilTest = Stage;

TEST_F(DeviceUtilTest, NarrowWindowsGetSmallerButtonsAndDialogs) {
    struct Case {
        float width;
        float mapButton;
        float bottomLeftButton;
        float dialog;
        float alert;
        bool pad;
        bool longRope;
    };
    // The height stays at 480, so the width alone decides. The pairs 669.9 with 670 and 834.9 with
    // 835 stand on both sides of a limit, and show that the limit itself belongs to the wider
    // window. The helpers don't change together: at 780 the alert has its full size, while the
    // dialog is still at 0.84.
    const Case cases[] = {
        {669.9f, 0.75f, 0.75f, 0.75f, 0.85f, true, true}, {670, 0.8f, 0.8f, 0.795f, 0.85f, false, true},
        {749, 0.88f, 0.84f, 0.795f, 0.85f, false, true},  {780, 0.9f, 0.88f, 0.84f, 1, false, false},
        {834.9f, 0.95f, 0.9f, 1, 1, false, false},        {835, 1, 0.92f, 1, 1, false, false},
    };
    for (const Case& each : cases) {
        director.setWindowSize({each.width, 480});
        EXPECT_EQ(DeviceUtil::getMapButtonScaleForPad(), each.mapButton) << each.width;
        EXPECT_EQ(DeviceUtil::getMainBottomLeftButtonScale(), each.bottomLeftButton) << each.width;
        EXPECT_EQ(DeviceUtil::getDialogScaleForPad(), each.dialog) << each.width;
        EXPECT_EQ(DeviceUtil::getAlertScaleForPad(), each.alert) << each.width;
        EXPECT_EQ(DeviceUtil::isScaleForPad(), each.pad) << each.width;
        EXPECT_EQ(DeviceUtil::isLevelBeginLongRope(), each.longRope) << each.width;
    }
}

TEST_F(DeviceUtilTest, TheStorysPictureFitsTheWindow) {
    director.setWindowSize({960, 480});
    EXPECT_FLOAT_EQ(DeviceUtil::getStoryBuildingScale(), 1) << "as high as the window";
    // 640 / 0.75 is 853.3, the width the picture covers at scale 1. The window of 960 is wider
    // than that, so there the height decides.
    director.setWindowSize({640, 480});
    EXPECT_FLOAT_EQ(DeviceUtil::getStoryBuildingScale(), 0.75f) << "as wide as the window";
}

TEST_F(DeviceUtilTest, FewPixelsAreALowResolution) {
    // The limit is inclusive: 540 rows still count as low, 541 no longer do.
    director.setView(View::create("device", {960, 540}));
    EXPECT_TRUE(DeviceUtil::isLowResolution());
    director.setView(View::create("device", {960, 541}));
    EXPECT_FALSE(DeviceUtil::isLowResolution());
}

TEST(LocalizeUtilTest, EveryLanguageHasAFontWithItsLetters) {
    EXPECT_EQ(LocalizeUtil::getUIFontByLanguage(QNLanguageType::Vietnamese), "Font/GenJyuuGothic-Bold.ttf");
    // Without a language there is still a font to fall back on.
    EXPECT_EQ(LocalizeUtil::getUIFontByLanguage(QNLanguageType::None), "Font/PoetsenOne.ttf");
    // From here to the end of the test the game speaks Korean, which the call without an argument
    // has to follow.
    const GameLanguage korean(QNLanguageType::Korean);
    EXPECT_EQ(LocalizeUtil::getLocalizedUIFont(), "Font/SourceHanSansKR-Bold.otf");
}

TEST(LocalizeUtilTest, TitlesMoveInTheGamesLanguage) {
    struct Case {
        QNLanguageType language;
        // A function pointer lets one table hold the cases of all three helpers.
        UISpineFileID (*localize)(UISpineFileID);
        int file;
        int localized;
    };
    const auto success = &LocalizeUtil::getLocalizedLevelSuccessTitleSpineFileID;
    const auto hint = &LocalizeUtil::getLocalizedLevelCompleteHintSpineFileID;
    const auto decorating = &LocalizeUtil::getLocalizedDecoratingCompleteTitleSpineFileID;
    // A file that is already localized is mapped as well: 21 becomes 7 in English. Files without a
    // counterpart, such as 25 and 6 for the success title, come back unchanged.
    const Case cases[] = {
        {QNLanguageType::German, success, 7, 13},    {QNLanguageType::English, success, 21, 7},
        {QNLanguageType::German, success, 25, 25},   {QNLanguageType::German, success, 6, 6},
        {QNLanguageType::Japanese, hint, 27, 36},    {QNLanguageType::Thai, decorating, 44, 57},
        {QNLanguageType::Dutch, decorating, 50, 50}, {QNLanguageType::Indonesian, decorating, 44, 58},
    };
    for (const Case& each : cases) {
        const GameLanguage language(each.language);
        EXPECT_EQ(static_cast<int>(each.localize(UISpineFileID(each.file))), each.localized) << each.file;
    }
}

TEST(AvatarUtilTest, SomeAvatarsAndFramesMove) {
    auto avatar = [](int number) { return static_cast<int>(AvatarUtil::getAvatarSpineID(number)); };
    auto frame = [](int number) { return static_cast<int>(AvatarUtil::getFrameSpineID(number)); };
    // Avatars 9 to 12 move, and their neighbours 8 and 13 give 0. Both ends fit number + 99: 9
    // gives 108 and 12 gives 111.
    EXPECT_EQ(avatar(8), 0);
    EXPECT_EQ(avatar(9), 108);
    EXPECT_EQ(avatar(12), 111);
    EXPECT_EQ(avatar(13), 0);
    EXPECT_EQ(frame(5), 0);
    EXPECT_EQ(frame(9), 115);
}

TEST(RandomUtilTest, ShufflesEveryIndexOnce) {
    EXPECT_TRUE(RandomUtil::getOutOfOrderIndexVector(0).empty());
    std::vector<int> order = RandomUtil::getOutOfOrderIndexVector(100);
    // A hundred indices come out in order by chance only once in 100! shuffles, so this can be
    // relied on.
    EXPECT_FALSE(std::ranges::is_sorted(order));
    // Once sorted, each index must equal its place. A duplicate or a gap would move at least one
    // of them.
    std::ranges::sort(order);
    for (int i = 0; i < 100; i++) EXPECT_EQ(order[static_cast<std::size_t>(i)], i);
}

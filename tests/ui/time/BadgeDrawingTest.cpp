/*
 * Draws every badge type of the treasure countdown with the installed content, in three languages
 * and with four remaining times. Each badge is measured as it is made, and one picture per
 * language is then captured for comparison. The content comes through static file, word, frame and
 * skeleton stores, so the fixture fills them before the test and empties them afterwards.
 */
#include "desktop/Installation.h"
#include "engine/files/Files.h"
#include "engine/render/ColorLayer.h"
#include "engine/render/SpriteFrameCache.h"
#include "framework/presentation/language/QNLocalizedString.h"
#include "tests/support/GameLanguage.h"
#include "tests/support/Sandbox.h"
#include "tests/support/Stage.h"
#include "tests/support/TestClock.h"
#include "tests/support/pictures/Screen.h"
#include "ui/animation/SharedSkeletons.h"
#include "ui/animation/UISpineLoader.h"
#include "ui/time/TreasureCountdown.h"

using quarn2d::QNLanguageType;

namespace {

constexpr int kTypes = 26;

// The badges with the pictures and words of the sample content.
class BadgeDrawing : public Stage {
protected:
    // The search path must be set before the frames are loaded, since the plist is looked up
    // through it. Words cached by an earlier test are dropped.
    BadgeDrawing() {
        Files::setResourceRoot(Installation::folder() + "package/");
        Files::setSearchPaths({"1080P/"});
        director.setContentScale(2.25f);
        quarn2d::QNLocalizedString::clearCache();
        SpriteFrameCache::addFile("Common/TreasureCountdown.plist");
    }
    ~BadgeDrawing() override {
        SpriteFrameCache::clear();
        quarn2d::QNLocalizedString::clearCache();
        UISpineLoader::sharedInstance()->unload(SharedSkeletons::TreasureCountdownAni);
        Files::setSearchPaths({});
    }

    Sandbox sandbox;
    TestClock clock;
    Screen screen;
};

}

TEST_F(BadgeDrawing, EveryLookHoldsItsTexts) {
    const double now = clock.getWallSeconds();
    // Just under a day, twelve and a half days, three days and a second, and a time already past.
    const double timesLeft[] = {86390.5, 12.5 * 86400, 3 * 86400 + 1, -1};
    const std::pair<QNLanguageType, const char*> languages[] = {{QNLanguageType::English, "countdown"},
                                                                {QNLanguageType::Russian, "countdown-ru"},
                                                                {QNLanguageType::SimplifiedChinese, "countdown-zh"}};
    for (const auto& [language, picture] : languages) {
        const GameLanguage speaking(language);
        // Words cached in the former language would otherwise be shown again.
        quarn2d::QNLocalizedString::clearCache();
        scene->removeAllChildren();
        scene->addChild(ColorLayer::create({120, 150, 170}));
        for (int i = 0; i < kTypes * 4; i++) {
            const int type = i / 4;
            SCOPED_TRACE(::testing::Message() << picture << ", type " << type << ", time " << i % 4);
            TreasureCountdown* badge = TreasureCountdown::create(now + timesLeft[i % 4], CountdownType{type});
            badge->setAnchorPoint({0.5f, 0.5f});
            // Eight badges make a row, so two types with four times each share one. Type 3 with
            // time 1 is i = 13: column 5 and row 1, at x = 880 and y = 636.
            badge->setPosition(80.0f + 160 * static_cast<float>(i % 8), 690.0f - 54 * static_cast<float>(type / 2));
            scene->addChild(badge);

            // The text is the last child, and its box is in the badge's coordinates, so the edges
            // to compare with are 0 and the badge's width.
            const Rect text = badge->getChildren().back()->getBoundingBox();
            EXPECT_GT(text.minX(), 0);
            EXPECT_LT(text.maxX(), badge->getContentSize().width);
        }
        frames(1);
        screen.capture(picture);
    }
}

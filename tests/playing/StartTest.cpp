/*
 * Checks that a scene opens through a cover which holds back touches, and that a seed settles all
 * that a game shows and saves. For the second, whole games are played into records of frame
 * fingerprints and files, which are then compared. Chance must come from the seeded engine or the
 * fixed finger alone, or games of equal seed would part.
 */
#include "app/LoadingLayer.h"
#include "app/LoadingTransitionScene.h"
#include "app/SplashLayer.h"
#include "engine/base/Random.h"
#include "engine/controls/Menu.h"
#include "engine/files/Files.h"
#include "engine/scene/Director.h"
#include "tests/support/Game.h"
#include "tests/support/Trial.h"

#include <map>

namespace {

void goToMainRoom() {
    auto* param = SceneParamMain::create(MainSource::Launch, MainSceneType::MainRoom);
    Director::sharedInstance()->replaceScene(LoadingTransitionScene::create(param));
}

// One as large as the window, above all else in the running scene.
MenuItem* addButton(int& taps) {
    constexpr int kAboveAll = 1'000'000;
    // Held by reference, so taps has to outlive the button.
    MenuItem* button = MenuItem::create([&taps](MenuItem*) { taps++; });
    button->setContentSize(Director::sharedInstance()->getWindowSize());
    button->setAnchorPoint({0, 0});
    // The button belongs to this scene and goes with it, so the test adds another one after the
    // change.
    Director::sharedInstance()->getRunningScene()->addChild(Menu::create({button}), kAboveAll);
    return button;
}

// All that a game has shown, frame by frame, and what it has left in its files.
struct Record {
    std::vector<std::size_t> frames;
    std::map<std::string, std::string> files;

    bool operator==(const Record&) const = default;
};

// From the splash through some changes of scene, with a finger that taps here and there.
Record playFromScratch(unsigned seed) {
    constexpr int kChanges = 6;
    constexpr int kFramesEach = 300;
    constexpr int kFramesBetweenTaps = 20;
    randomEngine().seed(seed);
    // Seeded by default, hence the same taps for every seed; only the game's own chance differs.
    std::mt19937 finger;
    Record record;
    Game game;
    game.launch();
    const Size window = Director::sharedInstance()->getWindowSize();
    // Frames 1 to 2099, with a change at 300, 600 and so on up to 1800, six in all.
    for (int frame = 1; frame < (kChanges + 1) * kFramesEach; frame++) {
        if (frame % kFramesEach == 0) goToMainRoom();
        if (frame % kFramesBetweenTaps == 0) {
            // Braces evaluate from left to right, so x is drawn before y in every run.
            game.tapAt({window.width * (finger() % 100) / 100, window.height * (finger() % 100) / 100});
        }
        game.frames(1);
        record.frames.push_back(onScreen::fingerprint());
    }
    game.quit();
    // Read after quitting, so that whatever the game writes on its way out is included.
    const std::string saves = Files::getWritablePath();
    for (const std::string& name : Files::list(saves)) record.files[name] = Files::readText(saves + name);
    return record;
}

using Start = GameTest;

}

TEST_F(Start, ShowsTheSplashAndOpensASceneThroughTheCoverAfterWhichTouchesWork) {
    launch();
    ASSERT_TRUE(shows("Logo/Logo.png"));
    EXPECT_EQ(draw("StartSplash").at(5, 5), Color4::White);
    awaitGone<SplashLayer>();

    int taps = 0;
    const Vec2 middle = middleOf(addButton(taps));
    goToMainRoom();
    until([] { return shows("Common.Loading"); }, "the cover");
    tapAt(middle);
    EXPECT_EQ(taps, 0) << "nothing takes touches under the cover";
    seconds(1);
    draw("StartCover");

    awaitGone<LoadingTransitionScene>();
    tap(addButton(taps));
    EXPECT_EQ(taps, 1);
}

TEST(SameSeed, PlaysTheSameGameFrameForFrame) {
    trial({.brief = 1, .soak = 50}, [](unsigned seed) {
        const Record first = playFromScratch(seed);
        const Record other = playFromScratch(seed + 1);
        EXPECT_FALSE(first.files.empty());
        // Another seed's game lies between the two equal ones, so anything it left behind in the
        // process would show here.
        EXPECT_TRUE(playFromScratch(seed) == first);
        EXPECT_FALSE(other == first) << "the covers show other tips";
    });
}

/*
 * Builds the dialog of the magic win streak from fixed positions, with the countdown, hint and
 * play button of StreakGiftAlert. init loads the sheet, sets up the frame and then adds the
 * pieces. Of the pieces placed here only the hats and their marker depend on the player: addHats
 * picks one row of a table by the stage reached, while the lights look the same at each stage.
 */
#include "events/streak/MagicGiftAlert.h"

#include "ui/time/CountdownType.h"
#include "ui/words/Words.h"

namespace {

constexpr Frame kFrame{.background = {"Alert/AlertBG/AlertBG16.webp", {1, -79}},
                       .scale = DeviceUtil::getAlertScaleForPad,
                       .block = Frame::kNoBlock};
constexpr Vec2 kEdges[] = {{-808, -52.5f}, {0, 507}, {806.5f, -53}};
constexpr Button kClose{.frame = "MagicGiftAlert/Close.png", .at = {755, 441}};
constexpr TextStyle kTitle{
    .size = Fit(114, (Ru | De)(81), Pt(92), (Es | Ja)(102), Zh(112), It(99), Fr(97), Vi(80), Tr(109), Th(130), Id(115)),
    .gradient = {Color4::White, {255, 248, 156}},
    .outline = {{187, 60, 4}, 7},
    .shadow = {{187, 60, 4}, {3, -3}}};
constexpr Spot kTitleAt{
    Fit(8, (Es | Zh | Ja | Th)(12), Zht(10)),
    Fit(552, Ru(549), Pt(553.5f), Zh(545), Zht(542), (De | Vi | Id)(548), It(553), Fr(557), Ja(543), Tr(550), Th(558))};

// Up the left post, over the title and down the right post; every second one burns.
constexpr Vec2 kLeftLights[] = {{-808, -520}, {-808, -340}, {-808, -160}, {-808, 20},
                                {-808, 200},  {-700, 505},  {-530, 560},  {-280, 664}};
constexpr Vec2 kTopLight(0, 672);

struct Hat {
    const char* look;
    Vec2 at;
};
// The hat of the stage reached hangs low, over the marker.
struct Stage {
    Hat hats[3];
    // Empty for stage 0, when no hat hangs low and no marker is drawn.
    std::optional<float> markerX = {};
};
constexpr Hat kRightHat{"3_1", {453, 293.5f}};
// Indexed by stage, 0 to 3. At stage 2 the second hat hangs at 135.5 instead of 293.5, with the
// marker below it at x -4.5.
constexpr Stage kStages[] = {
    {{{"1_1", {-454, 291.5f}}, {"2_1", {-7, 293.5f}}, kRightHat}},
    {{{"1_2", {-462.5f, 135.5f}}, {"2_1", {-7, 293.5f}}, kRightHat}, -456.5f},
    {{{"1_2", {-460, 293.5f}}, {"2_2", {-7.5f, 135.5f}}, kRightHat}, -4.5f},
    {{{"1_3", {-460, 293.5f}}, {"2_3", {-12, 293.5f}}, {"3_2", {444.5f, 135.5f}}}, 447.5f},
};
constexpr float kMarkerY = -391;

}

bool MagicGiftAlert::init() {
    resources.load({.sheets = {"Alert/MagicGift/MagicGiftAlert"}});
    if (!initFrame(kFrame)) return false;

    // Raised before use, so the first position belongs to Edge1.png and the order of kEdges must
    // match the picture numbers.
    int edge = 0;
    for (const Vec2& at : kEdges) put(container, frame("MagicGiftAlert/Edge" + std::to_string(++edge) + ".png"), at);
    put(container, text("StreakWinChallenge.Title.Magic", kTitle), kTitleAt);
    addCloseButton(kClose);
    addLights();
    addCountdown("MagicGiftAlert/CountdownBG.png", {24.5f, 347.5f}, CountdownType::MagicGift, {12.5f, 349});
    addHint("StreakWinChallenge.Hint.Magic", Fit(60, (Cjk | Vi)(57)), Fit(1200, (Id | Es | It)(1400)), {-15, 160});
    addHats();
    addPlayButton({-1, -594});

    // Reaches past the container by 10 on either side, 40 below and 50 above: the extra height of
    // 90 includes the 40 by which it starts lower.
    const Rect box = container->getBoundingBox();
    addTouchBlock(box.origin.x - fitted(10), box.origin.y - fitted(40), box.size.width + fitted(20),
                  box.size.height + fitted(90));
    return true;
}

void MagicGiftAlert::addLights() {
    const auto light = [](bool burns) {
        return frame(burns ? "MagicGiftAlert/LightOpen.png" : "MagicGiftAlert/LightClose.png");
    };
    bool burns = true;
    for (const Vec2& at : kLeftLights) {
        put(container, light(burns), at);
        put(container, light(burns), {-at.x, at.y})->setScaleX(-1);
        burns = !burns;
    }
    // Eight toggles have brought the flag back to true, so the top light burns between two that
    // are out. An odd number of lights per side would put it out.
    put(container, light(burns), kTopLight);
}

void MagicGiftAlert::addHats() {
    const auto index = static_cast<std::size_t>(stage());
    // The cast turns a negative stage into a huge index, so this one test covers both ends.
    if (index >= std::size(kStages)) return;
    for (const Hat& hat : kStages[index].hats)
        put(container, frame(std::string("MagicGiftAlert/Hat") + hat.look + ".png"), hat.at);
    if (const std::optional<float> x = kStages[index].markerX)
        put(container, frame("MagicGiftAlert/Stage.png"), {*x, kMarkerY});
}

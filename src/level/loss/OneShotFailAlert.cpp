/*
 * Sets up a dialog with a title plate, a message, two ways to close it and a defeated figure at
 * its side. init loads the art before it opens the frame and then fills the container. The figure
 * comes last, and playEntrance and playExit move it without a check, so they may run only after
 * init has succeeded.
 */
#include "level/loss/OneShotFailAlert.h"

#include "level/LevelLook.h"
#include "level/LevelSkeletons.h"
#include "level/SideFigure.h"
#include "puzzle/model/play/GameData.h"
#include "ui/words/Words.h"

using namespace quarn2d;

namespace {

// The scale is handed over as a function rather than as a number.
constexpr Frame kFrame{
    .background = {"Alert/AlertBG/AlertBG30.webp", {0.5f, 15.5f}},
    .scale = DeviceUtil::getLevelBeginScaleForPad,
    .block = {.shift = 30, .extra = 46},
};
constexpr Spot kCloseAt{637, 353};
constexpr Spot kPlateAt{-12, 433.5f};
constexpr Fit kTitleSize(100, Ru(83), (It | Ko)(98), Vi(97), Th(108), Id(84));
constexpr Spot kTitleAt{0, Fit(144, (Es | It)(147), (Zht | Ja | Vi)(140), Ko(146))};
constexpr Fit kLevelSize(56, Ko(52), Vi(53));
constexpr Spot kLevelAt{0, Fit(66, Ru(72), (Es | Zh | It | Vi)(60), (Zht | Ja)(56), Ko(59), Tr(64))};

constexpr TextStyle kMessage{.size = Fit(93, Chinese(88), Th(96)),
                             .color = {192, 23, 0},
                             .shadow = {{255, 214, 70}, {3, -3}},
                             .wrap = Fit(1120, (Ja | Tr)(1140), Ko(990)),
                             .lineSpacing = 10};
constexpr Spot kMessageAt{Fit(0, Zh(12), Zht(10)), Fit(35, De(40))};
constexpr Button kContinue{
    .picture = "Alert/AlertBG/Button1.webp",
    .at = {0, -354},
    .key = "Common.Button.Continue",
    .style = edged(Fit(107, Ru(86), (Chinese | Ja)(102), (De | Ko)(105), Vi(100)), {0, 145, 0}, 6, {3, -3}),
    .captionAt = {0, Fit(11, (Zht | Ja)(7), Vi(9), Th(5))}};

// The distance doesn't simply grow with the height: R1620x2430 has 770, but R1620x2700 only 710. A
// new shape needs a value of its own.
float getGirlOffsetDis() {
    return byShape({{R1620x2160, 705},
                    {R1620x2430, 770},
                    {R1620x2700, 710},
                    {R1620x2880, 760},
                    {R1620x3240, 780},
                    {R1620x3506, 780},
                    {R1620x3888, 800}});
}

}

bool OneShotFailAlert::init(GameData* play) {
    if (!play) return false;
    // Kept in a named string because the close button below is given its c_str(), which must stay
    // valid during that call.
    const std::string closeFile = levelArt("Close", play->getDisplayDifficulty());
    const std::string plateFile = levelArt("TitleBG", play->getDisplayDifficulty());
    resources.load({.sheets = {"Alert/LevelBegin/LevelFail"},
                    .dropOnly = {plateFile},
                    .spines = {LevelSkeletons::PlayOnShootAni}});
    if (!initFrame(kFrame)) return false;

    addCloseButton({.picture = closeFile.c_str(), .box = kCloseBox, .at = kCloseAt});
    Sprite* plate = put(container, picture(plateFile), kPlateAt);
    // The style is fixed to OneShot, while the plate and close art follow the play's difficulty.
    // The level line reuses it at a smaller size.
    const TextStyle title = levelTitleStyle(LevelDifficulty::OneShot, kTitleSize);
    put(plate, text("OneShot.Title", title), kTitleAt, {.from = At::Bottom});
    put(plate, text("LevelBegin.Title", play->getLevelID(), title.sized(kLevelSize)), kLevelAt, {.from = At::Bottom});
    putOneShotEmblem(plate, -477);
    put(container, text("OneShot.Fall2", kMessage), kMessageAt);
    // Continue is a second close button and starts nothing else here.
    addCloseButton(kContinue);

    girl = SideFigure::putDefeated(this, true, getGirlOffsetDis());
    girl->addTouchBlocks(this);
    return true;
}

void OneShotFailAlert::playEntrance() { girl->enter(); }

void OneShotFailAlert::playExit() { girl->leave(); }

/*
 * Shows the dialog that stands between the rounds of a race, with a title for the round, a hint
 * and a countdown. The type decides the hint and the button's caption; it can be worked out from
 * the race beforehand, and turns to Finished if the time runs out while the dialog is open. A
 * button only records which one was pressed and closes, and the opener then asks whether the
 * player wants to start. Closing a finished race also lets the race check whether it is to end,
 * and saves it.
 */
#include "events/competitive/race/RaceUnlockAlert.h"

#include "data/events/race/RaceRoundCfg.h"
#include "events/competitive/race/RaceWords.h"
#include "ui/time/TreasureCountdown.h"
#include "ui/util/StringUtil.h"
#include "ui/words/Words.h"

namespace {

using Type = RaceUnlockAlert::RaceUnlockType;

// The other hints are copies of this one with their own size or wrap, so a change to its colour or
// edge reaches them too.
constexpr TextStyle kHint = edged(63, {19, 49, 137}, 4, {2, -2}).wrapped(1380, -10);
constexpr TextStyle kRestartHint =
    kHint.sized(Fit(63, Ru(53), (Pt | Es | Chinese | Vi)(59), De(56), It(61), Fr(52), (Ja | Ko)(60), Th(70), Id(54)))
        .wrapped(Fit(1380, Fr(1450), (It | Es | Pt)(1400)), -10);
constexpr TextStyle kNextRoundHint =
    kHint
        .sized(Fit(63, Ru(49), (Pt | It)(61), (Es | Chinese)(60), De(55), Fr(51), (Ja | Ko)(57), (Vi | Id)(53), Th(70)))
        .wrapped(Fit(1380, Ru(1450), (Es | Id)(1400)), Fit(-10, (De | Fr)(0)));
constexpr TextStyle kFinishedHint = kHint.sized(Fit(63, Ja(59), Vi(61), Th(70), Id(65)));
constexpr float kHintY = -390;

// What differs between the two races. titleRaise is added to the shared title height, so the
// boats' title stands at 597 + 13 = 610 where no language overrides it.
struct Look {
    const char* background;
    Button close;
    Fit titleSize;
    float titleRaise;
    const char* hintKey;
    TextStyle hint;
};
constexpr Vec2 kCloseAt{746, 508.5f};
constexpr Fit kTitleSize(120, Zh(96), Zht(100), (Ja | Ko)(110));
constexpr Look kBoat{"RaceChallenge/AlertBG/AlertBG20.webp",
                     {.frame = "RaceUnlock/BoatClose.png", .at = kCloseAt},
                     Fit(kTitleSize, (En | Th)(123), Ru(107), (Pt | Es)(97), De(115), It(110), Fr(100), Vi(98), Id(88)),
                     13,
                     "RaceChallenge.Info.Boat2",
                     kHint.sized(Fit(63, (Ja | Ko | Vi)(61), Th(65), Id(58)))};
constexpr Look kKnight{"RaceChallenge/AlertBG/AlertBG21.webp",
                       {.frame = "RaceUnlock/KnightClose.png", .box = kCloseBox, .at = kCloseAt},
                       Fit(kTitleSize, Ru(97), (Pt | Es)(88), It(112), Fr(93), Vi(106), Id(94)),
                       0,
                       "RaceChallenge.Info.Knight",
                       kHint.sized(Fit(63, Ru(47), (Pt | Ja | Ko)(61), (Es | De | Vi)(59), Fr(56), Th(70), Id(52)))
                           .wrapped(1380, Fit(-10, Ru(0)))};
constexpr Fit kTitleY(597, (Pt | Es | Id)(595), Zht(589), Ja(590));

constexpr Fit kCaptionY(14, Zht(7), (Ja | Vi)(8));
constexpr Fit kCjkCaption(115, Cjk(103), Zht(104));
constexpr Button kStart{
    .picture = "Alert/AlertBG/Button2.webp",
    .at = {0, -611},
    .key = "Common.Start",
    .style = edged(Fit(kCjkCaption, Ru(110), (Pt | Id)(113), Es(107), Fr(98), Vi(103)), {0, 145, 0}, 5, {4, -4}),
    .captionAt = {0, kCaptionY}};
constexpr TextStyle kFinishedCaption =
    kStart.style.sized(Fit(112, Cjk(103), Zht(104), Ru(80), (Pt | Es | Vi | Tr)(96), It(100)));

const Look& lookOfRace() { return isBoatRace() ? kBoat : kKnight; }

// The round to come gives the title. Without one it is the current round, and before the first
// round it falls back to 1.
int roundOfTitle() {
    if (const RaceRoundCfg* next = raceChallenge()->getNextRaceRoundCfg()) return next->getRoundID();
    return raceChallenge()->getRaceRound() ? raceChallenge()->getRaceRound()->getRoundID() : 1;
}

// The restart text has the title put into it and is already translated by then, hence literal
// instead of a lookup by key. The next round borrows the race's own hint text but has its own
// style. The number of levels is passed on only if there is a next round to read it from.
LabelExt* hintOf(Type type, const std::string& title) {
    if (type == Type::Finished) return text("RaceChallenge.Info.Finished", kFinishedHint);
    if (type == Type::Restart)
        return literal(StringUtil::replaceLocalizedStringString(uiText("RaceChallenge.Info.Restart"), title),
                       kRestartHint);
    const Look& look = lookOfRace();
    const TextStyle& style = type == Type::NextRound ? kNextRoundHint : look.hint;
    const RaceRoundCfg* next = raceChallenge()->getNextRaceRoundCfg();
    return next ? text(look.hintKey, next->getLevels(), style) : text(look.hintKey, style);
}

}

// The order matters: a finished race outranks whatever its round says, and a round is asked for
// its result only once it is over. Winning round 1 of 3 gives NextRound, losing it gives Restart,
// and winning the last round gives Start while the race itself isn't finished.
Type RaceUnlockAlert::typeOfRace() {
    const RaceChallenge* race = raceChallenge();
    if (race->isFinished()) return Type::Finished;
    const RaceRound* round = race->getRaceRound();
    if (!round || !round->isFinished()) return Type::Start;
    if (!round->isWin()) return Type::Restart;
    return race->isLastRaceRound(round) ? Type::Start : Type::NextRound;
}

bool RaceUnlockAlert::init(RaceUnlockType unlockType) {
    type = unlockType;
    const Look& race = lookOfRace();
    resources.load({.sheets = {"RaceChallenge/RaceUnlock", "Common/TreasureCountdown"}});
    if (!initFrame({.background = {race.background, {0.5f, -3.5f}},
                    .scale = DeviceUtil::getAlertScaleForPad,
                    .block = {.shift = -30, .extra = 60}}))
        return false;

    addButton(race.close, [this] { press(PressedButton::Close); });
    startItem = addButton(kStart, [this] { press(PressedButton::Start); });
    const std::string title = raceTitleKey(raceChallenge()->getRaceChallengeType(), roundOfTitle());
    titleLabel = put(container, text(title, kRaceTitle.sized(race.titleSize)), {0, kTitleY.get() + race.titleRaise});
    // Reads the title's string, and for a finished race changes the start button's caption, so
    // both must exist by now.
    showTexts();
    put(container, TreasureCountdown::create(0, CountdownType::Event), {0, -249})
        ->follow([] { return raceChallenge()->getEndDate(); },
                 [this] {
                     // The exchange stores Finished and hands back the old type, so the texts
                     // change just once, and not at all if the dialog was opened as finished. From
                     // then on wantsToStart is false, even when the start button is pressed.
                     if (std::exchange(type, Type::Finished) != Type::Finished) showTexts();
                 });
    return true;
}

// Runs from init and perhaps again when the time is up, so an earlier hint is removed first. The
// change of caption is one way: no code here turns a finished dialog back.
void RaceUnlockAlert::showTexts() {
    if (hintLabel) hintLabel->removeFromParent();
    const Fit hintY = type == Type::NextRound ? Fit(kHintY, Ja(-393)) : kHintY;
    hintLabel = put(container, hintOf(type, titleLabel->getString()), {10, hintY});
    if (type != Type::Finished) return;
    LabelExt* caption = captionOf(startItem);
    restyle(caption, kFinishedCaption);
    caption->setString(uiText("Common.Finished"));
    shift(caption, {0, Fit(kCaptionY, Ru(11))});
}

// The button is noted before closing, as the opener learns from it why the dialog went.
void RaceUnlockAlert::press(PressedButton button) {
    playButtonSound();
    pressedButton = button;
    close();
}

// Clears the button, so that leaving by the back key counts as neither close nor start. True
// reports the key as handled.
bool RaceUnlockAlert::onKeyBackAction() {
    pressedButton = PressedButton::None;
    close();
    return true;
}

// Ignored while the dialog moves, which also keeps a second tap from repeating the check and the
// save. These happen before leaving, whichever way a finished race is closed.
void RaceUnlockAlert::close() {
    if (isMoving()) return;
    if (type == Type::Finished) {
        raceChallenge()->checkClose();
        raceChallenge()->save();
    }
    leave(Bar::ShownBefore);
}

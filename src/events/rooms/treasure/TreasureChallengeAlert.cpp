/*
 * Shows one of three hints, with a button caption to match, above a countdown to the season's end.
 * The status is derived from the challenge when the alert is made, and again on every tick while
 * it is shown, so the texts change when the season does. Pressing the button closes the alert,
 * after telling the owner if there is still something to play.
 */
#include "events/rooms/treasure/TreasureChallengeAlert.h"

#include "data/DataManager.h"
#include "data/events/challenge/TreasureChallenge.h"
#include "data/player/UserData.h"
#include "engine/base/Tell.h"
#include "ui/animation/SharedSkeletons.h"
#include "ui/time/TreasureCountdown.h"
#include "ui/words/Words.h"

namespace {

constexpr Frame kFrame{.background = {"Alert/AlertBG/AlertBG9.webp", {5, -25.5f}},
                       .title = {.key = "TreasureChallenge.Title",
                                 .size = Fit(88, Ru(85), (De | Tr)(72), Vi(82), Id(78), Cjk(92)),
                                 .at = {-2, 560.5f},
                                 .plate = "Alert/AlertBG/TitleBG4.webp"},
                       .closeButton = {.at = {747, 480}},
                       .offset = {0, -28},
                       .scale = DeviceUtil::getAlertScaleForPad,
                       .block = {.shift = -40, .extra = 60}};
constexpr const char* kInfo = "TreasureLayer/TreasureChallengeAlert/Info.webp";
constexpr TextStyle kHint{.size = 72, .color = {213, 114, 61}, .shadow = {Color4::White, {2, -2}}};
constexpr Button kPlay{.picture = "Alert/AlertBG/Button9.webp",
                       .at = {-4, -546.5f},
                       .key = "Common.Button.PlayMin",
                       .style = edged(Fit(115, (Cjk | Vi)(100)), {0, 145, 0}, 5, {4, -4}),
                       .captionAt = {0, Fit(14, (Zht | Ja)(5), Vi(7))}};

// What changes with the status. Of the button only the style and the key are used, since the
// button itself is made once from kPlay.
struct Wording {
    const char* hint;
    Fit hintSize;
    Button button;
};
// Indexed by Status, so the entries must keep the order Play, Open, Continue.
constexpr Wording kWordings[] = {
    {"TreasureChallenge.Hint.Play",
     Fit(64, (Ru | De)(46), Pt(55), Es(52), It(60), (Fr | Ja)(56), Vi(52.5f), Tr(53), Id(49)), kPlay},
    {"TreasureChallenge.Hint.Open",
     Fit(69, Ru(46), Pt(55), Es(54), Ja(63), (Vi | De)(48), It(60), Fr(48.5f), Tr(45), Id(53)), kPlay},
    {"TreasureChallenge.Hint.Continue", 72, kPlay.saying("Common.Button.Continue", Fit(105, Ru(93), (Cjk | Vi)(100)))},
};

TreasureChallenge* challenge() { return DataManager::currentUser()->getTreasureChallenge(); }

}

bool TreasureChallengeAlert::init() {
    resources.load({.sheets = {"Common/TreasureCountdown"},
                    .dropOnly = {kInfo},
                    .spines = {SharedSkeletons::TreasureCountdownAni}});
    if (!initFrame(kFrame)) return false;
    // Has to be known before reloadStatus, which fills the empty hint and the caption.
    status = findStatus();
    put(container, picture(kInfo), {0, 93});
    put(container, TreasureCountdown::create(challenge()->getEndDate(), CountdownType::Event), {6, -218})
        ->startUpdateTime();
    hintLabel = put(container, literal("", kHint), {0, -342.5f});
    buttonLabel = captionOf(addButton(kPlay, [this] { playAction(); }));
    reloadStatus();
    return true;
}

// An open challenge is Open until it expires. One that is not open is Play while there is a chance
// to join. Both other cases give Continue.
TreasureChallengeAlert::Status TreasureChallengeAlert::findStatus() {
    if (challenge()->isOpen()) return challenge()->isExpired() ? Status::Continue : Status::Open;
    return challenge()->isChanceToJoin() ? Status::Play : Status::Continue;
}

void TreasureChallengeAlert::didShow() {
    AlertBase::didShow();
    tickWhile(this, true, &TreasureChallengeAlert::updateStatus);
}

void TreasureChallengeAlert::updateStatus(float) {
    const Status now = findStatus();
    // Stores the new status and compares the old one, so the labels are only set again on a
    // change.
    if (std::exchange(status, now) != now) reloadStatus();
    // Continue ends the ticking, so the alert does not leave that status again.
    tickWhile(this, status != Status::Continue, &TreasureChallengeAlert::updateStatus);
}

void TreasureChallengeAlert::reloadStatus() {
    const Wording& wording = kWordings[static_cast<int>(status)];
    restyle(hintLabel, kHint.sized(wording.hintSize));
    hintLabel->setString(uiText(wording.hint));
    restyle(buttonLabel, wording.button.style);
    buttonLabel->setString(uiText(wording.button.key));
}

void TreasureChallengeAlert::playAction() {
    // The callback or close() may let go of the alert, so this reference keeps it alive until the
    // method returns.
    const RefPtr<TreasureChallengeAlert> held(this);
    playButtonSound();
    if (status != Status::Continue) tell(playCallback);
    close();
}

/*
 * Supplies the parts that the royal and magic dialogs place at their own positions, and chooses
 * between the two by type. Stage and end date are read from the current user's streak on each
 * call, so nothing of it is stored in the dialog. The play button ends in playAction, which closes
 * the dialog or hands over to playCallback.
 */
#include "events/streak/StreakGiftAlert.h"

#include "data/DataManager.h"
#include "data/events/streak/StreakWinChallenge.h"
#include "data/player/UserData.h"
#include "engine/base/Tell.h"
#include "events/streak/MagicGiftAlert.h"
#include "events/streak/RoyalGiftAlert.h"
#include "ui/animation/SharedSkeletons.h"
#include "ui/time/TreasureCountdown.h"
#include "ui/words/Words.h"

namespace {

constexpr TextStyle kHint = edged(60, {61, 15, 99}, 5, {4, -4});
constexpr Button kPlay{.picture = "Alert/AlertBG/Button8.webp",
                       .key = "Common.Button.PlayMin",
                       .style = edged(Fit(120, (Cjk | Vi)(108)), {0, 145, 0}, 5, {4, -4}),
                       .captionAt = {-0.5f, Fit(20, Zh(16), (Zht | Ja)(10), Ko(14), Vi(11), Th(13), Id(15), It(17))}};

const StreakWinChallenge* streak() { return DataManager::currentUser()->getStreakWinChallenge(); }

}

StreakGiftAlert* StreakGiftAlert::createFor(StreakWinType type) {
    if (type == StreakWinType::RoyalGift) return RoyalGiftAlert::create();
    return type == StreakWinType::MagicGift ? MagicGiftAlert::create() : nullptr;
}

int StreakGiftAlert::stage() { return streak()->getStage(); }

void StreakGiftAlert::loadResources() {
    resources.load({.sheets = {"Common/TreasureCountdown"}, .spines = {SharedSkeletons::TreasureCountdownAni}});
}

void StreakGiftAlert::addCountdown(const char* plate, const Spot& plateAt, CountdownType type, const Spot& at) {
    put(container, frame(plate), plateAt);
    // The end date is also passed as a function, so the countdown can ask for the current one
    // instead of relying on the date it was created with.
    put(container, TreasureCountdown::create(streak()->getEndDate(), type), at)->follow([] {
        return streak()->getEndDate();
    });
}

void StreakGiftAlert::addHint(const char* key, const Fit& size, const Fit& width, const Spot& at) {
    put(container, text(key, kHint.sized(size).wrapped(width, -10)), at);
}

void StreakGiftAlert::addPlayButton(const Spot& at) {
    addButton(kPlay.movedTo(at), [this] { playAction(); });
}

void StreakGiftAlert::playAction() {
    playButtonSound();
    if (!playCallback) return close();
    // The callback may give up the last other reference to this dialog; the one held here keeps it
    // alive for dismiss.
    RefPtr<StreakGiftAlert> held(this);
    tell(playCallback);
    dismiss();
}

/*
 * Builds the treasure room's card from the state of the challenge, read once in `init`: a title,
 * something to press and, until the challenge is over, a countdown.
 */
#include "rooms/chooser/TreasureRoomCard.h"

#include "data/DataManager.h"
#include "data/events/challenge/TreasureChallenge.h"
#include "data/player/UserData.h"
#include "engine/controls/Menu.h"
#include "ui/time/TreasureCountdown.h"
#include "ui/words/Words.h"

namespace {

constexpr Button kPlay{.frame = "RoomSelectAlert/PlayBtn.png",
                       .key = "Common.Button.PlayMin",
                       .style = edged(Fit(115, Zh(100), (Zht | Ko | Ja)(102), Vi(105)), {0, 145, 0}, 6, {3, -3}),
                       .captionAt = {0, Fit(9, (Zh | Ko)(14))}};
constexpr Spot kPlayOverBottom{0, 100};
constexpr Spot kCountdownAt{1.5f, 308.5f};

}

bool TreasureRoomCard::init(const Callback& pressed) {
    if (!RoomCardBase::init(pressed)) return false;
    addTitle(uiText("TreasureChallenge.Room"));
    TreasureChallenge* challenge = DataManager::currentUser()->getTreasureChallenge();
    // Without a play button the whole card takes the tap, so that the chooser can still answer
    // with a hint.
    if (challenge->isOpen()) {
        shift(putButton(menu, kPlay, [this] { playAction(); }), kPlayOverBottom, At::Bottom);
    } else {
        addWholeCardItem();
    }
    // The time left also matters to a player who has yet to join. Once neither holds, there is
    // nothing to count down.
    if (challenge->isOpen() || challenge->isChanceToJoin()) {
        auto* countdown = TreasureCountdown::create(challenge->getEndDate(), CountdownType::Event);
        put(this, countdown, kCountdownAt, {.z = 1})->startUpdateTime();
    }
    return true;
}

/*
 * Scrolls the row of missions until the wanted card is near enough, then taps its button, whose
 * place is reckoned from the card's middle and grows with the dialog's scale.
 */
#include "tests/support/home/MissionCards.h"

#include "data/daily/MissionData.h"
#include "events/daily/missions/DailyMissionsAlert.h"
#include "events/daily/missions/DailyMissionsCard.h"
#include "tests/support/Game.h"
#include "tests/support/OnScreen.h"
#include "ui/util/Fitted.h"

void pressGo(Game& game, MissionID mission) {
    auto* board = game.await<DailyMissionsAlert>();
    const Vec2 middle = Game::middleOf(board);
    const float scale = board->alertContainerScale();
    for (const DailyMissionsCard* card : onScreen::all<DailyMissionsCard>()) {
        if (card->getMissionData()->getMissionID() != mission) continue;
        // Eight drags at most, so a row that will not move cannot hang the test.
        for (int drags = 0; drags < 8 && Game::middleOf(card).x > middle.x + fitted(900) * scale; ++drags) {
            game.drag(middle, middle - fitted(500, 0), 0.5);
            game.seconds(2);
        }
        return game.tapAt(Game::middleOf(card) + fitted(0, -272) * scale);
    }
    FAIL() << "The day has no such mission";
}

/*
 * Runs one round between the player on track 1 and computers on tracks 2 to 5. Time that passes
 * and levels that end both go through advance, which moves the racers still running and then ranks
 * them anew. The round's end and its result are not stored but worked out from the racers each
 * time, with only the claimed reward kept as a flag. The levels to the finish come from the config
 * by type and round id.
 */
#include "data/events/race/RaceRound.h"

#include "data/Lists.h"
#include "data/config/DataConfig.h"
#include "data/events/race/PlayerAbilityCfg.h"
#include "data/events/race/RaceChallengeCfg.h"
#include "data/saves/SavedFields.h"

namespace {

constexpr int kBoatWinningPlaces = 3;
constexpr int kKnightWinningPlaces = 1;

}

// cfg must not be null. Type and round id are set before initPlayers, which gives them to each
// racer.
RaceRound::RaceRound(quarn2d::QNCodingMark* mark, const RaceRoundCfg* cfg, int winNum, int loseNum)
    : SavedData(mark), type(cfg->getType()), roundID(cfg->getRoundID()) {
    initPlayers(winNum, loseNum);
}

void RaceRound::describe(SavedFields& fields) {
    fields.field("0", type, RaceChallengeType::Boat);
    fields.field("1", roundID, 1);
    fields.field("2", claimedRewards);
    fields.list("3", racePlayers, mark);
}

// The file may name them in any order. Of two on one track, the later counts.
void RaceRound::didRead() {
    RefMap<int, RacePlayer> byTrack;
    for (RacePlayer* player : racePlayers) byTrack.set(player->getRaceTrackID(), player);
    racePlayers.clear();
    for (const auto& [track, player] : byTrack) racePlayers.append(player);
    // Sorted by track so that the result does not rest on the order of the map.
    racePlayers.stableSort([](RacePlayer* a, RacePlayer* b) { return a->getRaceTrackID() < b->getRaceTrackID(); });
}

void RaceRound::initPlayers(int winNum, int loseNum) {
    addPlayer(RacePlayer::PlayerType::You, kYourTrack);
    std::vector<RacePlayerAbility> abilities = PlayerAbilityCfg::createPlayerAbility(type, winNum, loseNum);
    for (int track = kYourTrack + 1; track <= kTrackNum; ++track) {
        // Each draw takes its entry out of the list, so no entry goes to two computers.
        addPlayer(RacePlayer::PlayerType::Computer, track)->setAbility(takeAtRandom(abilities));
    }
}

RacePlayer* RaceRound::addPlayer(RacePlayer::PlayerType playerType, int track) {
    const auto player = makeRef<RacePlayer>(mark, type, roundID, playerType);
    player->setRaceTrackID(track);
    // Starting places equal the tracks, 1 to 5, so that all differ and can settle later ties. The
    // two syn calls then leave nothing to show at the start.
    player->setRanking(track);
    player->synAlert();
    player->synItem();
    racePlayers.append(player);
    return player;
}

RaceRoundCfg* RaceRound::getRaceRoundCfg() const {
    return DataConfig::sharedInstance()->getRaceChallngeCfg()->getRaceRoundCfg(type, roundID);
}

int RaceRound::getLevels() const {
    const RaceRoundCfg* cfg = getRaceRoundCfg();
    return cfg ? cfg->getLevels() : 0;
}

RefVector<RacePlayer> RaceRound::getRankingPlayers() const {
    // Sorts a copy, as racePlayers stays in track order.
    RefVector<RacePlayer> players = racePlayers;
    players.stableSort([](RacePlayer* a, RacePlayer* b) { return a->getRanking() < b->getRanking(); });
    return players;
}

RacePlayer* RaceRound::getRacePlayer(int track) const {
    return firstWith(racePlayers, &RacePlayer::getRaceTrackID, track);
}

RacePlayer* RaceRound::getRacePlayerRanking(int ranking) const {
    return firstWith(racePlayers, &RacePlayer::getRanking, ranking);
}

RacePlayer* RaceRound::getRacePlayerRankingDisplayAlert(int ranking) const {
    return firstWith(racePlayers, &RacePlayer::getRankingDisplayAlert, ranking);
}

void RaceRound::checkLevelProgress() {
    advance([this](RacePlayer* player) { return player->checkLevelProgress(getLevels()); });
}

void RaceRound::levelEnded(bool failed, bool force) {
    advance([&](RacePlayer* player) { return player->levelEnded(failed, getLevels(), force); });
}

// Those who have arrived keep their places.
void RaceRound::advance(const std::function<bool(RacePlayer*)>& move) {
    if (isFinished()) return;
    // Counted before anyone moves, because racers who arrive during this move are ranked with the
    // others. With one racer home, the four still running share places 2 to 5.
    const int firstFreePlace = getFinishedNum() + 1;
    const RefVector<RacePlayer> running = randomPlayers(allWith(racePlayers, &RacePlayer::isFinished, false));
    bool moved = false;
    // The |= lets every racer move, where a short-circuiting || would stop at the first who did.
    for (RacePlayer* player : running) moved |= move(player);
    if (moved) checkPlayerRankings(running, firstFreePlace);
}

RefVector<RacePlayer> RaceRound::randomPlayers(RefVector<RacePlayer> players) {
    RefVector<RacePlayer> shuffled;
    while (!players.empty()) shuffled.append(takeAtRandom(players));
    return shuffled;
}

void RaceRound::checkPlayerRankings(RefVector<RacePlayer> players, int firstRanking) {
    // More levels rank higher, and equal levels keep their former order. If two boats are home and
    // you arrive in the same move as a computer that was ahead of you, it takes place 3 and you
    // take 4, which is no win.
    players.stableSort([](RacePlayer* a, RacePlayer* b) {
        return a->getLevels() != b->getLevels() ? a->getLevels() > b->getLevels() : a->getRanking() < b->getRanking();
    });
    for (RacePlayer* player : players) player->setRanking(firstRanking++);
}

int RaceRound::getWinningPlaces() const {
    if (type == RaceChallengeType::Boat) return kBoatWinningPlaces;
    return type == RaceChallengeType::Knight ? kKnightWinningPlaces : 0;
}

int RaceRound::getFinishedNum() const {
    return static_cast<int>(std::ranges::count_if(racePlayers, &RacePlayer::isFinished));
}

bool RaceRound::isFinished() const {
    const RacePlayer* you = getRacePlayerYou();
    // Without the test for places above 0, a race of unknown type would be over at once, as 0
    // arrivals would fill 0 places. A boat round also ends, lost, once three computers are home
    // before you.
    return (you && you->isFinished()) || (getWinningPlaces() > 0 && getFinishedNum() >= getWinningPlaces());
}

bool RaceRound::isWin() const {
    const RacePlayer* you = getRacePlayerYou();
    // Arriving is not enough: the ranking must be within 3 for a boat, or 1 for a knight.
    return you && you->isFinished() && you->getRanking() <= getWinningPlaces();
}

bool RaceRound::isSynedAlert() const { return std::ranges::all_of(racePlayers, &RacePlayer::isSynedAlert); }

bool RaceRound::hasNewPlayerFinishedAlert() const {
    // An arrival counts as new until synAlert has copied the racer's place and levels.
    return std::ranges::any_of(
        racePlayers, [](const RacePlayer* player) { return player->isFinished() && !player->isSynedAlert(); });
}

bool RaceRound::isRankingBoxDisplayChanged() const {
    const int places = type == RaceChallengeType::Knight ? kKnightWinningPlaces : kBoatWinningPlaces;
    return std::ranges::any_of(racePlayers, [places](const RacePlayer* player) {
        const int real = player->getRanking();
        const int shown = player->getRankingDisplayAlert();
        // The smaller of the two places tells whether a winning place was gained or lost. For
        // boats, a change from 4 to 3 counts, and one from 5 to 4 does not.
        return real != shown && std::min(real, shown) <= places;
    });
}

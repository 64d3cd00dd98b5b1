/*
 * Builds the board that both races share from a RaceBoardLook and the current round, and decides
 * how it is left. Everything is placed as the player last saw it, so that the motions can then
 * catch up with the present state. A button only stores a tag and asks to close, which is refused
 * while a racer runs or a box jumps. On dismissal the state of the race may overrule that tag, and
 * a waiting reward brings up the rewards alert.
 */
#include "events/competitive/race/RaceChallengeAlertBase.h"

#include "data/daily/MissionID.h"
#include "engine/base/Tell.h"
#include "engine/events/Touch.h"
#include "events/EventSkeletons.h"
#include "events/competitive/race/RaceBoardLook.h"
#include "events/competitive/race/RaceBoatAlert.h"
#include "events/competitive/race/RaceChallengeHelp.h"
#include "events/competitive/race/RaceKnightAlert.h"
#include "events/competitive/race/RaceRewardsAlert.h"
#include "events/competitive/race/RaceWords.h"
#include "events/competitive/race/parts/RaceAvatarNode.h"
#include "events/competitive/race/parts/RaceChallengeBox.h"
#include "events/competitive/race/parts/RaceChallengeFlag.h"
#include "events/competitive/race/parts/RaceChallengePlayer.h"
#include "ui/time/TreasureCountdown.h"
#include "ui/words/Words.h"

namespace {

constexpr TextStyle kMessage{.outline = {{23, 88, 155}, 4}};

struct Caption {
    const char* key;
    Fit size;
    Fit y;
};
constexpr Caption kPlay{"Common.Button.PlayMin",
                        Fit(107, Ru(100), (Chinese | Ko)(102), (De | Ja)(105), Vi(103), Th(110)),
                        Fit(12, Zht(5), Ja(6), Vi(9))};
constexpr Caption kClaim{"Common.Button.Claim2", Fit(107, (Es | Vi)(100), Zh(92), (Zht | Ja | Tr)(95), Ko(102), Id(94)),
                         Fit(12, Zht(7), Ja(8), Tr(5))};
constexpr Caption kContinue{"Common.Button.Continue",
                            Fit(107, Ru(72), (Pt | Es)(98), Cjk(99), De(90), It(105), Fr(100), Vi(95), Tr(97), Id(96)),
                            Fit(12, (Zht | Ja)(9), Th(7))};
constexpr Caption kStartAgain{"Common.StartAgain",
                              Fit(89, Ru(67), Pt(60), Es(62), (Cjk | Vi)(86), (De | Fr)(75), Tr(76), Th(98)),
                              Fit(12, (Zht | Ja)(9), Vi(6), Th(7))};

// Holds references into the look and to the captions above, so it must not outlive either.
struct Standing {
    const char* key;
    const RaceBoardLook::Message& message;
    const Caption& caption;
};

// The order matters: a running round is neither won nor lost, and only a won one is asked for its
// reward. A win already claimed is what remains.
Standing standingOf(const RaceRound* round, const RaceBoardLook& board) {
    if (!round->isFinished()) return {board.runningKey, board.running, kPlay};
    if (!round->isWin()) return {"RaceChallenge.Race.Fail", board.lost, kStartAgain};
    if (round->hasRewardToClaim()) return {"RaceChallenge.Race.Win", board.won, kClaim};
    return {"RaceChallenge.Info.Finished", board.claimed, kContinue};
}

}

RaceChallengeAlertBase* RaceChallengeAlertBase::createForRace() {
    switch (raceChallenge()->getRaceChallengeType()) {
    case RaceChallengeType::Boat:
        return RaceBoatAlert::create();
    case RaceChallengeType::Knight:
        return RaceKnightAlert::create();
    default:
        return nullptr;
    }
}

bool RaceChallengeAlertBase::initBoard(const RaceBoardLook& boardLook) {
    // Only the address is kept, so the look has to outlive the board.
    board = &boardLook;
    round = raceChallenge()->getRaceRound();
    if (!round) return false;
    resources.load({.sheets = {"RaceChallenge/RaceChallenge", "Common/TreasureCountdown", "Common/Complete",
                               "Common/RewardIcon", "Alert/AvatarAlert/Avatar"},
                    .spines = {board->racerFile, EventSkeletons::RaceBoxAni}});
    if (!initFrame({.background = board->background,
                    .scale = DeviceUtil::getAlertScaleForPad,
                    .block = {.shift = -30, .extra = 60},
                    .ownEntrance = {.time = Frame::kByHand, .shadowTime = 0.5f}}))
        return false;
    // Comes before the pieces are built, as caption, message and places are read from the round
    // only once.
    round->checkLevelProgress();

    put(container, text(raceTitleKey(board->type, round->getRoundID()), kRaceTitle.sized(board->titleSize)),
        {0, board->titleY});
    put(container, TreasureCountdown::create(0, board->countdown), board->countdownAt, {.scale = 0.88f})->follow([] {
        return raceChallenge()->getEndDate();
    });
    addButtons();
    addMessage();
    addFlags();
    addRacers();
    addBoxes();
    return true;
}

void RaceChallengeAlertBase::addButtons() {
    addButton({.frame = board->closeFrame, .box = kCloseBox, .at = board->closeAt}, [this] {
        playButtonSound();
        closeWith(ButtonTag::Close);
    });
    addButton({.frame = board->helpFrame, .at = board->helpAt}, [this] { helpAction(); });
    // The caption is settled here, while playAction looks at the race anew when the button is
    // pressed.
    const Caption& caption = standingOf(round, *board).caption;
    addButton({.picture = "RaceChallenge/AlertBG/Button16.webp",
               .at = {2, board->buttonY},
               .key = caption.key,
               .style = edged(caption.size, {0, 145, 0}, 5, {3, -3}),
               .captionAt = {0, caption.y}},
              [this] { playAction(); });
}

void RaceChallengeAlertBase::addMessage() {
    const Standing standing = standingOf(round, *board);
    const TextStyle style = kMessage.sized(standing.message.size).wrapped(board->messageWrap);
    put(container, text(standing.key, round->getLevels(), style), {0, standing.message.y});
}

void RaceChallengeAlertBase::addFlags() {
    startFlag = put(container, RaceChallengeFlag::create(board->type, 0), board->startFlag.at);
    finishFlag = put(container, RaceChallengeFlag::create(board->type, round->getLevels()), board->finishFlag.at);
}

void RaceChallengeAlertBase::addRacers() {
    for (int lane = 0; lane < RaceRound::kTrackNum; ++lane) {
        // Tracks count from 1 and lanes from 0. An empty track is left out, so racers may hold
        // fewer than the board has lanes.
        RacePlayer* player = round->getRacePlayer(lane + 1);
        if (!player) continue;
        const auto [avatarY, racerY] = board->lanes[lane];
        // Racers get even orders and boxes odd ones. On track 3 the racer has 4 and its box 5,
        // which puts both in front of track 2 and behind the racer of track 4.
        Node* racer =
            racers.emplace_back(put(container, RaceChallengePlayer::create(player), {0, racerY}, {.z = 2 * lane}));
        // The x is set afterwards, because getPlayerPositionX already answers in the container's
        // measure while put takes the layout's. It stands for the levels last shown, from which
        // planMoves starts.
        racer->setPosition(getPlayerPositionX(player->getLevelsDisplayAlert()), racer->getPosition().y);
    }
    for (const RaceChallengePlayer* racer : racers) {
        const RacePlayer* player = racer->getRacePlayer();
        // The lane comes from the player's track and not from the index in racers, which shifts
        // when a track is empty.
        const float y = board->lanes[player->getRaceTrackID() - 1].avatarY;
        avatars.push_back(put(container, RaceAvatarNode::create(player, 0.4f), {board->avatarX, y}));
    }
}

// A box begins on the lane where the player has last seen it, unless somebody is about to take one.
bool RaceChallengeAlertBase::mustBoxesMove() const {
    // With a new finisher the boxes start on the present lanes at once, so that the right one is
    // there to jump when the racer arrives.
    return !round->hasNewPlayerFinishedAlert() && round->isRankingBoxDisplayChanged();
}

void RaceChallengeAlertBase::addBoxes() {
    for (int place = 1; place <= board->winningPlaces; ++place) {
        const RacePlayer* holder =
            mustBoxesMove() ? round->getRacePlayerRankingDisplayAlert(place) : round->getRacePlayerRanking(place);
        // Once the player has seen the holder finish, the box is taken and no longer lies on the
        // board.
        if (!holder || (holder->isFinished() && holder->isSynedAlert())) continue;
        const int track = holder->getRaceTrackID();
        const auto tapped = [this, place](MenuItem* box) { boxAction(box, place); };
        // Each box gets a menu of its own, since the order in depth belongs to the menu and
        // differs from lane to lane.
        boxes[place] = put(putMenu(container, 2 * track - 1), RaceChallengeBox::create(tapped, board->type, place),
                           {board->boxAt.x, board->boxAt.y - board->boxGap * track});
    }
}

float RaceChallengeAlertBase::getBoxPositionY(int track) const {
    // The same reckoning as in addBoxes, turned into the container's measure for a box that is
    // moved later.
    return pointIn(container, {0, board->boxAt.y - board->boxGap * track}).y;
}

float RaceChallengeAlertBase::getPlayerPositionX(int levels) const {
    // The full number of levels jumps ahead to the place behind the line. On the boats' board that
    // is 773 instead of 478.
    return levels >= round->getLevels() ? pointIn(container, {board->finishX, 0}).x
                                        : getPlayerPositionFallDownX(levels);
}

float RaceChallengeAlertBase::getPlayerPositionFallDownX(int levels) const {
    // With 4 of 10 levels a boat stands at 0.4 of the way from -565 to 478, which is about -148. A
    // round of no levels is reckoned as one of one level.
    const float share = static_cast<float>(levels) / std::max(round->getLevels(), 1);
    return pointIn(container, {std::lerp(board->startX, board->fullCourseX, share), 0}).x;
}

RaceChallengeAlertBase* RaceChallengeAlertBase::needStartAction() {
    // Has to be called before playEntrance, which reads this to choose between the two entrances.
    needsStartAction = true;
    return this;
}

void RaceChallengeAlertBase::playAction() {
    playButtonSound();
    const RaceChallenge* race = raceChallenge();
    // The reward comes first, because a won round is finished as well and would otherwise count as
    // merely over.
    if (race->hasRewardToClaim()) return closeWith(ButtonTag::Claim);
    const bool isOver = race->isFinished() || (race->getRaceRound() && race->getRaceRound()->isFinished());
    closeWith(isOver ? ButtonTag::RoundOver : ButtonTag::Play);
}

void RaceChallengeAlertBase::helpAction() {
    playButtonSound();
    // The help is made at the first press and added once. Later presses show the same one again.
    if (!help && (help = RaceChallengeHelp::create())) addChild(help);
    if (help) help->show();
}

void RaceChallengeAlertBase::boxAction(Node* box, int place) {
    if (peek.select(box))
        peek.show(container, box->getPosition() + fitted(0, 80), round->getRaceRoundCfg(), place, kFrontZ);
}

void RaceChallengeAlertBase::onTouchEnded(Touch* touch, Event* event) {
    // While a box's content is shown, a touch only hides it and goes no further.
    peek.isVisible() ? peek.hide() : AlertTouchBase::onTouchEnded(touch, event);
}

bool RaceChallengeAlertBase::onKeyBackAction() {
    // An open help takes the key for itself. Otherwise the board closes with None, on which the
    // race's button starts nothing further.
    if (!HelpOverlay::takesBackKey(help)) closeWith(ButtonTag::None);
    return true;
}

void RaceChallengeAlertBase::closeWith(ButtonTag tag) {
    // The tag is stored even if close() refuses, and the next press simply replaces it.
    buttonTag = tag;
    close();
}

void RaceChallengeAlertBase::close() {
    if (movingCount == 0 && jumpingCount == 0) leave(Bar::ShownBefore);
}

void RaceChallengeAlertBase::didDismiss() {
    // The state of the race outweighs the button: whoever leaves with the close button while a
    // reward waits still gets the rewards.
    if (raceChallenge()->hasRewardToClaim()) {
        buttonTag = ButtonTag::Claim;
        showRewards();
    } else if (raceChallenge()->isFinished()) {
        buttonTag = ButtonTag::RoundOver;
    }
    // Comes last, so that the tag is settled before those who wait for the dismissal read it.
    AlertTouchBase::didDismiss();
}

void RaceChallengeAlertBase::showRewards() {
    for (MissionID mission : {MissionID::WinBoatRace, MissionID::WinKnightRace})
        DataManager::currentUser()->completeMission(mission, 1);
    RaceRewardsAlert* rewards = RaceRewardsAlert::create(round);
    if (!rewards) return;
    rewards->showInNode(getParent());
    // Told only once the rewards are on screen, so that the listener can hook its own callback to
    // them.
    tell(didDismissWithRewardsCallback, this, rewards);
}

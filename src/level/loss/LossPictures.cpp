/*
 * Builds the nodes that a warning shows for a threatened event or reward, and finds the names of
 * the events. make picks a builder for each piece: single pictures, a crossed-out gift or dungeon
 * icon, or a row of rewards with amounts. What was collected and what the level pays come from the
 * play, while the stage of the streak, the kind of race and the dungeon's progress come from the
 * current user. The pieces that read the play dereference it unchecked, so a caller without one
 * has to keep to those that don't.
 */
#include "level/loss/LossPictures.h"

#include "data/DataManager.h"
#include "data/events/LiveEventData.h"
#include "data/events/collect/TreasureCollect.h"
#include "data/events/dungeon/DungeonQuestData.h"
#include "data/events/race/RaceChallenge.h"
#include "data/events/streak/StreakWinChallenge.h"
#include "data/player/UserData.h"
#include "events/collect/MysteryProgressItem.h"
#include "level/loss/LossWarnings.h"
#include "puzzle/model/play/GameData.h"
#include "puzzle/model/play/LevelRewards.h"
#include "ui/words/Words.h"

namespace {

constexpr TextStyle kCollectedCount = edged(90, {180, 60, 13}, 5, {4, -4}).inFont(kNumberFont);

// One of the level's rewards.
struct Item {
    std::string icon;
    int amount;
    // Applies in rowOf only; collectedPiece shows the same icon at its full size.
    float scale = 1;
};
using Items = std::vector<Item>;
constexpr float kEventItemScale = 0.64f;

// How rowOf sets out a row: the space between icons, the x of the first one's left edge and a
// factor on the size of all icons.
struct Spacing {
    float gap;
    float start = 0;
    float scale = 1;
};
constexpr Spacing kUsual{50};
constexpr Spacing kOfFour{80};
constexpr Spacing kOneShot{40, 30, 0.93f};
constexpr Spacing kOneShotOfFour{58};
constexpr Spacing kFirstTry{45, 15, 0.96f};

// This and the next two read the current user's data and need no play, which is why the streak can
// be drawn without one.
int streakStage() { return user()->getStreakWinChallenge()->getStage(); }
bool isRoyal() { return user()->getStreakWinChallenge()->getType() == StreakWinType::RoyalGift; }
bool isBoatRace() { return user()->getRaceChallenge()->getRaceChallengeType() == RaceChallengeType::Boat; }

// Stage 2 of a royal streak gives "StreakWinChallenge/RoyalGift_2.png". Stage 0 has to exist as a
// frame too, as streakFall asks for it.
std::string giftFrame(int stage) {
    return std::string("StreakWinChallenge/") + (isRoyal() ? "Royal" : "Magic") + "Gift_" + std::to_string(stage) +
           ".png";
}

// Needs a play with live event data. The amount is the final number, the same one that Stakes::of
// adds up to see whether a stage would be filled.
Item collected(const LossPictures& loss) {
    return {loss.collectsGlints() ? "MysteryProgress/GlintBig.png" : "MysteryProgress/SingleBig.png",
            loss.play->getLiveEventData()->getFinalTreasureCollectNum(), kEventItemScale};
}

Node* collectedPiece(const Item& item) {
    Sprite* icon = frame(item.icon);
    put(icon, literal(std::to_string(item.amount), kCollectedCount), {86, -44});
    return icon;
}

// The extra amount goes to the bar, which keeps its own account of the progress; its reward item
// is switched off.
Node* collectBar(int extra) {
    MysteryProgressItem* bar = MysteryProgressItem::create(MysteryProgressItemType::LossWarning);
    bar->showAddExtraCollectNum(extra);
    bar->setRewardItemEnable(false);
    return bar;
}

Node* streakPiece() {
    Node* piece = group();
    put(piece, frame(giftFrame(streakStage())));
    put(piece, picture(LossPictures::kCross), {56, -75.5f});
    return piece;
}

// Shows the drop from the present stage: at stage 3, Gift_3 stands crossed out on the right, and
// the arrow joins it to Gift_0 on the left.
Node* streakFall() {
    Node* strip = group();
    put(strip, frame("StreakWinChallenge/Arrow.png"));
    put(strip, frame(giftFrame(0)), {-237, 7});
    put(strip, streakPiece(), {255.5f, 7});
    return strip;
}

Node* dungeonPiece() {
    // Taken from the user's quest data, whereas Stakes::of asks the play's events for its round.
    // With none here the progress starts with 0.
    const DungeonQuestRound* round = user()->getDungeonQuestData()->getQuestRound();
    const std::string progress =
        std::to_string(round ? round->getLevelPassed() : 0) + "-" + std::to_string(DungeonQuestData::kTotalLevelNum);
    Node* piece = group();
    put(piece, frame("DungeonQuestPlayOn/Icon.png"));
    put(piece, digits(progress, {"DungeonQuestPlayOn/ProgressNum/"}), {-3, -83});
    put(piece, picture(LossPictures::kCross), {102.5f, -86.5f});
    return piece;
}

// Lays the icons out from left to right, each with its amount below the middle and a cross near
// its right edge. Two icons 100 wide with kUsual start at 0 and 150 and give a width of 250. The
// list must not be empty, or the width would come out as -gap.
Node* rowOf(const Items& items, const Spacing& spacing) {
    Node* row = group();
    // Starts one gap below zero because the loop adds a gap after the last icon as well.
    float width = -spacing.gap;
    float x = spacing.start;
    for (const Item& item : items) {
        Sprite* icon = put(row, frame(item.icon), {x, 0}, {.anchor = At::Left, .scale = item.scale * spacing.scale});
        const float iconWidth = layoutWidth(icon);
        put(row, digits(item.amount, {"PlayOnAlert/PlayOnNum/"}), {x + iconWidth / 2, -130});
        put(row, picture(LossPictures::kCross), {x + iconWidth - 16, -52}, {.scale = 0.82f});
        x += iconWidth + spacing.gap;
        // Takes the row's factor out again, while x moves by the real width. With kOneShot, an
        // icon that measures 93 counts as 100 here.
        width += iconWidth / spacing.scale + spacing.gap;
    }
    row->setContentSize(fitted(Size(width, 0)));
    return row;
}

// Coins are in the row in any case; crowns, chests and money need castleAndGarden. That makes one
// item without it, and three or four with it, depending on the money reward.
Items currencies(const LossPictures& loss, bool castleAndGarden) {
    Items items;
    if (castleAndGarden && loss.isOneShot()) {
        items = {{"PlayOnOneShot/Crowns.png", kLevelRewardCrownOneShot},
                 {"PlayOnOneShot/Chests.png", kLevelRewardChestsOneShot}};
    } else if (castleAndGarden) {
        items = {{"PlayOnAlert/Crown.png", kLevelRewardCrown}, {"PlayOnAlert/Chests.png", kLevelRewardChests}};
    }
    items.push_back({"PlayOnAlert/Coin2.png", loss.play->getRewardCoinsBase()});
    if (castleAndGarden && user()->getHasLevelMoneyReward())
        items.push_back({"PlayOnAlert/Money.png", loss.play->getRewardMoneyBase()});
    return items;
}

Node* rewards(const LossPictures& loss) {
    Items items = currencies(loss, true);
    const Stakes stakes = Stakes::of(loss.play);
    // Only one event fits into the row, and what was collected goes before the streak.
    // Stakes::ofMainLevel isn't a member but the helper ofMainLevel follows the same rule when it
    // drops a warning, so change both together.
    if (stakes.collected) {
        items.push_back(collected(loss));
    } else if (stakes.streak) {
        items.push_back({giftFrame(streakStage()), streakStage(), kEventItemScale});
    }
    // Three to five items can come together here. Only four have a spacing of their own; five
    // share that of three.
    if (loss.isOneShot()) return rowOf(items, items.size() == 4 ? kOneShotOfFour : kOneShot);
    return rowOf(items, items.size() == 4 ? kOfFour : kUsual);
}

// Carries no events, since ofFlowerLevel lists those in warnings of their own.
Node* rewardsWithFlowers(const LossPictures& loss) {
    Items items = currencies(loss, loss.play->shouldRewardCastleAndGarden());
    const bool firstTry = loss.play->isFirstTry();
    const int flowers = firstTry ? kLevelRewardFlowerFirstTry : kLevelRewardFlowerNormal;
    // On a first try the flowers lead the row with a picture and spacing of their own. A one-shot
    // level keeps them at the end even then, though with the first-try amount.
    if (firstTry && !loss.isOneShot()) {
        items.insert(items.begin(), {"PlayOnAlert/Flower3.png", flowers});
        return rowOf(items, kFirstTry);
    }
    items.push_back({"PlayOnAlert/Flower.png", flowers});
    return rowOf(items, loss.isOneShot() ? kOneShot : kUsual);
}

}

bool LossPictures::isOneShot() const { return play && play->getDisplayDifficulty() == LevelDifficulty::OneShot; }

// False for another kind of collect, for none at all and without a play. Callers then take the
// fireworks' frames and texts.
bool LossPictures::collectsGlints() const {
    const TreasureCollect* collect = play ? play->getLiveEventData()->getTreasureCollect() : nullptr;
    return collect && collect->getCollectType() == ElementCollectType::Red;
}

Node* LossPictures::make(Piece piece) const {
    // Has no default, so that a compiler which checks enum switches can point out a new piece that
    // was left out.
    switch (piece) {
    case Piece::None:
        break;
    case Piece::Collected:
        return collectedPiece(collected(*this));
    case Piece::CollectBar:
        return collectBar(collected(*this).amount);
    case Piece::Streak:
        return streakPiece();
    case Piece::StreakFall:
        return streakFall();
    case Piece::Race:
        return picture(isBoatRace() ? kBoat : kKnight);
    case Piece::Dungeon:
        return dungeonPiece();
    case Piece::Rewards:
        return rewards(*this);
    case Piece::RewardsWithFlowers:
        return rewardsWithFlowers(*this);
    }
    return nullptr;
}

std::string LossPictures::nameOf(Piece piece) const {
    switch (piece) {
    case Piece::Collected:
        return uiText(collectsGlints() ? "Common.Glints" : "Common.Fireworks");
    case Piece::Streak:
        return uiText(isRoyal() ? "StreakWinChallenge.Title.Royal" : "StreakWinChallenge.Title.Magic");
    case Piece::Race:
        return uiText(isBoatRace() ? "RaceChallenge.Title.BoatRace" : "RaceChallenge.Title.KnightRace");
    case Piece::Dungeon:
        return uiText("DungeonQuest.Title");
    // The bar, the falling streak and the rewards have no name; the hints with namesPieces don't
    // use them.
    default:
        return {};
    }
}

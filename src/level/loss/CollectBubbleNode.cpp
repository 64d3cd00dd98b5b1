/*
 * Steps a player through the list of warnings that Stakes has drawn up, one at a time, in a bubble
 * that fades in once and then only changes its content. A call of warn builds the bubble if there
 * is none and asks showContent for the next entry; show finds that entry's row in kWarnings, has
 * LossPictures draw the pictures and fills in the text. nextIndex and busy carry the state from
 * one call to the next. The resources named in loadResources have to be loaded before the bubble
 * is created, since its pictures come from them.
 */
#include "level/loss/CollectBubbleNode.h"

#include "data/DataManager.h"
#include "data/events/LiveEventData.h"
#include "data/events/dungeon/DungeonQuestData.h"
#include "data/events/streak/StreakWinChallenge.h"
#include "data/player/UserData.h"
#include "level/loss/LossPictures.h"
#include "puzzle/model/play/GameData.h"
#include "ui/util/StringUtil.h"
#include "ui/words/Words.h"

namespace {

using enum BubbleContent;
using Piece = LossPictures::Piece;

constexpr const char* kBubble = "Alert/PlayOn/CollectBubble.webp";
constexpr Spot kBubbleAt{-137, 299};
constexpr float kFadeInTime = 0.3f;
constexpr float kLeastReadingTime = 0.5f;

// The two colours that setHighlightStringForLabel gives to a text: one for the plain words and one
// for the stressed ones.
struct Ink {
    Color3 normal;
    Color3 highlight;
};
constexpr Ink kInk{{167, 64, 199}, {255, 74, 74}};
constexpr Ink kOneShotInk{{208, 78, 27}, {6, 175, 5}};

struct Hint {
    const char* key;
    Fit size;
    Spot at;
    Fit width = 1080;
    // Empty is not the same as 0. An empty one leaves the spacing of an earlier warning in force,
    // while Fit(0, ...) sets it back: with Th, kRewards sets -12 and a kDungeon after it returns
    // to 0.
    std::optional<Fit> lineSpacing = {};
    // Their names fill the places in the text.
    bool namesPieces = false;
};
// Piece::None stands for an unused place, for which LossPictures makes no node and gives an empty
// name.
struct Placed {
    Piece piece = Piece::None;
    Vec2 at = {};
};
struct Warning {
    BubbleContent content;
    const Hint* hint;
    Placed left;
    Placed right = {};
    // For a treasure collect of single bombs.
    const Hint* fireworksHint = nullptr;
};

// The base for both count hints, which add only the sizes in which they differ. A change here
// reaches both of them, except where they list their own.
constexpr Fit kCountSize(69, (Ru | Zh | Id)(65), Zht(64), Vi(63), Tr(67), Th(74));
constexpr Spot kCountAt{53.5f, Fit(114, Ru(120), (De | Fr)(116), Tr(128), Th(136), Id(125))};
constexpr Hint kLoseGlints{"TreasureMystery.Lose.Glint", Fit(kCountSize, Pt(61), It(63)), kCountAt};
constexpr Hint kLoseFireworks{"TreasureMystery.Lose.Firework", Fit(kCountSize, Pt(66), It(62)), kCountAt};
constexpr Fit kStageSize(60, Ru(54), (Pt | Vi)(56), Ja(57), Id(52));
constexpr Hint kStageOfGlints{"TreasureMystery.Quit.Glint", Fit(kStageSize, De(56), Fr(52)), {53.5f, 95.5f}};
constexpr Hint kStageOfFireworks{"TreasureMystery.Quit.Firework", Fit(kStageSize, De(50), Fr(49)), {53.5f, 95.5f}};

constexpr Spot kStreakAt{47, Fit(113.5f, (Zht | Ja)(106), Th(124))};
constexpr Hint kRoyal{"StreakWinChallenge.Quit.Royal", Fit(65, It(71), Ko(59), Vi(61), Id(60)), kStreakAt};
constexpr Hint kMagic{"StreakWinChallenge.Quit.Magic",
                      Fit(65, Ru(59), De(66), It(71), (Fr | Vi)(62), Ko(58), Th(70), Id(60)), kStreakAt};

constexpr Fit kRaceSize(62, (Ru | Es | Fr)(58), Vi(59), Th(70), Id(54));
constexpr Fit kRaceWidth(1080, (Chinese | Ko)(850));
constexpr Hint kBoat{"RaceChallenge.GiveUp.Boat",
                     kRaceSize,
                     {53, Fit(116.5f, (Zht | Ja)(109), Fr(121), Th(124))},
                     kRaceWidth,
                     Fit(0, Fr(-10))};
constexpr Hint kKnight{"RaceChallenge.GiveUp.Knight",
                       Fit(kRaceSize, Ru(57)),
                       {53, Fit(124, (Zh | Fr | Ko | Tr)(127), Th(135))},
                       kRaceWidth,
                       Fit(0, Fr(-10))};
constexpr Hint kDungeon{"DungeonQuest.Hint.PlayOn",
                        Fit(62, (Chinese | Ko | Vi)(58), Ja(60), Th(70), Id(57)),
                        {47.5f, Fit(136, Tr(140), Th(145))},
                        Fit(1080, Cjk(800), It(930), Tr(1000)),
                        Fit(0, Cjk(-6))};

// The texts with namesPieces take the left piece's name first and then the right one's, so here
// the streak is filled in before the collected items. Swapping the pieces in the table swaps the
// names too.
constexpr Hint kStreakWithCount{.key = "PlayOn.Hint.Double2",
                                .size = Fit(62, (Ru | Fr)(54), Chinese(60), De(55), Vi(51), Tr(56), Id(53), Th(66)),
                                .at = {35, Fit(124, (Ru | Zh | Ko | Id)(116), (Zht | Ja)(113), (De | Tr)(112))},
                                .namesPieces = true};
constexpr Hint kRaceWithStreak{
    .key = "PlayOn.Hint.Double1",
    .size =
        Fit(65, (Ru | Fr | Tr | Id)(50), Pt(54), Es(53), Chinese(57), De(52), It(64), Ja(62), (Ko | Th)(60), Vi(47)),
    .at = {35, Fit(124, Ru(120), (Zh | Ko)(116), (Zht | Ja)(113), De(112), Vi(115), (Id | Tr)(119), Th(132))},
    .namesPieces = true};
constexpr Hint kDungeonWithStreak{
    .key = "PlayOn.Hint.Double3",
    .size = Fit(61, (Ru | Chinese | Fr)(57), (Pt | De | Id)(54), Es(56), Ja(53), Ko(58), Vi(45), Tr(50), Th(59)),
    .at = {35, Fit(131, Ru(145), (Pt | Zht)(134), Es(139), Zh(136), (De | It)(143), Fr(142), Ko(137), Vi(135), Tr(141),
                   Th(151), Id(140))},
    .width = Fit(1080, Th(900), Vi(840), Tr(880)),
    .namesPieces = true};

constexpr Hint kRewards{"OneShot.PlayOn",
                        Fit(62, (Ru | Pt | Es | De)(60), Vi(58), Tr(59), Th(65)),
                        {46, Fit(120, (Ru | De | Fr | Th)(130))},
                        Fit(1080, Fr(1110), Ja(920), Tr(1170), Th(790)),
                        Fit(0, (Ru | Pt | Es | De | Fr)(-10), (Th | Id)(-12))};
// One text serves all six side-by-side pairs. It names no event, so the two pictures alone tell
// which ones are meant.
constexpr Hint kBoth{"PlayOn.Hint.DoubleCommon",
                     Fit(62, Ru(57), (De | Id)(58), It(66), Fr(56)),
                     {46, 130},
                     Fit(1060, (Ru | Fr)(1130), Chinese(850), Ja(960), Ko(900), (Vi | Id)(1080), Th(1100))};

constexpr Vec2 kLeft(-155, -88);
constexpr Vec2 kRight(240, -88);
// In a pair the dungeon picture sits at -85, on the left as on the right, 3 higher than the other
// pieces at -88.
constexpr Placed kDungeonRight{Piece::Dungeon, {240, -85}};

// Each value of BubbleContent that Stakes::warnings can return needs a row here, because show uses
// the result of its search without checking for the end. The order of the rows doesn't matter.
// Rows with a fireworksHint write {} for the right piece just to reach that last field.
constexpr Warning kWarnings[] = {
    {CollectCount, &kLoseGlints, {Piece::Collected, {30, -83}}, {}, &kLoseFireworks},
    {CollectProgress, &kStageOfGlints, {Piece::CollectBar, {52.5f, -82.5f}}, {}, &kStageOfFireworks},
    {RoyalGift, &kRoyal, {Piece::StreakFall, {35, -111.5f}}},
    {MagicGift, &kMagic, {Piece::StreakFall, {35, -111.5f}}},
    {BoatRace, &kBoat, {Piece::Race, {46.5f, -91.5f}}},
    {KnightRace, &kKnight, {Piece::Race, {55.5f, -84.5f}}},
    {DungeonQuest, &kDungeon, {Piece::Dungeon, {53.5f, -85}}},
    {StreakWithCount, &kStreakWithCount, {Piece::Streak, {-150, -88}}, {Piece::Collected, kRight}},
    {RaceWithStreak, &kRaceWithStreak, {Piece::Race, kLeft}, {Piece::Streak, kRight}},
    {DungeonWithStreak, &kDungeonWithStreak, {Piece::Dungeon, {-155, -85}}, {Piece::Streak, kRight}},
    {LevelRewards, &kRewards, {Piece::Rewards, {20, -52}}},
    {SnowRewards, &kRewards, {Piece::RewardsWithFlowers, {20, -52}}},
    {CollectAndStreak, &kBoth, {Piece::Collected, kLeft}, {Piece::Streak, kRight}},
    {CollectAndRace, &kBoth, {Piece::Collected, kLeft}, {Piece::Race, kRight}},
    {CollectAndDungeon, &kBoth, {Piece::Collected, kLeft}, kDungeonRight},
    {StreakAndRace, &kBoth, {Piece::Streak, kLeft}, {Piece::Race, kRight}},
    {StreakAndDungeon, &kBoth, {Piece::Streak, kLeft}, kDungeonRight},
    {RaceAndDungeon, &kBoth, {Piece::Race, kLeft}, kDungeonRight},
};

}

CollectBubbleNode::CollectBubbleNode() = default;
CollectBubbleNode::~CollectBubbleNode() = default;

// The play must not be null here, unlike in Stakes::of. The conditions for the event sheets are no
// narrower than those in Stakes::of: the streak's sheet is loaded even at stage 0, for example,
// where no streak warning follows. Keep it so, or a warning could ask for a frame whose sheet is
// absent.
void CollectBubbleNode::loadResources(Resources& resources, const GameData* play) {
    UserData* user = DataManager::currentUser();
    resources.load({.sheets = {"Alert/PlayOn/PlayOnAlert"},
                    .dropOnly = {kBubble, LossPictures::kCross, LossPictures::kBoat, LossPictures::kKnight,
                                 "Alert/TreasureMysteryAlert/ProgressBar.webp"}});
    if (play->getLiveEventData()->getTreasureCollect())
        resources.load({.sheets = {"Common/RewardIcon", "Common/MysteryProgress"}});
    if (user->getStreakWinChallenge()->isOpenAndActive()) resources.load({.sheets = {"Common/StreakWinChallenge"}});
    if (user->getDungeonQuestData()->isOpenAndChallenging())
        resources.load({.sheets = {"DungeonQuest/DungeonQuestPlayOn"}});
    if (LossPictures{play}.isOneShot()) resources.load({.sheets = {"Alert/PlayOn/PlayOnOneShot"}});
}

// The caller keeps the pointer between taps, as it decides whether a bubble is built or reused.
// The first tap both builds it and shows the first warning. With nothing at stake the pointer
// stays null, and the answer is false on the first tap.
bool CollectBubbleNode::warn(CollectBubbleNode*& bubble, Node* container, GameData* play) {
    if (!bubble) {
        bubble = put(container, create(play), kBubbleAt);
        if (!bubble) return false;
        bubble->setOpacity(0);
        bubble->runAction(fadeIn(kFadeInTime));
    }
    return bubble->showContent();
}

bool CollectBubbleNode::init(GameData* play) {
    gameData = play;
    contents = Stakes::of(play).warnings();
    // Leaving before anything is drawn makes create fail, which warn takes as leave to go.
    if (contents.empty()) return false;

    Sprite* background = LossPictures{play}.isOneShot() ? frame("PlayOnOneShot/Bubble.png") : picture(kBubble);
    setContentSize(background->getContentSize());
    // Lets the opacity that warn sets on the bubble reach the background and the content. Without
    // it they would stand there in full from the start instead of fading in.
    setOpacityCascading(true);
    put(this, background);
    // A group of its own for what changes, so that hideContent can clear it and leave the
    // background in place.
    content = put(this, group());
    return true;
}

bool CollectBubbleNode::showContent() {
    // Asked before the index, so that the last warning gets its half second as well. A quick
    // second tap counts as handled, but neither moves on nor lets the player go.
    if (busy) return true;
    if (nextIndex >= contents.size()) return false;
    show(contents[nextIndex++]);
    busy = true;
    runAfter(this, kLeastReadingTime, [this] { busy = false; });
    return true;
}

// Leaves nextIndex alone: the next showContent goes on with the following warning and doesn't
// repeat the hidden one.
void CollectBubbleNode::hideContent() { content->removeAllChildren(); }

void CollectBubbleNode::show(BubbleContent kind) {
    hideContent();
    const LossPictures pictures{gameData};
    const Warning& warning = *std::ranges::find(kWarnings, kind, &Warning::content);
    // The second text is used only in the rows that have one. collectsGlints is also false without
    // a treasure collect, but the two rows concerned come up only when something was collected.
    const Hint& hint = warning.fireworksHint && !pictures.collectsGlints() ? *warning.fireworksHint : *warning.hint;

    std::string words = uiText(hint.key);
    // Runs over both places even if the right one is empty. A hint with namesPieces therefore
    // belongs in a row with two pieces; otherwise an empty name would be put into its text.
    for (const Placed& placed : {warning.left, warning.right}) {
        put(content, pictures.make(placed.piece), placed.at);
        if (hint.namesPieces) words = StringUtil::replaceLocalizedStringString(words, pictures.nameOf(placed.piece));
    }
    // Kept in the member for later warnings. With Fr, LevelRewards sets -10, and a MagicGift after
    // it, having none of its own, is laid out with -10 too.
    if (hint.lineSpacing) lineSpacing = hint.lineSpacing->get();
    // Starts out empty because the words go in below, together with their two colours.
    LabelExt* label =
        put(content, literal("", {.size = hint.size, .wrap = hint.width, .lineSpacing = lineSpacing}), hint.at);
    const Ink& ink = pictures.isOneShot() ? kOneShotInk : kInk;
    StringUtil::setHighlightStringForLabel(label, words, ink.normal, ink.highlight);
}

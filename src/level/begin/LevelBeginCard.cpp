/*
 * Draws the card of what a win brings and keeps it up to date. updateStatus picks a style from the
 * multiplier, the scene and the treasure event, and rebuilds the card only when that style has
 * changed. The tables at the top give each style its picture, its pin and the places of its parts,
 * all counted from the pin. While a countdown is on the card, updateStatus runs again on each
 * tick, so the card changes its style by itself when the multiplier runs out.
 */
#include "level/begin/LevelBeginCard.h"

#include "data/DataManager.h"
#include "data/events/collect/TreasureCollect.h"
#include "data/player/Prop.h"
#include "data/player/UserData.h"
#include "engine/base/Tell.h"
#include "engine/controls/Menu.h"
#include "puzzle/model/play/Level.h"
#include "ui/animation/SharedSkeletons.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

#include <cstdio>

namespace {

using Style = LevelBeginCard::Style;

const std::string kFolder = "LevelBeginAlert/Card/";
constexpr float kTilt = -5;

// Places count from the pin. What stands at (0, 0) is not on the card.
struct Look {
    const char* picture;
    Vec2 pin;
    Vec2 doubleAt = {};
    Vec2 bubbleAt = {};
    Vec2 countdownAt = {};
};
// In the order of the styles.
constexpr Look kLooks[] = {
    {},
    {"CardBlue.png", {0.42f, 0.9f}},
    {"CardYellow.png", {0.436f, 0.895f}, {16.5f, -162.5f}, {19.5f, -218}, {23.77f, -279}},
    {"CardBlueLong.png", {0.413f, 0.91f}, {21.5f, -293.5f}, {23.5f, -341.5f}},
    {"CardYellowLong.png", {0.414f, 0.911f}, {20, -262}, {22.5f, -313}, {27.5f, -363}},
    {"CardBlue.png", {0.42f, 0.9f}},
};

// The coins and the money of a hard level.
struct Payment {
    // Completes the picture's name: "Coin" with "Small.png" gives CoinSmall.png in the card's
    // folder.
    const char* iconSuffix;
    const char* digits;
    float digitScale;
    // For the coins when the player gets no level money; with money they move to coinsAt and leave
    // room for it.
    Vec2 coinsAloneAt;
    Vec2 coinsAt;
    Vec2 moneyAt;
    float coinGap;
    float moneyGap;
};
constexpr const char* kBlueDigits = "LevelBeginAlert/Card/BlueCardCoinNum/";
constexpr Payment kNormalPayment{
    ".png", kBlueDigits, 0.95f, {14.527f, -178.047f}, {18.389f, -180.373f}, {22.501f, -283.928f}, 5, 2};
constexpr Payment kHardPayment{"Small.png",        kBlueDigits,         0.89f, {10.193f, -132.233f},
                               {8.326f, -90.036f}, {12.061f, -174.43f}, 6,     3};
constexpr Payment kDoublePayment{"Small.png",
                                 "LevelBeginAlert/Card/YellowCardCoinNum/",
                                 1,
                                 {6.277f, -110.513f},
                                 {6.553f, -72.166f},
                                 {6, -148.86f},
                                 6,
                                 3};

// The row's place counts from the pin, that of its count from the middle of the row.
struct TreasureRow {
    const char* picture;
    Vec2 at;
    Vec2 countAt;
};
constexpr TreasureRow kTreasureRows[] = {{"Key.png", {8.621f, -184.559f}, {58, -7}},
                                         {"Medal.png", {16.246f, -284.708f}, {57, 5}}};

// Serves both as the heading of a plain card and as the caption over a multiple.
constexpr const char* kRewardsKey = "LevelBegin.Info.Rewards";
constexpr TextStyle kHeading =
    edged(Fit(44, It(53), Tr(50), Th(68), Id(54), Pt(39), Es(42), Zh(56), (Zht | Ja)(57), De(43), Fr(41), Ko(58)),
          {0, 83, 195}, 6, {1.2f, -1.2f});
constexpr Spot kHeadingAt{Fit(11, Cjk(13)),
                          Fit(-90.5f, Zh(-77), (Zht | Ja)(-81), It(-87.5f), (Ko | Th)(-78.5f), Id(-83.5f))};

constexpr Size kDoubleSize(310, 150);
constexpr Fit kCaptionSize(38, Ru(32), (Pt | Es | De | Fr | Vi)(33), Cjk(40), It(42), Tr(41), Th(50), Id(43));
constexpr TextStyle kCaptionOnBlue{.size = kCaptionSize,
                                   .gradient = {{253, 255, 97}, {255, 215, 0}},
                                   .outline = {{165, 0, 0}, 6},
                                   .shadow = {{165, 0, 0}, {0, -2}}};
constexpr TextStyle kCaptionOnYellow{.size = kCaptionSize, .color = {9, 98, 0}, .shadow = {Color4::White, {0, -1.2f}}};
constexpr Spot kCaptionAt{35, Fit(40, (Zht | Ja | Tr)(38))};

constexpr UISpineAnimationID kTicking{75};
constexpr float kClockWidth = 81;
constexpr float kCountdownWidth = 290;

const Look& lookOf(Style style) { return kLooks[static_cast<int>(style)]; }

Prop* multiplier() { return DataManager::currentUser()->getProp(PropID::Multiplier); }

// An icon and its amount, on both sides of the group's origin.
Node* amount(const std::string& name, const Payment& payment, int count, float gap, const Vec2& offset) {
    // Each part moves aside by half the width of the other, which keeps the pair centred whatever
    // the number's length. With an icon 60 wide, a number 100 wide and a gap of 5, the icon stands
    // at -55 and the number at 35, before its offset. The number's width is taken before its scale
    // is applied.
    Node* pair = group();
    Sprite* icon = frame(kFolder + name + payment.iconSuffix);
    Digits* number = digits("+" + std::to_string(count), {payment.digits});
    put(pair, icon, {-gap - layoutWidth(number) / 2, 0});
    put(pair, number, offset + Vec2(gap + layoutWidth(icon) / 2, 0), {.scale = payment.digitScale});
    return pair;
}

FiniteAction* swing(float width, float angle) {
    return sineInOut(spawn({scaleTo(0.2f, width, 1), rotateTo(0.2f, angle)}));
}

}

LevelBeginCard::LevelBeginCard() = default;
LevelBeginCard::~LevelBeginCard() = default;

// The style is still None here and chooseStyle never returns that, so the first updateStatus is
// sure to build the card.
bool LevelBeginCard::init(Level* shown) {
    level = shown;
    setOpacityCascading(true);
    background = put(this, frame(kFolder + "CardBlue.png"));
    line = put(this, frame(kFolder + "CardLine.png"), {}, {.anchor = {0.7f, 0.15f}, .z = 2});
    updateStatus();
    return true;
}

// A place of (0, 0) in the table means that the style has no multiple, so a real place must not be
// exactly there.
bool LevelBeginCard::canShowDoubleNode() const { return lookOf(style).doubleAt != Vec2(); }

Vec2 LevelBeginCard::getBubbleDeltaPos() const { return fitted(lookOf(style).bubbleAt); }

// A running multiplier goes before everything else, even in a treasure challenge. Without it, Hard
// differs from Normal by the open treasure event and not by the level's difficulty; reload hides
// the card for an ordinary level.
Style LevelBeginCard::chooseStyle() const {
    const LevelScene scene = level->getLevelScene();
    if (multiplier()->isInUnlimited()) {
        const bool isHard = scene == LevelScene::Main && level->getDisplayDifficulty() != LevelDifficulty::Normal;
        return isHard ? Style::HardDouble : Style::NormalDouble;
    }
    if (scene == LevelScene::TreasureChallenge) return Style::Treasure;
    return DataManager::currentUser()->getTreasureCollect()->isOpen() ? Style::Hard : Style::Normal;
}

void LevelBeginCard::updateStatus() {
    const Style chosen = chooseStyle();
    // The new style is stored before reload runs, because reload and its helpers read it from the
    // field.
    if (std::exchange(style, chosen) != chosen) reload();
    // Comes after a possible reload, which may have added or removed the countdown. A new label is
    // empty until this call fills it.
    if (countdown) updateCountdown();
    tickWhile(this, countdown != nullptr, &LevelBeginCard::updateTime);
}

void LevelBeginCard::reload() {
    background->removeAllChildren();
    // The countdown was a child of the background and has just gone with it. The label's pointer
    // needs no reset, as it is used only while countdown is set.
    countdown = nullptr;
    // An ordinary level can have a card just for its running multiplier. When that ends, the style
    // falls back to Normal or Hard, and there is nothing more to tell.
    const bool isBlank =
        (style == Style::Normal || style == Style::Hard) && level->getDisplayDifficulty() == LevelDifficulty::Normal;
    background->setVisible(!isBlank);
    line->setVisible(!isBlank);
    if (isBlank) return;

    const Look& look = lookOf(style);
    background->setSpriteFrame(kFolder + look.picture);
    // The card and its background share the pin as anchor, so the card hangs from the same point
    // although the pictures differ in size.
    background->setAnchorPoint(look.pin);
    setContentSize(background->getContentSize());
    setAnchorPoint(look.pin);
    shift(background, {}, look.pin);
    shift(line, {-0.104f, -1.406f}, look.pin);

    if (style == Style::Treasure) {
        addTreasure();
    } else if (style != Style::NormalDouble) {
        addPayment();
    }
    if (canShowDoubleNode()) {
        addDoubleNode();
    } else {
        putPanel(text(kRewardsKey, kHeading), kHeadingAt);
    }
    if (look.countdownAt != Vec2()) addCountdown();
}

// Expects a place counted from the current style's pin, and gives each panel the same tilt.
Node* LevelBeginCard::putPanel(Node* panel, const Spot& at) {
    return put(background, panel, at, {.from = lookOf(style).pin, .rotation = kTilt});
}

void LevelBeginCard::addPayment() {
    // Only Normal, Hard and HardDouble get here, so the last case stands for HardDouble.
    const Payment& pay = style == Style::Normal ? kNormalPayment : style == Style::Hard ? kHardPayment : kDoublePayment;
    const bool paysMoney = DataManager::currentUser()->getHasLevelMoneyReward();
    putPanel(amount("Coin", pay, level->getRewardCoinCount(), pay.coinGap, {3, -1}),
             paysMoney ? pay.coinsAt : pay.coinsAloneAt);
    if (paysMoney) putPanel(amount("Money", pay, level->getRewardMoneyCount(), pay.moneyGap, {0, 5}), pay.moneyAt);
}

void LevelBeginCard::addTreasure() {
    for (const TreasureRow& treasure : kTreasureRows) {
        Node* pair = putPanel(group(), treasure.at);
        Digits* count = digits("+1", {kBlueDigits});
        // The icon moves left as the number gets wider: a count 80 wide puts it at -13 - 30 = -43.
        put(pair, frame(kFolder + treasure.picture), {-13 - 0.375f * layoutWidth(count), 0});
        put(pair, count, treasure.countAt);
    }
}

void LevelBeginCard::addDoubleNode() {
    const bool isBlue = style == Style::Hard;
    Node* panel = putPanel(group(kDoubleSize), lookOf(style).doubleAt);
    put(panel, text(kRewardsKey, isBlue ? kCaptionOnBlue : kCaptionOnYellow), kCaptionAt);

    // The whole panel takes the tap; only the little sign gives way.
    MainSpriteItem* help =
        putButton(putMenu(panel), frame(kFolder + (isBlue ? "HelpBlue.png" : "HelpOrange.png")), {}, [this] {
            playButtonSound();
            tell(helpCallback);
        });
    // Widens the touch area from the sign to the whole panel. The sign is then moved to its
    // corner, since its place depends on the item's size.
    help->setContentSize(fitted(kDoubleSize));
    shift(help->getSpriteNode(), {61, 71}, At::BottomLeft);

    // The yellow styles appear only while the multiplier runs, which doubles the events' own
    // factor: a factor of 3 reads x3 on blue and x6 on yellow.
    const int times = level->getEventMultiply() * (isBlue ? 1 : 2);
    const DigitStyle numbers{isBlue ? "LevelBeginAlert/Card/BlueCardRewardsNum/"
                                    : "LevelBeginAlert/Card/YellowCardRewardsNum/"};
    put(panel, digits("x" + std::to_string(times), numbers), {32, -21});
}

void LevelBeginCard::addCountdown() {
    countdown = putPanel(group(), lookOf(style).countdownAt);
    const Node* clock =
        putLooping(countdown, SharedSkeletons::TreasureCountdownAni, kTicking, {-68, 0}, {.scale = 0.48f});
    // Without the clock's animation the label stands in the middle instead of leaving a gap.
    countdownLabel = put(countdown, digits("", {"LevelBeginAlert/Card/CountdownNum/", -2}), {clock ? 40.6f : 0, -1});
}

void LevelBeginCard::updateCountdown() {
    // Never below zero, so a multiplier that has just ended reads 00-00.
    const int seconds = std::max(static_cast<int>(multiplier()->getDisplayUnlimitedSeconds().first), 0);
    // Minutes are not split into hours: 125 seconds give 02-05, and 3700 give 61-40.
    char time[32];
    std::snprintf(time, sizeof time, "%02d-%02d", seconds / 60, seconds % 60);
    countdownLabel->setString(time);
    // Shrinks clock and time together once they pass the width, and never enlarges them. A label
    // 300 wide gives 290 / 381, about 0.76.
    countdown->setScale(std::min(1.f, kCountdownWidth / (kClockWidth + layoutWidth(countdownLabel))));
}

// The card stays unseen for 0.16 seconds, then opens from a tenth of its width while it swings
// from 60 degrees to rest. The turns get smaller, and the whole takes 0.16 + 3 * 0.2 + 2 * 0.3 =
// 1.36 seconds. Earlier actions are stopped first, so that a second call starts afresh.
void LevelBeginCard::playCardEnterAnim() {
    for (Node* part : {background, line}) {
        part->stopAllActions();
        part->setOpacity(0);
    }
    background->setScale(0.1f, 1);
    background->setRotation(60);
    background->runAction(sequence({delay(0.16f), fadeIn(0), swing(1.1f, -30), swing(0.9f, 20), swing(1, -10),
                                    sineInOut(rotateTo(0.3f, 5)), sineInOut(rotateTo(0.3f, 0))}));
    line->runAction(sequence({delay(0.16f), fadeIn(0)}));
}

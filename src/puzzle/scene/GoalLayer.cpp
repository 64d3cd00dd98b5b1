/*
 * Shows the moves, the level's number and the goal icons, and after a win the reward coins in
 * place of the goals. When a piece lands, a didCollect method finds the icon whose item accepts
 * it, and land lowers the displayed count. The position getters use the same search to give flying
 * pieces their target. The coins are counted by timed steps that report a percentage through
 * coinCallback; the listener calls updateRewardCoins to change the label.
 */
#include "puzzle/scene/GoalLayer.h"

#include "data/DataManager.h"
#include "data/events/challenge/TreasureChallenge.h"
#include "data/player/UserData.h"
#include "engine/actions/Actions.h"
#include "engine/base/Tell.h"
#include "puzzle/effects/GameResLoader.h"
#include "puzzle/model/BoardSkeletons.h"
#include "puzzle/model/elements/Element.h"
#include "puzzle/model/layers/TileAbove.h"
#include "puzzle/model/play/GameData.h"
#include "puzzle/model/play/Goal.h"
#include "puzzle/scene/GoalItemSprite.h"
#include "ui/actions/Entrances.h"
#include "ui/animation/Figures.h"
#include "ui/words/Words.h"

namespace {
constexpr Spot kMovesAt{-3, 381};
constexpr Spot kOneShotAt{114.5f, 501.5f};
// The level's number and the goals stand a little left of the middle.
constexpr float kColumn = -1.5f;
constexpr float kLevelY = -473.5f;
constexpr float kDotGap = 21;

// The heights of the icons and of the lines between them, by the number of goals.
struct Column {
    // The first icon's height; the others follow at this height plus a multiple of step, and a
    // negative step goes down.
    float first;
    float step;
    std::initializer_list<float> lines;
};
const Column kOneGoal{-66, 0, {}};
const Column kTwoGoals{91.5f, -323, {-71.5f}};
// The icons stand at 156.5, -65.5 and -287.5.
const Column kThreeGoals{156.5f, -222, {35, -176.5f}};
// Keeps the spacing of three goals but draws no lines.
const Column kMoreGoals{156.5f, -222, {}};

// From the panel's foot.
constexpr Spot kCoinAt{0, 560};
constexpr Spot kCoinsAt{0, 420};
constexpr TextStyle kCoins{.font = kNumberFont, .size = 90, .color = {252, 245, 0}, .outline = {{146, 79, 0}, 10}};
constexpr UISpineAnimationID kCoinShower{459};
constexpr float kCoinShowerTime = 1.5f;
constexpr float kGoalsFadeTime = 0.2f;
constexpr float kCoinsFadeTime = 0.4f;
// The reward is counted in fifths.
constexpr int kAll = 100;
constexpr int kFifth = 20;
constexpr float kFirstFifthTime = 0.6f;
constexpr float kFifthTime = 0.125f;

// Gives the zero point when the level has no such goal, so callers get a position in either case.
Vec2 positionOf(const GoalItemSprite* icon) { return icon ? icon->toWorld(middleOf(icon)) : Vec2(); }

void land(GoalItemSprite* icon, bool squeezes) {
    // What was collected is not among the goals, so there is nothing to count.
    if (!icon) return;
    GoalItem* item = icon->getGoalItem();
    // The check keeps surplus pieces from lowering a displayed count that is already done.
    if (!item->isDisplayDone()) item->collectDisplayNum(1);
    if (squeezes) icon->playCollectAnim();
    // The number is refreshed before the tick: updateNum leaves a completed item alone, and
    // playCompleteAnim then hides the old count.
    icon->updateNum();
    if (item->isDisplayCompleted()) icon->playCompleteAnim();
}

void fadeAway(Node* node) {
    node->stopAllActions();
    node->setOpacity(255);
    node->runAction(fadeOut(kGoalsFadeTime));
}
}

GoalLayer::GoalLayer() = default;
GoalLayer::~GoalLayer() = default;

bool GoalLayer::init(GameData* data) {
    if (!Node::init()) return false;
    gameData = data;
    Sprite* background = picture(GameResLoader::sharedInstance()->gameGoalBGTextureFile());
    setContentSize(background->getContentSize());
    put(this, background);

    const bool isOneShot = data->getDisplayDifficulty() == LevelDifficulty::OneShot;
    // A one-shot level borrows the digits of a normal one and gets its own badge below.
    const std::string movesDigits =
        "GameLayer/Moves" + numeral(isOneShot ? LevelDifficulty::Normal : data->getDisplayDifficulty()) + "/";
    movesLabel = put(this, digits(data->getMoves(), {movesDigits.c_str()}), kMovesAt);
    addLevelNumber();
    if (isOneShot) put(this, frame("GameLayer/OneShot.png"), kOneShotAt);
    addGoalIcons();
    return true;
}

void GoalLayer::addLevelNumber() {
    const int number = gameData->getLevelScene() == LevelScene::TreasureChallenge
                           ? DataManager::currentUser()->getTreasureChallenge()->getRound()
                           : gameData->getLevelID();
    const std::string path = "GameLayer/Level" + numeral(gameData->getDisplayDifficulty()) + "/";
    // The dots keep their gap whatever the number's width. A number 60 wide gives a reach of 30 +
    // 21 = 51, so they stand at -52.5 and 49.5.
    const float reach = layoutWidth(put(this, digits(number, {path.c_str()}), {kColumn, kLevelY})) / 2 + kDotGap;
    for (float x : {kColumn - reach, kColumn + reach}) put(this, frame(path + "Dot.png"), {x, kLevelY});
}

void GoalLayer::addGoalIcons() {
    const RefVector<GoalItem>& items = gameData->getGoal()->getItems();
    const Column& column = items.size() == 1   ? kOneGoal
                           : items.size() == 2 ? kTwoGoals
                           : items.size() == 3 ? kThreeGoals
                                               : kMoreGoals;
    const std::string line = "GameLayer/GoalLine" + numeral(gameData->getDisplayDifficulty()) + ".png";
    for (float y : column.lines) goalLines.append(put(this, frame(line), {kColumn, y}));

    float y = column.first;
    for (GoalItem* item : items) {
        goalIcons.append(put(this, GoalItemSprite::create(item, true), {kColumn, y}));
        y += column.step;
    }
}

// Returns the first icon whose item accepts the thing, or null. std::invoke lets the test be
// either a lambda or a member function of GoalItem, so the overloads below share one search.
template <class Accepts, class Thing> GoalItemSprite* GoalLayer::findIcon(Accepts accepts, Thing thing) const {
    for (GoalItemSprite* icon : goalIcons) {
        if (std::invoke(accepts, icon->getGoalItem(), thing)) return icon;
    }
    return nullptr;
}

GoalItemSprite* GoalLayer::getGoalItemSprite(GoalID id) const {
    return findIcon([](const GoalItem* item, GoalID wanted) { return item->getID() == wanted; }, id);
}

GoalItemSprite* GoalLayer::getGoalItemSprite(Element* element) const { return findIcon(&GoalItem::isElement, element); }
GoalItemSprite* GoalLayer::getGoalItemSprite(LockType lock) const { return findIcon(&GoalItem::isLock, lock); }
GoalItemSprite* GoalLayer::getGoalItemSprite(TileCover* cover) const { return findIcon(&GoalItem::isCover, cover); }
GoalItemSprite* GoalLayer::getGoalItemSprite(TileUnder* under) const { return findIcon(&GoalItem::isUnder, under); }
GoalItemSprite* GoalLayer::getGoalItemSprite(TileAbove* above) const { return findIcon(&GoalItem::isAbove, above); }
GoalItemSprite* GoalLayer::getGoalItemSprite(TileCurtain* curtain) const {
    return findIcon(&GoalItem::isCurtain, curtain);
}

Vec2 GoalLayer::getGoalItemPosition(GoalID id) { return positionOf(getGoalItemSprite(id)); }
Vec2 GoalLayer::getGoalItemPosition(Element* element) { return positionOf(getGoalItemSprite(element)); }
Vec2 GoalLayer::getGoalItemPosition(TileUnder* under) { return positionOf(getGoalItemSprite(under)); }
Vec2 GoalLayer::getGoalItemPosition(TileCurtain* curtain) { return positionOf(getGoalItemSprite(curtain)); }
Vec2 GoalLayer::getCoinIconPosition() { return toWorld(pointIn(this, kCoinAt, {.from = At::Bottom})); }
// The label's position is relative to this layer, so the layer converts it.
Vec2 GoalLayer::getMovesLabelPosition() { return toWorld(movesLabel->getPosition()); }

void GoalLayer::didCollectElement(Element* element) {
    land(getGoalItemSprite(element), element && element->needCollectAnim());
}

void GoalLayer::didCollectLock(LockType type) { land(getGoalItemSprite(type), false); }
void GoalLayer::didCollectCover(TileCover* cover) { land(getGoalItemSprite(cover), false); }
void GoalLayer::didCollectUnder(TileUnder* under) { land(getGoalItemSprite(under), true); }
void GoalLayer::didCollectAbove(TileAbove* above) { land(getGoalItemSprite(above), above && above->needCollectAnim()); }
void GoalLayer::didCollectCurtain(TileCurtain* curtain) { land(getGoalItemSprite(curtain), true); }

void GoalLayer::updateGoalMoves() {
    // While the label counts up it must not jump to the final number; the end of the count calls
    // this again.
    if (!movesCountUp) movesLabel->setString(std::to_string(gameData->getMoves()));
}

void GoalLayer::runPlayOnAction() {
    // Stays false with no moves left: countMovesUp(1) then returns at once, and the callback that
    // clears the flag would never come.
    movesCountUp = !gameData->isOutOfMoves();
    countMovesUp(1);
}

void GoalLayer::playAddExtraMovesAction(int moves) {
    // Read before the moves are added, so the count starts one above the old number: 5 moves and 3
    // more run from 6 to 8.
    const int before = gameData->getMoves();
    gameData->addMoves(moves);
    countMovesUp(before + 1);
}

void GoalLayer::countMovesUp(int from) {
    // Nothing to count, for example when no moves were added; the label keeps its text.
    if (from > gameData->getMoves()) return;
    countUp.showLight(movesLabel, 0);
    countUp.run(movesLabel, from, gameData->getMoves(), [this] {
        movesCountUp = false;
        updateGoalMoves();
    });
}

void GoalLayer::showRewardCoins() {
    // The label also marks that the coins have been shown, so a second call does not add another
    // set.
    if (gameData->getLevelScene() == LevelScene::TreasureChallenge || rewardCoinsLabel) return;
    for (Node* line : goalLines) fadeAway(line);
    for (Node* icon : goalIcons) fadeAway(icon);

    Sprite* coin = put(this, frame("GameLayer/Coin.png"), kCoinAt, {.from = At::Bottom, .scale = 0.9f});
    rewardCoinsLabel = put(this, literal("0", kCoins), kCoinsAt, {.from = At::Bottom});
    fadeInAfter(coin, 0, kCoinsFadeTime);
    fadeInAfter(rewardCoinsLabel, 0, kCoinsFadeTime);
    playAndRemove(addSkeleton(this, BoardSkeletons::CompleteCoinAni, coin->getPosition()), kCoinShower,
                  kCoinShowerTime);

    std::vector<FiniteAction*> steps;
    // Five steps: the first after 0.6 seconds, the others 0.125 apart, so 100 is reported after
    // 1.1 seconds. coinCallback is read when a step runs, so it can be set or dropped after the
    // count has begun.
    for (int percent = kFifth; percent <= kAll; percent += kFifth) {
        steps.push_back(delay(percent == kFifth ? kFirstFifthTime : kFifthTime));
        steps.push_back(call([this, percent] { tell(coinCallback, percent); }));
    }
    runAction(sequence(steps));
}

void GoalLayer::updateRewardCoins(int percent) {
    // Multiplying before dividing matters with whole numbers: 33 coins at 20 percent give 660 /
    // 100 = 6, while 20 / 100 first would give 0. At 100 the result is the exact reward.
    if (rewardCoinsLabel) rewardCoinsLabel->setString(std::to_string(gameData->getRewardCoins() * percent / kAll));
    // When the full sum is shown early, this drops the steps still waiting, which would otherwise
    // set the label back to a smaller number.
    if (percent == kAll) stopAllActions();
}

void GoalLayer::didCollectCoin() { updateRewardCoins(kAll); }

/*
 * Supplies the pieces that several level dialogs use alike: picture paths and title colours by
 * difficulty, the coin counter's slides and the row of goal icons. putGoals() in the header counts
 * the goals and calls putGoal() for each, which works out the place and shows a copy made by
 * copyOfGoal().
 */
#include "level/LevelLook.h"

#include "engine/actions/Actions.h"
#include "level/LevelSkeletons.h"
#include "puzzle/scene/GoalItemSprite.h"
#include "ui/actions/Slides.h"
#include "ui/animation/Figures.h"
#include "ui/words/Skeletons.h"

namespace {

struct TitleColors {
    Color4 face;
    Color4 edge;
};
constexpr TitleColors kTitleColors[] = {
    {{255, 255, 255}, {177, 53, 5}},
    {{254, 245, 255}, {117, 44, 186}},
    {{247, 250, 212}, {158, 9, 47}},
    {{255, 243, 104}, {145, 0, 0}},
};

constexpr UISpineAnimationID kEmblemIdle{248};
constexpr float kEmblemY = 25.5f;
constexpr float kGoalDistance = 313;
constexpr float kCounterWay = 800;

}

std::string levelArt(const std::string& name, LevelDifficulty difficulty) {
    return "Alert/AlertBG/" + name + numeral(difficulty) + ".webp";
}

TextStyle levelTitleStyle(LevelDifficulty difficulty, const Fit& size) {
    const auto index = static_cast<std::size_t>(difficulty);
    // A difficulty beyond the table takes the first pair of colours instead of reading past the
    // end.
    const TitleColors& colors = kTitleColors[index < std::size(kTitleColors) ? index : 0];
    return edged(size, colors.edge, 5, {4, -4}).colored(colors.face);
}

void putOneShotEmblem(Node* plate, float x) {
    putLooping(plate, LevelSkeletons::PlayOnShootAni, kEmblemIdle, {x, kEmblemY});
}

void slideCounterIn(const Node* dialog, Node* counter, const Vec2& at) {
    slideIn(counter, pointIn(dialog, at, kCounterPlacing), fitted(-kCounterWay, 0));
}

void slideCounterOut(const Node* dialog, Node* counter, const Vec2& at) {
    // The way out ends 800 to the left of the counter's place, beyond the side of the window.
    slideOut(counter, pointIn(dialog, at, kCounterPlacing),
             pointIn(dialog, at - Vec2(kCounterWay, 0), {.from = At::TopLeft}));
}

FiniteAction* swell(float time, float scale) { return sineInOut(scaleTo(time, scale)); }

GoalItem* copyOfGoal(const GoalItemCfg* goal, std::optional<int> flowers) {
    // Only a flower goal with a given number needs the special item; the others get a plain copy.
    if (!flowers || goal->getID() != GoalID::Flower) return makeValue<GoalItem>(goal);
    auto* item = makeValue<FlowerGoalItem>(goal);
    item->setFlowerElementNum(*flowers);
    return item;
}

void putGoal(Node* panel, const GoalItemCfg* goal, int index, int count, float pairDistance,
             std::optional<int> flowers) {
    const float place = static_cast<float>(index);
    // With a pair distance of 380, two goals stand at -190 and 190. Three stand at -313, 0 and
    // 313, whatever the pair distance.
    const float x = count == 1 ? 0 : count == 2 ? (place - 0.5f) * pairDistance : (place - 1) * kGoalDistance;
    Node* icon = put(panel, GoalItemSprite::create(copyOfGoal(goal, flowers), false), {x, 0});
    if (icon) icon->setOpacityCascading(true);
}

/*
 * Draws a minecart as a sliced track with a car on it, and plays what happens as its goals come
 * in. A landed element goes through didCollectGoal, which updates the goal first, then bounces the
 * car and refreshes the badges, and starts the ending once everything is shown as complete. In the
 * ending the car jumps and fades, then the track fades tile by tile. `leaving` is set at its start
 * and `done` at its end, and neither is ever taken back.
 */
#include "puzzle/view/overlays/TileAboveMinecart.h"

#include "engine/actions/Actions.h"
#include "puzzle/model/BoardSkeletons.h"
#include "puzzle/model/elements/Element.h"
#include "puzzle/view/PageGeometry.h"
#include "puzzle/view/overlays/CarGoalItemNumBG.h"
#include "puzzle/view/tiles/Surrounding.h"
#include "ui/actions/KeyFrames.h"
#include "ui/util/Fitted.h"

namespace {
constexpr int kCarZOrder = 2;
constexpr int kFirstIconZOrder = 3;
constexpr int kBadgeZOrder = 4;
constexpr int kSparkleZOrder = 10;
constexpr int kBounceTag = 100;

// From the middle of the car, by the number of things that it collects.
struct Row {
    float firstIcon, iconStep, firstBadge, badgeStep;
};
// A first place and a step: -45 and 106 put two icons at -45 and 61, while -70 and 70 put three at
// -70, 0 and 70.
constexpr Row kRows[] = {{10, 0, 10, 0}, {-45, 106, -45, 106}, {-70, 70, -85, 85}};
constexpr float kIconY = 2;
constexpr float kBadgeY = -6;
constexpr Vec2 kIconTarget{0.5f, 0.4f};

// The moves add up to zero, 10 - 15 + 5 here and 6 - 11 + 5 below, so that a bounce leaves no
// offset behind.
constexpr KeyFrame kHitIconBounce[] = {{.time = 0.1f, .move = {0, 10}, .scale = 1.05f},
                                       {.time = 0.17f, .move = {0, -15}, .scale = 0.98f},
                                       {.time = 0.06f, .move = {0, 5}, .scale = 1}};
constexpr KeyFrame kOtherIconBounce[] = {{.time = 0.1f, .move = {0, 6}, .scale = 1.02f},
                                         {.time = 0.17f, .move = {0, -11}, .scale = 0.98f},
                                         {.time = 0.06f, .move = {0, 5}, .scale = 1}};
constexpr KeyFrame kCarSquash[] = {
    {.time = 0.1f, .scale = {1.04f, 0.96f}}, {.time = 0.1f, .scale = {0.95f, 1.05f}}, {.time = 0.13f, .scale = 1}};
constexpr KeyFrame kCarJump[] = {{.time = 0.1f, .move = {0, -10}, .scale = {1.1f, 0.9f}},
                                 {.time = 0.1f, .move = {0, 82.61f}, .scale = {0.9f, 1.2f}},
                                 {.time = 0.13f, .move = {0, 107.39f}, .scale = 1}};

constexpr UISpineAnimationID kSparkle{507};
constexpr float kSparkleTime = 0.73f;
constexpr float kTrackFadeTime = 0.15f;
constexpr float kTrackFadeStep = 0.06f;

// The track is one picture in nine slices. Along one axis: 0 for its first edge, 1 for the inside, 2 for its last edge.
int sliceOf(int cell, int first, int last, int side) {
    // For columns 2 to 4, the left half of column 2 gives 0, its right half 1, both halves of
    // column 3 give 1, and the right half of column 4 gives 2.
    if (cell == first) return side < 0 ? 0 : 1;
    return cell == last && side > 0 ? 2 : 1;
}
}

TileAboveMinecart::TileAboveMinecart() = default;
TileAboveMinecart::~TileAboveMinecart() = default;

bool TileAboveMinecart::init(Minecart* shownMinecart) {
    if (!shownMinecart || !Node::init()) return false;
    minecart = shownMinecart;
    setContentSize({minecart->getWidth() * tileSide(), minecart->getHeight() * tileSide()});
    setOpacityCascading(true);
    // A minecart that is already complete stays an empty node without track or car, so carSprite
    // can be null later.
    if (getCarGoal()->isCompleted()) return true;
    buildTrack();
    buildCar();
    return true;
}

void TileAboveMinecart::buildTrack() {
    TileArea area = minecart->getArea();
    for (TilePos pos : area) {
        // Rows count downwards but y grows upwards, so the height is taken from the last row. In
        // an area of rows 2 to 3 that begins at column 4, tile (2, 4) has its middle at 0.5 and
        // 1.5 tile sides.
        Vec2 middle = Vec2(pos.col - area.first.col + 0.5f, area.last.row - pos.row + 0.5f) * tileSide();
        for (Quarter quarter : kTileQuarters) {
            // The slices are numbered 1 to 9, row by row: the outer quarter of the top left tile
            // is 1, the inside is 5 and the outer quarter of the bottom right tile is 9.
            int piece = 1 + 3 * sliceOf(pos.row, area.first.row, area.last.row, quarter.diagonal.row) +
                        sliceOf(pos.col, area.first.col, area.last.col, quarter.diagonal.col);
            trackPieces.append(addSprite(this, "Splice/Minecart_" + numeral(piece) + ".png", middle));
            // The quarters of a tile share one position, its middle; the anchor is what moves each
            // into its own corner.
            trackPieces.back()->setAnchorPoint(quarter.anchor());
        }
    }
}

void TileAboveMinecart::buildCar() {
    const RefVector<CarGoalItem>& items = getCarGoal()->getItems();
    carSprite =
        addSprite(this, items.size() <= 1 ? "Elements/Car_2.png" : "Elements/Car_1.png", middleOf(this), kCarZOrder);
    carSprite->setOpacityCascading(true);

    Row row = entryOf(kRows, items.size());
    Vec2 middle = middleOf(carSprite);
    for (int i = 0; i < std::ssize(items); ++i) {
        // Icons go 3, 2, 1 in z order, so an earlier one overlaps the next, and all stay below the
        // badges.
        Sprite* icon = addSprite(carSprite, "Elements/CarGoal_" + numeral(items[i]->getID()) + ".png",
                                 middle + fitted(row.firstIcon + row.iconStep * i, kIconY), kFirstIconZOrder - i);
        // Anchored at its foot, an icon grows upwards when a bounce scales it.
        icon->setAnchorPoint({0.5f, 0});
        goalIcons.append(icon);

        CarGoalItemNumBG* badge = CarGoalItemNumBG::create(items[i]);
        badge->setAnchorPoint({0.5f, 0.5f});
        badge->setPosition(middle + fitted(row.firstBadge + row.badgeStep * i, kBadgeY));
        carSprite->addChild(badge, kBadgeZOrder);
        goalBadges.append(badge);
    }
}

Sprite* TileAboveMinecart::getIcon(const Element* element) const {
    // buildCar appends one icon per item in the order of the goal's items, so an item's index is
    // also that of its icon. Keep the two in step.
    return element ? goalIcons.at(getCarGoal()->getItems().indexOf(getCarGoal()->getGoalItem(element))) : nullptr;
}

Vec2 TileAboveMinecart::getCarGoalWorldPos(const Element* element) const {
    const Sprite* icon = getIcon(element);
    if (!icon) return {};
    return icon->toWorld({icon->getContentSize().width * kIconTarget.x, icon->getContentSize().height * kIconTarget.y});
}

void TileAboveMinecart::didCollectGoal(const Element* element) {
    // The goal has to be updated first, as the badges and the test for completion below read what
    // it shows as collected.
    getCarGoal()->didCollectItem(element);
    if (Sprite* icon = getIcon(element); icon && element->needCollectAnim()) bounce(icon);
    reload();
    if (getCarGoal()->isDisplayCompleted()) playCompleteAnim();
}

void TileAboveMinecart::bounce(Sprite* hitIcon) {
    for (Sprite* icon : goalIcons) {
        // Only the icon that was hit gets the tag. Hit again within its 0.33 seconds, it plays on
        // undisturbed and does not sparkle anew.
        if (icon->getActionByTag(kBounceTag)) continue;
        if (icon != hitIcon) {
            icon->runAction(keyFrames(kOtherIconBounce));
            continue;
        }
        straighten(icon);
        // The icon may be partway through the untagged bounce that a hit on its neighbour gave it.
        // Without going back to its resting height it would keep that offset, since its own moves
        // add up to zero.
        icon->setPositionY(middleOf(carSprite).y + fitted(kIconY));
        icon->runAction(tagged(kBounceTag, keyFrames(kHitIconBounce)));
        sparkle(icon);
    }
    if (!carSprite->getActionByTag(kBounceTag)) carSprite->runAction(tagged(kBounceTag, keyFrames(kCarSquash)));
}

void TileAboveMinecart::sparkle(const Sprite* icon) {
    // The icon's position is that of its foot, so half its height is added to reach its middle.
    Vec2 position = icon->getPosition() + Vec2(0, middleOf(icon).y);
    UISpineAnimation* sparks = addSkeleton(carSprite, BoardSkeletons::MinecartAni, position, kSparkleZOrder);
    if (!sparks) return;
    playAndRemove(sparks, kSparkle, kSparkleTime);
}

void TileAboveMinecart::reload() {
    for (CarGoalItemNumBG* badge : goalBadges) {
        badge->getGoalItem()->isDisplayCompleted() ? badge->playCompleteAnim() : badge->updateNum();
    }
}

void TileAboveMinecart::playCompleteAnim() {
    if (!carSprite) return;
    leaving = true;
    // The last landing may have set off a squash just before, which must not mix with the jump.
    straighten(carSprite);
    carSprite->runAction(sequence(
        {keyFrames(kCarJump), spawn({fadeOut(0.17f), scaleTo(0.23f, 0.8f)}), call([this] { didPlayCompleteAnim(); })}));
}

void TileAboveMinecart::didPlayCompleteAnim() {
    auto waitOf = [](std::size_t piece) {
        // The division is between whole numbers, so the four pieces of a tile share one wait:
        // pieces 0 to 3 start at once, 4 to 7 after 0.06 seconds.
        return kTrackFadeStep * static_cast<float>(piece / std::size(kTileQuarters));
    };
    for (std::size_t i = 0; i < trackPieces.size(); ++i)
        trackPieces[i]->runAction(sequence({delay(waitOf(i)), fadeOut(kTrackFadeTime)}));
    // For four tiles the last one starts at 0.18 and has faded at 0.33 seconds; this fires at 0.24
    // + 0.1 = 0.34, just after it.
    runAfter(this, waitOf(trackPieces.size()) + 0.1f, [this] { done = true; });
}

/*
 * Draws what covers a tile with one sprite and its children, plus the arrows of a conveyor and a
 * short animation while water, carpet or a flower spreads. reload() handles grass,
 * reloadConveyor() belts, and reloadSplice() builds the joined covers from four quarters by the
 * neighbours it is given. A spread goes through beginSpread(), a wait and endSpread(); meanwhile
 * the flag `spreading` keeps reloadSplice() from touching the picture.
 */
#include "puzzle/view/tiles/TileBGCover.h"

#include "engine/actions/Actions.h"
#include "framework/core/QNRandom.h"
#include "puzzle/model/BoardSkeletons.h"
#include "puzzle/view/tiles/ConveyorLook.h"
#include "puzzle/view/tiles/TileZOrder.h"

namespace {
// Frame numbers for one quarter, by which of its two side neighbours are alike. The last two are
// for both alike, without and with the diagonal one.
struct Splices {
    int outerCorner, verticalEdge, horizontalEdge, innerCorner, full;
};
// By quarter.
constexpr Splices kWaterSplices[] = {{1, 8, 3, 17, 6}, {4, 9, 2, 16, 6}, {10, 5, 12, 15, 6}, {13, 7, 11, 14, 6}};
constexpr Splices kCarpetAndFlowerSplices[] = {{1, 4, 2, 13, 5}, {3, 6, 2, 12, 5}, {7, 4, 8, 11, 5}, {9, 6, 8, 10, 5}};

constexpr int kSpreadZOrder = 2;
constexpr UISpineAnimationID kWaterSpread{445};
constexpr UISpineAnimationID kCarpetSpread{498};
constexpr UISpineAnimationID kFlowerSpread{511};
constexpr float kSpreadTime = 0.3f;
constexpr float kFlowerSpreadTime = 0.36f;
// The animation goes on for so long over the finished cover.
constexpr float kCarpetAfterglow = 0.17f;
constexpr float kFlowerAfterglow = 0.34f;

TileCoverType typeOf(const TileCover* cover) { return cover ? cover->getTileCoverType() : TileCoverType::None; }
}

bool TileBGCover::isSpliced(TileCoverType type) {
    return type == TileCoverType::Water || type == TileCoverType::Carpet || type == TileCoverType::Flower;
}

std::string TileBGCover::getSpliceFrameName(TileCoverType type, Quarter quarter, Surrounding::Corner corner) {
    // The one side neighbour that is alike has this cell and the diagonal one beside it but misses
    // the fourth, so it draws an inner corner, which covers this quarter too.
    if (corner.vertical != corner.horizontal && corner.diagonal) return {};
    const Splices& splices = (type == TileCoverType::Water ? kWaterSplices : kCarpetAndFlowerSplices)[quarter.index()];
    int number = splices.outerCorner;
    if (corner.vertical && corner.horizontal) {
        number = corner.diagonal ? splices.full : splices.innerCorner;
    } else if (corner.vertical || corner.horizontal) {
        // Water in the upper left quarter with water above, but neither to the left nor
        // diagonally, takes verticalEdge 8, so Splice/Water_8.png.
        number = corner.vertical ? splices.verticalEdge : splices.horizontalEdge;
    }
    std::string kind = type == TileCoverType::Water ? "Water" : type == TileCoverType::Carpet ? "Carpet" : "Flower";
    return "Splice/" + kind + "_" + numeral(number) + ".png";
}

void TileBGCover::reload() {
    const TileCover* cover = tileData->getTileCover();
    if (typeOf(cover) != TileCoverType::Grass || cover->getTileCoverDisplayLevel() == 0) {
        return setVisibleIfAny(coverSprite, false);
    }
    showSprite(coverSprite, this, "TileBG/Grass_" + numeral(cover->getTileCoverDisplayLevel()) + ".png", getMiddle());
    removeAndForget(arrowHolder);
}

void TileBGCover::reloadSplice(const Surrounding& alike) {
    // A rebuilt sprite would be visible and show the finished cover during the animation.
    if (spreading) return;
    removeAndForget(arrowHolder);
    removeAndForget(coverSprite);
    const TileCover* cover = tileData->getTileCover();
    TileCoverType type = typeOf(cover);
    // `cover` is not null where its level is read, as a missing cover has the type None.
    if (!isSpliced(type) || (type == TileCoverType::Flower && cover->getTileCoverDisplayLevel() == 0)) return;

    for (Quarter quarter : kTileQuarters) {
        std::string frame = getSpliceFrameName(type, quarter, alike.at(quarter));
        if (!coverSprite) {
            // Made even without a frame, because the other quarters become its children.
            coverSprite = Sprite::create();
            if (!frame.empty()) coverSprite->setSpriteFrame(frame);
            coverSprite->setAnchorPoint(quarter.anchor());
            coverSprite->setPosition(getMiddle());
            coverSprite->setOpacityCascading(true);
            addChild(coverSprite);
        } else if (!frame.empty()) {
            // {width, 0} is the lower right corner of the first picture, which its anchor {1, 0}
            // puts on the tile's middle. This holds because the upper left quarter comes first in
            // kTileQuarters.
            addSprite(coverSprite, frame, {coverSprite->getContentSize().width, 0})->setAnchorPoint(quarter.anchor());
        }
    }
}

void TileBGCover::reloadConveyor(std::optional<TilePos> previous) {
    removeAndForget(arrowHolder);
    removeAndForget(coverSprite);
    ConveyorLook look(*tileData->getTileCover(), getTilePos(), previous);
    coverSprite = addSprite(this, look.getFrameName(), getMiddle());
    coverSprite->setRotation(look.getRotation());

    arrowHolder = look.createArrows(coverSprite->getContentSize());
    arrowHolder->setPosition(getPosition());
    // The arrows are siblings of this view, not children, so its position and z order are carried
    // over to them by hand.
    getParent()->addChild(arrowHolder, getZOrder() + 1);
}

bool TileBGCover::beginSpread(UISpineFileID file, UISpineAnimationID animation) {
    if (spreading || !showSkeleton(spreadAnimation, this, file, getMiddle(), kSpreadZOrder)) return false;
    playOnce(spreadAnimation, animation);
    spreading = true;
    return true;
}

void TileBGCover::endSpread(const TileBGInvocation& invocation) {
    // Cleared before the invocation, so that it may update this tile through reloadSplice(). The
    // sprite is shown last because the invocation may have replaced it.
    spreading = false;
    if (invocation) invocation(getTilePos());
    setVisibleIfAny(coverSprite, true);
}

void TileBGCover::removeSpreadAnimationAfter(float seconds) {
    runAfterAnimation(this, seconds, [this] { removeAndForget(spreadAnimation); });
}

void TileBGCover::runWaterSpreadAction(TileBGInvocation invocation) {
    if (!beginSpread(BoardSkeletons::SwanAni, kWaterSpread)) return;
    setVisibleIfAny(coverSprite, false);
    runAfter(this, kSpreadTime, [this, invocation = std::move(invocation)] {
        endSpread(invocation);
        removeAndForget(spreadAnimation);
    });
}

void TileBGCover::runCarpetSpreadAction(TileBGInvocation invocation) {
    if (!beginSpread(BoardSkeletons::CarpetAni, kCarpetSpread)) return;
    spreadAnimation->setRotation(quarn2d::QNRandom::randomBool() ? 0 : 90);
    setVisibleIfAny(coverSprite, false);
    runAfter(this, kSpreadTime, [this, invocation = std::move(invocation)] {
        endSpread(invocation);
        removeSpreadAnimationAfter(kCarpetAfterglow);
        // The layer may have created this view at kSpreadingCarpet.
        setZOrder(TileZOrder::kCover);
    });
}

void TileBGCover::runFlowerSpreadAction(TileBGInvocation invocation) {
    const TileCover* cover = tileData->getTileCover();
    if (!cover || !beginSpread(BoardSkeletons::FlowerAniNew, kFlowerSpread)) return;
    // A flower that was there before stays in sight.
    if (cover->getIsSpreading()) setVisibleIfAny(coverSprite, false);
    runAfter(this, kFlowerSpreadTime, [this, invocation = std::move(invocation)] {
        // The layer leaves out flowers whose model still spreads, so the mark goes before the
        // invocation can redraw the neighbours.
        tileData->getTileCover()->setIsSpreading(false);
        endSpread(invocation);
        removeSpreadAnimationAfter(kFlowerAfterglow);
    });
}

/*
 * Computes where a column's buttons go and puts them there: a change of layout triggers a new
 * pass, which starts from the first place and steps down.
 */
#include "home/scene/bar/MainButtonColumn.h"

#include "engine/scene/Director.h"
#include "framework/presentation/layout/QNResolutionManager.h"
#include "ui/words/Words.h"

namespace {

constexpr float kRowHeight = 280;

}

void MainButtonColumn::setLeftRightLayout(LeftRightLayout value) {
    if (value == layout) return;
    layout = value;
    layoutChanged();
}

// Distances shrink with the buttons. With a regular step of 280, a compact column off the pad
// steps 280 * 0.86 = 240.8.
MainButtonColumn::Place MainButtonColumn::getFirstPlace(float depth, float compactRaise) const {
    const float scale = DeviceUtil::getMapLeftRightItemScale();
    const float top =
        Director::sharedInstance()->getWindowSize().height - quarn2d::QNResolutionManager::getSafeTopEdge();
    const Place regular{.y = top - scale * fitted(depth), .scale = scale, .step = scale * fitted(kRowHeight)};
    if (layout == LeftRightLayout::Regular) return regular;

    const bool onPad = DeviceUtil::isScaleForPad();
    return {.y = regular.y + compactRaise,
            .scale = scale * (onPad ? 0.9f : 0.88f),
            .step = regular.step * (onPad ? 0.92f : 0.86f)};
}

void MainButtonColumn::placeItem(MainMenuItem* item, const Place& place, const Vec2& offset) {
    if (!getItem(item->getItemType())) addItem(item->getItemType(), item, At::Middle, offset);
    // Runs for new buttons as well, so added and existing ones end up alike.
    item->setPositionY(place.y + offset.y);
    item->setScale(place.scale);
    item->setRow(place.row);
}

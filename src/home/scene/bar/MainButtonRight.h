#pragma once

#include "home/scene/bar/MainButtonColumn.h"

namespace quarn2d {
class QNAssetInfo;
}

// The right side of the home bar: the five most important of the offers and daily features that are due. It also opens
// the offers of the day and fetches the pictures of the rooms ahead, once for each home screen.
class MainButtonRight : public MainButtonColumn {
public:
    MainButtonRight();
    ~MainButtonRight() override;

    void updateItems() override;
    int getDisplayRightNum() const { return static_cast<int>(items.size()); }
    void dismissDownloadItem();

private:
    Vec2 getDismissPosition() const override;
    void initCheck() override;
    void initAssetLoader();
    void initCoinCoupon();
    void trackPack(quarn2d::QNAssetInfo* pack, RoomData* room);

    void checkDisplayItem(ItemType itemType, Place& place);

    // The one that the download button follows.
    RefPtr<quarn2d::QNAssetInfo> trackedPack;
};

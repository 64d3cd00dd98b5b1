#pragma once

#include "ui/buttons/MainMenuItem.h"

#include <array>

namespace quarn2d {
class QNAssetInfo;
}

// Stands for the pictures of a room that the player is about to reach: still to be fetched, on their way, or there.
class MainDownloadItem : public MainMenuItem {
public:
    enum class DisplayStatus { None, Downloading, Hint, Success };

    static MainDownloadItem* create(quarn2d::QNAssetInfo* pack, const Callback& callback) {
        return make<MainDownloadItem>(pack, callback);
    }
    MainDownloadItem();
    ~MainDownloadItem() override;
    using MainMenuItem::init;
    bool init(quarn2d::QNAssetInfo* pack, const Callback& callback);

    // It goes on by itself, every second, until the pack is there.
    void updateStatus();
    DisplayStatus getDisplayStatus() const { return displayStatus; }
    quarn2d::QNAssetInfo* getAssetInfo() const { return assetInfo; }

private:
    void doUpdateStatus(float) { updateStatus(); }
    void showLook(DisplayStatus status);
    Node* createLook(DisplayStatus status);

    RefPtr<quarn2d::QNAssetInfo> assetInfo;
    DisplayStatus displayStatus = DisplayStatus::None;
    // By status; each is made on first use.
    std::array<Node*, 4> looks = {};
};

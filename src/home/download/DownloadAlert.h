#pragma once

#include "ui/dialogs/AlertBase.h"

class DownloadBar;
class RoomData;
namespace quarn2d {
class QNAssetInfo;
}

// Follows the download of a room's pictures: how far it is, an apology with another try when it fails, and the way into
// the room when it is done. Closing it leaves the download running.
class DownloadAlert : public AlertBase {
public:
    // The player wants to enter a room that the opener has yet to unlock.
    enum class DismissTag { None, UnlockRoom };

    // The pack's user data is its room.
    static DownloadAlert* create(quarn2d::QNAssetInfo* pack) { return make<DownloadAlert>(pack); }
    DownloadAlert();
    ~DownloadAlert() override;
    using AlertBase::init;
    bool init(quarn2d::QNAssetInfo* pack);

    DismissTag getDismissTag() const { return dismissTag; }
    quarn2d::QNAssetInfo* getDownloadingAsset() const { return asset; }
    void close() override { leave(); }

private:
    enum class State { None, Downloading, Retry, Complete };

    void updateStatus(float = 0);
    void pollEvery(float interval);
    void showState(State wanted);
    void showDownloading();
    void showRetry();
    void showComplete();
    void showSign(UISpineFileID file, const Spot& at);
    RoomData* getRoomToEnter() const;
    void retryAction();
    void enterAction(RoomData* room);

    RefPtr<quarn2d::QNAssetInfo> asset;
    State state = State::None;
    float pollInterval = -1;
    bool confirmationAsked = false;
    bool entering = false;
    DismissTag dismissTag = DismissTag::None;

    // What the state shows: in the box, below it, and as its button.
    Node* boxContent = nullptr;
    Node* content = nullptr;
    Node* button = nullptr;
    DownloadBar* bar = nullptr;
};

/*
 * Shows how far an asset pack has come by laying one of three looks over the box picture.
 * `updateStatus` reads the pack, keeps itself ticking until the pack is ready, and hands the
 * matching look to `showLook`, which builds it through `createLook` on first use and brings it to
 * the front.
 */
#include "home/items/MainDownloadItem.h"

#include "app/assets/QNAssetInfo.h"
#include "home/HomeSkeletons.h"
#include "ui/animation/Figures.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

using quarn2d::QNAssetStatus;

namespace {

constexpr UISpineAnimationID kSign{618};
constexpr float kSignScale = 0.84f;
constexpr Spot kHintAt{62.5f, 61};
constexpr Spot kDownloadingAt{68.5f, 63.5f};
constexpr Spot kSuccessAt{66.5f, 68.5f};
constexpr Spot kTickAt{-2.5f, -1.5f};

}

MainDownloadItem::MainDownloadItem() = default;

MainDownloadItem::~MainDownloadItem() = default;

bool MainDownloadItem::init(quarn2d::QNAssetInfo* pack, const Callback& callback) {
    if (!MainMenuItem::init(Type::Download, frame("MainButtonLayer/Download/Box.png"), callback)) return false;
    assetInfo = pack;
    updateStatus();
    return true;
}

void MainDownloadItem::updateStatus() {
    // Without a pack, or with a status beyond Ready, look and timer stay as they are.
    if (!assetInfo || assetInfo->getStatus() > QNAssetStatus::Ready) return;
    tickWhile(this, !assetInfo->isReady(), &MainDownloadItem::doUpdateStatus);
    if (assetInfo->isReady()) return showLook(DisplayStatus::Success);
    showLook(assetInfo->isUnderWay() ? DisplayStatus::Downloading : DisplayStatus::Hint);
}

// The looks lie on one another.
void MainDownloadItem::showLook(DisplayStatus status) {
    // A tick that finds the same status ends here, so the sign's loop isn't disturbed every
    // second.
    if (std::exchange(displayStatus, status) == status) return;
    Node*& look = looks[static_cast<int>(status)];
    if (look) {
        playOnce(dynamic_cast<UISpineAnimation*>(look), kSign);
    } else {
        look = createLook(status);
    }
    // Earlier looks are kept and lie behind the new one; only the order changes, so a status that
    // returns finds its node ready.
    for (Node* other : looks) {
        if (other) other->setZOrder(other == look ? 1 : 0);
    }
}

Node* MainDownloadItem::createLook(DisplayStatus status) {
    if (status == DisplayStatus::Success) {
        Sprite* bubble = put(spriteNode, frame("MainButtonLayer/Download/Bubble.png"), kSuccessAt);
        put(bubble, frame("MainButtonLayer/Download/Right.png"), kTickAt);
        return bubble;
    }
    const bool isHint = status == DisplayStatus::Hint;
    UISpineAnimation* sign =
        putSkeleton(spriteNode, isHint ? HomeSkeletons::MainItemDownloadFail : HomeSkeletons::MainItemDownloading,
                    isHint ? kHintAt : kDownloadingAt, {.scale = kSignScale});
    playLoop(sign, kSign);
    return sign;
}

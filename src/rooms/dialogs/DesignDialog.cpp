/*
 * The common ground of the dialogs that show a room's design. `initDesign` must succeed first, as
 * it finds the picture's file that `createDesign` uses; `addBanner` must come before `showBanner`.
 */
#include "rooms/dialogs/DesignDialog.h"

#include "app/assets/AssetPackManager.h"
#include "app/assets/QNAssetInfo.h"
#include "rooms/model/RoomData.h"
#include "ui/actions/Entrances.h"
#include "ui/words/Words.h"

namespace {

constexpr const char* kBanner = "Alert/Design/TipsBG.webp";
constexpr Spot kBannerOverBottom{0, 92};
constexpr Fit kBannerStretch(1, (Ru | De)(2), Tr(1.8f), Fr(1.3f), (Pt | Es | It | Ja)(1.2f));
constexpr TextStyle kTapText{.size = 70, .color = {255, 242, 213}, .outline = {{160, 106, 61}, 6}};

}

bool DesignDialog::initDesign(RoomData* room, const Frame& shell) {
    if (!room) return false;
    designFile = room->getDesignFrameName(AssetPackManager::getPackInfo(room));
    resources.load({.pictures = {kBanner, designFile}});
    setOpacityCascading(true);
    return initFrame(shell);
}

// Makes a new sprite at each call, so a dialog can have several of the same picture.
Sprite* DesignDialog::createDesign(float scale) const {
    Sprite* design = picture(designFile);
    design->setScale(kEnlargedFor1080.get() * scale);
    return design;
}

void DesignDialog::addBanner() {
    banner = put(this, group(), kBannerOverBottom, {.from = At::Bottom});
    put(banner, picture(kBanner))->setScaleX(kBannerStretch.get());
    put(banner, text("Common.TapToContinue", kTapText));
    // Stays unseen until `showBanner` fades it in.
    banner->setOpacity(0);
}

void DesignDialog::showBanner(float wait) {
    // Ends an earlier fade, so that the new wait counts from now.
    banner->stopAllActions();
    fadeInAfter(banner, wait, 0.3f);
}

/*
 * Draws one skin of the row and redraws it as its state changes. init() builds the parts once and
 * then goes through reload(), which derives ground, icon, marks and price from the skin and the
 * ready flag. select() stores that flag and reloads too, so a new selection also brings the costs
 * up to date.
 */
#include "rooms/view/SkinSelectorItem.h"

#include "rooms/model/SkinDataQN.h"
#include "rooms/model/StoryData.h"
#include "rooms/view/SkinPrice.h"
#include "ui/words/Words.h"

namespace {

const std::string kFrames = "MainRoomLayer/SkinSelector/";

constexpr Vec2 kGiftMaskAt{80, 125}, kGiftLabelAt{86, 131};
constexpr Vec2 kVideoMaskAt{130, 130}, kVideoIconAt{133, 133.5f};
constexpr TextStyle kGiftLabel{.size = 38, .outline = {{177, 74, 0}, 4}};
constexpr SkinPrice::Look kPrice{.plate = "MainRoomLayer/SkinSelector/CoinBG2.png",
                                 .coin = "MainRoomLayer/SkinSelector/Coin2.png",
                                 .coinY = 2,
                                 .number = skinPriceNumber(61, 4),
                                 .numberY = 4,
                                 .row = {.gap = 20, .maxWidth = 310}};

// The icons of the first rooms are drawn for every class of screens.
constexpr int kLastSharpRoomID = 3;

float iconScaleOf(const SkinDataQN* skin) {
    const bool isSharp = skin->getBuildingID() == StoryData::kMainFirstBuildingID &&
                         skin->getRoomID() >= StoryData::kMainFirstRoomID && skin->getRoomID() <= kLastSharpRoomID;
    return isSharp ? 1 : kEnlargedFor1080.get();
}

}

SkinSelectorItem::SkinSelectorItem() = default;

SkinSelectorItem::~SkinSelectorItem() = default;

bool SkinSelectorItem::init(const Callback& callback, SkinDataQN* skin) {
    if (!MenuItem::init(callback)) return false;
    setOpacityCascading(true);
    bgSprite = frame(kFrames + "NormalBG.png");
    setContentSize(bgSprite->getContentSize());
    put(this, bgSprite);
    // Starts without a picture; the reload() at the end of init() supplies it.
    iconSprite = put(this, Sprite::create(), {}, {.scale = iconScaleOf(skin)});
    giftMark = put(this, frame(kFrames + "GiftMask.png"), kGiftMaskAt);
    // Both places are measured on the item, so their difference, {6, 6}, is what the label needs
    // inside the mask.
    put(giftMark, text("Common.Limited", kGiftLabel), kGiftLabelAt - kGiftMaskAt);
    videoMark = put(this, frame(kFrames + "VideoMask.png"), kVideoMaskAt);
    put(videoMark, frame(kFrames + "VideoIcon.png"), kVideoIconAt - kVideoMaskAt);
    coinPrice = put(this, SkinPrice::create(kPrice), {-1, -129});
    reload(skin);
    return true;
}

void SkinSelectorItem::reload(SkinDataQN* skin) {
    skinData = skin;
    const bool isGift = skin->isGift() && !skin->isActive();
    // A gift not yet active shows neither video mark nor coins, whatever price it carries.
    const SkinCost cost = isGift ? SkinCost::Nothing : costOf(skin);
    const bool isVideo = cost == SkinCost::Videos;

    // Ready wins over gift, and gift over video: a ready gift stands on SelectBG.png but keeps its
    // gift mark. Coins have no ground of their own and use NormalBG.png.
    bgSprite->setSpriteFrame(kFrames + (ready ? "Select" : isGift ? "Gift" : isVideo ? "Video" : "Normal") + "BG.png");
    // Without its icon it must not show that of the skin before.
    iconSprite->setVisible(iconSprite->setSpriteFrame(skin->getSkinIconFrameName()));
    giftMark->setVisible(isGift);
    videoMark->setVisible(isVideo);
    videoMark->setSpriteFrame(kFrames + (ready ? "SelectMask.png" : "VideoMask.png"));
    coinPrice->setVisible(false);
    if (cost == SkinCost::Coins) coinPrice->showPrice(skin->getCoinPrice());
}

void SkinSelectorItem::select(bool value) {
    ready = value;
    reload(skinData);
}

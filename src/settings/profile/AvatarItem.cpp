/*
 * Builds one cell of a picking grid from a data item: the picture, with tick, padlock and badge
 * laid over it in one scaled group. The lock and the badge are read from the item again at each
 * setSelected, so that call also refreshes a cell whose item has changed.
 */
#include "settings/profile/AvatarItem.h"

#include "data/player/profile/AvatarItemData.h"
#include "ui/animation/UISpineAnimation.h"
#include "ui/animation/UISpineLoader.h"
#include "ui/avatar/AvatarNode.h"
#include "ui/util/AvatarUtil.h"
#include "ui/words/Words.h"

namespace {

constexpr float kAvatarScale = 0.72f;
constexpr float kFrameScale = 0.65f;
constexpr Spot kTickAt{164, -112};
constexpr Spot kPadlockAt{158, -121.5f};
constexpr Spot kBadgeAt{150, 140};
constexpr float kBadgeScale = 0.8f;
constexpr Color3 kGrey(153, 153, 153);
constexpr UISpineAnimationID kIdle{197};
constexpr UISpineAnimationID kIdleGray{198};

}

AvatarItem* AvatarItem::create(AvatarItemData* item, const Callback& callback) {
    return make<AvatarItem>(item, callback);
}

AvatarItem::AvatarItem() = default;
AvatarItem::~AvatarItem() = default;

bool AvatarItem::init(AvatarItemData* item, const Callback& callback) {
    if (!item) return false;
    avatarItemData = item;
    const float scale = item->isAvatarFrame() ? kFrameScale : kAvatarScale;
    Node* face = group(AvatarNode::kSize);
    face->setScale(scale);
    pictureNode = put(face, createPicture());
    // The marks undo the group's scale to look equally large on both kinds of cell: on a frame 1 /
    // 0.65 is about 1.54, and 1.54 times 0.65 is 1 again. Their places do shrink with the group.
    selectSprite = put(face, frame("AvatarAlert/Right.png"), kTickAt, {.scale = 1 / scale});
    lockSprite = put(face, frame("AvatarAlert/Lock.png"), kPadlockAt, {.scale = 1 / scale});
    hintSprite = put(face, picture("Alert/AlertBG/Hint.webp"), kBadgeAt, {.scale = kBadgeScale / scale});
    // This touches the three marks without a check, so it comes after they are made.
    setSelected(false);
    return MainSpriteItem::init(face, callback);
}

Node* AvatarItem::createPicture() const {
    const int id = avatarItemData->getID();
    const bool isFrame = avatarItemData->isAvatarFrame();
    // A still picture is found by its name: frame 7 is "Avatar/Frame7.png".
    if (!avatarItemData->isSpineAnimation())
        return frame((isFrame ? "Avatar/Frame" : "Avatar/Avatar") + std::to_string(id) + ".png");
    const UISpineFileID file = isFrame ? AvatarUtil::getFrameSpineID(id) : AvatarUtil::getAvatarSpineID(id);
    return UISpineLoader::sharedInstance()->getAnimation(file, nullptr);
}

void AvatarItem::setSelected(bool isChosen) {
    selectSprite->setVisible(isChosen);
    showMask(avatarItemData->isLock());
    // The tick takes the padlock's place, so a locked item that is chosen stays grey but shows
    // only the tick.
    lockSprite->setVisible(avatarItemData->isLock() && !isChosen);
    hintSprite->setVisible(avatarItemData->getNeedHint());
}

void AvatarItem::showMask(bool grey) {
    if (!pictureNode) return;
    if (auto* animation = dynamic_cast<UISpineAnimation*>(pictureNode)) {
        // A skeleton without a grey idle keeps the usual one and is greyed by the tint below
        // alone.
        const UISpineAnimationID wanted = grey && animation->containsAnimation(kIdleGray) ? kIdleGray : kIdle;
        // An animation that is already on is not set again, so that its loop runs on undisturbed.
        if (animation->getLastAnimationID() != wanted) animation->setAnimation(wanted, true);
    }
    pictureNode->setColor(grey ? kGrey : Color3::White);
}

#pragma once

#include "ui/buttons/MainSpriteItem.h"

class AvatarItemData;
class Sprite;

// One avatar or frame to choose from. It is grey and has a padlock while it is locked, a badge while it is new, and a
// tick when it is chosen.
class AvatarItem : public MainSpriteItem {
public:
    // Null without an item.
    static AvatarItem* create(AvatarItemData* item, const Callback& callback);
    AvatarItem();
    ~AvatarItem() override;

    using MainSpriteItem::init;
    bool init(AvatarItemData* item, const Callback& callback);

    AvatarItemData* getAvatarItemData() const { return avatarItemData; }
    void setSelected(bool isChosen);

private:
    Node* createPicture() const;
    void showMask(bool grey);

    RefPtr<AvatarItemData> avatarItemData;
    Node* pictureNode = nullptr;
    Sprite* selectSprite = nullptr;
    Sprite* lockSprite = nullptr;
    Sprite* hintSprite = nullptr;
};

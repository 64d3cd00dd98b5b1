#pragma once

#include "engine/render/Sprite.h"

class LabelExt;
class MergeStoreItem;

// The plate on a card that says how often its slot can still be bought. It turns grey with the last sale.
class MergeStoreCardLeft : public Sprite {
public:
    static MergeStoreCardLeft* create(MergeStoreItem* slot) { return make<MergeStoreCardLeft>(slot); }

    MergeStoreCardLeft();
    ~MergeStoreCardLeft() override;
    using Sprite::init;
    bool init(MergeStoreItem* storeItem);

    void updateLeftNum();

private:
    RefPtr<MergeStoreItem> slot;
    Node* labels = nullptr;
};

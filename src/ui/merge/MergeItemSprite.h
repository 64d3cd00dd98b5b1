#pragma once

#include "engine/scene/Node.h"

#include <initializer_list>
#include <string>

class MergeGraySprite;
class MergeItem;

// The picture of a merge item, on the map or as an icon, with the ways in which it swells and shrinks. It is anchored
// where the item stands, and made with its lower left corner on the origin.
class MergeItemSprite : public Node {
public:
    // Without an item it is empty.
    static MergeItemSprite* create(MergeItem* item);
    MergeItemSprite();
    ~MergeItemSprite() override;
    using Node::init;
    virtual bool init(MergeItem* newItem);

    std::string getItemFrameName() const;
    void enableGray();
    void disableGray();

    // Shrinks away into a merge.
    void runMoveToMergeAction(float wait);
    // Bounces in as its result.
    void runMergeLevelUpAction(float wait);
    // Grows back, left over.
    void runMergeMoveToKeepAction(float duration);
    void runTapAction();
    // Whether the item has answered a tap with an animation of its own. None has one.
    bool runTapSpineAnimation() { return false; }
    void runBornAction();

private:
    void stopActions(std::initializer_list<int> tags);
    void vanish();

    RefPtr<MergeItem> item;
    MergeGraySprite* sprite = nullptr;
};

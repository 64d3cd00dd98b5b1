#pragma once

#include "engine/scene/Node.h"
#include "merge/model/book/MergeBookGroup.h"

#include <functional>

class Menu;
class Reward;
class UISpineAnimation;

// One level of a kind in the item book: undiscovered, waiting with a box of coins, or showing its item.
class MergeBookItemCard : public Node {
public:
    using BoxCallback = std::function<void(MergeBookItemCard*)>;

    static MergeBookItemCard* create(MergeBookGroup* group, MergeBookItem* item, const BoxCallback& callback) {
        return make<MergeBookItemCard>(group, item, callback);
    }
    using Node::init;
    // False without a group or an item.
    bool init(MergeBookGroup* kind, MergeBookItem* level, const BoxCallback& callback);

    MergeBookGroup* getGroup() const { return chain; }
    MergeBookItem* getItem() const { return item; }
    Vec2 getItemWorldPosition() const;
    // Whether it still shows a box that has been claimed.
    bool isOutdated() const { return boxMenu && item->getStatus() != MergeBookItem::Status::Unlocked; }

    // After a claim: the box opens, and the item comes out.
    void changeToCardNormal();

private:
    const char* getBackgroundName() const;
    void showCardBox(const BoxCallback& callback);
    void showCardNormal(bool animated);
    Node* addRewardLine(const Reward* reward);
    Node* showLevelLabel();

    RefPtr<MergeBookGroup> chain;
    RefPtr<MergeBookItem> item;
    Node* levelLabel = nullptr;
    // While the reward waits. The animations may be missing.
    Menu* boxMenu = nullptr;
    UISpineAnimation* box = nullptr;
    UISpineAnimation* light = nullptr;
};

#pragma once

#include "merge/model/items/MergeItemCategoryID.h"
#include "ui/dialogs/AlertTouchBase.h"

#include <map>

class MergeBookItemCard;
class MergeBookPageItem;
class MergeBookPageLayer;
class MergeBookRewardLayer;
class MergeItemCfg;

// The item book: a page for each category, a row for each kind and a card for each level. A level that has been
// discovered waits with a box of coins.
class MergeBookAlert : public AlertTouchBase {
public:
    // Opens at that item; without one at the first reward that waits.
    static MergeBookAlert* create(MergeItemCfg* cfg) { return make<MergeBookAlert>(cfg); }
    MergeBookAlert();
    ~MergeBookAlert() override;
    using AlertTouchBase::init;
    bool init(MergeItemCfg* cfg);

    void close() override;

private:
    void addTabs();
    MergeBookPageItem* chooseFirstTab(const MergeItemCfg* cfg) const;
    void displayPage(MergeBookPageItem* tab, MergeItemCfg* cfg);
    MergeBookPageLayer* layerOf(MergeBookPageItem* tab);
    void onBoxAction(MergeBookItemCard* card);
    void grantCoins(int coins, const Vec2& worldStart);

    std::map<MergeItemCategoryID, MergeBookPageItem*> tabs;
    MergeBookPageItem* currentTab = nullptr;
    // Each is made when its tab is first chosen, and hidden under the others.
    std::map<MergeItemCategoryID, MergeBookPageLayer*> pageLayers;
    // From the first claim on. It stands beside the dialog, and outlives it until the coins have landed.
    RefPtr<MergeBookRewardLayer> rewardLayer;
};

/*
 * Shows the item book as tabs with one page each, and pays the coins of the boxes on its cards. A
 * tab's tap leads to displayPage, which hides the old page and shows the new one, built by layerOf
 * when first needed. The cards call back into onBoxAction, which claims the item in the book's
 * data and lets grantCoins fly and book the coins.
 */
#include "merge/book/MergeBookAlert.h"

#include "app/analytics/TAManager.h"
#include "app/analytics/events/TAEventCoins.h"
#include "app/sound/SoundManager.h"
#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "data/player/rewards/Reward.h"
#include "merge/book/MergeBookItemCard.h"
#include "merge/book/MergeBookPageItem.h"
#include "merge/book/MergeBookPageLayer.h"
#include "merge/book/MergeBookRewardLayer.h"
#include "merge/model/MergeData.h"
#include "merge/model/book/MergeBookData.h"
#include "merge/model/items/MergeItemCfg.h"
#include "merge/view/MergeItemSheets.h"
#include "ui/words/Words.h"

namespace {

using Category = MergeItemCategoryID;

constexpr Frame kFrame{.background = {"Merge/AlertBG/AlertBG33.webp", {45, -47}},
                       .scale = DeviceUtil::getLevelBeginScaleForPad,
                       .block = {.shift = -30, .extra = 20}};
constexpr Button kClose{.frame = "MergeCategory/Close.png", .box = kCloseBox, .at = {1218.5f, 482.5f}};
// This order places the tabs from left to right, and also decides which page opens when several
// have a reward waiting.
constexpr Category kTabOrder[] = {Category::Character, Category::Animal,  Category::Material, Category::Plant,
                                  Category::Treasure,  Category::Special, Category::Box};
constexpr Vec2 kFirstTabFoot{-879, 588.5f};
// Six gaps of 293 lead from -879 to 879, so the seven tabs stand evenly about the middle.
constexpr float kTabGap = 293;
constexpr Spot kPageAt{1.5f, -36.5f};
constexpr int kMaskZOrder = 2;
// The box opens before its coins come out.
constexpr float kCoinDelay = 0.4f;

}

MergeBookAlert::MergeBookAlert() = default;
MergeBookAlert::~MergeBookAlert() = default;

bool MergeBookAlert::init(MergeItemCfg* cfg) {
    // Comes first because the frames, tabs and cards made below take their pictures from these
    // sheets.
    resources.load(
        {.sheets = {"Merge/MergeCategory/MergeCategory", kMergeItemSheet1, kMergeItemSheet2, "Common/Reminder"},
         .dropOnly = {MergeBookCell::kBackground}});
    if (!initFrame(kFrame)) return false;
    addCloseButton(kClose);
    addTabs();
    // Needs the tabs, which both the choice and the page itself look up.
    displayPage(chooseFirstTab(cfg), cfg);
    // The masks need a higher z order, since pages added later would otherwise be drawn over them.
    put(container, frame("MergeCategory/MaskUp.png"), {0, 507.5f}, {.z = kMaskZOrder});
    put(container, frame("MergeCategory/MaskDown.png"), {0, -579.5f}, {.z = kMaskZOrder});
    return true;
}

void MergeBookAlert::addTabs() {
    const auto pageItemAction = [this](Ref* tab) {
        playButtonSound();
        displayPage(static_cast<MergeBookPageItem*>(tab), nullptr);
    };
    Vec2 foot = kFirstTabFoot;
    for (const Category category : kTabOrder) {
        tabs[category] = put(menu, MergeBookPageItem::create(category, pageItemAction), foot, {.anchor = At::Bottom});
        foot.x += kTabGap;
    }
}

MergeBookPageItem* MergeBookAlert::chooseFirstTab(const MergeItemCfg* cfg) const {
    // None stands for no item, or one without a type, and makes the loop look for a reward
    // instead.
    const Category wanted = cfg && cfg->getItemType() ? cfg->getItemType()->getCategoryID() : Category::None;
    for (const Category category : kTabOrder) {
        if (wanted == Category::None ? tabs.at(category)->hasRewardToClaim() : category == wanted)
            return tabs.at(category);
    }
    // Reached when no reward waits, or when the item's category has no tab.
    return tabs.at(Category::Character);
}

void MergeBookAlert::displayPage(MergeBookPageItem* tab, MergeItemCfg* cfg) {
    // Choosing the open tab again leaves its page as it is, scroll position included.
    if (tab == currentTab) return;
    if (currentTab) {
        currentTab->setPageSelected(false);
        layerOf(currentTab)->setVisible(false);
    }
    currentTab = tab;
    tab->setPageSelected(true);
    MergeBookPageLayer* layer = layerOf(tab);
    layer->setVisible(true);
    cfg ? layer->displayToItem(cfg) : layer->displayToRewardItem();
}

MergeBookPageLayer* MergeBookAlert::layerOf(MergeBookPageItem* tab) {
    // A reference into the map: the first access inserts a null entry, and the assignment below
    // fills that same entry.
    MergeBookPageLayer*& layer = pageLayers[tab->getCategoryID()];
    if (!layer) {
        const auto claim = [this](MergeBookItemCard* card) { onBoxAction(card); };
        layer = put(container, MergeBookPageLayer::create(tab->getBookPage(), claim), kPageAt);
    }
    return layer;
}

void MergeBookAlert::onBoxAction(MergeBookItemCard* card) {
    MergeBookData* book = MergeData::current()->getBookData();
    // The boxes are not in the dialog's menu. Once it is leaving, nobody would send their coin counter away.
    if (isDismissing() || !book->claimItem(card->getItem())) return;
    // Asked after the claim, so that the hint no longer counts this box. The open tab is the right
    // one, as the other pages are hidden.
    currentTab->checkShowHint();
    SoundManager::playEffect(SoundEffect::UnlockRoom);
    if (const MergeItemCfg* cfg = card->getItem()->getItemCfg())
        grantCoins(cfg->getBookCoinReward(), card->getItemWorldPosition());
    // An item without a cfg brings no coins, but its card still changes and the claim is saved.
    card->changeToCardNormal();
    DataManager::saveUserData();
}

void MergeBookAlert::grantCoins(int coins, const Vec2& worldStart) {
    if (!rewardLayer) {
        rewardLayer = MergeBookRewardLayer::create();
        getParent()->addChild(rewardLayer, getZOrder() + 1);
    }
    Reward* reward = Reward::create(RewardID::Coin, coins);
    // The flight has to start first, because its length is the delay with which the reward is
    // displayed.
    const float flight = rewardLayer->playCoinCollectAnimation(reward, worldStart, kCoinDelay);
    DataManager::currentUser()->addRewardAndDisplayDelay(reward, flight);
    TAManager::coinsChanged(TAEventCoins::create(TACoinBonus::MergeBookBox, coins));
}

void MergeBookAlert::close() {
    if (isMoving()) return;
    // The member is emptied first, while the temporary reference keeps the layer alive through the
    // call.
    if (rewardLayer) std::exchange(rewardLayer, nullptr)->dismissAfterAnimation();
    leave(Bar::ShownAfter);
}

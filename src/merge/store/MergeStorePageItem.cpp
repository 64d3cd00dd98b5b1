/*
 * Draws one tab of the merge store and keeps its badge in step with the page model. init finds the
 * artwork by page type, takes the page from the store data, then sets the badge and decides
 * whether to tick. While the free slot rests, updateTime checks it again; when the rest is over it
 * sets the badge anew and lets the ticking end. refresh runs the same last steps on a newly
 * fetched page.
 */
#include "merge/store/MergeStorePageItem.h"

#include "data/DataManager.h"
#include "data/offers/StoreCouponData.h"
#include "data/player/UserData.h"
#include "merge/model/MergeData.h"
#include "merge/model/store/MergeStoreData.h"
#include "ui/animation/Figures.h"
#include "ui/buttons/MainItemReminderNode.h"
#include "ui/words/Words.h"

using PageType = MergeStorePage::PageType;

namespace {
struct Tab {
    PageType type;
    const char* icon;
    Vec2 iconAt;
    // From the upper right corner.
    Vec2 badgeAt;
};
constexpr Tab kTabs[] = {
    {PageType::Box, "MergeShop/TypeItem_Box.png", {1.5f, -12.5f}, {-65, -80}},
    {PageType::Item, "MergeShop/TypeItem_Item.png", {2, -6}, {-65, -60}},
    {PageType::Money, "MergeShop/TypeItem_Money.png", {-2.5f, 28}, {-65, -40}},
};
constexpr float kUnselectedScale = 0.86f;

// Null for a type outside the table, which makes init fail before a page is fetched.
const Tab* tabOf(PageType type) {
    const Tab* tab = std::ranges::find(kTabs, type, &Tab::type);
    return tab == std::end(kTabs) ? nullptr : tab;
}

std::string backgroundOf(PageType type, bool selected) {
    return "MergeShop/TypePage" + numeral(type) + (selected ? "_1.png" : "_2.png");
}

MergeStorePage* todaysPage(PageType type) { return MergeData::current()->getStoreData()->getPage(type); }
}

bool MergeStorePageItem::init(PageType type, const Callback& callback) {
    const Tab* tab = tabOf(type);
    if (!tab || !MainSpriteItem::init(frame(tab->icon), callback)) return false;
    page = todaysPage(type);
    background = frame(backgroundOf(type, true));
    // The tab's size comes once from the selected picture; setSelected swaps the frame and leaves
    // this size alone.
    setContentSize(background->getContentSize());
    put(this, background, {}, {.z = -1});
    shift(spriteNode, tab->iconAt);
    updateHint();
    checkUpdateTime();
    return true;
}

void MergeStorePageItem::setSelected(bool chosen) {
    // Set before the next step, as both of its branches work from the new value.
    spriteScale = chosen ? 1 : kUnselectedScale;
    // An icon that still bounces from its tap bounces anew, to its new size.
    spriteNode->getRunningActionCount() > 0 ? unselected() : spriteNode->setScale(spriteScale);
    background->setSpriteFrame(backgroundOf(getPageType(), chosen));
}

void MergeStorePageItem::pageDisplayed() {
    page->pageDisplayed();
    if (getPageType() != PageType::Money) return;
    DataManager::currentUser()->getCouponData()->didOpenMoneyStore();
    updateHint();
}

void MergeStorePageItem::refresh() {
    // The type is read from the old page, so page must still be set when this runs.
    page = todaysPage(getPageType());
    updateHint();
    checkUpdateTime();
}

void MergeStorePageItem::updateHint() {
    const bool needed = page->needHint();
    // The badge is built at the first need and afterwards only shown or hidden.
    if (needed && !hintBadge)
        hintBadge =
            put(this, MainItemReminderNode::createDefault(), tabOf(getPageType())->badgeAt, {.from = At::TopRight});
    if (hintBadge) hintBadge->setVisible(needed);
}

bool MergeStorePageItem::isFreeSlotResting() const {
    MergeStoreItem* slot = page->getFreeItem();
    // With 1 left and 30 seconds to cool the slot rests; with 0 left it doesn't, whatever its cool
    // time.
    return slot && slot->getLeftNum() > 0 && slot->getCoolTime() > 0;
}

void MergeStorePageItem::checkUpdateTime() { tickWhile(this, isFreeSlotResting(), &MergeStorePageItem::updateTime); }

void MergeStorePageItem::updateTime(float) {
    if (isFreeSlotResting()) return;
    updateHint();
    // The slot no longer rests here, so this normally passes false and stops the ticks.
    checkUpdateTime();
}

/*
 * Lays the tabs over a stretched strip and keeps at most one of them selected. A press and a
 * direct call to selectePageItem take the same path: the tab is found by its type, mayTurnPage may
 * refuse, the old tab and the new one change their looks, and pageCallback is told last. The other
 * public updates are handed on to each tab.
 */
#include "merge/store/MergeStorePageMenu.h"

#include "engine/base/Tell.h"
#include "engine/controls/Menu.h"
#include "framework/presentation/layout/QNResolutionManager.h"
#include "merge/store/MergeStorePageItem.h"
#include "ui/words/Words.h"

namespace {
constexpr const char* kBackground = "MergeShop/TypeBG.png";
constexpr Rect kBackgroundMiddle{80, 200, 80, 1220};

struct TabPlace {
    MergeStorePage::PageType type;
    // From the middle of the left edge.
    Vec2 at;
};
constexpr TabPlace kTabs[] = {
    {MergeStorePage::PageType::Box, {181.5f, 299.5f}},
    {MergeStorePage::PageType::Item, {181.5f, -16}},
    {MergeStorePage::PageType::Money, {181.5f, -338}},
};
}

bool MergeStorePageMenu::init(PageType selected) {
    if (!Node::init()) return false;
    const float scale = DeviceUtil::getCoinStoreScaleForPad();
    const float safeEdge = unfitted(quarn2d::QNResolutionManager::getSafeLeftRightMaxEdge());
    setOpacityCascading(true);
    addBackground(safeEdge, scale);

    Menu* menu = putMenu(this);
    for (const TabPlace& place : kTabs) {
        auto* tab =
            MergeStorePageItem::create(place.type, [this, type = place.type](MenuItem*) { selectePageItem(type); });
        // Only the tab's own offset is scaled, not the safe edge. At scale 0.5 with an edge of 60,
        // Box lands at x = 181.5 * 0.5 + 60 = 150.75.
        put(menu, tab, place.at * scale + Vec2(safeEdge, 0), {.from = At::Left, .scale = scale});
        tab->setSelected(place.type == selected);
        tabs.push_back(tab);
    }
    // Has to follow the loop, because tabOf searches the list that the loop fills.
    selectedTab = tabOf(selected);
    return true;
}

// It reaches out under a notch.
void MergeStorePageMenu::addBackground(float safeEdge, float scale) {
    Size size = frame(kBackground)->getContentSize() * unfitted(1);
    // Divided because the picture is scaled by the same factor below: at scale 0.5 an edge of 60
    // adds 120 here and covers 60 on screen.
    size.width += safeEdge / scale;
    // Only the width is scaled, to match setScaleX on the picture.
    setContentSize(fitted(Size(size.width * scale, size.height)));
    put(this, stretchedFrame(kBackground, kBackgroundMiddle, size))->setScaleX(scale);
}

MergeStorePageItem* MergeStorePageMenu::tabOf(PageType type) const {
    const auto tab = std::ranges::find(tabs, type, &MergeStorePageItem::getPageType);
    return tab == tabs.end() ? nullptr : *tab;
}

MergeStorePage::PageType MergeStorePageMenu::getSelectedPageType() const {
    return selectedTab ? selectedTab->getPageType() : PageType::None;
}

void MergeStorePageMenu::selectePageItem(PageType type) {
    playButtonSound();
    MergeStorePageItem* tab = tabOf(type);
    // mayTurnPage comes last, so it isn't asked about an unknown type or the tab that is already
    // selected. The button sound has played by then in either case.
    if (!tab || tab == selectedTab || (mayTurnPage && !mayTurnPage())) return;
    if (selectedTab) selectedTab->setSelected(false);
    // Moved before pageCallback, so a listener that asks for the selected page gets the new one.
    selectedTab = tab;
    tab->setSelected(true);
    tell(pageCallback, tab);
}

void MergeStorePageMenu::refreshStore() {
    for (MergeStorePageItem* tab : tabs) tab->refresh();
}

void MergeStorePageMenu::checkUpdateTime() {
    for (MergeStorePageItem* tab : tabs) tab->checkUpdateTime();
}

void MergeStorePageMenu::updateHint() {
    for (MergeStorePageItem* tab : tabs) tab->updateHint();
}

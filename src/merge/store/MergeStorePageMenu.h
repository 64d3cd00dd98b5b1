#pragma once

#include "engine/scene/Node.h"
#include "merge/model/store/MergeStorePage.h"

#include <functional>
#include <vector>

class MergeStorePageItem;

// The strip of tabs along the left edge of the merge store.
class MergeStorePageMenu : public Node {
public:
    using PageType = MergeStorePage::PageType;

    // With a type that has no tab, none is selected.
    static MergeStorePageMenu* create(PageType selected) { return make<MergeStorePageMenu>(selected); }

    using Node::init;
    bool init(PageType selected);

    // Told when the selection has moved to another tab. It stays where it is while the first says no.
    std::function<bool()> mayTurnPage;
    std::function<void(MergeStorePageItem*)> pageCallback;

    MergeStorePageItem* getSelectedPageItem() const { return selectedTab; }
    PageType getSelectedPageType() const;
    // As a press on that tab does.
    void selectePageItem(PageType type);

    // For every tab.
    void refreshStore();
    void checkUpdateTime();
    void updateHint();

private:
    void addBackground(float safeEdge, float scale);
    MergeStorePageItem* tabOf(PageType type) const;

    std::vector<MergeStorePageItem*> tabs;
    MergeStorePageItem* selectedTab = nullptr;
};

#pragma once

#include "framework/presentation/scrolling/QNTableLayerCell.h"
#include "merge/book/MergeBookItemCard.h"

// A row of the item book: the cards of one kind on a panel.
class MergeBookCell : public quarn2d::QNTableLayerCell {
public:
    using BoxCallback = MergeBookItemCard::BoxCallback;

    static constexpr const char* kBackground = "Merge/MergeCategory/ItemPanelBG.webp";
    static constexpr float kCellWidth1620 = 2176;
    // The panel reaches so far below its row.
    static constexpr float kCellBottomShadow1620 = 13;
    static constexpr float kCellCardDeltaX1620 = 421;

    MergeBookGroup* getGroup() const { return group; }
    // For a cell that is used again.
    void reloadCell(MergeBookGroup* shown);

protected:
    // False without a group.
    bool initPanel(MergeBookGroup* shown, const BoxCallback& callback, const std::string& identifier, float height);
    virtual void showGroup() = 0;
    // So far from the parent's lower left corner. An arrow may lead to it from the card before.
    void addCard(Node* parent, int level, const Vec2& at, bool withArrow);

    RefPtr<MergeBookGroup> group;
    RefVector<MergeBookItemCard> cards;

private:
    BoxCallback boxCallback;
};

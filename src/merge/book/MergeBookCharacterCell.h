#pragma once

#include "merge/book/MergeBookCell.h"
#include "merge/dialogs/EdgeMasks.h"

class MergeBookScrollLayer;
class MergeItemCfg;

// The row of a character: its portrait, and its levels in one line that can be dragged.
class MergeBookCharacterCell : public MergeBookCell {
public:
    static constexpr const char* kCellReuseIdentifier = "MergeBookCellCharacter";
    static constexpr float kCellBGHeight1620 = 506;
    // Above the panel, and below the last row.
    static constexpr float kCellTopEdge1620 = 33;

    // In design units.
    static float getRowHeight();

    static MergeBookCharacterCell* create(MergeBookGroup* group, const BoxCallback& callback) {
        return make<MergeBookCharacterCell>(group, callback);
    }
    using MergeBookCell::init;
    bool init(MergeBookGroup* shown, const BoxCallback& callback);

    // Brings the card of that level to the middle of the line, at once.
    void displayItem(const MergeItemCfg* cfg);

private:
    void showGroup() override;
    void reloadScrollLayer();
    void addMasks();

    Node* character = nullptr;
    MergeBookScrollLayer* scrollLayer = nullptr;
    // Made for the first line that is too long.
    EdgeMasks masks;
};

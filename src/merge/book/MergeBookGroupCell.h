#pragma once

#include "merge/book/MergeBookCell.h"

// The row of an ordinary kind: its name, and its levels five to a line.
class MergeBookGroupCell : public MergeBookCell {
public:
    static constexpr float kCellCardDeltaY1620 = 433;
    // Above the panel, and below the last row.
    static constexpr float kCellTopEdge1620 = 76;
    static constexpr float kCellBottomEdge1620 = 46;

    static int linesOf(const MergeBookGroup* group);
    // In design units.
    static float getRowHeight(int lines);
    // Only cells of one height stand in for each other.
    static std::string getCellReuseIdentifier(int lines) { return "MergeBookCell" + std::to_string(lines); }

    static MergeBookGroupCell* create(MergeBookGroup* group, const BoxCallback& callback) {
        return make<MergeBookGroupCell>(group, callback);
    }
    using MergeBookCell::init;
    bool init(MergeBookGroup* shown, const BoxCallback& callback);

private:
    void showGroup() override;
    void addTitle(float top);

    Node* content = nullptr;
};

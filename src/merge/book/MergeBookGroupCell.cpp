/*
 * Lays out a row of the book: a ribbon with the kind's name, and a card for each level below it.
 * The number of lines decides the panel's height, the row's height and the reuse identifier alike,
 * so these three have to follow from the same linesOf.
 */
#include "merge/book/MergeBookGroupCell.h"

#include "ui/merge/MergeItemName.h"
#include "ui/words/Words.h"

namespace {

constexpr int kCardsPerLine = 5;
constexpr float kOneLinePanel = 591;
// From the top of the row.
constexpr float kTitleDown = 86.5f;
constexpr float kFirstLineDown = 376;

constexpr Size kTitleSize{978, 129};
constexpr Rect kTitleMiddle{200, 0, 578, 129};
constexpr float kTitleMargin = 60;
constexpr TextStyle kName = edged(68, {163, 0, 165}, 5, {0, -2});
constexpr Spot kNameAt{0, Fit(3, (Zht | Ja)(0), Vi(1))};

// Each line after the first adds 433, so three lines take 591 + 2 * 433 = 1457.
float panelHeight(int lines) {
    return kOneLinePanel + static_cast<float>(lines - 1) * MergeBookGroupCell::kCellCardDeltaY1620;
}

}

// Rounds up to whole lines: 5 levels give 9 / 5 = 1, and 6 give 10 / 5 = 2.
int MergeBookGroupCell::linesOf(const MergeBookGroup* group) {
    return (group->getMaxLevel() + kCardsPerLine - 1) / kCardsPerLine;
}

float MergeBookGroupCell::getRowHeight(int lines) {
    return fitted(panelHeight(lines) + kCellTopEdge1620 - kCellBottomShadow1620);
}

bool MergeBookGroupCell::init(MergeBookGroup* shown, const BoxCallback& callback) {
    if (!shown || !initPanel(shown, callback, getCellReuseIdentifier(linesOf(shown)), panelHeight(linesOf(shown))))
        return false;
    content = put(this, ::group(), {}, {.from = At::BottomLeft});
    showGroup();
    return true;
}

void MergeBookGroupCell::showGroup() {
    content->removeAllChildren();
    // The row height comes back fitted, while the spots below are in design units.
    const float top = unfitted(getRowHeight(linesOf(group)));
    addTitle(top);
    for (int level = 1; level <= group->getMaxLevel(); ++level) {
        const int column = (level - 1) % kCardsPerLine;
        const int line = (level - 1) / kCardsPerLine;
        addCard(content, level,
                {kCellWidth1620 / 2 + static_cast<float>(column - kCardsPerLine / 2) * kCellCardDeltaX1620,
                 top - kFirstLineDown - static_cast<float>(line) * kCellCardDeltaY1620},
                column > 0);
    }
}

void MergeBookGroupCell::addTitle(float top) {
    LabelExt* name = literal(mergeItemName(group->getItemID()), kName);
    // The ribbon grows with a long name: one of 900 needs 900 + 2 * 60 = 1020, more than the usual
    // 978.
    const Size size(std::max(kTitleSize.width, layoutWidth(name) + 2 * kTitleMargin), kTitleSize.height);
    Node* ribbon = put(content, stretchedFrame("MergeCategory/TitleLong.png", kTitleMiddle, size),
                       {kCellWidth1620 / 2, top - kTitleDown}, {.z = 1});
    put(ribbon, name, kNameAt);
}

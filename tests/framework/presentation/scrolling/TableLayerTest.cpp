/*
 * Checks that a table keeps cells just for the rows in view, reuses them while it scrolls, and
 * tells taps on rows from drags. One class serves as source and as delegate, and records which
 * rows it was asked for, how many cells it had to make and which rows were selected. The content's
 * offset counts from the bottom, so the fixture turns it into the way scrolled down from the first
 * row. To have a change of the rows noticed, a test calls reloadData(), which makes the table ask
 * again.
 */
#include "framework/presentation/scrolling/QNTableLayer.h"
#include "tests/support/Allocations.h"
#include "tests/support/Stage.h"

#include <string>
#include <utility>
#include <vector>

using namespace quarn2d;

namespace {

class Rows : public QNTableLayerDataSource, public QNTableLayerDelegate {
public:
    unsigned tableLayerNumberOfRows(QNTableLayer*) override { return count; }
    QNTableLayerCell* tableLayerCellForRow(QNTableLayer* table, unsigned row) override {
        asked.push_back(row);
        if (QNTableLayerCell* cell = table->dequeueReusableCellWithIdentifier("row")) return cell;
        made++;
        QNTableLayerCell* cell = QNTableLayerCell::create("row");
        cell->setSelectedBGNode(Node::create());
        return cell;
    }
    float tableLayerHeightForRow(QNTableLayer*, unsigned row) override {
        EXPECT_LT(row, count);
        return heights.empty() ? kQNTableLayerRowSameHeight : heights[row];
    }
    float tableLayerHeightForFooter() override { return footer; }
    void tableLayerDidSelectRow(QNTableLayer*, int row) override { selected.push_back(row); }

    unsigned count = 100;
    std::vector<float> heights;
    float footer = 0;
    int made = 0;
    std::vector<unsigned> asked;
    std::vector<int> selected;
};

}

// A hundred rows of 44 in a view of 500.
class TableLayerTest : public Stage {
protected:
    using Numbers = std::vector<int>;

    TableLayerTest() {
        table->setDelegate(&rows);
        scene->addChild(table);
    }

    Numbers shown() {
        Numbers numbers;
        // Goes far beyond the rows there are, where cellForRow() has to answer null.
        for (int row = 0; row < 2000; row++) {
            if (table->cellForRow(row)) numbers.push_back(row);
        }
        return numbers;
    }
    std::pair<int, int> rowsInView() {
        auto infos = table->getVisibleCellRowInfo();
        return {infos.front().row, infos.back().row};
    }
    // How far the content has been scrolled down.
    float scrolled() { return table->getContentOffset().y - (500 - table->getScrollSize().height); }
    // With 4400 of content the offset is -3900 at the top and 0 at the bottom, and y = 0 has the
    // first row at the upper edge.
    void scrollTo(float y) { table->setContentOffset({0, 500 - table->getScrollSize().height + y}, false); }
    bool isLit(int row) { return table->cellForRow(row)->getSelectedBGNode()->getOpacity() > 0; }

    Rows rows;
    RefPtr<QNTableLayer> table = QNTableLayer::create({300, 500}, &rows);
};

TEST_F(TableLayerTest, HasCellsForTheRowsInView) {
    EXPECT_EQ(shown(), (Numbers{0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11}));
    EXPECT_EQ(table->getScrollSize(), Size(300, 4400));
    QNTableLayerCell* cell = table->cellForRow(2);
    EXPECT_EQ(cell->toWorld(Vec2()), Vec2(0, 500 - 3 * 44));
    EXPECT_EQ(cell->getSelectedBGNode()->getContentSize(), Size(300, 44));

    scrollTo(44 * 88 + 10);
    EXPECT_EQ(shown(), (Numbers{88, 89, 90, 91, 92, 93, 94, 95, 96, 97, 98, 99}));
    EXPECT_EQ(table->getChildrenCount(), 12);

    rows.heights = {100, 0, 300, 200, 50};
    rows.count = 5;
    rows.footer = 30;
    table->reloadData();
    EXPECT_EQ(table->getScrollSize(), Size(300, 680));
    scrollTo(0);
    // The rows begin at 0, 100, 100, 400 and 600. Row 1 has no height but still gets its cell, and
    // row 4 starts below the 500 in view.
    EXPECT_EQ(shown(), (Numbers{0, 1, 2, 3}));
    EXPECT_EQ(table->cellForRow(3)->toWorld(Vec2()), Vec2(0, 500 - 600));
    scrollTo(180);
    EXPECT_EQ(shown(), (Numbers{2, 3, 4}));
    EXPECT_EQ(table->cellForRow(4)->toWorld(Vec2()).y, 30) << "above the footer";
}

TEST_F(TableLayerTest, ReusesTheCellsThatLeftLast) {
    QNTableLayerCell* first = table->cellForRow(0);
    EXPECT_EQ(rows.made, 12);
    // At 50, row 12 comes in as row 0 goes out, and the new row is asked for first, so a
    // thirteenth cell is made. At 80, row 13 comes in at 572 and gets the cell of row 0.
    scrollTo(50);
    EXPECT_FALSE(first->getParent());
    EXPECT_EQ(rows.made, 13) << "none had left yet";
    scrollTo(60);
    scrollTo(80);
    EXPECT_EQ(table->cellForRow(13), first);
    scrollTo(2000);
    scrollTo(4000);
    // A jump replaces the whole view at once, so up to 13 cells stand in view while 13 others wait
    // for use.
    EXPECT_LE(rows.made, 13 + 13);
    EXPECT_FALSE(table->dequeueReusableCellWithIdentifier("other"));
}

TEST_F(TableLayerTest, FliesThroughAThousandRowsWithoutAllocating) {
    rows.count = 1000;
    table->reloadData();
    // First the table's own height serves for all rows, then 44 is given for each one, and both
    // must behave alike.
    for (float heights : {0, 44}) {
        rows.heights.assign(heights ? 1000 : 0, heights);
        table->reloadData();
        rows.asked.clear();
        rows.made = 0;
        float start = scrolled();
        press({150, 100});
        for (int i = 1; i <= 3; i++) drag({150, 100 + 100.0f * i});
        lift();
        int quiet = 0;
        for (int i = 0; i < 120; i++) {
            auto before = rowsInView();
            Allocations allocations;
            frames(1);
            // Read before rowsInView() is called again, so that just the frame itself is counted.
            // Frames that change the rows in view are passed over, since a new row may need
            // memory.
            std::size_t count = allocations.count();
            if (rowsInView() != before) continue;
            EXPECT_EQ(count, 0u) << "frame " << i;
            quiet++;
        }
        EXPECT_GT(quiet, 60);
        EXPECT_GT(scrolled() - start, 1500);
        EXPECT_LE(rows.asked.size(), (scrolled() - start) / 44 + 2) << "each row once";
        EXPECT_LE(rows.made, 14) << "the rest stood in view before";
    }
}

TEST_F(TableLayerTest, StaysWhereItIsOnReload) {
    scrollTo(1000);
    rows.asked.clear();
    table->reloadData();
    EXPECT_EQ(scrolled(), 1000);
    // 1000 to 1500 touches rows 22 to 34.
    EXPECT_EQ(rows.asked.size(), 13u) << "every row in view anew";

    rows.count = 0;
    table->reloadData();
    EXPECT_TRUE(shown().empty());
    EXPECT_EQ(table->getScrollSize(), Size(300, 501)) << "can still be dragged";
    rows.count = 100;
    table->setRowHeight(0);
    EXPECT_EQ(table->getRowHeight(), 1);
    table->setDataSource(nullptr);
    table->reloadData();
    EXPECT_TRUE(shown().empty());
}

TEST_F(TableLayerTest, SelectsTheRowThatIsTapped) {
    press({100, 500 - 100});
    EXPECT_TRUE(table->cellForRow(2)->getIsSelected());
    // 20 across and 4 in height leave the press alone, while the 6 in height further down make it
    // a drag.
    drag({120, 500 - 96});
    press({100, 500 - 200}, 1);
    lift(1);
    EXPECT_TRUE(rows.selected.empty()) << "a second finger presses nothing";
    lift();
    EXPECT_EQ(rows.selected, Numbers{2});
    EXPECT_FALSE(table->cellForRow(2)->getIsSelected());
    frames(10);
    EXPECT_TRUE(isLit(2)) << "fades out";
    seconds(0.5);
    EXPECT_FALSE(isLit(2));

    press({100, 500 - 100});
    drag({100, 500 - 94});
    EXPECT_FALSE(table->cellForRow(2)->getIsSelected());
    lift();
    EXPECT_EQ(rows.selected, Numbers{2}) << "that was a drag";
}

TEST_F(TableLayerTest, LeavesNoLightOnACellThatShowsAnotherRow) {
    press({100, 490});
    frames(10);
    lift();
    QNTableLayerCell* cell = table->cellForRow(0);
    EXPECT_TRUE(isLit(0));
    // Row 0 leaves at 50, and at 100 its cell comes back as row 13, before its light had the time
    // to fade.
    scrollTo(50);
    scrollTo(100);
    EXPECT_EQ(table->cellForRow(13), cell);
    seconds(1);
    EXPECT_FALSE(isLit(13));

    // The pressed row is gone, and its cell comes back for another.
    scrollTo(60 * 44);
    press({100, 490});
    rows.count = 50;
    table->reloadData();
    for (int i = 0; i < 12; i++) {
        scrollTo(scrolled() + 44);
        for (int row : shown()) EXPECT_FALSE(table->cellForRow(row)->getIsSelected()) << row;
    }
}

TEST_F(TableLayerTest, ScrollsARowToTheTop) {
    struct Case {
        int row;
        float arrives;
        double time;
    };
    // 800 a second, but neither hasty nor slow.
    for (const Case& each : {Case{3, 132, 0.3}, {13, 572, 0.55}, {90, 3900, 1.5}, {-5, 0, 1.5}}) {
        // Each case starts where the last one ended. 132 would take 0.17 s and are stretched to
        // 0.3, 440 take 0.55, and 3328 would take 4.2 and are cut to 1.5. Row 90 begins at 3960,
        // but the scrolling ends at 4400 - 500 = 3900.
        SCOPED_TRACE(each.row);
        table->scrollRowToTop(each.row, true);
        seconds(each.time - 0.05);
        EXPECT_NE(scrolled(), each.arrives);
        seconds(0.05);
        EXPECT_NEAR(scrolled(), each.arrives, 0.01);
    }
    table->scrollRowToTop(20, false);
    EXPECT_EQ(scrolled(), 880);
    EXPECT_TRUE(table->cellForRow(20));
}

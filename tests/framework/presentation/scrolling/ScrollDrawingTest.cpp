/*
 * Draws a paged scroller, a table and a map on screens of four sizes and compares single points of
 * each picture with the expected colour. The layers sit with a margin on a dusky ground, so a
 * sample 2 units outside an edge shows whether the content is clipped. Places are reckoned in
 * design units and multiplied by the screen's scale for the picture. A test builds its layer,
 * moves or presses it, then captures, which runs one more frame first.
 */
#include "engine/render/ColorLayer.h"
#include "engine/text/Label.h"
#include "framework/presentation/scrolling/QNMapLayer.h"
#include "framework/presentation/scrolling/QNScrollPageLayer.h"
#include "framework/presentation/scrolling/QNTableLayer.h"
#include "tests/support/Sandbox.h"
#include "tests/support/pictures/Drawing.h"
#include "tests/support/pictures/FittedScreen.h"
#include "tests/support/pictures/Fonts.h"
#include "tests/support/pictures/Painting.h"

#include <cmath>
#include <string>
#include <vector>

using namespace quarn2d;

namespace {

constexpr Color4 kDusk{60, 80, 120};
constexpr Color4 kCream{250, 236, 208};
constexpr Color4 kSand{232, 208, 168};
constexpr Color4 kHoney{250, 200, 90};
constexpr Color4 kLands[] = {{96, 150, 84}, {150, 180, 96}, {200, 176, 112}, {140, 150, 160}};

// In design units.
constexpr float kMargin = 40;
constexpr float kRow = 60;
constexpr Size kPage(480, 320);

struct Device {
    const char* name;
    Size pixels;
};

// A panel with a text in its middle.
Node* panel(const Size& size, const Color4& color, const std::string& text) {
    Node* node = ColorLayer::create(color, size);
    Label* label = Label::createWithTTF(text, fonts::kWestern, 22);
    label->setColor({110, 74, 46});
    label->setPosition(Vec2(size) / 2);
    node->addChild(label);
    return node;
}

class Guests : public QNTableLayerDataSource {
public:
    unsigned tableLayerNumberOfRows(QNTableLayer*) override { return 1000; }
    QNTableLayerCell* tableLayerCellForRow(QNTableLayer* table, unsigned row) override {
        float width = table->getBoundSize().width;
        QNTableLayerCell* cell = QNTableLayerCell::create("guest");
        // Leaves 4 units free on each side, where the honey of a pressed row shows beside the
        // panel. The colour goes by the row counted from 0, so "Guest 501" is row 500 and sand.
        Node* line = panel({width - 8, kRow - 8}, row % 2 ? kCream : kSand, "Guest " + std::to_string(row + 1));
        line->setPosition(4, 4);
        cell->addChild(line);
        cell->setSelectedBGNode(ColorLayer::create(kHoney));
        return cell;
    }
    float tableLayerHeightForRow(QNTableLayer*, unsigned) override { return kQNTableLayerRowSameHeight; }
    float tableLayerHeightForFooter() override { return 0; }
};

}

class ScrollDrawingTest : public Stage, public testing::WithParamInterface<Device> {
protected:
    ScrollDrawingTest() : screen(GetParam().pixels) { scene->addChild(ColorLayer::create(kDusk)); }

    Picture capture(const std::string& what) {
        frames(1);
        return screen.capture(what + "-" + GetParam().name);
    }

    // The order matters, for members are initialised as they are declared: the scale reads the
    // screen, and the view reads the window.
    FittedScreen screen;
    float scale = screen.getScale();
    Size window = director.getWindowSize();
    Size view{window.width - 2 * kMargin, window.height - 2 * kMargin};
};

// Two screens are 16:9 at different scales, the others 2.4:1 and 4:3. The names become part of the
// tests' names, so they have to differ.
INSTANTIATE_TEST_SUITE_P(, ScrollDrawingTest,
                         testing::Values(Device{"720", {1280, 720}}, Device{"1080", {1920, 1080}},
                                         Device{"widest", {2592, 1080}}, Device{"narrowest", {960, 720}}),
                         [](const auto& each) { return each.param.name; });

TEST_P(ScrollDrawingTest, PagesOnTheirWay) {
    Size page(400, view.height);
    auto* rooms = QNScrollPageLayer::create(view, page, 5);
    for (int i = 0; i < 5; i++) {
        Node* card = panel({page.width - 20, page.height - 20}, kCream, "Room " + std::to_string(i + 1));
        card->setPosition(page.width * i + 10, 10);
        rooms->addChild(card);
    }
    rooms->setPosition(kMargin, kMargin);
    scene->addChild(rooms);
    rooms->setCurrentPage(2);
    // Page 2 reaches 200 to either side of the middle and its card 190. So 188 to the left lies 2
    // inside the card, 200 on the seam, and 212 lies 2 inside the card before it.
    Vec2 middle = Vec2(window) / 2;
    expect(capture("pages"), {
                                 {(middle - Vec2(188, 0)) * scale, kCream, "the third page in the middle"},
                                 {(middle - Vec2(200, 0)) * scale, kDusk, "the gap beside it"},
                                 {(middle - Vec2(212, 0)) * scale, kCream, "the second beside that"},
                                 {Vec2(kMargin - 2, middle.y) * scale, kDusk, "clipped"},
                             });
    press(middle);
    drag(middle - Vec2(100, 0));
    expect(capture("pages-dragged"), {{(middle + Vec2(100, 0)) * scale, kDusk, "the gap follows the finger"}});
}

TEST_P(ScrollDrawingTest, ATableWithAPressedRow) {
    Guests guests;
    auto* table = QNTableLayer::create(view, &guests);
    table->setRowHeight(kRow);
    table->setPosition(kMargin, kMargin);
    scene->addChild(table);
    table->scrollRowToTop(500, false);
    // Row 500 now sticks out 20 above the view, so without clipping its sand would show 2 above
    // the edge.
    table->setContentOffset(table->getContentOffset() + Vec2(0, 20), false);
    float top = kMargin + view.height + 20;
    // Two and a half rows below the top of row 500 is the middle of row 502. The finger stays down
    // through the capture, so that the row is drawn pressed.
    press({window.width / 2, top - 2.5f * kRow});
    passUnseen(0.5);
    float x = kMargin + 10;
    expect(capture("table"), {
                                 {Vec2(x, top - 0.5f * kRow) * scale, kSand, "row 501"},
                                 {Vec2(x, top - 1.5f * kRow) * scale, kCream, "row 502"},
                                 {Vec2(kMargin + 2, top - 2.5f * kRow) * scale, kHoney, "the pressed row's edge"},
                                 {Vec2(x, kMargin + view.height + 2) * scale, kDusk, "clipped"},
                                 {Vec2(x, kMargin - 2) * scale, kDusk, "clipped"},
                             });
}

TEST_P(ScrollDrawingTest, AMapNearAndFar) {
    Sandbox sandbox;
    std::vector<std::string> files;
    for (int i = 0; i < 8; i++) {
        // A path winds up through lands of four colours.
        auto paint = [i](int x, int y) {
            // The sine has a period of 80 rows, the height of a picture, so the path leaves one
            // page where it enters the next.
            bool isPath = std::abs(x - 60 - 30 * std::sin(y * kPi / 40)) < 5;
            return isPath ? kCream : y == 0 || y == 79 ? kDusk : kLands[i % 4];
        };
        files.push_back("Map/" + std::to_string(i) + ".webp");
        sandbox.addResource(files.back(), Painting(120, 80, paint).webp());
    }
    auto* map = QNMapLayer::create(files, 4 * scale, view, kPage);
    map->setPosition(kMargin, kMargin);
    map->setIsZoomEnabled(true);
    map->setMaxZoomScale(2);
    map->setMinZoomScale(0.5f);
    // 960 is the seam between pages 2 and 3, and it comes to the middle of the view. The zooms
    // below must keep it there.
    map->showInNode(scene, {240, 3 * kPage.height});
    // 8 units from the left edge are between 1 and 4 picture columns at the three zooms, clear of
    // the path, which keeps between columns 25 and 95.
    auto land = [&](float y) { return Vec2(kMargin + 8, kMargin + view.height / 2 + y) * scale; };
    expect(capture("map"), {{land(20), kLands[3], "page 3"}, {land(-20), kLands[2], "page 2"}});
    map->setZoomScale(2);
    expect(capture("map-near"), {{land(20), kLands[3], "page 3"}, {land(-20), kLands[2], "page 2"}});
    // A page is now 240 wide and 160 high, so 180 above the seam lies in page 4, which has the
    // first colour again, as 4 % 4 = 0. 250 from the left lies beside the map.
    map->setZoomScale(0.5f);
    expect(capture("map-far"), {
                                   {land(20), kLands[3], "page 3"},
                                   {land(-20), kLands[2], "page 2"},
                                   {land(180), kLands[0], "page 4"},
                                   {land(-180), kLands[1], "page 1"},
                                   {Vec2(kMargin + 250, window.height / 2) * scale, kDusk, "beside the map"},
                               });
}
